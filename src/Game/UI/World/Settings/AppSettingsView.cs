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

    /// <summary>Null where nothing can vibrate.</summary>
    internal Toggle? _hapticFeedbackSwitch;

    /// <summary>Null where no joystick is drawn on the screen.</summary>
    internal Toggle? _fixedJoystickSwitch;

    /// <summary>Seen only while it has something to open.</summary>
    internal required SceneObject _privacy;

    [Controller] internal AppSettingsController _controller = null!;

    public static void UI_PrivacyPolicy() => AppSettingsController.ShowPrivacyPolicy();

    public void UI_Redeem() => _controller.OpenRedeem();

    public void UI_Languages() => _controller.OpenLanguages();

    public void UI_CloudSave() => _controller.OpenCloudSave();

    public void UI_Credits() => _controller.OpenCredits();

    protected override void Initialize()
    {
        var settings = AppSettingsController.Settings;
        Join(settings.SoundVolume, _soundVolumeSlider);
        Join(settings.MusicVolume, _musicVolumeSlider);
        Join(settings.HapticFeedback, _hapticFeedbackSwitch);
        Join(settings.FixedJoystick, _fixedJoystickSwitch);
        Join(settings.JoystickPoint, _joystickPointSwitch);
        Join(settings.ShowEnemyHPNumber, _enemyHPNumberSwitch);
        Join(settings.GoblinAlert, _goblinAlertSwitch);
        Join(settings.RewardsAutoClaim, _rewardsAutoClaim);
        Bind(_controller.DebugMode, on => _debugModeSwitch.IsOn = on);
        _debugModeSwitch.Changed = AppSettingsController.SetDebugMode;
    }

    protected override void Showing()
    {
        _controller.ReadOverlay();
        _privacy.Active = AdsConsentHandler.Instance.HasPrivacy;
    }

    private void Join(ObservableProperty<float> setting, Slider slider)
    {
        Bind(setting, value => slider.Value = value);
        slider.Changed = value => setting.Value = value;
    }

    private void Join(ObservableProperty<bool> setting, Toggle? toggle)
    {
        if (toggle is null)
            return;
        Bind(setting, on => toggle.IsOn = on);
        toggle.Changed = on => setting.Value = on;
    }
}
