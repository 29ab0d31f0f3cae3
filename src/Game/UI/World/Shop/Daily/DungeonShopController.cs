/*
 * Presents one dungeon shop at a time. SetData drops the previous shop, copies the values of the
 * new one into properties that last as long as the controller, and repeats the copy whenever that
 * shop reports a change. Bindings therefore survive a change of shop. The reset goes to the shop
 * that is held at that moment.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>The window of a challenge dungeon's shop. It follows the last shop that it was given.</summary>
internal sealed class DungeonShopController : BaseController
{
    [Inject] internal WindowManager _windowManager = null!;

    /// <summary>
    /// What is followed of the current shop; ended before the next one is taken and when the
    /// controller goes.
    /// </summary>
    private readonly Subscriptions _followed = new();

    public DungeonShopService? DungeonShopService { get; private set; }

    public List<int>? ShowedCurrenciesBarIDs => DungeonShopService?.Data.Currencies;

    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    public ObservableProperty<Sprite?> Banner { get; } = new();

    public ObservableProperty<List<DungeonShopOffer>> Offers { get; } = new() { Value = [] };

    public ObservableProperty<DateTime> EndOfCountdown { get; } = new();

    public ObservableProperty<bool> ShowCountdown { get; } = new();

    public ObservableProperty<PaymentData> ResetPrice { get; } = new();

    public ObservableProperty<bool> CanReset { get; } = new();

    public ObservableProperty<bool> ResetIsAvailable { get; } = new();

    /// <summary>The paid resets that are left.</summary>
    public ObservableProperty<int> ResetCount { get; } = new();

    /// <summary>
    /// The shop is read when the command runs, not when it is fetched, and without a shop nothing
    /// happens.
    /// </summary>
    public Action ResetCommand => () => DungeonShopService?.Reset(byUser: true);

    /// <summary>Opens the window on top of the focused one.</summary>
    public void Open(DungeonShopService shop)
    {
        // Comes before the opening, so that whatever reads the currencies or offers as the window
        // opens finds this shop.
        SetData(shop);
        _windowManager.OpenWithouthCloseFocussed(MainMenuWindows.DungeonShop);
    }

    /// <summary>
    /// With null it only lets go of the shop: the currencies become null and a reset does nothing,
    /// but title, banner and offers keep their last values.
    /// </summary>
    public void SetData(DungeonShopService? shop)
    {
        _followed.End();
        DungeonShopService = shop;
        if (shop is null)
            return;
        Title.Value = shop.Data.Title;
        Banner.Value = shop.Data.Header;
        Refresh();
        _followed.Add(Refresh, h => shop.OnChanged += h, h => shop.OnChanged -= h);
        _followed.Add(shop.CanReset, can => CanReset.Value = can);

        void Refresh()
        {
            Offers.Value = shop.OffersProvider.Offers.Value;
            // The end is written even when there is no limit; the flag tells whether it counts.
            ShowCountdown.Value = shop.TryGetEndOfLimitInterval(out var end);
            EndOfCountdown.Value = end;
            // A reset without a price is offered as free, any other is paid in products.
            ResetPrice.Value = new PaymentData(shop.ResetPrice.Value is null ? PaymentType.Free : PaymentType.Product, shop.ResetPrice.Value);
            CanReset.Value = shop.CanReset.Value;
            ResetIsAvailable.Value = shop.ResetIsAvailable.Value;
            ResetCount.Value = shop.MaxResetCount.Value - shop.CurrentResetCount.Value;
        }
    }

    /// <summary>
    /// The shop's event holds Refresh, and through it this controller, until the following ends.
    /// </summary>
    protected override void Deinitialize() => _followed.End();
}
