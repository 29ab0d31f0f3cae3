using System.Collections;
using Quendal.Core;

namespace Quendal.Online;

/// <summary>Starts the store without waiting for it. It can be started only once, so it outlives a reload of the game.</summary>
internal sealed class PrepareStoreIAPController : BaseWorkflowComponent
{
    internal required IAPStorage _iapStorage;

    public override IEnumerator IE_Execute()
    {
        if (Workflow.DIContainer.Get<BaseIAPController>() is not null)
            yield break;
        var controller = new StoreIAPController(Outside.Store);
        controller.Initialize(_iapStorage.IAPs);
        Workflow.DIContainer.Set<BaseIAPController>(controller, copyToApplicationContainer: true, preventFromClear: true);
    }
}
