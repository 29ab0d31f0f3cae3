/*
 * Connects the sliders and switches of the settings window to AppSettingsController. Each Join
 * ties one control both ways: the setting moves the control, and the player's change goes to the
 * controller's set command. Buttons only forward to commands. What has no change notice, the
 * overlay's state and the privacy button, is read again each time the window is about to show.
 */
using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

internal sealed class AppSettingsView : BaseView
{
    internal required Slider _soundVolumeSlider;
    internal required Slider _musicVolumeSlider;
    internal required Toggle _debugModeSwitch;
    internal required Toggle _joystickPointSwitch;
    internal required Toggle _enemyHPNumberSwitch;
    internal required Toggle _goblinAlertSwitch;
    internal required Toggle _rewardsAutoClaim;
    internal required Toggle _abilitiesAutoCast;

    /// <summary>Null where nothing can vibrate.</summary>
    internal Toggle? _hapticFeedbackSwitch;

    /// <summary>Null where no joystick is drawn on the screen.</summary>
    internal Toggle? _fixedJoystickSwitch;

    /// <summary>Seen only while it has something to open.</summary>
    internal required SceneObject _privacy;

    [Controller] internal AppSettingsController _controller = null!;

    public void UI_PrivacyPolicy() => _controller.PrivacyPolicy();

    public void UI_Quit() => _controller.QuitCommand();

    public void UI_SetTestSave() => _controller.SetTestSaveCommand();

    public void UI_Redeem() => _controller.RedeemCommand();

    public void UI_Languages() => _controller.LanguagesCommand();

    public void UI_CloudSave() => _controller.CloudSaveCommand();

    public void UI_Help() => _controller.HelpCommand();

    public void UI_Credits() => _controller.CreditsCommand();

    protected override void Initialize()
    {
        Join(_soundVolumeSlider, _controller.SoundVolume, _controller.SetSoundVolumeCommand);
        Join(_musicVolumeSlider, _controller.MusicVolume, _controller.SetMusicVolumeCommand);
        Join(_hapticFeedbackSwitch, _controller.HapticFeedback, _controller.SetHapticFeedbackCommand);
        Join(_fixedJoystickSwitch, _controller.FixedJoystick, _controller.SetFixedJoystickCommand);
        Join(_joystickPointSwitch, _controller.JoystickPoint, _controller.SetJoystickPointCommand);
        Join(_enemyHPNumberSwitch, _controller.ShowEnemyHPNumber, _controller.SetShowEnemyHPNumberCommand);
        Join(_goblinAlertSwitch, _controller.GoblinAlert, _controller.SetGoblinAlertCommand);
        Join(_rewardsAutoClaim, _controller.RewardsAutoClaim, _controller.SetRewardsAutoClaimCommand);
        Join(_abilitiesAutoCast, _controller.AbilitiesAutoCast, _controller.SetAbilitiesAutoCastCommand);
        // Joined like the rest, but its command changes the overlay and not DebugMode, so the
        // property catches up only in Showing.
        Join(_debugModeSwitch, _controller.DebugMode, _controller.SetDebugModeCommand);
    }

    protected override void Showing()
    {
        // The overlay can have been switched elsewhere since the window was last open; reading it
        // corrects the debug switch through its binding.
        _controller.ReadOverlay();
        _privacy.Active = AdsConsentHandler.Instance.HasPrivacy;
    }

    private void Join(Slider slider, ObservableProperty<float> setting, Action<float> set)
    {
        Bind(setting, value => slider.Value = value);
        // Set after Bind, so a value that Bind writes at once is not sent back as the player's
        // change. The assignment replaces any earlier handler.
        slider.Changed = set;
    }

    private void Join(Toggle? toggle, ObservableProperty<bool> setting, Action<bool> set)
    {
        // Vibration and the fixed joystick have no switch on some devices; their settings then
        // stay as stored, without a control here.
        if (toggle is null)
            return;
        Bind(setting, on => toggle.IsOn = on);
        // Attached after Bind for the same reason as with the slider.
        toggle.Changed = set;
    }
}
