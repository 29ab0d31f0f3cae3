using System.Diagnostics;
using System.Numerics;

namespace Executable.Tests;

/// <summary>
/// Somebody at a laptop whose display counts everything half as large again, with a window manager. It is a virtual screen of its own, and needs Xvfb, xrdb,
/// openbox and xdotool.
/// </summary>
internal sealed class Desk : IDisposable
{
    private readonly List<Process> _running = [];

    public Desk()
    {
        Display = ":" + Start("Xvfb", "-displayfd", "1", "-screen", "0", "1366x768x24", "-noreset").StandardOutput.ReadLine();
        Do("sh", "-c", "echo 'Xft.dpi: 144' | xrdb -nocpp");
        Start("openbox", "--sm-disable");
    }

    /// <summary>The name that the game has to be given.</summary>
    public string? Display { get; }

    /// <summary>The inner size of the game's window.</summary>
    public Vector2 WindowSize
    {
        get
        {
            var size = Window("getwindowgeometry").Split("Geometry:")[1].Split('x');
            return new Vector2(int.Parse(size[0]), int.Parse(size[1]));
        }
    }

    /// <summary>A click as short as a tap on a touchpad, so many pixels from the window's upper left corner.</summary>
    public void Click(Vector2 place) => Window("mousemove", "--window", "%1", $"{place.X:0}", $"{place.Y:0}", "click", "1");

    /// <summary>Holds the keys down together for a moment, and gives the game another for an answer. The window manager hears them first.</summary>
    public void Press(params string[] keys) => Do("xdotool", ["keydown", .. keys, "sleep", "0.2", "keyup", .. keys.Reverse(), "sleep", "1"]);

    /// <summary>Does something with the game's window, in the words of xdotool.</summary>
    public string Window(params string[] words) => Do("xdotool", ["search", "--onlyvisible", "--name", "^Quendal$", .. words]);

    public void Dispose()
    {
        foreach (var process in Enumerable.Reverse(_running))
        {
            process.Kill();
            process.WaitForExit();
            process.Dispose();
        }
    }

    private string Do(string program, params string[] arguments)
    {
        using var process = Begin(program, arguments);
        var answer = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return answer;
    }

    private Process Start(string program, params string[] arguments)
    {
        var process = Begin(program, arguments);
        _running.Add(process);
        return process;
    }

    private Process Begin(string program, string[] arguments)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["DISPLAY"] = Display;
        return Process.Start(start)!;
    }
}
