using System.Collections;

namespace Quendal.Engine;

/// <summary>
/// A running list of steps. It waits by <c>yield return</c>: null for the next frame, an <see cref="After"/>, another list of steps, a routine or an
/// operation. What is finished already costs no frame.
/// </summary>
public sealed class Routine : IOperation
{
    private readonly Action<Exception>? _failed;
    private IEnumerator? _innermost;
    private Stack<IEnumerator>? _outer;
    private After? _time;
    private long _due, _waitingSince;
    private IOperation? _operation;
    private bool _executing;
    private Exception? _failure;

    internal Routine(Component owner, IEnumerator steps, Action<Exception>? failed)
    {
        Owner = owner;
        _failed = failed;
        _innermost = steps;
    }

    internal Component Owner { get; }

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
        if (!_executing)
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
        if (!IsRunning || _waitingSince == Engine.Frame.Number)
            return;
        if (_operation is Routine { _failure: { } cause })
        {
            _failure = cause;
            Stop();
            return;
        }
        if (_time?.IsOver(_due) == false || _operation?.IsDone == false)
            return;
        Advance();
    }

    private void Advance()
    {
        _executing = true;
        try
        {
            while (IsRunning && Next())
            {
            }
        }
        catch (Exception thrown)
        {
            Owner.Report("routine", thrown);
            _failure = thrown;
            IsRunning = false;
        }
        _executing = false;
        if (!IsRunning)
            Unwind();
    }

    /// <summary>Advances the innermost enumerator once; false when there is something to wait for.</summary>
    private bool Next()
    {
        _time = null;
        _operation = null;
        if (!_innermost!.MoveNext())
        {
            (Leave() as IDisposable)?.Dispose();
            IsRunning &= _innermost is not null;
            return true;
        }
        switch (_innermost.Current)
        {
            case null:
                break;
            case After after:
                _time = after;
                _due = after.DueFromNow();
                break;
            case IEnumerator nested:
                (_outer ??= new()).Push(_innermost);
                _innermost = nested;
                return true;
            case Routine { _failure: { } cause }:
                _failure = cause;
                IsRunning = false;
                return true;
            case IOperation { IsDone: true }:
                return true;
            case IOperation running:
                _operation = running;
                break;
            case var other:
                throw new InvalidOperationException($"A routine cannot wait for a {other.GetType().Name}");
        }
        _waitingSince = Engine.Frame.Number;
        return false;
    }

    /// <summary>Pops the innermost enumerator and returns the one around it.</summary>
    private IEnumerator? Leave()
    {
        var left = _innermost;
        _innermost = _outer is { Count: > 0 } ? _outer.Pop() : null;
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
                Owner.Report("routine", thrown);
            }
        }
        if (_failure is not null)
            _failed?.Invoke(_failure);
    }
}
