/*
 * Blends position, rotation and scale independently, each only while its flag is on, reading both
 * ends again at each Lerp.
 */
namespace Quendal.Core;

/// <summary>Moves between two other objects, wherever those are by then.</summary>
internal sealed class TransformTween : BaseTween
{
    internal required SceneObject _target;
    internal bool _usePosition = true, _useRotation = true, _useScale = true;

    public required SceneObject From { get; set; }

    public required SceneObject To { get; set; }

    protected override void Lerp(float progress)
    {
        if (_usePosition)
            _target.Position = Mix.Between(From.Position, To.Position, progress);
        if (_useRotation)
            _target.Rotation = Mix.Between(From.Rotation, To.Rotation, progress);
        // Scale is relative to each object's parent, so sizes match on screen only if the parents'
        // scales do.
        if (_useScale)
            _target.LocalScale = Mix.Between(From.LocalScale, To.LocalScale, progress);
    }
}
