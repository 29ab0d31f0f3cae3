using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The quests window. It opens on the first tab that has a reward waiting, or else on the daily quests.</summary>
internal sealed class QuestsController : BaseController
{
    [Inject] internal DungeonQuestService _dungeonQuestService = null!;
    [Inject] internal DailyQuestService _dailyQuestService = null!;
    [Inject] internal TownPlaces _townPlaces = null!;
    [Controller] internal RewardsController _rewardsController = null!;
    [Controller] internal DailyQuestChestsController _chestsController = null!;

    public ObservableProperty<QuestTabs> SelectedTab { get; } = new();

    /// <summary>Whether "claim all" is available.</summary>
    public ObservableProperty<bool> ClaimAllIsAvalable { get; } = new();

    /// <summary>Something of the day waits for the player, and is lost with the day.</summary>
    public ObservableProperty<bool> DayRewardsWait { get; } = new();

    /// <summary>Whether the player knows enough of the town for what the day asks of him.</summary>
    public bool HasDaily => _townPlaces.IsOpen(TownPlace.DailyQuests);

    public Action ClaimAllCommand => ClaimAll;

    public Action RefreshCommand => Refresh;

    protected override void Initialize()
    {
        Listen(SelectedTab, _ => UpdateClaimAll());
        foreach (var system in (QuestSystem[])[_dungeonQuestService.QuestSystem, _dailyQuestService.QuestSystem])
            Listen((Quest _, QuestState _, QuestState _) => UpdateClaimAll(), h => system.OnQuestStateChanged += h, h => system.OnQuestStateChanged -= h);
        Listen(UpdateDay, h => _dailyQuestService.OnChanged += h, h => _dailyQuestService.OnChanged -= h);
        UpdateDay();
    }

    private void Refresh()
    {
        SelectedTab.Value = _dungeonQuestService switch
        {
            { AnyStoryRewards: true } => QuestTabs.Story,
            { AnySideStoryRewards: true } => QuestTabs.SideStory,
            _ => HasDaily ? QuestTabs.Daily : SelectedTab.Value,
        };
        UpdateClaimAll();
    }

    private void UpdateDay()
    {
        DayRewardsWait.Value = _dailyQuestService.AnyReward;
        UpdateClaimAll();
    }

    private void UpdateClaimAll() => ClaimAllIsAvalable.Value = SelectedTab.Value switch
    {
        QuestTabs.Story => _dungeonQuestService.AnyStoryRewards,
        QuestTabs.SideStory => _dungeonQuestService.AnySideStoryRewards,
        QuestTabs.Daily => _dailyQuestService.AnyReward,
        _ => ClaimAllIsAvalable.Value,
    };

    /// <summary>
    /// One press takes all there is: the rewards of the dungeons and those of the day in one list, and then the chests that its points open. In the visit that
    /// brings the day's quests they are seen before they are paid.
    /// </summary>
    private void ClaimAll()
    {
        if (SelectedTab.Value == QuestTabs.Weekly)
            return;
        var takesDay = HasDaily && (SelectedTab.Value == QuestTabs.Daily || !_townPlaces.News.Contains(TownPlace.DailyQuests));
        var quests = _dungeonQuestService.QuestSystem.GetWaitingForRewardQuests(includeCurrentDungeon: true);
        if (takesDay)
            quests = [.. quests, .. _dailyQuestService.QuestSystem.GetWaitingForRewardQuests()];
        if (quests.Count > 0)
            _rewardsController.ClaimQuests(quests, then: OpenChests);
        else
            OpenChests();

        void OpenChests()
        {
            if (takesDay)
                _chestsController.OpenReady(then: Refresh);
            else
                Refresh();
        }
    }
}
