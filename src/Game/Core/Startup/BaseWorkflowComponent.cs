using System.Collections;

namespace Quendal.Core;

/// <summary>
/// One step of a scene's start-up. When its scene ends, its destruction hook runs twice: once with the workflow, once with its own object.
/// </summary>
internal abstract class BaseWorkflowComponent : Component
{
    /// <summary>The workflow that runs the step; set just before <see cref="IE_Execute"/>.</summary>
    public Workflow Workflow { get; internal set; } = null!;

    /// <summary>The next step waits for the end of this routine.</summary>
    public abstract IEnumerator IE_Execute();

    internal void TearDown() => WhenDestroyed();
}
