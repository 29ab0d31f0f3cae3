using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>
/// Keeps the overlay's opening on its target. While the target is out of reach (scrolled away, under a window, grey) the overlay steps aside: it would leave
/// the player nothing to press. When that lasts and no window is the cause, the hand gives up.
/// </summary>
internal sealed class TutorialHandView : BaseView
{
    /// <summary>Seconds that the target may be out of reach before the hand gives up.</summary>
    private const float Patience = 2;

    internal required SceneObject _hand;

    /// <summary>Whatever covers the rest of the screen.</summary>
    internal required SceneObject _night;

    /// <summary>Takes the place and the size of the target; the rest of the overlay is attached to it.</summary>
    internal required Node _root;

    [Controller(localTransform: true)] internal TutorialHandController _controller = null!;
    [Inject] internal WindowManager _windowManager = null!;

    private float _timeAside;

    /// <summary>What the hand points at in this moment.</summary>
    public Node? Shown => _root.Active ? _controller.Target.Value : null;

    protected override void Initialize()
    {
        Listen(_controller.ShowedHand, isShown => _hand.Active = isShown);
        Listen(_controller.IsStrict, isStrict => _night.Active = isStrict);
        Listen(_controller.Showed, _ => Follow());
        Listen(_controller.Target, _ => Follow());
    }

    protected override void EachFrameLate()
    {
        if (!IsInitialized || !_controller.Showed.Value)
            return;
        Follow();
        _timeAside = _root.Active || _windowManager.FocusedWindow is not null || !ScreenFader.LoadingDone ? 0 : _timeAside + Clock.RealDelta;
        if (_timeAside > Patience)
            _controller.Lose();
    }

    private void Follow()
    {
        if (!_controller.Showed.Value || _controller.Target.Value.OrNull() is not { ActiveInScene: true } target)
        {
            _root.Active = false;
            return;
        }

        var (room, corners) = ((Node)_root.Parent!, target.Corners);
        var from = room.ToLocal(new Vector3(corners.LowerLeft, 0));
        var to = room.ToLocal(new Vector3(corners.UpperRight, 0));
        _root.Size = new Vector2(to.X - from.X, to.Y - from.Y);
        _root.Offset = new Vector2(from.X + to.X, from.Y + to.Y) / 2;
        _root.Active = target.Get<Selectable>() is not { Interactable: false } && NextSelectable.IsInFront(target);
    }
}
