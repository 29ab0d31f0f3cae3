namespace Quendal.Core;

/// <summary>One source of pausing says whether the game should stand still.</summary>
internal sealed class PauseContext
{
    public ObservableProperty<bool> Paused { get; } = new();
}
