using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
/// <summary>Eases the game for players who are hit often.</summary>
internal sealed class AddaptiveDifficultyModule : BaseModule
{
    internal required Curve _rationIncrementPerHits, _damageReductionByRatio, _enemyHealthPercentByRatio, _effectAttenuationByAccountLevel;

    /// <summary>What creatures made from now on get.</summary>
    public float EnemyHealthPercent { get; private set; }
}
