/*
 * Switches two groups of objects and a button background by the controller's NoAds flag, on every
 * change and again at each showing.
 */
using Quendal.Core;

namespace Quendal.UI;

/// <summary>One look while there are adverts, another once they are bought off.</summary>
internal sealed class NoAdsView : BaseView
{
    internal List<SceneObject> _ads = [], _noAds = [];
    internal Image? _buttonBackground;
    internal Sprite? _adsButtonBackground, _noAdsButtonBackground;

    [Controller(localTransform: true)] internal NoAdsController _controller = null!;

    public void UI_NoAdsInfoClick() => _controller.NoAdsInfoClickCommand();

    protected override void Initialize()
    {
        // The controller replaces its NoAds property with the service's in its own Initialize, so
        // this must come before Listen: a subscription to the earlier property would miss the
        // service's changes.
        _controller.Preinitialize();
        Listen(_controller.NoAds, UpdateNoAds);
    }

    protected override void Showing() => UpdateNoAds(_controller.NoAds.Value);

    private void UpdateNoAds(bool noAds)
    {
        _ads.ForEach(part => part.Active = !noAds);
        _noAds.ForEach(part => part.Active = noAds);
        _buttonBackground?.Sprite = noAds ? _noAdsButtonBackground : _adsButtonBackground;
    }
}
