using Quendal.Core;

namespace Quendal.Meta;

/// <summary>
/// Counts one kind of game event for one quest. A sheet names its handler by the start of the class's name, so handlers lie in the namespace
/// <c>Quendal.Quests</c> and carry <see cref="SheetClassAttribute"/>.
/// </summary>
internal abstract class BaseQuestConditionHandler
{
    public event Action<float>? OnProgressChanged;

    public event Action<bool>? OnCompletedChanged;

    /// <summary>A dungeon, a creature, a difficulty, an offer, a product or a spin, depending on the handler.</summary>
    [Inject] public int RequestedID { get; set; }

    [Inject] public int RequestedCount { get; set; }

    /// <summary>In seconds; 0 for none.</summary>
    [Inject] public float TimeLimit { get; set; }

    public string Description { get; set; } = "";

    /// <summary>Setting it raises no event, which suits a saved count; <see cref="Add"/> and <see cref="Set"/> do raise one.</summary>
    public int Current { get; set; }

    public bool IsCompleted { get; private set; }

    public float Progress => (float)Current / RequestedCount;

    /// <summary>Whether the count may fall below the goal again, which opens the quest anew.</summary>
    public virtual bool ResetableProgress => false;

    /// <summary>The text key of the thing that the quest asks for; empty when it names none.</summary>
    public virtual string RequestedObject => "";

    protected static DIContainer Services => Workflow.CurrentServices;

    /// <summary>Starts listening, unless the count is at its goal already.</summary>
    public void Initialize()
    {
        CheckCompletedState();
        if (!IsCompleted)
            Subscribe();
    }

    /// <summary>Stops listening; may be called at any time and more than once.</summary>
    public void Deinitialize() => Unsubscribe();

    public void Add(int value)
    {
        if (!IsCompleted)
            Set(Current + value);
    }

    public void Set(int value)
    {
        Current = value;
        OnProgressChanged?.Invoke(Progress);
        CheckCompletedState();
    }

    protected abstract void Subscribe();

    protected abstract void Unsubscribe();

    private void CheckCompletedState()
    {
        var reached = Current >= RequestedCount;
        if (reached == IsCompleted || (!reached && !ResetableProgress))
            return;
        IsCompleted = reached;
        OnCompletedChanged?.Invoke(reached);
    }
}
