using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>Keeps a window open for as long as the hero stands here.</summary>
internal sealed class OpenWindowRegion : Component, IGift
{
    internal required string _window;

    /// <summary>It opens only until it has been of use.</summary>
    internal bool _onlyOnce;

    /// <summary>Given what to call once the player has taken something in the window; without it, opening the window is all.</summary>
    internal Action<Action>? _follow;

    /// <summary>Called when it has been of use, for effects in the room.</summary>
    internal Action? _onUsed;

    [Inject] internal WindowManager? _windowManager;

    private bool _used;

    public bool IsTaken => _used && _onlyOnce;

    public void Empty()
    {
        _used = true;
        _onUsed?.Invoke();
    }

    protected override void WhenEntered(Collider collider)
    {
        if (collider.Object.Tag != Tags.Player || IsTaken)
            return;
        if (_follow is null)
            Empty();
        else
            _follow(Empty);
        _windowManager?.Open(_window);
    }

    protected override void WhenLeft(Collider collider)
    {
        if (collider.Object.Tag == Tags.Player)
            _windowManager?.Close(_window);
    }
}
