/*
 * Shows one of two contents, depending on whether the controller reports the track as activated,
 * and forwards the press that leads to its offer.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class SeasonTierView : BaseView
{
    internal required SceneObject _activeContent, _inactiveContent;

    [Controller(localTransform: true)] internal SeasonTierController _controller = null!;

    public void UI_ActivateClick() => _controller.ActivateCommand();

    protected override void Initialize()
    {
        _controller.Preinitialize();
        Bind(_controller.Activated, isBought => (_activeContent.Active, _inactiveContent.Active) = (isBought, !isBought));
    }
}
