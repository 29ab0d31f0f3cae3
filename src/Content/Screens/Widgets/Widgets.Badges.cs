using Quendal.UI;

namespace Quendal.Content;

internal static partial class Widgets
{
    /// <summary>The mark that the controller's rule asks for, on its parent's upper right corner.</summary>
    /// <param name="counts">False leaves out numbers, so that the badge speaks only of what can be taken or done.</param>
    public static Node Badge(BaseBadgeController controller, bool counts = true)
    {
        var marks = new BadgeNode();
        var view = new BadgeView
        {
            _count = marks.Count,
            _countParent = counts ? marks.Counted : null,
            _exclamationMarkParent = marks.Waiting,
            _newParent = marks.New,
            _upgradeParent = marks.Upgrade,
            _craftParent = marks.Craft,
        };
        return Kit.Box(marks).Named("Badge").With(controller, view).Free().At(Anchor.TopRight, 12, 12);
    }

    /// <summary>Gives a button, tab or card its badge; null leaves it without.</summary>
    /// <inheritdoc cref="Badge"/>
    public static T Badged<T>(this T node, BaseBadgeController? controller, bool counts = true) where T : Node =>
        node.Holding(controller is null ? null : Badge(controller, counts));
}
