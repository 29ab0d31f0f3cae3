using System.Numerics;

namespace Quendal.Engine;

/// <summary>A flat mark on the floor as large as its object's scale: a figure's shadow, the rim of a danger, the ring that grows inside it.</summary>
public sealed class GroundMark : SceneEffect
{
    /// <summary>Lies under the rim of a warning, and a little beyond it, so that it is seen on a floor and on bodies of its own colour too.</summary>
    private static readonly Color Shade = "#14040c90";

    private const float ShadeReach = 1.03f;

    /// <summary>Over the floor within a warning, where red on red or brown would be lost, and within one of a blow that is to be feared.</summary>
    private static readonly Color Dim = "#14040c58", Glowing = "#c8101c64", GlowingStriped = "#b8500c64";

    /// <summary>What fills a warning when its blow is due.</summary>
    internal static readonly Color Hot = "#ff7a4ca0";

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

    /// <summary>Shines through whatever stands on it, and has a dark edge, as a warning must.</summary>
    public bool OverBodies { get; set; }

    /// <summary>A warning of a great blow: the floor within it glows.</summary>
    public bool IsGreat { get; set; }

    /// <summary>0 to 1: the blow that it warns of is at hand.</summary>
    public float Heat { get; set; }

    /// <summary>What it warns of belongs to the place and not to a creature.</summary>
    public bool IsStriped { get; set; }

    /// <summary>Marks with a higher order lie over others.</summary>
    public int Order { get; set; }

    internal override EffectPass Pass => EffectPass.Ground;

    private bool Dims => IsStriped || (OverBodies && Shape == EffectShape.Zone);

    /// <summary>What lies over the floor within a warning.</summary>
    internal static Color Floor(bool isGreat, bool isStriped) => !isGreat ? Dim : isStriped ? GlowingStriped : Glowing;

    internal override void Draw(EffectBatch batch)
    {
        var (at, turn, scale) = Object.DrawnPose;
        var radius = Radius * scale.X;
        if (radius <= 0.001f)
            return;
        var height = (KeepsDown ? 0 : at.Y) + 0.035f + Order * 0.004f;
        var forward = Vector3.Transform(Vector3.UnitZ, turn);
        var (before, yaw) = (batch.Quads, float.RadiansToDegrees(MathF.Atan2(forward.X, forward.Z)));
        var floor = Mix.Between(Floor(IsGreat, IsStriped), Hot, Heat).Fade(Color.A);
        var isCut = EndsAtWalls && Ground.RoomAt(at) < radius;
        if (!isCut && Angle >= 360)
        {
            if (Dims)
                batch.Ground(Shape == EffectShape.Solid ? Shape : EffectShape.Disc, at with { Y = height }, radius, radius, floor);
            if (IsStriped && Shape == EffectShape.Zone)
                batch.Ground(EffectShape.StripedDisc, at with { Y = height }, radius, radius, Color.Fade(Stripes), Add, yaw);
            before = batch.Quads;
            DrawWhole();
        }
        else
        {
            if (Dims)
                batch.Sector(EffectShape.Disc, at with { Y = height }, radius, Angle, floor, 0, yaw, EndsAtWalls);
            before = batch.Quads;
            if (OverBodies)
                batch.Sector(EffectShape.Ring, at with { Y = height }, ShadeReach * radius, Angle, Shade.Fade(Color.A), 0, yaw, EndsAtWalls);
            batch.Sector(Shape, at with { Y = height }, radius, Angle, Color, Add, yaw, EndsAtWalls);
        }

        if (!OverBodies)
            return;
        if (!isCut || Angle < 360)
        {
            batch.ShowOverBodies(before);
            return;
        }

        // what stands behind the wall hides much of a cut circle, so over that it is seen whole
        before = batch.Quads;
        DrawWhole();
        batch.MoveOverBodies(before);

        void DrawWhole()
        {
            if (OverBodies)
                batch.Ground(EffectShape.Ring, at with { Y = height }, ShadeReach * radius, ShadeReach * radius, Shade.Fade(Color.A));
            batch.Ground(
                IsStriped && Shape == EffectShape.Solid ? EffectShape.Stripes : Shape, at with { Y = height }, radius, radius, Color, Add, yaw);
        }
    }
}
