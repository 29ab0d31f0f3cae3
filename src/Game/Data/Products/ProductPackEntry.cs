using Quendal.Abilities;
using Quendal.Meta;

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

    /// <summary>Appends what the row gives for a roll from 0, which always wins, to 1.</summary>
    public void GenerateDrop(
        float dropRandom, List<ProductStack> content, float? lerpCountValue, DropBoostService? dropBoostService, float multiplier, LootContext? context = null)
    {
        context ??= LootContext.Current;
        var (min, max) = Scale(Minimum, Maximum, multiplier);
        var chance = DropChance;
        if (context.Bonuses is { } bonuses)
            ApplyBonuses(bonuses, ref min, ref max, ref chance);

        if (dropBoostService?.Contains(Product.ID) is true)
        {
            chance = dropBoostService.GetChance(Product.ID);
            if (dropRandom <= chance)
                dropBoostService.Use(Product.ID);
        }

        if (chance < dropRandom)
            return;
        TryModifyMinMaxCount(Product, ref min, ref max, context);
        context.GenerateProductContent(Product, GetCount(min, max, lerpCountValue), content, RarityMin, RarityMax, 0);
    }

    public static int GetCount(int min, int max, float? lerpCountValue) =>
        lerpCountValue is { } position ? KeyRows.Truncated(min, max, position) : Dice.Rules.Int(min, max + 1);

    /// <summary>Insignia and hero materials grow with the difficulty of the run. False for other products, and outside a run.</summary>
    public static bool TryModifyMinMaxCount(ProductData product, ref int min, ref int max, LootContext? context = null)
    {
        var difficulty = (context ?? LootContext.Current).Difficulty;
        var multiplier = product.ProductType switch
        {
            ProductType.ProductCountByDifficulty when ProductID.IsInsignia(product.ID) => difficulty?.InsigniaMultiplier,
            ProductType.HeroUpgradeItem => difficulty?.SoulShardMultiplier,
            _ => null,
        };
        if (multiplier is not { } factor)
            return false;
        (min, max) = Scale(min, max, factor);
        return true;
    }

    /// <summary>Coins, shards and insignia come in greater numbers, everything else more often.</summary>
    private void ApplyBonuses(BonusesModule bonuses, ref int min, ref int max, ref float chance)
    {
        if (Product.ID is ProductID.Coins or ProductID.CoinsByLevel or ProductID.CoinsByRoomLevel)
        {
            (min, max) = Scale(min, max, Bonus(BonusType.CoinDropValue) + 1);
            chance *= Bonus(BonusType.CoinDropProbability) + 1;
        }
        else if (ProductID.IsSoulshard(Product.ID))
            (min, max) = Scale(min, max, Bonus(BonusType.UpgHeroDropValue) + 1);
        else if (Product.ID == ProductID.XPSurvivor)
            (min, max) = Scale(min, max, Bonus(BonusType.SurvivorXPValue) + 1);
        else if (Product.ProductType is ProductType.Insignia or ProductType.RandomInsignia)
            (min, max) = Scale(min, max, Bonus(BonusType.InsigniaDropValue) + 1);
        else
        {
            // magic find helps most with what is rare
            var luck = Math.Clamp(Bonus(BonusType.MagicFind) / 1000, 0, 1);
            var commonness = Math.Clamp(chance / 0.6f, 0, 1);
            chance += chance * (0.65f + 0.85f * (1 - commonness)) * luck;
        }

        float Bonus(BonusType type) => bonuses.GetBonusValue(type, BonusScope.All);
    }

    /// <summary>Rounds halves to even.</summary>
    private static (int Min, int Max) Scale(int min, int max, float factor) => ((int)MathF.Round(min * factor), (int)MathF.Round(max * factor));
}
