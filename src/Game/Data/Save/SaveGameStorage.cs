using System.Collections;
using Quendal.Core;

namespace Quendal.Data;

/// <summary>
/// The player's save file with its backup. A file that is damaged, or not there, is replaced by the backup when loading; the backup only ever
/// follows a file that was read or written whole.
/// </summary>
internal sealed class SaveGameStorage : ISaveable, IDisposable
{
    public const string Folder = "Save", FileName = "Data.save", BackupFileName = "Data_backup.save";

    /// <summary>A shorter absence brings nothing new from other machines.</summary>
    private static readonly TimeSpan LongAbsence = TimeSpan.FromMinutes(1);

    private readonly BinaryStorage _storage = new(Folder);
    private ICloudSave? _cloud;

    /// <summary>One record from the first load or save on; none before, when nothing could be loaded.</summary>
    public SaveBinaryData? Current { get; private set; }

    /// <summary>The bytes of the last load or save.</summary>
    public byte[]? CurrentData { get; private set; }

    public bool ExistsData => _storage.Exists(FileName);

    public SaveBinaryData? Load()
    {
        var main = Read(FileName);
        if (main is { Record.IsWhole: true })
            CreateBackup(FileName);
        else if (Read(BackupFileName) is { } backup && (main is null || backup.Record.IsWhole))
            main = backup;

        (Current, CurrentData) = (main?.Record, main?.Data);
        return Current;
    }

    public void Save(bool invokeCloudSave)
    {
        Current ??= new SaveBinaryData();
        SavedServices.Gather(Current, Workflow.IsCreated ? Workflow.Instance.DIContainer : DIContainer.Application ?? new DIContainer());
        CurrentData = Current.Serialize();

        var written = _storage.Save(FileName, CurrentData);
        _cloud?.SetDataToCloudSave(CurrentData, Current.SaveCreated, invokeCloudSave, ignoreUser: false);
        if (written && invokeCloudSave)
            CreateBackup(FileName);
    }

    /// <summary>Puts another save in the file's place; it counts from the next load on.</summary>
    public void Save(byte[] bytes) => _storage.Save(FileName, bytes);

    public void CreateBackup(string sourceFileName) => _storage.Copy(sourceFileName, BackupFileName);

    public void Delete() => _storage.Delete(FileName);

    public void DeleteBackup() => _storage.Delete(BackupFileName);

    /// <summary>From now on the cloud gets every save, and is asked for news at once and whenever the player was away for longer.</summary>
    public void Connect(ICloudSave cloud)
    {
        _cloud = cloud;
        cloud.SetSaveGameStorage(this);
        cloud.HandleUpdatedCloudData = Save;
        QuendalApp.Instance.OnPause += HandlePause;
        if (cloud.SyncAutomatically)
            cloud.Synchronize(null);
    }

    public void Dispose()
    {
        if (QuendalApp.IsCreated)
            QuendalApp.Instance.OnPause -= HandlePause;
    }

    private void HandlePause(bool paused)
    {
        if (!paused && Clock.UtcNow - QuendalApp.Instance.Paused > LongAbsence && _cloud is { SyncAutomatically: true } cloud)
            QuendalApp.Instance.Run(Synchronize(cloud));
    }

    private static IEnumerator Synchronize(ICloudSave cloud)
    {
        while (cloud.IsSyncing)
            yield return After.RealSeconds(0.2f);
        cloud.Synchronize(null);
    }

    private (SaveBinaryData Record, byte[] Data)? Read(string fileName) =>
        _storage.TryLoad<SaveBinaryData>(fileName, out var record, out var data) ? (record, data) : null;
}
