/*
 * Draws one bundle's thumbnail from the values of its controller. The picture is a loaded template
 * that is shown under a parent of its own and released with the view, while the rest only switches
 * objects and sets texts.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class ShopOfferThumbnailView : BaseView
{
    internal required BaseCountdownController _countdownController;
    internal required SceneObject _contentParent, _claimParent;

    /// <summary>Gives way to the countdown.</summary>
    internal required LocalizeText _title;

    [Controller(localTransform: true)] internal ShopOfferThumbnailController _controller = null!;

    private readonly LoadedTemplate _content = new();

    protected override void Initialize()
    {
        Bind(_controller.Thumbnail, thumbnail => _content.Show(thumbnail, _contentParent));
        Bind(_controller.EndOfCountdown, _countdownController.Set);
        Bind(_controller.Title, title => _title.LocID = title);
        // One flag drives both, so exactly one of them is on: true shows the countdown, false the
        // title.
        Bind(_controller.ShowCountdown, shown => (_countdownController.Object.Active, _title.Object.Active) = (shown, !shown));
        Bind(_controller.CanClaim, can => _claimParent.Active = can);
    }

    protected override void Deinitialize() => _content.Release();
}
