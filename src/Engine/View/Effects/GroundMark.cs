using System.Numerics;

namespace Quendal.Engine;

/// <summary>A flat mark on the floor as large as its object's scale: a figure's shadow, the rim of a danger, the ring that grows inside it.</summary>
public sealed class GroundMark : SceneEffect
{
    /// <summary>Metres, of a warning's edge and of what grows inside it.</summary>
    internal const float EdgeWidth = 0.2f, FrontWidth = 0.15f;

    /// <summary>
    /// Over the floor within a creature's warning and a trap's, where red on red or brown would be lost, and within one of a blow that is to be feared.
    /// </summary>
    private static readonly Color Dim = "#5c04145c", DimStriped = "#14040c58", Glowing = "#c8101c90";

    /// <summary>What fills a warning when its blow is due.</summary>
    internal static readonly Color Hot = "#ff2410b0";

    /// <summary>Lies below a warning's edge, and so many metres beside it: red is found on red and brown ground, too.</summary>
    public static readonly Color Hem = "#1c0208a0";

    internal const float HemWidth = 0.05f;

    private static readonly Color Light = "#ffe2c4";

    /// <summary>
    /// A light line within a warning's edge takes up so much of its width: red alone is dull on wood and carpets. It goes as the blow comes, which the
    /// purest red announces.
    /// </summary>
    internal const float ShineWidth = 0.46f;

    /// <summary>
    /// Teeth point inwards from the edge of a great blow's warning, and snap so many times a second: its outline alone tells it from all others. Metres from
    /// one to the next, how broad and how long each is, and how much longer as the blow comes.
    /// </summary>
    internal const float ToothEvery = 0.62f;

    private const float ToothWidth = 0.44f, ToothLength = 0.3f, Bite = 0.22f, Snaps = 2.5f;

    /// <summary>In a circle of a smaller radius teeth are smaller, too, or they would meet in its middle.</summary>
    private const float Roomy = 1.9f;

    /// <summary>By so much it lies below the edge.</summary>
    internal static readonly Vector3 Below = new(0, 0.012f, 0);

    /// <summary>How broad an edge is that stays below bodies, and how much of a lane's colour lies over those who stand in the foremost one.</summary>
    internal const float Quiet = 0.8f, Veiled = 0.22f;

    /// <summary>How strong stripes are beside the rim.</summary>
    internal const float Stripes = 0.45f;

    public EffectShape Shape { get; set; } = EffectShape.Zone;

    public Color Color { get; set; } = "#ff3226";

    /// <summary>0 covers the floor, 1 only lights it.</summary>
    public float Add { get; set; }

    /// <summary>Radius at a scale of 1.</summary>
    public float Radius { get; set; } = 1;

    /// <summary>Degrees of it that are seen, around the object's forward.</summary>
    public float Angle { get; set; } = 360;

    /// <summary>Stays on the floor below an object that flies or jumps.</summary>
    public bool KeepsDown { get; set; } = true;

    /// <summary>Is cut off where the walkable ground ends.</summary>
    public bool EndsAtWalls { get; set; }

    /// <summary>Its edge is seen over whatever stands on it, as that of a warning must be.</summary>
    public bool OverBodies { get; set; }

    /// <summary>There the hero is to go: it lies over all warnings, and has a dark hem.</summary>
    public bool IsGoal { get; set; }

    /// <summary>0 to 1: how much of a warning's colour lies over whoever stands in it: one shape, and not a line across bodies.</summary>
    public float Veil { get; set; }

    /// <summary>0 to 1, with <see cref="OverBodies"/>: how much of it lies over them. The rest is thinner and stays on the floor.</summary>
    public float Prominence { get; set; } = 1;

    /// <summary>So many times as broad as usual is a warning's edge.</summary>
    public float Breadth { get; set; } = 1;

    /// <summary>A warning of a great blow: the floor within it glows, and its edge has teeth, and throbs as the blow comes.</summary>
    public bool IsGreat { get; set; }

    /// <summary>Covers the floor within it; transparent for nothing.</summary>
    public Color Filling { get; set; }

    /// <summary>0 to 1: how thick that colour of a warning is which lies within its edge.</summary>
    public float Density { get; set; } = 1;

    /// <summary>0 to 1: the blow that it warns of is at hand.</summary>
    public float Heat { get; set; }

    /// <summary>How much of a warning's edge is seen at a place; null for all of it everywhere.</summary>
    public Func<Vector3, float>? Strength { get; set; }

    /// <summary>What it warns of belongs to the place and not to a creature.</summary>
    public bool IsStriped { get; set; }

    /// <summary>Marks with a higher order lie over others.</summary>
    public int Order { get; set; }

    internal override EffectPass Pass => IsGoal ? EffectPass.Goal : EffectPass.Ground;

    /// <summary>0 to 1, again and again.</summary>
    private static float Snap => 0.5f + 0.5f * MathF.Sin(Clock.Time * MathF.Tau * Snaps);

    private bool Dims => IsStriped || (OverBodies && Shape == EffectShape.Zone);

    /// <summary>How much broader an edge becomes as its blow comes.</summary>
    internal static float Swell(bool isGreat, float heat) => 1 + heat * (isGreat ? Snap : 0.5f);

    internal static Color Shine(Color edge, float heat) => Mix.Between(edge, Light, 0.8f).Fade(1 - heat);

    /// <summary>What lies over the floor within a warning.</summary>
    internal static Color Floor(bool isGreat, bool isStriped) => isGreat ? Glowing : isStriped ? DimStriped : Dim;

    /// <summary>One of the teeth of a great blow's warning.</summary>
    /// <param name="root">On its edge.</param>
    /// <param name="inwards">Of length 1, or less for a smaller one.</param>
    internal static void DrawTooth(EffectBatch batch, Vector3 root, Vector3 inwards, Color edge, float heat)
    {
        var side = new Vector3(inwards.Z, 0, -inwards.X) * (ToothWidth / 2);
        Lay(HemWidth, Hem.Fade(edge.A));
        Lay(0, Mix.Between(edge with { A = 1 }, Light, 0.8f).Fade(edge.A));

        void Lay(float more, Color colour)
        {
            var wider = side * (1 + 2 * more / ToothWidth);
            batch.Triangle(root - wider, root + wider, root + inwards * (ToothLength + Bite * Math.Max(Snap, heat) + 2 * more), colour);
        }
    }

    internal override void Draw(EffectBatch batch)
    {
        var (at, turn, scale) = Object.DrawnPose;
        var radius = Radius * scale.X;
        if (radius <= 0.001f || Color.A <= 0)
            return;
        at.Y = (KeepsDown ? 0 : at.Y) + 0.035f + Order * 0.004f;
        var forward = Vector3.Transform(Vector3.UnitZ, turn);
        var yaw = float.RadiansToDegrees(MathF.Atan2(forward.X, forward.Z));
        var isWhole = Angle >= 360 && !(EndsAtWalls && Ground.RoomAt(at) < radius);
        if (Dims)
            Lay(Shape == EffectShape.Solid ? Shape : EffectShape.Disc, Mix.Between(Floor(IsGreat, IsStriped), Hot, Heat).Fade(Color.A * Density), 0);
        if (Filling.A > 0)
            Lay(EffectShape.Disc, Filling, 0);
        if (IsStriped && Shape == EffectShape.Zone)
            Lay(EffectShape.StripedDisc, Color.Fade(Stripes), Add);
        if (!OverBodies)
        {
            Lay(IsStriped && Shape == EffectShape.Solid ? EffectShape.Stripes : Shape, Color, Add);
            return;
        }

        var (before, isEdge) = (batch.Quads, Shape == EffectShape.Zone);
        if (Prominence < 1)
        {
            DrawEdge(Quiet, 1 - Prominence);
            batch.MoveOverLights(before);
        }
        if (Prominence <= 0)
            return;
        if (Veil > 0)
            Lay(EffectShape.Disc, Color.Fade(Veil), 0);
        DrawEdge(1, Prominence);
        batch.MoveOverBodies(before);

        void DrawEdge(float share, float strength)
        {
            var width = (isEdge ? EdgeWidth : FrontWidth) * Breadth * Swell(IsGreat, Heat) * share;
            if (isEdge || IsGoal)
                batch.Outline(at - Below, Math.Max(radius - width / 2, 0), width + 2 * HemWidth, Angle, yaw, Hem.Fade(Color.A * strength), 0, isEdge, Strength);
            batch.Outline(at, Math.Max(radius - width / 2, 0), width, Angle, yaw, Color.Fade(strength), Add, isEdge, Strength);
            if (isEdge && !IsStriped && Heat < 1)
                batch.Outline(
                    at, Math.Max(radius - width / 2, 0), width * ShineWidth, Angle, yaw, Shine(Color, Heat).Fade(strength), Add, isEdge, Strength);
            if (isEdge && IsGreat)
                DrawTeeth(Math.Max(radius - width, 0), strength);
        }

        void DrawTeeth(float reach, float strength)
        {
            var count = (int)(reach * float.DegreesToRadians(Angle) / ToothEvery);
            for (var i = 0; i < count; i++)
            {
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(yaw + Angle * ((i + 0.5f) / count - 0.5f)));
                var (way, root) = (new Vector3(sin, 0, cos), at + new Vector3(sin, 0, cos) * reach);
                if (isWhole || Ground.LastShareOn(at, root) >= 1)
                    DrawTooth(batch, root, -way * Math.Min(reach / Roomy, 1), Color.Fade(strength * (Strength?.Invoke(root) ?? 1)), Heat);
            }
        }

        void Lay(EffectShape shape, Color colour, float add)
        {
            if (isWhole)
                batch.Ground(shape, at, radius, radius, colour, add, yaw);
            else
                batch.Sector(shape, at, radius, Angle, colour, add, yaw, EndsAtWalls);
        }
    }
}
