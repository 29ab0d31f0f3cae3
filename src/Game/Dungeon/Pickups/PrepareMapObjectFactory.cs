using System.Collections;
using Quendal.Core;

namespace Quendal.Dungeon;

internal sealed class PrepareMapObjectFactory : BaseWorkflowComponent
{
    /// <summary>One for each class of things to pick up.</summary>
    internal required List<ITemplate<CollectibleMapObject>> _collectibleMapObjects;

    public override IEnumerator IE_Execute()
    {
        Workflow.DIContainer.Set(new CollectibleMapObjectFactory(_collectibleMapObjects, Object));
        yield break;
    }
}
