using Quendal.Engine;
using Quendal.Engine.Desktop;

using var game = DesktopGame.Open("Quendal");
if (game == null)
    return DesktopGame.NoDisplay;
game.Run();
return Host.ExitCode;
