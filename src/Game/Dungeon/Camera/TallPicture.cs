namespace Quendal.Dungeon;

/// <summary>
/// A window too narrow for a room: the camera stands so much farther off that the room's width fits. It also looks down more steeply and keeps the hero lower,
/// so that the floor ahead fills the tall picture, and not what grows behind him.
/// </summary>
internal sealed class TallPicture : Component
{
    /// <summary>From this many times the usual distance on, the view is wholly that of a tall window.</summary>
    private const float WhollyTall = 1.4f;

    internal required Camera _camera;
    internal required LookAtCameraController _follower;
    internal required View _wide, _tall;

    /// <summary>Metres that have to fit from side to side.</summary>
    internal float _width;

    private (float, float) _shape;

    protected override void EachFrameLate()
    {
        if (_shape == (_camera.Aspect, _camera.FieldOfView))
            return;
        _shape = (_camera.Aspect, _camera.FieldOfView);
        var usual = _follower.DefaultZoom;
        var needed = _width / 2 / (MathF.Tan(float.DegreesToRadians(_camera.FieldOfView / 2)) * _camera.Aspect);
        var tall = Math.Clamp((needed / usual - 1) / (WhollyTall - 1), 0, 1);
        _camera.Object.LocalPosition = new Vector3(0, 0, Math.Min(0, usual - needed));
        _follower.SetOffset(float.Lerp(_wide.Ahead, _tall.Ahead, tall));
        _follower.SetElevate(float.Lerp(_wide.Pitch, _tall.Pitch, tall));
        _follower._mostAhead = float.Lerp(_wide.MostAhead, _tall.MostAhead, tall);
        _follower._belowBar = float.Lerp(_wide.BelowBar, _tall.BelowBar, tall);
        _follower._fromEnds = Vector2.Lerp(_wide.FromEnds, _tall.FromEnds, tall);
        _follower._fromSides = float.Lerp(_wide.FromSides, _tall.FromSides, tall);
    }

    /// <param name="Ahead">Metres before the hero at which the camera looks.</param>
    /// <param name="MostAhead">The same at the near end of a room.</param>
    /// <param name="Pitch">Degrees that it looks down.</param>
    /// <param name="BelowBar">The share of the height where the bar of a boss begins, with the line below it that tells what he has.</param>
    /// <param name="FromEnds">So many metres more than a room says it keeps from its near and its far end.</param>
    /// <param name="FromSides">The same for both sides: it shows more of the floor beside a hero at a wall, and less of what grows behind that.</param>
    internal sealed record View(float Ahead, float MostAhead, float Pitch, float BelowBar, Vector2 FromEnds = default, float FromSides = 0);
}
