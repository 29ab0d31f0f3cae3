/*
 * Clamps the wanted size on each axis between sizeMin and sizeMax; Math.Clamp throws if a minimum
 * exceeds its maximum.
 */
namespace Quendal.Core;

/// <summary>Fits its content, within limits.</summary>
internal sealed class ContentSizeFitterEx : FitContent
{
    internal Vector2 sizeMin;
    internal Vector2 sizeMax = new(1920, 1080);

    public void Rebuild() => ((Node)Object).Relayout();

    protected override float SizeFor(Axis axis, float wanted) =>
        axis == Axis.Horizontal ? Math.Clamp(wanted, sizeMin.X, sizeMax.X) : Math.Clamp(wanted, sizeMin.Y, sizeMax.Y);
}
