using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A badge while something can be claimed in the quests window, but not before the player has been in the second dungeon.</summary>
internal sealed class QuestsHubBadgeController : BaseDungeonQuestsBadgeController
{
    [Inject] internal DungeonQuestService _dungeonQuestService = null!;
    [Inject] internal DailyQuestService _dailyQuestService = null!;
    [Inject] internal TownPlaces _townPlaces = null!;

    protected override void Initialize()
    {
        Listen(Refresh, h => _dailyQuestService.OnChanged += h, h => _dailyQuestService.OnChanged -= h);
        base.Initialize();
    }

    protected override void Refresh()
    {
        var ofTheDay = _dailyQuestService.AnyReward && _townPlaces.IsOpen(TownPlace.DailyQuests);
        var anyReward = ofTheDay || _dungeonQuestService.AnyStoryRewards || _dungeonQuestService.AnySideStoryRewards;
        ShowMark(anyReward && _dungeonService.IsVisited(DungeonService.SecondDungeonID, 0));
    }
}
