namespace Quendal.Meta;

/// <summary>The daily quests and their chests together, for those who only ask whether anything can be claimed.</summary>
internal sealed class DailyQuestService
{
    public DailyQuestService(DailyQuestSystem questSystem, DailyQuestChestsSystem chestsSystem)
    {
        QuestSystem = questSystem;
        ChestsSystem = chestsSystem;
        questSystem.OnQuestStateChanged += (_, _, _) => OnChanged?.Invoke();
        chestsSystem.OnChanged += () => OnChanged?.Invoke();
    }

    /// <summary>A daily quest changed its state, or the points or chests changed.</summary>
    public event Action? OnChanged;

    public DailyQuestSystem QuestSystem { get; }

    public DailyQuestChestsSystem ChestsSystem { get; }

    public bool AnyReward => QuestSystem.AnyQuestWaitingForReward || ChestsSystem.AnyChestWaitingForOpen;
}
