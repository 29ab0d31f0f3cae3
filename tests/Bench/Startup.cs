using System.Diagnostics;
using Quendal.Content;
using Quendal.Core;
using Quendal.Engine.Desktop;

namespace Bench;

/// <summary>How long a player waits for the main menu. Only true as the first bench of a run.</summary>
internal sealed class Startup : Bench
{
    public override string Name => "startup";

    private static double Passed => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;

    public override void Run()
    {
        var folder = Directory.CreateTempSubdirectory("Quendal bench");
        Files.UserFolder = folder.FullName;
        var runtime = Passed;
        Songs.Menu.Prepare();
        using var game = DesktopGame.Open("Quendal");
        if (game == null)
            return;
        Print("The program runs after", $"{runtime:N2} s");
        Print("The window is open after", $"{Passed:N2} s");
        GameScenes.Define(newcomersBegin: GameScenes.MainMenu);
        Scenes.Load(GameScenes.Terms);
        while (Scenes.Active != GameScenes.Loader)
            game.Step();
        Print("The first picture is shown after", $"{Passed:N2} s");
        while (Scenes.Active != GameScenes.MainMenu)
            game.Step();
        Print("Data and services are there after", $"{Passed:N2} s");
        while (Workflow.Instance.State != WorkflowState.Done)
            game.Step();
        game.Step();
        Print("The main menu is drawn after", $"{Passed:N2} s");
        folder.Delete(recursive: true);
    }
}
