namespace Quendal.Content;

/// <summary>Frames a second and memory, for whoever looks for slow places. Four times a second is enough to read them.</summary>
internal sealed class OverlayLabels : Component
{
    private const float Every = 0.25f;

    private double _next;

    internal required Label FrameRate { get; init; }

    internal required Label Memory { get; init; }

    protected override void EachFrame()
    {
        if (Clock.RealTime < _next || Outside.Overlay is not TextOverlay overlay)
            return;
        _next = Clock.RealTime + Every;
        (FrameRate.Text, Memory.Text) = (overlay.FrameRate, overlay.Memory);
    }
}
