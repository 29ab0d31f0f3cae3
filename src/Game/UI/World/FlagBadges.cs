/*
 * Shows a mark on a badge while a service's flag is up and the badge is open to the player. The
 * base class listens to Flag and decides in Refresh; a subclass supplies the flag, the mark and,
 * if progress matters, its own IsOpen. IsOpen is read only in Refresh, so it counts at the start
 * and whenever the flag reports.
 */
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>A badge that follows a flag of a service, once the player has come far enough.</summary>
internal abstract class FlagBadgeController(ShowState mark) : BaseBadgeController
{
    [Inject] internal DungeonService _dungeonService = null!;

    protected abstract ObservableProperty<bool> Flag { get; }

    protected virtual bool IsOpen => true;

    protected override void Initialize()
    {
        Listen(Flag, Refresh);
        // Sets the badge from the flag's present value, without waiting for a change.
        Refresh(Flag.Value);
    }

    private void Refresh(bool isUp) => ShowMark(isUp && IsOpen, mark);
}

/// <summary>
/// Keeps the inherited IsOpen, so the flag alone decides, whatever the player's progress.
/// </summary>
internal sealed class NewsBadgeController() : FlagBadgeController(ShowState.New)
{
    [Inject] internal NewsService _newsService = null!;

    protected override ObservableProperty<bool> Flag => _newsService.AnyNewsToVisit;
}

internal sealed class SeasonBadgeController() : FlagBadgeController(ShowState.ExcalationMark)
{
    [Inject] internal SeasonService _seasonService = null!;

    protected override ObservableProperty<bool> Flag => _seasonService.AnyToClaim;

    /// <summary>
    /// A visit to the second dungeon is enough; it need not be finished.
    /// </summary>
    protected override bool IsOpen => _dungeonService.IsVisited(DungeonService.SecondDungeonID, 0);
}

/// <summary>Tells when the notice board's next reward can be taken; between two rewards one has to wait.</summary>
internal sealed class AdsStackBadgeController() : FlagBadgeController(ShowState.ExcalationMark)
{
    [Inject] internal AdsStackService _adsStackService = null!;

    protected override ObservableProperty<bool> Flag => _adsStackService.ShowBadge;

    /// <summary>
    /// While the first dungeon is unfinished, a raised flag still gives no mark.
    /// </summary>
    protected override bool IsOpen => _dungeonService.IsFinished(DungeonService.FirstDungeonID, 0);
}

internal sealed class BoosterHubBadgeController() : FlagBadgeController(ShowState.New)
{
    [Inject] internal BoosterService _boosterService = null!;

    protected override ObservableProperty<bool> Flag => _boosterService.ShowBadge;

    /// <summary>
    /// Stricter than the season's badge: the second dungeon must be finished, not just visited.
    /// </summary>
    protected override bool IsOpen => _dungeonService.IsFinished(DungeonService.SecondDungeonID, 0);
}
