using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>Flashes when corruption grows, but not when a continued run brings it back.</summary>
internal sealed class CurseVignetteModule : BaseModule
{
    /// <summary>Gains of corruption up to this size cause no flash.</summary>
    internal float _curseLevel;

    public override void Initialize()
    {
        var curseModule = Controller.GetModule<CurseModule>();
        Listen(curseModule?.Corruption, HandleCorruptionChanged, (it, h) => it.OnValueChanged += h, (it, h) => it.OnValueChanged -= h);
    }

    private void HandleCorruptionChanged(Trait corruption, TraitValueChangeEventArgs change)
    {
        if (Controller.IsPlaying && change.From < change.To - _curseLevel && CurseVignetteEffect.IsCreated)
            CurseVignetteEffect.Instance.ShowCorruption(change.To - change.From);
    }
}
