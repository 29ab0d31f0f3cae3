/*
 * Joins one cell of the ladder to the service. SetReward mirrors the cell's reward and state into
 * this controller's own observables, so a view stays bound to the same objects when another cell
 * is set. A press on a ready cell claims it by index, and the service hands the content to Grant
 * through a callback; in any other state the press goes on to the thumbnail.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>One cell of the advert ladder. A press claims it when it is ready, and otherwise shows what it holds.</summary>
internal sealed class AdsStackRewardController : BaseController
{
    internal required ItemThumbnailController _itemThumbnailController;

    [Inject] internal AdsStackService _adsStackService = null!;
    [Inject] internal NoAdsService _noAdsService = null!;
    [Controller] internal RewardsController _rewardsController = null!;

    private readonly Subscriptions _followed = new();
    private int _index;

    public ObservableProperty<ProductStack?> Reward { get; } = new();

    public ObservableProperty<AdsStackReward.ClaimState> State { get; } = new();

    public ObservableProperty<bool> HasNoAds => _noAdsService.IsActive;

    public Action ClickCommand => Click;

    public void SetReward(AdsStackReward cell)
    {
        Preinitialize();
        _index = _adsStackService.Rewards.IndexOf(cell);
        // Following the former cell has to end first, or its later changes would overwrite the
        // values of the new one.
        _followed.End();
        _followed.Add(cell.Reward, reward => Reward.Value = reward);
        _followed.Add(cell.State, state => State.Value = state);
        (Reward.Value, State.Value) = (cell.Reward.Value, cell.State.Value);
    }

    protected override void Deinitialize() => _followed.End();

    private void Click()
    {
        if (State.Value != AdsStackReward.ClaimState.ReadyToClaim)
            _itemThumbnailController.ClickCommand?.Invoke();
        else if (_adsStackService.CanClaim(_index))
            _adsStackService.Claim(_index, Grant);
    }

    private void Grant(List<ProductStack>? content, bool isChestContent)
    {
        // Null content grants nothing.
        if (content is not null)
            _rewardsController.Grant(content, isChestContent: isChestContent);
    }
}
