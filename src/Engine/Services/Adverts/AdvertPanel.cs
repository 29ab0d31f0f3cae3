namespace Quendal.Engine;

/// <summary>One advert on the screen. It is over after a few seconds of real time, or when the player skips it.</summary>
public sealed class AdvertPanel
{
    private const float Length = 5;

    private long _opened;

    internal AdvertPanel(AdvertKind kind, string? placement) => (Kind, Placement) = (kind, placement);

    public AdvertKind Kind { get; }

    public string? Placement { get; }

    /// <summary>Seconds still to watch.</summary>
    public float Left => MathF.Max(0, Length - (Clock.WaitTicks - _opened) / (float)TimeSpan.TicksPerSecond);

    public bool WasSkipped { get; private set; }

    internal bool IsOver => WasSkipped || Left <= 0;

    /// <summary>Does nothing once the advert was watched to its end.</summary>
    public void Skip() => WasSkipped |= Left > 0;

    internal void Open() => _opened = Clock.WaitTicks;
}
