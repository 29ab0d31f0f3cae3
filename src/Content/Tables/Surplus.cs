using Quendal.Data;
using Quendal.Online;

namespace Quendal.Content;

/// <summary>
/// What the trader takes off the player's hands: coins run short long before shards and insignia do. One heap of each a day, so that it stays pocket money
/// beside what a run brings.
/// </summary>
internal static class Surplus
{
    private const int Heap = 30, ForShards = 483, ForInsignia = 484;

    public static readonly ShopOffer[] All =
    [
        Of(ProductID.HeroSoulShard, "soul_shard", ForShards),
        Of(ProductID.RingInsignia, "ring_insignia", ForInsignia),
        Of(ProductID.AmuletInsignia, "amulet_insignia", ForInsignia),
        Of(ProductID.ArmorInsignia, "armour_insignia", ForInsignia),
        Of(ProductID.BootsInsignia, "boots_insignia", ForInsignia),
        Of(ProductID.HelmetInsignia, "helmet_insignia", ForInsignia),
        Of(ProductID.MeleeWeaponInsignia, "melee_insignia", ForInsignia),
        Of(ProductID.RangedWeaponInsignia, "ranged_insignia", ForInsignia),
    ];

    private static ShopOffer Of(int product, string name, int pack) => new()
    {
        ID = $"Surplus_{product}",
        Consumable = true,
        LootpackID = pack,
        Title = $"items/{name}",
        Image = SheetIcons.Product(ProductID.Coins),
        PrimaryProduct = new()
        {
            IsAvailable = true,
            ProductStack = new(product, Heap),
            CountPerLimit = 1,
            LimitInterval = ShopOfferLimitInterval.PerDay,
        },
    };
}
