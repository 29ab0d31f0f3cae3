using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// A level piece of floor around its object, turned as the object is. Pieces that touch make one ground, all at one height. Let it reach below the
/// walls: a bare edge is exact only to an eighth of a metre.
/// </summary>
public sealed class Surface : Component
{
    /// <summary>Along x and z.</summary>
    public Vector2 Size { get; set; } = new(10);

    internal Outline Outline => new(Shape.Standing(Object, Vector3.Zero, new Vector3(Size.X, 0, Size.Y) / 2));

    internal override void Joined() => Ground.Add(this);

    internal override void Left() => Ground.Remove(this);
}
