using Quendal.Core;

namespace Quendal.UI;

internal sealed class RoomActivityLifetimeView : BaseRoomActivityView
{
    private const int LastSeconds = 3;

    /// <summary>For so many of its seconds an activity tells in place of its goal that a fall has set its clock back.</summary>
    private const int LossShownFor = 6;

    /// <summary>With the parameter "countdown".</summary>
    internal LocalizeText? _time;

    /// <summary>Stays there for whoever has missed the banner.</summary>
    internal LocalizeText? _goal;

    internal ProgressBar? _progress;

    /// <summary>Plays with each of the last seconds.</summary>
    internal Feedback? _lastSecondEffect;

    [Controller(localTransform: true)] internal RoomActivityLifetimeController _controller = null!;

    private int _shownSeconds, _lossShownUntil;

    protected override void FollowActivity()
    {
        _shownSeconds = -1;
        ShowGoal();
        Follow(_controller.Time, UpdateTime);
        Follow(_controller.Progress, progress => _progress?.SetNow(progress));
    }

    private void UpdateTime(float seconds)
    {
        // called every frame, but the text changes once a second
        if (_shownSeconds == (int)seconds)
            return;
        if (_shownSeconds >= 0 && (int)seconds > _shownSeconds)
            ShowLoss((int)seconds - _shownSeconds, (int)seconds - LossShownFor);
        else if ((int)seconds == _lossShownUntil)
            ShowGoal();
        _shownSeconds = (int)seconds;
        _time?.SetParam("countdown", TextFormat.TimeSpan(seconds, TimeSpanFormat.Seconds));
        if (_shownSeconds <= LastSeconds)
            _lastSecondEffect?.Play();
    }

    private void ShowGoal() => _goal?.LocID = _controller.Goal ?? "";

    private void ShowLoss(int lost, int until)
    {
        _lossShownUntil = until;
        _goal?.SetParam("value", TextFormat.TimeSpan(lost, TimeSpanFormat.Seconds));
        _goal?.LocID = "ui/light_lost";
    }
}
