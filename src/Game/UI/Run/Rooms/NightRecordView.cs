/*
 * Writes the standing as one line, either a clock against the shortest night or the farthest wave
 * to beat. Whether seconds are given decides between the two, and a null standing hides the line.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class NightRecordView : BaseView
{
    /// <summary>With the parameters "time" and "best".</summary>
    internal required LocalizeText _line;

    /// <summary>Plays as he comes farther than ever.</summary>
    internal required Feedback _farther;

    internal Color _behind, _ahead;

    [Controller(localTransform: true)] internal NightRecordController _controller = null!;

    protected override void Initialize() => Bind(_controller.Standing, Write);

    private void Write(NightStanding? standing)
    {
        _line.Object.Active = standing is not null;
        if (standing is not var (seconds, best, isAhead))
            return;
        _line.SetParam("time", TextFormat.TimeSpan(seconds ?? 0, TimeSpanFormat.Minutes));
        // Best is a wave number when seconds is null, otherwise a time.
        _line.SetParam("best", seconds is null ? TextFormat.Number(best) : TextFormat.TimeSpan(best, TimeSpanFormat.Minutes));
        // So (90, 120, true) shows the clock, and (null, 7, true) says he came farther.
        _line.LocID = seconds is not null ? "ui/night_clock" : isAhead ? "ui/night_farther" : "ui/night_farthest";
        _line.Text!.Color = isAhead ? _ahead : _behind;
        if (seconds is null && isAhead)
            _farther.Play();
    }
}
