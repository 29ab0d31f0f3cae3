using System.Collections;
using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>
/// Runs round the enemy, and where it has run the floor takes fire. Last of all the middle burns: whoever leaves it by the open side in time has fooled it.
/// </summary>
internal sealed class FireRunAbility : CircleAbility
{
    /// <summary>Seconds in which it crouches first, seconds from one such run to the next, and the longest that one takes.</summary>
    private const float Crouch = 0.35f, Apart = 4, Longest = 1.6f;

    /// <summary>Metres from one flame to the next, and the degrees ahead of it that it makes for.</summary>
    private const float Stride = 0.95f, Ahead = 30;

    /// <summary>Metres a second at which one that flies rises.</summary>
    private const float Rise = 8;

    /// <summary>How much wider than the others the flame in the middle is, and the seconds after the crouch at which it comes.</summary>
    private const float Middle = 2.4f, Closes = 1.25f;

    /// <summary>Seconds in which no other flame burns whoever has just been burnt, whoever lit it.</summary>
    private const float Mercy = 0.45f;

    private static double _lastRun, _sparedUntil;

    private ReactionModule? _reaction;
    private GroundAgent? _feet;
    private bool _isInAir;

    static FireRunAbility() => Statics.OnReset(() => (_lastRun, _sparedUntil) = (double.NegativeInfinity, 0));

    /// <summary>Of the circle that it runs in, with the degrees of it that it covers and its metres a second.</summary>
    public float Radius { get; set; }

    public float Arc { get; set; }
    public float Speed { get; set; }

    /// <summary>The metres above the floor at which it flies; 0 for whoever runs. Water and rocks do not stop one who flies.</summary>
    public float Height { get; set; }

    public override DamageType DamageType => DamageType.Fire;

    /// <summary>It spares him by itself, and so do others.</summary>
    protected override float Spares => 0;

    public override bool HasToWait => Clock.TotalTime - _lastRun < Apart;

    public override void Initialize()
    {
        base.Initialize();
        _reaction = Caster.Controller.GetModule<ReactionModule>();
        _feet = Caster.Object.Get<GroundAgent>();
    }

    public override void HandleHit(IHitable target, Hit hit)
    {
        if (Clock.TotalTime < _sparedUntil)
            return;
        _sparedUntil = Clock.TotalTime + Mercy;
        base.HandleHit(target, hit);
    }

    public override void StopCasting()
    {
        base.StopCasting();
        _reaction?.IsAiming = false;
        if (_isInAir)
            Land();
    }

    protected override IEnumerator IE_Cast(Action callback)
    {
        _lastRun = Clock.TotalTime;
        _movementModule?.Stay();
        _reaction?.IsAiming = true;
        yield return After.Seconds(Crouch);
        _reaction?.IsAiming = false;
        var isFooled = false;
        if (_enemyModule?.Enemy is { } enemy)
        {
            var (middle, closes) = (Foresee(enemy, Crouch), Clock.Time + Closes + Blow);
            Announce(middle with { Y = 0 }, Middle * Range, Closes);
            yield return IE_Run(middle);
            _animator?.SetWinded(true);
            while (Clock.Time < closes)
                yield return null;
            isFooled = IsNarrowMiss(middle, Radius);
        }

        yield return IE_Rest(Math.Max(RestDuration, TargetDuration + Blow), mistake: isFooled ? DazeModule.ShortSeconds : 0);
        Finish(callback);
    }

    private IEnumerator IE_Run(Vector3 middle)
    {
        var (covered, last, end) = (0f, Caster.Object.Position, Clock.Time + Longest);
        _feet?.IsStopped = true;
        if (Height > 0)
            TakeOff();
        while (covered < Arc && Clock.Time < end)
        {
            var here = Caster.Object.Position;
            var way = Turn.Unit((here - middle) with { Y = 0 });
            var step = Turn.Unit(middle + Vector3.Transform(way, Turn.ByYaw(Ahead)) * Radius - here) * (Speed * Clock.Delta);
            if (!TryMove(step))
                break;
            _movementModule?.LookDirection(Turn.Unit(step));
            covered += Turn.Angle(way, (Caster.Object.Position - middle) with { Y = 0 });
            if (Vector3.DistanceSquared(last, Caster.Object.Position) >= Stride * Stride)
            {
                last = Caster.Object.Position;
                if (Ground.Nearest(last with { Y = 0 }, Range / 2, out var floor))
                    Announce(floor, Range, TargetDuration);
            }

            yield return null;
        }

        // it comes down where it can stand
        while (_isInAir && !Ground.Nearest(Caster.Object.Position with { Y = 0 }, Range / 2, out _))
        {
            TryMove(Turn.Unit((middle - Caster.Object.Position) with { Y = 0 }) * (Speed * Clock.Delta));
            yield return null;
        }

        if (_isInAir)
            Land();
    }

    private bool TryMove(Vector3 step)
    {
        if (_isInAir)
        {
            var here = Caster.Object.Position + step;
            Caster.Object.Position = here with { Y = Math.Min(Height, here.Y + Rise * Clock.Delta) };
            return true;
        }

        if (_feet is not { Enabled: true } feet || !Ground.Nearest(Caster.Object.Position + step, step.Length() / 2, out _) || !feet.Fits(step))
            return false;
        feet.Move(step);
        return true;
    }

    private void TakeOff()
    {
        _isInAir = true;
        _feet?.Enabled = false;
    }

    private void Land()
    {
        _isInAir = false;
        Caster.Object.Position = Caster.Object.Position with { Y = 0 };
        _feet?.Enabled = true;
    }
}
