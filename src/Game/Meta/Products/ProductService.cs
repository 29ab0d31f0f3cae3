using Quendal.Data;

namespace Quendal.Meta;

internal readonly record struct ProductCountChangeArgs(int ProductID, int From, int To);

/// <summary>
/// How many of each product the player owns; equipment is kept piece by piece in the inventory instead. Nothing is refused and nothing is capped: callers check
/// the counts before they charge. Both tables are shared, the counts with the save.
/// </summary>
internal sealed class ProductService(Dictionary<int, ProductData> productsData, Dictionary<int, int> productsCount)
{
    /// <summary>Raised during each change, also one by 0. Listeners may change counts in turn.</summary>
    public event Action<ProductCountChangeArgs>? OnProductCountChanged;

    public ProductData? GetProductData(int id) => productsData.GetValueOrDefault(id);

    public int GetProductCount(int id) => productsCount.GetValueOrDefault(id);

    public bool IsCurrency(int id) => IsOfType(id, ProductType.Currency);

    public bool IsHeroCard(int id) => IsOfType(id, ProductType.HeroCard);

    /// <summary>Such products exist within a run only.</summary>
    public bool IsInGameProduct(int id) => IsOfType(id, ProductType.InGameItem);

    public bool IsMaterial(int id) => IsOfType(id, ProductType.Insignia);

    public bool IsEquip(int id) => IsOfType(id, ProductType.EquipItem);

    public bool IsChest(int id) => IsOfType(id, ProductType.Chest);

    public bool IsStackable(int id) => GetProductData(id) is { IsStackable: true };

    public bool IsProfessionCurrency(int id) => id is >= ProductID.MiningPerkCurrency and <= ProductID.SkinningPerkCurrency && productsData.ContainsKey(id);

    /// <summary>A price in this product is shown beside what the player has.</summary>
    public bool ShowCostAndAmount(int id) => GetProductData(id) is { PriceStack: true };

    /// <summary>The counts themselves, not a copy.</summary>
    public Dictionary<int, int> GetAllProductsCount() => productsCount;

    /// <summary>Everything of a type that the player ever had, in the order of the counts.</summary>
    public Dictionary<int, int> GetAllProductsCount(ProductType type) => productsCount.Where(entry => IsOfType(entry.Key, type)).ToDictionary();

    public List<ProductData> GetProducts(ProductType type) => [.. productsData.Values.Where(product => product.ProductType == type)];

    /// <summary>Whether the player owns each price; with <paramref name="ignoreCurrency"/> coins are not asked for.</summary>
    /// <summary>Whether the player had none of it before it was given to him. Equipment is not counted.</summary>
    public bool IsFirst(ProductStack found) => !IsEquip(found.ProductID) && GetProductCount(found.ProductID) <= found.Count;

    /// <summary>
    /// What to show large of all that the player has been given: everything, if that is not more than so many. Else it is equipment and whatever is rare, and
    /// in the room that they leave what is new to him.
    /// </summary>
    public List<ProductStack> FindNoted(List<ProductStack> found, int room)
    {
        if (found.Count <= room)
            return found;
        var noted = found.FindAll(stack => IsEquip(stack.ProductID) || stack.Rarity > ItemRarity.Common);
        return [.. noted, .. found.Except(noted).Where(IsFirst).Take(room - noted.Count)];
    }

    public bool CanPay(IEnumerable<ProductStack> costs, bool ignoreCurrency = false) =>
        costs.All(cost => GetProductCount(cost.ProductID) >= cost.Count || (ignoreCurrency && cost.ProductID == ProductID.Coins));

    public bool CanPay(ProductStack price) => GetProductCount(price.ProductID) >= price.Count;

    /// <summary>Takes the price if the player owns it.</summary>
    public bool TryPay(ProductStack price)
    {
        if (!CanPay(price))
            return false;
        RemoveProduct(price);
        return true;
    }

    /// <summary>Takes all of the costs, or none.</summary>
    public bool TryPay(List<ProductStack> costs)
    {
        if (!CanPay(costs))
            return false;
        costs.ForEach(cost => RemoveProduct(cost));
        return true;
    }

    public void AddProduct(ProductStack stack, float multiplier = 1) => ChangeProductCount(stack.ProductID, (int)(stack.Count * multiplier));

    public void AddProduct(int id, int count) => ChangeProductCount(id, count);

    public void RemoveProduct(ProductStack stack, float multiplier = 1) => ChangeProductCount(stack.ProductID, (int)(-stack.Count * multiplier));

    public void RemoveProduct(int id, int count) => ChangeProductCount(id, -count);

    /// <summary>Appends what the stack stands for: many products are promises, as a random ring is. Its own rarity is the least that comes.</summary>
    public void GenerateProductContent(ProductStack? stack, List<ProductStack> content, ItemRarity rarityMin, ItemRarity rarityMax)
    {
        if (stack is not null && GetProductData(stack.ProductID) is { } data)
            GenerateProductContent(data, stack.Count, content, rarityMin > stack.Rarity ? rarityMin : stack.Rarity, rarityMax, stack.Level);
    }

    public void GenerateProductContent(ProductData data, int count, List<ProductStack> content, ItemRarity rarityMin, ItemRarity rarityMax, int level) =>
        LootContext.Current.GenerateProductContent(data, count, content, rarityMin, rarityMax, level);

    public int GetCountByLevel(int productID, int count, float multiplierBonus) => LootContext.Current.GetCountByLevel(productID, count, multiplierBonus);

    public int GetCountByRoomLevel(int productID, int count, float multiplierBonus) =>
        LootContext.Current.GetCountByRoomLevel(productID, count, multiplierBonus);

    /// <summary>Rounds halves to even; with <paramref name="applyRound"/> everything above 10 is rounded to tens.</summary>
    public static int ComputeCountByLevel(int count, float multiplier, bool applyRound = false)
    {
        var scaled = (int)MathF.Round(count * multiplier);
        return applyRound && scaled > 10 ? (int)MathF.Round(scaled / 10f) * 10 : scaled;
    }

    private bool IsOfType(int id, ProductType type) => GetProductData(id)?.ProductType == type;

    private void ChangeProductCount(int id, int delta)
    {
        var from = GetProductCount(id);
        productsCount[id] = from + delta;
        OnProductCountChanged?.Invoke(new ProductCountChangeArgs(id, from, from + delta));
    }
}
