using Quendal.Content;
using Quendal.Engine;
using Quendal.Engine.Desktop;

CultureData.Check();
if (args is ["--version"])
{
    Console.WriteLine($"Quendal {Host.Version}");
    return 0;
}

_ = Precompiler.Begin(GameScenes.Code);
using var signals = new EndSignals();
using var claim = new FolderClaim();
if (claim.IsRefused)
    Host.Fail("Quendal is already running.", FailureCause.SecondInstance);
else
    LogFile.Open();

using var game = DesktopGame.Open("Quendal");
if (game == null)
    return DesktopGame.NoDisplay;
game.Icon = Icons.Lantern;
game.FailureScreen = FailureScreen.Build;
GameScenes.Define();
Scenes.Load(GameScenes.Terms);
game.Run();
return Host.ExitCode;
