using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

// unfinished
/// <summary>Makes a creature of its quality stronger, by difficulty.</summary>
internal abstract class BaseMinionModule : BaseModule
{
    /// <summary>By difficulty.</summary>
    internal List<BonusModStorage> _difficultyGuaranteedBonusesMods = [], _difficultyRandomBonusesMods = [];

    internal Material? _material;
    internal int _lootProductPackID;

    public bool ApplyBonuses { get; set; }
    public bool ApplyDrop { get; set; }
    public int Seed { get; set; }
    public GameDifficulty Difficulty { get; set; }
}

internal sealed class MinionModule : BaseMinionModule;

internal sealed class EliteModule : BaseMinionModule;
