namespace Quendal.Meta;

/// <summary>Which part of the tutorial is being played. Only what is done is saved: a part that was left begins anew.</summary>
internal sealed class TutorialService(Tutorial tutorial)
{
    /// <summary>Passes null when no part is running any more.</summary>
    public event Action<BaseTutorialPart?>? OnCurrentPartChanged;

    public event Action<BaseTutorialPart>? PartStarted;

    public event Action? OnCurrentPartCompleted;

    public Tutorial Tutorial => tutorial;

    /// <summary>The hand only shows what to press: the player may do anything else.</summary>
    public bool IsOffer { get; set; }

    /// <summary>A part is running that keeps the player from leaving it.</summary>
    public bool HoldsPlayer => CurrentPart is not null && !IsOffer;

    public BaseTutorialPart? CurrentPart
    {
        get;
        set
        {
            field?.OnCompleted -= HandleCompleted;
            field = value;
            field?.OnCompleted += HandleCompleted;
            OnCurrentPartChanged?.Invoke(value);
        }
    }

    public void StartPart(BaseTutorialPart part)
    {
        CurrentPart = part;
        PartStarted?.Invoke(part);
    }

    private void HandleCompleted()
    {
        CurrentPart = null;
        OnCurrentPartCompleted?.Invoke();
    }
}
