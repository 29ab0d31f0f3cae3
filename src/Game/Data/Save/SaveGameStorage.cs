using System.Collections;
using Quendal.Core;

namespace Quendal.Data;

/// <summary>
/// The player's save file with its backup. A file that is damaged, or not there, gives way to the backup, and is put aside rather than overwritten; so is
/// one that somebody else puts there while the game runs. The backup only ever follows a file that the game has started from or written whole.
/// Saves are taken at once and written beside the frames, in their order; whatever else touches the files waits for them.
/// </summary>
internal sealed class SaveGameStorage : ISaveable, IDisposable
{
    public const string Folder = "Save", FileName = "Data.save", BackupFileName = "Data_backup.save", PreviousFileName = "Data_previous.save";

    /// <summary>After an absence this long the cloud is asked for a newer save.</summary>
    private static readonly TimeSpan LongAbsence = TimeSpan.FromMinutes(1);

    private readonly BinaryStorage _storage = new(Folder);

    /// <summary>Steps that keep what the next write would destroy, until each has succeeded.</summary>
    private readonly List<Func<bool>> _toKeep = [];

    private ICloudSave? _cloud;

    /// <summary>What the save file held when this game last loaded or wrote it; null when there was none.</summary>
    private byte[]? _onDisk;

    private string? _loadedFile;

    private bool _isWritten;

    /// <summary>Not null when a save was asked for during the trial; true when the cloud was too.</summary>
    private bool? _heldSave;

    /// <summary>The same record from the first load or save on; null before, when nothing could be loaded.</summary>
    public SaveBinaryData? Current { get; private set; }

    /// <summary>The bytes of the last load or save.</summary>
    public byte[]? CurrentData { get; private set; }

    public bool ExistsData => _storage.Exists(FileName);

    /// <summary>Loaded, but not accepted yet. Saves wait meanwhile, so a start that fails leaves both files as they were.</summary>
    public bool IsOnTrial { get; private set; }

    /// <summary>The file that the load could not open, or null. It may hold the newest progress: the game must not go on without it.</summary>
    public string? UnopenedFile { get; private set; }

    /// <summary>There are files, and none of them could be loaded.</summary>
    public bool IsDamaged => CurrentData is null && _toKeep.Count > 0;

    /// <summary>The game begins anew, or from the backup: a save that this machine made later is lost to it.</summary>
    public bool IsSetBack => _loadedFile != FileName;

    /// <summary>The loaded save was written by a newer game, and the next save will leave out what this one does not know.</summary>
    private bool IsNewer => Current is { Version: > SaveBinaryData.SERIALIZE_VERSION };

    /// <summary>Loads and accepts at once.</summary>
    public SaveBinaryData? Load()
    {
        LoadOnTrial(refused: []);
        if (UnopenedFile is null)
            Accept();
        return Current;
    }

    /// <summary>Takes the first of the two files that is whole and holds none of the <paramref name="refused"/> saves. Changes nothing on the disk.</summary>
    public SaveBinaryData? LoadOnTrial(IReadOnlyList<byte[]> refused)
    {
        Errands.Disk.Finish();
        (Current, CurrentData, _onDisk, _loadedFile, UnopenedFile, IsOnTrial) = (null, null, null, null, null, true);
        _toKeep.Clear();
        foreach (var file in (string[])[FileName, BackupFileName])
        {
            var outcome = _storage.Load<SaveBinaryData>(file, out var record, out var data);
            if (outcome == LoadOutcome.CannotBeOpened)
            {
                UnopenedFile = file;
                break;
            }

            if (record is { IsWhole: true } && !refused.Any(save => save.SequenceEqual(data)))
            {
                (Current, CurrentData, _loadedFile) = (record, data, file);
                break;
            }

            if (outcome != LoadOutcome.Missing)
                _toKeep.Add(() => _storage.PutAside(file, "damaged"));
        }

        if (IsNewer)
            _toKeep.Add(() => _storage.KeepCopy(_loadedFile!, "newer"));
        _onDisk = _loadedFile == FileName ? CurrentData : null;
        return Current;
    }

    /// <summary>Call when the game has started from what was loaded: the files are brought in line with that, and the player hears of what was lost.</summary>
    public void Accept()
    {
        IsOnTrial = false;
        if (_loadedFile == BackupFileName)
            SaveNotices.Tell(SaveNotice.BackupUsed);
        else if (IsDamaged)
            SaveNotices.Tell(SaveNotice.BegunAnew);
        if (IsNewer)
            SaveNotices.Tell(SaveNotice.NewerVersion);

        Errands.Disk.Send(() =>
        {
            if (!KeepAll() || (_loadedFile == FileName && !CreateBackup(FileName)))
                Errands.Disk.Report(() => SaveNotices.Wrote(succeeded: false));
        });
        if (_heldSave is { } invokeCloudSave)
            Save(invokeCloudSave);
        _heldSave = null;
    }

    public void Save(bool invokeCloudSave)
    {
        if (IsOnTrial)
        {
            _heldSave = _heldSave == true || invokeCloudSave;
            return;
        }

        Current ??= new SaveBinaryData();
        SavedServices.Gather(Current, Workflow.CurrentServices);
        var data = CurrentData = Current.Serialize();
        Errands.Disk.Send(() => Write(data), FileName);
        if (invokeCloudSave)
            Errands.Disk.Send(() => _ = _isWritten && CreateBackup(FileName));
        _cloud?.SetDataToCloudSave(data, Current.SaveCreated, invokeCloudSave, ignoreUser: false);
    }

    /// <summary>Replaces the save file; it takes effect at the next load. False if that fails, and the player is told.</summary>
    public bool Save(byte[] bytes)
    {
        Errands.Disk.Send(() => Write(bytes), FileName);
        Errands.Disk.Finish();
        return _isWritten;
    }

    /// <summary>Copies the save to where the game never writes otherwise, beside earlier copies. False if that fails, and the player is told.</summary>
    public bool KeepAsPrevious()
    {
        Errands.Disk.Finish();
        var kept = CurrentData is null || (_storage.PutAside(PreviousFileName, "earlier") && _storage.Save(PreviousFileName, CurrentData));
        SaveNotices.Wrote(kept);
        return kept;
    }

    public bool Delete() => Delete(FileName);

    public bool DeleteBackup() => Delete(BackupFileName);

    /// <summary>From now on the cloud gets every save, and is asked for news whenever the player was away for longer.</summary>
    public void Connect(ICloudSave cloud)
    {
        _cloud = cloud;
        cloud.SetSaveGameStorage(this);
        cloud.HandleUpdatedCloudData = Save;
        QuendalApp.Instance.OnPause += HandlePause;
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

    private void Write(byte[] bytes)
    {
        FindOtherSave();
        var written = KeepAll() && _storage.Save(FileName, bytes);
        if (written)
            _onDisk = bytes;
        _isWritten = written;
        Errands.Disk.Report(() => SaveNotices.Wrote(written));
    }

    private bool CreateBackup(string sourceFileName) => KeepAll() && _storage.Copy(sourceFileName, BackupFileName);

    private bool Delete(string fileName)
    {
        Errands.Disk.Finish();
        return _storage.Delete(fileName);
    }

    /// <summary>A disk that was connected late, or another program, may have brought a save that this game knows nothing of.</summary>
    private void FindOtherSave()
    {
        if (_toKeep.Count > 0 || _storage.IsStill(FileName, _onDisk))
            return;
        Errands.Disk.Report(() => SaveNotices.Tell(SaveNotice.OtherSaveFound));
        _toKeep.AddRange([() => _storage.PutAside(FileName, "found"), () => _storage.PutAside(BackupFileName, "found")]);
    }

    private bool KeepAll()
    {
        _toKeep.RemoveAll(keep => keep());
        return _toKeep.Count == 0;
    }
}
