/*
 * Starts the published game as a real process and judges it from outside, by its exit code, its
 * log and the files in its user folder. Each test has a Machine with a folder of its own, so
 * saves, locks and preferences do not carry over from one test to another. Files and variables are
 * prepared before the start, because the process receives its environment then. Play waits until
 * the game is in a scene, Start returns at once, and End sends a signal and waits for the exit
 * code.
 */
using System.Text.Json.Nodes;
using Quendal.Data;

namespace Executable.Tests;

/// <summary>The published game as a process in a real window, tried as a player's machine would try it.</summary>
public sealed class ExecutableTests : IDisposable
{
    /// <summary>
    /// Each key is both the name of a case and a piece of text that the log's error must contain.
    /// Every change to files goes through InstallCopy, which leaves the published folder whole and
    /// makes the next Start use the copy.
    /// </summary>
    private static readonly Dictionary<string, Action<Machine>> Breaks = new()
    {
        ["MapLayouts/3"] = machine => File.Delete(Path.Combine(machine.InstallCopy(), "MapLayouts", "3.json")),
        ["Sound/effects"] = machine => File.Delete(Path.Combine(machine.InstallCopy(), "Sound", "effects.json")),
        ["Input/"] = machine => Directory.Delete(Path.Combine(machine.InstallCopy(), "Input"), recursive: true),
        ["Row "] = machine => File.AppendAllText(Path.Combine(machine.InstallCopy(), "Spreadsheets", "Texts.tsv"), "\n"),
        ["culture"] = machine => machine.Variables["DOTNET_SYSTEM_GLOBALIZATION_INVARIANT"] = "1",
    };

    private readonly Machine _machine = new();

    public static TheoryData<string> Reasons => [.. Breaks.Keys];

    private string Main => _machine.InFolder("Save/Data.save");

    private string Backup => _machine.InFolder("Save/Data_backup.save");

    public void Dispose() => _machine.Dispose();

    [Published.Fact]
    public void Every_signal_ends_it_with_a_save_and_no_two_new_players_get_the_same_run()
    {
        HashSet<int> seeds = [];
        foreach (var signal in (string[])["TERM", "HUP", "INT"])
        {
            var game = _machine.Play();
            // Whatever backup is read below must therefore have been written after this point, on
            // the way out.
            File.Delete(Backup);

            Assert.Equal(0, _machine.End(game, signal));

            var save = new SaveBinaryData();
            save.Load(File.ReadAllBytes(Backup));
            Assert.True(seeds.Add(save.Adventure!.Seed));
            // Without either save the next round starts as a new player again, whose seed must
            // differ from those before.
            Array.ForEach([Main, Backup], File.Delete);
        }

        Assert.DoesNotContain("Error", _machine.Log);
    }

    [Published.Fact]
    public void A_second_instance_ends_by_itself_and_a_killed_first_one_leaves_no_lock()
    {
        var first = _machine.Play();
        // Even with the lock's file deleted under the running game, the second one has to notice
        // the first and end with 1.
        File.Delete(_machine.InFolder("Quendal.lock"));
        var second = _machine.Start();
        _machine.Until(() => second.HasExited);
        Assert.Equal((1, false), (second.ExitCode, first.HasExited));
        Assert.DoesNotContain("Window.", File.ReadAllText(_machine.InFolder("Preferences.json")));

        // KILL cannot be caught, so the game gets no chance to tidy up, and yet the next start
        // must succeed.
        _machine.End(first, "KILL");
        Assert.Equal(0, _machine.End(_machine.Play()));
    }

    [Published.Theory, MemberData(nameof(Reasons))]
    public void A_broken_installation_waits_on_the_failure_screen_and_ends_with_an_error(string reason)
    {
        // Has to come before Start, which takes the game's folder and the variables as they are at
        // that moment.
        Breaks[reason](_machine);
        var game = _machine.Start();

        _machine.Until(() => _machine.Log.Split('\n').Any(line => line.Contains("Error: Loader: ") && line.Contains(reason)));

        // Still running half a second after the error, it is waiting on its screen. It then ends
        // with 1, and without having made a save.
        Assert.False(game.WaitForExit(TimeSpan.FromSeconds(0.5)), _machine.Log);
        Assert.Equal(1, _machine.End(game));
        Assert.False(File.Exists(Main));
    }

    [Published.Fact]
    public void An_exception_that_nobody_catches_is_in_the_log()
    {
        // The library lies beside the assets folder, hence the step up. Without it the first call
        // into it throws.
        File.Delete(Path.Combine(_machine.InstallCopy(), "..", "libraylib.so"));
        var game = _machine.Start();

        _machine.Until(() => game.HasExited);

        Assert.NotEqual(0, game.ExitCode);
        Assert.Contains("Unhandled: System.DllNotFoundException", _machine.Log);
    }

    [Published.Fact]
    public void A_player_without_a_graphics_driver_reads_what_is_missing()
    {
        string dialog = _machine.InFolder("zenity"), words = _machine.InFolder("words");
        // Stands in for the dialog program and writes down the words it was given. Its folder
        // comes first in PATH, so it is found before an installed one.
        File.WriteAllText(dialog, $"#!/bin/sh\necho \"$@\" > '{words}'\n");
        File.SetUnixFileMode(dialog, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        _machine.Variables["PATH"] = $"{_machine.InFolder("")}:{Environment.GetEnvironmentVariable("PATH")}";
        _machine.Variables["LC_ALL"] = "de_DE.UTF-8";
        // Makes Mesa report OpenGL 2.1, less than the 3.3 that the message asks for.
        _machine.Variables["MESA_GL_VERSION_OVERRIDE"] = "2.1";

        var game = _machine.Start();
        _machine.Until(() => game.HasExited);

        Assert.Contains("Quendal braucht einen Grafiktreiber mit OpenGL 3.3.", File.ReadAllText(words));
    }

    [Published.Fact]
    public void Wrong_bytes_in_the_start_profile_end_no_start()
    {
        string profile = _machine.InFolder("Start.profile"), seal = _machine.InFolder("Start.profile.sum");
        var game = _machine.Play();
        // The game is ended only once the seal exists. The profile is then changed and the seal
        // left as it was.
        _machine.Until(() => File.Exists(seal));
        _machine.End(game);

        // the first byte of each signature of a generic method, which the runtime does not check
        var notes = File.ReadAllBytes(profile);
        for (var at = 3; at < notes.Length; at++)
            if (notes.AsSpan(at - 3, 4) is [5, _, 0, 0x44])
                notes[at] = 0xbb;
        File.WriteAllBytes(profile, notes);

        Assert.Equal(0, _machine.End(_machine.Play()));
    }

    [Published.Fact]
    public void A_remembered_window_is_never_larger_than_the_screen()
    {
        var preferences = _machine.InFolder("Preferences.json");
        // Only the width is too large. It must be brought down to a plausible size, while the
        // height of 500 fits and must come back unchanged.
        File.WriteAllText(preferences, """{"Ints": {"Window.Width": 99999, "Window.Height": 500}}""");

        Assert.Equal(0, _machine.End(_machine.Play()));

        var remembered = JsonNode.Parse(File.ReadAllText(preferences))!["Ints"]!;
        Assert.InRange((int)remembered["Window.Width"]!, 1000, 8000);
        Assert.Equal(500, (int)remembered["Window.Height"]!);
    }
}
