using Quendal.Core;

namespace Quendal.Content;

/// <summary>The purse lies in front of every window, but takes no presses over windows that must not be left through its plus buttons.</summary>
internal sealed class PurseGuard : Component
{
    internal required FadeGroup Purse { get; init; }

    protected override void EachFrame() =>
        Purse.TakesInput = Workflow.Instance.DIContainer.Get<WindowManager>() is not { FocusedWindow: { } window } windows
            || !(HoldsThePlayer(window) || IsSelling(windows));

    private static bool HoldsThePlayer(WindowView window) =>
        window.IgnoreBackButton || WindowNode.Of(window) is { IsMoment: true } || window.ID == WindowManager.DialogViewID;

    /// <summary>
    /// Whether a window that sells currency is open, also below others: a plus would open the same
    /// window once more, and both would then sell what the upper one shows.
    /// </summary>
    private static bool IsSelling(WindowManager windows)
    {
        foreach (var window in windows.OpenedWindows)
            if (window.ID is Windows.ConfirmPayment or Windows.GetMoreCoins or Windows.GetMoreGems or Windows.GetMoreHeroCoupons)
                return true;
        return false;
    }
}
