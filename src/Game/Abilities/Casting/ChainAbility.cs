using System.Collections;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>
/// A line of light takes hold of the enemy, tightens, hurts him and drags him along. Whatever comes between the two tears it: a rock, or another creature,
/// which is struck in his place. So do a long way, a blade and a charged shot. Then the caster sees stars. A ring shows the nearest place that tears it:
/// whoever has none is not bound.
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

    /// <summary>
    /// The metres within which a rock is of use to him, those and the degrees from one place to the next that is looked at, and the metres of shelter that it
    /// has to give on both sides.
    /// </summary>
    private const float NearRock = 4, Step = 1, Turning = 15, Elbows = 0.4f;

    /// <summary>
    /// So many metres past the end of the chain lies the ring without a rock. In a small room both are nearer, but so many metres farther from the caster than
    /// the enemy is.
    /// </summary>
    private const float Past = 0.4f, Least = 1;

    /// <summary>The degrees to either side of straight away that are looked at for that.</summary>
    private static readonly float[] Ways = [0, 20, -20, 40, -40, 60, -60, 80, -80];

    private readonly List<Collider> _near = [];
    private HoldModule? _hold;
    private DazeModule? _stars;
    private Chain? _chain;
    private float _tornAt, _first, _longest;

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
        (_tornAt, _first, _longest) = (0, DistanceTo(enemy), EndOf(ring, enemy));
        _movementModule?.Stay();
        Aim(true);
        _vfxFactory?.CreateAsync(Line, Caster.Object.Position, Quaternion.Identity, effect => _chain = effect as Chain);
        _chain?.Tie((Character)Caster, enemy, RunToRing, ring);
        yield return IE_Announce(TargetDuration, () => Follow(enemy, reach: _chain!.Reach + Clock.Delta / TargetDuration, progress: 0));

        var start = Clock.Time;
        _hold?.Holds = true;
        while (Clock.Time - start < Duration && enemy.IsAlive)
        {
            Follow(enemy, reach: 1, (Clock.Time - start) / Duration);
            if (IsCut(enemy, out var other) || DistanceTo(enemy) > _longest)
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

    /// <summary>Where something tears it, as near to that place as can be; null if nothing near it does.</summary>
    private Vector3? FindShelter(Character enemy, Vector3 near)
    {
        var feet = enemy.Object.Get<GroundAgent>();
        for (var distance = Step; distance <= NearRock; distance += Step)
            for (var yaw = 0f; yaw < 360; yaw += Turning)
                if (near + Vector3.Transform(Vector3.UnitZ * distance, Turn.ByYaw(yaw)) is var place
                    && IsSheltered(place) && feet?.CanRunTo(place, near: 0) != false)
                    return place;
        return null;
    }

    private Vector3? FindRing(Character enemy) => FindShelter(enemy, enemy.Object.Position) ?? FindFar(enemy);

    /// <summary>How long it is for whoever has to run to that place. Behind a rock it may be as long as anywhere.</summary>
    private float EndOf(Vector3 ring, Character enemy) =>
        Math.Min(DistanceTo(enemy) + Slack, IsWalled(ring, out _) ? float.PositiveInfinity : WayTo(ring) - Past);

    /// <summary>The place straight away from the caster, or nearly so, to which it would have to be longest; null if water or walls lie before each.</summary>
    private Vector3? FindFar(Character enemy)
    {
        var (here, feet) = (enemy.Object.Position, enemy.Object.Get<GroundAgent>());
        var (away, farthest, most) = (Turn.Unit((here - Caster.Object.Position) with { Y = 0 }), default(Vector3?), DistanceTo(enemy) + Least);
        foreach (var yaw in Ways)
            for (var way = Step; way <= Slack + Past; way += Step / 2)
            {
                var place = here + Vector3.Transform(away * way, Turn.ByYaw(yaw));
                if (feet?.CanRunTo(place, near: 0) == false)
                    break;
                if (WayTo(place) > most)
                    (farthest, most) = (place, WayTo(place));
            }

        return farthest;
    }

    private bool IsSheltered(Vector3 place)
    {
        var way = Turn.Unit((place - Caster.Object.Position) with { Y = 0 });
        var side = new Vector3(way.Z, 0, -way.X) * Elbows;
        return IsWalled(place, out _) && IsWalled(place + side, out _) && IsWalled(place - side, out _);
    }

    private void Follow(Character enemy, float reach, float progress)
    {
        _movementModule?.LookTo(enemy.Object.Position);
        if (_chain is not { } chain)
            return;
        (chain.Reach, chain.Progress, chain.Strain) = (Math.Min(reach, 1), progress, Math.Clamp((DistanceTo(enemy) - _first) / (_longest - _first), 0, 1));

        // whoever runs there must not see it leap to the other side: it stays while it tears the chain at all, and moves no farther than it has to
        if (chain.Shelter is { } place && !(WayTo(place) > _longest ? IsOnHisSide(place, enemy) : IsWalled(place, out _))
            && (FindShelter(enemy, place) ?? FindFar(enemy)) is { } next)
            (chain.Shelter, _longest) = (next, Math.Min(_longest, EndOf(next, enemy)));
    }

    /// <summary>Nobody runs past the caster to get away from him.</summary>
    private bool IsOnHisSide(Vector3 place, Character enemy) =>
        Vector3.Dot(place - Caster.Object.Position, enemy.Object.Position - Caster.Object.Position) > 0;

    private float DistanceTo(Character enemy) => WayTo(enemy.Object.Position);

    private float WayTo(Vector3 place) => ((place - Caster.Object.Position) with { Y = 0 }).Length();

    /// <summary>Whether something solid stands between the two, or somebody. Those of his own kind know how to keep out of it.</summary>
    private bool IsCut(Character enemy, out EnemyCharacter? other)
    {
        var (from, to) = (Caster.Object.Position with { Y = Height }, enemy.Object.Position with { Y = Height });
        var (way, length) = (Turn.Unit(to - from), Vector3.Distance(from, to));
        other = null;
        if (IsWalled(enemy.Object.Position, out var wall))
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

    private bool IsWalled(Vector3 place, out RayHit wall)
    {
        var (from, way) = (Caster.Object.Position with { Y = Height }, (place - Caster.Object.Position) with { Y = 0 });
        return Physics.Ray(from, Turn.Unit(way), way.Length(), GameLayers.Walls, out wall);
    }

    private void Pull(Character enemy)
    {
        ComputeDamage(this, out var damage, out var isCritical, DamageType);
        Strike(enemy, new Hit(this, enemy.HitableTransform.Position, Vector3.UnitY, damage, DamageType, isCritical));
        enemy.Knockback(Caster.Object.Position - enemy.Object.Position, Math.Min(Drag, DistanceTo(enemy) - ArmsLength), DragTime);
    }
}
