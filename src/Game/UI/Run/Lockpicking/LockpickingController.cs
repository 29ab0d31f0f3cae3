using Quendal.Core;

namespace Quendal.UI;

/// <summary>Three hits open a lock. A miss costs nothing; closing the window loses the hits.</summary>
internal sealed class LockpickingController : BaseController
{
    public const int PartsOfALock = 3;

    private bool _finished;

    public ObservableProperty<int> Parts { get; } = new();

    public ObservableProperty<int> FinishedParts { get; } = new();

    /// <summary>Called once for each attempt, with whether the lock is open. Each lock sets its own.</summary>
    public Action<bool>? OnFinished { get; set; }

    public Action<bool> InteractCommand => Interact;

    public Action StartCommand => Begin;

    public Action CancelCommand => Cancel;

    public bool IsCompleted => FinishedParts.Value >= Parts.Value;

    public void Begin()
    {
        _finished = false;
        Parts.Value = PartsOfALock;
        FinishedParts.Value = 0;
    }

    public void Cancel() => Finish(success: false);

    public void Interact(bool success)
    {
        if (!success)
            return;
        FinishedParts.Value++;
        if (!IsCompleted)
            return;
        Finish(success: true);
        CloseWindow();
    }

    public void Finish(bool success)
    {
        if (_finished)
            return;
        _finished = true;
        OnFinished?.Invoke(success);
    }
}
