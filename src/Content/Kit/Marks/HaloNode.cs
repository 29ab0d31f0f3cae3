/*
 * Stacks rays and a glow on one child node, built without a colour of their own; Light gives both
 * the same hue at different strengths.
 */
namespace Quendal.Content;

/// <summary>Light and beams behind a picture.</summary>
internal sealed class HaloNode : Node
{
    private const float DegreesASecond = 8;

    private readonly Image _rays, _glow;

    public HaloNode(float side, bool turns)
    {
        Name = "Halo";
        Size = new Vector2(side);
        _rays = Kit.Layer(Pictures.Rays, default);
        _glow = Kit.Layer(Shapes.Glow, default, side * 0.06f);
        var beams = Kit.Paint(_rays, _glow).Free().Over();
        Children.Add(beams);
        if (!turns)
            return;
        // A full turn takes 360 / 8 = 45 seconds, at an even pace so that the loop joins smoothly.
        // The child turns, not the halo itself.
        var turn = new TurnEffect { Target = beams, By = new Vector3(0, 0, -360), Length = 360 / DegreesASecond, Curve = Curve.Straight };
        Components.Add(new Feedback { AtOnce = true, Loop = true, Effects = { turn } });
    }

    /// <summary>The colour of the light; <see cref="Color.Clear"/> shows none.</summary>
    public Color Light
    {
        set => (_rays.Color, _glow.Color) = (value.Fade(0.5f), value.Fade(0.7f));
    }
}
