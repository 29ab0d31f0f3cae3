using System.Diagnostics;
using System.Globalization;

namespace Quendal.Engine;

public enum Platform { Windows, MacOS, Linux }

/// <summary>The program around the game: its window's state, its settings, its end. Whoever owns the window tells it what happens there.</summary>
public static class Host
{
    private static readonly Dictionary<string, string> Settings = [];
    private static readonly TimeSpan Nap = TimeSpan.FromSeconds(30);

    private static bool _wasFocused, _wasMinimised;
    private static volatile bool _quits;
    private static bool _closes;
    private static DateTime? _lastFrame;

    static Host()
    {
        Begin();
        Statics.OnReset(Begin);
    }

    /// <summary>The game goes on while its window has no focus.</summary>
    public static bool RunInBackground { get; set; }

    public static int FrameRate { get; set; }

    /// <summary>Somebody waits while rooms are built, so it pays to build now what may be needed later. Tests build only what they come to.</summary>
    public static bool BuildsAhead { get; internal set; }

    /// <summary>The window covers the whole screen.</summary>
    public static bool FullScreen { get; set; }

    public static string Version { get; } = typeof(Host).Assembly.GetName().Version!.ToString(2);

    public static Platform Platform { get; } = OperatingSystem.IsWindows() ? Platform.Windows : OperatingSystem.IsMacOS() ? Platform.MacOS : Platform.Linux;

    /// <summary>The machine's language by its number; English stands for those the game does not speak.</summary>
    public static int Language => CultureInfo.CurrentUICulture.TwoLetterISOLanguageName switch
    {
        "cs" => 7,
        "fr" => 14,
        "de" => 15,
        "it" => 21,
        "pl" => 27,
        "ru" => 30,
        "es" => 34,
        _ => 10,
    };

    /// <summary>Names of the graphics levels, the cheapest first.</summary>
    public static IReadOnlyList<string> Levels { get; } = ["Low", "Medium", "High"];

    public static int Level
    {
        get;
        set => field = Math.Clamp(value, 0, Levels.Count - 1);
    }

    /// <summary>
    /// Called with a lower graphics level that would suit the machine better than the one it began
    /// with. The settings listen only until the player has chosen a level.
    /// </summary>
    public static Action<int>? LevelFound { get; set; }

    /// <summary>Asked when the player closes the window, after everything was told to save. True keeps it open this time.</summary>
    public static Func<bool>? StaysOpen { get; set; }

    /// <summary>When the player last left in UTC: his window was minimised, or the machine fell asleep, which the game hears of only as it wakes.</summary>
    public static DateTime AwaySince { get; private set; }

    /// <summary>The program can end: everything is saved and torn down, or it failed.</summary>
    public static bool HasEnded { get; private set; }

    /// <summary>Why the game cannot go on, for the window to show.</summary>
    public static string? Failure { get; private set; }

    public static FailureCause FailureCause { get; private set; }

    public static int ExitCode => Failure is null ? 0 : 1;

    internal static bool WantsToQuit => _quits || _closes;

    /// <summary>Whether the window has the focus.</summary>
    internal static bool Focused { get; set; }

    internal static bool Minimised { get; set; }

    /// <summary>Shows a page in the player's browser.</summary>
    internal static Action<Uri> Browser { get; set; } = null!;

    /// <summary>A setting of this machine, from the environment: "CloudFolder" is QUENDAL_CLOUDFOLDER. Null when it is unset or empty.</summary>
    public static string? Setting(string name)
    {
        var value = Settings.GetValueOrDefault(name) ?? Environment.GetEnvironmentVariable("QUENDAL_" + name.ToUpperInvariant());
        return string.IsNullOrWhiteSpace(value) ? null : value;
    }

    /// <summary>Opens http and https addresses only.</summary>
    public static void OpenLink(string? address)
    {
        if (Http.WebAddress(address) is not { } page)
        {
            Log.Warning("A link that is no web address was not opened");
            return;
        }
        try
        {
            Browser(page);
        }
        catch (Exception failure)
        {
            Log.Warning($"No browser opened: {failure.Message}");
        }
    }

    /// <summary>Ends the program when the frame does, as closing its window would. Any thread may ask.</summary>
    public static void Quit() => _quits = true;

    /// <summary>The player closes the window: like <see cref="Quit"/>, unless the game has to ask him something first.</summary>
    public static void Close() => _closes = true;

    /// <summary>For a start that cannot go on: no further frame runs, and nothing is asked to save.</summary>
    public static void Fail(string message, FailureCause cause = FailureCause.Game)
    {
        Log.Error(message);
        if (Failure is null)
            (Failure, FailureCause) = (message, cause);
        HasEnded = true;
    }

    /// <summary>For an exception that ended a frame. The rules catch their own, so their state is sound, and is saved as when the focus is lost.</summary>
    internal static void Crash(Exception failure)
    {
        Log.Error(failure.ToString());
        Activation.Tell(Hook.Unfocused);
        Fail(failure.Message);
    }

    internal static void Set(string setting, string value) => Settings[setting] = value;

    /// <summary>Tells the game what happened to its window since the last frame, and of a machine that slept or whose clock was set.</summary>
    internal static void BeginFrame()
    {
        var focused = Focused && !Minimised;
        var slept = (Clock.UtcNow - _lastFrame)?.Duration() > Nap && !Minimised && !_wasMinimised;
        if (slept || (Minimised && !_wasMinimised))
            AwaySince = _lastFrame ?? Clock.UtcNow;
        if (_wasFocused && !focused)
            Activation.Tell(Hook.Unfocused);
        if (_wasMinimised != Minimised)
            Activation.Tell(Minimised ? Hook.Paused : Hook.Resumed);
        if (!_wasFocused && focused)
            Activation.Tell(Hook.Focused);
        (_wasFocused, _wasMinimised, _lastFrame) = (focused, Minimised, Clock.UtcNow);
        if (!slept)
            return;
        if (focused)
            Activation.Tell(Hook.Unfocused);
        Activation.Tell(Hook.Paused);
        Activation.Tell(Hook.Resumed);
        if (focused)
            Activation.Tell(Hook.Focused);
    }

    /// <summary>On quitting, all three application hooks run even if the focus was lost before, so that whatever saves on the way out does.</summary>
    internal static void EndFrame()
    {
        if (HasEnded || !WantsToQuit)
            return;
        Activation.Tell(Hook.Unfocused);
        if (!_quits && StaysOpen?.Invoke() == true)
        {
            _closes = false;
            if (_wasFocused)
                Activation.Tell(Hook.Focused);
            return;
        }

        Activation.Tell(Hook.Paused);
        Activation.Tell(Hook.Quitting);
        Errands.Disk.Finish(Errands.Patience);
        Outside.Cloud.Flush();
        Scenes.End();
        HasEnded = true;
    }

    private static void Begin()
    {
        Settings.Clear();
        RunInBackground = BuildsAhead = Focused = _wasFocused = true;
        Minimised = _wasMinimised = _quits = _closes = HasEnded = FullScreen = false;
        FrameRate = 60;
        Level = Levels.Count - 1;
        Failure = null;
        (LevelFound, StaysOpen) = (null, null);
        Browser = ShowInBrowser;
        _lastFrame = null;
    }

    private static void ShowInBrowser(Uri page) => Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();
}
