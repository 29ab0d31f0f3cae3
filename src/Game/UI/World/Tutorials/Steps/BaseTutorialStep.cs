using Quendal.Core;

namespace Quendal.UI;

/// <summary>One thing that a part of the tutorial waits for. It may complete inside <see cref="Activate"/>, so listen first.</summary>
internal abstract class BaseTutorialStep : Component
{
    /// <summary>Where the hand points; null for a step without one.</summary>
    internal Node? _handTarget;

    /// <summary>The hand only shows what to press, and leaves everything else free.</summary>
    internal bool _isOffer;

    /// <summary>Raised once.</summary>
    public event Action? OnCompleted;

    public bool IsCompleted { get; private set; }

    protected static TutorialHandController? Hand => Workflow.Instance.ControllerLocator.Get<TutorialHandController>();

    protected static WindowManager WindowManager => Service<WindowManager>();

    public virtual void Activate()
    {
        if (_handTarget is { } target)
            Hand?.Show(target, _isOffer);
    }

    public virtual void Deactivate()
    {
        if (_handTarget is not null)
            Hand?.Hide();
    }

    public void Complete()
    {
        Deactivate();
        if (IsCompleted)
            return;
        IsCompleted = true;
        OnCompleted?.Invoke();
    }

    protected static T Service<T>() where T : class => Workflow.Instance.DIContainer.Get<T>()!;

    /// <summary>The hand keeps its target when the list has no such entry.</summary>
    protected void PointAtEntry(IListView? list, int index) => _handTarget = list?.GetItemController(index)?.Object as Node ?? _handTarget;
}
