using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The panel that describes one item: what it gives, what its next level adds and what that needs. It follows the item's level and rarity.</summary>
internal sealed class ItemDetailController : BaseController
{
    /// <summary>The first bonus of a set needs this many pieces, and each further one a piece more.</summary>
    private const int FewestSetPieces = 2;

    /// <summary>From which rarity on each of an item's bonuses counts.</summary>
    private static readonly ItemRarity[] SlotRarities =
        [ItemRarity.Common, ItemRarity.Uncommon, ItemRarity.Rare, ItemRarity.Epic, ItemRarity.Legendary, ItemRarity.Mythical, ItemRarity.Artifact];

    [Inject] internal InventoryService _inventoryService = null!;
    [Inject] internal ItemService _itemService = null!;
    [Inject] internal EquipService _equipService = null!;
    [Inject] internal GearAdviser _adviser = null!;
    [Inject] internal BonusStorage _bonusHelper = null!;
    [Inject] internal BoosterService _boosterService = null!;
    [Inject] internal PlayerPerksService _perks = null!;

    /// <summary>The numbers below the hero, each with the key of its line.</summary>
    private static readonly (string Text, Func<HeroNumbers, int> Read)[] HeroLines =
        [("ui/your_melee", hero => hero.Melee), ("ui/your_ranged", hero => hero.Ranged), ("ui/your_health", hero => hero.HealthAndArmor)];

    private readonly Subscriptions _itemSubscriptions = new();
    private EquipItem? _replaced;

    public enum ShowLevelState { None, Current, CurrentMax }

    /// <summary>What becomes of a bonus when the item is put on in place of another.</summary>
    public enum Exchange { Changed, Gained, Lost }

    /// <summary>Why the item cannot be upgraded.</summary>
    public enum UpgradeInfoType { None, NonupgradableItem, MaxLevelReached, FullPotentialReached, AccountLevelReached }

    public ObservableProperty<BaseItem?> Item { get; } = new();

    /// <summary>What the item was made from, when it is not one that the player has.</summary>
    public ProductStack? Stack { get; private set; }

    /// <summary>The key of a text.</summary>
    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    /// <summary>The key of a text.</summary>
    public ObservableProperty<string> Description { get; } = new() { Value = "" };

    public ObservableProperty<ItemRarity> Rarity { get; } = new();

    public ObservableProperty<WeaponType> WeaponType { get; } = new();

    /// <summary>Counts from 0, as <see cref="MaxLevel"/> does.</summary>
    public ObservableProperty<int> CurrentLevel { get; } = new();

    public ObservableProperty<int> MaxLevel { get; } = new();

    public ObservableProperty<List<ItemProperty>> Bonuses { get; } = new() { Value = [] };

    public ObservableProperty<List<ItemProperty>> SetBonuses { get; } = new() { Value = [] };

    public ObservableProperty<List<UpgradeMaterialData>> Materials { get; } = new() { Value = [] };

    public ObservableProperty<ShowLevelState> ShowLevel { get; } = new();

    public ObservableProperty<UpgradeInfoType> UpgradeInfo { get; } = new();

    public ObservableProperty<int> SetPiecesCurrentCount { get; } = new();

    public ObservableProperty<int> SetPiecesMaxCount { get; } = new();

    /// <summary>The key of the word for a weapon's pace.</summary>
    public static string GetFormattedAttackTime(float attackTime) => attackTime switch
    {
        < 0.6f => "ui/attack_speed_fast",
        < 1 => "ui/attack_speed_normal",
        _ => "ui/attack_speed_slow",
    };

    /// <summary>0 for what never strikes.</summary>
    public static float PerSecond(float damage, float attackTime) => attackTime == 0 ? 0 : damage / attackTime;

    /// <param name="noSetPieces">Shows a set as if none of it were worn.</param>
    /// <param name="replaced">What the player would take off for the item: the lines tell the difference to it.</param>
    public void SetData(BaseItem? item, ProductStack? stack, bool noSetPieces, EquipItem? replaced = null)
    {
        Preinitialize();
        (Stack, _replaced) = (stack, replaced);
        _itemSubscriptions.End();
        Item.SetValueLaudly(item);
        if (item is null)
            return;

        _itemSubscriptions.Add((BaseItem _, int _) => Refresh(item), h => item.OnLevelChanged += h, h => item.OnLevelChanged -= h);
        _itemSubscriptions.Add((BaseItem _, ItemRarity _) => Refresh(item), h => item.OnRarityChanged += h, h => item.OnRarityChanged -= h);
        Title.Value = item.Title;
        Description.Value = IsSpare(item.ID) ? "ui/spare_marks" : item.Description;
        WeaponType.Value = item.WeaponType;
        SetBonuses.Value = GetSetBonuses(item, noSetPieces);
        Refresh(item);
    }

    /// <summary>Tells what would change for the player if he put it on.</summary>
    public void ShowInPlace(BaseItem? item, ProductStack? stack)
    {
        SetData(item, stack, noSetPieces: false, _adviser.GetReplaced(item as EquipItem));
        Bonuses.Value = Bonuses.Value.FindAll(line => !line.Locked);
    }

    /// <summary>Tells what the hero has with this item instead of the other one, and what it has more or less of each bonus.</summary>
    public void CompareWith(ItemDetailController other)
    {
        var lines = Compare(Bonuses.Value.FindAll(line => !line.IsOfHero), other.Bonuses.Value);
        Bonuses.Value = Item.Value is EquipItem mine && other.Item.Value is EquipItem theirs
            ? [.. GetHeroLines(_adviser.MeasureWith(mine, theirs), _adviser.MeasureWith(theirs, mine)), .. lines]
            : lines;
    }

    protected override void Deinitialize() => _itemSubscriptions.End();

    private static List<ItemProperty> Compare(List<ItemProperty> lines, List<ItemProperty> others) =>
        lines.ConvertAll(line => line.Locked || line.SecondValue > 0 || line.Bonus == BonusType.None ? line : line with
        {
            Difference = line.Strength - StrengthOf(others, line.Bonus),
            Exchange = StrengthOf(others, line.Bonus) == 0 ? Exchange.Gained : Exchange.Changed,
        });

    private static float StrengthOf(List<ItemProperty> lines, BonusType bonus) =>
        lines.Where(line => line.Bonus == bonus && !line.Locked).Sum(line => line.Strength);

    /// <summary>Marks whose perk has all its ranks.</summary>
    private bool IsSpare(int id) =>
        (id is ProductID.MiningPerkCurrency or ProductID.LumberjackingPerkCurrency or ProductID.SkinningPerkCurrency) && !_perks.Takes(id);

    private void Refresh(BaseItem item)
    {
        Rarity.Value = item.Rarity;
        CurrentLevel.Value = item.Level;
        MaxLevel.Value = item.GetMaxLevel();
        ShowLevel.Value = item is not EquipItem equipment ? ShowLevelState.None : equipment.Upgradable ? ShowLevelState.CurrentMax : ShowLevelState.Current;
        Bonuses.Value = item switch
        {
            EquipItem piece when _replaced is { } worn => [.. GetChange(piece, worn), .. GetExchange(GetBonuses(piece), GetBonuses(worn))],
            EquipItem piece when !_equipService.IsEquiped(piece) => [.. GetChange(piece, null), .. GetBonuses(piece)],
            EquipItem piece => GetBonuses(piece),
            ConsumableItem consumable => GetBonuses(consumable),
            _ => [],
        };
        Materials.Value = GetMaterials(item);
        UpgradeInfo.Value = GetUpgradeInfo(item);
    }

    /// <summary>What one piece gives in place of another. What only the other has is lost, and gets a line too.</summary>
    private static List<ItemProperty> GetExchange(List<ItemProperty> lines, List<ItemProperty> worn) =>
    [
        .. Compare(lines, worn),
        .. worn.Where(line => line.Strength != 0 && !line.Locked && StrengthOf(lines, line.Bonus) == 0)
            .Select(line => line with { Upgrade = 0, Exchange = Exchange.Lost }),
    ];

    /// <summary>
    /// How the hero's numbers change with the piece. Finds have the first level, and what is worn has many: below the first number stands the difference that
    /// is left once the piece has been upgraded as far.
    /// </summary>
    private List<ItemProperty> GetChange(EquipItem piece, EquipItem? worn)
    {
        var now = _adviser.Now;
        var lines = GetHeroLines(_adviser.MeasureWith(piece, worn), now);
        var level = Math.Min(worn?.Level ?? 0, piece.GetMaxLevel());
        if (!piece.CanUpgrade || level <= piece.Level || lines.Count == 0)
            return lines;
        var then = GetHeroLines(_adviser.MeasureWith(new EquipItem(piece.Data, level, piece.Rarity), worn), now);
        if (then.Find(line => line.Text == lines[0].Text) is { } promise)
            lines.Insert(1, promise with { AtLevel = level });
        return lines;
    }

    private static List<ItemProperty> GetHeroLines(HeroNumbers then, HeroNumbers now) =>
    [
        .. from line in HeroLines
           let difference = line.Read(then) - line.Read(now)
           where difference != 0
           select new ItemProperty { Text = line.Text, Value = line.Read(then), Difference = difference, IsOfHero = true },
    ];

    private List<ItemProperty> GetBonuses(EquipItem item) => GetBonuses(item, item.Level);

    private List<ItemProperty> GetBonuses(EquipItem item, int level)
    {
        var row = item.Data.GetLevelData(level);
        var next = item.Upgradable && level < item.GetMaxLevel() ? item.Data.GetLevelData(level + 1) : row;
        List<ItemProperty> lines = [];
        if (row.AttackTime != 0)
            lines.Add(new ItemProperty { Text = GetFormattedAttackTime(row.AttackTime), Pace = 1 / row.AttackTime });
        if ((row.Damage != 0 || next.Damage != 0) && TryAddProperty(BonusType.DamageIncrement, row.Damage, next.Damage, ItemRarity.Common, item.Rarity, lines))
        {
            var damage = lines[^1];
            lines[^1] = damage with { SecondValue = PerSecond(damage.Value, row.AttackTime), SecondUpgrade = PerSecond(damage.Upgrade, row.AttackTime) };
        }

        foreach (var (now, then, rarity) in row.GetBonuses().Zip(next.GetBonuses(), SlotRarities))
            TryAddProperty(now.Type, now.Value, then.Value, rarity, item.Rarity, lines);
        return lines;
    }

    private List<ItemProperty> GetBonuses(ConsumableItem item)
    {
        if (_boosterService.CreateBoster(item.Data.BoosterID, item.Data.BoosterRank) is not { } booster)
            return [];
        List<ItemProperty> lines = [];
        if (booster.Duration > 0)
            lines.Add(new ItemProperty { Bonus = BonusType.PotionDurationIncrement, Value = booster.Duration, ShowOperand = false });
        foreach (var (bonus, value) in booster.GetBonusMods().Where(mod => mod.Key != BonusType.None && mod.Value != 0))
            lines.Add(new ItemProperty { Bonus = bonus, Value = value });
        return lines;
    }

    private List<ItemProperty> GetSetBonuses(BaseItem item, bool noSetPieces)
    {
        if (item is not EquipItem { Rarity: ItemRarity.Set } piece || _itemService.GetItemSetBonusData(piece.Data.SetBonusID) is not { } set)
            return [];
        SetPiecesCurrentCount.Value = noSetPieces ? 0 : _equipService.GetSetPiecesCount(piece.Data.SetBonusID);
        SetPiecesMaxCount.Value = _itemService.GetSetPiecesCount(piece.Data.SetBonusID);
        List<ItemProperty> lines = [];
        foreach (var (slot, (bonus, value)) in set.GetBonuses().Index())
        {
            var pieces = FewestSetPieces + slot;
            if (TryAddProperty(bonus, value, value, ItemRarity.Set, item.Rarity, lines))
                lines[^1] = lines[^1] with { RequiredSetPiecesCount = pieces, Locked = pieces > SetPiecesCurrentCount.Value };
        }

        return lines;
    }

    /// <summary>False for an empty slot. A locked line has the values that it would have now.</summary>
    private bool TryAddProperty(BonusType bonus, float value, float next, ItemRarity requiredRarity, ItemRarity rarity, List<ItemProperty> lines)
    {
        if (bonus == BonusType.None)
            return false;
        var factor = _bonusHelper.CanApplyRarityBonus(bonus) ? rarity.MultiplicationValue() : 1;
        lines.Add(new ItemProperty
        {
            Bonus = bonus,
            Value = factor * value,
            Upgrade = factor * (next - value),
            RequiredRarity = requiredRarity,
            Locked = rarity < requiredRarity,
        });
        return true;
    }

    private List<UpgradeMaterialData> GetMaterials(BaseItem item) =>
        item is EquipItem { CanUpgrade: true } piece
        && piece.Data.LevelsPrice.GetValueOrDefault(piece.Level + 1)?.Material is { Count: > 0 } cost
        && _inventoryService.GetUpgradeMaterial(cost) is { } material
            ? [material]
            : [];

    private UpgradeInfoType GetUpgradeInfo(BaseItem item) => item switch
    {
        EquipItem { Upgradable: false } => UpgradeInfoType.NonupgradableItem,
        EquipItem { CanUpgrade: false, CanIncreaseRarity: false } => UpgradeInfoType.FullPotentialReached,
        EquipItem { CanUpgrade: false } => UpgradeInfoType.MaxLevelReached,
        EquipItem piece when !_itemService.UpgradeIsAvalableByLevelSystem(piece) => UpgradeInfoType.AccountLevelReached,
        _ => UpgradeInfoType.None,
    };

    /// <summary>One line of the panel.</summary>
    internal sealed record ItemProperty
    {
        /// <summary><see cref="BonusType.None"/> for a line of plain <see cref="Text"/>.</summary>
        public BonusType Bonus { get; init; }

        public float Value { get; init; }

        /// <summary>What the next level adds.</summary>
        public float Upgrade { get; init; }

        public bool Locked { get; init; }

        public ItemRarity RequiredRarity { get; init; }

        /// <summary>The key of a text; empty for a bonus.</summary>
        public string Text { get; init; } = "";

        /// <summary>0 for a line that belongs to no set.</summary>
        public int RequiredSetPiecesCount { get; init; }

        /// <summary>A weapon's blows or shots a second, shown beside the word for it.</summary>
        public float Pace { get; init; }

        /// <summary>Damage per second.</summary>
        public float SecondValue { get; init; }

        public float SecondUpgrade { get; init; }

        /// <summary>Unless it is 0, the line only tells the <see cref="Difference"/> that there will be at this level.</summary>
        public int AtLevel { get; init; }

        /// <summary>Not what the item has, but what the hero has with it.</summary>
        public bool IsOfHero { get; init; }

        /// <summary>What it has more than the item that it is compared with.</summary>
        public float Difference { get; init; }

        public Exchange Exchange { get; init; }

        /// <summary>What lines are compared by: damage counts per second.</summary>
        public float Strength => SecondValue > 0 ? SecondValue : Value;

        /// <summary>Whether a positive value gets a plus sign.</summary>
        public bool ShowOperand { get; init; } = true;
    }
}
