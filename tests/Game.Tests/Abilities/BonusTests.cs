/*
 * Exercises BonusesModule, the store of named modifiers, and BonusStorage, the table that turns
 * bonus values into text. The constructor puts a fresh store into the world for each test and
 * records every change it reports in _changes. Tests can therefore compare both the sums and the
 * order of the reports, and TestHost moves the time on.
 */
using System.Globalization;
using Quendal.Abilities;

namespace Game.Tests.Abilities;

public sealed class BonusTests : IDisposable
{
    private readonly TestHost _host = new();
    /// <summary>
    /// The curve is a straight line that halves its input, -1 to -0.5 and 1 to 0.5, which is why a
    /// damage reduction of 0.5 is expected as 0.25.
    /// </summary>
    private readonly BonusesModule _store = new() { _damageReductionCurve = new Curve(new CurveKey(-1, -0.5f, 0.5f, 0.5f), new CurveKey(1, 0.5f, 0.5f, 0.5f)) };
    private readonly List<(BonusType, float)> _changes = [];

    public BonusTests()
    {
        World.Add(new SceneObject { Components = { _store } });
        _store.OnBonusChanged += (type, change) => _changes.Add((type, change));
    }

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// The second call must replace what the first one added, or the sum would be 10. In the menu
    /// only the 2 counts; the 3 is bound to the adventure.
    /// </summary>
    [Fact]
    public void Test_bonuses_keep_their_scope_and_count_once_however_often_they_are_applied()
    {
        _store._testBonuses = new(new TestBonus("a", BonusType.Dodge, 2), new TestBonus("b", BonusType.Dodge, 3, AdventureOnly: true));
        _store.ApplyTestBonuses();
        _store.ApplyTestBonuses();
        Assert.Equal((2, 5), (_store.GetBonusValue(BonusType.Dodge, BonusScope.Menu), _store.GetBonusValue(BonusType.Dodge)));
        Assert.NotNull(_store.GetMod("powerup_test"));
    }

    /// <summary>
    /// The four scopes yield neither bonus, the lasting 2, the 3 of the run, and both. Cleansing
    /// takes away the altar alone, as the sword is marked as not cleansable, and reports it as -3.
    /// </summary>
    [Fact]
    public void A_question_counts_lasting_bonuses_those_of_the_run_or_both()
    {
        _store.AddMod("sword", BonusType.Dodge, 2, 0, cleansable: false, adventureOnly: false);
        _store.AddMod("altar", BonusType.Dodge, 3, 0, cleansable: true, adventureOnly: true);
        Assert.Equal([0, 2, 3, 5], Enum.GetValues<BonusScope>().Select(scope => _store.GetBonusValue(BonusType.Dodge, scope)));

        _store.Cleanse();
        Assert.Equal(2, _store.GetBonusValue(BonusType.Dodge, BonusScope.All));
        Assert.Equal([(BonusType.Dodge, 2), (BonusType.Dodge, 3), (BonusType.Dodge, -3)], _changes);
    }

    /// <summary>
    /// The old value is withdrawn (-1) before the new one is reported (4). The time is replaced
    /// too: after 90 steps the 4 is still there, past the first modifier's 1 s, and 20 more steps
    /// exceed the 2 s.
    /// </summary>
    [Fact]
    public void A_modifier_replaces_the_one_of_its_name_and_ends_with_its_time()
    {
        _store.AddMod("rage", BonusType.Dodge, 1, 1, false, true);
        _store.AddMod("rage", BonusType.Dodge, 4, 2, false, true);
        Assert.Equal([(BonusType.Dodge, 1), (BonusType.Dodge, -1), (BonusType.Dodge, 4)], _changes);

        _host.Step(90);
        Assert.Equal(4, _store.GetBonusValue(BonusType.Dodge, BonusScope.All));
        _host.Step(20);
        Assert.Equal(0, _store.GetBonusValue(BonusType.Dodge, BonusScope.All));
        Assert.Empty(_store.Mods);
        Assert.Equal((BonusType.Dodge, -4), _changes[^1]);
    }

    /// <summary>
    /// He hears 2 + 4 as a single 6 when he joins, then 3 without the Heal in the same modifier,
    /// then -2. After StopListening the loss of the ring is not passed on.
    /// </summary>
    [Fact]
    public void A_follower_hears_what_was_there_before_him_and_each_change_until_the_character_ends()
    {
        List<float> heard = [];
        _store.AddMod("sword", BonusType.Dodge, 2);
        _store.AddMod("ring", BonusType.Dodge, 4);
        _store.Follow(BonusType.Dodge, heard.Add);
        _store.AddMod("altar", new() { [BonusType.Dodge] = 3, [BonusType.Heal] = 9 });
        _store.RemoveMod("sword");
        _store.StopListening();
        _store.RemoveMod("ring");
        Assert.Equal([6, 3, -2], heard);
    }

    /// <summary>
    /// The values 1, 2 and 4 differ so that -4 can only mean c. Its listener removes b while
    /// Cleanse is still at work, which must neither throw nor leave a modifier behind.
    /// </summary>
    [Fact]
    public void Whoever_hears_of_a_change_may_change_the_store()
    {
        _store.AddMod("a", BonusType.Dodge, 1, 0, true, true);
        _store.AddMod("b", BonusType.Dodge, 2, 0, true, true);
        _store.AddMod("c", BonusType.Dodge, 4, 0, true, true);
        _store.OnBonusChanged += (_, change) =>
        {
            if (change == -4)
                _store.RemoveMod("b");
        };
        _store.Cleanse();
        Assert.Empty(_store.Mods);
    }

    /// <summary>
    /// Percent damage has a floor of -0.8 but passes 3 unchanged, the critical chance is held
    /// between 0 and 100, and None yields 0 whatever is added.
    /// </summary>
    [Theory]
    [InlineData(BonusType.DamagePercent, -1.5f, -0.8f)]
    [InlineData(BonusType.DamagePercent, 3, 3)]
    [InlineData(BonusType.CriticalHitChance, -5, 0)]
    [InlineData(BonusType.CriticalHitChance, 130, 100)]
    [InlineData(BonusType.DamageReduction, 0.5f, 0.25f)]
    [InlineData(BonusType.None, 5, 0)]
    public void Some_sums_have_limits(BonusType type, float sum, float expected)
    {
        _store.AddMod("a", type, sum, 0, false, false);
        Assert.Equal(expected, _store.GetBonusValue(type, BonusScope.All), 0.0001f);
    }

    [Fact]
    public void Screens_show_bonuses_as_their_table_says()
    {
        // The expected texts depend on the decimal point and the thousands comma, so the culture
        // is fixed here and put back at the end.
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        var storage = new BonusStorage
        {
            Bonuses =
            [
                new() { Type = BonusType.Dodge, IsPercentValue = true, LocalizeText = "dodge" },
                new() { Type = BonusType.Dodge },
                new() { Type = BonusType.MagicFind, DecimalPlaces = 0 },
            ],
        };
        // Heal has no row in the table. The lookup logs this error, the text comes back empty, and
        // a rarity bonus is still allowed.
        _host.ExpectError("BonusStorage has no bonus for type Heal");

        // Dodge has two rows and the first is the one used. It gives one decimal by default, and a
        // zero gets no plus sign even when signs are asked for.
        Assert.Equal(["12.5%", "+12.5%", "0.0%"], [Text(0.125f, false), Text(0.125f, true), Text(0, true)]);
        Assert.Equal("1,500", storage.GetBonusValueString(BonusType.MagicFind, 1500, false));
        Assert.Equal(("bonus/dodge", ""), (storage.GetBonusText(BonusType.Dodge), storage.GetBonusText(BonusType.Heal)));
        Assert.Equal(
            (false, false, true),
            (storage.CanApplyRarityBonus(BonusType.Dodge), storage.CanApplyRarityBonus(BonusType.MagicFind), storage.CanApplyRarityBonus(BonusType.Heal)));
        CultureInfo.CurrentCulture = before;

        string Text(float value, bool operands) => storage.GetBonusValueString(BonusType.Dodge, value, operands);
    }
}
