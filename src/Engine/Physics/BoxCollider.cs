using System.Numerics;

namespace Quendal.Engine;

public sealed class BoxCollider : Collider
{
    private Vector3 size = Vector3.One;

    public Vector3 Size
    {
        get => size;
        set
        {
            size = Vector3.Abs(value);
            Refresh();
        }
    }

    internal override Shape Measure() => Shape.Standing(Object, Centre, size / 2);
}
