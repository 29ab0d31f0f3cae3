/*
 * Puts the player's save into the container. The storage is registered and loaded under a trial; a
 * file that cannot be opened ends the start by an exception, so neither the cloud nor the save
 * system gets to see that storage. Otherwise the cloud is linked if there is one, and the loaded
 * data is handed out last.
 */
using System.Collections;
using Quendal.Core;
using Quendal.Telemetry;

namespace Quendal.Data;

/// <summary>Loads the player's progress for the services that come after it; no record means that they begin with their defaults.</summary>
internal sealed class PrepareSaveGameStorage : BaseWorkflowComponent
{
    public override IEnumerator IE_Execute()
    {
        var services = Workflow.DIContainer;
        // A storage that is already registered is kept, so a repeated run loads nothing over the
        // running progress.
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
            Connect(storage, cloud, services.Get<AnalyticsPlatformService>()?.Analytics);
        services.Set<SaveBinaryData>(storage.Current, copyToApplicationContainer: true);
        SaveSystem.Register(storage);
    }

    private static void Connect(SaveGameStorage storage, ICloudSave cloud, Analytics? analytics)
    {
        storage.Connect(cloud);
        if (!cloud.SyncAutomatically)
            return;
        analytics?.LogCustomEvent("Loading_CloudSave_Synchronize");
        cloud.Synchronize(_ => analytics?.LogCustomEvent("Loading_CloudSave_Synchronize_Completed"));
    }

    /// <summary>
    /// Takes the trial that is already registered, or registers a new one; preventFromClear carries
    /// it through the clearing in QuendalApp.ReloadApp.
    /// </summary>
    private static SaveTrial Trial(DIContainer services)
    {
        if (services.Get<IStartWatcher>() is SaveTrial running)
            return running;
        var trial = new SaveTrial();
        services.Set<IStartWatcher>(trial, copyToApplicationContainer: true, preventFromClear: true);
        return trial;
    }
}
