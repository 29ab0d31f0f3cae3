/*
 * Turns a full, never negative size into an upright box shape, measured anew on each change while
 * switched on.
 */
using System.Numerics;

namespace Quendal.Engine;

public sealed class BoxCollider : Collider
{
    private Vector3 _size = Vector3.One;

    public Vector3 Size
    {
        get => _size;
        set
        {
            _size = Vector3.Abs(value);
            Refresh();
        }
    }

    internal override Shape Measure() => Shape.Standing(Object, Centre, _size / 2);
}
