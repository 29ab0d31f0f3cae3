using System.Numerics;

namespace Quendal.Engine;

/// <summary>Thin roots that grow outwards on the floor round a place. They lie below warnings.</summary>
public sealed class GroundRoots : SceneEffect
{
    private const int Count = 9, Joints = 6;

    /// <summary>Metres: from where they begin, how far the longest reaches, and how broad one is there. Half of it is its dark edge.</summary>
    private const float Start = 0.45f, End = 2.1f, Width = 0.34f;

    /// <summary>Degrees by which one turns aside at a joint, and by which a twig does that leaves it.</summary>
    private const float Bend = 17, Fork = 38;

    /// <summary>Metres that the pieces fly once they are torn, and the share of its length that a piece loses on the way.</summary>
    private const float Flight = 0.9f, Broken = 0.6f;

    /// <summary>How much shorter and thicker they are while they tighten.</summary>
    private const float Shorter = 0.3f, Thicker = 0.9f;

    /// <summary>0 to 1.</summary>
    public float Growth { get; set; }

    /// <summary>0 to 1: how hard they pull together.</summary>
    public float Tightness { get; set; }

    /// <summary>0 to 1: from whole to gone, in pieces.</summary>
    public float Torn { get; set; }

    public Color Color { get; set; } = "#d9b27c";

    public Color Edge { get; set; } = "#2a1a10b8";

    internal override EffectPass Pass => EffectPass.Ground;

    internal override void Draw(EffectBatch batch)
    {
        if (Growth <= 0)
            return;
        var at = Object.DrawnPose.Position with { Y = 0.03f };
        DrawAll(Edge.Fade(1 - Torn), 1);
        at.Y += 0.004f;
        DrawAll(Color.Fade(1 - Torn), 0.5f);

        void DrawAll(Color colour, float share)
        {
            for (var root = 0; root < Count; root++)
                DrawRoot(batch, at, root, colour, share * Width * (1 + Thicker * Tightness));
        }
    }

    private void DrawRoot(EffectBatch batch, Vector3 at, int root, Color colour, float width)
    {
        var (way, reach) = (360f * root / Count + 9 * Wave(root, 0), (End - Start) * (0.85f + 0.15f * Wave(root, 1)) * (1 - Shorter * Tightness));
        var (step, left) = (reach / Joints, Growth * Joints);
        var from = at + Along(way) * (Start + Flight * Torn);
        for (var joint = 0; joint < Joints && left > 0; joint++, left--)
        {
            way += Bend * Wave(root, joint + 2);
            var to = Draw(from, way, Math.Min(left, 1), joint);
            if (joint is 2 or 4 && left > 1)
                Draw(from, way + Fork * MathF.Sign(Wave(root, joint)), Math.Min(left - 1, 1), joint + 1);
            from = to;
        }

        Vector3 Draw(Vector3 start, float direction, float share, int joint)
        {
            var forward = Along(direction);
            var side = new Vector3(forward.Z, 0, -forward.X) * (width / 2);
            var (end, seen) = (start + forward * (step * share), start + forward * (step * share * (1 - Broken * Torn)));
            var (here, there) = (1 - (float)joint / (Joints + 1), 1 - (joint + share) / (Joints + 1));
            batch.Quad(EffectShape.Solid, start - side * here, start + side * here, seen + side * there, seen - side * there, colour, colour, 0);
            return end;
        }
    }

    private static Vector3 Along(float degrees) => new(MathF.Sin(float.DegreesToRadians(degrees)), 0, MathF.Cos(float.DegreesToRadians(degrees)));

    /// <summary>From -1 to 1: no two bend alike, and none ever changes.</summary>
    private static float Wave(int root, int joint) => MathF.Sin(root * 12.99f + joint * 4.14f);
}
