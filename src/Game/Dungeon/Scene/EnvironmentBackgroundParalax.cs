namespace Quendal.Dungeon;

/// <summary>Parallax: moves the far background a little along with the view.</summary>
internal sealed class EnvironmentBackgroundParalax : Component
{
    internal required SceneObject _target;
    internal float _speedMultiplier;

    private float _lastZPosition;

    public required SceneObject EnvironmentParent { get; init; }

    /// <summary>Call when the target has jumped to the next room.</summary>
    public void ResetPosition() => _lastZPosition = _target.Position.Z;

    protected override void WhenStarted() => ResetPosition();

    protected override void EachFrame()
    {
        EnvironmentParent.Position += EnvironmentParent.Forward * ((_target.Position.Z - _lastZPosition) * _speedMultiplier);
        ResetPosition();
    }
}
