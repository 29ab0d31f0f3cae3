using Quendal.Core;

namespace Quendal.UI;

internal sealed class BoosterHubView : BaseView
{
    /// <summary>Its entries have a <see cref="BoosterController"/>.</summary>
    internal required ListController _boostersListController;

    internal required SceneObject _noAdsInfo, _empty;

    [Controller] internal BoosterHubController _controller = null!;

    public void UI_NoAdsInfoClick() => _controller.NoAdsInfoClickCommand();

    protected override void Initialize()
    {
        _boostersListController.ListItemInitializeCommand = item => item.Object.Get<BoosterController>()!.SetBooster(_controller.Boosters.Value[item.Index]);
        Bind(_controller.HideNoAdsInfo, hide => _noAdsInfo.Active = !hide);
        Bind(_controller.Boosters, boosters =>
        {
            _boostersListController.Items.Value = boosters.ToList();
            _empty.Active = boosters.Count == 0;
        });
    }

    protected override void Showing() => _controller.MarkAsSeen();
}
