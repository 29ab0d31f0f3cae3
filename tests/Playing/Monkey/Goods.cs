/*
 * Counts goods by product number, from the running game or from a save, so that the two can be
 * compared. Of builds both kinds, and Beyond subtracts one from another.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Playing;

/// <summary>How many of each product somebody has; equipment counts whether it is worn or in the bag.</summary>
internal sealed class Goods : Dictionary<int, int>
{
    public static Goods Owned(DIContainer services) => Of(
        services.Get<ProductService>()!.GetAllProductsCount(),
        services.Get<InventoryService>()!.Equipments.Value.Concat(services.Get<EquipService>()!.Slots.Values.OfType<EquipItem>()).Select(item => item.ID));

    public static Goods In(SaveBinaryData save) => Of(save.ProductsCount, save.InventoryItems.Concat(save.EquipItems.Values).Select(item => item.ID));

    public void Change(int product, int by) => this[product] = this.GetValueOrDefault(product) + by;

    /// <summary>What these hold more than the others.</summary>
    public Goods Beyond(Goods others)
    {
        // Only surpluses are kept: 5 against 3 gives 2, while 3 against 5 gives no entry, so a
        // loss shows only when the two are swapped.
        Goods more = [];
        foreach (var (product, count) in this)
            if (count - others.GetValueOrDefault(product) is > 0 and var surplus)
                more[product] = surplus;
        return more;
    }

    public override string ToString() => string.Join(", ", this.Select(entry => $"{entry.Value} of product {entry.Key}"));

    private static Goods Of(Dictionary<int, int> counts, IEnumerable<int> pieces)
    {
        Goods goods = [];
        foreach (var (product, count) in counts)
            goods[product] = count;
        // Pieces come one by one, so two of product 7 add 2 to whatever count it already has.
        foreach (var piece in pieces)
            goods.Change(piece, 1);
        return goods;
    }
}
