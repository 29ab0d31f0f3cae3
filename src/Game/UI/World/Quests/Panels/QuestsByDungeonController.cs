/*
 * Builds the groups of a quest tab by asking the subclass, through QuestsOf, for the quests of
 * each unlocked dungeon. They are rebuilt when the active quests or the chosen difficulty change.
 */
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A group for each open dungeon that has quests of one kind left on the chosen difficulty.</summary>
internal abstract class QuestsByDungeonController : QuestGroupsController
{
    [Inject] internal DungeonQuestSystem _questSystem = null!;
    [Inject] internal DungeonService _dungeonService = null!;

    protected abstract List<Quest> QuestsOf(int dungeonID);

    protected override void Initialize()
    {
        Listen((Quest _, bool _) => Refresh(), h => _questSystem.OnActiveQuestsChanged += h, h => _questSystem.OnActiveQuestsChanged -= h);
        Listen(_dungeonService.CurrentDifficulty, _ => Refresh());
        Refresh();
    }

    /// <summary>
    /// The query is lazy: Refresh in the base class runs it and stores the result as a list.
    /// </summary>
    protected override IEnumerable<QuestGroupData> CreateGroups() =>
        _dungeonService.GetUnlockedDungeons().Select(dungeon => new QuestGroupData(dungeon.Name, QuestsOf(dungeon.ID))).Where(group => group.Quests.Count > 0);
}
