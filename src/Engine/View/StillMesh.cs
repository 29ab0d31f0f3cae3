using System.Numerics;

namespace Quendal.Engine;

/// <summary>Something that never moves again once it is placed: floor, walls, rocks. Its shadow is drawn once.</summary>
public sealed class StillMesh(MeshData mesh) : Drawable
{
    private readonly DrawItem _item = new(mesh) { Still = true };
    private bool _arranged;

    /// <summary>What of it darkens the floor, seen from above, in its object's own axes.</summary>
    public IReadOnlyList<GroundShade.Block> Blocks { get; init; } = [];

    /// <summary>No camera ever sees it, but the light does.</summary>
    public bool OnlyCastsShadow { get => _item.OnlyCastsShadow; init => _item.OnlyCastsShadow = value; }

    internal override DrawItem Item => _item;

    internal override void Joined()
    {
        _arranged = false;
        base.Joined();
    }

    internal override void Arrange()
    {
        if (_arranged)
            return;
        _arranged = true;
        var (position, rotation, scale) = Object.DrawnPose;
        _item.Parts[0] = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation) *
            Matrix4x4.CreateTranslation(position);
        _item.Measure();
    }
}
