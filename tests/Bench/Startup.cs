using System.Diagnostics;
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Engine.Desktop;

namespace Bench;

/// <summary>How long a returning player waits for the main menu. It is measured in a process of its own, in which nothing has run before.</summary>
internal sealed class Startup : Bench
{
    private const string FolderSetting = "QUENDAL_BENCH_FOLDER";

    public override string Name => "startup";

    private static double Passed => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;

    public override void Run()
    {
        if (Environment.GetEnvironmentVariable(FolderSetting) is { } folder)
        {
            Measure(folder);
            return;
        }

        using var host = new TestHost();
        Past.Veteran.Save(host);
        var start = new ProcessStartInfo("dotnet", [typeof(Startup).Assembly.Location, Name]) { Environment = { [FolderSetting] = Files.UserFolder } };
        Process.Start(start)!.WaitForExit();
    }

    private void Measure(string folder)
    {
        Files.UserFolder = folder;
        var runtime = Passed;
        Songs.Menu.Prepare();
        using var game = DesktopGame.Open("Quendal");
        if (game == null)
            return;
        Print("The program runs after", $"{runtime:N2} s");
        Print("The window is open after", $"{Passed:N2} s");
        Past.StartGame();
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
    }
}
