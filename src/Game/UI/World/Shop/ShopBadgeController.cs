/*
 * Keeps a badge in step with the shop by recounting its offers through ShopPageController whenever
 * a purchase, a product count, the daily offers, the bundles or the tab's lock changes. Each
 * Refresh also schedules the next one for the end of the nearest limit, since no event here
 * announces that time passing.
 */
using Quendal.Core;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>A mark while a gift waits in the shop, otherwise the number of things available for an advert.</summary>
internal sealed class ShopBadgeController : BaseBadgeController
{
    /// <summary>
    /// Null for a badge without a footer tab, which then ignores locking.
    /// </summary>
    internal FooterMenuButton? _footerButton;

    [Inject] internal ShopService _shopService = null!;
    [Inject] internal ProductService _productService = null!;
    [Inject] internal DailyShopService _dailyShopService = null!;
    [Controller] internal ShopPageController _shopPageController = null!;

    private Routine? _waiting;

    protected override void Initialize()
    {
        var daily = _dailyShopService.OffersProvider;
        // Must come before the first Refresh, which already queries this controller.
        _shopPageController.Preinitialize();
        Listen((ShopOffer _, PayType _) => Refresh(), h => _shopService.OnPurchased += h, h => _shopService.OnPurchased -= h);
        Listen((ProductCountChangeArgs _) => Refresh(), h => _productService.OnProductCountChanged += h, h => _productService.OnProductCountChanged -= h);
        Listen(Refresh, h => daily.OnChanged += h, h => daily.OnChanged -= h);
        Listen(_shopService.BundlesProvider.Bundles, _ => Refresh());
        Listen((int _, int _, int _, int _) => Refresh(), h => DailyShopService.OnBought += h, h => DailyShopService.OnBought -= h);
        if (_footerButton is { } tab)
            Listen(Refresh, h => tab.OnLockedChanged += h, h => tab.OnLockedChanged -= h);
        Refresh();
    }

    /// <summary>
    /// The wait runs on the scene and would outlive the badge if it were not stopped here.
    /// </summary>
    protected override void Deinitialize() => _waiting?.Stop();

    private void Refresh()
    {
        // A locked tab shows nothing and schedules nothing new; OnLockedChanged leads back here.
        if (_footerButton is { _locked: true })
        {
            State.Value = ShowState.None;
            return;
        }
        Count.Value = _shopPageController.GetVideoRewardOffersCount();
        // One free offer and three adverts give the mark, three adverts alone give the number 3,
        // and neither gives nothing.
        State.Value = _shopPageController.GetFreeOffersCount() > 0 ? ShowState.ExcalationMark : Count.Value > 0 ? ShowState.Count : ShowState.None;
        // Drops the earlier wait, so repeated refreshes do not pile up routines.
        _waiting?.Stop();

        // the routine runs on the scene, because a badge with nothing to show is switched off
        if (_shopPageController.GetNextEndOfLimit() is { } end)
            _waiting = Workflow.DelayedAction(After.Utc(end), Refresh);
    }
}
