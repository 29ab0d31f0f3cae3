/*
 * Moves _place towards 1 while IsOn and towards 0 otherwise, and Show turns that number into the
 * knob's position and the track's colours.
 */
namespace Quendal.Content;

/// <summary>A switch whose knob slides over, on a track that turns green.</summary>
internal sealed class SwitchControl : Toggle
{
    private const float Slide = 0.14f;

    private float _place;

    internal required Node Knob { get; init; }

    internal required Image Track { get; init; }

    /// <summary>
    /// Goes straight to the end, so no slide plays on activation.
    /// </summary>
    protected override void WhenActive() => Show(IsOn ? 1 : 0);

    protected override void EachFrame()
    {
        var end = IsOn ? 1 : 0;
        // Min and Max land exactly on the end, so the test above then fails and the repainting
        // stops.
        if (_place != end)
            Show(_place < end ? MathF.Min(end, _place + Clock.RealDelta / Slide) : MathF.Max(end, _place - Clock.RealDelta / Slide));
    }

    /// <summary>
    /// Keeps the place, since only the colours depend on Interactable.
    /// </summary>
    protected override void StateChanged(ControlState state) => Show(_place);

    private void Show(float at)
    {
        _place = at;
        var share = Curve.Smooth.At(at);
        (Knob.AnchorMin, Knob.AnchorMax, Knob.Pivot) = (new Vector2(share, 0.5f), new Vector2(share, 0.5f), new Vector2(share, 0.5f));
        var (off, on) = (Tones.Inset, Interactable ? new Tone(Tones.Yes.Lower, Tones.Yes.Upper) : Tones.Locked);
        Track.Tint(new Tone(off.Upper.Mix(on.Upper, share), off.Lower.Mix(on.Lower, share)));
    }
}
