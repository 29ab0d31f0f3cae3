namespace Quendal.Core;

internal sealed class QualitySettingsView : BaseView
{
    internal required Label _qualityText;

    [Controller] internal QualitySettingsController _controller = null!;

    public void UI_Increase() => _controller.Increase();

    public void UI_Decrease() => _controller.Decrease();

    protected override void Initialize() => Bind(_controller.Quality, name => _qualityText.Text = name);
}
