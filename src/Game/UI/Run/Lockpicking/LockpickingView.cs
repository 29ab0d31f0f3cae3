using Quendal.Core;

namespace Quendal.UI;

internal sealed class LockpickingView : BaseView
{
    /// <summary>One object for each part of the lock, and one that tells that the part is open.</summary>
    internal required SceneObject[] _parts, _finishedParts;

    /// <summary>Answers a press, with whether it hit and how many parts are open now.</summary>
    internal Action<bool, int>? _onInteracted;

    [Controller(localTransform: true)] internal LockpickingController _controller = null!;
    [Controller(localTransform: true)] internal UserInteractionController _userInteractionController = null!;

    protected override void Initialize()
    {
        Bind(_controller.Parts, count => ShowFirst(_parts, count));
        Bind(_controller.FinishedParts, count => ShowFirst(_finishedParts, count));
        Listen(Interact, h => _userInteractionController.OnInteracted += h, h => _userInteractionController.OnInteracted -= h);
    }

    protected override void Showing()
    {
        if (IsShowed)
            _controller.StartCommand();
    }

    protected override void Hiden() => _controller.CancelCommand();

    private void Interact(bool success)
    {
        _controller.InteractCommand(success);
        _onInteracted?.Invoke(success, _controller.FinishedParts.Value);
    }

    private static void ShowFirst(SceneObject[] parts, int count)
    {
        for (var i = 0; i < parts.Length; i++)
            parts[i].Active = i < count;
    }
}
