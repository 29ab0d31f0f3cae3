/*
 * Checks what product packs drop: which rows win, how many items they give, and how bonuses,
 * boosts and difficulty change that. Most tests build rows with Row, wrap them with Pack and call
 * GenerateDrop on the pack. The bonus test goes through Roll, which hands a fixed roll straight to
 * the row, so that no chance is involved.
 */
using Game.Tests.Meta;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Game.Tests.Data;

public sealed class LootTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so each gets its own host, disposed
    /// afterwards.
    /// </summary>
    private readonly TestHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void One_group_rolls_and_rows_without_one_always_do()
    {
        var pack = Pack(Row(1, "wood"), Row(2, "ore"), Row(3, "XP"), Row(4));
        // Groups "wood" and "ore" compete, so a drop holds 1 or 2, while "XP" and the empty group
        // come along each time. Fifty draws make it very unlikely that one of the two outcomes is
        // missed.
        var drops = Enumerable.Range(0, 50).Select(_ => string.Join(" ", pack.GenerateDrop().Select(stack => stack.ProductID))).Distinct().Order();
        Assert.Equal(["1 3 4", "2 3 4"], drops);
        Assert.Empty(Pack().GenerateDrop());
    }

    [Fact]
    public void A_rare_row_is_won_at_the_latest_when_its_chances_add_up()
    {
        var pack = Pack(Row(7, chance: 0.0625f));
        // The chance is 1/16, so sixteen rolls add up to 1 and at most 15 misses may come before a
        // win. The loop goes on until that longest streak has turned up three times, which proves
        // the limit is reached and not just kept.
        for (var longest = 0; longest < 3;)
        {
            var misses = 0;
            while (pack.GenerateDrop().Count == 0)
                misses++;
            Assert.InRange(misses, 0, 15);
            longest += misses == 15 ? 1 : 0;
        }
    }

    [Theory]
    [InlineData(3, 5, 0.5f, null, 2)]
    [InlineData(1, 4, 1, 0.5f, 2)]
    [InlineData(1, 4, 1, 9f, 4)]
    [InlineData(8, 8, 1, null, 8)]
    public void Counts_lie_between_their_ends(int min, int max, float multiplier, float? position, int expected)
    {
        var row = Row(1);
        (row.Minimum, row.Maximum) = (min, max);
        // Halves go to the even neighbour: 3 to 5 times 0.5 gives 1.5, 2 or 2.5, and all become 2.
        // A position picks the point between the ends, so 0.5 between 1 and 4 is 2.5 and gives 2,
        // while 9 is held at the maximum of 4.
        Assert.Equal(expected, Assert.Single(Pack(row).GenerateDrop(position, null, multiplier)).Count);
    }

    /// <summary>
    /// The base is a count of 10 and a chance of 0.4. A value bonus of 0.5 makes 15 of 10, a
    /// probability bonus of 0.5 makes 0.6 of 0.4, and 12.5 insignias become 12. Magic find 500
    /// lifts the chance to about 0.587, and a coin bonus leaves materials alone.
    /// </summary>
    public static TheoryData<int, ProductType, BonusType, float, int, float> Bonuses => new()
    {
        { ProductID.Coins, ProductType.Currency, BonusType.CoinDropValue, 0.5f, 15, 0.4f },
        { ProductID.Coins, ProductType.Currency, BonusType.CoinDropProbability, 0.5f, 10, 0.6f },
        { ProductID.HeroSoulShard, ProductType.HeroUpgradeItem, BonusType.UpgHeroDropValue, 1, 20, 0.4f },
        { ProductID.RandomInsignia, ProductType.RandomInsignia, BonusType.InsigniaDropValue, 0.25f, 12, 0.4f },
        { 900501, ProductType.CraftMaterial, BonusType.MagicFind, 500, 10, 0.4f + 0.4f * (0.65f + 0.85f / 3) * 0.5f },
        { 900501, ProductType.CraftMaterial, BonusType.CoinDropValue, 5, 10, 0.4f },
    };

    [Theory, MemberData(nameof(Bonuses))]
    public void The_hero_s_bonuses_raise_counts_or_chances(int id, ProductType type, BonusType bonus, float value, int count, float chance)
    {
        var store = new BonusesModule { _damageReductionCurve = Curve.Straight };
        store.AddMod("test", bonus, value, 0, false, false);
        var row = Row(id, chance: 0.4f, type: type);
        (row.Minimum, row.Maximum) = (10, 10);

        // Rolls just below and just above the expected chance pin it down to 0.001 on either side.
        Assert.Equal(count, Assert.Single(Roll(row, chance - 0.001f, store)).Count);
        Assert.Empty(Roll(row, chance + 0.001f, store));
    }

    [Fact]
    public void A_boost_replaces_the_chance_until_it_is_used_up()
    {
        var boosts = new DropBoostService([new DropBoost { ProductID = 7, DropChance = 1, SuccessfulRollCount = 2 }]);
        var pack = Pack(Row(7, chance: 0));
        // The row's own chance is 0, so the two drops can come from the boost alone; after two
        // successes the third roll falls back to 0.
        Assert.Equal([1, 1, 0], Enumerable.Range(0, 3).Select(_ => pack.GenerateDrop(dropBoostService: boosts).Count));
    }

    [Fact]
    public void Harder_runs_give_more_materials()
    {
        var hard = new LootContext { Design = Account.Design, Difficulty = new() { InsigniaMultiplier = 2.5f, SoulShardMultiplier = 3 } };
        var rows = new[]
        {
            Row(ProductID.RandomInsigniaByDifficulty, type: ProductType.ProductCountByDifficulty),
            Row(5, type: ProductType.HeroUpgradeItem),
            Row(1),
        };
        // The multiplier 2.5 gives 2 insignias and 3 gives 3 hero items; the consumable is not
        // scaled.
        Assert.Equal([2, 3, 1], Pack(rows).GenerateDrop(context: hard).Select(stack => stack.Count));
    }

    [Fact]
    public void Packs_show_their_range_as_the_player_s_level_scales_it()
    {
        // GetRawProducts takes no arguments, so the multiplier has to be reachable through the
        // container: 3 to 5 times 10 shows as 30 to 50, and Count is the upper end.
        Workflow.Instance.DIContainer.Set(new GameDesignDatabase { CoinsMultiplierOnLevel = { [0] = 10 } });
        var row = Row(ProductID.CoinsByLevel, type: ProductType.ProductCountByLevel);
        (row.Minimum, row.Maximum, row.RarityMax) = (3, 5, ItemRarity.Rare);
        var raw = Assert.IsType<RawProductStack>(Assert.Single(Pack(row, Row(9)).GetRawProducts(), stack => stack.ProductID == ProductID.CoinsByLevel));
        Assert.Equal((30, 50, 50, "10_Rare"), (raw.RawCountMin, raw.RawCountMax, raw.Count, raw.StackID));
    }

    private static List<ProductStack> Roll(ProductPackEntry row, float roll, BonusesModule bonuses)
    {
        List<ProductStack> content = [];
        row.GenerateDrop(roll, content, null, null, 1, new LootContext { Design = Account.Design, Bonuses = bonuses });
        return content;
    }

    private static ProductPackData Pack(params ProductPackEntry[] rows) => new() { ID = 1, Content = [.. rows] };

    private static ProductPackEntry Row(int id, string group = "", float chance = 1, ProductType type = ProductType.Consumable) =>
        new() { Product = new ProductData { ID = id, ProductType = type }, Minimum = 1, Maximum = 1, DropChance = chance, Group = group };
}
