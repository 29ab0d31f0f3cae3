using Quendal.Abilities;
using Quendal.Characters;

namespace Quendal.Data;

/// <summary>What spawners choose a creature's place by.</summary>
public enum CreatureType { Melee, Ranged, Boss, Goblin }

internal class CreatureData
{
    public int ID { get; set; }
    public string Name { get; set; } = "";
    public int BodyID { get; set; }
    public Race Race { get; set; }
    public Faction Faction { get; set; }
    public bool IgnoreLOS { get; set; }
    public float AggressionRange { get; set; }
    public float FleeDistance { get; set; }

    /// <summary>The metres from its enemy at which it bears away to a side where no other is.</summary>
    public float FlankingRange { get; set; }

    /// <summary>How it moves together with others of its kind.</summary>
    public Formation Formation { get; set; }

    /// <summary>What one of them may do for the others of a wave.</summary>
    public CreatureRole Role { get; set; }

    public bool Patrolling { get; set; }
    public bool PatrolAfterAttack { get; set; }
    public float PatrolRangeMin { get; set; }
    public float PatrolRangeMax { get; set; }
    public float PatrolStandMin { get; set; }
    public float PatrolStandMax { get; set; }
    public bool Aggressive { get; set; }
    public bool Boss { get; set; }
    public bool Flying { get; set; }
    public bool Shield { get; set; }

    /// <summary>Its thorns or plates send a careless blow of the blade back.</summary>
    public bool Rebuffs { get; set; }

    /// <summary>It raises a shield whenever the hero charges a shot.</summary>
    public bool Braces { get; set; }

    public ProjectileData? Projectile { get; set; }
    public int ProjectileCount { get; set; }
    public float ProjectileTargetOffset { get; set; }
    public float ProjectileAngleOffset { get; set; }
    public float ProjectileAngle { get; set; }
    public float ProjectileRandomAngleOffset { get; set; }
    public int ProjectileBurstCount { get; set; }
    public float ProjectileBurstInterval { get; set; }
    public int ProjectileHitsToDestroy { get; set; }
    public int ProjectileBounces { get; set; }
    public bool ProjectileNotAiming { get; set; }
    public bool Knockback { get; set; }
    public float KnockbackDistance { get; set; }
    public float KnockbackDuration { get; set; }
    public bool Channelling { get; set; }
    public float ChannellingTime { get; set; }
    public float ChannellingOffset { get; set; }
    public float TargetingTime { get; set; }
    public DamageType DamageType { get; set; }

    /// <summary>Always two slots, null where the creature has no such ability.</summary>
    public List<AbilityData?> Abilities { get; set; } = [];

    /// <summary>What it does besides as it loses health, one after the other, so that a boss's fight grows.</summary>
    public List<AbilityData> KeptBack { get; set; } = [];

    /// <summary>What it has learnt by the time that the player comes back on Medium, and by the next time, on Hard.</summary>
    public AbilityData? MediumAbility { get; set; }

    public AbilityData? HardAbility { get; set; }

    /// <summary>With what a boss becomes another at his marks; null for whoever stands in his light meanwhile.</summary>
    public AbilityData? TurnAbility { get; set; }

    /// <summary>What a boss does before all else to whoever stands against him.</summary>
    public AbilityData? TouchAbility { get; set; }

    public List<CreatureLevelData> Levels { get; set; } = [];

    /// <summary>It bids the hero do something, or sends him what clings to him: that is enough to think of at a time.</summary>
    public bool MakesDemand => Abilities.Exists(static known => known?.GetLevelData(0) is GazeData or RefugeData or ChainData or ParcelData);

    /// <summary>It shoots all round itself, again and again.</summary>
    public bool FillsAir => !Boss
        && Abilities.Exists(static known => known?.GetLevelData(0) is MultishotData { ProjectileCount: > 1, ProjectileBurstCount: > 1 });

    /// <summary>It fights from afar: it shoots, throws or sings.</summary>
    public bool KeepsAway => Projectile is not null || Abilities.Exists(static known => known?.GetLevelData(0) is VerseData);

    public bool IsTreasureGoblin => ID is >= 1000000 and <= 1000003;

    public CreatureType CreatureType => this switch
    {
        { Boss: true } => CreatureType.Boss,
        { IsTreasureGoblin: true } => CreatureType.Goblin,
        { KeepsAway: true } => CreatureType.Ranged,
        _ => CreatureType.Melee,
    };

    public void SetLevelsData(List<CreatureLevelData> levels) => Levels = levels;

    /// <summary>Above its last row a creature stays as strong as that row.</summary>
    public CreatureLevelData GetLevelData(int level)
    {
        var (lower, upper, share) = KeyRows.Around(Levels, level, Levels.Count - 1);
        return CreatureLevelData.Lerp(lower, upper, share);
    }
}
