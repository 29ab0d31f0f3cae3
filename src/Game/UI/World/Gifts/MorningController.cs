using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>
/// Whoever comes to the town on a new day is handed all that has gathered for him, in one window: what the last day had earned, the gift of this one and the
/// guild's parcels. The magic chest waits for his own hand.
/// </summary>
internal sealed class MorningController : BaseController
{
    [Inject] internal DailyLoginService _dailyLoginService = null!;
    [Inject] internal ShopService _shopService = null!;
    [Inject] internal InventoryService _inventoryService = null!;
    [Inject] internal TownPlaces _townPlaces = null!;
    [Inject] internal GameDesignDatabase _gdd = null!;
    [Inject] internal TownTalk? _talk;
    [Controller] internal RewardsController _rewardsController = null!;

    private bool _hasGreeted;

    /// <summary>False when nothing waits for the player. What opens before his eyes in this visit he may open himself.</summary>
    public bool HandOut()
    {
        var pay = TakePay();
        var gifts = _hasGreeted ? [] : TakeGifts();
        _hasGreeted = true;
        if (pay.Count + gifts.Count == 0)
            return false;
        _rewardsController.Show([.. pay, .. gifts], title: gifts.Count > 0 ? "ui/put_aside" : "town/late_pay_title", areOwned: false);
        gifts.ForEach(_inventoryService.Grant);
        SaveSystem.Save();
        return true;
    }

    /// <summary>All parcels that wait at once, however many there are.</summary>
    public void HandOutParcels()
    {
        if (TakeParcels() is { Count: > 0 } gifts)
            _rewardsController.Grant(gifts, title: "shop/from_guild");
    }

    /// <summary>It is in the purse already. Nobody speaks of the day's quests before the player has been shown them.</summary>
    private List<ProductStack> TakePay()
    {
        if (_talk is not { LatePay.Count: > 0 })
            return [];
        _talk.HasPaidLate &= _townPlaces.IsOpen(TownPlace.DailyQuests);
        List<ProductStack> pay = [.. _talk.LatePay];
        _talk.LatePay.Clear();
        return pay;
    }

    private List<ProductStack> TakeGifts()
    {
        if (!_dailyLoginService.CanClaim || !_townPlaces.IsOpen(TownPlace.DailyGift))
            return [];
        var gifts = _dailyLoginService.GetTodayReward().GenerateDrop();
        _dailyLoginService.Claim();
        return [.. gifts, .. TakeParcels()];
    }

    private List<ProductStack> TakeParcels()
    {
        List<ProductStack> gifts = [];
        foreach (var parcel in _shopService.BundlesProvider.Bundles.Value.FindAll(offer => _shopService.IsAvailablePurchase(offer, PayType.Gift)))
            _shopService.Buy(parcel, PayType.Gift, _ => gifts.AddRange(_gdd.ProductPacks[parcel.LootpackID].GenerateDrop()));
        return gifts;
    }
}
