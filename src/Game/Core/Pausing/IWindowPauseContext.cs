namespace Quendal.Core;

/// <summary>A view of a window that may let the game run on while the window is open.</summary>
internal interface IWindowPauseContext
{
    bool PauseGameWhenOpen { get; }
}
