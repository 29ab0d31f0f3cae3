/*
 * Shows the current graphics level in the player's language and passes steps up or down to the
 * controller, whose Quality then updates the label.
 */
namespace Quendal.Core;

internal sealed class QualitySettingsView : BaseView
{
    internal required Label _qualityText;

    [Controller] internal QualitySettingsController _controller = null!;

    public void UI_Increase() => _controller.IncreaseCommand();

    public void UI_Decrease() => _controller.DescreaseCommand();

    protected override void Initialize()
    {
        Bind(_controller.Quality, Show);
        Listen(AppSettings.Instance.Language, _ => Show(_controller.Quality.Value));
    }

    private void Show(string name)
    {
        // "High" looks up "ui/settings_quality_high"; without such a key the bare name is shown.
        var key = $"ui/settings_quality_{name.ToLowerInvariant()}";
        _qualityText.Text = Localization.HasKey(key) ? Localization.Get(key) : name;
    }
}
