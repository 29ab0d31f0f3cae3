using Quendal.Core;

namespace Quendal.Content;

/// <summary>The purse lies in front of every window, but takes no presses over those that must not be left by its pluses.</summary>
internal sealed class PurseGuard : Component
{
    internal required FadeGroup Purse { get; init; }

    protected override void EachFrame() =>
        Purse.TakesInput = Workflow.Instance.DIContainer.Get<WindowManager>()?.FocusedWindow is not { } window || !HoldsThePlayer(window);

    private static bool HoldsThePlayer(WindowView window) =>
        window.IgnoreBackButton
        || WindowNode.Of(window) is { IsMoment: true }
        || window.ID is WindowManager.DialogViewID or Windows.GetMoreCoins or Windows.GetMoreGems or Windows.GetMoreHeroCoupons;
}
