using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// A grey ring around the nearest creature tells whom the hero does not answer, and a word why, as soon as he stands and waits. If all are too far away an arc
/// on the floor shows how far he shoots, and dots lead to where he could strike. If something solid stands between, a cross hangs on that, unless it would
/// cover a warning. A charged shot that would burst on what stands there and strike nobody says so while it is held, and one that has done so or has nobody in
/// reach as it leaves. No fight begins with such a word: whoever has neither taken a step nor had anybody to shoot at has done nothing wrong.
/// </summary>
internal sealed class OutOfReachMark : BaseModule
{
    private const float Farthest = 20, Interval = 0.2f;

    /// <summary>Farther than any two who fight each other.</summary>
    private const float WholeRoom = 60;

    /// <summary>
    /// Seconds of standing idle until he says why, for as long as it is so. That all are too far away he says later, since most of them are on their way, but
    /// at once if a boss sees stars.
    /// </summary>
    private const float AtOnce = 0.15f, While = 1;

    /// <summary>Seconds without anybody in reach until the floor shows how far he shoots: between two blows nobody needs that.</summary>
    private const float Breath = 0.15f;

    /// <summary>The same while he charges in vain.</summary>
    private const float SilenceOfCharge = 1.5f;

    /// <summary>So many metres from where the fight found him he has taken a step.</summary>
    private const float Step = 1;

    private const string TooFar = "combat/too_far", NoClearShot = "combat/no_clear_shot";

    internal required SceneObject _ring, _arc, _cross;
    internal required WayDots _dots;
    internal required BaseEnemyModule _eyes;
    internal required LineOfSight _sight;

    private readonly List<Character> _around = [];
    private ChargeAttackModule? _charge;
    private ChargeAimModule? _aim;
    private ChargeLine? _line;
    private Character? _marked;
    private Standstill _standstill;
    private double _next, _wordsFrom, _nextWarning, _idleSince, _leadsSince;
    private bool _isHidden, _hasBegun;
    private Vector3 _foundAt;

    private bool IsTooFar => Vector3.Distance(Controller.Object.Position, _marked!.Object.Position) > _eyes.Reach;

    public static SceneObject Arc() => new()
    {
        Name = "Bow's reach",
        Active = false,
        Components = { new Polyline { Flat = false, Width = 0.16f, Color = "#fff2c8d0" } },
    };

    public static SceneObject Cross() => new()
    {
        Name = "Something between",
        Active = false,
        Components = { new WorldSprite { Sprite = Icons.Close, Height = 0.7f } },
    };

    public override void Initialize()
    {
        base.Initialize();
        (_charge, _aim) = (Controller.GetModule<ChargeAttackModule>(), Controller.GetModule<ChargeAimModule>());
        _line = Controller.GetModule<ChargeLine>();
        Listen(_charge, ExplainAir, (it, h) => it.OnReleasedInVain += h, (it, h) => it.OnReleasedInVain -= h);
        var bow = Controller.GetModule<PlayerChargeRangedWeaponCombatModule>();
        Listen(bow, LookAhead, (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
        Listen(bow, ExplainBurst, (it, h) => it.OnMissed += h, (it, h) => it.OnMissed -= h);
    }

    /// <summary>No word competes with a boss's name.</summary>
    public override void RoundStarted()
    {
        base.RoundStarted();
        (_hasBegun, _foundAt) = (false, Controller.Object.Position);
        _wordsFrom = Clock.TotalTime + BossEntrance.NameTime + Breath;
    }

    protected override void EachFrame()
    {
        _hasBegun |= _eyes.Enemy is not null || Vector3.Distance(Controller.Object.Position, _foundAt) > Step;
        if (Clock.Time >= _next)
            (_marked, _next) = (Find(), Clock.Time + Interval);
        if (_aim is { Goal: not null, IsFirm: true } && Clock.TotalTime >= _nextWarning)
            ExplainCharge();

        var between = Vector3.Zero;
        _ring.Active = _marked.OrNull() is { IsAlive: true } one && (IsTooFar || _sight.IsOutOfReach(one.Object.Position, out between));
        var leads = _ring.Active && _eyes.Enemy is null && IsTooFar;
        if (!leads)
            _leadsSince = Clock.TotalTime;
        _arc.Active = _dots.Object.Active = leads && Clock.TotalTime - _leadsSince >= Breath;
        if (!_ring.Active || !_hasBegun || _eyes.Enemy is not null || _charge is { Progress.Value: > 0 })
            _idleSince = Clock.TotalTime;
        var waits = _standstill.Follow(Controller.Object.Position, AtOnce) && Clock.TotalTime >= _idleSince + AtOnce;
        _cross.Active = _ring.Active && waits && !IsTooFar && !Warnings.LieBehind(between);
        if (!_ring.Active)
            return;
        _ring.Position = _marked!.Object.Position;
        _ring.LocalScale = new Vector3(_marked.HitableRadius / BodySize.Common);
        _cross.Position = between;
        if (leads)
        {
            _dots.Lead(Controller.Object.Position, _marked.Object.Position, _eyes.DetectionRange, _sight);
            BladeReach.Lay(_arc.Get<Polyline>()!, Controller.Object.Position, _marked.Object.Position, _eyes.Reach);
        }

        if (waits && Clock.TotalTime >= _wordsFrom && (!IsTooFar || BossStarsModule.IsHerosTurn || Clock.TotalTime >= _idleSince + While)
            && Camera.Main?.Shows(_marked.Object.Position) == true)
            Say(IsTooFar ? TooFar : NoClearShot);
    }

    /// <summary>Whoever has chosen a captain is told who has to fall before him.</summary>
    private void ExplainCharge()
    {
        var crown = _aim!.Target?.Controller.GetModule<CrownModule>();
        if (crown is not { IsGuarded: true } && _line is not { IsStopped: true })
            return;
        _nextWarning = Clock.TotalTime + SilenceOfCharge;
        if (crown is { IsGuarded: true })
            crown.TellCover();
        else
            Say(NoClearShot);
    }

    private void LookAhead() => _isHidden = _aim?.Target is { } target && _sight.StopsChargedShots(target.Object.Position);

    /// <summary>Whoever strikes somebody else on the way needs no excuse.</summary>
    private void ExplainBurst()
    {
        if (_isHidden)
            Say(NoClearShot);
        _isHidden = false;
    }

    private void ExplainAir(float charge)
    {
        if (charge < 1 || !_eyes.RoundIsActive)
            return;
        _eyes.FindEnemiesInArea(_around, Controller.Object.Position, Vector3.UnitZ, WholeRoom, 360);
        if (_around.Exists(one => one.IsAlive))
            Say(TooFar);
    }

    /// <summary>Whoever fights a boss whom nothing hurts now, or who is below the floor or above it, does not do it wrong.</summary>
    private static bool IsBossAway => World.All<EnemyCharacter>().Exists(static one => one is { Boss: true, IsAlive: true }
        && (one.Controller.GetModule<TurningPointModule>() is { IsWrapped: true } || one.Object.Get<GroundAgent>() is { Enabled: false }));

    private void Say(string word)
    {
        if (!IsBossAway)
            RunScreens.Get<InjuriesController>()?.ShowWord(Controller.GetModule<InjuryModule>()!.Anchor, word);
    }

    private Character? Find()
    {
        if (!_eyes.RoundIsActive || Controller.Object.Get<Character>() is not { IsAlive: true })
            return null;
        var here = Controller.Object.Position;
        var (nearest, least) = (default(Character), float.PositiveInfinity);
        _eyes.FindEnemiesInArea(_around, here, Vector3.UnitZ, Farthest, 360);
        foreach (var one in _around)
            if (one.IsAlive && one.Controller.GetModule<RestModule>() is not { IsResting: true }
                && Vector3.Distance(here, one.Object.Position) - one.HitableRadius is var distance && distance < least)
                (nearest, least) = (one, distance);
        if (nearest is null || _eyes.Enemy is null)
            return nearest;
        return Vector3.Distance(here, nearest.Object.Position) > _eyes.Reach || _sight.IsOutOfReach(nearest.Object.Position) ? nearest : null;
    }
}
