/*
 * Measures a sphere as a mere point with rounding, so the largest scale axis sets its radius;
 * negative radii become zero.
 */
using System.Numerics;

namespace Quendal.Engine;

public sealed class SphereCollider : Collider
{
    private float _radius = 0.5f;

    public float Radius
    {
        get => _radius;
        set
        {
            _radius = MathF.Max(value, 0);
            Refresh();
        }
    }

    internal override Shape Measure() => Shape.Standing(Object, Centre, Vector3.Zero, _radius);
}
