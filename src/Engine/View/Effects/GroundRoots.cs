using System.Numerics;

namespace Quendal.Engine;

/// <summary>Thorns that stand up out of the floor close round somebody's feet, and bend inwards. Bodies hide those behind them.</summary>
public sealed class GroundRoots : SceneEffect
{
    private const int Count = 8, Joints = 6;

    /// <summary>Metres: from the middle to where one comes up, how long it is, and how broad there. Nearly half of that is its dark edge.</summary>
    private const float Start = 0.92f, Length = 1.2f, Width = 0.42f;

    /// <summary>Degrees from the floor at which one leaves it outwards, and by which it bends back at each joint.</summary>
    private const float Lean = 45, Bend = 20;

    /// <summary>Metres that the pieces fly once they are torn, and the share of its length that a piece loses on the way.</summary>
    private const float Flight = 0.7f, Broken = 0.6f;

    /// <summary>How much nearer and thicker they are while they tighten.</summary>
    private const float Nearer = 0.25f, Thicker = 0.4f;

    /// <summary>Metres towards the eye by which the light middle lies before its edge.</summary>
    private const float Before = 0.02f;

    /// <summary>0 to 1.</summary>
    public float Growth { get; set; }

    /// <summary>0 to 1: how hard they pull together.</summary>
    public float Tightness { get; set; }

    /// <summary>0 to 1: from whole to gone, in pieces.</summary>
    public float Torn { get; set; }

    public Color Color { get; set; } = "#f4ecd8";

    public Color Edge { get; set; } = "#1c1426f0";

    internal override EffectPass Pass => EffectPass.Ground;

    internal override void Draw(EffectBatch batch)
    {
        if (Growth <= 0)
            return;
        var at = Object.DrawnPose.Position with { Y = 0.03f };
        var width = Width * (1 + Thicker * Tightness);
        for (var thorn = 0; thorn < Count; thorn++)
        {
            Draw(batch, at, thorn, Edge.Fade(1 - Torn), width);
            Draw(batch, at + Turn.Unit(batch.Eye - at) * Before, thorn, Color.Fade(1 - Torn), 0.55f * width);
        }
    }

    private void Draw(EffectBatch batch, Vector3 at, int thorn, Color colour, float width)
    {
        var outside = Along(360f * thorn / Count + 9 * Wave(thorn, 0));
        var (step, left) = (Length * (0.8f + 0.2f * Wave(thorn, 1)) / Joints, Growth * Joints);
        var from = at + outside * (Start * (1 - Nearer * Tightness) + Flight * Torn);
        for (var joint = 0; joint < Joints && left > 0; joint++, left--)
        {
            var (up, outwards) = MathF.SinCos(float.DegreesToRadians(Lean + Bend * joint * (1 + Tightness / 2)));
            var way = outside * outwards + Vector3.UnitY * up;
            var side = Turn.Unit(Vector3.Cross(way, batch.Eye - from)) * (width / 2);
            var share = Math.Min(left, 1);
            var (here, there) = (Breadth(joint), Breadth(joint + share));
            var to = from + way * (step * share);
            var seen = Vector3.Lerp(from, to, 1 - Broken * Torn);
            batch.Quad(EffectShape.Solid, from - side * here, from + side * here, seen + side * there, seen - side * there, colour, colour, 0);
            from = to;
        }
    }

    /// <summary>It always ends in a point, however far it has grown.</summary>
    private float Breadth(float joint) => Math.Max(0, 1 - joint / (Growth * Joints));

    private static Vector3 Along(float degrees) => new(MathF.Sin(float.DegreesToRadians(degrees)), 0, MathF.Cos(float.DegreesToRadians(degrees)));

    /// <summary>From -1 to 1: no two are alike, and none ever changes.</summary>
    private static float Wave(int thorn, int trait) => MathF.Sin(thorn * 12.99f + trait * 4.14f);
}
