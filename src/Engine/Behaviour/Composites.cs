using System.Collections;

namespace Quendal.Engine;

/// <summary>A task made of others, listed in braces.</summary>
public abstract class BehaviourComposite : BehaviourTask, IEnumerable<BehaviourTask>
{
    private protected readonly List<BehaviourTask> Tasks = [];

    /// <summary>The last task that has run, or is about to. Those behind it have not, so most of a tree is not looked at when it stops.</summary>
    private protected int Last { get; set; }

    public void Add(BehaviourTask task) => Tasks.Add(task);

    public IEnumerator<BehaviourTask> GetEnumerator() => Tasks.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal override void Stop()
    {
        StopTasks();
        base.Stop();
    }

    /// <summary>Below a task that is inactive nothing has run either.</summary>
    private protected void StopTasks()
    {
        for (var i = 0; i <= Last && i < Tasks.Count; i++)
            if (Tasks[i].Status != BehaviourStatus.Inactive)
                Tasks[i].Stop();
    }
}

/// <summary>Runs its tasks one after the other, in the same frame where they take no time, until one returns <paramref name="endsOn"/>.</summary>
public abstract class BehaviourQueue(BehaviourStatus endsOn) : BehaviourComposite
{
    protected override void WhenBegun()
    {
        StopTasks();
        Last = 0;
    }

    protected override BehaviourStatus Update()
    {
        for (; Last < Tasks.Count; Last++)
        {
            var status = Tasks[Last].Run(Object);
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
