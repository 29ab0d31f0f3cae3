using Quendal.Abilities;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Playing;

/// <summary>
/// The player between two runs: claims what is due, shops, fuses, wears his best, takes apart what he has outgrown, and buys what gives most for its
/// coins. He only reads the services; everything is done on the screens. Gems he keeps for revives.
/// </summary>
internal sealed class Townsman(Session session)
{
    /// <summary>Levels that he would buy anew for an item that is one rarity better, and levels that such an item is better by.</summary>
    private const int RarityPromise = 8, RarityGain = 2;

    private readonly TownWays _ways = new(session);

    /// <summary>How many errands of each kind he has done, by their first word.</summary>
    public Dictionary<string, int> Done { get; } = [];

    private static EquipService Worn => Session.Get<EquipService>();

    private static TownPlaces Town => Session.Get<TownPlaces>();

    private static ProductService Purse => Session.Get<ProductService>();

    /// <summary>The materials that he has too few of for something that he wants.</summary>
    private IEnumerable<int> Lacking =>
        HeroPurchases().Concat(ItemPurchases()).SelectMany(purchase => purchase.Costs).Where(cost => !IsCoinsOrOwned(cost)).Select(cost => cost.ProductID);

    /// <summary>What he would still like to raise, what keeps him from it, and the materials that lie idle meanwhile.</summary>
    public string Wishes
    {
        get
        {
            var wishes = HeroPurchases().Concat(ItemPurchases()).Concat(PerkPurchases()).ToList();
            var inReach = wishes.Count(wish => Purse.CanPay(wish.Costs));
            var idle = Materials.Select(material => Purse.GetProductCount(material));
            return $"of {wishes.Count} wishes {inReach} in reach, {wishes.Count(wish => wish.Costs.TrueForAll(IsCoinsOrOwned)) - inReach} lack coins alone; " +
                $"shards and insignia {string.Join(' ', idle)}";
        }
    }

    private static IEnumerable<int> Materials => Enumerable.Range(ProductID.RingInsignia, 7).Prepend(ProductID.HeroSoulShard);

    private static List<EquipItem> Equipment => [.. Worn.Slots.Values.OfType<EquipItem>(), .. Session.Get<InventoryService>().Equipments.Value];

    public void DoErrands()
    {
        var supplies = new Supplies(_ways);
        DoAll(() => Claims().Concat(supplies.Purchases(Lacking)).Concat(Fusions()).Concat(Changes()).Concat(Scrap()).Concat(BestPurchase()).FirstOrDefault());
    }

    /// <summary>Returns when the town is left.</summary>
    public void SetOut(int dungeon, GameDifficulty difficulty)
    {
        if (dungeon >= DungeonService.ChallengeDungeonsIDs)
            _ways.EnterChallenge(dungeon);
        else
        {
            DoAll(() => new Supplies(_ways).Helpings().FirstOrDefault());
            DoAll(() => Choice(dungeon, difficulty));
            _ways.Play();
        }

        session.Host.Until(() => !Session.IsInTown);
    }

    /// <summary>A tutorial or a popup may get in an errand's way, but not again and again.</summary>
    private void DoAll(Func<Errand?> next)
    {
        const int attempts = 3;
        Dictionary<string, int> tried = [];
        for (_ways.Settle(); next() is { } errand; _ways.Settle())
        {
            if ((tried[errand.Name] = tried.GetValueOrDefault(errand.Name) + 1) > attempts)
                throw new InvalidOperationException($"Stuck in town: cannot {errand.Name}");
            errand.Do();
            var kind = errand.Name.Split(' ')[0];
            Done[kind] = Done.GetValueOrDefault(kind) + 1;
        }
    }

    private Errand? Choice(int dungeon, GameDifficulty difficulty)
    {
        var dungeons = Session.Get<DungeonService>();
        if (dungeons.CurrentDifficulty.Value != (int)difficulty)
            return new($"choose {difficulty}", () => _ways.ChooseDifficulty(difficulty));
        var shown = dungeons.CurrentDungeon.Value!.ID;
        return shown == dungeon ? null : new($"turn from dungeon {shown}", () => _ways.TurnDungeon(onward: shown < dungeon));
    }

    private IEnumerable<Errand> Claims()
    {
        if (Town.IsOpen(TownPlace.DailyGift) && Session.Get<DailyLoginService>().CanClaim)
            yield return new("claim the daily gift", () => _ways.Claim("ui/put_aside", "ui/take"));
        if (Town.IsOpen(TownPlace.MagicChest) && Session.Get<MagicChestService>().IsFull)
            yield return new("empty the magic chest", () => _ways.Claim("ui/magic_chest", "ui/take"));
        if (Town.IsOpen(TownPlace.Quests) && Session.Get<DungeonQuestSystem>().IsAvalableUnclaimedRewards)
            yield return new("claim the dungeons' quests", () => _ways.Claim("ui/quests", "ui/claim_all"));
        foreach (var errand in (Town.IsOpen(TownPlace.DailyQuests) ? DayClaims() : []).Concat(Town.IsOpen(TownPlace.Season) ? SeasonClaims() : []))
            yield return errand;
    }

    private IEnumerable<Errand> DayClaims()
    {
        var daily = Session.Get<DailyQuestService>();
        if (daily.QuestSystem.GetWaitingForRewardQuests() is [var quest, ..])
            yield return new($"claim daily quest {quest.QuestID}", () => _ways.Claim("ui/quests", "quests/daily", "ui/claim_all"));
        foreach (var chest in daily.ChestsSystem.Chests.Value.Where(chest => chest.ReadyToOpen.Value && !chest.Opened.Value))
            yield return new($"open daily chest {chest.Index}", () => _ways.ClaimDailyChest(chest.Index));
    }

    private IEnumerable<Errand> SeasonClaims() =>
        from row in Enumerable.Range(0, Session.Get<SeasonService>().Rewards.Value?.Count ?? 0)
        where Session.Get<SeasonService>().CanClaim(row, RewardsCellType.Free)
        select new Errand($"claim season reward {row}", () => _ways.ClaimSeasonReward(row));

    private IEnumerable<Errand> Fusions() =>
        from item in Equipment
        where Town.IsOpen(TownPlace.Workshop) && item.Rarity < FuseItemCraftingSystem.MaxSupportedRarity
        group item by (item.ID, item.Rarity) into equal
        let extra = FuseItemCraftingSystem.GetExtraMaterial(equal.Key.Rarity + 1)
        where extra is null ? equal.Count() >= 3 : equal.Count() >= 2 && Session.Get<InventoryService>().Count(extra.ID) > 0
        select new Errand($"fuse {equal.Count()} of {equal.Key}", () => _ways.Fuse(equal.MaxBy(item => item.Level)!));

    private IEnumerable<Errand> Changes()
    {
        foreach (var kind in Equipment.GroupBy(item => item.Data.ItemType))
        {
            var places = EquipService.GetCompatibleSlots(kind.Key).Count;
            var best = kind.OrderByDescending(item => item.Level + RarityGain * (int)item.Rarity).Take(places).ToList();
            if (best.Find(item => !Worn.IsEquiped(item)) is not { } better)
                continue;
            // of two rings the game would replace the left one, not the worse one
            if (places > 1 && kind.Except(best).FirstOrDefault(Worn.IsEquiped) is { } worse)
                yield return new($"take off {worse.GUID}", () => _ways.TakeOff(worse));
            yield return new($"wear {better.Title} {better.GUID}", () => _ways.Wear(better));
        }
    }

    /// <summary>What is two rarities below all that he wears of its kind will not be fused into anything better.</summary>
    private IEnumerable<Errand> Scrap() =>
        from kind in Equipment.GroupBy(item => item.Data.ItemType)
        let worn = kind.Where(Worn.IsEquiped).Select(item => item.Rarity).DefaultIfEmpty().Min()
        from item in kind
        where item.Rarity + 2 <= worn
        select new Errand($"dismantle {item.Title} {item.GUID}", () => _ways.Dismantle(item));

    /// <summary>The purchase that is worth most. He saves his coins for it when they are too few, but does not wait for materials.</summary>
    private IEnumerable<Errand> BestPurchase() => HeroPurchases().Concat(ItemPurchases()).Concat(PerkPurchases())
        .Where(purchase => purchase.Costs.TrueForAll(IsCoinsOrOwned))
        .OrderBy(purchase => purchase.CoinsPerWorth)
        .Take(1)
        .Where(purchase => Purse.CanPay(purchase.Costs))
        .Select(purchase => purchase.Errand);

    private static bool IsCoinsOrOwned(ProductStack cost) => cost.ProductID == ProductID.Coins || Purse.CanPay(cost);

    private IEnumerable<Purchase> HeroPurchases()
    {
        var (heroes, talents) = (Session.Get<HeroService>(), Session.Get<HeroTalentsService>());
        var hero = heroes.SelectedHeroID;
        if (heroes.UpgradeIsAvailable(hero))
            yield return new(new($"upgrade the hero from {heroes.GetHeroLevel(hero)}", _ways.UpgradeHero), heroes.GetUpgradeCosts(hero), 1);
        foreach (var talent in Talents(hero).Where(talents.IsAvailableUpgrade))
        {
            var errand = new Errand($"upgrade {talent.Title} from {talent.CurrentLevel.Value}", () => _ways.Upgrade(talent));
            yield return new(errand, talents.GetUpgradeCosts(talent), 0.5f);
        }
    }

    /// <summary>In reading order.</summary>
    public static IEnumerable<Talent> Talents(int hero) =>
        from line in Session.Get<GameDesignDatabase>().TalentTrees[hero].Lines
        from node in Enumerable.Range(0, line.Talents.Count)
        select Session.Get<HeroTalentsService>().GetTalent(hero, line.LineID, node)!;

    /// <summary>A rarer find is raised in the bag until it beats what he wears; any rarer one, once that can rise no more.</summary>
    private IEnumerable<Purchase> ItemPurchases() =>
        from kind in Equipment.GroupBy(item => item.Data.ItemType)
        from best in kind.OrderByDescending(Promise).Take(EquipService.GetCompatibleSlots(kind.Key).Count)
        let item = best.CanUpgrade ? best : kind.Where(other => other.CanUpgrade && other.Rarity > best.Rarity).MaxBy(Promise)
        where item is not null
        let errand = new Errand($"upgrade {item.Title} {item.GUID} from {item.Level}", () => _ways.Upgrade(item))
        select new Purchase(errand, Session.Get<ItemService>().GetUpgradeCosts(item), Worth(kind.Key));

    private static int Promise(EquipItem item) => item.Level + RarityPromise * (int)item.Rarity;

    private IEnumerable<Purchase> PerkPurchases()
    {
        var perks = Session.Get<PlayerPerksService>();
        return from perk in perks.Perks
               where Town.IsOpen(TownPlace.Perks) && perks.UpgradeIsAvailable(perk)
               let errand = new Errand($"upgrade {perk.Title} from {perk.CurrentLevel.Value}", () => _ways.Upgrade(perk))
               select new Purchase(errand, perks.GetUpgradeCosts(perk), Worth(perk.GetNextLevelData().BonusType));
    }

    private static float Worth(ItemType kind) => kind switch
    {
        ItemType.RangedWeapon => 0.6f,
        ItemType.Armor or ItemType.MeleeWeapon => 0.25f,
        ItemType.Helmet => 0.18f,
        _ => 0.1f,
    };

    private static float Worth(BonusType perk) => perk switch
    {
        BonusType.SecondLife or BonusType.PowerUpOnStart => 4,
        BonusType.DamagePercent or BonusType.HealthPercent => 1.3f,
        BonusType.HealPotion or BonusType.Headshot or BonusType.CoinDropValue or BonusType.GainExp => 0.8f,
        BonusType.CriticalHitChance or BonusType.DamageReflect or BonusType.StandingDamageReduction => 0.5f,
        BonusType.Minning or BonusType.Lumberjacking => 0.2f,
        BonusType.SkinningChance or BonusType.Alchemy => 0.3f,
        _ => 0.08f,
    };
}
