namespace Quendal.Content;

/// <summary>For pictures that can be pressed: bright under the pointer, darker while held, dark while it cannot be had.</summary>
internal sealed class TouchControl : Button
{
    /// <summary>Lies over the picture, in its outer shape.</summary>
    internal required Image Veil { get; init; }

    public static TouchControl Over(Sprite shape, Margins inset = default) => new() { Veil = Kit.Layer(shape, Color.Clear, inset) };

    protected override void StateChanged(ControlState state) => Veil.Color = state switch
    {
        ControlState.Highlighted => Color.White.Fade(0.07f),
        ControlState.Pressed => Tones.Edge.Fade(0.28f),
        ControlState.Disabled => Tones.Edge.Fade(0.55f),
        _ => Color.Clear,
    };
}
