using System.Collections;

namespace Quendal.Core;

/// <summary>Makes the program's one remote config client and starts its first fetch, without waiting for the answer.</summary>
internal abstract class BasePrepareRemoteConfig<T> : BaseWorkflowComponent where T : BaseRemoteConfig
{
    public override IEnumerator IE_Execute()
    {
        if (Workflow.DIContainer.Get<T>() is not null)
            yield break;
        var remoteConfig = GetRemoteConfig();
        Workflow.DIContainer.Set<T>(remoteConfig, copyToApplicationContainer: true);
        remoteConfig.Fetch(force: true);
    }

    protected abstract T GetRemoteConfig();
}
