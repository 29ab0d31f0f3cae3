using System.Numerics;

namespace Quendal.Engine;

/// <summary>A level piece of floor around its object, turned as the object is. Pieces that touch make one ground.</summary>
public sealed class Surface : Component
{
    /// <summary>Along x and z.</summary>
    public Vector2 Size { get; set; } = new(10);

    internal Outline Outline => new(Shape.Standing(Object, Vector3.Zero, new Vector3(Size.X, 0, Size.Y) / 2));

    internal override void Joined() => Ground.Add(this);

    internal override void Left() => Ground.Remove(this);
}
