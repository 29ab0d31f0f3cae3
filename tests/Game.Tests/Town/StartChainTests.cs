/*
 * Follows a beginner through the chain of greetings in town, where a new level, the daily login,
 * an unfinished run and a piece of the story all wait for him. Leave prepares this state through
 * the services, and dismiss: false keeps the greetings for the tests to meet. They are then taken
 * slowly one by one, pressed away in haste, or covered by another window.
 */
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>Somebody comes to town for whom nearly everything waits at once.</summary>
public sealed class StartChainTests()
    : RealTown(Past.Beginner with { Dungeons = 2, Level = 3, Coins = 500, KnowsTheTown = false, More = Leave }, dismiss: false)
{
    [Fact]
    public void One_thing_greets_him_at_a_time_and_the_hand_comes_last()
    {
        List<string> greetings = [];
        // Ten rounds at most, so a chain that never reaches the pointing hand fails below instead
        // of hanging.
        for (var i = 0; i < 10 && Player.Pointed is null; i++)
        {
            Wait(1.5f);
            if (Focused is not { } window)
                continue;
            Assert.Single(Manager.OpenedWindows);
            greetings.Add(window);
            if (Manager.IsDialogOpened)
                GiveUpRun();
            else
                Back();
            // As long as the run exists, no play button may be within reach between two greetings.
            Assert.False(Runs.ExistAdventure && Playing.Hands.ButtonsFor("ui/play").Any(), $"Play lies open after {window}");
        }

        // LevelUp stands here once, although the available level was raised two above the current
        // one.
        Assert.Equal([Windows.LevelUp, MainMenuWindows.DailyLogin, WindowManager.DialogViewID, MainMenuWindows.Tale], greetings);
        Assert.IsType<MainStoryTutorialPart>(Get<TutorialService>().CurrentPart);
        Assert.False(Runs.ExistAdventure || Screen<MainMenuOnLoadedHandler>().LoadCycleDone);

        // as the rating window does when it closes
        var pointed = Player.Pointed;
        // The cycle is not done yet, so it can be started again; the hand must keep pointing at
        // the very same thing.
        Screen<MainMenuOnLoadedHandler>().HandleCycle();
        Host.Step();
        Assert.Same(pointed, Player.Pointed);
    }

    /// <summary>About two presses a second, as somebody does who has seen it all before.</summary>
    [Theory]
    [InlineData(0.4f)]
    [InlineData(0.5f)]
    public void Whoever_presses_on_through_the_greetings_goes_on_with_his_unfinished_run(float rhythm)
    {
        var run = Runs.Data;
        // Sixty presses are the limit, which is 24 seconds at a rhythm of 0.4 and 30 at 0.5.
        for (var presses = 0; Scenes.Active == GameScenes.MainMenu; presses++)
        {
            Assert.True(presses < 60, $"{Focused ?? "The town"} does not lead on");
            Tap("<Keyboard>/enter");
            Wait(rhythm);
        }

        Assert.Same(run, Runs.Data);
    }

    [Fact]
    public void Back_closes_a_window_that_came_over_his_question_but_not_the_question()
    {
        for (var i = 0; i < 10 && !Manager.IsDialogOpened; i++)
        {
            Dismiss();
            Wait(1.5f);
        }

        Open(Windows.GetMoreCoins);
        Back();
        Assert.Equal(WindowManager.DialogViewID, Focused);
    }

    // Experience is added in steps of 20 until the available level is two above the current one,
    // so the loop needs no knowledge of the level table.
    private static void Leave(DIContainer services)
    {
        var levels = services.Get<UserProfileService>()!.LevelSystem;
        var dungeons = services.Get<DungeonService>()!;
        while (levels.AvailableLevel < levels.CurrentLevel + 2)
            services.Get<ProductService>()!.AddProduct(ProductID.XPAccount, 20);
        services.Get<MagicChestService>()!.Full();
        services.Get<AdventureService>()!.CreateAdventure(dungeons.GetDungeon(2)!, difficulty: 0);
        services.Get<DungeonQuestService>()!.QuestSystem.GetQuest(QuestTutorialPart.EnterForestQuestID)!.SetState(QuestState.WaitingForReward);
    }
}
