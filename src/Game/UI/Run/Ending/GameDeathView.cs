using Quendal.Core;

namespace Quendal.UI;

internal sealed class GameDeathView : BaseView
{
    /// <summary>The prices of the three revives; the last is in skulls.</summary>
    internal required PaymentPriceController _revivePrice, _adsRevivePrice, _extraRevivePrice;

    internal required SceneObject _extraReviveParent, _cancelButton;

    /// <summary>Null where nothing presses.</summary>
    internal TimerController? _timer;

    /// <summary>Stands where the offer for skulls would.</summary>
    internal SceneObject? _withoutExtraRevive;

    /// <summary>Keeps the free way off the upper edge while there is one.</summary>
    internal SceneObject? _aboveFree;

    /// <summary>What the next fall will cost, with the parameter "value".</summary>
    internal LocalizeText? _nextTime;

    /// <summary>How many of his gems the lamp burns, with the parameters "burnt" and "owned"; null where the button tells the price.</summary>
    internal LocalizeText? _burns;

    /// <summary>Lies in the lamp as long as it is to burn that.</summary>
    internal SceneObject? _oil;

    internal LastBlow? _lastBlow;
    internal PriceOfRising? _price;

    [Controller(localTransform: true)] internal GameDeathController _controller = null!;

    public void UI_OnBuyButtonClicked() => _controller.OnReviveBuyCommand?.Invoke();

    public void UI_OnVideoButtonClicked() => _controller.OnReviveVideoCommand?.Invoke();

    public void UI_OnExtraReviveButtonClicked() => _controller.OnExtraReviveCommand?.Invoke();

    public void UI_OnCancelButtonClicked() => _controller.GiveUpCommand();

    public void UI_Wait() => _controller.WaitCommand();

    protected override void Initialize()
    {
        Bind(_controller.BuyButtonVisible, ShowGems);
        Bind(_controller.VideoButtonVisible, visible =>
        {
            _adsRevivePrice.Object.Active = visible;
            _aboveFree?.Active = visible;
        });
        Bind(_controller.SkullsForNextTime, ShowNextPrice);
        Bind(_controller.CancelButtonVisible, visible => _cancelButton.Active = visible);
        Bind(_controller.CanUseBuyButton, can => _revivePrice.IsPaymentAvailable = can);
        Bind(_controller.CanUseAdButton, can => _adsRevivePrice.IsPaymentAvailable = can);
        Bind(_controller.CanUseExtraReviveButton, can => _extraRevivePrice.IsPaymentAvailable = can);
        Bind(_controller.ExtraReviveVisible, visible =>
        {
            _extraReviveParent.Active = visible;
            _withoutExtraRevive?.Active = !visible;
        });
        Bind(_controller.ExtraRevivePrice, price => _extraRevivePrice.SetPayment(price));
        Bind(_controller.CoundownTime, remaining => _timer?.RemainingTime.Value = remaining);
    }

    protected override void Showed()
    {
        _controller.RefreshCommand?.Invoke();
        base.Showed();
        _revivePrice.SetPayment(_controller.RevivePrice);
        _adsRevivePrice.SetPayment(_controller.AdsRevivePrice);
        _lastBlow?.Show(_controller.LastBlowBy, _controller.WasLastBlowByTrap, _controller.MeansOfLastBlow, _controller.TraitOfLastStriker);
        _price?.Show();
    }

    private void ShowGems(bool visible)
    {
        _revivePrice.Object.Active = visible;
        _oil?.Active = visible;
        _burns?.Object.Active = visible;
        _burns?.SetParam("burnt", TextFormat.Number(_controller.RevivePrice.PriceAsStack!.Count));
        _burns?.SetParam("owned", TextFormat.Number(_controller.Gems));
    }

    private void ShowNextPrice(int skulls)
    {
        _nextTime?.Object.Active = skulls > 0;
        _nextTime?.SetParam("value", TextFormat.Number(skulls));
    }
}
