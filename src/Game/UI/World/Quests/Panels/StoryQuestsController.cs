/*
 * Supplies each dungeon's story quests to the grouping base class.
 */
using Quendal.Meta;

namespace Quendal.UI;

internal sealed class StoryQuestsController : QuestsByDungeonController
{
    protected override List<Quest> QuestsOf(int dungeonID) => _questSystem.GetStoryQuests(dungeonID);
}
