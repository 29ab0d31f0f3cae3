namespace Quendal.Meta;

/// <summary>
/// Whoever comes home from his first run finds his hero and the gate. What else the town has opens one visit after the other, and stays open for good.
/// </summary>
internal sealed class TownPlaces(HintService hints, Tutorial tutorial)
{
    /// <summary>What opens together, in this order. Quests of the day ask for nearly everything, so they come late.</summary>
    private static readonly TownPlace[][] Visits =
    [
        [TownPlace.Quests, TownPlace.DailyGift],
        [TownPlace.Perks],
        [TownPlace.Shop],
        [TownPlace.Events],
        [TownPlace.MagicChest],
        [TownPlace.DailyQuests, TownPlace.NoticeBoard],
        [TownPlace.Season],
        [TownPlace.Boosters],
    ];

    /// <summary>Places have just opened before the player's eyes.</summary>
    public event Action? Opened;

    /// <summary>What this visit has brought, the most important one first.</summary>
    public TownPlace[] News { get; private set; } = [];

    public bool IsOpen(TownPlace place) => hints.VisitedHints.Contains((int)place);

    /// <summary>
    /// Comes before the town is seen. Whoever knew it before its places opened one by one has used them all, and keeps them.
    /// </summary>
    public void ComeHome()
    {
        News = [];
        if (IsOpen(TownPlace.Gate))
            return;
        Open(TownPlace.Gate);
        if (tutorial.EquipTutorialPart.IsDone())
            Open([.. Visits.SelectMany(places => places)]);
    }

    /// <summary>Opens what this visit brings, from the one on that rewards the first quest.</summary>
    public void Grow()
    {
        var hasQuestBehind = tutorial.MainStoryTutorialPart.IsAvailable() || tutorial.MainStoryTutorialPart.IsDone();
        if (News.Length > 0 || !hasQuestBehind || Visits.FirstOrDefault(places => !IsOpen(places[0])) is not { } next)
            return;
        Open(next);
        News = next;
        Opened?.Invoke();
    }

    private void Open(params TownPlace[] places) => hints.VisitedHints.AddRange(places.Cast<int>());
}
