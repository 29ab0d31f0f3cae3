using Quendal.Online;

namespace Quendal.Data;

/// <summary>What the player did with an offer, for each way of paying.</summary>
internal sealed class ShopOfferInteraction : SaveRecord<ShopOfferInteraction>
{
    /// <summary>The offer and the way of paying, joined by a full stop.</summary>
    public string ID = "";

    public DateTime LastPurchase;

    /// <summary>The start of the interval that <see cref="CurrentPurchasesCount"/> and <see cref="CurrentViewsCount"/> count in.</summary>
    public DateTime StartInterval;

    public DateTime LastView;
    public int CurrentPurchasesCount;
    public int TotalPurchasesCount;
    public int CurrentViewsCount;
    public int TotalViewsCount;

    /// <summary>When the offer first came up as a bundle.</summary>
    public DateTime FirstCreated;

    public DateTime LastCreated;
    public int CreatedCount;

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

    protected override void Pass(SaveForm form)
    {
        form.Pass(ref ID);
        form.Pass(ref LastPurchase);
        form.Pass(ref StartInterval);
        form.Pass(ref LastView);
        form.Pass(ref CurrentPurchasesCount);
        form.Pass(ref TotalPurchasesCount);
        form.Pass(ref CurrentViewsCount);
        form.Pass(ref TotalViewsCount);
        form.Pass(ref FirstCreated, from: 26);
        form.Pass(ref LastCreated, from: 26);
        form.Pass(ref CreatedCount, from: 26);
    }
}
