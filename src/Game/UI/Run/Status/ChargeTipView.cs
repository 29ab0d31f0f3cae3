using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// Tells how the charge button is used: to whoever taps it where that is no blow either, and to a newcomer until he has charged a shot, whenever his sparks
/// are worth one and no hint tells him something else.
/// </summary>
internal sealed class ChargeTipView : BaseView
{
    /// <summary>The change of opacity in a second.</summary>
    private const float Slope = 3;

    internal required FadeGroup _fade;

    /// <summary>Shows the tip for a moment.</summary>
    internal required Feedback _reminder;

    [Inject(DIConstants.Player)] internal ChargeAttackModule? _chargeAttackModule;
    [Inject(DIConstants.Player)] internal BonusesModule? _bonusesModule;
    [Inject] internal HintService? _hintService;

    private bool _isNews;

    protected override void Initialize()
    {
        Listen(_chargeAttackModule, Remind, (it, h) => it.OnReleasedInVain += h, (it, h) => it.OnReleasedInVain -= h);
        Listen(_chargeAttackModule, Understood, (it, h) => it.OnCharged += h, (it, h) => it.OnCharged -= h);
        _fade.Opacity = 0;
        _isNews = _hintService?.VisitedHints.Contains((int)HintType.Charge) == false;
    }

    protected override void EachFrame()
    {
        if (!_isNews || _reminder.IsPlaying)
            return;
        var isWorthIt = _chargeAttackModule?.Controller.GetModule<SparksModule>() is { AreFull: true };
        var hasHisEar = isWorthIt && MapEventsModule.IsRoomPrepared && Workflow.ViewLocator.Get<HintView>() is { IsShowed: false };
        _fade.Opacity = Math.Clamp(_fade.Opacity + (hasHisEar ? Slope : -Slope) * Clock.Delta, 0, 1);
    }

    /// <summary>Not for the press that has sent the curtain away, nor for who spins in place of shooting.</summary>
    private void Remind(float charge)
    {
        var spins = _bonusesModule?.GetBonusValue(BonusType.Whirldwind) > 0;
        if (charge == 0 && !spins && MapEventsModule.IsRoomPrepared && _chargeAttackModule?.Controller.GetModule<BladeInputModule>() is not { CanStrike: true })
            _reminder.Play();
    }

    private void Understood()
    {
        _isNews = false;
        _reminder.Stop();
        _fade.Opacity = 0;
    }
}
