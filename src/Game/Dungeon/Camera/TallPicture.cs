namespace Quendal.Dungeon;

/// <summary>
/// A window too narrow for a room: the camera stands so much farther off that the room's width fits. It also looks down more steeply and keeps the hero lower,
/// so that the floor ahead fills the tall picture, and not what grows behind him. In a small window it shows a part of that width, and follows sideways.
/// </summary>
internal sealed class TallPicture : Component
{
    /// <summary>From this many times the usual distance on, the view is wholly that of a tall window.</summary>
    private const float WhollyTall = 1.4f;

    /// <summary>
    /// Pixels that a metre of floor takes at least, so that creatures are known by their shape; but no window shows less than this share of the width.
    /// </summary>
    private const float Metre = 32, Least = 0.7f;

    /// <summary>Metres from the lowest floor that is built to the near end of the rig's bounds.</summary>
    private const float Built = 13;

    internal required Camera _camera;
    internal required LookAtCameraController _follower;
    internal required View _wide, _tall;

    /// <summary>Metres that have to fit from side to side.</summary>
    internal float _width;

    private (Vector2, float) _shape;

    protected override void EachFrameLate()
    {
        if (_shape == (Screen.Size, _camera.FieldOfView))
            return;
        _shape = (Screen.Size, _camera.FieldOfView);
        _follower._mustJump = true;
        var (usual, angle) = (_follower.DefaultZoom, float.DegreesToRadians(_camera.FieldOfView / 2));
        var needed = Math.Max(usual, _width / 2 / (MathF.Tan(angle) * _camera.Aspect));
        var tall = Math.Min((needed / usual - 1) / (WhollyTall - 1), 1);
        var distance = Math.Max(usual, needed * Math.Clamp(Screen.Size.X / (Metre * _width), Least, 1));
        var shown = distance / needed;
        _camera.DrawnBack = distance - usual;
        _camera.Object.LocalPosition = new Vector3(0, 0, -_camera.DrawnBack);
        _follower.SetOffset(float.Lerp(_wide.Ahead, _tall.Ahead, tall));
        var pitch = float.Lerp(_wide.Pitch, _tall.Pitch, tall);
        _follower.SetElevate(pitch);
        _follower._mostAhead = float.Lerp(_wide.MostAhead, _tall.MostAhead, tall);
        _follower._belowBar = float.Lerp(_wide.BelowBar, _tall.BelowBar, tall);
        _follower._fromEnds = shown * Vector2.Lerp(_wide.FromEnds, _tall.FromEnds, tall);
        _follower._fromSides = float.Lerp(_wide.FromSides, _tall.FromSides, tall) - (1 - shown) * _width / 4;

        // from where it looks to the lower edge of the picture
        var down = float.DegreesToRadians(pitch);
        _follower._aboveEdge = distance * (MathF.Cos(down) - MathF.Sin(down) / MathF.Tan(down + angle)) - Built;
    }

    /// <param name="Ahead">Metres before the hero at which the camera looks.</param>
    /// <param name="MostAhead">The same at the near end of a room.</param>
    /// <param name="Pitch">Degrees that it looks down.</param>
    /// <param name="BelowBar">The share of the height where the bar of a boss begins, with the line below it that tells what he has.</param>
    /// <param name="FromEnds">So many metres more than a room says it keeps from its near and its far end.</param>
    /// <param name="FromSides">The same for both sides: it shows more of the floor beside a hero at a wall, and less of what grows behind that.</param>
    internal sealed record View(float Ahead, float MostAhead, float Pitch, float BelowBar, Vector2 FromEnds = default, float FromSides = 0);
}
