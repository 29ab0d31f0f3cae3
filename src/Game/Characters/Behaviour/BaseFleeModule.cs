/*
 * Sends a character in a straight line away from a given point and tracks whether that flight is
 * still on. Flee, which does not ask CanFlee itself, notes the start and orders the movement; then
 * a halt reported by the movement module, or one delayed check, ends it through StopFlee.
 */
using System.Collections;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Runs straight away from an aggressor, until it has come as far as it can.</summary>
internal abstract class BaseFleeModule : BaseModule
{
    /// <summary>
    /// The second is in square metres: 0.025 means about 0.16 m.
    /// </summary>
    private const float StartTime = 0.25f, UnmovedSquared = 0.025f;

    private MovementModule? _movement;
    private Routine? _fleeCheckRoutine;
    private Vector3 _fleeStartPosition;
    private bool _fleeMovement;

    public float FleeRunDistance { get; set; } = 5;
    public bool IsFleeing { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        _movement = Controller.GetModule<MovementModule>();
        Listen(_movement, Movement_OnInMovementChanged, (it, h) => it.OnInMovementChanged += h, (it, h) => it.OnInMovementChanged -= h);
    }

    public virtual bool CanFlee() => _movement is { } movement && movement.CanMove();

    public virtual bool Flee(Vector3 aggressor)
    {
        // Set before MoveTo, so an event raised during that call meets the new flight.
        var here = Controller.Object.Position;
        (IsFleeing, _fleeMovement, _fleeStartPosition) = (true, _movement is { InMovement: true }, here);
        _movement?.MoveTo(here + Turn.Unit(here - aggressor) * FleeRunDistance);
        // The check of an earlier flight would judge this one too soon.
        _fleeCheckRoutine?.Stop();
        _fleeCheckRoutine = Run(IE_Check());
        return true;
    }

    public virtual void StopFlee()
    {
        if (!IsFleeing)
            return;
        IsFleeing = false;
        _fleeCheckRoutine?.Stop();
    }

    protected virtual void Movement_OnInMovementChanged(bool inMovement)
    {
        if (!IsFleeing)
            return;
        // A halt closer than 0.16 m to the start is ignored here.
        if (inMovement)
            _fleeMovement = true;
        else if (_fleeMovement && Vector3.DistanceSquared(_fleeStartPosition, Controller.Object.Position) >= UnmovedSquared)
            StopFlee();
    }

    /// <summary>Ends a flight that gets nowhere.</summary>
    private IEnumerator IE_Check()
    {
        yield return After.Seconds(StartTime);
        // Whoever never got going reports no halt, so this ends his flight.
        if (!_fleeMovement || _movement is not { InMovement: true })
            StopFlee();
    }
}
