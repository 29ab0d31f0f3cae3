namespace Quendal.Data;

/// <summary>A row of a loot pack.</summary>
internal sealed class ProductPackEntry
{
    public required ProductData Product { get; set; }
    public int Minimum { get; set; }
    public int Maximum { get; set; }
    public ItemRarity RarityMin { get; set; }
    public ItemRarity RarityMax { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float DropChance { get; set; }

    /// <summary>Of the rows with a group only those of one group take part in a roll; rows without always do.</summary>
    public string Group { get; set; } = "";
}
