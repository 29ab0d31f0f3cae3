namespace Quendal.Content;

/// <summary>For pictures that can be pressed: bright under the pointer, darker while held, dark while it cannot be had.</summary>
internal sealed class TouchControl : Button
{
    /// <summary>Lies over the picture, in its outer shape.</summary>
    internal required Image Veil { get; init; }

    /// <summary>How dark it is while it cannot be had; 0 where a lock says it already.</summary>
    internal float Dark { get; init; } = 0.55f;

    public static TouchControl Over(Sprite shape, Margins inset = default, float dark = 0.55f) =>
        new() { Veil = Kit.Layer(shape, Color.Clear, inset), Dark = dark };

    protected override void StateChanged(ControlState state) => Veil.Color = state switch
    {
        ControlState.Highlighted => Color.White.Fade(0.07f),
        ControlState.Pressed => Tones.Edge.Fade(0.28f),
        ControlState.Disabled => Tones.Edge.Fade(Dark),
        _ => Color.Clear,
    };
}
