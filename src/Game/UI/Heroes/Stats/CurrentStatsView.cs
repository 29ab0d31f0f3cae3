/*
 * Shows the statistics as six groups of lines, each bound to one list of CurrentStatsController.
 * When a list changes, UpdateProperties hands its entries to the line controllers of that group.
 * Requests go the other way: opening the view, OnOutdated and a change of language all lead to
 * Refresh, which runs the controller's RefreshCommand.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>The sheet stays open while items are changed beside it, so it is made anew whenever it is out of date.</summary>
internal sealed class CurrentStatsView : BaseView
{
    internal required CurrentStatsPropertyController[] _accountProperties;
    internal required CurrentStatsPropertyController[] _heroProperties;
    internal required CurrentStatsPropertyController[] _rangedOffensiveProperties;
    internal required CurrentStatsPropertyController[] _meleeOffensiveProperties;
    internal required CurrentStatsPropertyController[] _defensiveProperties;
    internal required CurrentStatsPropertyController[] _utilityProperties;

    [Controller(localTransform: true)] internal CurrentStatsController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.AccountProperties, lines => UpdateProperties(_accountProperties, lines));
        Bind(_controller.HeroProperties, lines => UpdateProperties(_heroProperties, lines));
        Bind(_controller.RangedOffensiveProperties, lines => UpdateProperties(_rangedOffensiveProperties, lines));
        Bind(_controller.MeleeOffensiveProperties, lines => UpdateProperties(_meleeOffensiveProperties, lines));
        Bind(_controller.DefensiveProperties, lines => UpdateProperties(_defensiveProperties, lines));
        Bind(_controller.UtilityProperties, lines => UpdateProperties(_utilityProperties, lines));
        Listen(Refresh, h => _controller.OnOutdated += h, h => _controller.OnOutdated -= h);
        // The lines hold finished text, put together when SetData runs, so a new language reaches
        // them only if they are filled again.
        Listen((string _) => Refresh(), h => Localization.OnCurrentLanguageChanged += h, h => Localization.OnCurrentLanguageChanged -= h);
    }

    protected override void Showing() => Refresh();

    private static void UpdateProperties(CurrentStatsPropertyController[] widgets, List<CurrentStatsPropertyData> lines) =>
        widgets.Fill(lines, (widget, line) => widget.SetData(line));

    /// <summary>
    /// Events that arrive while the view is hidden do nothing here; Showing calls this again when
    /// the view opens.
    /// </summary>
    private void Refresh()
    {
        if (IsShowed)
            _controller.RefreshCommand();
    }
}
