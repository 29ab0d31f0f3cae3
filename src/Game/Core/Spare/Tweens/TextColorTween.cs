/*
 * Blends a label's colour from one end to the other as BaseTween passes progress.
 */
namespace Quendal.Core;

internal sealed class TextColorTween : BaseTween
{
    internal required Label _target;

    public Color From { get; set; }

    public Color To { get; set; } = Color.White;

    protected override void Lerp(float progress) => _target.Color = Mix.Between(From, To, progress);
}
