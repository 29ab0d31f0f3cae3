using System.Collections.Concurrent;
using System.Diagnostics;

namespace Executable.Tests;

/// <summary>A player's machine: a user folder of its own, and the published game to start on it.</summary>
internal sealed class Machine : IDisposable
{
    /// <summary>Only a game that hangs uses it up: on a crowded machine a start has taken twenty times as long as usual.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(10);

    private readonly string _home = Directory.CreateTempSubdirectory("quendal-machine").FullName;
    private readonly List<Process> _started = [];

    /// <summary>What the games, and the libraries below them, wrote beside the log.</summary>
    private readonly ConcurrentQueue<string?> _errors = [];

    private string _game = Published.Folder!;

    public Machine() => Directory.CreateDirectory(InFolder(""));

    public Dictionary<string, string> Variables { get; } = [];

    public string Log => File.Exists(InFolder(LogFile.Name)) ? File.ReadAllText(InFolder(LogFile.Name)) : "";

    public static void Run(string program, params string[] arguments)
    {
        using var process = Process.Start(program, arguments);
        process.WaitForExit();
        Assert.Equal(0, process.ExitCode);
    }

    /// <summary>In the user folder.</summary>
    public string InFolder(string name) => Path.Combine(_home, "Quendal", name);

    /// <summary>From now on a copy of the game is started. Returns its folder of assets, to be damaged.</summary>
    public string InstallCopy()
    {
        _game = Path.Combine(_home, "Game");
        Run("cp", "-r", Published.Folder!, _game);
        return Path.Combine(_game, "assets");
    }

    public Process Start()
    {
        // a shell that runs the tests in the background passes ignored signals on to its children
        var start = new ProcessStartInfo("env", ["--default-signal", Path.Combine(_game, "Quendal")]) { RedirectStandardError = true };
        start.Environment["XDG_DATA_HOME"] = _home;
        foreach (var (name, value) in Variables)
            start.Environment[name] = value;
        var game = Process.Start(start)!;
        game.ErrorDataReceived += (_, line) => _errors.Enqueue(line.Data);
        game.BeginErrorReadLine();
        _started.Add(game);
        return game;
    }

    /// <summary>Starts the game and waits until it is in a scene: a new player has his first save then, any other a fresh backup.</summary>
    public Process Play()
    {
        var sign = InFolder(File.Exists(InFolder("Save/Data.save")) ? "Save/Data_backup.save" : "Save/Data.save");
        if (File.Exists(sign))
            File.Delete(sign);
        var game = Start();
        Until(() => game.HasExited || File.Exists(sign));
        Assert.False(game.HasExited, Log);
        return game;
    }

    /// <summary>Waits for it, but not for games that have all ended.</summary>
    public void Until(Func<bool> happened)
    {
        var hasHappened = false;
        SpinWait.SpinUntil(() => (hasHappened = happened()) || _started.TrueForAll(game => game.HasExited), Patience);
        if (hasHappened || happened())
            return;
        var ends = string.Join(", ", _started.Select(game => game.HasExited ? $"ended with {game.ExitCode}" : "runs"));
        Assert.Fail($"Nothing came of it. The game {ends}. The log:\n{Log}\nBeside the log:\n{string.Join('\n', _errors)}");
    }

    /// <summary>Returns the exit code.</summary>
    public int End(Process game, string signal = "TERM")
    {
        Run("sh", "-c", $"kill -s {signal} {game.Id}");
        Until(() => game.HasExited);
        return game.ExitCode;
    }

    public void Dispose()
    {
        foreach (var game in _started)
        {
            game.Kill();
            game.WaitForExit();
            game.Dispose();
        }

        Directory.Delete(_home, recursive: true);
    }
}
