/*
 * Drives the published game's window with real keys and clicks on a virtual screen of its own.
 * Desk provides the screen, the window manager and the input, while Machine starts the game and
 * reads its log and files. Where a town is needed, Town plays one without a window, and its save
 * is copied to the machine before the game starts. The tests follow the game by the scenes named
 * in its log, so each input waits for the scene it is meant for.
 */
using System.Numerics;
using Quendal.Data;

namespace Executable.Tests;

/// <summary>The published game's window, on a scaled display and among other windows.</summary>
public sealed class WindowTests : IDisposable
{
    /// <summary>
    /// Words for xdotool, where %1 is the window its search found. An empty list leaves the window
    /// as it opened.
    /// </summary>
    private static readonly Dictionary<string, string[]> Changes = new()
    {
        ["as it opens"] = [],
        ["resized"] = ["windowsize", "%1", "1000", "700"],
        ["in full screen"] = ["key", "F11"],
    };

    private readonly Desk _desk = new();
    private readonly Machine _machine = new();

    /// <summary>
    /// Start copies the variables into the new process, so the display has to be set before any
    /// game is started.
    /// </summary>
    public WindowTests() => _machine.Variables["DISPLAY"] = _desk.Display!;

    public static TheoryData<string> Windows => [.. Changes.Keys];

    private string Save => _machine.InFolder("Save/Data.save");

    public void Dispose()
    {
        // The games go first, while the screen they draw on still exists.
        _machine.Dispose();
        _desk.Dispose();
    }

    [Published.Theory, MemberData(nameof(Windows))]
    public void A_tap_on_Play_starts_a_run(string window)
    {
        using var town = new Town();
        Town.MoveTo(_machine);
        _machine.Start();
        _machine.Until(() => _machine.Log.Contains("Scene MainMenu is shown"));
        var opened = _desk.WindowSize;
        if (Changes[window] is { Length: > 0 } change)
        {
            _desk.Window(change);
            // The window manager makes the change in its own time, and the button's place must be
            // worked out from the size that results.
            _machine.Until(() => _desk.WindowSize != opened);
        }

        var play = town.Find("ui/play", _desk.WindowSize);
        // Waits by acting: every look at the log is preceded by another click, so one that comes
        // too early does no harm.
        _machine.Until(() =>
        {
            _desk.Click(play);
            return _machine.Log.Contains("Scene Run is shown");
        });
    }

    [Published.Fact]
    public void Whoever_looks_for_another_window_and_stays_can_start_a_run_with_Enter()
    {
        // Only the files are needed here, so the town can end before the game starts.
        using (new Town())
            Town.MoveTo(_machine);
        _machine.Start();
        _machine.Until(() => _machine.Log.Contains("Scene MainMenu is shown"));
        // Gathers every size seen after each Enter. A second one would mean that the keys had
        // changed the window instead of only starting the run.
        HashSet<Vector2> sizes = [_desk.WindowSize];

        _desk.Press("alt", "Tab");
        _machine.Until(() =>
        {
            _desk.Press("Return");
            sizes.Add(_desk.WindowSize);
            return _machine.Log.Contains("Scene Run is shown");
        });

        Assert.Single(sizes);
    }

    [Published.Fact]
    public void A_minimised_game_saves_and_ends()
    {
        var game = _machine.Play();
        // With the first save gone, its return shows that minimising alone writes one. It is
        // deleted again below to prove the same for the end.
        File.Delete(Save);
        _desk.Window("windowminimize", "%1");
        _machine.Until(() => File.Exists(Save));

        File.Delete(Save);
        Assert.Equal(0, _machine.End(game));

        Assert.True(File.Exists(Save));
    }

    [Published.Fact]
    public void A_disk_that_keeps_the_game_waiting_does_not_stop_the_picture()
    {
        // whoever opens a pipe waits until somebody reads from it
        string pipe = Save + ".new", reader = _machine.InFolder("reader");
        Directory.CreateDirectory(_machine.InFolder("Save"));
        // The pipe takes the name under which a new save is written, so the game's writer hangs
        // there until somebody reads.
        Machine.Run("mkfifo", pipe);
        var game = _machine.Start();
        _machine.Until(() => _machine.Log.Contains("Scene Terms is shown"));
        Machine.Run("mkfifo", _machine.InFolder("Start.profile"));
        _machine.Until(() => _machine.Log.Contains("Scene Run is shown"));
        // Into full screen and back, which succeeds only if the game still answers while its save
        // is stuck.
        for (var changes = 0; changes < 2; changes++)
        {
            var size = _desk.WindowSize;
            _desk.Press("F11");
            _machine.Until(() => _desk.WindowSize != size);
        }

        Assert.False(File.Exists(Save));
        // Renaming keeps the pipe and whoever waits at it, but frees the name, so that the next
        // save goes into an ordinary file.
        File.Move(pipe, reader);
        // Opening it releases the waiting writer. It stays open until the game has ended, since
        // writing to a pipe without a reader fails.
        using (File.OpenRead(reader))
            Assert.Equal(0, _machine.End(game));
        Assert.NotNull(SaveBinaryData.Read(File.ReadAllBytes(Save))?.Adventure);
    }

    [Published.Fact]
    public void It_opens_again_where_it_was_left()
    {
        var game = _machine.Play();
        _desk.Window("windowsize", "%1", "900", "500", "windowmove", "%1", "120", "90");
        var left = _desk.Window("getwindowgeometry", "--shell");
        // Waits until the first game is gone, so that the second is neither turned away nor
        // mistaken for it in the search for the window.
        _machine.End(game);

        _machine.Play();

        Assert.Equal(left, _desk.Window("getwindowgeometry", "--shell"));
    }
}
