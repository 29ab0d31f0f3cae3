using Quendal.Data;

namespace Quendal.Meta;

/// <summary>
/// What loot packs ask of the product service: many products are placeholders (a random ring, coins by level) that become concrete stacks when they are won.
/// The service is registered under this type as well as under its own.
/// </summary>
internal interface IProductContent
{
    ProductData? GetProductData(int id);

    /// <summary>Appends what <paramref name="count"/> units of the product stand for.</summary>
    void GenerateProductContent(ProductData data, int count, List<ProductStack> content, ItemRarity rarityMin, ItemRarity rarityMax, int level);

    /// <summary>The count as the account's level scales it; unchanged for products that do not grow with it.</summary>
    int GetCountByLevel(int productID, int count, float multiplierBonus);

    int GetCountByRoomLevel(int productID, int count, float multiplierBonus);
}
