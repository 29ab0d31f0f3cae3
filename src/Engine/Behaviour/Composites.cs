using System.Collections;

namespace Quendal.Engine;

/// <summary>A task made of others, listed in braces.</summary>
public abstract class BehaviourComposite : BehaviourTask, IEnumerable<BehaviourTask>
{
    private protected readonly List<BehaviourTask> Tasks = [];

    public void Add(BehaviourTask task) => Tasks.Add(task);

    public IEnumerator<BehaviourTask> GetEnumerator() => Tasks.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal override void Stop()
    {
        StopTasks();
        base.Stop();
    }

    /// <summary>Below a task that is inactive nothing has run, so most of a tree is not looked at.</summary>
    private protected void StopTasks()
    {
        foreach (var task in Tasks)
            if (task.Status != BehaviourStatus.Inactive)
                task.Stop();
    }
}

/// <summary>Runs its tasks one after the other, in the same frame where they take no time, until one returns <paramref name="endsOn"/>.</summary>
public abstract class BehaviourQueue(BehaviourStatus endsOn) : BehaviourComposite
{
    private int _next;

    protected override void WhenBegun()
    {
        _next = 0;
        StopTasks();
    }

    protected override BehaviourStatus Update()
    {
        for (; _next < Tasks.Count; _next++)
        {
            var status = Tasks[_next].Run(Object);
            if (status == BehaviourStatus.Running || status == endsOn)
                return status;
        }
        return endsOn == BehaviourStatus.Failure ? BehaviourStatus.Success : BehaviourStatus.Failure;
    }
}

/// <summary>Does all in turn; the first failure ends it. An empty one succeeds.</summary>
public sealed class Sequence() : BehaviourQueue(BehaviourStatus.Failure);

/// <summary>Tries one after the other; the first success ends it. An empty one fails.</summary>
public sealed class Selector() : BehaviourQueue(BehaviourStatus.Success);
