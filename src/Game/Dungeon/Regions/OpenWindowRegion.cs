using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>Keeps a window open for as long as the hero stands here.</summary>
internal sealed class OpenWindowRegion : Component, IGift
{
    internal required string _window;

    /// <summary>Only the first visit opens it.</summary>
    internal bool _onlyOnce;

    /// <summary>Called when the window opens, for effects in the room.</summary>
    internal Action? _onOpened;

    [Inject] internal WindowManager? _windowManager;

    private bool _entered;

    public bool IsTaken => _entered && _onlyOnce;

    public void Empty()
    {
        _entered = true;
        _onOpened?.Invoke();
    }

    protected override void WhenEntered(Collider collider)
    {
        if (collider.Object.Tag != Tags.Player || IsTaken)
            return;
        _entered = true;
        _windowManager?.Open(_window);
        _onOpened?.Invoke();
    }

    protected override void WhenLeft(Collider collider)
    {
        if (collider.Object.Tag == Tags.Player)
            _windowManager?.Close(_window);
    }
}
