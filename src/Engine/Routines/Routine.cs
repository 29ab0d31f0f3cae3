using System.Collections;

namespace Quendal.Engine;

/// <summary>
/// A running list of steps. It waits by <c>yield return</c>: null for the next frame, an <see cref="After"/>, another list of steps, a routine or an
/// operation. What is finished already costs no frame.
/// </summary>
public sealed class Routine : IOperation
{
    private readonly Component owner;
    private readonly Action<Exception>? failed;
    private IEnumerator? innermost;
    private Stack<IEnumerator>? outer;
    private After? time;
    private long due, waitingSince;
    private IOperation? operation;
    private bool executing;
    private Exception? failure;

    internal Routine(Component owner, IEnumerator steps, Action<Exception>? failed)
    {
        this.owner = owner;
        this.failed = failed;
        innermost = steps;
    }

    /// <summary>False also for one that ended inside the call that started it.</summary>
    public bool IsRunning { get; private set; }

    bool IOperation.IsDone => !IsRunning;

    /// <summary>
    /// Stops the routine. Called from inside its own step, that step runs to its next wait and is the last. Its finally blocks run either way.
    /// </summary>
    public void Stop()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        if (!executing)
            Unwind();
    }

    internal void Begin(bool mayWait)
    {
        IsRunning = true;
        Advance();
        if (!mayWait)
            Stop();
    }

    /// <summary>Runs to the next wait, at most once a frame.</summary>
    internal void Resume()
    {
        if (!IsRunning || waitingSince == Engine.Frame.Number)
            return;
        if (operation is Routine { failure: { } cause })
        {
            failure = cause;
            Stop();
            return;
        }
        if (time?.IsOver(due) == false || operation?.IsDone == false)
            return;
        Advance();
    }

    private void Advance()
    {
        executing = true;
        try
        {
            while (IsRunning && Next())
            {
            }
        }
        catch (Exception thrown)
        {
            owner.Report("routine", thrown);
            failure = thrown;
            IsRunning = false;
        }
        executing = false;
        if (!IsRunning)
            Unwind();
    }

    /// <summary>Advances the innermost enumerator once; false when there is something to wait for.</summary>
    private bool Next()
    {
        time = null;
        operation = null;
        if (!innermost!.MoveNext())
        {
            (Leave() as IDisposable)?.Dispose();
            IsRunning &= innermost != null;
            return true;
        }
        switch (innermost.Current)
        {
            case null:
                break;
            case After after:
                time = after;
                due = after.DueFromNow();
                break;
            case IEnumerator nested:
                (outer ??= new()).Push(innermost);
                innermost = nested;
                return true;
            case Routine { failure: { } cause }:
                failure = cause;
                IsRunning = false;
                return true;
            case IOperation { IsDone: true }:
                return true;
            case IOperation running:
                operation = running;
                break;
            case var other:
                throw new InvalidOperationException($"A routine cannot wait for a {other.GetType().Name}");
        }
        waitingSince = Engine.Frame.Number;
        return false;
    }

    /// <summary>Pops the innermost enumerator and returns the one around it.</summary>
    private IEnumerator? Leave()
    {
        var left = innermost;
        innermost = outer is { Count: > 0 } ? outer.Pop() : null;
        return left;
    }

    private void Unwind()
    {
        while (Leave() is { } left)
        {
            try
            {
                (left as IDisposable)?.Dispose();
            }
            catch (Exception thrown)
            {
                owner.Report("routine", thrown);
            }
        }
        if (failure != null)
            failed?.Invoke(failure);
    }
}
