using Quendal.Core;

namespace Quendal.UI;

/// <summary>A ring that fills while a shot is charged, and shines when it is full. It keeps up also while it is hidden.</summary>
internal sealed class ChargeAttackView : BaseView
{
    internal Image? _chargeProgress;
    internal required BaseTween _chargedEffect;

    /// <summary>The group that the full-charge effect makes shine.</summary>
    internal required FadeGroup _chargedGroup;

    [Controller] internal ChargeAttackController _controller = null!;

    private bool _showedCharge;

    protected override void Initialize() => Listen(_controller.Progress, UpdateChargeProgress);

    protected override void Showed()
    {
        base.Showed();
        UpdateChargeProgress(_controller.Progress.Value);
    }

    private void UpdateChargeProgress(float progress)
    {
        _chargeProgress?.Fill = progress;
        if (progress >= 1 == _showedCharge)
            return;
        _showedCharge = !_showedCharge;
        if (_showedCharge)
        {
            _chargedEffect.Play();
            return;
        }

        _chargedEffect.Stop();
        _chargedGroup.Opacity = 0;
    }
}
