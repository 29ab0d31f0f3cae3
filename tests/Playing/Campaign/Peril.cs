using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;

namespace Playing;

/// <summary>How suddenly the hero is hurt, and how long he stands idle before somebody who can strike him.</summary>
internal sealed class Peril
{
    /// <summary>Nobody answers to what happens within the first; a death within the second is no fight.</summary>
    private const float Instant = 0.5f, Second = 1;

    private readonly List<(double Time, float Share, object? Who, string How)> _blows = [];
    private readonly List<(double Time, float Health)> _healths = [];

    /// <summary>The most that one creature or trap took within half a second, in bars of health, and how.</summary>
    public float Burst { get; private set; }

    public string BurstBy { get; private set; } = "";

    /// <summary>Deaths of a hero who had more than half of his health a second before.</summary>
    public int SuddenDeaths { get; private set; }

    public int Deaths { get; private set; }

    /// <summary>Seconds that the hero stood without a target while a creature had him in reach, and, frame by frame, the distance to the nearest.</summary>
    public float Idle { get; private set; }

    public List<float> IdleDistances { get; } = [];

    public float IdleDistance => IdleDistances.DefaultIfEmpty().Average();

    /// <param name="share">In bars of health.</param>
    public void Hurt(Hit hit, float share)
    {
        var who = (hit.hitter as IOwnable)?.Owner ?? hit.hitter as object;
        _blows.RemoveAll(blow => Clock.Time - blow.Time > Instant);
        _blows.Add((Clock.Time, share, who, How(hit)));
        var same = _blows.FindAll(blow => blow.Who == who);
        if (same.Sum(blow => blow.Share) is var burst && burst > Burst)
            (Burst, BurstBy) = (burst, $"{string.Join(" + ", same.CountBy(blow => blow.How).Select(how => $"{how.Value} {how.Key}"))}{Distance(hit)}");
    }

    public void Die()
    {
        Deaths++;
        SuddenDeaths += _healths.Exists(moment => moment.Health > 0.5f) ? 1 : 0;
    }

    public override string ToString() => $"{Burst:0.00} by {BurstBy}, {SuddenDeaths}/{Deaths} sudden deaths, {Idle:0.0} s idle from {IdleDistance:0.0} m";

    /// <summary>Once a frame.</summary>
    public void Watch(float health)
    {
        _healths.RemoveAll(moment => Clock.Time - moment.Time > Second);
        _healths.Add((Clock.Time, health));
        if (World.First<PlayerCharacter>() is not { IsAlive: true } hero || Clock.Delta == 0
            || hero.Controller.GetModule<MovementModule>() is not { InMovement: false } || hero.Controller.GetModule<BaseEnemyModule>() is not { Enemy: null })
            return;
        var near = World.All<EnemyCharacter>().Where(creature => creature.IsAlive && Reaches(creature, hero))
            .Select(creature => Vector3.Distance(creature.Object.Position, hero.Object.Position)).DefaultIfEmpty().Min();
        if (near == 0)
            return;
        Idle += Clock.Delta;
        IdleDistances.Add(near);
    }

    private static bool Reaches(EnemyCharacter creature, PlayerCharacter hero) =>
        creature.Controller.GetModule<BaseEnemyModule>()?.Enemy == hero
        && creature.Controller.Modules.OfType<WeaponCombatModule>().Any(weapon => weapon.IsInAttackRange(hero.Object.Position));

    private static string Distance(Hit hit) => (hit.hitter as IOwnable)?.Owner is EnemyCharacter who && World.First<PlayerCharacter>() is { } hero
        ? $" at {Vector3.Distance(who.Object.Position, hero.Object.Position):0.0} m"
        : "";

    private static string How(Hit hit)
    {
        var who = (hit.hitter as IOwnable)?.Owner as EnemyCharacter;
        var how = hit.hitter switch
        {
            ChargeAbility => "charge",
            LeapAbility => "leap",
            MultishotAbility volley => $"ability's {Shot(hit)} of {volley.ProjectileCount}",
            RangedWeaponCombatModule volley => $"{Shot(hit)} of {volley.ProjectileCount}",
            MeleeWeaponCombatModule => "blow",
            _ => hit.hitter?.GetType().Name ?? hit.damageType.ToString(),
        };
        return who is null ? how : $"{Session.Get<GameDesignDatabase>().Creatures[who.ID].Name["creatures/".Length..]}'s {how}";

        static string Shot(Hit hit) => hit.damageSource is BaseProjectile ? "shot" : "blast";
    }
}
