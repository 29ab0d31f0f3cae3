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
        storage.LoadOnTrial(Trial(services).Refused);
        if (storage.UnopenedFile is { } file)
        {
            var reason = $"{Files.ForPlayer(Path.Combine(SaveGameStorage.Folder, file))} cannot be opened.";
            Host.Fail(reason, FailureCause.UserFile);
            throw new IOException(reason);
        }

        if (services.Get<ICloudSave>() is { } cloud)
            storage.Connect(cloud);
        services.Set<SaveBinaryData>(storage.Current, copyToApplicationContainer: true);
        SaveSystem.Register(storage);
    }

    private static SaveTrial Trial(DIContainer services)
    {
        if (services.Get<IStartWatcher>() is SaveTrial running)
            return running;
        var trial = new SaveTrial();
        services.Set<IStartWatcher>(trial, copyToApplicationContainer: true, preventFromClear: true);
        return trial;
    }
}
