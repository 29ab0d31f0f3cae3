namespace Quendal.Core;

/// <summary>What came of loading a file.</summary>
public enum LoadOutcome
{
    Loaded,
    Missing,

    /// <summary>The file may be intact, but the system refuses to open it.</summary>
    CannotBeOpened,

    /// <summary>The file cannot be read, or its bytes are not the record.</summary>
    Malformed,
}
