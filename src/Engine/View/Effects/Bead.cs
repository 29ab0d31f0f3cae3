using System.Numerics;

namespace Quendal.Engine;

/// <summary>A ball in three flat colours that covers what is behind it, other effects too: it is seen on any floor and in any light.</summary>
public sealed class Bead : SceneEffect
{
    private const float RimWidth = 0.065f, CoreShare = 0.52f;

    /// <summary>The rim and core of a bead that is high up.</summary>
    private const float ThinRim = 0.025f, SmallCore = 0.3f;

    /// <summary>How near to the eye one is drawn that may be covered: before what carries it.</summary>
    private const float BeforeItself = 0.98f;

    /// <summary>Length and width of a blade against the ball, and the degrees that it turns in a second.</summary>
    private const float BladeLength = 1.75f, BladeWidth = 0.42f, BladeSpeed = 300;

    /// <summary>Up to this strength it has no rim.</summary>
    private const float Rimless = 0.4f;

    /// <summary>Where the ring begins that closes in on it, against the ball.</summary>
    private const float WidestRing = 3;

    /// <summary>The radius of its body, without the rim.</summary>
    public float Radius { get; set; } = 0.2f;

    /// <summary>Its length along the object's forward, against its width.</summary>
    public float Stretch { get; set; } = 1;

    /// <summary>So many blades turn about its middle, each with a point at both ends.</summary>
    public int Blades { get; set; }

    public Color Color { get; set; } = Color.White;
    public Color Rim { get; set; } = Color.Black;

    public Color Core { get; set; } = Color.White;

    /// <summary>It flies over everybody's heads and strikes nobody there: a thing with a thin rim, which covers neither marks nor bodies before it.</summary>
    public bool IsAloft { get; set; }

    /// <summary>Whoever stands before it covers it, or it would seem to strike him from behind.</summary>
    public bool IsCovered { get; set; }

    /// <summary>0 to 1: a thin light ring closes in on it, and meets it at 1. At 0 there is none.</summary>
    public float Closing { get; set; }

    /// <summary>0 to 1: how much is seen of it. Its dark rim goes first.</summary>
    public float Strength { get; set; } = 1;

    internal override EffectPass Pass => IsAloft ? EffectPass.Air : EffectPass.Front;

    internal override void Draw(EffectBatch batch)
    {
        var (at, turn, _) = Object.DrawnPose;
        var (tilt, length) = Stretch == 1 ? (0, Radius) : (batch.SpinAlong(Vector3.Transform(Vector3.UnitZ, turn)), Radius * Stretch);
        var (near, rim, core) = IsAloft ? (1, ThinRim, SmallCore) : (IsCovered ? BeforeItself : EffectBatch.Near, RimWidth, CoreShare);
        at = Vector3.Lerp(batch.Eye, at, near);
        if (Closing > 0)
        {
            var ring = near * Radius * float.Lerp(WidestRing, BladeLength, Closing);
            batch.Face(EffectShape.Hoop, at, ring * 1.04f, Rim, 0);
            batch.Face(EffectShape.Hoop, at, ring, Core, 0);
        }
        if (Strength > Rimless)
        {
            var dark = Rim.Fade((Strength - Rimless) / (1 - Rimless));
            DrawBlades(batch, at, rim, dark);
            batch.Face(EffectShape.Disc, at, near * (Radius + rim), dark, 0, tilt, (length + rim) / (Radius + rim));
        }
        DrawBlades(batch, at, 0, Color.Fade(Strength));
        batch.Face(EffectShape.Disc, at, near * Radius, Color.Fade(Strength), 0, tilt, Stretch);
        batch.Face(EffectShape.Disc, at, near * Radius * core, Core.Fade(Strength), 0, tilt, Stretch);
    }

    private void DrawBlades(EffectBatch batch, Vector3 at, float rim, Color colour)
    {
        var (length, width) = (Radius * BladeLength + rim, Radius * BladeWidth + rim);
        for (var i = 0; i < Blades; i++)
            batch.Face(EffectShape.Disc, at, EffectBatch.Near * width, colour, 0, Clock.Time * BladeSpeed % 360 + i * 180f / Blades, length / width);
    }
}
