using Quendal.Content;
using Quendal.Core;

namespace Game.Tests.Content;

public class FirstStartTests
{
    [Fact]
    public void The_game_leads_from_its_first_start_into_the_main_menu()
    {
        using var host = new TestHost();
        GameScenes.Define();
        host.Load(GameScenes.Terms);
        host.Until(() => Scenes.Active == GameScenes.MainMenu && Workflow.Instance.State == WorkflowState.Done);
        Assert.False(SaveSystem.Disabled);

        // the curtain opens: until then nothing can be pressed
        host.Until(() => World.First<Cover>()!.Opacity == 0, limit: 3);
        Assert.Equal(Songs.Menu, World.First<AmbientMusicPlayer>()!.Object.Get<SoundSource>()!.Clip);
    }
}
