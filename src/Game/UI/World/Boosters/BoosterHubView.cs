using Quendal.Core;

namespace Quendal.UI;

internal sealed class BoosterHubView : BaseView
{
    /// <summary>Its entries have a <see cref="BoosterController"/>.</summary>
    internal required ListController _boostersListController;

    /// <summary>Called with whether the offer is shown; without it the list has the whole window.</summary>
    internal required Action<bool> _noAdsInfo;

    internal required SceneObject _empty;

    [Controller] internal BoosterHubController _controller = null!;

    public void UI_NoAdsInfoClick() => _controller.NoAdsInfoClickCommand();

    protected override void Initialize()
    {
        _boostersListController.ListItemInitializeCommand = item => item.Object.Get<BoosterController>()!.SetBooster(_controller.Listed[item.Index]);
        Bind(_controller.HideNoAdsInfo, hide => _noAdsInfo(!hide));
        Bind(_controller.Boosters, _ =>
        {
            var listed = _controller.Listed;
            _boostersListController.Items.Value = listed;
            _empty.Active = listed.Count == 0;
        });
    }

    protected override void Showing() => _controller.MarkAsSeen();
}
