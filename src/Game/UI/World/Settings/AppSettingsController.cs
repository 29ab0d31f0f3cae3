/*
 * Stands between the settings window and the stored AppSettings. The setting properties return the
 * AppSettings objects themselves, and the set commands write to those same objects, so whoever
 * else listens to a setting hears the change too. DebugMode is the exception: it is a copy of the
 * overlay's state, refreshed only by ReadOverlay. The remaining commands open other windows, show
 * the privacy choices or restart into a test save, and the joystick follows its setting from
 * initialization on.
 */
using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>The player's settings, and the ways from their window to others.</summary>
internal sealed class AppSettingsController : BaseController
{
    /// <summary>Null where no joystick is drawn on the screen.</summary>
    internal ScreenStick? _joystick;

    [Inject] internal WindowManager _windowManager = null!;

    /// <summary>The setting itself, as are the following ones: a change is kept at once.</summary>
    public ObservableProperty<float> SoundVolume => AppSettings.Instance.SoundVolume;

    public ObservableProperty<float> MusicVolume => AppSettings.Instance.MusicVolume;

    public ObservableProperty<bool> HapticFeedback => AppSettings.Instance.HapticFeedback;

    public ObservableProperty<bool> FixedJoystick => AppSettings.Instance.FixedJoystick;

    public ObservableProperty<bool> JoystickPoint => AppSettings.Instance.JoystickPoint;

    public ObservableProperty<bool> ShowEnemyHPNumber => AppSettings.Instance.ShowEnemyHPNumber;

    public ObservableProperty<bool> GoblinAlert => AppSettings.Instance.GoblinAlert;

    public ObservableProperty<bool> RewardsAutoClaim => AppSettings.Instance.RewardsAutoClaim;

    public ObservableProperty<bool> AbilitiesAutoCast => AppSettings.Instance.AbilitiesAutoCast;

    /// <summary>Whether the performance overlay was on when it was last checked.</summary>
    public ObservableProperty<bool> DebugMode { get; } = new();

    public Action<float> SetSoundVolumeCommand => value => SoundVolume.Value = value;

    public Action<float> SetMusicVolumeCommand => value => MusicVolume.Value = value;

    public Action<bool> SetHapticFeedbackCommand => value => HapticFeedback.Value = value;

    public Action<bool> SetFixedJoystickCommand => value => FixedJoystick.Value = value;

    public Action<bool> SetJoystickPointCommand => value => JoystickPoint.Value = value;

    public Action<bool> SetShowEnemyHPNumberCommand => value => ShowEnemyHPNumber.Value = value;

    public Action<bool> SetGoblinAlertCommand => value => GoblinAlert.Value = value;

    public Action<bool> SetRewardsAutoClaimCommand => value => RewardsAutoClaim.Value = value;

    public Action<bool> SetAbilitiesAutoCastCommand => value => AbilitiesAutoCast.Value = value;

    /// <summary>
    /// Switches both overlay readings together and leaves DebugMode as it was; ReadOverlay brings
    /// that up to date.
    /// </summary>
    public Action<bool> SetDebugModeCommand => on => Outside.Overlay.ShowsFrameRate = Outside.Overlay.ShowsMemory = on;

    /// <summary>For developers.</summary>
    public Action SetTestSaveCommand => SetTestSave;

    /// <summary>
    /// Uses Open, while the other window commands here use the variant that leaves the focused
    /// window open.
    /// </summary>
    public Action RedeemCommand => () => _windowManager.Open(MainMenuWindows.Redeem);

    public Action LanguagesCommand => () => _windowManager.OpenWithouthCloseFocussed(MainMenuWindows.Languages);

    public Action CloudSaveCommand => () => _windowManager.OpenWithouthCloseFocussed(Windows.CloudSave);

    public Action HelpCommand => () => _windowManager.OpenWithouthCloseFocussed(Windows.Help);

    public Action CreditsCommand => OpenCredits;

    /// <summary>Asks first. Whoever plays full screen by the mouse alone sees no other way out.</summary>
    public Action QuitCommand => () => _windowManager.OpenWithouthCloseFocussed(QuitAppController.WindowID);

    public Action PrivacyPolicy => AdsConsentHandler.Instance.ShowPrivacy;

    /// <summary>
    /// The frame rate alone is enough to tell, because SetDebugModeCommand sets it and the memory
    /// reading to the same value. Call this before showing DebugMode, since the overlay sends no
    /// notice here.
    /// </summary>
    public void ReadOverlay() => DebugMode.Value = Outside.Overlay.ShowsFrameRate;

    protected override void Initialize()
    {
        Listen(FixedJoystick, HandleJoystick);
        // Listen reports only later changes, so the stored choice is applied once by hand.
        HandleJoystick(FixedJoystick.Value);
    }

    private static void SetTestSave()
    {
        // Loads nothing itself: it leaves a flag in the preferences and quits. The flag has to be
        // written before the quit.
        Preferences.Set("ApplyTestSave", 1);
        Host.Quit();
    }

    private void OpenCredits()
    {
        // Opening the credits also resets the advert consent, so this command does more than
        // change windows.
        _windowManager.OpenWithouthCloseFocussed(Windows.Credits);
        AdsConsentHandler.Instance.ResetConsent();
    }

    /// <summary>
    /// The setting and the stick's property are opposites: fixed true means FollowsTouch false.
    /// Without a stick on the screen nothing happens.
    /// </summary>
    private void HandleJoystick(bool isFixed) => _joystick?.FollowsTouch = !isFixed;
}
