namespace Quendal.Content;

/// <summary>For pictures that can be pressed: bright under the pointer, darker while held, dark while disabled.</summary>
internal sealed class TouchControl : Button
{
    /// <summary>How many units it grows along its longer side; fixed, so that a large card does not jump.</summary>
    private const float Growth = 8;

    private float _grown;

    /// <summary>Lies over the picture, in its outer shape.</summary>
    internal required Image Veil { get; init; }

    /// <summary>How dark it is while disabled; 0 where a lock already says so.</summary>
    internal float Dark { get; init; } = 0.55f;

    /// <summary>Grows a little under the pointer and gives way when pressed.</summary>
    internal bool Swells { get; set; }

    public static TouchControl Over(Sprite shape, Margins inset = default, float dark = 0.55f) =>
        new() { Veil = Kit.Layer(shape, Color.Clear, inset), Dark = dark };

    protected override void StateChanged(ControlState state)
    {
        Veil.Color = state switch
        {
            ControlState.Highlighted => Color.White.Fade(0.07f),
            ControlState.Pressed => Tones.Edge.Fade(0.28f),
            ControlState.Disabled => Tones.Edge.Fade(Dark),
            _ => Color.Clear,
        };
        var growth = state switch { ControlState.Highlighted => Growth, ControlState.Pressed => -Growth / 2, _ => 0 };
        if (!Swells || growth == _grown)
            return;
        _grown = growth;
        Motions.Resize(Node, 1 + growth / MathF.Max(MathF.Max(Node.Rect.Width, Node.Rect.Height), 100));
    }
}
