using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>
/// Makes one item of the next rarity from three equal ones, or from two epic ones and an extra material. It keeps the highest level, or comes
/// as far upgraded as what the hero wears in its place.
/// </summary>
internal sealed class FuseItemCraftingSystem : BaseCraftingSystem<FuseItemCraftingRecipe>
{
    /// <summary>The highest rarity that fusing makes; it accepts no item of this rarity or above.</summary>
    public const ItemRarity MaxSupportedRarity = ItemRarity.Legendary;

    private const int Keepsake = 900500;
    private const int LampSeed = 900600;

    private readonly InventoryService _inventoryService;
    private readonly EquipService _equipService;

    public FuseItemCraftingSystem(InventoryService inventoryService, EquipService equipService)
    {
        (_inventoryService, _equipService) = (inventoryService, equipService);
        inventoryService.Equipments.OnValueChanged += _ => CheckBadge();
        equipService.OnSlotChanged += (_, _) => CheckBadge();
        CheckBadge();
    }

    public override bool AutoFillIsSupported => true;

    public override bool ClearWorbenchDuringUpdateRecipe => true;

    /// <summary>What takes the place of the third item for a product of this rarity, or null.</summary>
    public static ItemStack? GetExtraMaterial(ItemRarity rarity) => rarity switch
    {
        ItemRarity.Legendary => new ItemStack(Keepsake, rarity: rarity),
        ItemRarity.Mythical => new ItemStack(LampSeed, rarity: rarity),
        _ => null,
    };

    public override bool IsSupported(BaseItem? item) => item switch
    {
        null => false,
        EquipItem => item.Rarity < MaxSupportedRarity,
        MaterialItem => Recipe is { } recipe && recipe.IsRequired(item.ID),
        _ => true,
    };

    public override BaseCraftingRecipe GetOrUpdateRecipe(BaseItem item, bool addItem, int removeAt)
    {
        var equal = new ItemStack(item.ID, rarity: item.Rarity);
        return new FuseItemCraftingRecipe
        {
            Source = item,
            Products = [new ItemStack(item.ID, 1, item.Level, item.Rarity + 1)],
            Materials = [equal, equal, GetExtraMaterial(item.Rarity + 1) ?? equal],
        };
    }

    public override void Validate()
    {
        CanCreate.Value = Recipe is not null && Slots.TrueForAll(slot => slot.IsFull);
        if (Recipe is not { Products: [var product], Source: EquipItem source })
            return;
        var pieces = Slots.Select(slot => slot.Content.Value).OfType<EquipItem>().ToList();
        var highest = pieces.Select(piece => piece.Level).DefaultIfEmpty().Max();
        var level = LootContext.Current.GetFittingLevel(source.Data.ItemType, product.Rarity, highest, without: pieces);
        if (product.Level == level)
            return;
        product.Level = level;
        WorkingRecipe.NotifyChange();
    }

    /// <summary>Whether anything can be fused at once, with the extra material that it takes.</summary>
    public bool IsWithinReach => FindReady().Any(rarity => GetExtraMaterial(rarity + 1) is not { } extra || _inventoryService.Count(extra.ID) >= extra.Count);

    /// <summary>Whether the extra material is owned does not count.</summary>
    public void CheckBadge() => ShowBadge.Value = FindReady().Any();

    /// <summary>The rarities of which there are enough equal items, worn ones included.</summary>
    private IEnumerable<ItemRarity> FindReady() => _inventoryService.Equipments.Value
        .Concat(_equipService.Slots.Values.OfType<EquipItem>())
        .Where(item => item.Rarity < MaxSupportedRarity)
        .CountBy(item => (item.ID, item.Rarity))
        .Where(equal => equal.Value >= (equal.Key.Rarity == ItemRarity.Epic ? 2 : 3))
        .Select(equal => equal.Key.Rarity);
}
