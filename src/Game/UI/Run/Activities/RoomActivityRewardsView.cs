using Quendal.Core;

namespace Quendal.UI;

internal sealed class RoomActivityRewardsView : BaseRoomActivityView
{
    internal Image? _reward;

    /// <summary>With the parameters "current" and "max".</summary>
    internal LocalizeText? _text;

    internal ProgressBar? _progress;

    /// <summary>Plays when points are lost.</summary>
    internal Feedback? _lossEffect;

    [Controller(localTransform: true)] internal RoomActivityRewardsController _controller = null!;

    private int _points;

    protected override void FollowActivity()
    {
        _points = 0;
        Follow(_controller.Points, HandlePoints);
        Follow(_controller.Current, _ => UpdateSteps());
        Follow(_controller.Max, max => _text?.SetParam("max", TextFormat.Number(max)));
        Follow(_controller.Progress, _ => UpdateSteps());
        Follow(_controller.Reward, icon => _reward?.Sprite = icon);
    }

    private void HandlePoints(int points)
    {
        if (points < _points)
            _lossEffect?.Play();
        _points = points;
    }

    /// <summary>The last step stays the current one when it is reached, so a full bar counts as one more reward.</summary>
    private void UpdateSteps()
    {
        var progress = _controller.Progress?.Value ?? 0;
        var reached = (_controller.Current?.Value ?? 0) + (progress >= 1 ? 1 : 0);
        _text?.SetParam("current", TextFormat.Number(reached));
        _progress?.Value = progress;
    }
}
