/*
 * Builds a scrolling sheet of stat lines and joins it with one controller and one view. Build
 * makes the scroll first, then fills the view's arrays through Group, which puts a heading and a
 * column on the scroll and returns the controllers of the lines in it. The groups therefore stand
 * on the sheet in the order in which the initializer calls Group.
 */
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The second tab beside the hero: six groups of lines.</summary>
internal static class StatisticsSheet
{
    public static Node Build()
    {
        var sheet = Kit.Scroll();
        var view = new CurrentStatsView
        {
            _accountProperties = Group("ui/statistics_account", 2, Icons.Crown, Icons.Star),
            _heroProperties = Group("ui/statistics_hero", 2, Icons.Hero, Icons.Rise),
            _rangedOffensiveProperties = Group("ui/statistics_ranged", 12, null, Icons.Hourglass),
            _meleeOffensiveProperties = Group("ui/statistics_melee", 11, null, Icons.Hourglass),
            _defensiveProperties = Group("ui/statistics_defence", 11),
            _utilityProperties = Group("ui/statistics_utility", 7),
        };
        return Parts.Part("Statistics", [new CurrentStatsController(), view], sheet.Over(), ScrollKey().At(Anchor.BottomRight, 0, -2));

        // the icons are those of the first lines, where these are no bonuses
        CurrentStatsPropertyController[] Group(string title, int count, params Sprite?[] icons)
        {
            // ElementAtOrDefault gives null past the last icon: of the 12 ranged lines the second
            // has the hourglass and the others none. ToList builds the lines once; a lazy sequence
            // would be run again for the result, and the controllers returned would not be those
            // on the sheet.
            var lines = Enumerable.Range(0, count).Select(i => Line(icons.ElementAtOrDefault(i))).ToList();
            sheet.Items.Holding(Kit.Heading(title), Kit.Column(8, lines));
            return [.. lines.Select(line => line.Controller)];
        }
    }

    /// <summary>Directions lead past the lines, since none of them can be pressed.</summary>
    private static Node ScrollKey()
    {
        // Both stand in the same spot, so ByDevice is given one for the keyboard and one for the
        // pad.
        var (wheel, key) = (Kit.Icon(Icons.MouseWheel, 46).At(Anchor.Right), Kit.KeyCap("RT").At(Anchor.Right));
        return Kit.Box(wheel, key).Named("Scroll key").With(new ByDevice { Keyboard = wheel, Pad = key }).Sized(60, 46);
    }

    private static Widget<CurrentStatsPropertyController, StatNode> Line(Sprite? icon)
    {
        var line = Kit.Stat();
        var controller = new CurrentStatsPropertyController { _bonusHelper = BonusTable.Bonuses, Icon = { Value = icon } };
        return new("Line", controller, line, new CurrentStatsPropertyView { _icon = line.Icon, _text = line.Write });
    }
}
