using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// The small picture of an item, wherever one is shown. It follows the changes of a live item, but shows a product only once. It cannot be emptied: hide it
/// when there is nothing to show.
/// </summary>
internal sealed class ItemThumbnailController : BaseController
{
    /// <summary>Pictures by icon identifier, and by <see cref="ItemType"/>.</summary>
    internal SpriteStorage? _productIcons, _itemTypeIcons;

    [Inject] internal GameDesignDatabase _gdd = null!;
    [Inject] internal WindowManager? _windowManager;
    [Inject] internal ItemService _itemService = null!;
    [Inject] internal ProductService _productService = null!;
    [Inject] internal GearAdviser? _adviser;

    public readonly ObservableProperty<Sprite?> Icon = new(), TypeIcon = new();

    /// <summary>Keys of texts.</summary>
    public readonly ObservableProperty<string> Title = new() { Value = "" }, Description = new() { Value = "" };

    /// <summary>The level counts from 0; of a range the count is its lower end.</summary>
    public readonly ObservableProperty<int> Level = new(), Count = new(), MaxCount = new();

    public readonly ObservableProperty<ItemRarity> Rarity = new();

    public readonly ObservableProperty<bool> ShowCount = new(), ShowMaxCount = new(), ShowLevel = new(), ShowItemType = new(), ShowLevelUp = new(),
        ShowEquiped = new(), ShowCheck = new(), ShowInvalid = new();

    public readonly ObservableProperty<ShowState> Badge = new();

    private readonly Subscriptions _itemSubscriptions = new();

    /// <summary>The detail that a click opens offers no actions.</summary>
    public bool ViewOnlyDetail { get; set; }

    public BaseItem? Item { get; private set; }

    /// <summary>What the item was made from, when it is not one that the player has.</summary>
    public ProductStack? Stack { get; private set; }

    public Action? ClickCommand { get; set; }

    public void SetStack(ProductStack? stack)
    {
        if (stack is null)
            SetData(null);
        else if (stack is RawProductStack raw)
            SetData(raw.ProductID, raw.Rarity, raw.RawCountMin, raw.RawCountMax, raw.Level, raw);
        else
            SetData(stack.ProductID, stack.Rarity, stack.Count, stack.Count, stack.Level, stack);
    }

    public void SetStack(ItemStack? stack)
    {
        if (stack is null)
            SetData(null);
        else
            SetData(stack.ID, stack.Rarity, stack.Count, stack.Count, stack.Level, null);
    }

    /// <summary>Shows a live item and follows it.</summary>
    public void SetData(BaseItem? item)
    {
        Preinitialize();
        _itemSubscriptions.End();
        (Item, Stack) = (item, null);
        if (item is null)
            return;

        _itemSubscriptions.Add(HandleLevel, h => item.OnLevelChanged += h, h => item.OnLevelChanged -= h);
        _itemSubscriptions.Add(HandleCount, h => item.OnCountChanged += h, h => item.OnCountChanged -= h);
        _itemSubscriptions.Add(HandleRarity, h => item.OnRarityChanged += h, h => item.OnRarityChanged -= h);
        Follow(item.PlacedInWorkbench, ShowCheck);
        Follow(item.InvalidForWorkbench, ShowInvalid);
        Follow(item.Badge, Badge);

        Icon.Value = _productIcons?.Get(item.IconID);
        (Title.Value, Description.Value) = (item.Title, item.Description);
        (Level.Value, Count.Value, Rarity.Value) = (item.Level, item.Count, item.Rarity);
        var equip = item as EquipItem;
        ShowItemType.Value = ShowLevel.Value = equip is not null;
        ShowCount.Value = item.Count > 1 || !(equip is not null || item.IsChest);
        ShowMaxCount.Value = false;
        if (equip is null)
        {
            ShowEquiped.Value = ShowLevelUp.Value = false;
            return;
        }

        TypeIcon.Value = _itemTypeIcons?.Get((int)equip.Data.ItemType);
        Follow(equip.IsEquiped, ShowEquiped);
        _itemSubscriptions.Add(equip.IsEquiped, _ => UpdateLevelUp());
        _itemSubscriptions.Add(HandleProducts, h => _productService.OnProductCountChanged += h, h => _productService.OnProductCountChanged -= h);
        UpdateLevelUp();
    }

    /// <summary>Shows a product, or how many of it there may be. What the hero should put on is marked as in the bag.</summary>
    public void SetData(int productID, ItemRarity rarity, int count, int maxCount, int level, ProductStack? stack)
    {
        SetData(null);
        Stack = stack;
        Item = _itemService.CreateItem(productID, count, level, rarity);
        var product = _productService.GetProductData(productID);
        Icon.Value = product is null ? null : _productIcons?.Get(product.IconID);
        (Title.Value, Description.Value) = (Item?.Title ?? product?.Title ?? "", Item?.Description ?? product?.Description ?? "");
        (Level.Value, Count.Value, MaxCount.Value, Rarity.Value) = (level, count, maxCount, rarity);

        var isEquip = _productService.IsEquip(productID);
        if (isEquip && _gdd.EquipItems.GetValueOrDefault(productID) is { } design)
            TypeIcon.Value = _itemTypeIcons?.Get((int)design.ItemType);
        ShowItemType.Value = ShowLevel.Value = isEquip;
        ShowCount.Value = count > 1 || !(isEquip || Item is { IsChest: true });
        ShowMaxCount.Value = count != maxCount;
        ShowLevelUp.Value = ShowEquiped.Value = false;
        if (Item is EquipItem piece && _adviser?.IsNext(piece) == true)
            piece.Badge.Value = ShowState.Upgrade;
        if (Item is { } item)
            Follow(item.Badge, Badge);
    }

    /// <summary>Whether the item is worn, is not at its highest level, and the player has all that the next level costs.</summary>
    public bool CanShowLevelUp(EquipItem item) =>
        item.IsEquiped.Value && _itemService.UpgradeIsAvailable(item) && _itemService.CanUpgrade(item, ignoreCurrency: false);

    protected override void Initialize()
    {
        if (_itemTypeIcons is null)
            Log.Warning("ItemTypeIcons storage is Missing!");
        if (_productIcons is null)
            Log.Warning("ProductIcons storage is Missing!");
        ClickCommand ??= Click;
    }

    protected override void Deinitialize() => _itemSubscriptions.End();

    private void Follow<T>(ObservableProperty<T> source, ObservableProperty<T> target)
    {
        target.Value = source.Value;
        _itemSubscriptions.Add(source, value => target.Value = value);
    }

    private void HandleLevel(BaseItem item, int level)
    {
        Level.Value = level;
        UpdateLevelUp();
    }

    private void HandleRarity(BaseItem item, ItemRarity rarity)
    {
        Rarity.Value = rarity;
        UpdateLevelUp();
    }

    private void HandleCount(BaseItem item, int count) => Count.Value = count;

    private void HandleProducts(ProductCountChangeArgs change) => UpdateLevelUp();

    private void UpdateLevelUp() => ShowLevelUp.Value = Item is EquipItem item && CanShowLevelUp(item);

    /// <summary>A chest shows what may be in it; one whose content a shop draws by its own rules has no list, and is described like any other item.</summary>
    private void Click()
    {
        if (_windowManager is not { } windows)
            return;
        var screens = Workflow.ControllerLocator;
        if (Item is { IsChest: true } chest && _gdd.ProductPacks.GetValueOrDefault(chest.ID) is { } pack)
        {
            if (screens.Get<ChestContentController>() is not { } content)
                return;
            var inside = pack.GetRawProducts();
            foreach (var piece in inside.Where(stack => _gdd.Products[stack.ProductID].ProductType == ProductType.RandomEquipItem))
                piece.Rarity = LootContext.Current.OfGift(piece.Rarity);
            content.SetData(chest, inside);
            // a chest inside a chest replaces it in the window
            windows.Close(MainMenuWindows.ChestContent);
            windows.OpenWithouthCloseFocussed(MainMenuWindows.ChestContent);
        }
        else
            screens.Get<InventoryItemDetailController>()?.Open(Item, ViewOnlyDetail, Stack);
    }
}
