using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>Shows a hint to the hero who walks in.</summary>
internal sealed class ShowHintRegion : Component
{
    internal required HintType _hintType;
    internal bool _ignoreIfVisited = true;

    /// <summary>Despite its name: if true the region triggers only once, if false at every entry.</summary>
    internal bool _repeatable;

    private bool _visited;

    protected override void WhenEntered(Collider collider)
    {
        if (collider.Object.Tag != Tags.Player || (_visited && _repeatable) || Workflow.Instance.DIContainer.Get<HintService>() is not { } hints)
            return;
        hints.Show(_hintType, _ignoreIfVisited);
        _visited = true;
    }
}
