/*
 * Checks the player's side of the data: perks, talents, skins, roulette spins and challenge
 * dungeons. Perks and talents hold a zero-based level into their rows, where -1 means not learnt
 * yet. The tests build small data objects by hand and read the results back from the models.
 */
using Quendal.Abilities;
using Quendal.Data;

namespace Game.Tests.Data;

public class PlayerModelTests
{
    [Theory]
    [InlineData("A1 A2 A3", 1, "A2", 3)]
    [InlineData("A1 B2 A3", 1, "A1 B2", 3)]
    [InlineData("A1 B2 A3", 2, "A3 B2", 3)]
    [InlineData("A1 B2 A3", 9, "A3 B2", 3)]
    [InlineData("A1 A2", -1, "", 1)]
    public void A_perk_gives_the_last_of_each_kind(string levels, int level, string expected, int next)
    {
        // Each word is one row, a letter for the kind of bonus and a digit for its value: "B2" is
        // MagicFind 2.
        var data = new PerkData { Levels = [.. levels.Split(' ').Select(text => new PerkLevelData { BonusType = Kind(text[0]), Value = text[1] - '0' })] };
        // Level 2 of "A1 B2 A3" covers all three rows, and A3 replaces A1 instead of adding to it.
        // Level 9 is past the end and gives the same, and the next row then stays the last one.
        var perk = new Perk(data, level);

        Assert.Equal(
            expected,
            string.Join(' ', (perk.GetBonusMods() ?? []).OrderBy(mod => mod.Key).Select(mod => $"{(mod.Key == Kind('A') ? 'A' : 'B')}{mod.Value}")));
        // The mods are sorted by kind with A first, so an expected A has its digit at index 1.
        Assert.Equal(expected.Contains('A') ? expected[1] - '0' : 0, perk.GetBonusValue(Kind('A')));
        Assert.Equal(next, perk.GetNextLevelData().Value);

        static BonusType Kind(char letter) => letter == 'A' ? BonusType.Dodge : BonusType.MagicFind;
    }

    [Fact]
    public void A_talent_gives_nothing_until_it_is_learnt()
    {
        var data = new TalentData();
        data.SetLevelsData([new() { BonusType = BonusType.Dodge, Value = 1 }, new() { BonusType = BonusType.Dodge, Value = 2 }]);
        var talent = new Talent(data, allHeroes: true, currentLevel: -1, treeID: 1, requiredLevel: 10);

        // Before the first level the current row already shows the first row's value, the same as
        // the next one, but the bonus itself is 0.
        Assert.Equal((0, 1f, 1f), (talent.GetBonusValue(BonusType.Dodge), talent.GetCurrentLevelData().Value, talent.GetNextLevelData().Value));
        // Level 1 is the last row here, so current and next are both 2; a kind the talent lacks
        // gives 0.
        talent.CurrentLevel.Value = 1;
        Assert.Equal((2, 0, 2f), (talent.GetBonusValue(BonusType.Dodge), talent.GetBonusValue(BonusType.Heal), talent.GetNextLevelData().Value));
    }

    [Fact]
    public void A_hidden_skin_shows_once_it_is_owned()
    {
        var hero = new Hero(new HeroData { ID = 3, Skins = [new(), new() { Hidden = true, SkinID = 7 }] }, level: 5);
        var skin = hero.Skins[1];
        skin.Locked.Value = true;
        Assert.False(skin.VisibleInUI);
        skin.Locked.Value = false;
        Assert.True(skin.VisibleInUI);

        hero.OnSkinChanged += worn => Assert.Same(skin, worn);
        hero.SetSkin(1);
        Assert.Same(skin, hero.CurrentSkin);
        // Equality does not look at the level: 5 and 9 compare equal on the same HeroData.
        Assert.Equal(hero, new Hero(hero.HeroData, level: 9));
    }

    [Fact]
    public void A_spin_may_need_a_bonus()
    {
        using var host = new TestHost();
        var roulette = new DungeonRouletteData
        {
            DifficultySpinsData = [new() { Spins = [new(), new() { Requirement = new(BonusType.RouletteOnStart, 1) }] }],
        };
        var bonuses = new BonusesModule { _damageReductionCurve = Curve.Straight };
        // 0.99 falls just short of the required 1, so the second spin is refused while the first,
        // without a requirement, is given.
        bonuses.AddMod("a", BonusType.RouletteOnStart, 0.99f, 0, false, false);

        Assert.NotNull(roulette.GetSpinData(0, 0, bonuses));
        Assert.Null(roulette.GetSpinData(0, 1, bonuses));
        bonuses.AddMod("a", BonusType.RouletteOnStart, 1, 0, false, false);
        Assert.NotNull(roulette.GetSpinData(0, 1, bonuses));
        // A spin index past the end gives null without an error, but a missing difficulty also
        // logs one, so the host is told to expect it before the call.
        Assert.Null(roulette.GetSpinData(0, 2, bonuses));
        host.ExpectError("Missing roulette data for difficulty 2");
        Assert.Null(roulette.GetSpinData(2, 0, bonuses));
    }

    [Fact]
    public void A_challenge_dungeon_knows_its_prices()
    {
        var dungeon = ChallengeDungeonData.Create(
            new DungeonData { ID = 1000, EnterProductID = -1, EnterAltProductID = 2, EnterAltProductCount = 30, Difficulties = [new()] });
        // Product ID -1 means no price, hence the null; the alternative product keeps its count of
        // 30.
        Assert.Equal(
            (1000, null, 30, true, 1),
            (dungeon.ID, dungeon.EnterPrice, dungeon.EnterAlternativePrice?.Count, dungeon.IsShopAvailable, dungeon.Difficulties?.Count));
    }
}
