using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>Makes a creature of its quality stronger, by difficulty: some bonuses for certain, and as many random ones as the difficulty's number.</summary>
internal abstract class BaseMinionModule : BaseModule
{
    /// <summary>Indexed by difficulty.</summary>
    internal List<BonusModStorage> _difficultyGuaranteedBonusesMods = [], _difficultyRandomBonusesMods = [];

    internal Material? _material;

    /// <summary>How many times as large as others of its kind it is shown.</summary>
    internal float _growth = 1;

    internal int _lootProductPackID;

    public bool ApplyBonuses { get; set; }
    public bool ApplyDrop { get; set; }
    public int Seed { get; set; }
    public GameDifficulty Difficulty { get; set; }

    public override void InitializeDependencies()
    {
        base.InitializeDependencies();
        if (ApplyBonuses && Controller.GetModule<BonusesModule>() is { } bonuses)
        {
            var random = GetRandomBonuses(_difficultyRandomBonusesMods[(int)Difficulty], (int)Difficulty);
            ApplyMinionBonuses(bonuses, [.. _difficultyGuaranteedBonusesMods[(int)Difficulty].BonusMods, .. random]);
            bonuses.HighlightedBonuses.AddRange(random.Select(entry => entry.Bonus));
            ApplyGraphics();
        }

        if (ApplyDrop)
            Controller.GetModule<LootModule>()?.ExtraLootPackIDs.Add(_lootProductPackID);
    }

    /// <summary>Gives the body this quality's size and material, keeping the body's own texture.</summary>
    protected virtual void ApplyGraphics()
    {
        var graphics = Controller.GetModule<EnemyGraphicsModule>();
        graphics?.Grow(_growth);
        if (_material is null || graphics?.Body?.FirstBelow<Model>() is not { } body)
            return;
        var marked = _material.Copy();
        marked.Texture = body.Material?.Texture;
        body.Material = marked;
    }

    private static void ApplyMinionBonuses(BonusesModule bonuses, List<BonusData> entries)
    {
        for (var i = 0; i < entries.Count; i++)
            bonuses.AddMod($"Minion_Bonus{i}", entries[i].Bonus, entries[i].Value, adventureOnly: true);
    }

    /// <summary>Draws each entry at most once.</summary>
    private static List<BonusData> GetRandomBonuses(BonusModStorage storage, int count)
    {
        List<BonusData> left = [.. storage.BonusMods], chosen = [];
        while (chosen.Count < count && left.Count > 0)
        {
            var index = Dice.Rules.Int(0, left.Count);
            chosen.Add(left[index]);
            left.RemoveAt(index);
        }

        return chosen;
    }
}

internal sealed class MinionModule : BaseMinionModule;

internal sealed class EliteModule : BaseMinionModule;
