using System.Numerics;

namespace Quendal.Engine;

/// <summary>What lies on the floor within a broad <see cref="Polyline"/>, between its rims.</summary>
public abstract class LaneCover
{
    /// <summary>
    /// The colour of its edges once it burns; null for what is no fire. Until then nothing lies on the lane, so that a warning is never taken for fire.
    /// </summary>
    public virtual Color? Fire => null;

    /// <param name="full">The share of the lane that is filled.</param>
    /// <param name="heat">As <see cref="GroundMark.Heat"/>.</param>
    public abstract void Draw(EffectBatch batch, Vector3 from, Vector3 to, float width, float full, float heat);

    /// <summary>A flat piece that is as wide as a share of the lane.</summary>
    /// <param name="side">From the middle of the lane to its rim.</param>
    protected static void Lay(EffectBatch batch, EffectShape shape, Vector3 from, Vector3 to, Vector3 side, float share, Color colour, float add = 0) =>
        batch.Quad(shape, from - side * share, from + side * share, to + side * share, to - side * share, colour, colour, add);

    protected static Vector3 Side(Vector3 from, Vector3 to, float width) =>
        Vector3.Normalize(new Vector3(to.Z - from.Z, 0, from.X - to.X)) * (width / 2);
}
