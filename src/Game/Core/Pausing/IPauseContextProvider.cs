namespace Quendal.Core;

/// <summary>Set the flag after registering with <see cref="PauseController"/>, and clear it before unregistering.</summary>
internal interface IPauseContextProvider
{
    PauseContext PauseContext { get; }
}
