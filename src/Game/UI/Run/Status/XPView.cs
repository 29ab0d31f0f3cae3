/*
 * Copies the controller's progress and level to the bar and the labels as they change.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class XPView : BaseView
{
    private const int Highest = -1;

    internal ProgressBar? _progress;
    internal Label? _levelText, _levelMaxText;

    [Controller(localTransform: true)] internal XPController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Progress, UpdateProgress);
        Bind(_controller.Level, UpdateLevel);
    }

    private void UpdateProgress(float progress) => _progress?.Value = progress;

    private void UpdateLevel(int level)
    {
        // -1 is a marker, not a number to print: it writes to a label of its own.
        if (level == Highest)
            _levelMaxText?.Text = "MAX";
        else
            _levelText?.Text = TextFormat.Number(level);
    }
}
