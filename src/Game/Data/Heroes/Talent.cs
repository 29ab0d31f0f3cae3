using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Data;

/// <summary>A talent as the player has it, at its place in a hero's tree.</summary>
internal sealed class Talent
{
    private readonly TalentData _data;

    public Talent(TalentData data, bool allHeroes, int currentLevel, int treeID, int requiredLevel)
    {
        (_data, AllHeroes, TreeID, RequiredLevel) = (data, allHeroes, treeID, requiredLevel);
        CurrentLevel.SetValueSilently(currentLevel);
    }

    /// <summary>-1 until it is learnt.</summary>
    public ObservableProperty<int> CurrentLevel { get; } = new();

    public bool AllHeroes { get; }
    public int TreeID { get; }

    /// <summary>The level that the hero needs for it.</summary>
    public int RequiredLevel { get; }

    public int ID => _data.ID;
    public string Title => _data.Title;
    public int IconID => _data.IconID;
    public int RequiredSkinID => _data.RequiredSkinID;
    public int MaxLevel => _data.Levels.Count - 1;

    public TalentLevelData GetLevelData(int level) => _data.GetLevelData(Math.Max(level, 0));

    public TalentLevelData GetCurrentLevelData() => GetLevelData(CurrentLevel.Value);

    /// <summary>Returns the last level once that is reached.</summary>
    public TalentLevelData GetNextLevelData() => GetLevelData(CurrentLevel.Value + 1);

    public float GetBonusValue(BonusType type) => GetBonusMods()?.GetValueOrDefault(type) ?? 0;

    /// <summary>Null while the talent is not learnt.</summary>
    public Dictionary<BonusType, float>? GetBonusMods() =>
        CurrentLevel.Value < 0 ? null : new() { [GetCurrentLevelData().BonusType] = GetCurrentLevelData().Value };
}
