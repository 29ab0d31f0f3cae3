/*
 * Sets a fade group's opacity from the curved progress that the base tween passes to Lerp.
 */
namespace Quendal.Core;

internal sealed class AlphaTween : BaseTween
{
    internal required FadeGroup _target;

    public float From { get; set; }

    public float To { get; set; } = 1;

    protected override void Lerp(float progress) => _target.Opacity = Mix.Between(From, To, progress);
}
