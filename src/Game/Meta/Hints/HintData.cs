namespace Quendal.Meta;

/// <summary>The controls that a hint shows in place of its icon.</summary>
public enum HintKeys { None, Steering, Charge }

/// <summary>A short explanation; its texts are keys.</summary>
internal sealed record HintData(Sprite Icon, string Title, string Text)
{
    /// <summary>It has no title: a fight goes on around it, so it is said in one sentence.</summary>
    public bool IsLine => Title == "";

    /// <summary>A line that comes before others: it is about what happens just then.</summary>
    public bool IsUrgent { get; init; }

    /// <summary>A line that is read after the fight.</summary>
    public bool IsForLater { get; init; }

    /// <summary>Another wording, kept with the hint and not shown.</summary>
    public string TextStandaloneOverride { get; init; } = "";

    /// <summary>What it says to whoever plays with the mouse, for whom the smaller line is left out; empty for the same.</summary>
    public string TextForMouse { get; init; } = "";

    /// <summary>Whoever does not have this yet is not told of it.</summary>
    public TownPlace? Of { get; init; }

    /// <summary>A practised guild has known it for long.</summary>
    public bool IsFirstLesson { get; init; }

    /// <summary>A smaller line below the text; empty for none.</summary>
    public string Aside { get; init; } = "";

    public HintKeys Keys { get; init; }

    /// <summary>Real seconds on the screen, fades included. With 0 or less the hint pauses the game until it is closed.</summary>
    public float Duration { get; init; }

    /// <summary>Real seconds before it fades in.</summary>
    public float Delay { get; init; }

    /// <summary>It does not talk over windows, but comes when the last one has closed.</summary>
    public bool WaitsForWindows { get; init; }
}

internal sealed record HintStorage(List<HintData> Hints);
