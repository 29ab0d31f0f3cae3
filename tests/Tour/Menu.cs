using Quendal.Content;
using Quendal.Core;

namespace Tour;

/// <summary>The game as a player starts it, up to the main menu.</summary>
internal sealed class Menu : Stop
{
    public override void Visit(Guide guide)
    {
        GameScenes.Define();
        Scenes.Load(GameScenes.Terms);
        guide.Run(0.1f);
        guide.Until(() => Scenes.Active == GameScenes.MainMenu && Workflow.Instance.State == WorkflowState.Done);
        guide.Run(2);
        guide.Picture();
    }
}
