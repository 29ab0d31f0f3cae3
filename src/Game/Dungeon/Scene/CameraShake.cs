using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Jolts the camera, ever less until it is still again.</summary>
internal sealed class CameraShake : SceneSingleton<CameraShake>
{
    /// <summary>Rests at its parent's origin.</summary>
    internal SceneObject? _cameraTransform;

    internal float _shakeDuration = 0.25f, _shakeAmount = 0.7f;

    private float _shakeRemaining;

    /// <summary>Replaces the shake under way, even a stronger one.</summary>
    public void Shake(float intensity) => _shakeRemaining = _shakeDuration * intensity;

    protected override void EachFrame()
    {
        if (_cameraTransform is not { } pivot || Clock.Delta == 0)
            return;
        pivot.LocalPosition = _shakeRemaining > 0 ? Dice.Looks.InSphere() * _shakeAmount * _shakeRemaining : Vector3.Zero;
        _shakeRemaining = Math.Max(0, _shakeRemaining - Clock.Delta);
    }
}
