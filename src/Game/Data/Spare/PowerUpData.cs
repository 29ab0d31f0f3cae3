using Quendal.Abilities;

namespace Quendal.Data;

/// <summary>A common power-up with one bonus a level and no price. Unlike an altar's, it knows only the levels of its list.</summary>
internal sealed class PowerUpData : IPowerUpFactoryData, IPowerUpUIData, IPowerUpGeneratorData
{
    public int ID { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public int IconAssetID { get; set; }
    public List<PowerUpLevelData> Levels { get; set; } = [];

    public int MaxLevel => Levels.Count - 1;

    public PowerUpRarity Rarity => PowerUpRarity.Common;

    /// <summary>The bonus of each level. A level without one has no entry, and all later ones move up.</summary>
    public List<Dictionary<BonusType, float>> GetFactoryData() =>
        [.. Levels.Where(row => row.BonusType != BonusType.None).Select(row => new Dictionary<BonusType, float> { [row.BonusType] = row.Value })];

    /// <summary>As it was written: neither translated nor filled with values.</summary>
    public string GetDescriptionForLevel(int level, BonusStorage bonusStorage) => Levels[level].Description;

    public bool IsValidForDraw(int level, int accountLevel, bool hasArmor, bool hasHolyShield) => accountLevel >= GetRequiredLevel(level);

    public int GetRequiredLevel(int level) => Levels[level].RequiredLevel;

    public int GetDrawChance(int level) => Levels[level].DrawChance;

    public List<BonusType> GetDrawChanceBonusTypes(int level) => Levels[level].DrawChanceBonusTypes;
}

internal sealed class PowerUpLevelData
{
    public int DrawChance { get; set; }
    public BonusType BonusType { get; set; }
    public float Value { get; set; }
    public string Description { get; set; } = "";
    public List<BonusType> DrawChanceBonusTypes { get; set; } = [];
    public int RequiredLevel { get; set; }
}
