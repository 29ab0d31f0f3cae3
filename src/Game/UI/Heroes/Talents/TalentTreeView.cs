/*
 * Shows a talent tree as a column of line widgets, with a progress bar and the next level, each
 * bound to a property of the controller.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class TalentTreeView : BaseView
{
    internal required List<TalentTreeLineController> _lines;

    /// <summary>Reaches from the first of the lines to the last.</summary>
    internal ProgressBar? _progress;

    /// <summary>With the parameter "level".</summary>
    internal LocalizeText? _nextLevel;

    [Controller(localTransform: true)] internal TalentTreeController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Tree, UpdateTree);
        // Divides by the steps between lines, not by the lines: with five widgets the bar is full
        // at 4.
        Bind(_controller.Progress, lines => _progress?.SetNow(lines / (_lines.Count - 1)));
        Bind(_controller.NextLevel, level =>
        {
            _nextLevel?.SetParam("level", TextFormat.Number(level ?? 0));
            _nextLevel?.Object.Parent!.Active = level is not null;
        });
    }

    /// <summary>
    /// A line stays if at least one place has a talent, gaps included; a null tree gives an empty
    /// list.
    /// </summary>
    private void UpdateTree(TalentTreeData? tree) =>
        _lines.Fill(tree?.Lines.FindAll(line => line.Talents.Exists(place => place.TalentData is not null)) ?? [], (widget, line) => widget.SetData(line));
}
