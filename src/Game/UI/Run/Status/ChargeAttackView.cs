using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>
/// A ring that fills while a shot is charged, and shines when it is full, with a light for each spark that the shot will take along. It keeps up also while it
/// is hidden. Its sign is a blade while a tap strikes with that.
/// </summary>
internal sealed class ChargeAttackView : BaseView
{
    internal Image? _chargeProgress;
    internal required BaseTween _chargedEffect;

    /// <summary>The group that the full-charge effect makes shine.</summary>
    internal required FadeGroup _chargedGroup;

    /// <summary>One for each spark, and what plays when it is lit.</summary>
    internal (Node Light, Feedback Pop)[] _sparks = [];

    /// <summary>Glows over the places for sparks for as long as no blow lights one there.</summary>
    internal required FadeGroup _heat;

    /// <summary>Told what a full charge does; null where it is no shot but a whirl.</summary>
    internal required Action<ChargedShotKind?> _kindChanged;

    /// <summary>Told whether a tap now is a blow with the blade.</summary>
    internal required Action<bool> _meaningChanged;

    /// <summary>Told whether the button may be let go.</summary>
    internal required Action<bool> _enoughChanged;

    [Controller] internal ChargeAttackController _controller = null!;

    private bool _showedCharge, _showedBlade, _showedEnough, _showedWhirl;

    protected override void Initialize()
    {
        Listen(_controller.Progress, UpdateChargeProgress);
        Listen(_controller.Sparks, ShowSparks);
        _kindChanged(_controller.Kind);
    }

    protected override void Showed()
    {
        base.Showed();
        UpdateChargeProgress(_controller.Progress.Value);
        ShowSparks(_controller.Sparks.Value);
    }

    protected override void EachFrame()
    {
        if (!IsInitialized)
            return;
        _heat.Opacity = _controller.Heat;
        if (_controller.Spins != _showedWhirl)
            _kindChanged((_showedWhirl = !_showedWhirl) ? null : _controller.Kind);
        if (_controller.MeansBlade != _showedBlade)
            _meaningChanged(_showedBlade = !_showedBlade);
    }

    private void ShowSparks(int lit)
    {
        for (var i = 0; i < _sparks.Length; i++)
        {
            var (light, pop) = _sparks[i];
            if (light.Active == i < lit)
                continue;
            light.Active = i < lit;
            if (light.Active)
                pop.Play();
        }
    }

    private void UpdateChargeProgress(float progress)
    {
        _chargeProgress?.Fill = progress;
        if (progress >= _controller.Enough != _showedEnough)
            _enoughChanged(_showedEnough = !_showedEnough);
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
