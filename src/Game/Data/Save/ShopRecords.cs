/*
 * Turns generated shop offers, and the daily and dungeon shops that hold them, into bytes and
 * back. The bytes carry no field names, so each reader has to take the values in the order in
 * which its writer put them. A shop writes a version number, its own fields and then its slots. A
 * slot writes the price and content through the shared base class first and its own purchase state
 * after them.
 */
namespace Quendal.Data;

/// <summary>A generated offer: what it gives and what it costs, nothing for an advert.</summary>
internal abstract class ShopSlotSaveData
{
    public ProductStack? Price { get; set; }
    public ProductStack Content { get; set; } = new();

    /// <summary>
    /// Puts down five integers whether or not there is a price, so the size of this part is fixed
    /// and ReadStacks needs no flag. The rarity is written for the content only, not for the price.
    /// </summary>
    protected void WriteStacks(BinaryWriter writer)
    {
        // a price of 0 is read back as null, so it is written as null too
        var price = Price is { Count: not 0 } ? Price : null;
        // No price becomes the pair -1 and 0. The reader decides by the 0 alone; the -1 is merely
        // a filler for the ID.
        writer.Write(price?.ProductID ?? -1);
        writer.Write(price?.Count ?? 0);
        writer.Write(Content.ProductID);
        writer.Write(Content.Count);
        writer.Write((int)Content.Rarity);
    }

    /// <summary>
    /// Counterpart of WriteStacks. C# evaluates arguments from left to right, so the order of the
    /// constructor arguments is the order of the bytes.
    /// </summary>
    protected void ReadStacks(BinaryReader reader)
    {
        var price = new ProductStack(reader.ReadInt32(), reader.ReadInt32());
        // A pair of 7 and 0 gives null just as -1 and 0 does, while 7 and 50 gives a price of 50
        // of product 7.
        Price = price.Count == 0 ? null : price;
        Content = new ProductStack(reader.ReadInt32(), reader.ReadInt32(), (ItemRarity)reader.ReadInt32());
    }
}

internal sealed class DailyShopSlotSaveData : ShopSlotSaveData
{
    public bool Purchased { get; set; }

    public void BinaryWrite(BinaryWriter writer)
    {
        // The stacks come before the flag, and BinaryRead relies on that order. The slot has no
        // version number of its own.
        WriteStacks(writer);
        writer.Write(Purchased);
    }

    public static DailyShopSlotSaveData BinaryRead(BinaryReader reader)
    {
        var slot = new DailyShopSlotSaveData();
        slot.ReadStacks(reader);
        slot.Purchased = reader.ReadBoolean();
        return slot;
    }
}

/// <summary>The shop of one day.</summary>
internal sealed class DailyShopSaveData : ISaveBlock<DailyShopSaveData>
{
    public const int SerializeVersion = 1;

    public List<DailyShopSlotSaveData> Slots { get; set; } = [];
    public int ResetsCount { get; set; }
    public DateTime GeneratedDate { get; set; }

    public void BinaryWrite(BinaryWriter writer)
    {
        writer.Write(SerializeVersion);
        writer.Write(ResetsCount);
        writer.Write(GeneratedDate);
        writer.WriteList(Slots, slot => slot.BinaryWrite(writer));
    }

    public static DailyShopSaveData BinaryRead(BinaryReader reader, int version)
    {
        // Steps over the version number. Without this read, all later values would be taken four
        // bytes too early.
        reader.ReadInt32();
        // The initializers run from top to bottom, so their order is the byte order and must not
        // be rearranged to suit the properties, where the slots come first.
        return new DailyShopSaveData
        {
            ResetsCount = reader.ReadInt32(),
            GeneratedDate = reader.ReadDate(),
            Slots = reader.ReadList(() => DailyShopSlotSaveData.BinaryRead(reader)),
        };
    }
}

internal sealed class DungeonShopSlotSaveData : ShopSlotSaveData
{
    /// <summary>
    /// A count, where a slot of the daily shop has only a yes or no.
    /// </summary>
    public int PurchasedCount { get; set; }

    /// <summary>0 or less for any number.</summary>
    public int PurchaseCountLimit { get; set; }

    public void BinaryWrite(BinaryWriter writer)
    {
        WriteStacks(writer);
        writer.Write(PurchasedCount);
        writer.Write(PurchaseCountLimit);
    }

    public static DungeonShopSlotSaveData BinaryRead(BinaryReader reader)
    {
        var slot = new DungeonShopSlotSaveData();
        slot.ReadStacks(reader);
        slot.PurchasedCount = reader.ReadInt32();
        slot.PurchaseCountLimit = reader.ReadInt32();
        return slot;
    }
}

/// <summary>The shop of a challenge dungeon.</summary>
internal sealed class DungeonShopSaveData : ISaveBlock<DungeonShopSaveData>
{
    public const int SerializeVersion = 1;

    public int ShopID { get; set; }
    public int OffersCollectionIndex { get; set; }
    public List<DungeonShopSlotSaveData> Slots { get; set; } = [];
    public int ResetsCount { get; set; }
    public DateTime GeneratedDate { get; set; }

    public void BinaryWrite(BinaryWriter writer)
    {
        writer.Write(SerializeVersion);
        writer.Write(ShopID);
        writer.Write(OffersCollectionIndex);
        writer.Write(ResetsCount);
        writer.Write(GeneratedDate);
        // The slots come last, although the property is declared before the count of resets and
        // the date.
        writer.WriteList(Slots, slot => slot.BinaryWrite(writer));
    }

    public static DungeonShopSaveData BinaryRead(BinaryReader reader, int version)
    {
        reader.ReadInt32();
        // As in the daily shop, the order of these initializers is the order of the bytes.
        return new DungeonShopSaveData
        {
            ShopID = reader.ReadInt32(),
            OffersCollectionIndex = reader.ReadInt32(),
            ResetsCount = reader.ReadInt32(),
            GeneratedDate = reader.ReadDate(),
            Slots = reader.ReadList(() => DungeonShopSlotSaveData.BinaryRead(reader)),
        };
    }
}
