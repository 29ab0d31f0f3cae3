namespace Quendal.Engine;

/// <summary>One step of a behaviour tree: a question, or something done over one or more frames.</summary>
public abstract class BehaviourTask
{
    /// <summary>The result of its last update; inactive while it is not under way and has not ended in this round of its parent.</summary>
    public BehaviourStatus Status { get; private set; }

    /// <summary>The object that the tree stands on.</summary>
    protected SceneObject Object { get; private set; } = null!;

    /// <summary>Called each frame until the result is no longer Running.</summary>
    protected abstract BehaviourStatus Update();

    /// <summary>Called before the first update each time the task begins.</summary>
    protected virtual void WhenBegun() { }

    /// <summary>Called after the last update, also when the task was aborted.</summary>
    protected virtual void WhenEnded() { }

    internal BehaviourStatus Run(SceneObject on)
    {
        Object = on;
        if (Status != BehaviourStatus.Running)
            WhenBegun();
        Status = BehaviourStatus.Running;
        try
        {
            Status = Update();
        }
        catch
        {
            Stop();
            throw;
        }
        if (Status != BehaviourStatus.Running)
            WhenEnded();
        return Status;
    }

    /// <summary>Aborts what is running and forgets the last result.</summary>
    internal virtual void Stop()
    {
        var ran = Status == BehaviourStatus.Running;
        Status = BehaviourStatus.Inactive;
        if (ran)
            WhenEnded();
    }
}
