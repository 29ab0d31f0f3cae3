/*
 * Builds a window of product stacks above a continue button that closes it, and hands the view the
 * controller found on that same stacks widget, so the view works on the stacks that show.
 */
using Quendal.UI;

namespace Quendal.Content;

/// <summary>What the player gets, from whatever screen.</summary>
internal static class RewardsWindow
{
    public static Node Build()
    {
        var stacks = Widgets.Stacks(860, 350);
        var frame = Kit.Window("ui/rewards", 660);
        frame.Body.Children.Add([stacks.At(Anchor.Top), Kit.Button("ui/continue", Tones.Main, width: 360).ClosesWindow().At(Anchor.Bottom)]);
        var view = new RewardsView { _productStacksController = stacks.Get<ProductStacksController>() };
        return Parts.Window(MainMenuWindows.Rewards, frame, new RewardsController(), view);
    }
}
