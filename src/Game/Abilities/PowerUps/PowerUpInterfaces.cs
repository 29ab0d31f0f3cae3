namespace Quendal.Abilities;

/// <summary>What a live power-up is made from: the bonuses of each level.</summary>
internal interface IPowerUpFactoryData
{
    List<Dictionary<BonusType, float>> GetFactoryData();
}

/// <summary>What screens show of a power-up.</summary>
internal interface IPowerUpUIData
{
    string Name { get; }
    int IconAssetID { get; }
    string GetDescriptionForLevel(int level, BonusStorage bonusStorage);
}

/// <summary>What a draw asks of a power-up.</summary>
internal interface IPowerUpGeneratorData
{
    PowerUpRarity Rarity { get; }
    int GetDrawChance(int level);
    int MaxLevel { get; }
    List<BonusType> GetDrawChanceBonusTypes(int level);

    /// <summary>Power-ups for armour or holy shield are drawn only for heroes who have that layer.</summary>
    bool IsValidForDraw(int level, int accountLevel, bool hasArmor, bool hasHolyShield);
}

/// <summary>What a power-up costs at an altar.</summary>
internal interface IAltatPowerupPriceData
{
    int GetPriceInCoins(int level, int difficulty);
    int GetPriceInCorruption(int level, int difficulty);
}
