namespace Quendal.Dungeon;

/// <summary>Turns its object about the vertical while the player drags the mouse sideways.</summary>
internal sealed class CameraOrbit : Component
{
    /// <summary>Degrees for a drag across the whole window.</summary>
    internal float xSpeed = 120;

    private float _yAngle;
    private float _pitch;
    private float _lastX;

    protected override void WhenStarted()
    {
        _yAngle = Object.Yaw;
        _pitch = Turn.Pitch(Object.Rotation);
        _lastX = Input.MousePosition.X;
    }

    protected override void EachFrameLate()
    {
        var moved = (Input.MousePosition.X - _lastX) / Math.Max(1, Screen.Size.X);
        _lastX = Input.MousePosition.X;
        if (!Input.MouseHeld)
            return;
        _yAngle += moved * xSpeed;
        Object.Rotation = Turn.ByYaw(_yAngle) * Turn.ByPitch(_pitch);
    }
}
