/*
 * Blends the target's local scale; with the defaults it grows from zero to full size.
 */
namespace Quendal.Core;

internal sealed class ScaleTween : BaseTween
{
    internal required SceneObject _target;

    public Vector3 From { get; set; }

    public Vector3 To { get; set; } = Vector3.One;

    protected override void Lerp(float progress) => _target.LocalScale = Mix.Between(From, To, progress);
}
