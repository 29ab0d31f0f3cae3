/*
 * Compares the camera's aspect ratio each frame with the last one handled, and sets the field of
 * view only when it differs.
 */
namespace Quendal.Dungeon;

/// <summary>Widens the field of view in tall windows, interpolating between the listed aspect ratios.</summary>
internal sealed class CameraFOVBasedOnAspectRatio : Component
{
    internal required Camera _camera;

    /// <summary>Sorted by rising aspect ratio.</summary>
    internal List<AspectRatioFOV> _aspectRatioFOVs = [];

    private float _aspectRatio;

    protected override void EachFrame()
    {
        // An empty list leaves the ratio unremembered, so entries added later still take effect.
        if (_camera.Aspect == _aspectRatio || _aspectRatioFOVs.Count == 0)
            return;
        _aspectRatio = _camera.Aspect;
        _camera.FieldOfView = FieldOfView(_aspectRatio);
    }

    private float FieldOfView(float aspect)
    {
        var next = _aspectRatioFOVs.FindIndex(shape => shape.AspectRatio > aspect);
        if (next < 0)
            return _aspectRatioFOVs[^1].FOV;
        var (from, to) = (_aspectRatioFOVs[Math.Max(0, next - 1)], _aspectRatioFOVs[next]);
        // Below the first ratio both entries are the same and the divisor would be 0. Between 0.5
        // and 1, an aspect of 0.75 gives a share of 0.5.
        return next == 0 ? to.FOV : Mix.Between(from.FOV, to.FOV, (aspect - from.AspectRatio) / (to.AspectRatio - from.AspectRatio));
    }
}

internal readonly record struct AspectRatioFOV(float AspectRatio, float FOV);
