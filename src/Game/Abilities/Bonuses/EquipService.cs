using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Abilities;

/// <summary>What the hero wears, and the bonuses that follow from it. Items grow while they are worn, so everything is summed up anew at each change.</summary>
internal sealed class EquipService
{
    /// <summary>For less nobody is advised to change: what a piece does besides is worth as much.</summary>
    private const float LeastGain = 1.05f;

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
    private Dictionary<BonusType, float> _equipBonuses = [];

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

    public float MeleeWeaponDamage => GetDamage(EquipLayer.MeleeWeapon);

    public float RangedWeaponDamage => GetDamage(EquipLayer.RangedWeapon);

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

    /// <summary>What would be taken off for it: of two rings the weaker one.</summary>
    public EquipItem? GetReplaced(EquipItem? item) => !IsEquiped(item) && CanEquip(item, out var slot) && !IsSlotEmpty(slot)
        ? GetEquipedItemsOnCompatibleSlots(item!).MinBy(worn => GetWorth(worn, Workflow.Instance.DIContainer.Get<BonusStorage>()!))
        : null;

    /// <summary>What gives way to the item changes hands if need be: a new one always goes to the first place.</summary>
    public void MakeRoom(EquipItem item)
    {
        if (GetReplaced(item) is not { } weaker || !CanEquip(item, out var first) || !CanUnequip(weaker, out var other) || first == other)
            return;
        var stronger = Unequip(first)!;
        Unequip(other);
        Equip(weaker, first);
        Equip(stronger, other);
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

    /// <summary>Of what is worn in the place of such a piece, the lower one of two; 0 where nothing is.</summary>
    public int GetWornLevel(ItemType type) => GetCompatibleSlots(type).Select(Get).Min(worn => worn?.Level) ?? 0;

    /// <summary>At least half of what the hero wears is that rare.</summary>
    public ItemRarity GetUsualRarity()
    {
        var rarities = Slots.Values.OfType<EquipItem>().Select(item => item.Rarity).OrderDescending().ToList();
        return rarities.ElementAtOrDefault((rarities.Count - 1) / 2);
    }

    /// <summary>The strongest piece of each kind, unless the hero wears something about as good.</summary>
    public IEnumerable<EquipItem> FindImprovements(IEnumerable<EquipItem> items, BonusStorage bonuses) => items
        .GroupBy(item => item.Data.ItemType)
        .Select(kind => kind.MaxBy(item => GetWorth(item, bonuses))!)
        .Where(best => GetCompatibleSlots(best.Data.ItemType)
            .Any(layer => Get(layer) is not { } worn || IsBetter(GetWorth(best, bonuses), GetWorth(worn, bonuses))));

    public float GetBonus(BonusType bonus) => _equipBonuses.GetValueOrDefault(bonus);

    /// <summary>How many worn pieces belong to each set.</summary>
    public Dictionary<int, int> GetSetPiecesCount() =>
        Slots.Values.OfType<EquipItem>().Where(item => item.Data.SetBonusID >= 0).CountBy(item => item.Data.SetBonusID).ToDictionary();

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

    private static int CountOpenBonuses(EquipItem item) => item.Rarity >= ItemRarity.Artifact ? BonusSlots.Count : (int)item.Rarity + 1;

    private static void Apply(BonusSlots bonuses, int open, ItemRarity rarity, Dictionary<BonusType, float> result)
    {
        var storage = Workflow.Instance.DIContainer.Get<BonusStorage>()!;
        foreach (var (type, value) in bonuses.GetBonuses().Take(open))
            if (type != BonusType.None && value != 0)
                result[type] = result.GetValueOrDefault(type) + value * (storage.CanApplyRarityBonus(type) ? rarity.MultiplicationValue() : 1);
    }

    /// <summary>
    /// A weapon is worn for its damage per second, everything else for its first bonus, which is the same on all pieces of a kind. A power-up that each run
    /// begins with counts as much again.
    /// </summary>
    private static (float Strength, ItemRarity Rarity) GetWorth(EquipItem item, BonusStorage bonuses)
    {
        var row = item.Data.GetLevelData(item.Level);
        if (row.AttackTime > 0)
            return (item.Rarity.MultiplicationValue() * row.Damage / row.AttackTime, item.Rarity);
        var powerUps = row.GetBonuses().Take(CountOpenBonuses(item)).Count(bonus => StartupPowerUps.ByBonus.ContainsKey(bonus.Type));
        var first = row.Value0 * (bonuses.CanApplyRarityBonus(row.Bonus0) ? item.Rarity.MultiplicationValue() : 1);
        return (first * (1 + powerUps), item.Rarity);
    }

    private static bool IsBetter((float Strength, ItemRarity Rarity) piece, (float Strength, ItemRarity Rarity) worn) =>
        piece.Strength > worn.Strength * LeastGain || (piece.Strength >= worn.Strength && piece.Rarity > worn.Rarity);

    private EquipItem? Get(EquipLayer layer) => Slots.GetValueOrDefault(layer);

    private float GetDamage(EquipLayer layer) =>
        Get(layer) is { } weapon ? weapon.Rarity.MultiplicationValue() * weapon.Data.GetLevelData(weapon.Level).Damage : 0;

    private void ComputeBonuses()
    {
        _equipBonuses = [];
        foreach (var item in Slots.Values.OfType<EquipItem>())
            ApplyEquipItemBonuses(item, _equipBonuses);
        foreach (var (set, pieces) in GetSetPiecesCount())
            ApplySetBonus(set, pieces, _equipBonuses);
        OnBonusesChanged?.Invoke();
    }

    private void HandleLevel(BaseItem item, int level) => ComputeBonuses();

    private void HandleRarity(BaseItem item, ItemRarity rarity) => ComputeBonuses();
}
