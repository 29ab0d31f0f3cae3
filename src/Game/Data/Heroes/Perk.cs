using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Data;

/// <summary>
/// A perk as the player has it. Mostly each level replaces the one before; a perk whose levels give different kinds of bonuses keeps the last of each.
/// </summary>
internal sealed class Perk
{
    private readonly PerkData _data;
    private readonly bool _multipleBonus;

    public Perk(PerkData data, int currentLevel)
    {
        _data = data;
        _multipleBonus = data.Levels.Exists(row => row.BonusType != data.Levels[0].BonusType);
        CurrentLevel.SetValueSilently(currentLevel);
    }

    /// <summary>Negative until it is learnt.</summary>
    public ObservableProperty<int> CurrentLevel { get; } = new();

    public ObservableProperty<bool> Locked { get; } = new();

    public int ID => _data.ID;
    public int IconID => _data.IconID;
    public string Title => _data.Title;
    public string Description => _data.Description;
    public int Order => _data.Order;
    public PerkCategory Category => _data.Category;
    public int MaxLevel => _data.Levels.Count - 1;

    public PerkLevelData GetLevelData(int level) => _data.Levels[Math.Clamp(level, 0, MaxLevel)];

    public PerkLevelData GetCurrentLevelData() => GetLevelData(CurrentLevel.Value);

    /// <summary>Returns the last level once that is reached.</summary>
    public PerkLevelData GetNextLevelData() => GetLevelData(CurrentLevel.Value + 1);

    public float GetBonusValue(BonusType type) => GetBonusMods()?.GetValueOrDefault(type) ?? 0;

    /// <summary>Null while the perk is not learnt.</summary>
    public Dictionary<BonusType, float>? GetBonusMods()
    {
        if (CurrentLevel.Value < 0)
            return null;

        Dictionary<BonusType, float> mods = [];
        var last = Math.Min(CurrentLevel.Value, MaxLevel);
        for (var level = _multipleBonus ? 0 : last; level <= last; level++)
            mods[_data.Levels[level].BonusType] = _data.Levels[level].Value;
        return mods;
    }
}
