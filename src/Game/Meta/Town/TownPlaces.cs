namespace Quendal.Meta;

/// <summary>
/// Whoever comes home from his first run finds his hero and the gate. What else the town has opens one visit after the other, and stays open for good.
/// </summary>
internal sealed class TownPlaces(HintService hints, Tutorial tutorial, TownTalk talk)
{
    /// <summary>
    /// In this order. First comes what makes a hero stronger. Gifts and whatever follows the calendar wait until the player is at home here, and quests of the
    /// day ask for nearly everything.
    /// </summary>
    private static readonly TownOpening[] Openings =
    [
        new(new(TownVoice.OldLamplighter, "ui/quests", "town/quests"), TownPlace.Quests),
        new(new(TownVoice.OldLamplighter, "ui/page_perks", "town/perks"), TownPlace.Perks),
        new(new(TownVoice.Smith, "ui/crafting", "town/workshop"), TownPlace.Workshop),
        new(new(TownVoice.Trader, "ui/page_shop", "town/shop"), TownPlace.Shop),
        new(new(TownVoice.Child, "ui/page_events", "town/events"), TownPlace.Events) { Lamps = 2 },
        new(new(TownVoice.Trader, "shop/from_guild", "town/parcels"), TownPlace.Parcels) { Lamps = 2 },
        new(new(TownVoice.Child, "ui/put_aside", "town/daily_gift"), TownPlace.DailyGift) { Lamps = 3 },
        new(new(TownVoice.OldLamplighter, "ui/magic_chest", "town/magic_chest"), TownPlace.MagicChest) { Lamps = 3 },
        new(new(TownVoice.OldLamplighter, "quests/daily", "town/daily_quests"), TownPlace.DailyQuests, TownPlace.NoticeBoard) { Lamps = 3 },
        new(new(TownVoice.OldLamplighter, "ui/season", "town/season"), TownPlace.Season) { Lamps = 4 },
    ];

    private bool _hasGrown;

    /// <summary>Places have just opened before the player's eyes.</summary>
    public event Action? Opened;

    /// <summary>What this visit has brought, the most important one first.</summary>
    public TownPlace[] News { get; private set; } = [];

    /// <summary>What this visit brings, from the one on that rewards the first quest; null when there is nothing new.</summary>
    public TownOpening? Next => !_hasGrown && (tutorial.MainStoryTutorialPart.IsAvailable() || tutorial.MainStoryTutorialPart.IsDone())
        && Array.Find(Openings, opening => !IsOpen(opening.Places[0])) is { } next && next.Lamps <= talk.LitLamps ? next : null;

    public bool IsOpen(TownPlace place) => hints.VisitedHints.Contains((int)place);

    /// <summary>How often the player has to come home until that place opens, if no lamp has to burn for it.</summary>
    public int VisitsUntil(TownPlace place) =>
        Openings.TakeWhile(opening => !opening.Places.Contains(place)).Count(opening => !IsOpen(opening.Places[0])) + (IsOpen(place) ? 0 : 1);

    /// <summary>
    /// Comes before the town is seen. Whoever knew it before its places opened one by one has used them all, and keeps them.
    /// </summary>
    public void ComeHome()
    {
        (_hasGrown, News) = (false, []);
        if (IsOpen(TownPlace.Gate))
            return;
        Open(TownPlace.Gate);
        if (tutorial.EquipTutorialPart.IsDone())
            Open([.. Openings.SelectMany(opening => opening.Places)]);
    }

    /// <summary>Opens what this visit brings, and returns the word that introduces it.</summary>
    public TownTale? Grow()
    {
        if (Next is not { } next)
            return null;
        Open(next.Places);
        (_hasGrown, News) = (true, next.Places);
        Opened?.Invoke();
        return next.Word;
    }

    /// <summary>For whoever has paid for something there: it does not wait for his next visit.</summary>
    public void OpenAtOnce(TownPlace place)
    {
        if (IsOpen(place))
            return;
        Open(place);
        News = [.. News, place];
        Opened?.Invoke();
    }

    private void Open(params TownPlace[] places) => hints.VisitedHints.AddRange(places.Cast<int>());
}
