/*
 * Runs one routine that writes the time left, waits and measures again until the end is reached,
 * then calls the controller's end command. A new end time, another language, being shown and the
 * end of a pause all restart it, so the text is written at once instead of after the current wait.
 */
using System.Collections;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Writes how much time is left, each second of the last hour and each minute before that, also over a paused run.</summary>
internal sealed class CountdownView : BaseView
{
    /// <summary>
    /// An hour and a minute, because a long wait may cross the hour: 3661 seconds left become 3601,
    /// and seconds are counted from there. With 3600 as the limit, 3601 would wait until 3541.
    /// </summary>
    private const float EachSecondFrom = 3660;
    private const TimeSpanFormat Units = TimeSpanFormat.Days | TimeSpanFormat.Hours | TimeSpanFormat.Minutes | TimeSpanFormat.Seconds;

    /// <summary>With the parameter "countdown".</summary>
    internal LocalizeText? _countdown;

    [Controller(localTransform: true)] internal BaseCountdownController? _controller;

    private readonly After _countdownMinuteInterval = After.RealSeconds(60), _countdownSecondInterval = After.RealSeconds(1);
    private Routine? _countdownRoutine;

    protected override void Initialize()
    {
        if (_controller is { } controller)
            Listen(controller.EndOfCountdown, _ => RestartCountdown());
        Listen((string _) => RestartCountdown(), h => Localization.OnCurrentLanguageChanged += h, h => Localization.OnCurrentLanguageChanged -= h);
    }

    protected override void Showed()
    {
        base.Showed();
        RestartCountdown();
    }

    protected override void WhenInactive()
    {
        base.WhenInactive();
        _countdownRoutine?.Stop();
    }

    protected override void WhenPaused(bool paused)
    {
        if (!paused)
            RestartCountdown();
    }

    private void RestartCountdown()
    {
        if (!IsShowed || !Object.ActiveInScene)
            return;
        // The old routine goes first, or two would write the same text.
        _countdownRoutine?.Stop();
        _countdownRoutine = Run(IE_Countdown());
    }

    private IEnumerator IE_Countdown()
    {
        if (_countdown is not { } text)
            yield break;
        for (var left = 0f; ;)
        {
            if (_controller is { } controller)
            {
                // Measured against the clock on each pass, so late wake-ups don't add up.
                left = (float)(controller.EndOfCountdown.Value - Clock.UtcNow).TotalSeconds;
                if (left <= 0)
                {
                    controller.CountdownEndCommand?.Invoke();
                    yield break;
                }
            }

            text.SetParam("countdown", TextFormat.TimeSpan(left, Units));
            yield return left <= EachSecondFrom ? _countdownSecondInterval : _countdownMinuteInterval;
        }
    }
}
