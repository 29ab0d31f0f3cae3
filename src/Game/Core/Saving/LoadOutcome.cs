namespace Quendal.Core;

/// <summary>What came of loading a file.</summary>
public enum LoadOutcome
{
    Loaded,
    Missing,

    /// <summary>It may be there and whole, but the system does not hand it out.</summary>
    CannotBeOpened,

    /// <summary>Its bytes are no record.</summary>
    Malformed,
}
