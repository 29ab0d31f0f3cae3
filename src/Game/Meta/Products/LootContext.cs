using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using static Quendal.Meta.ProductService;

namespace Quendal.Meta;

/// <summary>
/// What loot depends on beside packs and dice. With it placeholder products (a random ring, a chest, coins by level) become what the player gets. Seeded loot
/// depends on the number and order of the draws, so even plain coins take one.
/// </summary>
internal sealed record LootContext
{
    private const float InsigniaByRoomLevelMultiplier = 1 / 3f;

    /// <summary>A heap of cards or materials is shared by so many kinds at most.</summary>
    private const int MostKinds = 3;

    /// <summary>A prize is better than what the hero wears. That of a dungeon is so only as long as the dungeon lies that deep.</summary>
    private const int LevelsAhead = 2;

    /// <summary>The first entry whose threshold is not below the draw counts.</summary>
    private static readonly (float Threshold, ItemRarity Rarity)[]
        AllRarities =
        [
            (0.01f, ItemRarity.Mythical), (0.03f, ItemRarity.Legendary), (0.05f, ItemRarity.Epic),
            (0.3f, ItemRarity.Rare), (0.5f, ItemRarity.Uncommon), (1, ItemRarity.Common),
        ],
        CommonChestRarities = [(0.1f, ItemRarity.Uncommon), (1, ItemRarity.Common)],
        UncommonChestRarities = [(0.3f, ItemRarity.Uncommon), (1, ItemRarity.Common)],
        EpicChestRarities = [(0.05f, ItemRarity.Epic), (0.3f, ItemRarity.Rare), (1, ItemRarity.Uncommon)];

    private const ItemRarity BestOfChests = ItemRarity.Legendary, BestOfGifts = ItemRarity.Epic;

    /// <summary>By so many rarities chests get better.</summary>
    private const int MostSteps = 2;

    /// <summary>
    /// By the highest open difficulty: all quests of a day pay about as much as one run there. On Easy they are pocket money, so that the bosses' purses stay
    /// the fattest of the first evenings.
    /// </summary>
    private static readonly int[] DayPay = [1, 4, 6, 6, 6];

    /// <summary>Fusing materials are never drawn at random.</summary>
    private static readonly int[] IgnoredForRandomCraftMaterial = [900500, 900550];

    /// <summary>The lamp staff drops only from packs that name it.</summary>
    public static readonly IReadOnlyList<int> IgnoredForRandomEquipItem = [1001005];

    /// <summary>For the player as he stands, in town or in a room.</summary>
    public static LootContext Current
    {
        get
        {
            var services = Workflow.CurrentServices;
            var map = services.Get<MapDataModule>();
            var accountLevel = services.Get<UserProfileService>()?.LevelSystem.CurrentLevel ?? 0;
            return new LootContext
            {
                Design = services.Get<GameDesignDatabase>()!,
                AccountLevel = accountLevel,
                RoomLevel = map?.CurrentContentLevel ?? 0,
                HighestDifficulty = () => services.Get<DungeonService>()?.GetHighestDifficulty(accountLevel) ?? 0,
                Difficulty = map?.CurrentDifficultyData,
                Bonuses = services.Get<BonusesModule>(DIConstants.Player),
                Adviser = map is null or { CurrentDungeon: not null, IsChallengeDungeon: true } ? services.Get<GearAdviser>() : null,
                ExperienceBonus = services.Get<BoosterService>()?.GetBonusValue(BonusType.GainExp) ?? 0,
            };
        }
    }

    /// <summary>For the same player in town. What belongs to the town may be rolled while he is in a run.</summary>
    public static LootContext InTown => Current with
    {
        RoomLevel = 0,
        Difficulty = null,
        Bonuses = null,
        Adviser = Workflow.CurrentServices.Get<GearAdviser>(),
    };

    public required GameDesignDatabase Design { get; init; }
    public int AccountLevel { get; init; }

    /// <summary>The highest of the difficulties that the player may choose. To find it takes a while, and few rewards depend on it.</summary>
    public Func<int> HighestDifficulty { get; init; } = static () => 0;

    /// <summary>0 outside a run.</summary>
    public int RoomLevel { get; init; }

    public DungeonDifficultyData? Difficulty { get; init; }
    public BonusesModule? Bonuses { get; init; }

    /// <summary>
    /// Gifts, wares, prizes and the loot of challenges come as far upgraded as what the hero wears in their place, so that he can wear them at once. Null for
    /// what lies about in other dungeons: it comes new.
    /// </summary>
    public GearAdviser? Adviser { get; init; }

    /// <summary>A boss has guarded it, or it cost all that the player had saved: a piece of any kind is one that is felt in the fight.</summary>
    public bool IsPrize { get; init; }

    public float ExperienceBonus { get; init; }

    /// <summary>It comes in a chest that the guild gives.</summary>
    private bool IsGift { get; init; }

    /// <summary>A piece in such a chest is no less rare than most that the hero wears, up to Epic.</summary>
    public ItemRarity OfGift(ItemRarity rarity) =>
        Adviser?.GetUsualRarity() is { } usual && usual > rarity && rarity < BestOfGifts ? (ItemRarity)Math.Min((int)usual, (int)BestOfGifts) : rarity;

    /// <summary>What lies about in a challenge is no more than two rarities below most that the hero wears.</summary>
    private ItemRarity OfFind(ItemRarity rarity) => RoomLevel > 0 && !IsPrize && Adviser?.GetUsualRarity() is { } usual
        ? (ItemRarity)Math.Max((int)rarity, Math.Min((int)usual, (int)BestOfChests) - MostSteps) : rarity;

    /// <summary>Appends what <paramref name="count"/> units of the product stand for.</summary>
    public void GenerateProductContent(ProductData data, int count, List<ProductStack> content, ItemRarity rarityMin, ItemRarity rarityMax, int level)
    {
        rarityMax = rarityMin > rarityMax ? rarityMin : rarityMax;
        switch (data.ProductType)
        {
            case ProductType.RandomHeroCard:
                GenerateRandomHeroCard(count, content);
                break;
            case ProductType.RandomEquipItem when IsGift:
                GenerateRandomEquipItem(data.ID, count, level, AllRarities, content, OfGift(rarityMin), OfGift(rarityMax));
                break;
            case ProductType.RandomEquipItem:
                GenerateRandomEquipItem(data.ID, count, level, AllRarities, content, OfFind(rarityMin), OfFind(rarityMax));
                break;
            case ProductType.ShopChestCommon or ProductType.ShopChestUncommon:
                GenerateRandomEquipItem(data.ID, count, level, GetChestRarities(data.ProductType), content, ItemRarity.Common, BestOfChests);
                break;
            case ProductType.ShopChestEpic:
                (this with { IsPrize = true }).GenerateRandomEquipItem(
                    data.ID, count, level, GetChestRarities(data.ProductType), content, ItemRarity.Uncommon, BestOfChests);
                break;
            case ProductType.ProductCountByLevel:
                GenerateScaled(GetCountByLevel(data.ID, count, 0));
                break;
            case ProductType.ProductCountByRoomLevel:
                GenerateScaled(GetCountByRoomLevel(data.ID, count, 0));
                break;
            case ProductType.ProductCountByDifficulty when data.ID == ProductID.RandomInsigniaByDifficulty:
            case ProductType.RandomInsignia:
                GenerateRandomInsignia(count, content);
                break;
            case ProductType.ProductCountByDifficulty:
                break;
            case ProductType.RandomCraftMaterial:
                GenerateRandomCraftMaterial(count, content, rarityMin, rarityMax);
                break;
            case ProductType.Chest:
                content.AddRange(Design.ProductPacks[data.ID].GenerateDrop(context: this with { IsGift = true }));
                break;
            default:
                GenerateProduct(data.ID, count, level, content, rarityMin, rarityMax);
                break;
        }

        void GenerateScaled(int scaled)
        {
            if (data.ID is ProductID.RandomInsigniaByLevel or ProductID.RandomInsigniaByRoomLevel)
                GenerateRandomInsignia(scaled, content);
            else if (GetScaledProduct(data.ID) is { } product)
                GenerateProduct(product, scaled, level, content, rarityMin, rarityMax);
        }
    }

    /// <summary>The chances of a chest, the likeliest rarity first.</summary>
    public IReadOnlyList<(ItemRarity Rarity, float Chance)> GetChestOdds(int chestID)
    {
        var below = 0f;
        var odds = new Dictionary<ItemRarity, float>();
        foreach (var (threshold, rarity) in GetChestRarities(Design.Products[chestID].ProductType))
        {
            odds[rarity] = odds.GetValueOrDefault(rarity) + threshold - below;
            below = threshold;
        }

        return [.. odds.OrderByDescending(entry => entry.Value).Select(entry => (entry.Key, entry.Value))];
    }

    /// <summary>
    /// Chests keep up with the hero: from the day on which most of what he wears is Rare, each of their rarities is one higher, and from Epic on two. They rise
    /// no further: a Legendary piece stays a stroke of luck, or whoever has gems would have nothing left to hunt for.
    /// </summary>
    private (float Threshold, ItemRarity Rarity)[] GetChestRarities(ProductType chest)
    {
        var rarities = chest switch
        {
            ProductType.ShopChestCommon => CommonChestRarities,
            ProductType.ShopChestUncommon => UncommonChestRarities,
            _ => EpicChestRarities,
        };
        var steps = Math.Clamp((Adviser?.GetUsualRarity() ?? ItemRarity.Common) - ItemRarity.Uncommon, 0, MostSteps);
        return [.. rarities.Select(entry => (entry.Threshold, (ItemRarity)Math.Min((int)entry.Rarity + steps, (int)BestOfChests)))];
    }

    public int GetCountByLevel(int productID, int count, float multiplierBonus) => productID switch
    {
        ProductID.CoinsByLevel => ComputeCountByLevel(count, Design.CoinsMultiplierOnLevel[AccountLevel] + multiplierBonus, applyRound: true),
        ProductID.CoinsOfTheDay =>
            ComputeCountByLevel(count * DayPay[HighestDifficulty()], Design.CoinsMultiplierOnLevel[AccountLevel] + multiplierBonus, applyRound: true),
        ProductID.XPAccountByLevel =>
            ComputeCountByLevel(count, (Design.XPMultiplierOnLevel[AccountLevel] + multiplierBonus) * (1 + ExperienceBonus), applyRound: true),
        ProductID.HeroSoulShardByLevel => ComputeCountByLevel(count, Design.HeroShardMultiplierOnLevel[AccountLevel] + multiplierBonus),
        >= ProductID.RandomInsigniaByLevel and <= ProductID.RangedWeaponInsigniaByLevel =>
            ComputeCountByLevel(count, Design.UpgradeMaterialMultiplierOnLevel[AccountLevel] + multiplierBonus),
        _ => count,
    };

    public int GetCountByRoomLevel(int productID, int count, float multiplierBonus) => productID switch
    {
        ProductID.CoinsByRoomLevel => ComputeCountByLevel(count, Design.CoinsMultiplierOnLevel[RoomLevel] + multiplierBonus, applyRound: true),
        ProductID.HeroSoulShardByRoomLevel => ComputeCountByLevel(count, Design.HeroShardMultiplierOnLevel[RoomLevel] + multiplierBonus),
        >= ProductID.RandomInsigniaByRoomLevel and <= ProductID.RangedWeaponInsigniaByRoomLevel =>
            ComputeCountByLevel(count, multiplierBonus + 1 + (Design.UpgradeMaterialMultiplierOnLevel[RoomLevel] - 1) * InsigniaByRoomLevelMultiplier),
        _ => count,
    };

    /// <summary>The level with which a piece of that kind comes to the player, at least the given one.</summary>
    /// <param name="without">Pieces that are used up for it.</param>
    public int GetFittingLevel(ItemType type, ItemRarity rarity, int level, IReadOnlyCollection<EquipItem>? without = null)
    {
        if (rarity >= ItemRarity.Artifact)
            level = Math.Max(level, AccountLevel); // it can never be upgraded
        if (Adviser is null)
            return level;
        var worn = IsPrize ? Adviser.GetHighestLevel(type) : Adviser.GetWornLevel(type, without);
        var depth = RoomLevel == 0 ? int.MaxValue : RoomLevel;
        var fitting = IsPrize ? Math.Max(worn, Math.Min(worn + LevelsAhead, depth)) : worn;
        return Math.Max(level, Math.Min(fitting, BaseItem.GetMaxLevel(rarity)));
    }

    private static int? GetScaledProduct(int id) => id switch
    {
        ProductID.CoinsByLevel or ProductID.CoinsByRoomLevel or ProductID.CoinsOfTheDay => ProductID.Coins,
        ProductID.XPAccountByLevel => ProductID.XPAccount,
        ProductID.HeroSoulShardByLevel or ProductID.HeroSoulShardByRoomLevel => ProductID.HeroSoulShard,
        >= ProductID.RingInsigniaByLevel and <= ProductID.RangedWeaponInsigniaByLevel => id - ProductID.RingInsigniaByLevel + ProductID.RingInsignia,
        >= ProductID.RingInsigniaByRoomLevel and <= ProductID.RangedWeaponInsigniaByRoomLevel =>
            id - ProductID.RingInsigniaByRoomLevel + ProductID.RingInsignia,
        _ => null,
    };

    private void GenerateProduct(int id, int count, int level, List<ProductStack> content, ItemRarity rarityMin, ItemRarity rarityMax) =>
        content.Add(Fitted(new ProductStack(id, count, Within(DrawRarity(AllRarities), rarityMin, rarityMax), level)));

    /// <summary>The same stack, with the level of <see cref="GetFittingLevel"/> if it is equipment.</summary>
    public ProductStack Fitted(ProductStack stack)
    {
        if (Adviser is not null && Design.EquipItems.TryGetValue(stack.ProductID, out var piece))
            stack.Level = GetFittingLevel(piece.ItemType, stack.Rarity, stack.Level);
        return stack;
    }

    /// <summary>Each piece is drawn separately, so one design may come up more than once.</summary>
    private void GenerateRandomEquipItem(
        int id, int count, int level, (float Threshold, ItemRarity Rarity)[] rarities, List<ProductStack> content, ItemRarity rarityMin, ItemRarity rarityMax)
    {
        var candidates = Design.EquipItems.Values
            .Where(item => item.RarityMin < ItemRarity.Artifact && IsPromised(id, item.ItemType))
            .Where(item => !IsPrize || id != ProductID.RandomEquipItem || item.ItemType is not (ItemType.Boots or ItemType.Amulet))
            .Where(item => Design.Products.ContainsKey(item.ID) && !IgnoredForRandomEquipItem.Contains(item.ID))
            .ToArray();
        if (candidates.Length == 0)
            return;
        for (var i = 0; i < count; i++)
        {
            var rarity = Within(DrawRarity(rarities), rarityMin, rarityMax);
            content.Add(Choose(candidates.Select(item => Fitted(new ProductStack(item.ID, 1, rarity, level)))));
        }
    }

    /// <summary>
    /// A gift is nothing that the hero wears already. A boss's prize, and what cost a fortune, is better than all that he has for its place, or at least than
    /// what the hero wears there, as long as there are such pieces.
    /// </summary>
    private ProductStack Choose(IEnumerable<ProductStack> candidates)
    {
        // of a random order the first that fits: to tell of all of them what they would do for the hero takes a frame
        var order = new Dice();
        order.Seed(Dice.Rules.Int(0, int.MaxValue));
        ProductStack[] pieces = [.. candidates.OrderBy(_ => order.Unit())];
        if (Adviser is not { } adviser)
            return pieces[0];
        Predicate<ProductStack>[] wishes =
        [
            piece => IsPrize && adviser.IsBest(Make(piece)),
            piece => IsPrize && adviser.IsImprovement(Make(piece)),
            piece => !adviser.Worn.Any(item => item.ID == piece.ProductID && item.Rarity >= piece.Rarity),
        ];
        return wishes.Select(wish => Array.Find(pieces, wish)).FirstOrDefault(found => found is not null) ?? pieces[0];

        EquipItem Make(ProductStack piece) => new(Design.EquipItems[piece.ProductID], piece.Level, piece.Rarity);
    }

    private static bool IsPromised(int productID, ItemType type) => productID switch
    {
        ProductID.RandomRangedWeaponCommon => type is ItemType.RangedWeapon,
        ProductID.RandomMeleeWeaponCommon => type is ItemType.MeleeWeapon,
        ProductID.RandomRingCommon => type is ItemType.Ring,
        ProductID.RandomAmuletCommon => type is ItemType.Amulet,
        ProductID.RandomArmorCommon => type is ItemType.Armor,
        ProductID.RandomBootCommon => type is ItemType.Boots,
        ProductID.RandomHelmetCommon => type is ItemType.Helmet,
        ProductID.RandomWeaponCommon => type is ItemType.MeleeWeapon or ItemType.RangedWeapon,
        ProductID.RandomAccessoryCommon => type is ItemType.Ring or ItemType.Amulet,
        ProductID.RandomAllArmorCommon => type is ItemType.Armor or ItemType.Helmet or ItemType.Boots,
        _ => true,
    };

    /// <summary>Up to three different heroes share the cards, about evenly.</summary>
    private void GenerateRandomHeroCard(int count, List<ProductStack> content)
    {
        const float fewest = 5, leastShare = 0.66f, spread = 0.67f;
        var candidates = Design.Products.Values.Where(product => product.ProductType == ProductType.HeroCard).ToList();
        var slots = Math.Min(Math.Min((int)MathF.Ceiling(count / fewest), MostKinds), candidates.Count);
        var remaining = count;
        for (var left = slots - 1; left >= 0; left--)
        {
            var card = Draw(candidates);
            var share = (int)MathF.Round(MathF.Ceiling(count / (float)slots) * (leastShare + spread * Dice.Rules.Unit()));
            var taken = left > 0 && remaining >= share ? share : remaining;
            content.Add(new ProductStack(card.ID, taken));
            candidates.Remove(card);
            remaining -= taken;
        }
    }

    /// <summary>Everybody wears two rings, so their insignia come twice as often.</summary>
    private void GenerateRandomInsignia(int count, List<ProductStack> content)
    {
        var candidates = Design.MaterialItems.Values.Where(item => item.ItemType == ItemType.Insignia).ToList();
        if (candidates.Find(item => item.ID == ProductID.RingInsignia) is { } ring)
            candidates.Add(ring);
        if (candidates.Count > 0)
            content.Add(new ProductStack(Draw(candidates).ID, count));
    }

    /// <summary>Up to three different materials in equal parts; what does not divide is lost.</summary>
    private void GenerateRandomCraftMaterial(int count, List<ProductStack> content, ItemRarity rarityMin, ItemRarity rarityMax)
    {
        const float fewest = 25;
        var candidates = Design.MaterialItems.Values
            .Where(item => item.ItemType == ItemType.CraftMaterial && item.RarityMin >= rarityMin && item.RarityMax <= rarityMax)
            .Where(item => !IgnoredForRandomCraftMaterial.Contains(item.ID))
            .ToList();
        var stacks = Math.Min(Math.Min((int)MathF.Ceiling(count / fewest), MostKinds), candidates.Count);
        for (var i = 0; i < stacks; i++)
        {
            var material = Draw(candidates);
            content.Add(new ProductStack(material.ID, count / stacks, material.RarityMin));
            candidates.Remove(material);
        }
    }

    private static T Draw<T>(IList<T> candidates) => candidates[Dice.Rules.Int(0, candidates.Count)];

    private static ItemRarity DrawRarity((float Threshold, ItemRarity Rarity)[] rarities)
    {
        var roll = Dice.Rules.Unit();
        return rarities.First(entry => entry.Threshold >= roll).Rarity;
    }

    private static ItemRarity Within(ItemRarity rarity, ItemRarity min, ItemRarity max) => rarity < min ? min : rarity > max ? max : rarity;
}
