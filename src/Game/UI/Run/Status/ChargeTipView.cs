using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Tells how the charge button is used: whenever it was let go too early, and from the start until a newcomer has charged his first shot.</summary>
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
        if (charge < 1)
            _reminder.Play();
    }

    private void Understood()
    {
        _reminder.Stop();
        _fade.Opacity = 0;
    }
}
