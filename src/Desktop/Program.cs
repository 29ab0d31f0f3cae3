using Quendal.Content;
using Quendal.Engine;
using Quendal.Engine.Desktop;

// the song takes a moment to write: it is ready when the menu is
Songs.Menu.Prepare();
using var game = DesktopGame.Open("Quendal");
if (game == null)
    return DesktopGame.NoDisplay;
game.FailureScreen = FailureScreen.Build;
GameScenes.Define();
Scenes.Load(GameScenes.Terms);
game.Run();
return Host.ExitCode;
