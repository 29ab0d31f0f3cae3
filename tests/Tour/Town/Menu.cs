/*
 * Walks the way of a player from the main menu into a run, taking pictures as it goes. Window
 * opens, pictures and closes one window at a time, so that the next starts from the bare menu.
 */
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Tour;

/// <summary>The game as a player starts it: the main menu, its windows, and the way into a run.</summary>
internal sealed class Menu : Stop
{
    public override void Visit(Guide guide)
    {
        guide.Town(Past.Beginner);
        guide.Run(0.5f);
        guide.Picture();
        guide.Picture("square", 1240, 1200);
        guide.Picture("widest", 2304, 720);
        Window(guide, MainMenuWindows.Dungeons);
        Window(guide, MainMenuWindows.GameDifficulty);
        Window(guide, MainMenuWindows.Settings);
        Window(guide, "Quit");

        World.First<WorldPageView>()!.UI_PlayClick();
        // The active scene alone is not enough: the picture must also wait until the loading
        // screen is done.
        guide.Until(() => Scenes.Active == GameScenes.Run && ScreenFader.LoadingDone);
        guide.Run(1);
        guide.Picture("run");
    }

    private static void Window(Guide guide, string window)
    {
        Session.Get<WindowManager>().Open(window);
        guide.Run(0.6f);
        // The window's own name in lower case becomes the picture's name.
        guide.Picture(window.ToLowerInvariant());
        Guide.CloseWindow();
        guide.Run(0.4f);
    }
}
