namespace Quendal.Characters;

/// <summary>Which way the player wants to shoot: where he steers or last steered, or where the mouse points if that moved later.</summary>
internal sealed class AimingHand
{
    /// <summary>Degrees by which a stick, and pixels by which a mouse, moves without being meant to.</summary>
    private const float StickTremble = 20, MouseTremble = 12;

    private Vector3 _steered, _way;
    private Vector2 _pointed = Input.MousePosition;
    private bool _points;

    /// <summary>Whether he has just chosen another way. Call it each frame, with where he steers.</summary>
    public bool HasTurned(Vector3 steering)
    {
        if (Vector2.Distance(Input.MousePosition, _pointed) > MouseTremble)
        {
            _pointed = Input.MousePosition;
            return _points = true;
        }

        var isSame = steering == default || (_steered != default && Turn.Angle(steering, _steered) < StickTremble);
        if (steering == default)
            _steered = default;
        if (isSame)
            return false;
        (_steered, _way, _points) = (steering, steering, false);
        return true;
    }

    /// <summary>Zero as long as he has chosen none.</summary>
    public Vector3 WayFrom(Vector3 place) =>
        !_points ? _way : Camera.Main?.FloorAt(_pointed, place.Y) is { } floor ? (floor - place) with { Y = 0 } : default;
}
