/*
 * Switches the targets by graphics level: once in the start hook, then through the settings'
 * change event until destroyed.
 */
namespace Quendal.Core;

/// <summary>Shows its targets from a graphics level on.</summary>
internal sealed class RequiredGraphicsQualitySettings : Component
{
    internal GraphicsQuality _requiredQuality;
    internal List<SceneObject> _targets = [];

    protected override void WhenCreated() => AppSettings.Instance.GraphicsQuality.OnValueChanged += Validate;

    protected override void WhenStarted() => Validate(Host.Level);

    protected override void WhenDestroyed()
    {
        if (AppSettings.IsCreated)
            AppSettings.Instance.GraphicsQuality.OnValueChanged -= Validate;
    }

    /// <summary>
    /// The required level itself counts: if its value is 2, levels 0 and 1 switch targets off.
    /// </summary>
    private void Validate(int level) => _targets.ForEach(target => target.Active = level >= (int)_requiredQuality);
}
