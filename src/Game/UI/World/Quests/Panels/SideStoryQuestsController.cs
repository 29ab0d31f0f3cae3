/*
 * Supplies each dungeon's side-story quests to the grouping base class.
 */
using Quendal.Meta;

namespace Quendal.UI;

internal sealed class SideStoryQuestsController : QuestsByDungeonController
{
    protected override List<Quest> QuestsOf(int dungeonID) => _questSystem.GetSideStoryQuest(dungeonID);
}
