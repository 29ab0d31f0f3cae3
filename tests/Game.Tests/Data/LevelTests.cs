/*
 * Checks how values are worked out between the rows of level tables, and how a difficulty filters
 * boosters, curses and power-ups. Heroes and creatures have one row for ten levels, and a level
 * between two rows blends them. Some fields are rounded or taken from one row instead of blended.
 */
using Quendal.Data;

namespace Game.Tests.Data;

public class LevelTests
{
    [Theory]
    [InlineData(37, 370)]
    [InlineData(40, 400)]
    [InlineData(100, 1000)]
    [InlineData(150, 1000)]
    [InlineData(-15, 0)]
    public void A_hero_grows_between_its_rows(int level, int health)
    {
        // Row i stands for level 10 * i, so level 37 lies 0.7 of the way from 300 to 400 and gives
        // 370. Levels outside the table take the nearest end: 150 gives 1000, -15 gives 0.
        var hero = new HeroData { Levels = [.. Enumerable.Range(0, 11).Select(i => new HeroLevelData { Health = 100 * i })] };
        Assert.Equal(health, hero.GetLevelData(level).Health);
    }

    [Theory]
    [InlineData(15, 17, 15)]
    [InlineData(14, 17, 14)]
    [InlineData(57, 20, 20)]
    public void A_creature_has_whole_armour_and_stays_as_strong_as_its_last_row(int level, float armor, float exp)
    {
        var small = new CreatureData();
        var creature = new CreatureData
        {
            Levels =
            [
                new() { Armor = 10.5f, LootProductPackID = 1 },
                new() { Armor = 15, Exp = 10, LootProductPackID = 2 },
                new() { Armor = 20, Exp = 20, LootProductPackID = 3, BreakupCreature = small },
            ],
        };

        // Level 15 lies halfway between the last two rows: armour 17.5 is cut to 17, the loot pack
        // stays that of the lower row, and BreakupCreature already comes from the upper one. At 14
        // it is still null.
        var row = creature.GetLevelData(level);
        Assert.Equal((armor, exp, level / 10 == 1 ? 2 : 3), (row.Armor, row.Exp, row.LootProductPackID));
        Assert.Equal(level == 14 ? null : small, row.BreakupCreature);
        // Blending must not write into the rows themselves, which serve later calls too.
        Assert.Equal([1, 2, 3], creature.Levels.Select(key => key.LootProductPackID));
    }

    [Theory]
    [InlineData(2, 3, 2)]
    [InlineData(3, 4, 4)]
    public void Halves_of_projectiles_go_to_the_even_neighbour(int from, int to, int expected)
    {
        AbilityLevelData lower = new MultishotData { ProjectileCount = from, Cooldown = 1, VFX = 1 };
        // 2.5 becomes 2 and 3.5 becomes 4. Cooldown keeps the lower row's 1 rather than the
        // blended 5, while VFX is the upper row's at one half.
        var row = (MultishotData)lower.Lerp(new MultishotData { ProjectileCount = to, Cooldown = 9, VFX = 2 }, 0.5f);
        Assert.Equal((expected, 1f, 2), (row.ProjectileCount, row.Cooldown, row.VFX));
    }

    [Fact]
    public void A_difficulty_allows_what_its_lists_do_not_forbid()
    {
        var difficulty = new DungeonDifficultyData
        {
            BoosterID0 = 5,
            BoosterID1 = -1,
            BoosterID2 = 7,
            BoosterLevel2 = 3,
            CursesList = [new() { CurseID = 1 }, new() { CurseID = 1, Available = true }],
            PowerupsList = [new() { PowerupID = 3, Level = 2 }],
        };

        // The slot with ID -1 is empty and left out. Curse 1 stays forbidden although a second
        // entry allows it, and an unlisted curse is allowed.
        Assert.Equal([(5, 0), (7, 3)], difficulty.GetBoosters().Select(booster => (booster.BoosterID, booster.BoosterLevel)));
        Assert.False(difficulty.IsAvailableCurse(new CurseData { ID = 1 }));
        Assert.True(difficulty.IsAvailableCurse(new CurseData { ID = 2 }));
        Assert.False(difficulty.IsAvailablePowerup(3, 2));
        Assert.Equal((true, false), (difficulty.IsAvailablePowerup(3, 3), difficulty.PowerupListContains(3, 3)));
    }
}
