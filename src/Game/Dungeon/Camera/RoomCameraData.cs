namespace Quendal.Dungeon;

/// <summary>Marks a room that is seen from farther away until it is cleared.</summary>
internal sealed class CameraZoomData : Component
{
    public float Zoom { get; init; }
}

/// <summary>Gives the camera other bounds in a room of unusual width.</summary>
internal sealed class CameraConstraintsData : Component
{
    public float Width { get; init; }
    public float ZoomWidth { get; init; }
}
