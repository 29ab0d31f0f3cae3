using Quendal.Core;

namespace Quendal.UI;

internal sealed class AltarView : BaseView, IFocusable
{
    /// <summary>Its entries carry a <see cref="PowerUpController"/>.</summary>
    internal required ListController _cards;

    internal required ListView _cardsView;

    /// <summary>The altar's prompt.</summary>
    internal LocalizeText? _text;

    /// <summary>The key of what it says, except in the first lesson, where nothing costs anything, and before the player knows murk.</summary>
    internal string _prompt = "ui/altar_text";

    /// <summary>This and the next one are null in a window whose cards are its only pay buttons.</summary>
    internal AltarPayButton? _coinsButton;

    internal AltarPayButton? _corruptionButton;

    [Controller(localTransform: true)] internal AltarController _controller = null!;

    public void UI_BuyCoinsClick() => _controller.BuyCommand(true);

    public void UI_BuyCurseClick() => _controller.BuyCommand(false);

    public void UI_CloseClick() => _controller.CloseCommand?.Invoke();

    /// <summary>A window over the altar does not take the focus, but the back action is meant for it.</summary>
    public void LostFocus()
    {
        if (_controller._windowManager.IsFocusedWindow(_controller.ID))
            UI_CloseClick();
        else
            FocusManager.Get<WindowManagerFocusHandler>()?.LostFocus();
    }

    protected override void Initialize()
    {
        _cards.ListItemInitializeCommand = FillCard;
        _cards.OnItemSelectedCommand = Select;
        Bind(_controller.Powerups, offer => _cards.Items.SetValueLaudly(offer));
        Bind(_controller.SelectedPowerup, index =>
        {
            _cards.SelectedIndex.SetValueLaudly(index);
            PointAtCard();
        });
        Bind(_controller.RequiredSelectedPowerup, _ => PointAtCard());
        Bind(_controller.RequiredUseCoins, _ => UpdateText());
        BindButton(_coinsButton, _controller.Coins, _controller.CanUseCoins);
        BindButton(_corruptionButton, _controller.Corruption, _controller.CanUseCorruption);
        Bind(_controller.CoinsOfferForFree, _ => UpdateText());
    }

    protected override void Showed()
    {
        _controller.RefreshCommand?.Invoke();
        base.Showed();
        FocusManager.Enter(this);
    }

    protected override void Hiden() => FocusManager.Leave(this);

    private void BindButton(AltarPayButton? pay, ObservableProperty<int> price, ObservableProperty<bool> canPay)
    {
        if (pay is null)
            return;
        Bind(price, value => (pay.ReadOut.Object.Active, pay.ReadOut.Text) = (value > 0, TextFormat.Number(value)));
        Bind(canPay, can => pay.Button.Interactable = can);
    }

    private void UpdateText() => _text?.LocID = _controller.RequiredUseCoins.Value ? "ui/altar_first"
        : _controller is { CoinsOfferForFree.Value: true, CorruptionOfferForFree.Value: true } ? "ui/altar_free"
        : _controller.ExplainsMurk ? "ui/altar_explained"
        : _prompt;

    private void FillCard(ListItemController item)
    {
        var onlyCorruption = item.Index == AltarController.CorruptedCard && !_controller.CorruptionOfferForFree.Value;
        Card(item)?.SetData(_controller.Powerups.Value[item.Index], onlyCorruption, _controller.CoinsOfferForFree.Value);
    }

    private void Select(int index)
    {
        if (_cardsView.GetItemController(index) is { } item && Card(item) is { } card)
            _controller.SelectCommand?.Invoke(index, card);
    }

    /// <summary>A hand shows a new player which card to take, and then how to pay for it.</summary>
    private void PointAtCard()
    {
        var hasChosen = _controller.SelectedPowerup.Value == _controller.RequiredSelectedPowerup.Value;
        _coinsButton?.TutorialMark.Active = hasChosen && _controller.RequiredUseCoins.Value;
        _corruptionButton?.TutorialMark.Active = hasChosen && _controller.RequiredUseCorruption.Value;
        for (var i = 0; i < _controller.Powerups.Value.Count; i++)
        {
            if (_cardsView.GetItemController(i) is not { } item || Card(item) is not { } card)
                continue;
            card.ShowTutorialClick.Value = _controller.RequiredSelectedPowerup.Value == i && _controller.SelectedPowerup.Value != i;
            card.CanBeTaken.Value = _controller.RequiredSelectedPowerup.Value is not { } required || required == i;
        }
    }

    private static PowerUpController? Card(ListItemController item) => ControllerLocator.Get<PowerUpController>(item);
}
