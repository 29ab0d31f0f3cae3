using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// Blocks the walkable ground while it is on: walls, closed doors, chests, never creatures. It has the outline of the collider on its object;
/// without one, that of a box of its own size. Leave passages at least 1.2 wide, or clearly shut: between 0.8 and 1.1 they are open or shut
/// depending on where they lie.
/// </summary>
public sealed class Obstacle : Component
{
    private Outline outline;
    private bool on;

    /// <summary>Along x and z, for objects without a collider.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    internal ref readonly Outline Outline => ref outline;

    internal override bool FollowsPose => true;

    internal override void Joined()
    {
        on = true;
        outline = Measure();
        Ground.Add(this);
        Ground.Change(outline);
    }

    internal override void Left()
    {
        on = false;
        Ground.Remove(this);
        Ground.Change(outline);
    }

    internal override void PoseChanged()
    {
        if (!on)
            return;
        Ground.Change(outline);
        outline = Measure();
        Ground.Change(outline);
    }

    private Outline Measure() =>
        new(Object.Get<Collider>() is { IsTrigger: false } collider
            ? collider.Measure()
            : Shape.Standing(Object, Vector3.Zero, new Vector3(Size.X, 0, Size.Y) / 2));
}
