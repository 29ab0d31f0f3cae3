using Quendal.Core;

namespace Quendal.UI;

internal sealed class ChallengeDungeonView : BaseView
{
    internal required DungeonThumbnailController _dungeonThumbnail;
    internal required PaymentPriceController _paymentPriceController;
    internal required BaseCountdownController _countdownController;

    /// <summary>With the parameters "current" and "max".</summary>
    internal required LocalizeText _entries;

    /// <summary>The locked button stands in for the other one while no entry is left.</summary>
    internal required SceneObject _shopParent, _enterButton, _lockerEnterButton;

    /// <summary>Called with whether an entry is left.</summary>
    internal Action<bool>? _anyEntry;

    [Controller(localTransform: true)] internal ChallengeDungeonController _controller = null!;

    public void UI_Enter() => _controller.EnterCommand?.Invoke();

    public void UI_Shop() => _controller.ShopCommand?.Invoke();

    protected override void Initialize()
    {
        Bind(_controller.DungeonData, _dungeonThumbnail.SetData);

        // the picture follows the difficulty of the campaign; once it has, it is told again that a challenge keeps its own
        _dungeonThumbnail.Preinitialize();
        Listen(_controller._dungeonService.CurrentDifficulty, _ => _dungeonThumbnail.SetData(_controller.DungeonData.Value));
        Bind(_controller.EnterPrice, _paymentPriceController.SetPayment);
        Bind(_controller.CanEnter, can => _paymentPriceController.IsPaymentAvailable = can);
        Bind(_controller.Entries, _ => UpdateEntries());
        Bind(_controller.EntriesMax, _ => UpdateEntries());
        Bind(_controller.ShowShop, show => _shopParent.Active = show);
        Bind(_controller.EndOfCountdown, end =>
        {
            _countdownController.Set(end ?? default);
            _countdownController.Object.Active = end is not null;
        });
    }

    private void UpdateEntries()
    {
        var (left, most) = (_controller.Entries.Value, _controller.EntriesMax.Value);
        var any = most == 0 || left > 0;
        _entries.SetParam("current", TextFormat.Number(left));
        _entries.SetParam("max", TextFormat.Number(most));
        _entries.Object.Active = most > 1; // once a day needs no number
        (_enterButton.Active, _lockerEnterButton.Active) = (any, !any);
        _anyEntry?.Invoke(any);
    }
}
