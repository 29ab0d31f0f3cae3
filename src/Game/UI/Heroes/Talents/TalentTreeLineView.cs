/*
 * Fills one line of the talent tree from its TalentTreeLineController: the level that opens it and
 * a node for each talent.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class TalentTreeLineView : BaseView
{
    internal required List<TalentTreeNodeController> _nodes;
    internal TraitController? _level;

    /// <summary>Darkens the line while the hero's level is too low for it.</summary>
    internal Action<bool>? _overlay;

    [Controller(localTransform: true)] internal TalentTreeLineController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Line, UpdateLine);
        Bind(_controller.Locked, isLocked => _overlay?.Invoke(isLocked));
    }

    private void UpdateLine(TalentTreeLineData? line)
    {
        if (line is null)
            return;
        // Levels count from 0, so a RequiredLevel of 4 is shown as 5.
        _level?.Value.Value = line.RequiredLevel + 1;
        // A node is given tree, line and place instead of the talent itself; three talents make
        // the places 0, 1 and 2.
        _nodes.Fill([.. Enumerable.Range(0, line.Talents.Count)], (node, place) => node.SetData(line.TreeID, line.LineID, place));
    }
}
