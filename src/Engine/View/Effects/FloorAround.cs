using System.Numerics;

namespace Quendal.Engine;

/// <summary>All floor but a circle round its object, where it is safe: night closes in on that from all sides.</summary>
public sealed class FloorAround : SceneEffect
{
    /// <summary>Metres of the night's edge that are bright, and of those in which it fades.</summary>
    private const float Crest = 0.3f, Wake = 1.2f;

    /// <summary>Metres of floor that are coloured in one piece: it fades where the walkable ground ends.</summary>
    private const float Depth = 2;

    private const int Pieces = 40;

    /// <summary>A flat floor's light lies over its shadows, and below its marks.</summary>
    private const float Height = 0.03f;

    /// <summary>The radius of the circle, and how far the floor is covered, in metres.</summary>
    public float Inner { get; set; } = 2;

    public float Outer { get; set; } = 18;

    /// <summary>How far from the middle the night has come.</summary>
    public float Front { get; set; }

    /// <summary>The colours of the floor before the night has come, of its edge, and of the floor within it.</summary>
    public Color Floor { get; set; } = "#0c083880";

    public Color Edge { get; set; } = "#8c80ff";

    public Color Night { get; set; } = "#0c0838e0";

    internal override EffectPass Pass => EffectPass.Floor;

    /// <summary>Its edge is mixed into the floor's colour: it is large, and nothing there is painted twice.</summary>
    internal override void Draw(EffectBatch batch)
    {
        var at = Object.DrawnPose.Position with { Y = Height };
        for (var near = Inner; near < Front; near += Depth)
            Lay(near, Math.Min(near + Depth, Front), Floor, Floor);
        Lay(Front, Front + Crest, Edge, Edge);
        Lay(Front + Crest, Front + Wake, Edge, Night);
        for (var near = Front + Wake; near < Outer; near += Depth)
            Lay(near, near + Depth, Night, Night);

        void Lay(float near, float far, Color nearColour, Color farColour)
        {
            (near, far) = (Math.Max(near, Inner), Math.Min(far, Outer));
            if (near >= far)
                return;
            var (last, lastNear, lastFar) = (Vector3.Zero, 0f, 0f);
            for (var i = 0; i <= Pieces; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / Pieces);
                var way = new Vector3(sin, 0, cos);
                var (atNear, atFar) = (ShareOn(at + way * near), ShareOn(at + way * far));
                if (i > 0 && atNear + atFar + lastNear + lastFar > 0)
                    batch.Shade(
                        EffectShape.Solid, at + last * near, at + last * far, at + way * far, at + way * near,
                        nearColour.Fade(lastNear), farColour.Fade(lastFar), farColour.Fade(atFar), nearColour.Fade(atNear), 0);
                (last, lastNear, lastFar) = (way, atNear, atFar);
            }
        }

        static float ShareOn(Vector3 place) => Math.Clamp(Ground.RoomAt(place) + 0.8f, 0, 1);
    }
}
