using Quendal.UI;

namespace Quendal.Abilities;

/// <summary>What clings to the hero, as far as its looks need to know it.</summary>
internal abstract class ClingingEffect : BaseVFXController
{
    /// <summary>Seconds for which it is still seen after its end.</summary>
    private const float Aftermath = 1;

    private float? _endedAt;

    /// <summary>The key of the words that tell what to do.</summary>
    public string Words { get; private set; } = "";

    /// <summary>0 to 1: at 1 it strikes.</summary>
    public float Progress { get; set; }

    /// <summary>Seconds since it has struck, or been torn; negative before.</summary>
    public float Since => _endedAt is { } end ? Clock.Time - end : -1;

    /// <summary>Once it is over, for sparks and sounds.</summary>
    public Action? Ended { get; set; }

    protected bool IsOver => _endedAt is not null;

    public override void Play() => Show();

    protected void TellWhatToDo() => RunScreens.Get<CaptionController>()?.Tell(Words, CaptionWeight.Danger);

    protected void Begin(string words)
    {
        (Words, Progress, _endedAt) = (words, 0, null);
        Show();
    }

    /// <summary>Nobody is left whom it concerns.</summary>
    protected void GoOut()
    {
        RunScreens.Get<CaptionController>()?.TakeBack(Words);
        ReturnToPool?.Invoke();
    }

    protected void End()
    {
        if (IsOver)
            return;
        _endedAt = Clock.Time;
        RunScreens.Get<CaptionController>()?.TakeBack(Words);
        Ended?.Invoke();
        CallLater(Aftermath, () => ReturnToPool?.Invoke());
    }
}
