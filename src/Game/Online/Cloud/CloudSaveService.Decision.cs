using System.Text.Json;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Online;

/// <summary>Decides between the two saves: after the first synchronisation of the program, and whenever another machine changes the cloud's.</summary>
internal sealed partial class CloudSaveService
{
    /// <summary>Another user's save could not be taken over. It is not overwritten, and the next start decides alike.</summary>
    private bool _leftCloudCopyAlone;

    /// <summary>
    /// Receives the local summary, the cloud's, and a callback for whether the cloud's save is wanted; null says that nobody could be asked, and leaves both
    /// saves as they are until the next synchronisation. Without a handler the cloud's save wins.
    /// </summary>
    public Action<CloudSaveMetaData, CloudSaveMetaData, Action<bool?>>? ResolverConflictHandler { get; set; }

    public DataConflictResult LastConflictResult { get; private set; }

    public bool InitialSyncDone { get; private set; }

    /// <summary>The player is being asked. Nothing is uploaded meanwhile, and the loader waits.</summary>
    public bool WaitForResolveConflict { get; private set; }

    private void HandleData()
    {
        InitialSyncDone = true;
        var data = Cloud.ReadCloud(_dataKey);
        ReadSummary();
        LastConflictResult = GetDataConflictResult(_cloudSummary, data);
        Say($"ConflictResult: {LastConflictResult}");
        switch (LastConflictResult)
        {
            case DataConflictResult.CreateNewSave:
                _leftCloudCopyAlone = !TryCreateNewSave();
                break;
            case DataConflictResult.UseLocalData when !UploadsRest:
                Upload(_storage!.Current!.SaveCreated, _storage.CurrentData!);
                break;
            case DataConflictResult.UseCloudData:
                _leftCloudCopyAlone = !TryApplyCloudDataToLocal(data!, unasked: true);
                break;
            case DataConflictResult.ManualResolve:
                ResolveConflict(_cloudSummary!, data!);
                break;
        }
    }

    private void ReadSummary()
    {
        try
        {
            _cloudSummary = Cloud.Text(_summaryKey) is { Length: > 0 } text ? Json.Read<CloudSaveMetaData>(text) : null;
        }
        catch (JsonException failure)
        {
            Log.Warning($"The summary of the cloud save cannot be read: {failure.Message}");
        }
    }

    private DataConflictResult GetDataConflictResult(CloudSaveMetaData? summary, byte[]? data)
    {
        if (ValidUser && UserID != _storedUserID)
        {
            if (data is not null)
                return DataConflictResult.UseCloudData;
            return string.IsNullOrEmpty(_storedUserID) ? DataConflictResult.None : DataConflictResult.CreateNewSave;
        }

        if (summary is null || data is null)
            return _storage is { Current: not null, CurrentData: not null } ? DataConflictResult.UseLocalData : DataConflictResult.None;
        if (summary.IsInvalidVersion || _storage?.Current is not { } local)
            return DataConflictResult.ManualResolve;
        if (!local.IsEmpty && local.CloudSaveSyncTime > summary.Saved)
            return DataConflictResult.UseLocalData;
        return local.CloudSaveSyncTime == summary.Saved ? DataConflictResult.None : DataConflictResult.ManualResolve;
    }

    private void ResolveConflict(CloudSaveMetaData summary, byte[] data)
    {
        WaitForResolveConflict = true;
        Say(ResolverConflictHandler is null ? "RESOLVE CONFLICT - Automatic" : "RESOLVE CONFLICT - Manual");
        if (ResolverConflictHandler is { } ask)
            ask(CreateLocalSaveMetaData(null), summary, Answer);
        else
            Answer(useCloud: true);

        void Answer(bool? useCloud)
        {
            if (useCloud == true)
                TryApplyCloudDataToLocal(data, unasked: false);
            else if (useCloud == false)
                KeepLocalData();
            else
                InitialSyncDone = false;
            WaitForResolveConflict = false;
        }
    }

    private void KeepLocalData()
    {
        if (_storage is { Current: { } local, CurrentData: { } data })
        {
            local.SaveCreated = Clock.UtcNow;
            Upload(local.SaveCreated, data);
            return;
        }

        RemoveEntries();
        Synchronize(ignoreUser: false, null);
    }

    private bool TryCreateNewSave()
    {
        if (_storage?.KeepAsPrevious() != true)
            return false;
        RemoveEntries();
        _storage.Delete();
        _storage.DeleteBackup();
        Reload();
        return true;
    }

    /// <param name="unasked">The player did not choose it, so a copy of the local save is kept.</param>
    private bool TryApplyCloudDataToLocal(byte[] data, bool unasked)
    {
        if (_cloudSummary is { IsInvalidVersion: true } || !SaveBinaryData.CanBePlayed(data))
        {
            SaveNotices.Tell(SaveNotice.CloudCopyUnusable);
            return false;
        }

        if (unasked && _storage?.KeepAsPrevious() != true)
            return false;
        Say($"APPLY CLOUD DATA TO LOCAL SAVE (from {CloudDataSaved}");
        if (HandleUpdatedCloudData?.Invoke(data) == false)
            return false;
        OnChanged?.Invoke();
        Reload();
        return true;
    }

    /// <summary>What is still in memory must not be saved over the new state; the loader switches saving on again.</summary>
    private void Reload()
    {
        SaveSystem.Disabled = true;
        _dataChanged();
    }
}
