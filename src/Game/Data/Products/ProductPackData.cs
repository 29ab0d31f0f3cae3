using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Data;

/// <summary>A loot pack: what creatures, chests, quests and offers roll their products from.</summary>
internal sealed class ProductPackData
{
    /// <summary>Groups that take part in every roll, beside the one that is drawn.</summary>
    public static readonly IReadOnlyList<string> UNIQUE_GROUPS = ["XP"];

    /// <summary>Rows with a lower chance are protected against long streaks of misses.</summary>
    private const float RareChance = 0.1f;

    public int ID { get; set; }
    public List<ProductPackEntry> Content { get; set; } = [];

    public void SetContent(List<ProductPackEntry> content) => Content = content;

    public static bool IsActiveUniqueGroup(string group) => UNIQUE_GROUPS.Contains(group);

    /// <summary>
    /// Rolls the pack. With <paramref name="lerpCountValue"/> counts are not drawn but interpolated between minimum and maximum. Seeded loot depends on the
    /// draws: one for the group, if there are any, one for each row that takes part, and those of its product.
    /// </summary>
    public List<ProductStack> GenerateDrop(
        float? lerpCountValue = null, DropBoostService? dropBoostService = null, float multiplier = 1, LootContext? context = null)
    {
        context ??= LootContext.Current;
        List<ProductStack> content = [];
        var groups = Content.Select(row => row.Group).Where(name => name != "" && !IsActiveUniqueGroup(name)).Distinct().ToArray();
        var group = groups.Length > 0 ? groups[Dice.Rules.Int(0, groups.Length)] : "";

        for (var i = 0; i < Content.Count; i++)
        {
            var row = Content[i];
            if (row.Group != "" && row.Group != group && !IsActiveUniqueGroup(row.Group))
                continue;
            var roll = Dice.Rules.Unit();
            if (row.DropChance < RareChance && GuaranteedRandom.RollValue($"Pack:{ID}_Entry:{i}_ProductID:{row.Product.ID}", roll, row.DropChance))
                roll = 0;
            row.GenerateDrop(roll, content, lerpCountValue, dropBoostService, multiplier, context);
        }

        return content;
    }

    /// <summary>The rows before any roll, for display.</summary>
    public List<ProductStack> GetRawProducts() => [.. Content.Select(row => GetRawProductStack(row.Product, row.Minimum, row.Maximum, row.RarityMax, 0))];

    public static RawProductStack GetRawProductStack(ProductData product, int min, int max, ItemRarity rarity, float multiplierBonus)
    {
        Func<int, int, float, int>? scale = product.ProductType switch
        {
            ProductType.ProductCountByRoomLevel => LootContext.Current.GetCountByRoomLevel,
            ProductType.ProductCountByLevel => LootContext.Current.GetCountByLevel,
            _ => null,
        };
        if (scale is not null)
            (min, max) = (scale(product.ID, min, multiplierBonus), scale(product.ID, max, multiplierBonus));
        return new RawProductStack(product.ID, min, max, rarity, 0);
    }

    public static RawProductStack GetRawProductStack(ProductStack stack, float multiplierBonus) =>
        GetRawProductStack(LootContext.Current.Design.Products[stack.ProductID], stack.Count, stack.Count, stack.Rarity, multiplierBonus);
}
