using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Run;

public class FirstChoiceTests
{
    private const int PackedLunch = 6;

    [Fact]
    public void Whoever_has_earned_it_picks_a_power_up_once_the_first_room_is_ready()
    {
        using var host = new TestHost();
        Past.Beginner.Save(host);
        Past.StartGame();
        host.Until(() => Scenes.Active == GameScenes.MainMenu && ScreenFader.LoadingDone);
        Get<PlayerPerksService>().GetPerkByID(PackedLunch)!.CurrentLevel.Value = 0;
        World.First<WorldPageView>()!.UI_PlayClick();
        host.Until(() => Scenes.Active == GameScenes.Run && Workflow.Instance.State == WorkflowState.Done);
        host.Until(() => Get<WindowManager>().IsFocusedWindow(Windows.PowerUpSelection), limit: 10);
        host.Until(() => ScreenFader.LoadingDone, limit: 2);

        var offered = RunScreens.Get<PowerUpSelectionController>()!.PowerUps.Value[0];
        World.First<PowerUpSelectionView>()!.Object.GetBelow<SelectableController>(inactiveToo: false).First().Turn();
        host.Until(() => Get<WindowManager>().FocusedWindow is null, limit: 2);
        Assert.Contains(offered, Get<PowerUpModule>().ActiveIDs);
    }

    private static T Get<T>() where T : class => Workflow.Instance.DIContainer.Get<T>()!;
}
