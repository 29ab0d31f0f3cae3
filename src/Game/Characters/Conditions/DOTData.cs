/*
 * Describes damage over time by its timing and by what GetDamage returns for a tick, a fixed
 * amount or a random one.
 */
namespace Quendal.Characters;

/// <summary>A series of ticks that take health.</summary>
internal abstract class DOTData
{
    public required string ID { get; init; }
    public float Interval { get; init; }
    public float Duration { get; init; }

    /// <summary>The damage of one tick.</summary>
    public abstract float GetDamage();
}

internal sealed class DPSDOTData : DOTData
{
    public float DPS { get; init; }

    public override float GetDamage() => DPS;
}

internal sealed class RandomDamageEveryHitDOTData : DOTData
{
    public float DamageMin { get; init; }
    public float DamageMax { get; init; }

    /// <summary>
    /// Rolled anew at each call: keep the result if one tick needs it twice.
    /// </summary>
    public override float GetDamage() => Dice.Rules.Float(DamageMin, DamageMax);
}
