using Quendal.Core;

namespace Quendal.UI;

internal sealed class RoomActivityRewardsView : BaseRoomActivityView
{
    internal Image? _reward;

    /// <summary>With the parameters "current" and "max".</summary>
    internal LocalizeText? _text;

    internal ProgressBar? _progress;

    [Controller(localTransform: true)] internal RoomActivityRewardsController _controller = null!;

    protected override void FollowActivity()
    {
        Follow(_controller.Current, current => _text?.SetParam("current", TextFormat.Number(current)));
        Follow(_controller.Max, max => _text?.SetParam("max", TextFormat.Number(max)));
        Follow(_controller.Progress, progress => _progress?.Value = progress);
        Follow(_controller.Reward, icon => _reward?.Sprite = icon);
    }
}
