/*
 * Keeps the slots of one dungeon shop, with the index of their collection and the time they were
 * made. The constructor restores all three from a save or draws a first collection. Each
 * GenerateNextOffers picks an index by GeneratorType, stamps the time and replaces the whole list,
 * so purchase counts start again at 0. DungeonShopService decides when that happens and puts the
 * three values into its save data.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Online;

/// <summary>The slots of a dungeon's shop: as they were saved, or those of its next collection.</summary>
internal sealed class DungeonShopOffersProvider
{
    private readonly TimeService _timeService;
    private readonly ItemService _itemService;

    public DungeonShopOffersProvider(DungeonShopData data, DungeonShopSaveData? saved, TimeService timeService, ItemService itemService)
    {
        (Data, _timeService, _itemService) = (data, timeService, itemService);
        if (saved is null)
        {
            GenerateNextOffers();
            return;
        }
        (CurrentCollectionIndex, Generated) = (saved.OffersCollectionIndex, saved.GeneratedDate);
        // Price and limit come from the save too, so a changed design shows only once the next
        // collection is generated.
        Offers.Value = saved.Slots.ConvertAll(slot => new DungeonShopOffer(slot.Content, slot.Price, slot.PurchaseCountLimit, slot.PurchasedCount));
    }

    public DungeonShopData Data { get; }

    public DateTime Generated { get; private set; }

    /// <summary>
    /// Negative until the first draw, which is how GenerateNextOffers tells a first pick from a
    /// following one.
    /// </summary>
    public int CurrentCollectionIndex { get; private set; } = -1;

    public ObservableProperty<List<DungeonShopOffer>> Offers { get; } = new() { Value = [] };

    private int CollectionCount => Data.OfferCollections.Count;

    public void GenerateNextOffers()
    {
        // With 3 collections and index 2, List stays at 2, the cyclic types return to 0 and Random
        // rolls again.
        CurrentCollectionIndex = CurrentCollectionIndex < 0 ? GetFirstCollectionIndex() : GetNextCollectionIndex();
        Generated = _timeService.GetCurrentTime();
        Offers.Value = Data.OfferCollections[CurrentCollectionIndex].Entries.ConvertAll(entry =>
            new DungeonShopOffer(ContentOf(entry.Item), entry.Price.ToStack(), entry.BuyMaxCount));
    }

    private int GetFirstCollectionIndex() =>
        Data.GeneratorType is GeneratorType.CyclicListWithRandomStart or GeneratorType.Random ? Dice.Rules.Int(0, CollectionCount) : 0;

    /// <summary>A saved index may lie past the end, when collections were taken out since.</summary>
    private int GetNextCollectionIndex() => Data.GeneratorType switch
    {
        GeneratorType.Random => Dice.Rules.Int(0, CollectionCount),
        _ when CurrentCollectionIndex < CollectionCount - 1 => CurrentCollectionIndex + 1,
        GeneratorType.List => CollectionCount - 1,
        _ => 0,
    };

    /// <summary>An item comes in the lowest rarity of its design.</summary>
    private ProductStack ContentOf(OfferItemStack sold) =>
        _itemService.CreateItem(sold.ProductID, sold.Count, 0, ItemRarity.Common) is { } item
            ? new ProductStack(item.ID, item.Count, item.Rarity, item.Level)
            : sold.ToStack();
}
