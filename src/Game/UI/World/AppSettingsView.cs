/*
 * Ties two sliders and two switches to the settings in both directions: bindings carry a
 * property's value to its widget, and the Changed handlers write the player's input back to the
 * same property.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class AppSettingsView : BaseView
{
    internal required Slider _soundVolumeSlider, _musicVolumeSlider;
    internal required Toggle _enemyHPNumberSwitch, _goblinAlertSwitch;

    [Controller] internal AppSettingsController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.SoundVolume, volume => _soundVolumeSlider.Value = volume);
        Bind(_controller.MusicVolume, volume => _musicVolumeSlider.Value = volume);
        Bind(_controller.ShowEnemyHPNumber, on => _enemyHPNumberSwitch.IsOn = on);
        Bind(_controller.GoblinAlert, on => _goblinAlertSwitch.IsOn = on);
        // The handlers are attached after the bindings, so a value that a binding sets during this
        // method is not written back.
        _soundVolumeSlider.Changed = volume => _controller.SoundVolume.Value = volume;
        _musicVolumeSlider.Changed = volume => _controller.MusicVolume.Value = volume;
        _enemyHPNumberSwitch.Changed = on => _controller.ShowEnemyHPNumber.Value = on;
        _goblinAlertSwitch.Changed = on => _controller.GoblinAlert.Value = on;
    }
}
