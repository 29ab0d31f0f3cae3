/*
 * Follows the windows that open and close, and fills or empties the bar for those that carry an
 * ICurrenciesBarSource.
 */
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Shows the currencies of the window that has asked for some, until it closes.</summary>
internal sealed class ShopCurrenciesBarController : CurrenciesBarController
{
    [Inject] internal WindowManager _windowManager = null!;

    protected override void Initialize()
    {
        Listen(Opened, h => _windowManager.OnOpened += h, h => _windowManager.OnOpened -= h);
        Listen(Closed, h => _windowManager.OnClosed += h, h => _windowManager.OnClosed -= h);
    }

    private void Opened(WindowView window)
    {
        // A window without a source leaves the bar as it is, so a plain popup on top does not
        // empty it. A source with null hides all counters.
        if (window.Object.Get<ICurrenciesBarSource>() is { } source)
            SetCurrencies(source.ShowedCurrenciesBarIDs);
    }

    private void Closed(WindowView window)
    {
        if (window.Object.Get<ICurrenciesBarSource>() is not null)
            SetCurrencies(null);
    }
}
