/*
 * Defines the scenes, loads the terms scene and runs until the main menu is active and its
 * workflow done. It then takes a picture of the menu and of three windows. Window closes what it
 * opened and runs 0.4 s, so that the next one opens over the bare menu.
 */
using Quendal.Content;
using Quendal.Core;
using Quendal.UI;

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
        Window(guide, MainMenuWindows.Dungeons);
        Window(guide, MainMenuWindows.GameDifficulty);
        Window(guide, "Quit");
    }

    private static void Window(Guide guide, string window)
    {
        Workflow.Instance.DIContainer.Get<WindowManager>()!.Open(window);
        guide.Run(0.6f);
        guide.Picture(window.ToLowerInvariant());
        SceneParts.CloseWindow();
        guide.Run(0.4f);
    }
}
