using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Jolts the camera, ever less until it is still again.</summary>
internal sealed class CameraShake : SceneSingleton<CameraShake>
{
    /// <summary>Rests at its parent's origin.</summary>
    internal SceneObject? _cameraTransform;

    internal float _shakeDuration = 0.25f, _shakeAmount = 0.7f;

    private float _shakeRemaining;
    private Vector3 _push;

    /// <summary>Replaces the shake under way, even a stronger one.</summary>
    /// <param name="push">The way of a blow: the camera goes along with it once, and back, in place of trembling.</param>
    public void Shake(float intensity, Vector3 push = default) => (_shakeRemaining, _push) = (_shakeDuration * intensity, push);

    protected override void EachFrame()
    {
        if (_cameraTransform is not { } pivot || Clock.Delta == 0)
            return;
        if (_shakeRemaining > 0 && _push != default)
            pivot.Position = pivot.Parent!.Position + _push * (_shakeAmount * _shakeRemaining);
        else
            pivot.LocalPosition = _shakeRemaining > 0 ? Dice.Looks.InSphere() * _shakeAmount * _shakeRemaining : Vector3.Zero;
        _shakeRemaining = Math.Max(0, _shakeRemaining - Clock.Delta);
    }
}
