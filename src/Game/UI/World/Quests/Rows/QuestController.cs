/*
 * Copies a quest into properties that a row can show, and keeps them current through the quest's
 * events. SetQuest is the only way in and also the way out, since Deinitialize calls it with null.
 * A claim goes to the rewards popup, and its outcome comes back through HandleState.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>One row of a list of quests. It follows its quest until it is given another.</summary>
internal sealed class QuestController : BaseController
{
    [Controller] internal RewardsController _rewardsController = null!;

    private Quest? _quest;

    /// <summary>The reward of the quest shown was taken just now.</summary>
    public event Action? OnClaimed;

    /// <summary>A text key, as are <see cref="Description"/> and <see cref="RequestedObject"/>.</summary>
    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    public ObservableProperty<string> Description { get; } = new() { Value = "" };

    public ObservableProperty<string> RequestedObject { get; } = new() { Value = "" };

    /// <summary>A text that includes the unit.</summary>
    public ObservableProperty<string> TimeLimit { get; } = new() { Value = "" };

    public ObservableProperty<int> CurrentCount { get; } = new();

    public ObservableProperty<int> RequestedCount { get; } = new();

    public ObservableProperty<float> Progress { get; } = new();

    public ObservableProperty<List<ProductStack>> Rewards { get; } = new() { Value = [] };

    public ObservableProperty<QuestState> QuestState { get; } = new();

    public Action OnClaimCommand => Claim;

    /// <summary>Has a list show its items, which are quests, as rows.</summary>
    public static void FillRowsOf(ListController list) =>
        list.ListItemInitializeCommand = item => ControllerLocator.Get<QuestController>(item)!.SetQuest((Quest)list.Items.Value![item.Index]!);

    public void SetQuest(Quest? quest)
    {
        // Lets go of the old quest first; otherwise a reused row would still react to it, and
        // setting the same quest twice would handle each change twice.
        _quest?.OnProgressChanged -= HandleProgress;
        _quest?.OnStateChanged -= HandleState;
        _quest = quest;
        // An empty row keeps its last texts and numbers; only the subscriptions are gone.
        if (quest is null)
            return;
        quest.OnProgressChanged += HandleProgress;
        quest.OnStateChanged += HandleState;

        Title.Value = quest.Title;
        Description.Value = quest.Description;
        RequestedObject.Value = quest.ConditionHandler.RequestedObject;
        TimeLimit.Value = TextFormat.TimeSpan(quest.ConditionHandler.TimeLimit, TimeSpanFormat.Seconds);
        // Called directly because the event tells only of later changes, while the row needs the
        // present counts now.
        HandleProgress(quest, quest.Progress);
        QuestState.Value = quest.State;
        // A quest without rewards gives an empty list, not null.
        Rewards.Value = quest.Rewards?.GetRawProducts() ?? [];
    }

    protected override void Deinitialize() => SetQuest(null);

    private void Claim()
    {
        // A press does nothing on an empty row or while no reward is waiting.
        if (_quest is { IsWaitingForReward: true } quest)
            _rewardsController.ClaimQuests([quest]);
    }

    private void HandleProgress(Quest quest, float progress)
    {
        CurrentCount.Value = quest.ConditionHandler.Current;
        RequestedCount.Value = quest.ConditionHandler.RequestedCount;
        Progress.Value = progress;
    }

    private void HandleState(Quest quest, QuestState previous, QuestState current)
    {
        // Set before OnClaimed is raised, so its listeners already read the new state here.
        // SetQuest does not raise it, so a row given a quest claimed earlier stays quiet.
        QuestState.Value = current;
        // The bare name QuestState would mean the property above, hence the namespace.
        if (current == Meta.QuestState.ClosedWithReward)
            OnClaimed?.Invoke();
    }
}
