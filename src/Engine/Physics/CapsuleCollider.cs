/*
 * Describes an upright capsule as a vertical core line plus rounding, around a middle that
 * subclasses may shift.
 */
using System.Numerics;

namespace Quendal.Engine;

/// <summary>An upright capsule around its centre.</summary>
public class CapsuleCollider : Collider
{
    private float _radius = 0.5f, _height = 2;

    public float Radius
    {
        get => _radius;
        set
        {
            _radius = MathF.Max(value, 0);
            Refresh();
        }
    }

    /// <summary>With both round ends; never less than they need.</summary>
    public float Height
    {
        get => _height;
        set
        {
            _height = MathF.Max(value, 0);
            Refresh();
        }
    }

    private protected virtual Vector3 Middle => Centre;

    internal override Shape Measure()
    {
        var shape = Shape.Standing(Object, Middle, new Vector3(0, _height / 2, 0), _radius);
        // The half height still includes the round end, so the scaled rounding comes off:
        // unscaled, height 2 and radius 0.5 leave 1 - 0.5 = 0.5; too small a height leaves a
        // sphere.
        shape.Half.Y = MathF.Max(shape.Half.Y - shape.Rounding, 0);
        return shape;
    }
}
