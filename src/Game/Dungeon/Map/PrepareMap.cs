using System.Collections;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Builds the first room while the scene still starts. Bind <see cref="OnWorkflowLoaded"/> to the end of the start.</summary>
internal sealed class PrepareMap : BaseWorkflowComponent
{
    internal required MapController _mapController;

    public override IEnumerator IE_Execute()
    {
        Workflow.DIContainer.Set(_mapController);
        _mapController.SetAllModulesToDIContainer(Workflow.DIContainer);
        _mapController.Initialize();
        yield return _mapController.IE_LoadFirstLevel();
        SaveSystem.Save();
    }

    public void OnWorkflowLoaded() => _mapController.StartMap();

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        _mapController.Deinitialize();
    }
}
