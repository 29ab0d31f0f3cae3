/*
 * Initialises Advertisement unless that has already succeeded, then registers the same object
 * under its class and under IIntersticialAds, so later steps can fetch it before the service
 * answers.
 */
using System.Collections;
using Quendal.Core;

namespace Quendal.Online;

/// <summary>Starts the adverts, without waiting for them.</summary>
internal sealed class PrepareAdsController : BaseWorkflowComponent
{
    public override IEnumerator IE_Execute()
    {
        var adverts = Advertisement.Instance;
        if (!adverts.IsInitialized)
            adverts.Initialize();
        Workflow.DIContainer.Set(adverts, copyToApplicationContainer: true);
        Workflow.DIContainer.Set<IIntersticialAds>(adverts, copyToApplicationContainer: true);
        yield break;
    }
}
