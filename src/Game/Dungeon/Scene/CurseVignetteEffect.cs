using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>The violet rim of the picture that flashes when corruption grows. Stands with the camera's effects.</summary>
internal sealed class CurseVignetteEffect : SceneSingleton<CurseVignetteEffect>
{
    internal float _corruptionDuration = 2, _corruptionIntensity = 0.5f, _cursedWarningSpeed = 2, _cursedWarningMinAmount = 0.5f;

    private OverlayFlash? _flash;
    private PostEffects? _effects;

    private OverlayFlash Overlay => _flash ??= new OverlayFlash(_corruptionDuration, _corruptionIntensity, _cursedWarningSpeed, _cursedWarningMinAmount);

    public void StartCursed() => Overlay.IsWarning = true;

    public void StopCursed() => Overlay.IsWarning = false;

    /// <summary>Every gain gives the same flash, whatever the argument.</summary>
    public void ShowCorruption(float corruption) => Overlay.Flash();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _effects = Object.Get<PostEffects>();
    }

    protected override void EachFrame()
    {
        if (_effects is { } effects)
            effects.Curse = (effects.CurseAmount = Overlay.Next()) > 0;
    }
}
