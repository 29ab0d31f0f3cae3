namespace Quendal.Core;

/// <summary>One source of pausing says whether the game should stand still.</summary>
internal sealed class PauseContext
{
    public ObservableProperty<bool> Paused { get; } = new();
}

/// <summary>Set the flag after registering with <see cref="PauseController"/>, and clear it before unregistering.</summary>
internal interface IPauseContextProvider
{
    PauseContext PauseContext { get; }
}
