using System.Collections;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Moves a trap straight ahead to the end of its path.</summary>
internal sealed class TrapMovementModule : BaseModule
{
    /// <summary>What is moved, along its own forward.</summary>
    internal required SceneObject _cachedTransform;

    internal required float _maxPathLength;

    /// <summary>Metres a second, by the seconds since the start.</summary>
    internal required Curve _speedCurve;

    internal float _runDelay;
    internal bool _runOnRoundStart;

    private Routine? _pendingStart;
    private Routine? _run;

    /// <summary>Sets it off at once, if it stands and nothing is about to.</summary>
    public Action? SendOff { get; set; }

    /// <summary>It will start after its delay.</summary>
    public Action? OnAnnounced { get; set; }

    public Action? OnStarted { get; set; }

    public Action? OnStopped { get; set; }

    /// <summary>Passes the share of its path that lies behind it.</summary>
    public Action<float>? OnMoved { get; set; }

    public override void RoundStarted()
    {
        base.RoundStarted();
        if (_runOnRoundStart)
            RunDelayed();
    }

    public void RunDelayed()
    {
        if (_runDelay <= 0)
        {
            RunImmediately();
            return;
        }

        OnAnnounced?.Invoke();
        _pendingStart?.Stop();
        _pendingStart = Run(IE_RunLater());
    }

    public void RunImmediately()
    {
        _run?.Stop();
        OnStarted?.Invoke();
        _run = Run(IE_Move());
    }

    public void Stay()
    {
        // a handler may start the trap again: only the movement that was under way ends
        var run = _run;
        OnStopped?.Invoke();
        run?.Stop();
    }

    private IEnumerator IE_RunLater()
    {
        yield return After.Seconds(_runDelay);
        RunImmediately();
    }

    private IEnumerator IE_Move()
    {
        var start = Clock.Time;
        var left = _maxPathLength;
        while (true)
        {
            var step = Math.Min(_speedCurve.At(Clock.Time - start) * Clock.Delta, left);
            _cachedTransform.Position += _cachedTransform.Forward * step;
            left -= step;
            OnMoved?.Invoke(1 - left / _maxPathLength);
            if (left <= 0)
                break;
            yield return null;
        }

        Stay();
    }
}
