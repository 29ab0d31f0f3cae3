using Quendal.Abilities;

namespace Quendal.Data;

public enum ProjectileType { Shot, Grenade, Bomb, ZigZag, Meteor, Boomerang }

/// <summary>What heroes, creatures and weapons shoot.</summary>
internal sealed class ProjectileData
{
    public int ID { get; set; }
    public ProjectileType ProjectileType { get; set; }
    public float Speed { get; set; }
    public float TargetAreaRange { get; set; }
    public int TargetAreaGraphicsID { get; set; }
    public int ProjectileGraphicsID { get; set; }
    public int ProjectileHitGraphicsID { get; set; }
    public bool DamageOnHit { get; set; }
    public int HitEffectID { get; set; }

    /// <summary>Leaves an area effect where it lands, which strikes after its channelling time.</summary>
    public bool AOE { get; set; }

    public int AOEEffectID { get; set; }
    public float AOEChannellingTime { get; set; }
    public float AOERange { get; set; }

    /// <summary>The coefficient on the damage of its area effect.</summary>
    public float AOEDamageCoeficient { get; set; } = 1;

    public AOEData? AOEOnHit { get; set; }
}

/// <summary>An area effect that a bonus or a module adds to hits.</summary>
internal sealed class AOEData
{
    public int EffectID { get; set; }
    public float Range { get; set; }
    public float ChannellingTime { get; set; }

    /// <summary>Degrees of the circle that it strikes, around its forward.</summary>
    public float Angle { get; set; } = 360;

    /// <summary>Asked when the effect strikes; null means 1.</summary>
    public Func<float>? GetDamageCoeff { get; set; }

    /// <summary>Asked for every target struck; null means the hitter's own type.</summary>
    public Func<DamageType>? GetDamageType { get; set; }
}
