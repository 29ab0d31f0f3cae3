using Quendal.Core;

namespace Quendal.UI;

internal sealed class AdsStackView : BaseView
{
    internal required ListController _listController;

    [Controller] internal AdsStackController _controller = null!;

    protected override void Initialize() =>
        _listController.ListItemInitializeCommand = item => item.Object.Get<AdsStackRewardController>()!.SetReward(_controller.Rewards[item.Index]);

    /// <summary>The cells are made at the first opening, not with the scene.</summary>
    protected override void Showing() => _listController.Items.Value = _controller.Rewards;
}
