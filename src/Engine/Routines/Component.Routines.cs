using System.Collections;

namespace Quendal.Engine;

public abstract partial class Component
{
    /// <summary>Most components never ran a routine, and have none to stop.</summary>
    private bool _hasRun;

    /// <summary>
    /// Runs the steps at once up to their first wait. The routine ends when the object is deactivated or destroyed; whether the component is switched on plays
    /// no part. On an inactive object nothing runs, and a warning is logged.
    /// </summary>
    /// <param name="failed">Called when the routine ends by an exception, its own or that of a routine it waits for. The exception is in the log by
    /// then.</param>
    public Routine Run(IEnumerator steps, Action<Exception>? failed = null)
    {
        var routine = new Routine(this, steps, failed);
        if (Gone || !Object.ActiveInScene)
        {
            Log.Warning($"{Object.Path} ({GetType().Name}): a routine was started on an inactive object and does not run");
            return routine;
        }
        Routines.Add(routine);
        _hasRun = true;
        routine.Begin(mayWait: !Object.Dying);
        return routine;
    }

    public void StopRoutines()
    {
        if (_hasRun)
            Routines.StopAllOf(this);
    }

    /// <summary>Calls after that many seconds of game time, also if the object is inactive by then; destruction cancels it.</summary>
    public void CallLater(float seconds, Action call) => Routines.Add(this, Clock.GameTicks + After.ToTicks(seconds), call);
}
