using Quendal.Data;

namespace Quendal.DataModel.GoogleSpreadsheets;

internal sealed class Product : ProductData
{
    /// <summary>Only released products can be owned, dropped or paid with.</summary>
    public bool Released { get; set; }

    public bool IsReadyToUse => Released;
}

internal sealed class ProductPack
{
    public int ProductID { get; set; }
    public int CountMin { get; set; }
    public int CountMax { get; set; }
    public ItemRarity RarityMin { get; set; }
    public ItemRarity RarityMax { get; set; }

    /// <summary>In percent.</summary>
    public float Chance { get; set; }

    public string Group { get; set; } = "";
}

/// <summary>A level of a ladder. Those of ladder 0 also tell how values grow with the level of the account or of a room.</summary>
internal sealed class LevelUp : LevelUpData
{
    public int RewardsProductPackID { get; set; }
    public float HealOnLevel { get; set; }
    public float TrapDamageOnLevel { get; set; }
    public float CoinsMultiplier { get; set; }
    public float XPMultiplier { get; set; }
    public float UpgMatMultiplier { get; set; }
    public float HeroShardMultiplier { get; set; }
}
