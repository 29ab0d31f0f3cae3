/*
 * Plays the real game with the analytics file switched on and compares the names of the events, in
 * order, with what was played. The AnalyticsFile keeps its place, so each call of NewEvents
 * returns only what was written since the last one, and a call whose result is dropped clears away
 * what came before the part under test. Events that depend on chance, or whose place is not fixed,
 * are filtered out before the comparison; selected events are then checked for their values too.
 */
using Playing;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Telemetry;
using Quendal.UI;
using static Game.Tests.Online.AnalyticsFile;

namespace Game.Tests.Online;

/// <summary>What the real game writes into the analytics file.</summary>
public sealed class AnalyticsTests : Run.RealBonusRoom
{
    /// <summary>
    /// One pass through the loader, in order. A start has app_open before it, a reload within the
    /// running game does not.
    /// </summary>
    private const string Loading = "Loading_CloudSave_Synchronize Loading_Services_Completed loadingLoadNextSceneStarted loadingLoadNextSceneCompleted "
        + "LoaderLoadingEnded loadingLoadNextSceneActivated";

    /// <summary>
    /// Compared with the keys of an event joined by spaces, so the order of these names counts as
    /// well.
    /// </summary>
    private const string OfHero = "UserLevel HeroID HeroLevel DaysPlayed SessionsPlayed TotalPlayTime TotalMenuTime PerksBought PerkUpgradesBought "
        + "HeroesBought HeroUpgradesBought";

    private readonly AnalyticsFile _file = new();

    [Fact]
    public void A_first_run_is_told_room_by_room_also_when_it_is_left_and_continued()
    {
        Start(GameScenes.Run);
        var events = _file.NewEvents();
        // Single demands that this event is there exactly once; removing it leaves its place among
        // the others open.
        events.Remove(events.Single(e => e.Name == "SeasonEnded" && e["SeasonNumber"] == -1));
        Assert.Equal($"app_open {Loading} EnterDungeon EnterDungeon_1_0 AddPowerUp EnterRoom EnterTutorialRoom_0", Names(events));

        // Gives the room a playtime of at least the 3 seconds demanded below.
        Wait(3);
        ClearRoom();
        LeaveRoom();
        // Power-ups are left out here, so events[0] is ExitRoom, whose keys and values are checked
        // next.
        events = _file.NewEvents().FindAll(e => e.Name != "AddPowerUp");
        Assert.Equal("ExitRoom ExitTutorialRoom_0 EnterRoom EnterTutorialRoom_1", Names(events));
        Assert.Equal(
            $"{OfHero} Difficulty DungeonID DungeonPlaytime DungeonRoomsFinished DungeonFinishedBefore RoomID RoomPlaytime RoomHPBalance RoomCoinsEarned "
            + "RoomGemsEarned RoomLivesLost RoomPowerUpsAdded CurrentHP",
            string.Join(' ', events[0].Values.Keys));
        Assert.Equal(1, events[0]["DungeonRoomsFinished"]);
        Assert.InRange(events[0]["RoomPlaytime"], 3, 60);

        // The run is left in its second room. _file outlives the restart, so the next call begins
        // with the new session's app_open.
        Host.CloseWindow();
        Host.Restart();
        Start(GameScenes.Run);
        events = _file.NewEvents();
        Assert.Equal($"app_open {Loading} ContinueDungeon EnterRoom EnterTutorialRoom_1", Names(events.FindAll(e => e.Name != "AddPowerUp")));
        // Still the first day but the second session, with one room finished: going on with a run
        // does not start its count anew.
        Assert.Equal((1, 2, 1), (events[^2]["DungeonRoomsFinished"], events[^2]["SessionsPlayed"], events[^2]["DaysPlayed"]));
    }

    [Fact]
    public void Each_death_and_each_answer_to_it_is_told_once()
    {
        Past.Veteran.Save(Host);
        Start(GameScenes.MainMenu);
        new Outing(1).Begin();
        Host.Step();
        WaitFor(GameScenes.Run);
        // Drops what the start and the way into the run have written.
        _file.NewEvents();

        Die();
        World.First<GameDeathView>()!.UI_OnBuyButtonClicked();
        Wait(5);
        Die();
        Host.Until(() => Focused == Windows.GameResult); // the offer runs out
        // Daily quests may progress along the way and are no concern of this test.
        var events = _file.NewEvents().FindAll(e => !e.Name.StartsWith("DailyQuests", StringComparison.Ordinal));
        Assert.Equal("Death ReviveOffered ReviveBuy Death ReviveOffered ReviveCancelled ExitDungeon GameOver_1_0", Names(events));
        // Second from the end is ExitDungeon. It counts both deaths, also the one that was bought
        // off, and gives IsGameOver as text.
        Assert.Equal((2, "true"), (events[^2]["DungeonLivesLost"], events[^2].Values["IsGameOver"].GetString()));

        void Die()
        {
            // Waits for the death window, because both the purchase and the refusal need it open.
            Get<AttributesModule>(DIConstants.Player).Hits.Value = 0;
            Host.Until(() => Focused == Windows.GameDeath);
        }
    }

    [Fact]
    public void After_a_reload_nothing_is_told_or_counted_twice()
    {
        Past.Veteran.Save(Host);
        // Puts this session on a later day than the saved one, hence the 2 for DaysPlayed below.
        Host.Sleep(TimeSpan.FromDays(1));
        Start(GameScenes.MainMenu);
        _file.NewEvents();
        // Builds the services anew within the same process. Listeners left over from before would
        // double the events and counters checked below.
        QuendalApp.ReloadApp();
        Host.Step();
        WaitFor(GameScenes.MainMenu);
        Assert.Equal(Loading, Names(_file.NewEvents()));

        var counters = Get<AnalyticsPlatformService>().Analytics.Counters!;
        var (before, seconds) = (counters.TotalCounts.CoinsSpent, counters.TotalCounts.MenuTime);
        // Spending coins writes no event of its own here; it shows only in the counter.
        Get<ProductService>().RemoveProduct(ProductID.Coins, 30);
        Get<HeroService>().Unlock(2);
        Get<DailyQuestChestsSystem>().AddPoints(20);
        Manager.Open(MainMenuWindows.MagicChest);
        Wait(3);
        var events = _file.NewEvents();
        Assert.Equal("HeroUnlocked HeroSkinUnlocked DailyQuestsChestsAddPoints MagicChestOnShowed", Names(events));
        Assert.Equal((2, 2, 1, 2), (events[0]["SessionsPlayed"], events[0]["DaysPlayed"], events[0]["HeroesBought"], events[0]["UnlockedHeroID"]));
        // Three seconds of waiting count as three, and 30 coins as 30; counted twice they would be
        // 6 and 60.
        Assert.Equal((30, 3), (counters.TotalCounts.CoinsSpent - before, counters.TotalCounts.MenuTime - seconds));
    }

    [Fact]
    public void Both_spins_of_the_wheel_are_told_when_they_are_offered_and_when_they_are_taken()
    {
        Enter("Roulette");
        // Switched on only inside the room, so that the file begins with the wheel.
        Host.Set(Setting, Name);
        WalkUpTo<OpenRouletteRegion>();
        Host.Until(() => Focused == MainMenuWindows.Rewards);
        Accept();
        Wait(0.6f);
        // The second spin is paid for with an advert, hence the impression between its offer and
        // its claim.
        Click("ui/roulette_spin");
        Host.Until(() => Focused == MainMenuWindows.Rewards, limit: 30);
        Accept();
        Assert.Equal(
            "RouletteFirstSpinOffered RouletteFirstSpinClaimed RouletteSecondSpinOffered custom_ad_impression RouletteSecondSpinClaimed "
            + "RouletteSecondSpinClaimedAd",
            Names(_file.NewEvents()));
    }

    [Fact]
    public void A_first_hour_is_told_in_order_and_each_thing_once()
    {
        var hour = new FirstHour(InputDevice.Mouse, Host.Sleep);
        Host.Set(Setting, Name);
        Past.StartGame();
        for (var frames = 0; !FirstHour.IsOver; frames++)
        {
            // A player who gets stuck fails the test here instead of keeping it running for ever.
            Assert.True(frames < 45_000);
            hour.Turn();
            Host.Step();
        }

        // Room 0 gives "EnterRoom EnterTutorialRoom_0 ExitRoom ExitTutorialRoom_0", and so on up
        // to room 3.
        var rooms = string.Join(' ', Enumerable.Range(0, 4).Select(room => $"EnterRoom EnterTutorialRoom_{room} ExitRoom ExitTutorialRoom_{room}"));
        const string lostRun = "EnterDungeon EnterDungeon_2_0 Death ReviveOffered ReviveCancelled ExitDungeon GameOver_2_0";
        var events = _file.NewEvents().SkipWhile(e => e.Name != "EnterDungeon").Where(IsCertain);
        // One finished run of dungeon 1, two lost ones in dungeon 2, then the first perk. The
        // rooms of dungeon 2 are missing because IsCertain leaves them out.
        Assert.Equal(
            $"EnterDungeon EnterDungeon_1_0 {rooms} ExitDungeon ExitDungeon_1_0 {lostRun} {lostRun} PerkBoughtUpgraded",
            Names(events));

        // what he picks up, and how far he gets before he is beaten, is up to the dice
        static bool IsCertain(Event e) => e.Name switch
        {
            "AddPowerUp" or "DailyQuestsChestsAddPoints" => false,
            "EnterRoom" or "ExitRoom" => e["DungeonID"] == 1,
            _ => true,
        };
    }

    private void Start(string scene)
    {
        // Has to come before the start, or app_open and the events of loading would not be in the
        // file.
        Host.Set(Setting, Name);
        Past.StartGame();
        WaitFor(scene);
    }
}
