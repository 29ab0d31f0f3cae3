/*
 * Prepares the process, answers a request for the version without opening a window, and otherwise
 * defines the scenes and runs the game until it ends. When the folder is already claimed, the
 * failure is reported and the profile, the log and the early loading are left out.
 */
using Quendal.Content;
using Quendal.Engine.Desktop;

NativeHeap.Limit();
CultureData.Check();
if (args is ["--version"])
{
    Console.WriteLine($"Quendal {Host.Version}");
    return 0;
}

using var signals = new EndSignals();
using var claim = new FolderClaim();
if (claim.IsRefused)
{
    Host.Fail("Quendal is already running.", FailureCause.SecondInstance);
}
else
{
    StartProfile.Begin();
    LogFile.Open();
    GameScenes.GetAhead();
}

using var game = DesktopGame.Open("Quendal", () => FailureTexts.OfPlayer.Driver);
if (game is null)
    return DesktopGame.NoDisplay;
game.Icon = Icons.Lantern;
game.FailureScreen = FailureScreen.Build;
game.SceneShown += EndStart;
GameScenes.Define();
GuildNotices.MakeOptional();
Scenes.Load(GameScenes.Terms);
game.Run();
return Host.ExitCode;

void EndStart(string scene)
{
    if (scene is not (GameScenes.MainMenu or GameScenes.Run))
        return;
    // Unsubscribes first, so that the warming up happens once, at the first main menu or run.
    game.SceneShown -= EndStart;
    HeadStart.Warm(StartProfile.End, () => Precompiler.Begin(GameScenes.Code), StartProfile.Seal, GameScenes.FindMembersOfModules);
}
