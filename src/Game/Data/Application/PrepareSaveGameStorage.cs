using System.Collections;
using Quendal.Core;

namespace Quendal.Data;

/// <summary>Loads the player's progress for the services that come after it; no record means that they begin with their defaults.</summary>
internal sealed class PrepareSaveGameStorage : BaseWorkflowComponent
{
    public override IEnumerator IE_Execute()
    {
        var services = Workflow.DIContainer;
        if (services.Get<SaveGameStorage>() is not null)
            yield break;

        var storage = new SaveGameStorage();
        services.Set(storage, copyToApplicationContainer: true);
        storage.Load();
        if (services.Get<ICloudSave>() is { } cloud)
            storage.Connect(cloud);
        services.Set<SaveBinaryData>(storage.Current, copyToApplicationContainer: true);
        SaveSystem.Register(storage);
    }
}
