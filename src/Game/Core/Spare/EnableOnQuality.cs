namespace Quendal.Core;

/// <summary>Shows its own object at certain graphics levels only.</summary>
internal sealed class EnableOnQuality : Component
{
    /// <summary>Names out of <see cref="Host.Levels"/>.</summary>
    internal List<string> _enableOnQualityNames = [];

    protected override void WhenCreated()
    {
        var quality = AppSettings.Instance.GraphicsQuality;
        quality.OnValueChanged += Apply;
        Apply(quality.Value);
    }

    protected override void WhenDestroyed()
    {
        if (AppSettings.IsCreated)
            AppSettings.Instance.GraphicsQuality.OnValueChanged -= Apply;
    }

    private void Apply(int level) => Object.Active = _enableOnQualityNames.Contains(Host.Levels[level]);
}
