/*
 * Exposes the ObservableProperty objects of AppSettings themselves, so a write through this
 * controller changes the setting directly and nothing has to be copied back.
 */
using Quendal.Core;

namespace Quendal.UI;

/// <summary>The player's settings as their window shows them: the very values of <see cref="AppSettings"/>.</summary>
internal sealed class AppSettingsController : BaseController
{
    public ObservableProperty<float> SoundVolume { get; private set; } = new();

    public ObservableProperty<float> MusicVolume { get; private set; } = new();

    public ObservableProperty<bool> ShowEnemyHPNumber { get; private set; } = new();

    public ObservableProperty<bool> GoblinAlert { get; private set; } = new();

    protected override void Initialize()
    {
        // Replaces the objects that the properties were created with, so bind only after this has
        // run.
        var settings = AppSettings.Instance;
        (SoundVolume, MusicVolume) = (settings.SoundVolume, settings.MusicVolume);
        (ShowEnemyHPNumber, GoblinAlert) = (settings.ShowEnemyHPNumber, settings.GoblinAlert);
    }
}
