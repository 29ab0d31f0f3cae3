namespace Quendal.Core;

/// <summary>Steps through the graphics levels, wrapping around.</summary>
internal sealed class QualitySettingsController : BaseController
{
    private int _current;

    /// <summary>The level's name.</summary>
    public ObservableProperty<string> Quality { get; } = new();

    public Action IncreaseCommand => () => SetCurrent(_current + 1);

    /// <summary>Decreases the level.</summary>
    public Action DescreaseCommand => () => SetCurrent(_current - 1);

    protected override void Initialize() => SetCurrent(AppSettings.Instance.GraphicsQuality.Value);

    private void SetCurrent(int level)
    {
        var count = Host.Levels.Count;
        _current = level >= count ? 0 : level < 0 ? count - 1 : level;
        Quality.Value = Host.Levels[_current];
        AppSettings.Instance.GraphicsQuality.Value = _current;
    }
}
