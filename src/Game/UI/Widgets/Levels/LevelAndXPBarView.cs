/*
 * Writes a controller's level and progress into whichever of the optional widgets are assigned.
 * Subscriptions made in Initialize pass on later changes, and each showing writes both values
 * again through the same two update methods.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class LevelAndXPBarView : BaseView
{
    internal Slider? _progress;
    internal ProgressBar? _progressBar;
    internal Label? _levelText, _levelProgress;

    /// <summary>With the parameter "value".</summary>
    internal LocalizeText? _levelTitle;

    [Controller(localTransform: true)] internal LevelAndXPBarController _controller = null!;

    protected override void Initialize()
    {
        Listen(_controller.Progress, UpdateProgress);
        Listen(_controller.Level, UpdateLevel);
    }

    protected override void Showed()
    {
        base.Showed();
        UpdateProgress(_controller.Progress.Value);
        UpdateLevel(_controller.Level.Value);
        _progressBar?.SetNow(_controller.Progress.Value);
    }

    private void UpdateProgress(float progress)
    {
        _progress?.Value = progress;
        _progressBar?.Value = progress;
        _levelProgress?.Text = TextFormat.Percent(progress, 0);
    }

    private void UpdateLevel(int level)
    {
        // The stored level counts from 0, so 0 is shown as 1 and 9 as 10; the title below needs
        // the same shift.
        _levelText?.Text = TextFormat.Number(level + 1);
        _levelTitle?.SetParam("value", TextFormat.Number(level + 1));
    }
}
