using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// Tells how the charge button is used: to whoever taps it where that is no blow either, and to a newcomer until he has charged a shot, whenever his sparks
/// are worth one and no hint tells him something else. Whoever has done both is never told again, and nobody is while a wave comes in.
/// </summary>
internal sealed class ChargeTipView : BaseView
{
    /// <summary>The change of opacity in a second.</summary>
    private const float Slope = 3;

    /// <summary>For so many seconds after a room or a wave has begun the player has other things to look at.</summary>
    private const float Arrival = 3;

    internal required FadeGroup _fade;

    /// <summary>Shows the tip for a moment.</summary>
    internal required Feedback _reminder;

    [Inject(DIConstants.Player)] internal ChargeAttackModule? _chargeAttackModule;
    [Inject] internal HintService? _hintService;
    [Inject] internal MapEnemiesModule? _enemies;

    private bool _isNews, _hasCharged, _hasStruck;
    private int _wave;
    private float _arrivesUntil;

    private bool IsNeeded => _hintService?.HasSeen(HintType.ChargeAndTapUsed) != true && Clock.Time >= _arrivesUntil;

    protected override void Initialize()
    {
        Listen(_chargeAttackModule, Remind, (it, h) => it.OnReleasedInVain += h, (it, h) => it.OnReleasedInVain -= h);
        Listen(_chargeAttackModule, Understood, (it, h) => it.OnCharged += h, (it, h) => it.OnCharged -= h);
        _fade.Opacity = 0;
        _isNews = _hintService?.VisitedHints.Contains((int)HintType.Charge) == false;
    }

    protected override void EachFrame()
    {
        var wave = _enemies?.WaveEnemySpawner?.WavesBegun ?? 0;
        if (wave != _wave || !MapEventsModule.IsRoomPrepared)
        {
            (_wave, _arrivesUntil) = (wave, Clock.Time + Arrival);
            TakeAway();
        }

        if (!_isNews || _reminder.IsPlaying)
            return;
        var isTold = _hintService is not { Lessons: not null } || _hintService.HasSeen(HintType.Charge); // the lesson comes first
        var isWorthIt = isTold && _chargeAttackModule?.Controller.GetModule<SparksModule>() is { AreFull: true };
        var hasHisEar = isWorthIt && IsNeeded && Workflow.ViewLocator.Get<HintView>() is { IsShowed: false };
        _fade.Opacity = Math.Clamp(_fade.Opacity + (hasHisEar ? Slope : -Slope) * Clock.Delta, 0, 1);
    }

    /// <summary>Not for the press that has sent the curtain away, nor for who spins in place of shooting.</summary>
    private void Remind(float charge)
    {
        if (_chargeAttackModule?.Controller.GetModule<BladeInputModule>() is { CanStrike: true })
            Learn(ref _hasStruck);
        else if (charge == 0 && _chargeAttackModule is { Whirls: false } && IsNeeded)
            _reminder.Play();
    }

    private void Understood()
    {
        _isNews = false;
        Learn(ref _hasCharged);
        TakeAway();
    }

    private void Learn(ref bool deed)
    {
        deed = true;
        if (_hasCharged && _hasStruck)
            _hintService?.Skip(HintType.ChargeAndTapUsed);
    }

    private void TakeAway()
    {
        _reminder.Stop();
        _fade.Opacity = 0;
    }
}
