using System.Diagnostics;
using Playing;
using Quendal.Content;

namespace Bench;

/// <summary>
/// How long a returning player waits for the main menu: the real executable is started three times, until its log says so. The published game is
/// measured too when QUENDAL_PUBLISHED names its folder. On Linux only, where the game can be given another user folder.
/// </summary>
internal sealed class Startup : Bench
{
    private const int Starts = 3;

    public override string Name => "startup";

    public override void Run()
    {
        using var built = new Budget("start to main menu", 2, "s");
        using var published = new Budget("the same, published (QUENDAL_PUBLISHED)", 1.6, "s");
        if (!OperatingSystem.IsLinux())
            return;

        var home = Directory.CreateTempSubdirectory("Quendal bench");
        SaveIn(home.CreateSubdirectory("Quendal"));
        Measure(built, home, "dotnet", Path.Combine(AppContext.BaseDirectory, "Quendal.Desktop.dll"));
        if (Host.Setting("Published") is { } folder)
            Measure(published, home, Path.Combine(folder, "Quendal"));
        home.Delete(recursive: true);
    }

    private static void SaveIn(DirectoryInfo folder)
    {
        using var host = new TestHost();
        Past.Veteran.Save(host);
        foreach (var file in Directory.GetFiles(Files.UserFolder, "*", SearchOption.AllDirectories))
            Files.WriteWhole(Path.Combine(folder.FullName, Path.GetRelativePath(Files.UserFolder, file)), Files.ReadWhole(file));
    }

    private static void Measure(Budget budget, DirectoryInfo home, params string[] command)
    {
        var starts = Enumerable.Range(0, Starts).Select(_ => Start(home, command)).ToList();
        var (seconds, thread) = starts.MinBy(start => start.Seconds);
        budget.Add($"best of {string.Join(", ", starts.Select(start => $"{start.Seconds:N2}"))}", seconds, $"{thread:N2} s of the thread");
    }

    private static (double Seconds, double Thread) Start(DirectoryInfo home, string[] command)
    {
        var begin = Stopwatch.GetTimestamp();
        var start = new ProcessStartInfo(command[0], command[1..]) { RedirectStandardError = true, Environment = { ["XDG_DATA_HOME"] = home.FullName } };
        using var game = Process.Start(start)!;
        using var patience = new Timer(_ => game.Kill(), null, TimeSpan.FromMinutes(1), Timeout.InfiniteTimeSpan);
        while (game.StandardError.ReadLine() is { } line)
        {
            if (line != $"Scene {GameScenes.MainMenu} is shown")
                continue;
            var seconds = Stopwatch.GetElapsedTime(begin).TotalSeconds;
            var thread = game.Threads.Cast<ProcessThread>().First(one => one.Id == game.Id).TotalProcessorTime.TotalSeconds;
            // like a player, who stays for a moment: the game notes what its next start needs
            Thread.Sleep(500);
            game.Kill();
            game.WaitForExit();
            return (seconds, thread);
        }
        throw new InvalidOperationException("The game did not show the main menu.");
    }
}
