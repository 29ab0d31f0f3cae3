using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Blood over the picture: a flash for a wound, a pulse while little health is left. Stands with the camera's effects.</summary>
internal sealed class BloodVignetteEffect : SceneSingleton<BloodVignetteEffect>
{
    internal float _injuryDuration = 2, _injuryIntensity = 0.5f, _lowHealthWarningSpeed = 2, _lowHealthWarningMinAmount = 0.5f;

    private OverlayFlash? _flash;
    private PostEffects? _effects;

    /// <summary>How often the picture has been, or would have been, at its reddest.</summary>
    public int Pulses => Overlay.Pulses;

    private OverlayFlash Overlay => _flash ??= new OverlayFlash(_injuryDuration, _injuryIntensity, _lowHealthWarningSpeed, _lowHealthWarningMinAmount);

    public void StartLowHealth() => Overlay.IsWarning = true;

    public void StopLowHealth() => Overlay.IsWarning = false;

    /// <summary>Every injury gives the same flash, whatever the argument.</summary>
    public void ShowInjury(float healthProgress) => Overlay.Flash();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _effects = Object.Get<PostEffects>();
    }

    protected override void EachFrame()
    {
        if (_effects is { } effects)
            effects.Blood = (effects.BloodAmount = Overlay.Next()) > 0;
    }
}
