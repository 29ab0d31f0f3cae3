using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Abilities;

/// <summary>What the hero wears, and the bonuses that follow from it. Items grow while they are worn, so everything is summed up anew at each change.</summary>
internal sealed class EquipService
{
    private static readonly Dictionary<ItemType, EquipLayer[]> LayersByType = new()
    {
        [ItemType.MeleeWeapon] = [EquipLayer.MeleeWeapon],
        [ItemType.RangedWeapon] = [EquipLayer.RangedWeapon],
        [ItemType.Armor] = [EquipLayer.Armor],
        [ItemType.Helmet] = [EquipLayer.Helmet],
        [ItemType.Amulet] = [EquipLayer.Amulet],
        [ItemType.Boots] = [EquipLayer.Boots],
        [ItemType.Ring] = [EquipLayer.RingLeft, EquipLayer.RingRight],
    };

    private readonly ItemService _itemService;

    public EquipService(IEnumerable<(EquipLayer Layer, EquipItem Item)> items, ItemService itemService)
    {
        _itemService = itemService;
        foreach (var (layer, item) in items)
            Equip(item, layer);
    }

    /// <summary>Passes the layer and the item that it holds now.</summary>
    public event Action<EquipLayer, EquipItem?>? OnSlotChanged;

    public event Action? OnBonusesChanged;

    public Dictionary<EquipLayer, EquipItem?> Slots { get; } = [];

    /// <summary>The slots with all that they give.</summary>
    public Gear Gear { get; private set; } = Gear.None;

    public float MeleeWeaponDamage => Gear.GetDamage(EquipLayer.MeleeWeapon);

    public float RangedWeaponDamage => Gear.GetDamage(EquipLayer.RangedWeapon);

    public WeaponType MeleeWeaponType => Get(EquipLayer.MeleeWeapon)?.WeaponType ?? WeaponType.None;

    public WeaponType RangedWeaponType => Get(EquipLayer.RangedWeapon)?.WeaponType ?? WeaponType.None;

    /// <summary>Unequip an occupied layer first, or the item in it is lost.</summary>
    public void Equip(EquipItem item, EquipLayer layer)
    {
        Unequip(layer);
        Slots[layer] = item;
        ComputeBonuses();
        item.OnLevelChanged += HandleLevel;
        item.OnRarityChanged += HandleRarity;
        item.IsEquiped.Value = true;
        OnSlotChanged?.Invoke(layer, item);
    }

    public EquipItem? Unequip(EquipLayer layer)
    {
        if (Get(layer) is not { } item)
            return null;
        Slots[layer] = null;
        ComputeBonuses();
        item.OnLevelChanged -= HandleLevel;
        item.OnRarityChanged -= HandleRarity;
        item.IsEquiped.Value = false;
        OnSlotChanged?.Invoke(layer, null);
        return item;
    }

    /// <summary>Returns the layer that held the item.</summary>
    public EquipLayer Unequip(EquipItem item)
    {
        if (CanUnequip(item, out var slot))
            Unequip(slot);
        return slot;
    }

    /// <summary><paramref name="slot"/> is the first free layer for the item or, when all are taken, the first layer.</summary>
    public bool CanEquip(EquipItem? item, out EquipLayer slot)
    {
        var layers = GetCompatibleSlots(item?.Data.ItemType);
        slot = layers.Where(IsSlotEmpty).Concat(layers).FirstOrDefault();
        return slot != EquipLayer.None;
    }

    public bool CanUnequip(EquipItem? item, out EquipLayer slot)
    {
        slot = item is null ? EquipLayer.None : Slots.FirstOrDefault(entry => entry.Value == item).Key;
        return slot != EquipLayer.None;
    }

    /// <summary>Empty for what cannot be worn.</summary>
    public static IReadOnlyList<EquipLayer> GetCompatibleSlots(ItemType? type) => type is { } known ? LayersByType.GetValueOrDefault(known, []) : [];

    public bool IsSlotEmpty(EquipLayer slot) => Get(slot) is null;

    /// <summary>Whether the item is equipped.</summary>
    public bool IsEquiped(EquipItem? item) => CanUnequip(item, out _);

    /// <summary>The equipped items that this item could replace.</summary>
    public List<EquipItem> GetEquipedItemsOnCompatibleSlots(EquipItem item) =>
        [.. GetCompatibleSlots(item.Data.ItemType).Select(Get).OfType<EquipItem>().Where(worn => worn != item)];

    public float GetBonus(BonusType bonus) => Gear.GetBonus(bonus);

    /// <summary>What the hero would wear if he put the item there.</summary>
    public Gear Try(EquipItem item, EquipLayer layer) => SumUp(new Dictionary<EquipLayer, EquipItem?>(Slots) { [layer] = item });

    /// <summary>How many worn pieces belong to each set.</summary>
    public Dictionary<int, int> GetSetPiecesCount() => CountSetPieces(Slots.Values.OfType<EquipItem>());

    public int GetSetPiecesCount(int setBonusID) => GetSetPiecesCount().GetValueOrDefault(setBonusID);

    /// <summary>Adds an item's bonuses: a common one has one of them, each step of rarity opens another, artifacts and set pieces have all.</summary>
    public static void ApplyEquipItemBonuses(EquipItem item, Dictionary<BonusType, float> result)
    {
        Apply(item.Data.GetLevelData(item.Level), CountOpenBonuses(item), item.Rarity, result);
    }

    /// <summary>Adds a set's bonuses: one for two pieces, and another for each further piece.</summary>
    public void ApplySetBonus(int setBonusID, int piecesCount, Dictionary<BonusType, float> result)
    {
        if (_itemService.GetItemSetBonusData(setBonusID) is { } set)
            Apply(set, piecesCount - 1, ItemRarity.Set, result);
    }

    private static Dictionary<int, int> CountSetPieces(IEnumerable<EquipItem> items) =>
        items.Where(item => item.Data.SetBonusID >= 0).CountBy(item => item.Data.SetBonusID).ToDictionary();

    private static int CountOpenBonuses(EquipItem item) => item.Rarity >= ItemRarity.Artifact ? BonusSlots.Count : (int)item.Rarity + 1;

    private static void Apply(BonusSlots bonuses, int open, ItemRarity rarity, Dictionary<BonusType, float> result)
    {
        var storage = Workflow.CurrentServices.Get<BonusStorage>()!;
        foreach (var (type, value) in bonuses.GetBonuses().Take(open))
            if (type != BonusType.None && value != 0)
                result[type] = result.GetValueOrDefault(type) + value * (storage.CanApplyRarityBonus(type) ? rarity.MultiplicationValue() : 1);
    }

    private EquipItem? Get(EquipLayer layer) => Slots.GetValueOrDefault(layer);

    private void ComputeBonuses()
    {
        Gear = SumUp(Slots);
        OnBonusesChanged?.Invoke();
    }

    private Gear SumUp(Dictionary<EquipLayer, EquipItem?> slots)
    {
        Dictionary<BonusType, float> bonuses = [];
        var items = slots.Values.OfType<EquipItem>();
        foreach (var item in items)
            ApplyEquipItemBonuses(item, bonuses);
        foreach (var (set, pieces) in CountSetPieces(items))
            ApplySetBonus(set, pieces, bonuses);
        return new Gear(slots, bonuses);
    }

    private void HandleLevel(BaseItem item, int level) => ComputeBonuses();

    private void HandleRarity(BaseItem item, ItemRarity rarity) => ComputeBonuses();
}
