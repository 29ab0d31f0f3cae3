using Playing;
using Quendal.Abilities;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Game.Tests.Run;

/// <summary>The game is closed in a room that is won, and started again: there the player finds what he left, and nothing else.</summary>
public sealed class WonRoomTests : RealBonusRoom
{
    private const int NoseForCrates = 4, BlockedDoors = 10;

    /// <summary>A curse bars doors from the next room on, and the door that it has barred stays so when it is washed off.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_curse_that_came_or_went_in_a_room_changes_its_doors_or_what_lies_in_it(bool goes)
    {
        Enter("Ground 0");
        if (goes)
            Curse();
        do
        {
            GuaranteedRandom.Counters[MapRoomGeneratorModule.BLOCKED_DOOR_RANDOM_ID] = 0.01f; // the next roll hits in any case
            LeaveRoom();
            ClearRoom();
        } while (World.All<EndPortal>().Count < 2);

        Assert.Equal(goes, World.All<EndPortal>().Exists(door => door.IsBlocked));
        if (goes)
            Curses.CleanseCurse(BlockedDoors);
        else
            Curse();
        Curses.TryCorrupt(1);
        ComeBackToTheSame();

        static void Curse() => Curses.AddCurse(Get<CurseService>().GetCurse(BlockedDoors), show: false);
    }

    [Fact]
    public void A_wheel_that_has_turned_once_still_offers_its_second_spin_and_only_that()
    {
        Enter("Roulette");
        for (var spin = 0; spin < 2; spin++)
        {
            World.First<OpenRouletteRegion>()!.DebugSpin(spin);
            ComeBackToTheSame();
        }
    }

    /// <summary>Also the one that only a nose for crates finds.</summary>
    [Fact]
    public void Crates_that_were_broken_are_gone_and_the_others_can_still_be_broken()
    {
        Begin(new Outing(3));
        Get<PlayerPerksService>().GetPerkByID(NoseForCrates)!.CurrentLevel.Value = 0;
        GoOn(Outing.To("Quick hands"));
        var activity = World.First<MapRoomActivityController>()!;
        Host.Until(() => activity.IsRunning);
        var crates = World.All<DestructibleMapObject>();
        Assert.Equal("Barrel", crates[0].Object.Name);
        crates[..3].ForEach(crate => crate.GetHit(new Hit(null, default, default, 99), out _));
        activity.SetPoints(activity.PointsMax / 2); // one chest stays locked, and is still there
        activity.Finish();
        ComeBackToTheSame();
        ComeBackToTheSame();
    }

    [Theory]
    [InlineData("Altar")]
    [InlineData("Relic altar")]
    [InlineData("Grindstone")]
    [InlineData("Cleansing altar")]
    [InlineData("Trainer")]
    [InlineData("Well")]
    [InlineData("Treasure")]
    [InlineData("Skulls")]
    public void What_the_hero_has_left_waits_for_him(string piece)
    {
        Enter(piece);
        ComeBackToTheSame();
    }

    /// <summary>Its chests open by themselves, some of them only a moment after the victory is on the disk. Whoever is cut off then gets them later.</summary>
    [Theory]
    [InlineData("Wave after wave", 20)]
    [InlineData("Wave after wave", 0)]
    [InlineData("Hold the lamp", 9)]
    public void Each_prize_of_a_trial_is_handed_out_once(string piece, int points)
    {
        const int pointsPerPrize = 10;
        Begin(new Outing(3) { Piece = piece });
        LetTheHeroEndureAll();
        var activity = World.First<MapRoomActivityController>()!;
        Host.Until(() => activity.IsRunning);
        List<int> opened = [];
        Watch();
        activity.SetPoints(points);
        activity.StopSpawning();
        Host.Until(() =>
        {
            Win();
            return WonRoom.Is(Get<AdventureService>().Data!.WaveID);
        }, limit: 20);
        var owed = activity.Points.Value / pointsPerPrize;
        for (var time = 0; time < 2; time++)
        {
            Resume(isKilled: true);
            Watch();
            Wait(6);
        }

        Assert.InRange(owed, 1, 3);
        Assert.Equal(owed, opened.Count);
        Assert.Distinct(opened);

        void Watch() => ChestModule.OnOpened += chest => opened.Add(chest.LootModule!.Seed);
    }

    private void ComeBackToTheSame()
    {
        Host.Until(() => Get<MapEventsModule>().IsRoomCleared && Get<CollectItemsModule>().HasAll, limit: 20);
        Wait(1);
        var left = Look();
        Resume();
        Host.Until(() => Get<MapEventsModule>().IsRoomCleared, limit: 3);
        Assert.Equal(left, Look());
    }

    /// <summary>Each door, each thing that still holds something, with the seed of what it holds, and all else that gives something once.</summary>
    private static IEnumerable<string> Look() =>
    [
        .. World.All<EndPortal>().Select(door => $"door at {door.Object.Position:N0}, {(door.IsOpen ? "open" : "barred")}"),
        .. World.All<LootModule>().FindAll(loot => !loot.IsTaken)
            .Select(loot => $"{loot.Object.Name} {loot.Seed}, {(CanBreak(loot.Object) ? "to be broken" : "whole")}"),
        .. World.All<IGift>().FindAll(gift => !gift.IsTaken).Select(gift => gift.GetType().Name),
        .. World.All<OpenRouletteRegion>().SelectMany(wheel => (string[])
            [$"first spin {wheel.FirstSpinSeed} {wheel.CanFirstSpin}", $"second spin {wheel.SecondSpinSeed} {wheel.CanSecondarySpin}"]),
    ];

    private static bool CanBreak(SceneObject thing) => thing.Get<DestructibleMapObject>()?.CanBeHit(null) == true;
}
