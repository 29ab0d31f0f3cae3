namespace Quendal.Core;

/// <summary>Steps through the graphics levels, wrapping around.</summary>
internal sealed class QualitySettingsController : BaseController
{
    /// <summary>The level's name.</summary>
    public ObservableProperty<string> Quality { get; } = new();

    public Action IncreaseCommand => () => SetCurrent(Level.Value + 1);

    /// <summary>Decreases the level.</summary>
    public Action DescreaseCommand => () => SetCurrent(Level.Value - 1);

    private static ObservableProperty<int> Level => AppSettings.Instance.GraphicsQuality;

    protected override void Initialize()
    {
        // a slow machine may be given a lower level at any time
        Listen(Level, ShowName);
        ShowName(Level.Value);
    }

    private static void SetCurrent(int level)
    {
        var count = Host.Levels.Count;
        Level.Value = level >= count ? 0 : level < 0 ? count - 1 : level;
    }

    private void ShowName(int level) => Quality.Value = Host.Levels[level];
}
