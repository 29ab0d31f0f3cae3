using Quendal.Core;

namespace Quendal.UI;

internal sealed class RoomActivityLifetimeView : BaseRoomActivityView
{
    private const int LastSeconds = 3;

    /// <summary>With the parameter "countdown".</summary>
    internal LocalizeText? _time;

    /// <summary>Stays there for whoever has missed the banner.</summary>
    internal LocalizeText? _goal;

    internal ProgressBar? _progress;

    /// <summary>Plays with each of the last seconds.</summary>
    internal Feedback? _lastSecondEffect;

    [Controller(localTransform: true)] internal RoomActivityLifetimeController _controller = null!;

    private int _shownSeconds;

    protected override void FollowActivity()
    {
        _shownSeconds = -1;
        _goal?.LocID = _controller.Goal ?? "";
        Follow(_controller.Time, UpdateTime);
        Follow(_controller.Progress, progress => _progress?.SetNow(progress));
    }

    private void UpdateTime(float seconds)
    {
        // called every frame, but the text changes once a second
        if (_shownSeconds == (int)seconds)
            return;
        _shownSeconds = (int)seconds;
        _time?.SetParam("countdown", TextFormat.TimeSpan(seconds, TimeSpanFormat.Seconds));
        if (_shownSeconds <= LastSeconds)
            _lastSecondEffect?.Play();
    }
}
