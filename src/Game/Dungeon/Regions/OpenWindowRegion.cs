using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>Opens a window for the hero who stops here or pushes against what stands in the middle, not for who walks past. It closes as he leaves.</summary>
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

    private bool _used, _isCalled;

    /// <summary>The hero, from when he comes near until the window has opened.</summary>
    private SceneObject? _visitor;
    private Standstill _standstill;
    private Push _push;

    public bool IsTaken => _used && _onlyOnce;

    public void Empty()
    {
        _used = true;
        _onUsed?.Invoke();
    }

    /// <summary>The player asks for it: it opens for the next who comes near, also while he walks.</summary>
    public void Expect() => _isCalled = true;

    protected override void WhenEntered(Collider collider)
    {
        if (collider.Object.Tag == Tags.Player && !IsTaken)
            _visitor = collider.Object;
    }

    protected override void EachFrame()
    {
        if (_visitor.OrNull() is not { } hero || _windowManager is { FocusedWindow: not null })
            return;
        if (_standstill.Follow(hero.Position) | _push.Follow(hero, Object.Position, isAnswered: false) | _isCalled)
            Open();
    }

    protected override void WhenLeft(Collider collider)
    {
        if (collider.Object.Tag != Tags.Player)
            return;
        _visitor = null;
        _windowManager?.Close(_window);
    }

    private void Open()
    {
        (_visitor, _isCalled) = (null, false);
        if (_follow is null)
            Empty();
        else
            _follow(Empty);
        _windowManager?.Open(_window);
    }
}
