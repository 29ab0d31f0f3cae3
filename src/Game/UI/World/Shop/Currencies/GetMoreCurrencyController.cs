using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>The window that sells a currency to a player who lacks it. A scene has one for each, under the currency's name.</summary>
internal sealed class GetMoreCurrencyController : BaseController
{
    internal required ShopSection _shopSection;
    internal required int _currencyProductID;

    [Inject] internal ProductService _productService = null!;
    [Inject] internal TownPlaces? _townPlaces;

    private int _requiredCount;

    public ObservableProperty<ShopSectionData?> ShopSectionData { get; } = new();

    /// <summary>How many are still missing.</summary>
    public ObservableProperty<int> RequiredCount { get; } = new();

    public WindowView Window => Object.Get<WindowView>()!;

    private bool IsTraderHere => _townPlaces?.IsOpen(TownPlace.Shop) != false;

    /// <summary>Null for a product that is not sold in this way, or not in this scene. Coins come from the trader, who is late.</summary>
    public static GetMoreCurrencyController? Find(Workflow scene, int productID) => productID switch
    {
        ProductID.Coins => scene.ControllerLocator.Get<GetMoreCurrencyController>(DIConstants.Coins) is { IsTraderHere: true } trader ? trader : null,
        ProductID.Gems => scene.ControllerLocator.Get<GetMoreCurrencyController>(DIConstants.Gems),
        ProductID.SkinCoins => scene.ControllerLocator.Get<GetMoreCurrencyController>(DIConstants.HeroCoupons),
        _ => null,
    };

    /// <summary>Opens the window for a player who only looks.</summary>
    public static void Show(Workflow scene, int productID)
    {
        if (Find(scene, productID) is not { } shop)
            return;
        shop.SetRequiredCurrencyCount(0);
        scene.DIContainer.Get<WindowManager>()!.Open(shop.Window);
    }

    /// <param name="count">The whole price; 0 for a player who only looks.</param>
    public void SetRequiredCurrencyCount(int count)
    {
        _requiredCount = count;
        Refresh();
    }

    protected override void Initialize()
    {
        ShopSectionData.Value = new ShopSectionData(_shopSection);
        Listen((ProductCountChangeArgs _) => Refresh(), h => _productService.OnProductCountChanged += h, h => _productService.OnProductCountChanged -= h);
    }

    private void Refresh() => RequiredCount.Value = Math.Max(0, _requiredCount - _productService.GetProductCount(_currencyProductID));
}
