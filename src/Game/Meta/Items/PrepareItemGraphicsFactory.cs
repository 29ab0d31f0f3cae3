using System.Collections;
using Quendal.Core;

namespace Quendal.Meta;

internal sealed class PrepareItemGraphicsFactory : BaseWorkflowComponent
{
    /// <summary>By the models' numbers in the item sheet.</summary>
    internal required SceneObjectList _models;

    public override IEnumerator IE_Execute()
    {
        Workflow.DIContainer.Set(new ItemGraphicsFactory(this, _models));
        yield break;
    }
}
