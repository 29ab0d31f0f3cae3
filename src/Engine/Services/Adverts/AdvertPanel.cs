namespace Quendal.Engine;

/// <summary>One advert on the screen. After a moment of real time it has been watched and can be closed; left alone it closes by itself.</summary>
public sealed class AdvertPanel
{
    private const float Length = 5, Required = 0.4f;

    private long _opened;
    private bool _closed;

    internal AdvertPanel(AdvertKind kind, string? placement) => (Kind, Placement) = (kind, placement);

    public AdvertKind Kind { get; }

    public string? Placement { get; }

    /// <summary>Seconds still to watch.</summary>
    public float Left => MathF.Max(0, Required - Age);

    public bool WasSkipped { get; private set; }

    internal bool IsOver => _closed || Age >= Length;

    private float Age => (Clock.WaitTicks - _opened) / (float)TimeSpan.TicksPerSecond;

    /// <summary>It counts as skipped unless it has been watched.</summary>
    public void Close()
    {
        if (IsOver)
            return;
        _closed = true;
        WasSkipped = Left > 0;
    }

    internal void Open() => _opened = Clock.WaitTicks;
}
