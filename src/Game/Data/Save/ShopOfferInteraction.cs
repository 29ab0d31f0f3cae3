namespace Quendal.Data;

/// <summary>What the player did with an offer, for each way of paying.</summary>
internal sealed class ShopOfferInteraction
{
    /// <summary>The offer and the way of paying, joined by a full stop.</summary>
    public string ID { get; set; } = "";

    public DateTime LastPurchase { get; set; }

    /// <summary>When the window began that <see cref="CurrentPurchasesCount"/> and <see cref="CurrentViewsCount"/> count in.</summary>
    public DateTime StartInterval { get; set; }

    public DateTime LastView { get; set; }
    public int CurrentPurchasesCount { get; set; }
    public int TotalPurchasesCount { get; set; }
    public int CurrentViewsCount { get; set; }
    public int TotalViewsCount { get; set; }

    /// <summary>When the offer first came up as a bundle.</summary>
    public DateTime FirstCreated { get; set; }

    public DateTime LastCreated { get; set; }
    public int CreatedCount { get; set; }

    public void BinaryWrite(BinaryWriter writer)
    {
        writer.Write(ID);
        writer.Write(LastPurchase);
        writer.Write(StartInterval);
        writer.Write(LastView);
        writer.Write(CurrentPurchasesCount);
        writer.Write(TotalPurchasesCount);
        writer.Write(CurrentViewsCount);
        writer.Write(TotalViewsCount);
        writer.Write(FirstCreated);
        writer.Write(LastCreated);
        writer.Write(CreatedCount);
    }

    public static ShopOfferInteraction BinaryRead(BinaryReader reader, int version)
    {
        var interaction = new ShopOfferInteraction
        {
            ID = reader.ReadString(),
            LastPurchase = reader.ReadDate(),
            StartInterval = reader.ReadDate(),
            LastView = reader.ReadDate(),
            CurrentPurchasesCount = reader.ReadInt32(),
            TotalPurchasesCount = reader.ReadInt32(),
            CurrentViewsCount = reader.ReadInt32(),
            TotalViewsCount = reader.ReadInt32(),
        };
        if (version > 25)
        {
            interaction.FirstCreated = reader.ReadDate();
            interaction.LastCreated = reader.ReadDate();
            interaction.CreatedCount = reader.ReadInt32();
        }

        return interaction;
    }
}
