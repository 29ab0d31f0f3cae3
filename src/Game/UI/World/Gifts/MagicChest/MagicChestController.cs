using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>The magic chest's window. The double claim costs an advert and adds the extra rewards.</summary>
internal sealed class MagicChestController : GiftController
{
    internal required ShopOffer _noAdsOffer;

    /// <summary>
    /// The rewards come out of the chest one after the other, though the window has named them all. Otherwise they and the extras are one heap.
    /// </summary>
    internal bool _unwraps = true;

    [Inject] internal MagicChestService _magicChestService = null!;
    [Inject] internal NoAdsService _noAdsService = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Controller] internal ShopOfferDetailController _shopOfferDetailController = null!;
    [Controller] internal SubscribeNotificationsController _subscribeNotificationsController = null!;

    private readonly RewardedAdvert _advert = new(AdPlacement.MagicChestReward);
    private (int, int)? _gathered;

    static MagicChestController() => Statics.OnReset(() => OnClaimed = OnClaimedDouble = null);

    /// <summary>Raised when the rewards are shown, ahead of their grant.</summary>
    public static event Action? OnClaimed, OnClaimedDouble;

    /// <summary>In seconds, as is <see cref="MaxTime"/>.</summary>
    public ObservableProperty<float> ElapsedTime { get; } = new();

    public ObservableProperty<float> MaxTime { get; } = new();

    public ObservableProperty<float> Progress { get; } = new();

    public ObservableProperty<List<ProductStack>> Rewards { get; } = new() { Value = [] };

    public ObservableProperty<List<ProductStack>> ExtraRewards { get; } = new() { Value = [] };

    public ObservableProperty<bool> NoAdsMode => _noAdsService.IsActive;

    public ObservableProperty<bool> ClaimIsAvailable => _magicChestService.ClaimIsAvailable;

    public Action ClaimRewardClickCommand => () => Claim(doubleReward: false);

    public Action ClaimDoubleRewardClickCommand => ClaimDoubleReward;

    public Action NoAdsInfoClickCommand => () => _shopOfferDetailController.Open(_noAdsOffer);

    public override void Refresh()
    {
        _gathered = null;
        FollowTime();
    }

    /// <summary>For each second of the open window: it looks at the content only when the chest has gathered more.</summary>
    public void FollowTime()
    {
        ElapsedTime.Value = MathF.Max(_magicChestService.GetElapsedTime(), 0);
        MaxTime.Value = _magicChestService.GetMaxTime();
        Progress.Value = _magicChestService.GetProgress();
        if (_gathered != _magicChestService.GetGathered())
        {
            _gathered = _magicChestService.GetGathered();
            var (rewards, extras) = (_magicChestService.GetRewards(rawData: true), _magicChestService.GetExtraRewards(rawData: true));
            Update(Rewards, _unwraps ? rewards : Heap([.. rewards, .. extras]));
            Update(ExtraRewards, _unwraps ? extras : []);
        }
        _magicChestService.LastOffered = Clock.UtcNow;

        // the clock may have been set back since the claim became available
        if (ClaimIsAvailable.Value != _magicChestService.CanClaim())
            _magicChestService.ValidateClaimIsAvailable();
    }

    /// <summary>Where reminders need the player's permission, an emptied chest is the moment to ask for it.</summary>
    protected override void AfterClaim(Action goOn)
    {
        if (!Notifications.IsAuthorizationNotRequested)
        {
            goOn();
            return;
        }

        _subscribeNotificationsController.OnClosedWithSubscribeResult = subscribes =>
        {
            if (subscribes)
                Notifications.Instance.RequestAuthorization(goOn);
            else
                goOn();
        };
        _windowManager.Open(MainMenuWindows.SubscribeNotifications);
    }

    private static List<ProductStack> Heap(List<ProductStack> stacks) =>
        [.. stacks.GroupBy(stack => stack.StackID).Select(same => new ProductStack(same.First()) { Count = same.Sum(stack => stack.Count) })];

    /// <summary>Tiles that would look the same are not made anew.</summary>
    private static void Update(ObservableProperty<List<ProductStack>> shown, List<ProductStack> now)
    {
        if (!shown.Value.Select(Tile).SequenceEqual(now.Select(Tile)))
            shown.Value = now;

        static (int, int) Tile(ProductStack stack) => (stack.ProductID, stack.Count);
    }

    private void ClaimDoubleReward() => _advert.Claim(watched =>
    {
        if (watched)
            Claim(doubleReward: true);
    });

    private void Claim(bool doubleReward)
    {
        var rewards = _magicChestService.GetRewards(rawData: false);
        if (doubleReward)
            rewards.AddRange(_magicChestService.GetExtraRewards(rawData: false));
        if (rewards.Count == 0 || !_magicChestService.CanClaim())
            return;

        Claim(rewards, _magicChestService.Claim, isChestContent: _unwraps, chest: RewardsController.MagicChest);
        CloseWindow();
        (doubleReward ? OnClaimedDouble : OnClaimed)?.Invoke();
    }
}
