namespace Quendal.Dungeon;

/// <summary>In a room that is seen from farther away until it is cleared.</summary>
internal sealed class CameraZoomData : Component
{
    public float Zoom { get; init; }
}

/// <summary>In a room of another width than most.</summary>
internal sealed class CameraConstraintsData : Component
{
    public float Width { get; init; }
    public float ZoomWidth { get; init; }
}
