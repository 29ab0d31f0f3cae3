using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>The window around the wheel: it draws the reward, and when the wheel stands takes the price and puts what is won into the hero's bag.</summary>
internal sealed class DungeonRouletteController : BaseController
{
    /// <summary>The offer that takes the adverts away.</summary>
    internal required ShopOffer _noAdsOffer;

    [Inject] internal ProductService _productService = null!;
    [Inject] internal DungeonInventory? _inventory;
    [Inject] internal NoAdsService? _noAdsService;
    [Controller] internal RewardsController _rewardsController = null!;
    [Controller] internal ShopOfferDetailController? _shopOfferDetailController;

    private ProductStack? _reward;
    private int _rewardIndex;
    private SpintType _spinType;
    private Action<SpintType, List<ProductStack>>? _onSpinFinished;
    private Action? _onCompleted;

    /// <summary>A spin may start, towards the reward of that index.</summary>
    public event Action<SpintType, int>? OnSpined;

    /// <summary>With the counts that the player would get here.</summary>
    public ObservableProperty<List<ProductStack>> Rewards { get; } = new() { Value = [] };

    public ObservableProperty<RouletteSpinPrice?> Price { get; } = new();

    /// <summary>0 for the first spin.</summary>
    public ObservableProperty<int> SpinIndex { get; } = new();

    public ObservableProperty<bool> HideNoAdsInfo { get; } = new();

    public bool IsSpinning { get; private set; }

    public Action<SpintType> SpinCommand => Spin;

    public Action SpinStartedCommand => () => SetSpinning(true);

    public Action SpinFinishedCommand => SpinFinished;

    public Action NoAdsInfoClickCommand => () => _shopOfferDetailController?.Open(_noAdsOffer);

    /// <summary>Seeds the shared dice and leaves them seeded. The draw includes both its ends, which gives the first reward one chance more.</summary>
    public static int GetRewardIndex(List<RouletteSpinRewardData> rewards, int seed)
    {
        Dice.Rules.Seed(seed);
        var draw = Dice.Rules.Int(0, rewards.Sum(reward => reward.Probability) + 1);
        var sum = 0;
        return Math.Max(0, rewards.FindIndex(reward => (sum += reward.Probability) >= draw));
    }

    /// <summary>To be called before the window opens. The reward depends on the seed alone.</summary>
    /// <param name="spinFinished">What was won is in the bag: how it was paid for, and what it is. Saves both.</param>
    /// <param name="completed">The player has taken it.</param>
    public void InitializeToSpin(
        int spinIndex, List<RouletteSpinRewardData> rewards, RouletteSpinPrice price, int seed, Action<SpintType, List<ProductStack>>? spinFinished,
        Action? completed)
    {
        SpinIndex.Value = spinIndex;
        (_onSpinFinished, _onCompleted) = (spinFinished, completed);
        _rewardIndex = GetRewardIndex(rewards, seed);
        _reward = rewards[_rewardIndex].ProductStack;
        Rewards.SetValueLaudly([.. rewards.Select(reward => ProductPackData.GetRawProductStack(reward.ProductStack, multiplierBonus: 0))]);
        Price.SetValueLaudly(price);
    }

    /// <summary>What a field of the wheel stands for: a random item becomes one, coins grow with the room.</summary>
    public List<ProductStack> Unpack(ProductStack? reward)
    {
        List<ProductStack> content = [];
        _productService.GenerateProductContent(reward, content, ItemRarity.Common, ItemRarity.Common);
        return content;
    }

    protected override void Initialize()
    {
        if (_noAdsService is { } noAds)
            Listen(noAds.IsActive, _ => UpdateNoAdsInfo());
        UpdateNoAdsInfo();
    }

    private void Spin(SpintType type)
    {
        if (IsSpinning)
            return;
        if (type == SpintType.Paid && Price.Value?.Main is { } price && !_productService.CanPay(price))
            return;
        _spinType = type;
        OnSpined?.Invoke(type, _rewardIndex);
    }

    private void SpinFinished()
    {
        SetSpinning(false);
        var content = Unpack(_reward);
        SaveSystem.SaveTogether(() =>
        {
            if (_spinType == SpintType.Paid && Price.Value?.Main is { } price)
                _productService.RemoveProduct(price);
            _inventory?.Put(content, ignoreAnalytics: false);
            _onSpinFinished?.Invoke(_spinType, content);
        });
        CloseWindow();
        _rewardsController.Show(content, _onCompleted, areOwned: false);
    }

    private void SetSpinning(bool isSpinning)
    {
        IsSpinning = isSpinning;
        UpdateNoAdsInfo();
    }

    private void UpdateNoAdsInfo() => HideNoAdsInfo.Value = IsSpinning || _noAdsService is { IsActive.Value: true };
}
