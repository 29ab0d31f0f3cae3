namespace Quendal.Meta;

public enum QuestState
{
    /// <summary>Was in progress when saved and waits for its system's owner.</summary>
    WaitingForActivation = -1,

    Inactive,
    InProgress,
    WaitingForReward,

    /// <summary>Over without its reward.</summary>
    Closed,

    ClosedWithReward,
}
