using System.Collections;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>
/// Looks for whoever moves, over carts and tables as well. The hero stands still until it is over, and may shoot: a shield is lowered meanwhile. Nobody who is
/// pushed, or has to get out of another's way, is struck for that.
/// </summary>
internal sealed class GazeAbility : BiddingAbility
{
    /// <summary>Degrees within which it sees.</summary>
    public const float Angle = 60;

    /// <summary>Seconds after which it begins to count, and the metres that he may still slip: a hand needs a moment to let go of a key.</summary>
    private const float Grace = 0.12f, Slip = 0.3f;

    /// <summary>Seconds for which it waits at most for the floor under him to be safe.</summary>
    private const float Patience = 1;

    /// <summary>Seconds for which it is seen that he was.</summary>
    private const float Caught = 0.35f;

    private ShieldModule? _door;

    /// <summary>Seconds for which it looks.</summary>
    public float Duration { get; set; }

    public override (Vector3 Place, float Radius) Haven => (HerosWay.Here, BodySize.Common);

    protected override string Word => "combat/hold_still";

    protected override int LightID => 17;

    public override void Initialize()
    {
        base.Initialize();
        _door = Caster.Controller.GetModule<ShieldModule>();
    }

    /// <summary>Whether he is seen where he stands.</summary>
    public bool Sees(PlayerCharacter hero)
    {
        var (eye, way) = (Caster.Object.Position, (hero.Object.Position - Caster.Object.Position) with { Y = 0 });
        return Rim.DepthIn(hero.Object.Position, eye, Caster.Object.Forward, Range, Angle) > 0
            && !Physics.Ray(eye with { Y = 1 }, Turn.Unit(way), way.Length(), GameLayers.HighWalls, out _);
    }

    /// <summary>Nor is he told to walk and to stand in one breath, or to stand where something comes back to, or another volley is on its way.</summary>
    protected override bool Suits(PlayerCharacter hero) => !HasToWalk(hero) && !MultishotAbility.FillsAir
        && hero.Controller.GetModule<RootsModule>() is not { SendsAway: true }
        && !ProjectileFactory.Instance.Flying.Exists(static shot => shot is ReturningProjectile { Owner: EnemyCharacter, IsDestroyed: false });

    protected override IEnumerator IE_Cast(Action callback)
    {
        if (_enemyModule?.Enemy is PlayerCharacter hero)
        {
            _movementModule?.Stay();
            _animator?.SetCasting(true);
            Bid(hero, TargetDuration + Duration);
            for (var start = Clock.Time; Clock.Time - start < TargetDuration || HasToWalk(hero) && Clock.Time - start < TargetDuration + Patience;)
            {
                Aim(hero);
                Watch(hero);
                Light?.Share = Math.Min((Clock.Time - start) / TargetDuration, 1);
                yield return null;
            }

            yield return IE_Look(hero);
            _animator?.SetCasting(false);
            HideLight();
            yield return IE_Rest(RestDuration);
        }

        Finish(callback);
    }

    private IEnumerator IE_Look(PlayerCharacter hero)
    {
        EndIn(Duration);
        Light?.BeDue();
        var (end, countsFrom, walked) = (Clock.Time + Duration, Clock.Time + Grace, 0f);
        while (Clock.Time < end && hero.IsAlive)
        {
            var isSeenToWalk = Watch(hero);
            if (HasToWalk(hero))
                countsFrom = Clock.Time + Grace;
            if (Clock.Time > countsFrom && isSeenToWalk)
                walked += hero.Feet!.Velocity.Length() * Clock.Delta;
            if (walked > Slip)
            {
                ShowBlow(hero.Object.Position, 1);
                Strike(hero);
                EndIn(Caught);
                yield return After.Seconds(Caught);
                yield break;
            }

            yield return null;
        }

        hero.Feet?.ForgetSpot();
    }

    /// <returns>Whether it sees him walk.</returns>
    private bool Watch(PlayerCharacter hero)
    {
        Remind(hero);
        var isSeenToWalk = hero.Feet is { InMovement: true } && Sees(hero) && !IsCarried(hero);
        Light?.IsWrong = isSeenToWalk && !HasToWalk(hero);
        return isSeenToWalk;
    }

    private void Aim(PlayerCharacter hero)
    {
        _door?.IsLowered = true;
        _movementModule?.LookTo(hero.Object.Position);
        Light?.Object.Position = Caster.Object.Position with { Y = 0 };
        Light?.Object.Rotation = Caster.Object.Rotation;
    }

    /// <summary>Something is about to strike where he stands.</summary>
    private static bool HasToWalk(PlayerCharacter hero) => Warnings.CountBelow(hero) > 0 || Warnings.IsTrap(hero.Object.Position, hero.HitableRadius)
        || ProjectileFactory.Instance.Flying.Exists(shot => shot is { Owner: EnemyCharacter, IsDestroyed: false } and not LandingProjectile
            && HerosWay.Crosses(shot));

    /// <summary>He is pushed, or rushes: those are not his steps.</summary>
    private static bool IsCarried(PlayerCharacter hero)
    {
        foreach (var module in hero.Controller.Modules)
            if (module is PushedModule { IsPushed: true } or ChargeModule { IsRushing: true })
                return true;
        return false;
    }
}
