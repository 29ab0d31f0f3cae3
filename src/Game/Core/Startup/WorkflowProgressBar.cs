/*
 * Follows the workflow's LoadingProgress while active, showing the current value at once because
 * steps may already have run.
 */
namespace Quendal.Core;

/// <summary>Shows on a loading screen how far the start-up is.</summary>
internal sealed class WorkflowProgressBar : Component
{
    internal Slider? _slider;
    internal Label? _value;

    protected override void WhenActive()
    {
        var progress = Workflow.Instance.LoadingProgress;
        progress.OnValueChanged += Refresh;
        Refresh(progress.Value);
    }

    protected override void WhenInactive()
    {
        // After the workflow is destroyed Instance gives null, so it must not be used to
        // unsubscribe.
        if (Workflow.IsCreated)
            Workflow.Instance.LoadingProgress.OnValueChanged -= Refresh;
    }

    private void Refresh(float progress)
    {
        _slider?.Value = progress;
        // A progress of 0.25 is shown as 25.
        _value?.Text = TextFormat.Number(progress * 100, 0);
    }
}
