namespace Quendal.Engine;

/// <summary>A task that changes how another one runs or what its result means.</summary>
public abstract class BehaviourDecorator(BehaviourTask task) : BehaviourTask
{
    protected BehaviourTask Task { get; } = task;

    internal override void Stop()
    {
        Task.Stop();
        base.Stop();
    }
}

/// <summary>Succeeds where the task fails, and the other way round.</summary>
public sealed class Not(BehaviourTask task) : BehaviourDecorator(task)
{
    protected override BehaviourStatus Update() => Task.Run(Object) switch
    {
        BehaviourStatus.Success => BehaviourStatus.Failure,
        BehaviourStatus.Failure => BehaviourStatus.Success,
        var status => status,
    };
}

/// <summary>Succeeds whatever the task returns, once it has ended.</summary>
public sealed class Try(BehaviourTask task) : BehaviourDecorator(task)
{
    protected override BehaviourStatus Update() => Task.Run(Object) == BehaviourStatus.Running ? BehaviourStatus.Running : BehaviourStatus.Success;
}

/// <summary>Asks the condition before every update; the moment it no longer succeeds the task is broken off and fails.</summary>
public sealed class While(BehaviourTask condition, BehaviourTask task) : BehaviourDecorator(task)
{
    protected override BehaviourStatus Update()
    {
        if (condition.Run(Object) == BehaviourStatus.Success)
            return Task.Run(Object);
        Task.Stop();
        return BehaviourStatus.Failure;
    }

    internal override void Stop()
    {
        condition.Stop();
        base.Stop();
    }
}
