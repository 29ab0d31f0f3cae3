using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Dungeon;

/// <summary>Shows something only until the first tutorial run is done.</summary>
internal sealed class DisableIfForestTutorialIsDone : Component
{
    protected override void WhenStarted()
    {
        if (Workflow.Instance.DIContainer.Get<TutorialService>() is { } tutorials && tutorials.Tutorial.ForestTutorialPart.IsDone())
            Object.Active = false;
    }
}
