using Quendal.Engine;
using Quendal.Engine.Desktop;

using var game = DesktopGame.Open("Quendal", 1280, 720, GraphicsSettings.High);
if (game == null)
    return DesktopGame.NoDisplay;
game.Run();
return Host.ExitCode;
