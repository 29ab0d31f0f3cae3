using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Data;

/// <summary>A power-up that altars offer. Levels outside the list count as its first or last.</summary>
internal abstract class AltarPowerUpData : IPowerUpFactoryData, IPowerUpUIData, IPowerUpGeneratorData, IAltatPowerupPriceData
{
    private const int PriceStep = 5, ArmorID = 1003, HolyShieldID = 1004;

    public int ID { get; set; }
    public string Name { get; set; } = "";
    public int IconAssetID { get; set; }
    public PowerUpRarity Rarity { get; set; }
    public List<AltarPowerUpLevelData> Levels { get; set; } = [];

    public int MaxLevel => Levels.Count - 1;

    /// <summary>The bonuses of each level. A level without any has no entry, and all later ones move up.</summary>
    public List<Dictionary<BonusType, float>> GetFactoryData() => [.. Levels.Select(row => row.GetBonuses()).Where(bonuses => bonuses.Count > 0)];

    public string GetDescriptionForLevel(int level, BonusStorage bonusStorage)
    {
        var row = Row(level);
        var values = new Dictionary<string, string>();
        if (row.BonusType != BonusType.None)
            values["{value}"] = bonusStorage.GetBonusValueString(row.BonusType, row.Value, showOperands: false);
        if (row.SecondBonusType != BonusType.None)
            values["{value_second}"] = bonusStorage.GetBonusValueString(row.SecondBonusType, row.SecondValue, showOperands: false);
        return Localization.Get(row.Description, values);
    }

    public bool IsValidForDraw(int level, int accountLevel, bool hasArmor, bool hasHolyShield) =>
        accountLevel >= Row(level).RequiredLevel && (ID != ArmorID || hasArmor) && (ID != HolyShieldID || hasHolyShield);

    public int GetRequiredLevel(int level) => Row(level).RequiredLevel;

    public int GetDrawChance(int level) => Row(level).DrawChance;

    public List<BonusType> GetDrawChanceBonusTypes(int level) => Row(level).DrawChanceBonusTypes;

    public int GetPriceInCoins(int level, int difficulty) => RoundPrice(Row(level).Coins);

    public int GetPriceInCorruption(int level, int difficulty) => Row(level).Curse;

    public static int RoundPrice(float value) => (int)(value / PriceStep) * PriceStep;

    private AltarPowerUpLevelData Row(int level) => Levels[Math.Clamp(level, 0, MaxLevel)];
}

internal sealed class AttributeAltarPowerUpData : AltarPowerUpData;

internal sealed class AltarPowerUpLevelData
{
    /// <summary>The power-up's weight in a draw; bonuses of the listed kinds raise it.</summary>
    public int DrawChance { get; set; }

    public List<BonusType> DrawChanceBonusTypes { get; set; } = [];
    public BonusType BonusType { get; set; }
    public float Value { get; set; }
    public BonusType SecondBonusType { get; set; }
    public float SecondValue { get; set; }

    /// <summary>Its text may hold "{value}" and "{value_second}".</summary>
    public string Description { get; set; } = "";

    public int Coins { get; set; }

    /// <summary>The price in corruption.</summary>
    public int Curse { get; set; }

    /// <summary>The account level from which the level can be drawn.</summary>
    public int RequiredLevel { get; set; }

    public Dictionary<BonusType, float> GetBonuses()
    {
        var bonuses = new Dictionary<BonusType, float>();
        if (BonusType != BonusType.None)
            bonuses.Add(BonusType, Value);
        if (SecondBonusType != BonusType.None)
            bonuses.Add(SecondBonusType, SecondValue);
        return bonuses;
    }
}
