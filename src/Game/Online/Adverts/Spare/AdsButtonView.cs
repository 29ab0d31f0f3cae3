/*
 * Joins a button to its AdsButtonController: clicks run the controller's command, and changes of
 * AdsReady invoke one of two actions. ClickCommand is read once, so _rewarded must be set before
 * Initialize.
 */
using Quendal.Core;

namespace Quendal.Online;

internal sealed class AdsButtonView : BaseView
{
    internal required Button _button;
    internal Action? _onAdsReady;
    internal Action? _onAdsUnavailable;

    [Controller(localTransform: true)] internal AdsButtonController _controller = null!;

    private bool _isAdsReady;

    protected override void Initialize()
    {
        Listen(_controller.ClickCommand, h => _button.Clicked += h, h => _button.Clicked -= h);
        Listen(_controller.AdsReady, ShowReady);
        ShowReady(_controller.AdsReady.Value);
    }

    /// <summary>
    /// _isAdsReady starts as false, so a button whose advert is not ready at first invokes nothing.
    /// </summary>
    private void ShowReady(bool ready)
    {
        if (ready == _isAdsReady)
            return;
        _isAdsReady = ready;
        (ready ? _onAdsReady : _onAdsUnavailable)?.Invoke();
    }
}
