using System.Security.Cryptography;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Online;

/// <summary>
/// Decides between the two saves: after the first synchronisation of the program, and whenever another machine changes the cloud's. Neither gives way to an
/// older one unasked.
/// </summary>
internal sealed partial class CloudSaveService
{
    /// <summary>
    /// Receives the local summary, the cloud's, and a callback for whether the cloud's save is wanted; null says that nobody could be asked, and leaves both
    /// saves as they are until the next synchronisation. Without a handler the cloud's save wins.
    /// </summary>
    public Action<CloudSaveMetaData, CloudSaveMetaData, Action<bool?>>? ResolverConflictHandler { get; set; }

    public DataConflictResult LastConflictResult { get; private set; }

    private void HandleData()
    {
        var cloud = new CloudCopy(Cloud.ReadCloud(_dataKey), Cloud.Text(_summaryKey));
        _cloudSummary = cloud.Summary;
        Standing = CloudStanding.Settled;
        var result = GetDataConflictResult(cloud);
        if (result is null)
            LeaveAlone();
        LastConflictResult = result ?? DataConflictResult.None;
        Say($"ConflictResult: {LastConflictResult}");
        switch (result)
        {
            case DataConflictResult.None when cloud.Data is { } data:
                RememberOrigin(data);
                break;
            case DataConflictResult.CreateNewSave:
                CreateNewSave();
                break;
            case DataConflictResult.UseLocalData:
                Upload(_storage!.Current!.SaveCreated, _storage.CurrentData!);
                break;
            case DataConflictResult.UseCloudData:
                ApplyCloudDataToLocal(cloud, unasked: true);
                break;
            case DataConflictResult.ManualResolve:
                ResolveConflict(cloud);
                break;
        }
    }

    /// <summary>Null when what the cloud holds cannot be compared: it is damaged, or only a part of it is there.</summary>
    private DataConflictResult? GetDataConflictResult(CloudCopy cloud)
    {
        if (ValidUser && UserID != _storedUserID && _storedUserID != Forgotten)
        {
            if (cloud.Data is not null)
                return DataConflictResult.UseCloudData;
            if (!cloud.IsMissing)
                return null;
            return string.IsNullOrEmpty(_storedUserID) ? DataConflictResult.None : DataConflictResult.CreateNewSave;
        }

        var local = _storage?.CurrentData is null ? null : _storage.Current;
        if (cloud.IsMissing)
            return local is null ? DataConflictResult.None : DataConflictResult.UseLocalData;
        if (cloud.Summary is not { } summary)
            return null;
        if (!summary.IsInvalidVersion && local is not null)
        {
            if (local.CloudSaveSyncTime == summary.Saved)
                return DataConflictResult.None;
            if (!local.IsEmpty && (IsFromWrongClock(summary) ? IsOrigin(cloud) : local.CloudSaveSyncTime > summary.Saved && !IsFromElsewhere(cloud)))
                return DataConflictResult.UseLocalData;
        }

        if (_storage is { IsDamaged: true } && cloud.IsPlayable)
            return DataConflictResult.UseCloudData;
        return cloud.Data is null ? null : DataConflictResult.ManualResolve;
    }

    /// <summary>Another machine has saved to the cloud since this one last met it. What was played here meanwhile may be later and still be less.</summary>
    private static bool IsFromElsewhere(CloudCopy cloud) => cloud.Data is not null && PreferenceStorage.HasKey(OriginKey) && !IsOrigin(cloud);

    /// <summary>This machine's save goes on from the cloud's, whatever their dates say.</summary>
    private static bool IsOrigin(CloudCopy cloud) => cloud.Data is { } data && PreferenceStorage.LoadFromString(OriginKey) == MarkOf(data);

    /// <summary>Its date is yet to come, so it does not tell which of the two saves is the later one.</summary>
    private static bool IsFromWrongClock(CloudSaveMetaData summary) => summary.Saved > Clock.UtcNow;

    /// <summary>This machine's save goes on from these bytes in the cloud.</summary>
    private static void RememberOrigin(byte[] data) => PreferenceStorage.SavetoString(OriginKey, MarkOf(data));

    private static string MarkOf(byte[] data) => Convert.ToHexString(SHA256.HashData(data));

    private void ResolveConflict(CloudCopy cloud)
    {
        Standing = CloudStanding.Asked;
        Say(ResolverConflictHandler is null ? "RESOLVE CONFLICT - Automatic" : "RESOLVE CONFLICT - Manual");
        if (ResolverConflictHandler is { } ask)
            ask(CreateLocalSaveMetaData(null), cloud.Summary!, Answer);
        else
            Answer(useCloud: true);

        void Answer(bool? useCloud)
        {
            Standing = useCloud is null ? CloudStanding.Unknown : CloudStanding.Settled;
            if (useCloud == true)
                ApplyCloudDataToLocal(cloud, unasked: false);
            else if (useCloud == false)
                KeepLocalData();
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

    private void CreateNewSave()
    {
        if (!Replace(() => _storage!.DeleteBackup() && _storage.Delete(), unasked: true))
            return;
        RemoveEntries();
        Reload();
    }

    private void ApplyCloudDataToLocal(CloudCopy cloud, bool unasked)
    {
        if (!cloud.IsPlayable)
        {
            LeaveAlone();
            return;
        }

        var isBackup = _storage is { IsDamaged: true };
        if (!Replace(() => HandleUpdatedCloudData?.Invoke(cloud.Data!) == true, unasked))
            return;
        if (isBackup)
            SaveNotices.Tell(SaveNotice.BackupUsed);
        Say($"APPLY CLOUD DATA TO LOCAL SAVE (from {CloudDataSaved}");
        RememberOrigin(cloud.Data!);
        OnChanged?.Invoke();
        Reload();
    }

    /// <summary>Changes the files of the local save. On a disk that refuses this, the game goes on as it was, and the cloud keeps what it holds.</summary>
    /// <param name="unasked">The player did not choose it, so a copy is kept and he is told.</param>
    private bool Replace(Func<bool> change, bool unasked)
    {
        if ((unasked && _storage?.KeepAsPrevious() != true) || !change())
        {
            Standing = CloudStanding.LeftAlone;
            return false;
        }

        if (unasked && _storage!.CurrentData is not null)
            SaveNotices.Tell(SaveNotice.OtherAccount);
        return true;
    }

    private void LeaveAlone()
    {
        Standing = CloudStanding.LeftAlone;
        SaveNotices.Tell(SaveNotice.CloudCopyUnusable);
    }

    /// <summary>What is still in memory must not be saved over the new state; the loader switches saving on again.</summary>
    private void Reload()
    {
        SaveSystem.Disabled = true;
        _dataChanged();
    }
}
