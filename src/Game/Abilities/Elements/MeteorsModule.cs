using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
/// <summary>Drops meteors on the hero's enemies, a wave at a time.</summary>
internal sealed class MeteorsModule : BaseModule
{
    internal float _firstWaveDelay, _damageMultiplier = 0.1f;
    internal List<MeteorData> _meteorsData = [];
}

internal sealed record MeteorData(DamageType DamageType, BonusType BonusType, int ProjectileID);
