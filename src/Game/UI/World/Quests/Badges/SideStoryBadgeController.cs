/*
 * Counts the side-story quests of all unlocked dungeons for a badge.
 */
namespace Quendal.UI;

internal sealed class SideStoryBadgeController : BaseDungeonQuestsBadgeController
{
    protected override void Refresh() => MarkRewardsAmong(OfUnlockedDungeons(_questSystem.GetSideStoryQuest));
}
