using Quendal.Core;

namespace Quendal.Data;

/// <summary>
/// The player's save file with its backup. A file that is damaged, or not there, is replaced by the backup when loading; the backup only ever
/// follows a file that was read or written whole.
/// </summary>
internal sealed class SaveGameStorage : ISaveable
{
    public const string FileName = "Data.save", BackupFileName = "Data_backup.save";

    private readonly BinaryStorage _storage = new("Save");

    /// <summary>Takes every save with its date, whether the cloud was asked for, and whether to pass over the question who is signed in.</summary>
    public Action<byte[], DateTime, bool, bool>? CloudSaveHandler { get; set; }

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
        CloudSaveHandler?.Invoke(CurrentData, Current.SaveCreated, invokeCloudSave, false);
        if (written && invokeCloudSave && CloudSaveHandler is not null)
            CreateBackup(FileName);
    }

    /// <summary>Puts another save in the file's place; it counts from the next load on.</summary>
    public void Save(byte[] bytes) => _storage.Save(FileName, bytes);

    public void CreateBackup(string sourceFileName) => _storage.Copy(sourceFileName, BackupFileName);

    public void Delete() => _storage.Delete(FileName);

    public void DeleteBackup() => _storage.Delete(BackupFileName);

    private (SaveBinaryData Record, byte[] Data)? Read(string fileName) =>
        _storage.TryLoad<SaveBinaryData>(fileName, out var record, out var data) ? (record, data) : null;
}
