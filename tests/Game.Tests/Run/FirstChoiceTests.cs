/*
 * Starts the game in a TestHost from a saved beginner and checks the power-ups that are offered
 * before the first wave. One test goes through the main menu, in one case saves, kills the host
 * and starts again, then picks a card and waits for creatures. The other begins several outings
 * and compares the cards drawn. Scenes and rooms are awaited before their services are read.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Run;

public class FirstChoiceTests
{
    private const int PackedLunch = 6;

    private static int Creatures => World.All<EnemyCharacter>().Count(one => !one.IgnoreSpawnCount);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_has_earned_it_picks_a_power_up_in_an_empty_room_and_then_the_first_wave_comes(bool isContinued)
    {
        using var host = new TestHost();
        Past.Beginner.Save(host);
        Past.StartGame();
        host.Until(() => Scenes.Active == GameScenes.MainMenu && ScreenFader.LoadingDone);
        Get<PlayerPerksService>().GetPerkByID(PackedLunch)!.CurrentLevel.Value = 0;
        World.First<WorldPageView>()!.UI_PlayClick();
        AwaitChoice();
        if (isContinued)
        {
            SaveSystem.Save();
            host.Kill();
            Past.StartGame();
            host.Until(() => Outing.CanBegin);
            Scenes.Load(GameScenes.Run);
            AwaitChoice();
        }

        // Read before the card is turned, while the choice is still open, to be compared with the
        // active power-ups afterwards.
        var offered = RunScreens.Get<PowerUpSelectionController>()!.PowerUps.Value[0];
        World.First<PowerUpSelectionView>()!.Object.GetBelow<SelectableController>(inactiveToo: false).First().Turn();
        host.Until(() => Get<WindowManager>().FocusedWindow is null, limit: 2);
        Assert.Contains(offered, Get<PowerUpModule>().ActiveIDs);
        Assert.Equal(0, Creatures);
        host.Until(() => World.All<EnemySpawner>().Exists(place => place.IsAnnounced), limit: 1);
        host.Until(() => Creatures > 0, limit: 2);
        Assert.Equal(0, World.First<GainedPowerupView>()!.Object.Get<FadeGroup>()!.Opacity); // he has just read it, and now he looks who comes

        void AwaitChoice()
        {
            host.Until(() => Scenes.Active == GameScenes.Run && Workflow.Instance.State == WorkflowState.Done);
            var seen = 0f;
            host.Until(() =>
            {
                Assert.Equal(0, Creatures);
                // Adds up only the time in which the room is prepared and the choice is not yet
                // focused, so loading does not count towards the 0.8 to 1.5 seconds.
                seen += MapEventsModule.IsRoomPrepared ? Clock.Delta : 0;
                return Get<WindowManager>().IsFocusedWindow(Windows.PowerUpSelection);
            }, limit: 10);
            Assert.InRange(seen, 0.8f, 1.5f);
            host.Until(() => ScreenFader.LoadingDone, limit: 2);
        }
    }

    /// <summary>Each begins from the same save, and with the same dice.</summary>
    [Fact]
    public void Each_hero_begins_with_cards_of_his_own_and_no_run_with_those_of_the_last()
    {
        List<string> first = [.. new[] { 1, 2, 3 }.Select(hero => string.Join(' ', Begin(new Outing(4, Hero: hero) { Run = 5 }).Single()))];
        Assert.Equal(3, first.Distinct().Count());
        // Heroes alternate 1, 2, 1, 2 while Run goes 0, 0, 1, 1, 2, 2, so neighbours in the list
        // differ in hero, and from the second to the third also in Run.
        var runs = Begin([.. Enumerable.Range(0, 6).Select(run => new Outing(4, Hero: 1 + run % 2) { Run = run / 2 })]);
        for (var i = 1; i < runs.Count; i++)
            Assert.Empty(runs[i].Intersect(runs[i - 1]));

        static List<int[]> Begin(params Outing[] outings)
        {
            using var host = new TestHost();
            Past.Beginner.Save(host);
            Past.StartGame();
            host.Until(() => Outing.CanBegin);
            // The spread fills the list before the host is disposed; a lazy sequence would run its
            // outings too late.
            return [.. outings.Select(outing =>
            {
                outing.Begin();
                host.Step();
                host.Until(() => Scenes.Active == GameScenes.Run && MapEventsModule.IsRoomPrepared);
                Get<PowerUpModule>().TriggerDrawNewPowerUp(3);
                return RunScreens.Get<PowerUpSelectionController>()!.PowerUps.Value.Select(card => card.ID).ToArray();
            })];
        }
    }

    private static T Get<T>() where T : class => Workflow.Instance.DIContainer.Get<T>()!;
}
