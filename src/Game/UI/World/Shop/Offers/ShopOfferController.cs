using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>
/// An offer of the catalogue on the screen, and the way from its price to its goods. A bundle's widget is destroyed while it is bought, so the
/// purchase relies on nothing that ends with the widget.
/// </summary>
internal abstract class ShopOfferController : BaseController
{
    private const string GemsPrefix = "Gems_", SmallestGemsID = "Gems_0";

    /// <summary>Null in a template whose host calls <see cref="SetOffer"/>.</summary>
    internal ShopOffer? _offer;

    [Inject] internal ShopService _shopService = null!;
    [Inject] internal ProductService _productService = null!;
    [Inject] internal GameDesignDatabase _gdd = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Inject] internal RateAppService _rateAppService = null!;
    [Inject] internal ISeasonOffers? _seasonService;
    [Controller] internal RewardsController _rewardsController = null!;
    [Controller] internal ShopOfferDetailController _offerDetailController = null!;
    [Controller] internal MainMenuOnLoadedHandler? _mainMenuOnLoadedHandler;

    private bool _processing;

    public ShopOffer? Offer => _offer;

    /// <summary>The goods come out of a chest in the rewards popup.</summary>
    public bool IsChestContentOffer { get; init; }

    /// <summary>The key of a text, or a plain number.</summary>
    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    public ObservableProperty<string> Description { get; } = new() { Value = "" };

    public ObservableProperty<string> Info { get; } = new() { Value = "" };

    public ObservableProperty<string> FirstPurchaseInfo { get; } = new() { Value = "" };

    public ObservableProperty<bool> ShowFirstPurchaseInfo { get; } = new();

    public ObservableProperty<List<string>> ContentTextEntries { get; } = new() { Value = [] };

    /// <summary>What a chest may hold.</summary>
    public ObservableProperty<IReadOnlyList<(ItemRarity Rarity, float Chance)>> Odds { get; } = new() { Value = [] };

    public ObservableProperty<Sprite?> Image { get; } = new();

    public ObservableProperty<AssetRef<Template>> Banner { get; } = new();

    public ObservableProperty<int> Value { get; } = new();

    public ObservableProperty<ProductStack?> Product { get; } = new();

    /// <summary>What the offer's pack may give, not yet rolled.</summary>
    public ObservableProperty<List<ProductStack>> Content { get; } = new() { Value = [] };

    public ObservableProperty<PaymentData> Price { get; } = new();

    /// <summary>True while the offer can be bought.</summary>
    public ObservableProperty<bool> IsAvailable { get; } = new();

    public ObservableProperty<DateTime> EndOfCountdown { get; } = new();

    public ObservableProperty<bool> ShowCountdown { get; } = new();

    /// <summary>Hosts may replace it, once the widget is initialised.</summary>
    public Action<PayType>? BuyCommand { get; set; }

    /// <summary>Buys with the way of paying that <see cref="Price"/> stands for, which its button cannot always tell.</summary>
    public Action ResolveBuyCommand => () => BuyCommand?.Invoke(PayType);

    public Action OpenInfoCommand => OpenInfo;

    protected PayType PayType { get; set; }

    private ProductPackData? Lootpack => _gdd.ProductPacks.GetValueOrDefault(_offer!.LootpackID);

    /// <summary>Makes the widget of an offer from the offer's own template, or from its host's.</summary>
    public static ShopOfferController Create(ITemplate<BaseController> template, SceneObject parent, ShopOffer offer)
    {
        var widget = (ShopOfferController)template.Create(parent);
        widget.Preinitialize();
        widget.SetOffer(offer);
        return widget;
    }

    public void SetOffer(ShopOffer? offer)
    {
        _offer = offer;
        if (offer is null)
            return;
        Title.Value = offer.UseCountAsTitle ? $"{Lootpack?.GetRawProducts().FirstOrDefault()?.Count ?? 0}" : offer.Title;
        Description.Value = offer.Description;
        Info.Value = offer.Info;
        FirstPurchaseInfo.Value = offer.FirstPurchaseInfo;
        ContentTextEntries.Value = offer.ContentTextEntries;
        Odds.Value = offer.TellsOdds ? LootContext.Current.GetChestOdds(offer.ProductID) : [];
        Image.Value = offer.Image;
        Banner.Value = offer.Banner;
        Value.Value = offer.xValue;
        Product.Value = _gdd.Products.ContainsKey(offer.ProductID) ? new ProductStack(offer.ProductID, 1) : null;
        Content.Value = GetContent();
        RefreshCountdown();
        Refresh();
    }

    /// <param name="openWithouthCloseFocused">The window that the widget stands in stays open below the rewards.</param>
    public void Buy(PayType payType, bool openWithouthCloseFocused)
    {
        if (_processing || _offer is not { } offer)
            return;
        _processing = true;
        _shopService.Buy(offer, payType, bought =>
        {
            _processing = false;
            if (bought)
                HandOut(offer, payType == PayType.IAP, openWithouthCloseFocused);
        });
    }

    protected override void Initialize()
    {
        var bundles = _shopService.BundlesProvider;
        BuyCommand = payType => Buy(payType, openWithouthCloseFocused: false);
        Listen(RefreshCountdown, h => bundles.OnChanged += h, h => bundles.OnChanged -= h);
        Listen((ShopOffer _, PayType _) => Refresh(), h => _shopService.OnPurchased += h, h => _shopService.OnPurchased -= h);
        Listen((string _) => Refresh(), h => Localization.OnCurrentLanguageChanged += h, h => Localization.OnCurrentLanguageChanged -= h);
        SetOffer(_offer);
    }

    /// <summary>Runs after every purchase of any offer, because this offer may be on the screen twice.</summary>
    protected void Refresh()
    {
        if (_offer is { } offer)
            RefreshAvailability(offer);
    }

    /// <summary>Sets <see cref="PayType"/>, <see cref="Price"/> and <see cref="IsAvailable"/>.</summary>
    protected abstract void RefreshAvailability(ShopOffer offer);

    protected virtual List<ProductStack> GetContent() => Lootpack?.GetRawProducts() ?? [];

    /// <summary>Null for an offer that gives no products.</summary>
    protected virtual List<ProductStack>? GenerateReward(ShopOffer offer)
    {
        if (!offer.LookOnlyLootpack && Lootpack is { } pack)
            return pack.GenerateDrop(multiplier: IsFirstHeapOfGems(offer) ? 2 : 1);
        return offer.ID == ShopOffer.SeasonPassID ? _seasonService?.GetSeasonPassRewards() : null;
    }

    protected PaymentData PriceOf(ShopOffer offer, PayType payType) => offer.GetPaymentMethod(payType) switch
    {
        ShopOfferIAPPaymentMethod { IAPID: not "" } store => new(PaymentType.IAP, PriceAsText: _shopService.GetLocalizedPriceString(store.IAPID)),
        ShopOfferProductPaymentMethod product => new(PaymentType.Product, product.ProductStack),
        ShopOfferAdsPaymentMethod => new(PaymentType.Ad),
        _ => new(PaymentType.Free),
    };

    /// <summary>Called after the purchase was counted.</summary>
    private bool IsFirstHeapOfGems(ShopOffer offer) =>
        offer.ID.StartsWith(GemsPrefix, StringComparison.Ordinal)
        && offer.ID != SmallestGemsID
        && _shopService.GetShopOfferInteraction(offer, PayType.IAP).TotalPurchasesCount < 2;

    protected void HandOut(ShopOffer offer, bool forMoney, bool keepsWindow)
    {
        Action? then = forMoney ? TryRateApp : null;
        if (GenerateReward(offer) is not { } drop)
        {
            SaveSystem.Save();
            then?.Invoke();
            return;
        }
        if (!keepsWindow)
            CloseWindow();
        Action? mark = offer.ID == ShopOffer.SeasonPassID && _seasonService is { } season ? season.SeasonPassRewardsClaimed : null;
        _rewardsController.Grant(drop, mark, then, IsChestContentOffer, invokeCloudSave: forMoney, chest: offer.ProductID);
    }

    private void TryRateApp()
    {
        if (!_rateAppService.CanOfferRateApp(afterInteraction: true))
            return;
        if (_mainMenuOnLoadedHandler is { LoadCycleDone: false } greeting)
        {
            greeting.IAPOfferBoughtDuringLoadCycle = true;
            return;
        }

        // nobody is asked in the middle of a run, whose scene has no such window
        if (Workflow.ViewLocator.Get<WindowView>(MainMenuWindows.RateUs) is not { } window)
            return;
        _rateAppService.Offer();
        if (_rateAppService.CanShowCustomDialog())
            _windowManager.OpenWithouthCloseFocussed(window);
        else
            _rateAppService.RateWithouhCustomDialog();
    }

    private void OpenInfo() => _offerDetailController.Open(_offer);

    private void RefreshCountdown()
    {
        if (_offer is not { IsTimeLimitedOffer: true } offer)
            return;
        EndOfCountdown.Value = _shopService.ExpireAt(offer, _shopService.GetMainInteraction(offer));
        ShowCountdown.Value = true;
    }
}
