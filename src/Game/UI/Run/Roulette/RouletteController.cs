using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>A wheel of rewards with the price of a spin. Its owner decides where it stops.</summary>
internal sealed class RouletteController : BaseController
{
    internal required SpriteStorage _productIcons;

    [Inject] internal ProductService _productService = null!;

    private readonly RewardedAdvert _advert = new();

    /// <summary>The wheel starts to turn towards the reward of that index.</summary>
    public event Action<int>? OnSpined;

    public required string AdPlacementID { get; init; }

    public ObservableProperty<List<RouletteItemStack>> Items { get; } = new() { Value = [] };

    public ObservableProperty<PaymentData> PriceOfSpin { get; } = new();

    public ObservableProperty<bool> ShowSpinAgainInfo { get; } = new();

    /// <summary>This and the next two are set by the wheel's owner.</summary>
    public Action<SpintType>? SpinCommand { get; set; }

    public Action? SpinStartedCommand { get; set; }

    public Action? SpinFinishedCommand { get; set; }

    public void SetItems(List<ProductStack> rewards) => Items.Value = rewards.ConvertAll(stack => new RouletteItemStack
    {
        Icon = _productService.GetProductData(stack.ProductID) is { } product ? _productIcons.Get(product.IconID) : null,
        Rarity = stack.Rarity,
        Count = stack.Count,
        ShowCount = true,
    });

    /// <summary>An advert wins over a price in products.</summary>
    public void SetSpinPrice(RouletteSpinPrice? price) => PriceOfSpin.Value = price switch
    {
        { Ad: true } => new PaymentData(PaymentType.Ad),
        { Main: { } main } => new PaymentData(PaymentType.Product, main),
        { IsFree: true } => new PaymentData(PaymentType.Free),
        _ => PriceOfSpin.Value,
    };

    public void SetSpinIndex(int index) => ShowSpinAgainInfo.Value = index > 0;

    public void Spin(SpintType type, int rewardIndex)
    {
        if (type == SpintType.Ad)
            _advert.Claim(AdPlacementID, Start);
        else
            Start(isEarned: true);

        void Start(bool isEarned)
        {
            if (!isEarned)
                return;
            SpinStartedCommand?.Invoke();
            OnSpined?.Invoke(rewardIndex);
        }
    }
}
