/*
 * Counts the story quests of all unlocked dungeons for a badge.
 */
namespace Quendal.UI;

internal sealed class StoryBadgeController : BaseDungeonQuestsBadgeController
{
    protected override void Refresh() => MarkRewardsAmong(OfUnlockedDungeons(_questSystem.GetStoryQuests));
}
