using System.Collections;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Abilities;

/// <summary>What a dead creature, an opened chest or a broken crate leaves, once.</summary>
internal sealed class LootModule : BaseLootModule, IGift
{
    /// <summary>The number of piles for coins and gems (many) and for skulls (few); the upper bound is exclusive.</summary>
    private static readonly (int From, int To) ManyPiles = (4, 8), FewPiles = (2, 4);

    [Inject] internal AdventureService? _adventureService;

    /// <summary>Whether the hero's luck with potions in crates counts here.</summary>
    internal bool _applyHealPotionDropChangeFromDestructibles;

    /// <summary>Whether dropping ends when the module is destroyed, for carriers that never deinitialise their modules.</summary>
    internal bool _deinitializedOnDestroy;

    static LootModule() => Statics.OnReset(() => (OnDropStarted, OnDropFinished) = (null, null));

    public static event Action<LootModule>? OnDropStarted;

    public static event Action<LootModule>? OnDropFinished;

    /// <summary>If set, the decorator drops the loot instead.</summary>
    public BaseLootModuleDecorator? LootDecorator { get; set; }

    public int Coins { get; set; }
    public int Skulls { get; set; }
    public float Exp { get; set; }
    public int LootProductPackID { get; set; }
    public List<int> ExtraLootPackIDs { get; } = [];
    public float PilesCountMultiplier { get; set; } = 1;

    /// <summary>Counts from packs follow <see cref="LerpValue"/> instead of chance.</summary>
    public bool UseLerp { get; set; }

    public float LerpValue { get; set; } = 1;

    /// <summary>A boss has guarded it.</summary>
    public bool IsPrize { get; set; }

    public bool IsTaken { get; private set; }

    /// <summary>About how many coins it carries: nothing is rolled for that.</summary>
    public int UsualCoins => Coins + (_gdd?.ProductPacks.GetValueOrDefault(LootProductPackID)?.GetRawProducts().OfType<RawProductStack>()
        .Where(stack => stack.ProductID is ProductID.Coins or ProductID.CoinsByLevel)
        .Sum(stack => LootContext.Current.GetCountByLevel(stack.ProductID, (stack.RawCountMin + stack.RawCountMax) / 2, 0)) ?? 0);

    /// <summary>It also counts as taken from now on: the run may be continued here more than once.</summary>
    public void Empty()
    {
        IsTaken = true;
        Object.Active = false;
    }

    /// <summary>It leaves what so many of its kind would have left.</summary>
    public void Multiply(int purses)
    {
        (Coins, Skulls, Exp) = (purses * Coins, purses * Skulls, purses * Exp);
        ExtraLootPackIDs.AddRange(Enumerable.Repeat(LootProductPackID, purses - 1));
    }

    public override void DropLoot()
    {
        if (IsTaken)
            return;
        IsTaken = true;
        if (LootDecorator is { } decorator)
        {
            decorator.DropLoot();
            return;
        }

        PrepareLootList(LootList);
        OnDropStarted?.Invoke(this);
        StartDropping();
    }

    public override LootList PrepareLootList(LootList lootList)
    {
        Dice.Rules.Seed(Seed);
        lootList.Clear();

        if (Exp > 0)
            lootList.Add(
                ProductID.XPDungeon, Rounded((Exp + Bonus(BonusType.ExpPerKill)) * (ExperienceMultiplier() + Bonus(BonusType.GainExp))), stackable: true);

        float? lerp = UseLerp ? LerpValue : null;
        Roll(LootProductPackID, lootList, lerp, IsPrize);
        foreach (var pack in ExtraLootPackIDs)
            Roll(pack, lootList, lerp, IsPrize);

        var potionChance = _applyHealPotionDropChangeFromDestructibles ? Bonus(BonusType.HealPotionDropChanceFromDestructibles) : 0;
        if (potionChance > Dice.Rules.Unit())
            lootList.Add(ProductID.HealPotion, 1, stackable: false);

        lootList.Add(ProductID.Skull, Rounded((Bonus(BonusType.SkullDropValue) + 1) * Skulls), stackable: true);
        lootList.Add(ProductID.Coins, Rounded((Bonus(BonusType.CoinDropValue) + 1) * Coins), stackable: true);
        return lootList;
    }

    /// <summary>Scatters coins that are in no loot list, as the treasure goblin does at every hit.</summary>
    public void DropCoins(int amount, LootList loot) => Run(Scatter<CoinsMapObject>(DropFrom, ProductID.Coins, amount, Piles(ManyPiles), loot));

    public void DropGems(int amount, LootList loot) => Run(Scatter<GemsMapObject>(DropFrom, ProductID.Gems, amount, Piles(ManyPiles), loot));

    public void DropSkulls(int amount, LootList loot) => Run(Scatter<SkullMapObject>(DropFrom, ProductID.Skull, amount, Piles(FewPiles), loot));

    protected override void WhenDestroyed()
    {
        if (_deinitializedOnDestroy)
            StopDroppingLoot();
    }

    protected override void RaiseFinished() => OnDropFinished?.Invoke(this);

    protected override bool CanDrop(ProductStack stack) => stack.ProductID switch
    {
        ProductID.SurvivorPerkCurrency or ProductID.XPSurvivor => InSurvivorDungeon,
        ProductID.Skull => !InSurvivorDungeon,

        // or they would lie about in heaps until the morning, and no wound would count
        ProductID.HealPotion => !InSurvivorDungeon || World.First<HealingPotionMapObject>() is null,
        _ => true,
    };

    protected override IEnumerator HandOut(Vector3 from, ProductStack stack, LootList loot)
    {
        switch (stack.ProductID)
        {
            case ProductID.Coins:
                return Scatter<CoinsMapObject>(from, stack.ProductID, stack.Count, Piles(ManyPiles), loot);
            case ProductID.Gems:
                return Scatter<GemsMapObject>(from, stack.ProductID, stack.Count, Piles(ManyPiles), loot);
            case ProductID.Skull:
                return Scatter<SkullMapObject>(from, stack.ProductID, stack.Count, Piles(FewPiles), loot);
            case ProductID.XPSurvivor:
                loot.Remove(stack);
                Drop<ExperienceMapObject>(from)?.Amount = stack.Count;
                return Waiting();
            case ProductID.HealPotion:
                loot.Remove(stack);
                Drop<HealingPotionMapObject>(from);
                return Waiting();
            default:
                return base.HandOut(from, stack, loot);
        }

        static IEnumerator Waiting()
        {
            yield return ShortWait();
        }
    }

    private static int Rounded(float count) => (int)MathF.Round(count);

    /// <summary>At least 1, or the coins would never appear.</summary>
    private int Piles((int From, int To) range) => Math.Max(1, (int)(PilesCountMultiplier * Dice.Rules.Int(range.From, range.To)));

    private IEnumerator Scatter<T>(Vector3 from, int productID, int amount, int piles, LootList loot) where T : ProductMapObject
    {
        var most = (int)MathF.Ceiling(amount / (float)Math.Min(piles, Math.Max(amount, 1)));
        for (var left = amount; left > 0; left -= most)
        {
            var pile = Math.Min(most, left);
            loot.Remove(productID, pile);
            Drop<T>(from)?.Amount = pile;
            yield return ShortWait();
        }
    }

    /// <summary>The multiplier of the run's dungeon; without a recorded run, that of the map.</summary>
    private float ExperienceMultiplier()
    {
        var difficulty = _adventureService?.Data is { } run
            ? _gdd?.Dungeons.GetValueOrDefault(run.DungeonID)?.Difficulties?.ElementAtOrDefault(run.Difficulty)
            : null;
        return (difficulty ?? _mapDataModule?.CurrentDifficultyData)?.XPMultiplier ?? 1;
    }
}
