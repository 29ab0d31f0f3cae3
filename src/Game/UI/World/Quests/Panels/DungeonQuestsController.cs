/*
 * Keeps two lists for the dungeon quests panel and claims all waiting rewards in one go. Refresh
 * rebuilds both lists and the flag, either on a quest's change of state or when the view asks for
 * it.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>All quests of the chosen dungeon, and the rewards that wait in the others.</summary>
internal sealed class DungeonQuestsController : BaseController
{
    [Inject] internal DungeonQuestSystem _questSystem = null!;
    [Controller] internal RewardsController _rewardsController = null!;

    public ObservableProperty<List<Quest>> CurrentDungeonQuests { get; } = new() { Value = [] };

    public ObservableProperty<List<Quest>> OtherDungeonsQuests { get; } = new() { Value = [] };

    public ObservableProperty<bool> AnyRewards { get; } = new();

    public Action RefreshCommand => Refresh;

    public Action ClaimAllCommand => () => _rewardsController.ClaimQuests(Waiting(includeCurrentDungeon: true));

    /// <summary>
    /// Only subscribes: until the first change or RefreshCommand, both lists stay empty.
    /// </summary>
    protected override void Initialize() =>
        Listen((Quest _, QuestState _, QuestState _) => Refresh(), h => _questSystem.OnQuestStateChanged += h, h => _questSystem.OnQuestStateChanged -= h);

    private void Refresh()
    {
        // Counts the chosen dungeon too, so this can be true while OtherDungeonsQuests is empty.
        AnyRewards.Value = Waiting(includeCurrentDungeon: true).Count > 0;
        OtherDungeonsQuests.Value = Waiting(includeCurrentDungeon: false);
        CurrentDungeonQuests.Value = _questSystem.GetCurrentDungeonQuests(includeLowerDifficulties: false).InOrderOfNeed();
    }

    private List<Quest> Waiting(bool includeCurrentDungeon) => _questSystem.GetWaitingForRewardQuests(includeCurrentDungeon);
}
