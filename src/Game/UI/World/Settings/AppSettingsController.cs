using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>The player's settings, and the ways from their window to others.</summary>
internal sealed class AppSettingsController : BaseController
{
    /// <summary>Null where no joystick is drawn on the screen.</summary>
    internal ScreenStick? _joystick;

    [Inject] internal WindowManager _windowManager = null!;

    /// <summary>Its values are shown and set as they are; it keeps them.</summary>
    public static AppSettings Settings => AppSettings.Instance;

    /// <summary>The performance overlay was on when it was last looked at.</summary>
    public ObservableProperty<bool> DebugMode { get; } = new();

    public static void SetDebugMode(bool on) => Outside.Overlay.ShowsFrameRate = Outside.Overlay.ShowsMemory = on;

    /// <summary>For developers.</summary>
    public static void SetTestSave()
    {
        Preferences.Set("ApplyTestSave", 1);
        Host.Quit();
    }

    public static void ShowPrivacyPolicy() => AdsConsentHandler.Instance.ShowPrivacy();

    public void ReadOverlay() => DebugMode.Value = Outside.Overlay.ShowsFrameRate;

    public void OpenRedeem() => _windowManager.Open(MainMenuWindows.Redeem);

    public void OpenLanguages() => _windowManager.OpenWithouthCloseFocussed(MainMenuWindows.Languages);

    public void OpenCloudSave() => _windowManager.OpenWithouthCloseFocussed(Windows.CloudSave);

    public void OpenCredits()
    {
        _windowManager.OpenWithouthCloseFocussed(Windows.Credits);
        AdsConsentHandler.Instance.ResetConsent();
    }

    protected override void Initialize()
    {
        Listen(Settings.FixedJoystick, HandleJoystick);
        HandleJoystick(Settings.FixedJoystick.Value);
    }

    private void HandleJoystick(bool isFixed) => _joystick?.FollowsTouch = !isFixed;
}
