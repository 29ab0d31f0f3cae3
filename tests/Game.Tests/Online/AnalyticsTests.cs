using System.Text.Json;
using Playing;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Game.Tests.Online;

/// <summary>What the real game writes into the analytics file.</summary>
public sealed class AnalyticsTests : Run.RealOuting
{
    private const string Loading = "Loading_CloudSave_Synchronize Loading_Services_Completed loadingLoadNextSceneStarted loadingLoadNextSceneCompleted "
        + "LoaderLoadingEnded loadingLoadNextSceneActivated";

    private const string OfHero = "UserLevel HeroID HeroLevel DaysPlayed SessionsPlayed TotalPlayTime TotalMenuTime PerksBought PerkUpgradesBought "
        + "HeroesBought HeroUpgradesBought";

    private int _read;

    [Fact]
    public void A_first_run_is_told_room_by_room_also_when_it_is_left_and_continued()
    {
        Start(GameScenes.Run);
        var events = NewEvents();
        events.Remove(events.Single(e => e.Name == "SeasonEnded" && e["SeasonNumber"] == -1));
        Assert.Equal($"app_open {Loading} EnterDungeon EnterDungeon_1_0 AddPowerUp EnterRoom EnterTutorialRoom_0", Names(events));

        Wait(3);
        ClearRoom();
        LeaveRoom();
        events = NewEvents().FindAll(e => e.Name != "AddPowerUp");
        Assert.Equal("ExitRoom ExitTutorialRoom_0 EnterRoom EnterTutorialRoom_1", Names(events));
        Assert.Equal(
            $"{OfHero} Difficulty DungeonID DungeonPlaytime DungeonRoomsFinished DungeonFinishedBefore RoomID RoomPlaytime RoomHPBalance RoomCoinsEarned "
            + "RoomGemsEarned RoomLivesLost RoomPowerUpsAdded CurrentHP",
            string.Join(' ', events[0].Values.Keys));
        Assert.Equal(1, events[0]["DungeonRoomsFinished"]);
        Assert.InRange(events[0]["RoomPlaytime"], 3, 60);

        Host.CloseWindow();
        Host.Restart();
        Start(GameScenes.Run);
        events = NewEvents();
        Assert.Equal($"app_open {Loading} ContinueDungeon EnterRoom EnterTutorialRoom_1", Names(events.FindAll(e => e.Name != "AddPowerUp")));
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
        NewEvents();

        Die();
        World.First<GameDeathView>()!.UI_OnBuyButtonClicked();
        Wait(5);
        Die();
        Host.Until(() => Focused == Windows.GameResult); // the offer runs out
        var events = NewEvents().FindAll(e => !e.Name.StartsWith("DailyQuests", StringComparison.Ordinal));
        Assert.Equal("Death ReviveOffered ReviveBuy Death ReviveOffered ReviveCancelled ExitDungeon GameOver_1_0", Names(events));
        Assert.Equal((2, "true"), (events[^2]["DungeonLivesLost"], events[^2].Values["IsGameOver"].GetString()));

        void Die()
        {
            Get<AttributesModule>(DIConstants.Player).Hits.Value = 0;
            Host.Until(() => Focused == Windows.GameDeath);
        }
    }

    [Fact]
    public void After_a_reload_nothing_is_told_or_counted_twice()
    {
        Past.Veteran.Save(Host);
        Host.Sleep(TimeSpan.FromDays(1));
        Start(GameScenes.MainMenu);
        NewEvents();
        QuendalApp.ReloadApp();
        Host.Step();
        WaitFor(GameScenes.MainMenu);
        Assert.Equal(Loading, Names(NewEvents()));

        var counters = Get<AnalyticsPlatformService>().Analytics.Counters!;
        var (before, seconds) = (counters.TotalCounts.CoinsSpent, counters.TotalCounts.MenuTime);
        Get<ProductService>().RemoveProduct(ProductID.Coins, 30);
        Get<HeroService>().Unlock(2);
        Get<DailyQuestChestsSystem>().AddPoints(20);
        Manager.Open(MainMenuWindows.MagicChest);
        Wait(3);
        var events = NewEvents();
        Assert.Equal("HeroUnlocked HeroSkinUnlocked DailyQuestsChestsAddPoints MagicChestOnShowed", Names(events));
        Assert.Equal((2, 2, 1, 2), (events[0]["SessionsPlayed"], events[0]["DaysPlayed"], events[0]["HeroesBought"], events[0]["UnlockedHeroID"]));
        Assert.Equal((30, 3), (counters.TotalCounts.CoinsSpent - before, counters.TotalCounts.MenuTime - seconds));
    }

    private static string Names(List<Event> events) => string.Join(' ', events.Select(e => e.Name));

    private void Start(string scene)
    {
        Host.Set("AnalyticsFile", "events.jsonl");
        Past.StartGame();
        WaitFor(scene);
    }

    /// <summary>Those written since it was last asked.</summary>
    private List<Event> NewEvents()
    {
        var lines = File.ReadAllLines(Path.Combine(Files.UserFolder, "events.jsonl"))[_read..];
        _read += lines.Length;
        return
        [
            .. lines.Select(line => JsonDocument.Parse(line).RootElement).Select(line => new Event(
                line.GetProperty("event").GetString()!,
                line.GetProperty("parameters").EnumerateObject().ToDictionary(parameter => parameter.Name, parameter => parameter.Value))),
        ];
    }

    private sealed record Event(string Name, Dictionary<string, JsonElement> Values)
    {
        public int this[string parameter] => Values[parameter].GetInt32();
    }
}
