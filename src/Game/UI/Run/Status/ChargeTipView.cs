using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Tells how the charge button is used: to whoever taps it where that is no blow either, and to a newcomer until he has charged a shot.</summary>
internal sealed class ChargeTipView : BaseView
{
    internal required FadeGroup _fade;

    /// <summary>Shows the tip for a moment.</summary>
    internal required Feedback _reminder;

    [Inject(DIConstants.Player)] internal ChargeAttackModule? _chargeAttackModule;
    [Inject] internal HintService? _hintService;

    protected override void Initialize()
    {
        Listen(_chargeAttackModule, Remind, (it, h) => it.OnReleasedInVain += h, (it, h) => it.OnReleasedInVain -= h);
        Listen(_chargeAttackModule, Understood, (it, h) => it.OnCharged += h, (it, h) => it.OnCharged -= h);
        _fade.Opacity = _hintService?.VisitedHints.Contains((int)HintType.Charge) == false ? 1 : 0;
    }

    private void Remind(float charge)
    {
        if (charge == 0 && _chargeAttackModule?.Controller.GetModule<BladeInputModule>() is not { CanStrike: true })
            _reminder.Play();
    }

    private void Understood()
    {
        _reminder.Stop();
        _fade.Opacity = 0;
    }
}
