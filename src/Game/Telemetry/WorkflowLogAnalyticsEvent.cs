using System.Collections;
using Quendal.Core;

namespace Quendal.Telemetry;

/// <summary>Reports that a scene's start has come this far.</summary>
internal sealed class WorkflowLogAnalyticsEvent : BaseWorkflowComponent
{
    internal required string _event;

    public override IEnumerator IE_Execute()
    {
        Workflow.DIContainer.Get<AnalyticsPlatformService>()?.Analytics.LogCustomEvent(_event);
        yield break;
    }
}
