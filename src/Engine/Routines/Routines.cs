/*
 * Resumes routines and then makes the delayed calls that are due, both from ResumeAll. Routines
 * that ended stay listed until the sweep behind the resume loop, so indices hold while steps start
 * or stop others.
 */
namespace Quendal.Engine;

/// <summary>All running routines, in order of starting, and delayed calls.</summary>
internal static class Routines
{
    private static readonly List<Routine> Running = [];
    private static readonly List<DelayedCall> Delayed = [];

    static Routines() => Statics.OnReset(() =>
    {
        Running.Clear();
        Delayed.Clear();
    });

    public static void Add(Routine routine) => Running.Add(routine);

    public static void Add(Component owner, long due, Action call) => Delayed.Add(new DelayedCall(owner, due, call));

    /// <summary>Those that start meanwhile are stopped too.</summary>
    public static void StopAllOf(Component owner)
    {
        for (var i = 0; i < Running.Count; i++)
            if (Running[i].Owner == owner)
                Running[i].Stop();
    }

    public static void ResumeAll()
    {
        // Routines started by these steps land behind this count; they have already run to their
        // first wait.
        var count = Running.Count;
        for (var i = 0; i < count; i++)
            Running[i].Resume();
        Running.RemoveAll(static routine => !routine.IsRunning);
        CallDelayed();
    }

    private static void CallDelayed()
    {
        var count = Delayed.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var call = Delayed[i];
            if (call.Owner.Gone || call.Owner.Object.Dying)
                continue;
            if (call.Due > Clock.GameTicks)
            {
                // The slot written is never ahead of the one read, so no unread call is lost.
                Delayed[kept++] = call;
                continue;
            }
            try
            {
                call.Action();
            }
            catch (Exception failure)
            {
                call.Owner.Report("delayed call", failure);
            }
        }
        // Calls added by the actions move up behind the kept ones. If only the second of three
        // must wait, kept is 1 and slots 1 and 2 go.
        Delayed.RemoveRange(kept, count - kept);
    }

    private readonly record struct DelayedCall(Component Owner, long Due, Action Action);
}
