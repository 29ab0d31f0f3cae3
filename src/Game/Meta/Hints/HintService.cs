using Quendal.Core;
using Quendal.UI;

namespace Quendal.Meta;

/// <summary>Explains each thing of a run when the player first meets it, and has something to read while a run loads.</summary>
/// <param name="hints">In the order of <see cref="HintType"/>.</param>
internal sealed class HintService(HintStorage hints, List<int> visitedHints, HintStorage loadingHints)
{
    /// <summary>The save record's own list, in the order of showing.</summary>
    public List<int> VisitedHints => visitedHints;

    public bool EmptyVisited => visitedHints.Count == 0;

    /// <summary>In a scene that cannot show hints, the hint is not marked as seen.</summary>
    public void Show(HintType type, bool ignoreIfVisited = true)
    {
        if ((ignoreIfVisited && visitedHints.Contains((int)type)) || hints.Hints.ElementAtOrDefault((int)type) is not { } hint)
            return;
        if (Workflow.Instance.ControllerLocator.Get<HintController>() is not { } controller || Workflow.Instance.ViewLocator.Get<HintView>() is not { } view)
            return;
        controller.SetHint(hint);
        view.Show();
        visitedHints.Add((int)type);
    }

    /// <summary>Null when there is none.</summary>
    public HintData? GetRandomLoadingHint() => loadingHints.Hints is { Count: > 0 } all ? all[Dice.Looks.Int(0, all.Count)] : null;
}
