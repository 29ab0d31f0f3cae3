/*
 * Keeps a bar and a "value/maximum" text in step with the corruption trait, by its change event
 * and by a refill whenever the view is shown. Without a curse module neither is touched.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Shows the hero's corruption inside an altar's window, which covers the heads-up display.</summary>
internal sealed class AltarMurkView : BaseView
{
    internal required ProgressBar _bar;
    internal required Label _text;

    [Inject] internal CurseModule? _curseModule;

    protected override void Initialize() =>
        Listen(HandleChanged, h => _curseModule?.Corruption.OnValueChanged += h, h => _curseModule?.Corruption.OnValueChanged -= h);

    protected override void Showed()
    {
        base.Showed();
        if (_curseModule is not { Corruption: var corruption })
            return;
        // HandleChanged reads only the trait, so an empty change will do.
        HandleChanged(corruption, default);
        _bar.SetNow(corruption.Progress);
    }

    private void HandleChanged(Trait corruption, TraitValueChangeEventArgs change)
    {
        _bar.Value = corruption.Progress;
        // The casts drop fractions: 12.9 reads as 12, while the bar uses the exact progress.
        _text.Text = $"{TextFormat.Number((int)corruption.Value)}/{TextFormat.Number((int)corruption.MaxValue)}";
    }
}
