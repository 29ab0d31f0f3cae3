using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// Blocks the walkable ground while it is on: walls, closed doors, chests, never creatures. It has the outline of the collider on its object;
/// without one, that of a box of its own size. Leave passages at least 1.2 wide, or clearly shut: between 0.8 and 1.1 they are open or shut
/// depending on where they lie.
/// </summary>
public sealed class Obstacle : Component
{
    private Outline _outline;
    private bool _on;

    /// <summary>Water, or the deep: whoever has wings crosses it.</summary>
    public bool IsOpenAbove { get; init; }

    /// <summary>Along x and z, for objects without a collider.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    internal ref readonly Outline Outline => ref _outline;

    internal override bool FollowsPose => true;

    internal override void Joined()
    {
        _on = true;
        _outline = Measure();
        Ground.Add(this);
        Ground.Change(_outline);
    }

    internal override void Left()
    {
        _on = false;
        Ground.Remove(this);
        Ground.Change(_outline);
    }

    internal override void PoseChanged()
    {
        if (!_on)
            return;
        Ground.Change(_outline);
        _outline = Measure();
        Ground.Change(_outline);
    }

    private Outline Measure() =>
        new(Object.Get<Collider>() is { IsTrigger: false } collider
            ? collider.Measure()
            : Shape.Standing(Object, Vector3.Zero, new Vector3(Size.X, 0, Size.Y) / 2));
}
