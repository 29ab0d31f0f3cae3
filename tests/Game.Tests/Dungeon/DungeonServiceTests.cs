/*
 * Tests which dungeons and difficulties are open, won and selected. Each test gets a fresh service
 * over three ordinary dungeons and number 1000, all with three rooms on each of four difficulties.
 * Progress is made through SetReachedRoom, and the results are read through CanPlay,
 * IsDifficultyAvailable and the current selection.
 */
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Dungeon;

public sealed class DungeonServiceTests : IDisposable
{
    private readonly TestHost _host = new();
    /// <summary>
    /// The service writes its choices into this very list, one dungeon for each difficulty, so a
    /// test can read here what would be remembered.
    /// </summary>
    private readonly List<int> _selected = [1];
    private readonly DungeonService _dungeons;

    public DungeonServiceTests()
    {
        List<DungeonDifficultyInfoData> difficulties = [Level(0), Level(14), Level(39), Level(79)];
        _dungeons = new DungeonService([Dungeon(1), Dungeon(2), Dungeon(3), Dungeon(1000)], null, _selected, difficulties, 0);

        static DungeonDifficultyInfoData Level(int level) => new() { RequiredLevel = level, ReadyToProduction = true };
        static DungeonData Dungeon(int id) => new() { ID = id, Order = id, Difficulties = [Rooms(), Rooms(), Rooms(), Rooms()] };
        static DungeonDifficultyData Rooms() => new() { Rooms = 3 };
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_finished_dungeon_opens_the_next_one_on_its_difficulty()
    {
        List<int> unlocked = [];
        DungeonService.OnDungeonUnlocked += unlocked.Add;
        Assert.Equal([1, 1000], Open(0));

        _dungeons.SetReachedRoom(1, 0, 2);
        Assert.Equal([1, 1000], Open(0));
        // Room 3 of 3 finishes the dungeon. The calls with 1 and 4 after it must neither take that
        // back nor raise the event again, hence the single entry in unlocked.
        _dungeons.SetReachedRoom(1, 0, 3);
        _dungeons.SetReachedRoom(1, 0, 1);
        _dungeons.SetReachedRoom(1, 0, 4);
        Assert.Equal([1, 2, 1000], Open(0));
        Assert.Equal([1, 1000], Open(1));
        Assert.Equal([1], unlocked);

        // once there, always there
        _dungeons.SetReachedRoom(3, 1, 0);
        // Dungeon 3 opens although 2 is still closed on this difficulty: a record of having been
        // there is enough, even with room 0.
        Assert.Equal([1, 3, 1000], Open(1));

        int[] Open(int difficulty) => [.. _dungeons.GetDungeons().Select(dungeon => dungeon.ID).Where(id => _dungeons.CanPlay(id, difficulty))];
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void A_dungeon_that_was_won_when_its_way_was_shorter_stays_won(int times, bool isWon)
    {
        // Room 2 of 3 does not count as won by itself, so only the finished count can open dungeon
        // 2.
        var before = new DungeonProgressData { DungeonID = 1, DifficultyReachedRooms = [2], DifficultyFinishedCounts = [times] };
        Assert.Equal(isWon, new DungeonService(_dungeons.GetDungeons(), [before], [1], [], 0).CanPlay(2, 0));
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(1, 13, false)]
    [InlineData(1, 14, true)]
    [InlineData(2, 38, false)]
    [InlineData(9, 99, false)]
    [InlineData(-1, 99, false)]
    public void Difficulties_open_with_the_accounts_level(int difficulty, int level, bool isOpen) =>
        Assert.Equal(isOpen, _dungeons.IsDifficultyAvailable(difficulty, level));

    [Fact]
    public void The_last_dungeon_opens_the_next_difficulty_sooner()
    {
        _dungeons.SetReachedRoom(3, 0, 3);
        // Level 0 is below the 14 asked for, so it is dungeon 3 that opens this. Dungeon 1000 need
        // not be won, and difficulty 2 stays shut.
        Assert.True(_dungeons.IsDifficultyAvailable(1, 0));
        Assert.False(_dungeons.IsDifficultyAvailable(2, 0));
    }

    /// <param name="won">The first dungeons, so many.</param>
    [Theory]
    [InlineData(0, 1, null, 0, 1, 0)]
    [InlineData(1, 1, null, 0, 2, 0)]
    [InlineData(2, 1, null, 0, 3, 0)]
    [InlineData(3, 2, null, 0, 2, 0)]
    [InlineData(2, 3, 1, 0, 1, 0)]
    [InlineData(3, 3, 1, 2, 1, 2)]
    [InlineData(1, 1, 1000, 3, 2, 0)]
    public void A_new_day_begins_with_the_run_that_waits_or_with_what_is_open_and_not_won(
        int won, int chosen, int? runIn, int runsOn, int dungeon, int difficulty)
    {
        for (var id = 1; id <= won; id++)
            _dungeons.SetReachedRoom(id, 0, 3);
        _dungeons.SelectDungeon(chosen);
        // A waiting run goes first and brings its difficulty along, but not one in dungeon 1000.
        // Otherwise the first open dungeon not yet won is taken, and with all three won the chosen
        // one stays.
        _dungeons.SelectNext(runIn is { } place ? new AdventureData { DungeonID = place, Difficulty = runsOn } : null);
        Assert.Equal((dungeon, difficulty), (_dungeons.CurrentDungeon.Value!.ID, _dungeons.CurrentDifficulty.Value));
    }

    [Fact]
    public void Each_difficulty_remembers_its_dungeon()
    {
        _dungeons.SelectNextDungeon();
        _dungeons.SelectDifficulty(3);
        Assert.Equal((1, 3), (_dungeons.CurrentDungeon.Value!.ID, _dungeons.CurrentDifficulty.Value));
        // The list grew from one entry to four: difficulty 0 keeps the 2 just chosen, the others
        // begin at 1.
        Assert.Equal([2, 1, 1, 1], _selected);
        Assert.False(_dungeons.IsAvailablePreviousDungeon);

        _dungeons.SelectDungeon(3);
        // Dungeon 1000 is in the list too, yet stepping on ends at 3.
        Assert.False(_dungeons.IsAvalableNextDungeon);
        _dungeons.SelectDifficulty(0);
        Assert.Equal(2, _dungeons.CurrentDungeon.Value!.ID);
    }

    [Fact]
    public void What_does_not_exist_is_locked_and_not_finished()
    {
        Assert.True(_dungeons.IsLocked(77, 0));
        Assert.True(_dungeons.IsLocked(1, 9));
        Assert.False(_dungeons.IsFinished(77, 0));
        Assert.Equal(0, _dungeons.GetRecommendedLevel(1, 9));
    }
}
