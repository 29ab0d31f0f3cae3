using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

// unfinished
/// <summary>Splits a dying creature into smaller ones, which the room waits for.</summary>
internal sealed class BreakupCreatureModule : BaseModule
{
    static BreakupCreatureModule() => Statics.OnReset(() => OnIncreaseEnemyCount = null);

    public static event Action<int>? OnIncreaseEnemyCount;

    public CreatureData? BreakupCreature { get; set; }
    public int BreakupCreatureLevel { get; set; }
    public int BreakupCreatureCount { get; set; }
    public int Seed { get; set; }
}
