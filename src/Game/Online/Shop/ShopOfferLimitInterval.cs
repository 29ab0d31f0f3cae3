namespace Quendal.Online;

/// <summary>How long purchases count towards a limit, from the first of them on. A day and a week end at midnight, UTC.</summary>
public enum ShopOfferLimitInterval
{
    Unlimited,
    PerWeek,
    PerDay,
    Next24Hours,
    Next12Hours,
    Next8Hours,

    /// <summary>Lasts five hours, despite its name.</summary>
    Next6Hours,
    Next4Hours,
    Next3Hours,
    Next2Hours,
    Next1Hour,
    Next30Minutes,
    Next15Minutes,
    Next10Minutes,
    Next5Minutes,
}
