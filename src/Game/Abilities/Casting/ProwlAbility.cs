using System.Collections;
using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>
/// Goes below the floor, where plain shots glance off, and circles the enemy with only a fin to be seen. Then it comes for him, and its mark comes along: one
/// step aside is no answer, but whoever keeps running gets away, and it lies gasping. A blade or a charged shot brings it up before.
/// </summary>
internal sealed class ProwlAbility : CircleAbility
{
    /// <summary>Seconds in which it rears up first, those from one to the next who does so, and those for which it circles at most.</summary>
    private const float Crouch = 0.5f, Apart = 1.5f, Longest = 4;

    /// <summary>Metres from its enemy at which it circles, and the degrees ahead of it that it makes for.</summary>
    private const float Round = 2.7f, Ahead = 40;

    /// <summary>How much faster than it comes it circles.</summary>
    private const float Hurry = 1.4f;

    /// <summary>Metres from one ripple to the next.</summary>
    private const float Stride = 0.7f;

    /// <summary>The effects of the floor where it goes through, and behind its fin.</summary>
    private const int Splash = 10, Wake = 11;

    private static double _lastDive;

    private ReactionModule? _reaction;
    private HoldModule? _hold;
    private DazeModule? _daze;
    private Vector3 _rippledAt;
    private float _side = 1;

    static ProwlAbility() => Statics.OnReset(() => _lastDive = double.NegativeInfinity);

    /// <summary>Metres a second at which it comes: less than any hero runs.</summary>
    public float Speed { get; set; }

    /// <summary>Seconds for which it circles.</summary>
    public float Duration { get; set; }

    public override bool HasToWait => Clock.TotalTime - _lastDive < Apart;

    public bool IsBelow { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        _reaction = Caster.Controller.GetModule<ReactionModule>();
        (_hold, _daze) = (Caster.Controller.GetModule<HoldModule>(), Caster.Controller.GetModule<DazeModule>());
        _hold?.OnCut += () => Caster.Controller.GetModule<BaseAbilitiesModule>()?.StopCasting();
    }

    /// <summary>Whatever ends it while it is below has brought it up.</summary>
    public override void StopCasting()
    {
        base.StopCasting();
        _reaction?.IsAiming = false;
        if (!IsBelow)
            return;
        Surface();
        _daze?.Stumble(DazeModule.LongSeconds);
    }

    protected override IEnumerator IE_Cast(Action callback)
    {
        _lastDive = Clock.TotalTime;
        _movementModule?.Stay();
        _reaction?.IsAiming = true;
        yield return After.Seconds(Crouch);
        Dive();
        for (var start = Clock.Time; _enemyModule?.Enemy is { } enemy && (Clock.Time < start + Duration || IsBusy(enemy) && Clock.Time < start + Longest);)
        {
            var way = Turn.Unit((Caster.Object.Position - enemy.Object.Position) with { Y = 0 });
            Swim(enemy.Object.Position + Vector3.Transform(way, Turn.ByYaw(_side * Ahead)) * Round, Hurry * Speed);
            yield return null;
        }

        var announced = Announce(Caster.Object.Position, Range, TargetDuration);
        yield return IE_Announce(TargetDuration, () =>
        {
            if (_enemyModule?.Enemy is { } enemy)
                Swim(enemy.Object.Position, Speed);
            announced?.Object.Position = Caster.Object.Position;
        });
        Surface();
        _reaction?.IsAiming = false;
        _animator?.MeleeAttack();
        yield return After.Seconds(Blow);
        yield return IE_Rest(RestDuration, mistake: DazeModule.LongSeconds);
        Finish(callback);
    }

    /// <summary>He has enough to get away from, or is asked for something else.</summary>
    private bool IsBusy(Character enemy) => AskingAbility.Current is not null || Warnings.CountBelow(enemy) > 0
        || _areas?.IsAnnounced<ProwlAbility>(enemy.Object.Position, 2 * Round) == true;

    private void Dive()
    {
        (IsBelow, _side) = (true, Dice.Rules.Int(0, 2) == 0 ? 1 : -1);
        _hold?.Holds = true;
        _animator?.SetBelow(true);
        Show(Splash);
    }

    private void Surface()
    {
        IsBelow = false;
        _hold?.Holds = false;
        _animator?.SetBelow(false);
    }

    private void Swim(Vector3 to, float speed)
    {
        GoTo(to, speed);
        if (Vector3.DistanceSquared(_rippledAt, Caster.Object.Position) >= Stride * Stride)
            Show(Wake);
    }

    private void Show(int effect)
    {
        _rippledAt = Caster.Object.Position;
        _vfxFactory?.CreateAsync(effect, _rippledAt, Caster.Object.Rotation, Play);
    }
}
