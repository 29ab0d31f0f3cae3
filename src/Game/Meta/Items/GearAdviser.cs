using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>
/// All equipment of the player, worn or in the bag, and what a piece would do for his hero. Every arrow, comparison and exchange asks here, and all go by the
/// numbers that stand below the hero: what is called better raises them.
/// </summary>
internal sealed class GearAdviser
{
    /// <summary>So many of the rarest better pieces of a kind are measured: the best is among them, and a full bag has hundreds.</summary>
    private const int Candidates = 5;

    /// <summary>So many times stronger a piece has to make the hero for each thing that the worn one has ahead of it, see <see cref="Weigh"/>.</summary>
    private const double Clearly = 1.1;

    /// <summary>Rounding alone makes such a difference between two pieces of one rarity and level: then the worn one stays.</summary>
    private const double Rounding = 1.03;

    /// <summary>A piece that is more levels behind its hero than this has been forgotten.</summary>
    private const int Forgotten = 15;

    private readonly EquipService _equip;
    private readonly InventoryService _inventory;
    private readonly ItemService _items;
    private readonly HeroService _heroes;
    private readonly Func<HeroStats> _measured;

    public GearAdviser(
        EquipService equip, InventoryService inventory, ItemService items, HeroService heroes, PlayerPerksService perks, HeroTalentsService talents,
        BoosterService boosters)
    {
        (_equip, _inventory, _items, _heroes) = (equip, inventory, items, heroes);
        _measured = () => new HeroStats(equip.Gear, perks, talents, boosters);
        equip.OnBonusesChanged += Tell;
        boosters.OnChanged += Tell;
        perks.OnPerkBoughtUpgraded += _ => Tell();
        talents.OnTalentUpgraded += _ => Tell();
        heroes.OnHeroUpgraded += _ => Tell();
        heroes.OnHeroUnlocked += _ => Tell();
        heroes.OnHeroSkinUnlocked += _ => Tell();
        heroes.SelectedHero.OnValueChanged += _ => Tell();
        heroes.MaxHeroLevel.OnValueChanged += _ => Tell();
    }

    /// <summary>One of the hero's numbers, or what his next level adds to them, may be another now.</summary>
    public event Action? OnChanged;

    /// <summary>The numbers of the selected hero as he is dressed now.</summary>
    public HeroNumbers Now => Measure(Stats);

    /// <summary>Reckons the numbers of any hero who wears what the selected one does.</summary>
    public HeroStats Stats => _measured();

    public IEnumerable<EquipItem> Worn => _equip.Slots.Values.OfType<EquipItem>();

    public IEnumerable<EquipItem> Owned => Worn.Concat(_inventory.Equipments.Value);

    /// <summary>
    /// The pieces that raise one of the hero's numbers when he puts them on, and lower none. He gives up a dearer piece only for one that makes him
    /// <see cref="Clearly"/> stronger, and none for its equal.
    /// </summary>
    public IEnumerable<EquipItem> FindImprovements(IEnumerable<EquipItem> items)
    {
        var stats = Stats;
        var now = Measure(stats);
        // a full bag has many that are alike
        return items.Where(item => !_equip.IsEquiped(item))
            .GroupBy(item => (item.ID, item.Rarity, item.Level))
            .Where(alike => Choose(alike.First(), stats) is var (place, then) && then.IsBetterThan(now) && IsWorthIt(alike.First(), place, then))
            .SelectMany(alike => alike);

        bool IsWorthIt(EquipItem item, EquipLayer place, HeroNumbers then) =>
            _equip.Gear.Get(place) is not { } worn
            || then.Strength * Weigh(item) > now.Strength * Weigh(worn) * (Rank(worn) == Rank(item) ? Rounding : 1);
    }

    /// <summary>What the hero should take out of the bag: of each kind the piece that does most for him, if it is better than what he wears.</summary>
    public IEnumerable<EquipItem> FindNext() => FindImprovements(_inventory.Equipments.Value).GroupBy(item => item.Data.ItemType)
        .Select(kind => FindBest(kind.OrderByDescending(Rank).Take(Candidates))!);

    /// <summary>Whether it is less rare than all that the hero wears in its places.</summary>
    public bool IsOutdone(EquipItem item) =>
        EquipService.GetCompatibleSlots(item.Data.ItemType).All(place => _equip.Gear.Get(place) is { } worn && worn.Rarity > item.Rarity);

    /// <summary>Whether the talent's next rank does anything for a hero with these weapons.</summary>
    public bool IsImprovement(Talent talent) => Stats.CanUse(talent.GetNextLevelData().BonusType);

    public bool IsImprovement(EquipItem item) => FindImprovements([item]).Any();

    /// <summary>The piece that does most for the hero, of several for the same place.</summary>
    public EquipItem? FindBest(IEnumerable<EquipItem> items)
    {
        var stats = Stats;
        return items.MaxBy(item => Choose(item, stats)?.Then.Strength * Weigh(item));
    }

    /// <summary>Whether it is better than what the hero wears, and than whatever else the player has for its place.</summary>
    public bool IsBest(EquipItem item) =>
        IsImprovement(item) && FindBest([.. _inventory.Equipments.Value.Where(own => own.Data.ItemType == item.Data.ItemType), item]) == item;

    /// <summary>Whether he should put it on at once: nothing else that the player has for its place would be better still.</summary>
    public bool IsNext(EquipItem item)
    {
        var others = _inventory.Equipments.Value.Where(own => own.Data.ItemType == item.Data.ItemType).OrderByDescending(Rank).Take(Candidates);
        return IsImprovement(item) && FindBest([item, .. FindImprovements(others)]) == item;
    }

    /// <summary>What would be taken off for it: of two rings the one that the hero misses less.</summary>
    public EquipItem? GetReplaced(EquipItem? item) =>
        item is not null && !_equip.IsEquiped(item) && Choose(item, Stats) is { } choice ? _equip.Gear.Get(choice.Place) : null;

    /// <summary>Puts the item on. What gives way to it goes into the bag.</summary>
    public void Wear(EquipItem item)
    {
        // a ring that is worn already would come to the other hand too
        if (_equip.IsEquiped(item) || !_equip.CanEquip(item, out var place))
            return;
        MakeRoom(item);
        _inventory.Add(_equip.Unequip(place));
        _equip.Equip(item, place);
        _inventory.Remove(item);
    }

    /// <summary>Puts on whatever is better than what the hero wears.</summary>
    public void WearBest()
    {
        while (FindNext().FirstOrDefault() is { } better)
            Wear(better);
    }

    /// <summary>The hero's numbers when he wears the item, in the place of the other one if that is worn.</summary>
    public HeroNumbers MeasureWith(EquipItem item, EquipItem? other)
    {
        if (_equip.IsEquiped(item) || !_equip.CanEquip(item, out var place))
            return Measure(Stats);
        return Measure(Stats.With(_equip.Try(item, _equip.CanUnequip(other, out var taken) ? taken : place)));
    }

    /// <summary>In half of his places the hero wears nothing, or what is far behind him, although he could mend that at once.</summary>
    public bool IsGearBehind()
    {
        var places = Enum.GetValues<EquipLayer>().Where(place => place != EquipLayer.None).ToList();
        return 2 * places.Count(IsNeglected) >= places.Count;
    }

    /// <summary>The level of what is worn in the place of such a piece, the lower one of two; 0 where nothing is.</summary>
    /// <param name="without">Pieces that are about to be used up.</param>
    public int GetWornLevel(ItemType type, IReadOnlyCollection<EquipItem>? without = null) => EquipService.GetCompatibleSlots(type)
        .Select(_equip.Gear.Get).Where(worn => worn is null || without?.Contains(worn) != true).Min(worn => worn?.Level) ?? 0;

    /// <summary>The same, if he wore the highest that he has for it.</summary>
    public int GetHighestLevel(ItemType type) => Owned.Where(item => item.Data.ItemType == type)
        .Select(item => item.Level).OrderDescending().ElementAtOrDefault(EquipService.GetCompatibleSlots(type).Count - 1);

    /// <summary>At least half of the hero's places could be filled with pieces that rare.</summary>
    public ItemRarity GetUsualRarity()
    {
        var rarities = Owned.GroupBy(item => item.Data.ItemType)
            .SelectMany(kind => kind.Select(item => item.Rarity).OrderDescending().Take(EquipService.GetCompatibleSlots(kind.Key).Count))
            .OrderDescending().ToList();
        return rarities.ElementAtOrDefault((rarities.Count - 1) / 2);
    }

    /// <summary>What gives way to the item changes hands if need be: a new one always goes to the first place.</summary>
    private void MakeRoom(EquipItem item)
    {
        if (GetReplaced(item) is not { } weaker || !_equip.CanEquip(item, out var first) || !_equip.CanUnequip(weaker, out var other) || first == other)
            return;
        var stronger = _equip.Unequip(first)!;
        _equip.Unequip(other);
        _equip.Equip(weaker, first);
        _equip.Equip(stronger, other);
    }

    private bool IsNeglected(EquipLayer place)
    {
        if (_equip.Gear.Get(place) is not { } worn)
            return _inventory.Equipments.Value.Exists(item => EquipService.GetCompatibleSlots(item.Data.ItemType).Contains(place));
        return _heroes.SelectedHero.Value!.Level.Value - worn.Level > Forgotten
            && _items.UpgradeIsAvailable(worn) && _items.CanUpgrade(worn, ignoreCurrency: false);
    }

    private static (ItemRarity, int) Rank(EquipItem item) => (item.Rarity, item.Level);

    /// <summary>
    /// What counts beside the numbers. A piece with a future soon catches up; from Legendary on it changes how its owner fights; and an artefact, which does
    /// what nothing else does, is ahead of all of them.
    /// </summary>
    private double Weigh(EquipItem item) =>
        Math.Pow(Clearly, item.Rarity == ItemRarity.Artifact ? 3 : (HasFuture(item) ? 1 : 0) + (item.Rarity >= ItemRarity.Legendary ? 1 : 0));

    /// <summary>It can be upgraded, or belongs to a set of which the hero wears more.</summary>
    private bool HasFuture(EquipItem item) =>
        item.CanUpgrade || (item.Data.SetBonusID >= 0 && Worn.Any(worn => worn.ID != item.ID && worn.Data.SetBonusID == item.Data.SetBonusID));

    private void Tell() => OnChanged?.Invoke();

    private HeroNumbers Measure(HeroStats stats)
    {
        var hero = _heroes.SelectedHero.Value!;
        return stats.Measure(hero.HeroData.GetLevelData(hero.Level.Value));
    }

    /// <summary>A free place, or the one that leaves the hero strongest; of equal choices the less rare piece goes. Null for what cannot be worn.</summary>
    private (EquipLayer Place, HeroNumbers Then)? Choose(EquipItem item, HeroStats stats)
    {
        var places = EquipService.GetCompatibleSlots(item.Data.ItemType);
        if (places.Count > 1 && places.Any(_equip.IsSlotEmpty))
            places = [places.First(_equip.IsSlotEmpty)];
        var choices = places.Select(place => (Place: place, Then: Measure(stats.With(_equip.Try(item, place))))).ToList();
        if (choices.Count < 2)
            return choices.Count == 0 ? null : choices[0];
        var now = Measure(stats);
        return choices
            .OrderByDescending(choice => choice.Then.IsNowhereBelow(now))
            .ThenByDescending(choice => choice.Then.Strength)
            .ThenBy(choice => _equip.Gear.Get(choice.Place)!.Rarity)
            .ThenBy(choice => _equip.Gear.Get(choice.Place)!.Level)
            .First();
    }
}
