using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Opens a window for whatever is bound to <see cref="Open"/>. The start-up step <see cref="OpenWindow"/> opens a scene's first one.</summary>
internal sealed class OpenWindowOnDemand : Component
{
    internal required string _window;

    /// <summary>Opens over the current window instead of replacing it.</summary>
    internal bool _withoutCloseCurentWindow;

    public void Open()
    {
        var windows = Workflow.Instance.DIContainer.Get<WindowManager>();
        if (_withoutCloseCurentWindow)
            windows?.OpenWithouthCloseFocussed(_window);
        else
            windows?.Open(_window);
    }
}
