using System.Collections;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>
/// A line of light takes hold of the enemy, tightens, hurts him and drags him along. Whatever comes between the two tears it: a rock, or another creature,
/// which is struck in his place. So do a long way, a blade and a charged shot. Then the caster sees stars. A ring shows a place near him that tears it, and
/// stays there: whoever can run to none is not bound.
/// </summary>
internal sealed class ChainAbility : ClingingAbility
{
    /// <summary>The effect that shows it.</summary>
    private const int Line = 7;

    /// <summary>Metres above the floor at which things are in its way, and metres from it at which a body is.</summary>
    private const float Height = 0.8f, Beside = 0.45f;

    /// <summary>Metres from the enemy within which nobody comes between: those who strike him by hand stand all around him.</summary>
    private const float ArmsLength = 1.1f;

    /// <summary>The share of its health that it costs another creature to step into it.</summary>
    private const float OfOthers = 0.4f;

    private const float DragTime = 0.28f;

    /// <summary>The same words as on the panel of a leader who is known for it.</summary>
    private const string RunToRing = "elites/line_of_light";

    /// <summary>The metres that he has to run to the ring, or fewer in a small room, and those from one place to the next that is looked at.</summary>
    private const float Farthest = 3.5f, Nearest = 2, Step = 0.5f;

    /// <summary>A body hides what lies so many metres behind it: whoever seems to stand in the ring does.</summary>
    private const float Hidden = 0.4f;

    /// <summary>The degrees to either side of straight away from the caster that are looked at: nobody runs towards him to get away.</summary>
    private static readonly float[] Ways = [0, 20, -20, 40, -40, 60, -60, 80, -80, 100, -100];

    private readonly List<Collider> _near = [];
    private HoldModule? _hold;
    private DazeModule? _stars;
    private Chain? _chain;
    private float _tornAt, _first, _run;
    private Vector3 _ring;

    /// <summary>So many metres farther away from the caster than at first it tears.</summary>
    public float Slack { get; set; }

    /// <summary>Metres by which the enemy is dragged.</summary>
    public float Drag { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        (_hold, _stars) = (Caster.Controller.GetModule<HoldModule>(), Caster.Controller.GetModule<DazeModule>());
        _hold?.OnCut += () => Caster.Controller.GetModule<BaseAbilitiesModule>()?.StopCasting();
    }

    /// <summary>Whatever ends it before its blow has torn it.</summary>
    public override void StopCasting()
    {
        base.StopCasting();
        _hold?.Holds = false;
        End();
        if (_chain is not { } chain)
            return;
        _chain = null;
        chain.Tear(_tornAt);
        _stars?.Stumble(DazeModule.LongSeconds);
    }

    protected override bool Suits(PlayerCharacter hero) => !IsCut(hero, out _) && FindRing(hero) is not null;

    protected override IEnumerator IE_Cast(Action callback)
    {
        if (_enemyModule?.Enemy is not { } enemy || FindRing(enemy) is not { } ring)
        {
            Finish(callback);
            yield break;
        }

        Begin(TargetDuration + Duration);
        (_tornAt, _first, _ring) = (0, DistanceTo(enemy), ring);
        _run = WayToRing(enemy);
        _movementModule?.Stay();
        Aim(true);
        _vfxFactory?.CreateAsync(Line, Caster.Object.Position, Quaternion.Identity, effect => _chain = effect as Chain);
        _chain?.Tie((Character)Caster, enemy, RunToRing, ring);
        var start = Clock.Time;
        while (Clock.Time - start < TargetDuration && StrainOf(enemy) < 1)
        {
            Follow(enemy, reach: _chain!.Reach + Clock.Delta / TargetDuration, progress: 0);
            yield return null;
        }

        start = Clock.Time;
        _hold?.Holds = true;
        while (Clock.Time - start < Duration && enemy.IsAlive)
        {
            Follow(enemy, reach: 1, (Clock.Time - start) / Duration);
            if (IsCut(enemy, out var other) || StrainOf(enemy) >= 1)
            {
                if (other is not null)
                    StrikeInstead(other, OfOthers);
                Finish(callback);
                yield break;
            }

            yield return null;
        }

        _hold?.Holds = false;
        _chain?.Close();
        _chain = null;
        Aim(false);
        if (enemy.IsAlive)
            Pull(enemy);
        yield return IE_Rest(RestDuration);
        Finish(callback);
    }

    /// <summary>Where all of the ring lies on safe floor that he can run to, rather away from the caster; null if there is no such place.</summary>
    private Vector3? FindRing(Character enemy)
    {
        var (here, feet) = (enemy.Object.Position, enemy.Object.Get<GroundAgent>());
        var away = Turn.Unit((here - Caster.Object.Position) with { Y = 0 });
        for (var way = Farthest; way >= Nearest; way -= Step)
            foreach (var yaw in Ways)
                if (here + Vector3.Transform(away * way, Turn.ByYaw(yaw)) is var place && Ground.RoomAt(place) >= Chain.Ring
                    && feet?.CanRunTo(place, near: 0) != false && Ground.IsSafe(here, place))
                    return place;
        return null;
    }

    /// <summary>How nearly it is torn: by how far he has run from the caster, or how near he is to the ring. At 1 he touches that.</summary>
    private float StrainOf(Character enemy) => Math.Clamp(Math.Max((DistanceTo(enemy) - _first) / Slack, 1 - WayToRing(enemy) / _run), 0, 1);

    private float WayToRing(Character enemy) => ((_ring - enemy.Object.Position) with { Y = 0 }).Length() - Chain.Ring - Hidden;

    private void Follow(Character enemy, float reach, float progress)
    {
        _movementModule?.LookTo(enemy.Object.Position);
        if (_chain is not { } chain)
            return;
        (chain.Reach, chain.Progress, chain.Strain) = (Math.Min(reach, 1), progress, StrainOf(enemy));
    }

    private float DistanceTo(Character enemy) => ((enemy.Object.Position - Caster.Object.Position) with { Y = 0 }).Length();

    /// <summary>Whether something solid stands between the two, or somebody. Those of his own kind know how to keep out of it.</summary>
    private bool IsCut(Character enemy, out EnemyCharacter? other)
    {
        var (from, to) = (Caster.Object.Position with { Y = Height }, enemy.Object.Position with { Y = Height });
        var (way, length) = (Turn.Unit(to - from), Vector3.Distance(from, to));
        other = null;
        if (Physics.Ray(from, way, length, GameLayers.Walls, out var wall))
        {
            _tornAt = wall.Distance / length;
            return true;
        }

        Physics.Overlap((from + to) / 2, length / 2, Layers.Of(GameLayers.Creature), _near);
        foreach (var collider in _near)
        {
            if (collider.Object.Get<EnemyCharacter>() is not { IsAlive: true } one || one.ID == (Caster as EnemyCharacter)?.ID)
                continue;
            var along = Vector3.Dot(one.Object.Position - from, way);
            if (along < ArmsLength || along > length - ArmsLength || ((one.Object.Position - from - way * along) with { Y = 0 }).Length() > Beside)
                continue;
            (other, _tornAt) = (one, along / length);
            return true;
        }

        _tornAt = 0.5f;
        return false;
    }

    private void Pull(Character enemy)
    {
        ComputeDamage(this, out var damage, out var isCritical, DamageType);
        Strike(enemy, new Hit(this, enemy.HitableTransform.Position, Vector3.UnitY, damage, DamageType, isCritical));
        enemy.Knockback(Caster.Object.Position - enemy.Object.Position, Math.Min(Drag, DistanceTo(enemy) - ArmsLength), DragTime);
    }
}
