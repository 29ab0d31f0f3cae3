using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

public enum EquipmentSortTypes { Rarity, Item, Level }

/// <summary>
/// The player's bag: equipment that is not worn, piece by piece and always sorted, and items that mirror the counts of materials and consumables.
/// </summary>
internal sealed class InventoryService
{
    /// <summary>In the order in which screens list them.</summary>
    private static readonly ProductType[] Mirrored =
        [ProductType.Insignia, ProductType.CraftMaterial, ProductType.HeroUpgradeItem, ProductType.HeroCard, ProductType.Currency, ProductType.Consumable];

    private readonly ProductService _productService;
    private readonly ItemService _itemService;

    public InventoryService(List<EquipItem> equipments, EquipmentSortTypes sortType, ProductService productService, ItemService itemService)
    {
        (_productService, _itemService) = (productService, itemService);
        Equipments.Value = equipments;
        EquipmentSortType.Value = sortType;
        EquipmentSortType.OnValueChanged += _ => SortEquipments();
        SortEquipments();

        foreach (var product in Mirrored.SelectMany(type => productService.GetAllProductsCount(type).Keys))
            Mirror(product);
        productService.OnProductCountChanged += change => Mirror(change.ProductID);
    }

    public ObservableProperty<List<EquipItem>> Equipments { get; } = new();

    public ObservableProperty<List<MaterialItem>> Materials { get; } = new() { Value = [] };

    /// <summary>Cards of heroes.</summary>
    public ObservableProperty<List<MaterialItem>> HeroMaterials { get; } = new() { Value = [] };

    public ObservableProperty<List<ConsumableItem>> Consumables { get; } = new() { Value = [] };

    public ObservableProperty<EquipmentSortTypes> EquipmentSortType { get; } = new();

    /// <summary>Gives the player a stack, whatever it is.</summary>
    public void Grant(ProductStack stack)
    {
        if (_productService.IsEquip(stack.ProductID))
            AddEquip(stack);
        else
            _productService.AddProduct(stack);
    }

    /// <summary>Adds a piece for each unit; ignores stacks that are not equipment.</summary>
    public void AddEquip(ProductStack stack)
    {
        if (!_productService.IsEquip(stack.ProductID))
            return;
        for (var i = 0; i < stack.Count; i++)
        {
            if (_itemService.CreateItem(stack.ProductID, 1, stack.Level, stack.Rarity) is not EquipItem piece)
                continue;
            piece.Spent = 0;
            Add(piece);
        }
    }

    public void Add(EquipItem? item)
    {
        if (item is null)
            return;
        Equipments.Value.Add(item);
        SortEquipments();
    }

    /// <summary>Product counts stay as they are.</summary>
    public void Remove(BaseItem item)
    {
        switch (item)
        {
            case EquipItem equip: RemoveFrom(Equipments, equip); break;
            case MaterialItem material: RemoveFrom(ListOf(material), material); break;
            case ConsumableItem consumable: RemoveFrom(Consumables, consumable); break;
        }

        static void RemoveFrom<T>(ObservableProperty<List<T>> list, T item)
        {
            list.Value.Remove(item);
            list.NotifyChange();
        }
    }

    /// <summary>Tells the listeners once, however many pieces go.</summary>
    public void Remove(List<EquipItem> pieces)
    {
        if (Equipments.Value.RemoveAll(pieces.Contains) > 0)
            Equipments.NotifyChange();
    }

    /// <summary>Whether the inventory contains the product.</summary>
    public bool Cointains(int productID) => Count(productID) > 0;

    public int Count(int productID) =>
        _productService.IsEquip(productID) ? Equipments.Value.Count(item => item.ID == productID) : _productService.GetProductCount(productID);

    /// <summary>The material of a cost: the bag's own item or, when the player has none, a new one with the count 0. Null for what is no material.</summary>
    public UpgradeMaterialData? GetUpgradeMaterial(ProductStack cost) =>
        (Materials.Value.Concat(HeroMaterials.Value).FirstOrDefault(item => item.ID == cost.ProductID)
            ?? _itemService.CreateItem(cost.ProductID, 0, 0, ItemRarity.Common)) is MaterialItem material
            ? new UpgradeMaterialData(material, cost.Count)
            : null;

    public void ChangeEquipmentSorting() =>
        EquipmentSortType.Value = EquipmentSortType.Value < EquipmentSortTypes.Level ? EquipmentSortType.Value + 1 : EquipmentSortTypes.Rarity;

    public void SortEquipments()
    {
        var items = Equipments.Value;
        var sorted = EquipmentSortType.Value switch
        {
            EquipmentSortTypes.Rarity => items.OrderByDescending(item => item.Rarity).ThenBy(item => item.ID).ThenByDescending(item => item.Level),
            EquipmentSortTypes.Item => items.OrderBy(item => item.ID).ThenByDescending(item => item.Rarity).ThenByDescending(item => item.Level),
            EquipmentSortTypes.Level => items.OrderByDescending(item => item.Level).ThenByDescending(item => item.Rarity).ThenByDescending(item => item.ID),
            _ => null,
        };
        Equipments.SetValueLaudly(sorted is null ? items : [.. sorted]);
    }

    /// <summary>
    /// Copies the current count rather than applying a change, because changes may be reported out of order. Products without an item record are ignored.
    /// </summary>
    private void Mirror(int productID)
    {
        if (_productService.GetProductData(productID) is not { } product || !Mirrored.Contains(product.ProductType))
            return;
        var count = _productService.GetProductCount(productID);
        var item = Materials.Value.Concat(HeroMaterials.Value).Concat<BaseItem>(Consumables.Value).FirstOrDefault(item => item.ID == productID);
        if (item is null && count > 0)
            AddItem(_itemService.CreateItem(productID, count, 0, ItemRarity.Common));
        else if (item is not null && count > 0)
            item.Count = count;
        else if (item is not null)
            Remove(item);
    }

    private void AddItem(BaseItem? item)
    {
        switch (item)
        {
            case MaterialItem material: AddTo(ListOf(material), material); break;
            case ConsumableItem consumable: AddTo(Consumables, consumable); break;
        }

        static void AddTo<T>(ObservableProperty<List<T>> list, T item)
        {
            list.Value.Add(item);
            list.NotifyChange();
        }
    }

    private ObservableProperty<List<MaterialItem>> ListOf(MaterialItem item) =>
        item.MaterailCategory == MaterialItemCategory.HeroMaterials ? HeroMaterials : Materials;
}
