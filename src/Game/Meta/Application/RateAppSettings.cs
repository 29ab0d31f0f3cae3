namespace Quendal.Meta;

internal sealed record RateAppSettings
{
    /// <summary>From this many stars on, the store's own rating opens.</summary>
    public int RequiredStarsToRate { get; init; } = 4;

    public int MaxOfferCount { get; init; } = 3;

    /// <summary>Finishing this dungeon allows the first offer.</summary>
    public int FinishedDungeonID { get; init; } = 2;

    public int FirstRemindDays { get; init; } = 3;

    public int OtherRemindsDays { get; init; } = 5;
}
