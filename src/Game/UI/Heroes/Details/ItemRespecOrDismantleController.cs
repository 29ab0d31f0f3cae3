using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// Three ways to get something back out of a piece of equipment: all its upgrade materials for tokens, a share of them for free, or its parts. A respec takes
/// it back to its first level. What is shown is what is granted.
/// </summary>
internal sealed class ItemRespecOrDismantleController : BaseController
{
    private const int LevelsAToken = 25;
    private const int MostTokens = 4;

    [Inject] internal ProductService _productService = null!;
    [Inject] internal DismantleItemCraftingSystem _dismantleSystem = null!;
    [Inject] internal InventoryService _inventoryService = null!;
    [Inject] internal EquipService _equipService = null!;
    [Controller] internal RewardsController _rewardsController = null!;
    [Controller] internal InventoryItemDetailController _detailController = null!;

    /// <summary>Null once the player has chosen: nothing is given back twice.</summary>
    private EquipItem? _item;

    public ObservableProperty<bool> ShowRespecTokenButton { get; } = new();

    public ObservableProperty<bool> ShowRespecDismantleButton { get; } = new();

    public ObservableProperty<bool> ShowDismantleButton { get; } = new();

    public ObservableProperty<PaymentData> RespecTokenPrice { get; } = new();

    /// <summary>Begins with the item as it will be, as <see cref="RespecDismantleRewards"/> does.</summary>
    public ObservableProperty<List<ProductStack>> RespecTokenRewards { get; } = new() { Value = [] };

    public ObservableProperty<List<ProductStack>> RespecDismantleRewards { get; } = new() { Value = [] };

    public ObservableProperty<List<ProductStack>> DismantleRewards { get; } = new() { Value = [] };

    /// <summary>The key of the item's name.</summary>
    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    /// <summary>True chooses the free respec.</summary>
    public Action<bool> RespecCommand => Respec;

    public Action DismantleCommand => Dismantle;

    /// <summary>To the item, which has been closed for this window.</summary>
    public Action BackCommand => () =>
    {
        CloseWindow();
        _detailController.Open(_item, viewOnly: false);
    };

    public static int GetRequiredRespecTokens(EquipItem item) => Math.Clamp(item.Level / LevelsAToken + 1, 1, MostTokens);

    public void SetItem(EquipItem item)
    {
        _item = item;
        Title.Value = item.Title;
        ShowRespecTokenButton.Value = ShowRespecDismantleButton.Value = item.CanRespec;
        ShowDismantleButton.Value = _dismantleSystem.IsSupported(item);
        RespecTokenPrice.Value = new PaymentData(PaymentType.Product, TokensFor(item));
        RespecTokenRewards.Value = RespecRewards(item, ignoreEngineering: true);
        RespecDismantleRewards.Value = RespecRewards(item, ignoreEngineering: false);
        DismantleRewards.Value = ShowDismantleButton.Value ? Preview(item, ignoreEngineering: false, onlyInsignia: false) : [];
    }

    private static ProductStack TokensFor(EquipItem item) => new(ProductID.RespecItemCurrency, GetRequiredRespecTokens(item));

    private static List<ProductStack> ConvertToProducts(List<ItemStack> stacks) => stacks.ConvertAll(stack => stack.ToProductStack());

    private List<ProductStack> RespecRewards(EquipItem item, bool ignoreEngineering) =>
    [
        new(item.ID, item.Count, item.Rarity),
        .. Preview(item, ignoreEngineering, onlyInsignia: true).Where(stack => ProductID.IsInsignia(stack.ProductID)),
    ];

    private List<ProductStack> Preview(EquipItem item, bool ignoreEngineering, bool onlyInsignia) =>
        ConvertToProducts(_dismantleSystem.GetOrUpdateRecipe(item, addItem: true, removeAt: 0, ignoreEngineering, onlyInsignia)?.Products ?? []);

    private void Respec(bool useDismantle)
    {
        if (_item is not { } item || !(useDismantle || _productService.TryPay(TokensFor(item))))
            return;
        (item.Level, item.Given) = (0, 0);
        _inventoryService.SortEquipments();
        HandleProducts((useDismantle ? RespecDismantleRewards : RespecTokenRewards).Value.FindAll(stack => stack.ProductID != item.ID));
    }

    private void Dismantle()
    {
        if (_item is not { } item)
            return;
        _equipService.Unequip(item);
        _inventoryService.Remove(item);
        HandleProducts(DismantleRewards.Value);
    }

    /// <summary>Grants in the same step that took the price, so that no save holds one without the other; the popup only shows.</summary>
    private void HandleProducts(List<ProductStack> products)
    {
        _item = null;
        products.ForEach(_inventoryService.Grant);
        SaveSystem.Save();
        CloseWindow();
        if (products.Count > 0)
            _rewardsController.Show(products);
    }
}
