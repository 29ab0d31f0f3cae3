using System.Collections;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>Turns the wheel, in real time, until the reward stands at the top. Hiding the wheel ends its spin at once.</summary>
internal sealed class RouletteView : BaseView
{
    public const int Slots = 8;

    private const float SlotAngle = 360f / Slots, TickAngle = 2 * SlotAngle, SkippedSpeed = 25, HurriedSpeed = 4, RestsFor = 0.25f;
    private const int TickSound = 1;

    /// <summary>Clockwise from the top. They are children of the centre and are kept upright.</summary>
    internal required List<RouletteItemController> _slots;

    internal required SceneObject _center;

    /// <summary>The share of <see cref="_baseSpeed"/> by the share of the way; above 0 everywhere, or the wheel never arrives.</summary>
    internal required Curve _speedCurve;

    /// <summary>Degrees a second.</summary>
    internal float _baseSpeed = 400;

    internal int _minRotationsCount = 3;
    internal required PaymentPriceController _price;
    internal required SceneObject _firstSpinInfo, _spinAgainInfo, _buttons, _skipButton;
    internal required Toggle _skipSwitch;

    /// <summary>Lies over the wheel while it turns, so that a press there hurries it.</summary>
    internal required SceneObject _hurry;
    internal required SoundController _soundController;

    /// <summary>Another field has come under the pin.</summary>
    internal Action? _onFieldPassed;

    /// <summary>Called with the slot that has won.</summary>
    internal Action<SceneObject>? _onStopped;

    [Controller(localTransform: true)] internal RouletteController _controller = null!;

    private Routine? _spin;
    private float _angle;
    private bool _isHurried;

    private static ObservableProperty<bool> Skips => AppSettings.Instance.SkipRouletteAnimation;

    public void UI_SpinClick(PayType payType) => _controller.SpinCommand?.Invoke(payType switch
    {
        PayType.Ads => SpintType.Ad,
        PayType.Gift => SpintType.Free,
        _ => SpintType.Paid,
    });

    /// <summary>This spin only.</summary>
    public void UI_Hurry() => _isHurried = true;

    protected override void Initialize()
    {
        _skipSwitch.Changed = skips => Skips.Value = skips;
        Listen(StartSpin, h => _controller.OnSpined += h, h => _controller.OnSpined -= h);
        Bind(_controller.Items, FillSlots);
        Bind(_controller.PriceOfSpin, price => _price.SetPayment(price));
        Bind(_controller.ShowSpinAgainInfo, again => (_firstSpinInfo.Active, _spinAgainInfo.Active) = (!again, again));
    }

    protected override void Showing()
    {
        _skipSwitch.IsOn = Skips.Value;
        ShowSpinning(false);
        TurnTo(0);
    }

    protected override void Hiden()
    {
        // when the scene ends there is no inventory left to fill
        if (_spin is null || !Workflow.IsCreated)
            return;
        _spin.Stop();
        EndSpin();
    }

    private void FillSlots(List<RouletteItemStack> items)
    {
        foreach (var (slot, item) in _slots.Zip(items))
            slot.Item.Value = item;
    }

    private void StartSpin(int rewardIndex) => _spin = Run(IE_Spin(rewardIndex));

    private IEnumerator IE_Spin(int rewardIndex)
    {
        ShowSpinning(true);
        _isHurried = false;
        var start = _angle % 360;
        var steps = rewardIndex - (int)(start / SlotAngle);
        var total = (steps > 0 ? steps : steps + Slots) * SlotAngle + _minRotationsCount * 360;
        _soundController.Play(TickSound);
        for (float turned = 0, lastTick = 0; turned < total;)
        {
            yield return null;
            turned += Clock.RealDelta * _baseSpeed * _speedCurve.At(turned / total) * (Skips.Value ? SkippedSpeed : _isHurried ? HurriedSpeed : 1);

            // a skipped spin passes several fields in a frame, and must not come to rest on the wrong one
            TurnTo(start + MathF.Min(turned, total));
            if (turned - lastTick <= TickAngle)
                continue;
            lastTick = turned;
            _soundController.Play(TickSound);
        }

        _onStopped?.Invoke(_slots[rewardIndex].Object);
        yield return After.RealSeconds(RestsFor);
        EndSpin();
    }

    private void EndSpin()
    {
        _spin = null;
        ShowSpinning(false);
        _controller.SpinFinishedCommand?.Invoke();
    }

    private void ShowSpinning(bool isSpinning) =>
        (_buttons.Active, _skipButton.Active, _hurry.Active) = (!isSpinning, isSpinning, isSpinning);

    private void TurnTo(float angle)
    {
        if (angle > _angle && MathF.Round(angle / SlotAngle) != MathF.Round(_angle / SlotAngle))
            _onFieldPassed?.Invoke();
        _angle = angle;
        _center.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(angle));
        foreach (var slot in _slots)
            slot.Object.LocalRotation = Quaternion.Conjugate(_center.LocalRotation);
    }
}
