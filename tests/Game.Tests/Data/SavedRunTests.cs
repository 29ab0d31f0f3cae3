/*
 * Gives saves made by hand to the workflow steps that prepare the services, and checks what
 * becomes of them. Open starts a scene whose first step registers the design data and the save,
 * and the steps under test then work on that container. Results are read from the services or from
 * the very AdventureData that went in, because the preparation repairs it in place.
 */
using Game.Tests.Core;
using Game.Tests.Meta;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Data;

public class SavedRunTests
{
    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(0, 0, false)]
    [InlineData(777, 0, false)] // a dungeon that the game no longer has
    [InlineData(1, 7, false)] // a difficulty that it no longer has
    public void A_run_goes_on_only_where_the_game_still_has_its_dungeon(int dungeon, int difficulty, bool goesOn)
    {
        using var host = new TestHost();
        var run = new AdventureData { DungeonID = dungeon, Difficulty = difficulty };
        var services = Open(host, new SaveBinaryData { Adventure = run }, new PrepareRandomizeService(), new PrepareAdventureService());
        Assert.Equal(goesOn ? run : null, services.Get<AdventureService>()!.Data);
    }

    [Fact]
    public void What_the_game_no_longer_has_is_missing_from_a_saved_run_and_lost_levels_become_the_highest_left()
    {
        using var host = new TestHost();
        var run = new AdventureData
        {
            DungeonID = 1,
            PowerUps = [new(1000, 0), new(777, 0), new(1001, 99)],
            Curses = [777, 4],
            Inventory = [new(ProductID.Coins, 5), new(777777, 1)],
        };
        Open(host, new SaveBinaryData { Adventure = run }, new PrepareRandomizeService(), new PrepareAdventureService());
        // 777 is dropped and 1001 falls from level 99 to its MaxLevel, while 1000 passes
        // unchanged. What remains keeps its order.
        Assert.Equal([new(1000, 0), new(1001, Account.Design.AltarPowerUps[1001].MaxLevel)], run.PowerUps);
        Assert.Equal([4], run.Curses);
        Assert.Equal(ProductID.Coins, Assert.Single(run.Inventory).ProductID);
    }

    [Fact]
    public void Counts_below_zero_which_no_run_could_start_with_become_zero()
    {
        using var host = new TestHost();
        var run = new AdventureData { DungeonID = 1, Level = -3, WaveID = -4, PowerUps = [new(1000, -2)] };
        Open(host, new SaveBinaryData { Adventure = run }, new PrepareRandomizeService(), new PrepareAdventureService());
        Assert.Equal((0, 0, new PowerUpID(1000, 0)), (run.Level, run.WaveID, run.PowerUps[0]));
    }

    /// <summary>
    /// The list is indexed by difficulty and goes before the single ID: [2, 1] at difficulty 0
    /// gives 2, although the single ID is 1. An empty list falls back to the single ID, and a
    /// single ID of 0 falls back to dungeon 1.
    /// </summary>
    [Theory]
    [InlineData(new int[0], 3, 0, 3)] // saved before each difficulty had its own
    [InlineData(new int[0], 0, 0, 1)]
    [InlineData(new[] { 2, 1 }, 1, 1, 1)]
    [InlineData(new[] { 2, 1 }, 1, 0, 2)]
    public void The_dungeon_chosen_last_is_chosen_again(int[] selected, int single, int difficulty, int expected)
    {
        using var host = new TestHost();
        var saved = new SaveBinaryData { SelectedDungeonIDOnDifficulties = [.. selected], SelectedDungeonID = single, SelectedDungeonDifficulty = difficulty };
        var dungeons = Open(host, saved, new PrepareDungeonService()).Get<DungeonService>()!;
        Assert.Equal((expected, difficulty), (dungeons.CurrentDungeon.Value!.ID, dungeons.CurrentDifficulty.Value));
    }

    /// <summary>
    /// The step that registers the design data and the save has to stay first, as the steps after
    /// it take both from the container. The caller keeps the host and disposes of it.
    /// </summary>
    private static DIContainer Open(TestHost host, SaveBinaryData saved, params BaseWorkflowComponent[] steps) =>
        Stage.Open(host, [], [new Step(services =>
        {
            services.Set(Account.Design);
            services.Set(saved);
        }), .. steps]).DIContainer;
}
