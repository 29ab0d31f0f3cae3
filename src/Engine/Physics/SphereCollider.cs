using System.Numerics;

namespace Quendal.Engine;

public sealed class SphereCollider : Collider
{
    private float radius = 0.5f;

    public float Radius
    {
        get => radius;
        set
        {
            radius = MathF.Max(value, 0);
            Refresh();
        }
    }

    internal override Shape Measure() => Shape.Standing(Object, Centre, Vector3.Zero, radius);
}
