/*
 * Lists the daily quests that pass a filter, and builds the list anew whenever a quest of their
 * system changes state.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

internal sealed class DailyQuestsController : QuestGroupsController
{
    /// <summary>Leaves out what this town has no place for.</summary>
    internal Predicate<Quest> _canBeDone = _ => true;

    [Inject] internal DailyQuestSystem _questSystem = null!;

    protected override void Initialize()
    {
        Listen((Quest _, QuestState _, QuestState _) => Refresh(), h => _questSystem.OnQuestStateChanged += h, h => _questSystem.OnQuestStateChanged -= h);
        Refresh();
    }

    /// <summary>
    /// The group is made even if the filter leaves no quest, so QuestGroups then holds one empty
    /// group.
    /// </summary>
    protected override IEnumerable<QuestGroupData> CreateGroups() => [new("quests/daily", _questSystem.GetQuests().FindAll(_canBeDone))];
}
