/*
 * Puts a question between the simulated store and a purchase. When created, it hands Ask to the
 * store; the store calls it with a product and a reply, and Ask keeps the reply and opens the
 * window. Buttons, keys and pad all end in Answer, which closes the window and passes the decision
 * back. With another kind of store nothing is connected and the window stays hidden.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Content;

/// <summary>Asks before the simulated store sells something for play money, and declines what its credit does not cover.</summary>
internal sealed class StoreDialog : Component
{
    /// <summary>
    /// The store's reply while a question is open, and null otherwise; EachFrame reads keys only
    /// while it is set.
    /// </summary>
    private Action<bool>? _answer;

    /// <summary>The button that keys and pad press. A second Enter must not spend a month's tin, so they begin on the other.</summary>
    private bool _isOnBuy;

    internal required WindowNode Window { get; init; }

    internal required ButtonNode Buy { get; init; }

    internal required ButtonNode Cancel { get; init; }

    /// <summary>Seen by whoever plays by keys or pad.</summary>
    internal required Node BuyCursor { get; init; }

    /// <inheritdoc cref="BuyCursor"/>
    internal required Node CancelCursor { get; init; }

    protected override void WhenCreated()
    {
        Window.Active = false;
        Buy.Control.Clicked = () => Answer(true);
        Cancel.Control.Clicked = () => Answer(false);
        if (Outside.Store is SimulatedStore store)
            (store.Asks, store.Writes) = (Ask, PlayMoney.WritePrice);
    }

    protected override void WhenDestroyed()
    {
        // Delegates are equal if target and method are, so this removes only its own handler and
        // leaves one that another dialog has set since.
        if (Outside.Store is SimulatedStore store && store.Asks == Ask)
            store.Asks = null;
    }

    protected override void EachFrame()
    {
        if (_answer is null)
            return;
        // Without enough credit the buy button is not interactable, so right leaves the cursor on
        // cancel and agreeing then declines.
        if (PlainAnswers.GoesLeft || PlainAnswers.GoesRight)
            _isOnBuy = PlainAnswers.GoesRight && Buy.Control.Interactable;
        (BuyCursor.Active, CancelCursor.Active) = (CursorHome.KeysInUse && _isOnBuy, CursorHome.KeysInUse && !_isOnBuy);
        if (PlainAnswers.Agrees)
            Answer(_isOnBuy);
        else if (PlainAnswers.Declines)
            Answer(false);
    }

    private void Ask(StoreProduct product, Action<bool> reply)
    {
        // Free products are granted at once, without a window.
        if (product.PriceInDollars == 0)
        {
            reply(true);
            return;
        }
        (_answer, _isOnBuy) = (reply, false);
        var credit = ((SimulatedStore)Outside.Store).Credit;
        Window.Title.Text = Localization.Get("ui/simulated_store");
        var isCovered = Buy.Control.Interactable = credit.Covers(product);
        var text = Localization.Get(isCovered ? "ui/simulated_store_text" : "ui/simulated_store_declines", new Dictionary<string, string>
        {
            ["{product}"] = Localization.Get($"shop/{product.Id.ToLowerInvariant()}"),
            ["{price}"] = product.Price,
        });
        // The credit is filled in last, because the lookup above supplies only product and price.
        Window.Text!.Text = PlayMoney.TellCredit(text, credit);
        Buy.Label.Text = Localization.Get("ui/buy");
        Cancel.Label.Text = Localization.Get("ui/cancel");
        Window.Active = true;
        Window.Opening.HandleEffect(() => { });
    }

    private void Answer(bool agreed)
    {
        var reply = _answer;
        // Cleared before the reply runs, as is the window. A reply that asks the next question at
        // once would otherwise have it wiped and hidden again.
        _answer = null;
        if (agreed)
        {
            Motions.Ring(Buy, Tones.Gold.Upper);
            Motions.Announce(ItemRarity.Epic);
        }
        Window.Active = false;
        reply?.Invoke(agreed);
    }
}
