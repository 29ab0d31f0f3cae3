namespace Quendal.Dungeon;

/// <summary>Sets up the rig as the scene begins. The settings are the same on every platform.</summary>
internal sealed class CameraPlatformSettings : Component
{
    internal required LookAtCameraController _cameraController;

    public Settings Mobile { get; init; } = new();

    protected override void WhenCreated()
    {
        _cameraController._zoomBonus = Mobile.ZoomBonus;
        _cameraController.SetOffset(Mobile.Offset);
        _cameraController.SetElevate(Mobile.Elevate);
    }

    internal sealed record Settings(float Offset = 0, float ZoomBonus = 0, float Elevate = 0);
}
