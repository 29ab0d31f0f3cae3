using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>All quests of the chosen dungeon, and the rewards that wait in the others.</summary>
internal sealed class DungeonQuestsController : BaseController
{
    [Inject] internal DungeonQuestSystem _questSystem = null!;

    public ObservableProperty<List<Quest>> CurrentDungeonQuests { get; } = new() { Value = [] };

    public ObservableProperty<List<Quest>> OtherDungeonsQuests { get; } = new() { Value = [] };

    public Action RefreshCommand => Refresh;

    protected override void Initialize() =>
        Listen((Quest _, QuestState _, QuestState _) => Refresh(), h => _questSystem.OnQuestStateChanged += h, h => _questSystem.OnQuestStateChanged -= h);

    private void Refresh()
    {
        OtherDungeonsQuests.Value = _questSystem.GetWaitingForRewardQuests(includeCurrentDungeon: false);
        CurrentDungeonQuests.Value = _questSystem.GetCurrentDungeonQuests(includeLowerDifficulties: false).InOrderOfNeed();
    }
}
