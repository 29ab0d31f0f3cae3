/*
 * Puts a fresh window manager into the workflow's container, from which each WindowStep later
 * fetches it.
 */
using System.Collections;

namespace Quendal.Core;

/// <summary>Makes the scene's window manager.</summary>
internal sealed class PrepareWindowManager : BaseWorkflowComponent
{
    public override IEnumerator IE_Execute()
    {
        Workflow.DIContainer.Set(new WindowManager(Workflow));
        yield break;
    }
}
