using Quendal.Online;

namespace Quendal.Data;

/// <summary>What the player did with an offer, for each way of paying.</summary>
internal sealed class ShopOfferInteraction : ISaveBlock<ShopOfferInteraction>
{
    /// <summary>The offer and the way of paying, joined by a full stop.</summary>
    public string ID { get; set; } = "";

    public DateTime LastPurchase { get; set; }

    /// <summary>The start of the interval that <see cref="CurrentPurchasesCount"/> and <see cref="CurrentViewsCount"/> count in.</summary>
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

    public bool IsCreated => CreatedCount > 0;

    public static DateTime GetEndOfLimitInterval(DateTime start, ShopOfferLimitInterval interval) => interval switch
    {
        ShopOfferLimitInterval.PerWeek => start.Date.AddDays(7),
        ShopOfferLimitInterval.PerDay => start.Date.AddDays(1),
        ShopOfferLimitInterval.Next24Hours => start.AddHours(24),
        ShopOfferLimitInterval.Next12Hours => start.AddHours(12),
        ShopOfferLimitInterval.Next8Hours => start.AddHours(8),
        ShopOfferLimitInterval.Next6Hours => start.AddHours(5),
        ShopOfferLimitInterval.Next4Hours => start.AddHours(4),
        ShopOfferLimitInterval.Next3Hours => start.AddHours(3),
        ShopOfferLimitInterval.Next2Hours => start.AddHours(2),
        ShopOfferLimitInterval.Next1Hour => start.AddHours(1),
        ShopOfferLimitInterval.Next30Minutes => start.AddMinutes(30),
        ShopOfferLimitInterval.Next15Minutes => start.AddMinutes(15),
        ShopOfferLimitInterval.Next10Minutes => start.AddMinutes(10),
        ShopOfferLimitInterval.Next5Minutes => start.AddMinutes(5),
        _ => start,
    };

    public DateTime GetEndOfLimitInterval(ShopOfferLimitInterval interval) => GetEndOfLimitInterval(StartInterval, interval);

    /// <summary>Records that the offer came up as a bundle.</summary>
    public void Create(DateTime now)
    {
        if (!IsCreated)
            FirstCreated = now;
        LastCreated = now;
        CreatedCount++;
    }

    /// <summary>The first purchase of an interval starts it.</summary>
    public void Purchase(DateTime now)
    {
        if (CurrentPurchasesCount == 0)
            StartInterval = now;
        LastPurchase = now;
        CurrentPurchasesCount++;
        TotalPurchasesCount++;
    }

    public void View(DateTime now)
    {
        LastView = now;
        CurrentViewsCount++;
        TotalViewsCount++;
    }

    /// <summary>Starts a new interval if the last one is over.</summary>
    public void Validate(ShopOfferLimitInterval interval, DateTime now)
    {
        if (GetEndOfLimitInterval(interval) < now)
            RestartInterval(now);
    }

    public void RestartInterval(DateTime now) => (StartInterval, CurrentPurchasesCount, CurrentViewsCount) = (now, 0, 0);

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
