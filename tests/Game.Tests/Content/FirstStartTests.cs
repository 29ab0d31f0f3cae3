/*
 * Starts the whole game on a test host and follows the scenes, once without any save and once with
 * that of a beginner.
 */
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Dungeon;

namespace Game.Tests.Content;

public class FirstStartTests
{
    [Fact]
    public void A_newcomer_begins_in_the_first_dungeon_and_goes_on_there_until_he_has_seen_its_end()
    {
        using var host = new TestHost();
        // The second round starts after the window was closed in the unfinished first dungeon, and
        // must lead there again and not to the menu.
        for (var start = 0; start < 2; start++)
        {
            GameScenes.Define();
            host.Load(GameScenes.Terms);
            host.Until(() => MapEventsModule.IsRoomPrepared);
            Assert.Equal((GameScenes.Run, 1), (Scenes.Active, Workflow.Instance.DIContainer.Get<MapDataModule>()!.CurrentDungeon.ID));
            host.CloseWindow();
            host.Restart();
        }
    }

    [Fact]
    public void The_game_leads_into_the_main_menu()
    {
        using var host = new TestHost();
        // Saved before the game starts, so that it finds this past when it loads.
        Past.Beginner.Save(host);
        Past.StartGame();
        host.Until(() => Scenes.Active == GameScenes.MainMenu && Workflow.Instance.State == WorkflowState.Done);
        Assert.False(SaveSystem.Disabled);

        // the curtain opens: until then nothing can be pressed
        host.Until(() => World.First<Cover>()!.Opacity == 0, limit: 3);
        Assert.Equal(Songs.Menu, World.First<AmbientMusicPlayer>()!.Object.Get<SoundSource>()!.Clip);
    }
}
