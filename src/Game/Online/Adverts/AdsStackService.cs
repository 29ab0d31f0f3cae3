using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Online;

/// <summary>
/// The advert ladder: a row of rewards that are claimed one after the other, an advert each. A
/// finished row gives way to the next tier on the next day; the last tier repeats.
/// </summary>
internal sealed class AdsStackService
{
    public const int REWARDS_COUNT = 12;

    private static readonly TimeSpan ClaimCooldown = TimeSpan.FromMinutes(5);

    private readonly AdsStackData _data;
    private readonly ProductService _productService;
    private readonly TimeService _timeService;
    private readonly RewardedAdvert _advert = new(AdPlacement.AdsStack);
    private int _tierIndex;
    private int _claimedIndex;
    private DateTime _lastClaim;

    public AdsStackService(AdsStackData data, AdsStackServiceSaveData? saved, ProductService productService, TimeService timeService)
    {
        _data = data;
        _productService = productService;
        _timeService = timeService;
        saved ??= new AdsStackServiceSaveData();
        _tierIndex = saved.StackIndex;
        _claimedIndex = saved.LastClaimedRewardIndex;
        _lastClaim = saved.LastClaimDateTime;

        TryIncreaseTier();
        Refresh();
        timeService.OnReseted += HandleNewDay;
    }

    public event Action? OnClaimed;

    /// <summary>A reward can be claimed right now.</summary>
    public ObservableProperty<bool> ShowBadge { get; } = new();

    /// <summary>The row is not finished.</summary>
    public ObservableProperty<bool> AnyRewardsAvailable { get; } = new();

    /// <summary>The end of the cooldown, in UTC; null while none runs.</summary>
    public ObservableProperty<DateTime?> RewardClaimDateTime { get; } = new();

    public List<AdsStackReward> Rewards { get; } = [.. Enumerable.Range(0, REWARDS_COUNT).Select(_ => new AdsStackReward())];

    public int ValidatedTierIndex => Math.Min(_tierIndex, _data.Tiers.Count - 1);

    private List<ProductStack> Row => _data.Tiers[ValidatedTierIndex].Rewards;

    private bool RowIsFinished => _claimedIndex >= REWARDS_COUNT - 1;

    public AdsStackServiceSaveData GetSaveData() => new() { LastClaimDateTime = _lastClaim, LastClaimedRewardIndex = _claimedIndex, StackIndex = _tierIndex };

    public bool CanClaim(int index) => RewardClaimDateTime.Value is null && index == _claimedIndex + 1;

    /// <summary>Shows the advert and marks the cell. The caller asks <see cref="CanClaim"/> first, and hands out the content and saves afterwards.</summary>
    /// <param name="onCompleted">Gets the content, null when the advert was not watched, and whether it came out of a chest.</param>
    public void Claim(int index, Action<List<ProductStack>?, bool> onCompleted) => _advert.Claim(watched =>
    {
        if (watched)
            Take(index, onCompleted);
        else
            onCompleted(null, false);
    });

    private void Take(int index, Action<List<ProductStack>?, bool> onCompleted)
    {
        var stack = Row.ElementAtOrDefault(index);
        List<ProductStack> content = [];
        _productService.GenerateProductContent(stack, content, ItemRarity.Common, ItemRarity.Common);
        _claimedIndex = index;
        _lastClaim = _timeService.GetCurrentTime();

        onCompleted(content, stack is not null && _productService.IsChest(stack.ProductID));
        OnClaimed?.Invoke();
        Refresh();
    }

    private void HandleNewDay()
    {
        if (!TryIncreaseTier())
            return;
        SaveSystem.Save();
        Refresh();
    }

    private bool TryIncreaseTier()
    {
        if (!RowIsFinished || _lastClaim >= _timeService.GetNextDailyReset().AddDays(-1))
            return false;
        _tierIndex++;
        _claimedIndex = -1;
        return true;
    }

    private void Refresh()
    {
        var cooldownEnd = _lastClaim + ClaimCooldown;
        var waiting = _claimedIndex >= 0 && _timeService.GetCurrentTime() < cooldownEnd;
        RewardClaimDateTime.Value = waiting ? cooldownEnd : null;
        if (waiting)
            _timeService.InvokeAt(cooldownEnd, Refresh);

        foreach (var (index, stack) in Row.Take(REWARDS_COUNT).Index())
        {
            Rewards[index].Reward.Value = ProductPackData.GetRawProductStack(stack, 0);
            Rewards[index].State.Value = (index - _claimedIndex) switch
            {
                <= 0 => AdsStackReward.ClaimState.Claimed,
                1 => waiting ? AdsStackReward.ClaimState.WaitingToClaim : AdsStackReward.ClaimState.ReadyToClaim,
                _ => AdsStackReward.ClaimState.None,
            };
        }

        AnyRewardsAvailable.Value = !RowIsFinished;
        ShowBadge.Value = !RowIsFinished && !waiting;
    }
}
