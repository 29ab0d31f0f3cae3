/*
 * Binds the controller's progress to the image's fill. The binding uses SetProgress too, so the
 * controller's next change overwrites a directly set value.
 */
namespace Quendal.Core;

internal sealed class ProgressBarView : BaseView
{
    internal required Image _foreground;

    [Controller(localTransform: true)] internal ProgressBarController _controller = null!;

    /// <summary>Sets the bar directly, bypassing the controller.</summary>
    public void SetProgress(float progress) => _foreground.Fill = progress;

    protected override void Initialize() => Bind(_controller.Progress, SetProgress);
}
