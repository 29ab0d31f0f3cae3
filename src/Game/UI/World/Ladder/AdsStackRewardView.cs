/*
 * Shows one cell of the ladder and passes presses on to its controller. The reward goes straight
 * to the thumbnail, while state and HasNoAds share one repaint.
 */
using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

internal sealed class AdsStackRewardView : BaseView
{
    internal required ItemThumbnailController _itemThumbnail;

    /// <summary>Paints the cell for a state, and for whether claiming costs an advert.</summary>
    internal required Action<AdsStackReward.ClaimState, bool> _paint;

    internal required SceneObject _claimCountdown;

    [Controller(localTransform: true)] internal AdsStackRewardController _controller = null!;

    public void UI_Click() => _controller.ClickCommand();

    protected override void Initialize()
    {
        Bind(_controller.Reward, _itemThumbnail.SetStack);
        Bind(_controller.State, _ => UpdateState());
        Bind(_controller.HasNoAds, _ => UpdateState());
    }

    /// <summary>
    /// Reads both values itself, since a change of either leads here. With HasNoAds true, _paint
    /// receives false: claiming costs no advert.
    /// </summary>
    private void UpdateState()
    {
        _paint(_controller.State.Value, !_controller.HasNoAds.Value);
        _claimCountdown.Active = _controller.State.Value == AdsStackReward.ClaimState.WaitingToClaim;
    }
}
