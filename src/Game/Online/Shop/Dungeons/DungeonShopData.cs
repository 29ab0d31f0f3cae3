using Quendal.Data;

namespace Quendal.Online;

/// <summary>How long a collection stays. The ends are the same for everybody: Monday, midnight, or a block of hours from midnight on, in UTC.</summary>
public enum ShopOfferCollectionLimitInterval { Unlimited, PerWeek, PerDay, Per12Hours, Per8Hours, Per6Hours, Per4Hours, Per2Hours, Per1Hours }

/// <summary>Which collection comes next. A plain list stays at its last one; a random pick may bring the same again.</summary>
public enum GeneratorType { List, CyclicList, CyclicListWithRandomStart, Random }

internal readonly record struct OfferItemStack(int ProductID, int Count)
{
    public ProductStack ToStack() => new(ProductID, Count);
}

/// <param name="Item">Handed out as it stands: no random product and no chest.</param>
/// <param name="BuyMaxCount">0 or less for any number.</param>
internal sealed record ShopOfferCollectionEntryData(OfferItemStack Item, OfferItemStack Price, int BuyMaxCount = 1);

/// <summary>What is on offer at one time, in the order of the slots.</summary>
internal sealed record ShopOfferCollectionData(List<ShopOfferCollectionEntryData> Entries);

/// <summary>The shop of a challenge dungeon, as it is designed.</summary>
internal sealed class DungeonShopData
{
    /// <summary>Dungeons and saves name the shop by it.</summary>
    public required int ShopID { get; init; }

    public Sprite? Header { get; init; }

    public string Title { get; init; } = "";

    public ShopOfferCollectionLimitInterval Interval { get; init; }

    /// <summary>Paid resets in one interval.</summary>
    public int MaxResets { get; init; }

    /// <summary>The prices of the first paid reset, the second, and so on; the last one repeats.</summary>
    public List<OfferItemStack> ResetPrices { get; init; } = [];

    /// <summary>The products whose counts stand above the window.</summary>
    public List<int> Currencies { get; init; } = [];

    public GeneratorType GeneratorType { get; init; }

    public required List<ShopOfferCollectionData> OfferCollections { get; init; }

    /// <summary>Null for a shop without reset prices.</summary>
    public ProductStack? GetResetPrice(int index) => ResetPrices.Count == 0 ? null : ResetPrices[Math.Min(index, ResetPrices.Count - 1)].ToStack();
}

internal sealed record DungeonShopDataStorage(List<DungeonShopData> ShopData);
