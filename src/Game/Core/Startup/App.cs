using System.Collections;

namespace Quendal.Core;

/// <summary>The application object: lives as long as the program, owns the application container and notices when another version starts.</summary>
internal abstract class App<T> : SceneSingleton<T> where T : App<T>, new()
{
    public const string APP_VERSION_KEY = "APP_VERSION";

    internal bool _debug;

    public DIContainer DIContainer { get; set; } = new();

    public abstract Version AppVersion { get; }

    /// <summary>Called once the version is known and stored: during the start, or a frame later after an update.</summary>
    public Action? OnInitialized { get; set; }

    /// <summary>Passes true when the game goes to the background, false when it comes back.</summary>
    public event Action<bool>? OnPause;

    /// <summary>The UTC moment the game last went to the background.</summary>
    public DateTime Paused { get; private set; }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        DIContainer.Application = DIContainer;
    }

    protected override void WhenStarted()
    {
        Say("App.Start()");
        CheckVersion();
    }

    protected override void WhenPaused(bool paused)
    {
        if (paused)
            Paused = Host.AwaySince;
        OnPause?.Invoke(paused);
    }

    /// <summary>Runs once after an update; must call <paramref name="onCompleted"/>, which finishes the start.</summary>
    protected virtual IEnumerator AppVersionChanged(Version previous, Version actual, Action? onCompleted)
    {
        Say($"App.AppVersionChanged(previous={previous}, actual={actual})");
        yield return null;
        onCompleted?.Invoke();
    }

    protected virtual void Initialized()
    {
        Say("App.Initialized()");
        OnInitialized?.Invoke();
    }

    private void CheckVersion()
    {
        Say("App.CheckVersion()");
        if (Version.TryParse(Preferences.Text(APP_VERSION_KEY), out var previous))
        {
            Say($"App.Versions current:{AppVersion} previous:{previous}");
            if (previous != AppVersion)
            {
                Run(AppVersionChanged(previous, AppVersion, VersionChecked));
                return;
            }
        }

        VersionChecked();
    }

    private void VersionChecked()
    {
        Say("App.VersionChecked()");
        Preferences.Set(APP_VERSION_KEY, AppVersion.ToString());
        Initialized();
    }

    private void Say(string text)
    {
        if (_debug)
            Log.Info(text);
    }
}
