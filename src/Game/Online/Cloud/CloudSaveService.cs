using Quendal.Core;
using Quendal.Data;

namespace Quendal.Online;

/// <summary>
/// Keeps a copy of the save in the cloud, as two entries: a summary and the file's bytes. Outlives reloads of the game. Which of the two saves counts
/// is decided in the other half of this class.
/// </summary>
internal sealed partial class CloudSaveService : ICloudSave
{
    private const string AutoSyncKey = "CLOUD_SAVE_AUTO_SYNC", UserIDKey = "CLOUD_SAVE_USER_ID", OriginKey = "CLOUD_SAVE_ORIGIN", Forgotten = "?";

    private readonly string _summaryKey;
    private readonly string _dataKey;
    private readonly Action _dataChanged;
    private readonly TimeSpan _saveInterval;
    private SaveGameStorage? _storage;
    private CloudSaveMetaData? _cloudSummary;
    private Action<bool>? _onSynchronized;
    private DateTime _lastSync;

    /// <summary>The newest upload. One that meets a running synchronisation goes up right behind it.</summary>
    private byte[] _uploaded = [];

    private string? _storedUserID;

    /// <param name="dataChanged">Has to start the game anew: the local save was replaced or deleted.</param>
    /// <param name="saveInterval">The least time between two uploads that nobody asked for.</param>
    public CloudSaveService(string summaryKey, string dataKey, Action dataChanged, TimeSpan saveInterval)
    {
        (_summaryKey, _dataKey, _dataChanged, _saveInterval) = (summaryKey, dataKey, dataChanged, saveInterval);
        if (Preferences.AreLost && !PreferenceStorage.HasKey(UserIDKey))
        {
            // this is not a new machine that has yet to get its progress from the cloud: what it holds may be newer
            PreferenceStorage.SavetoString(UserIDKey, Forgotten);
            PreferenceStorage.SavetoString(OriginKey, Forgotten);
        }

        _storedUserID = PreferenceStorage.LoadFromString(UserIDKey);
        Cloud.UserChanged += (user, error) => Say($"OnUserChange Status: {user.Account} Error: {error}");
        Cloud.DataChanged += OnSavedDataChange;
        Cloud.Synchronised += OnSynchronizeComplete;
    }

    /// <summary>Raised after each upload, download and synchronisation.</summary>
    public event Action? OnChanged;

    public static bool DEBUG { get; set; }

    public static bool ValidUser => Cloud.User.Account == CloudAccount.Available;

    public static string UserID => Cloud.User.Id;

    public ObservableProperty<bool> Syncing { get; } = new();

    public CloudStanding Standing { get; private set; }

    public bool InitialSyncDone => Standing != CloudStanding.Unknown;

    public bool WaitForResolveConflict => Standing == CloudStanding.Asked;

    public Func<byte[], bool>? HandleUpdatedCloudData { get; set; }

    /// <summary>When the cloud's copy was saved, in UTC; <see cref="DateTime.MinValue"/> while none is known.</summary>
    public DateTime CloudDataSaved => _cloudSummary?.Saved ?? DateTime.MinValue;

    /// <summary>While it is off nothing goes to the cloud, not even by hand.</summary>
    public bool SyncAutomatically
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            PreferenceStorage.SaveToInt(AutoSyncKey, value ? 1 : 0);
        }
    } = !PreferenceStorage.HasKey(AutoSyncKey) || PreferenceStorage.LoadFromInt(AutoSyncKey) > 0;

    bool ICloudSave.IsSyncing => Syncing.Value;

    private static ICloudStore Cloud => Outside.Cloud;

    /// <summary>A conflict question that was open when the game reloaded is lost with its scene, and is decided anew.</summary>
    public void SetSaveGameStorage(SaveGameStorage storage)
    {
        _storage = storage;

        // it does not go on from what this machine last sent up, and must not replace that for being later
        if (storage.IsSetBack)
            PreferenceStorage.SavetoString(OriginKey, Forgotten);
        if (Standing is CloudStanding.Asked or CloudStanding.Deleted)
            Standing = CloudStanding.Unknown;
    }

    /// <summary>Calls back at the end of the next synchronisation; never where there is no cloud.</summary>
    public void Synchronize(Action<bool>? onCompleted)
    {
        if (!SyncAutomatically)
        {
            onCompleted?.Invoke(false);
            return;
        }

        _onSynchronized = onCompleted;
        Synchronize(ignoreUser: true, null);
    }

    /// <summary>Does nothing, and does not call back, while another synchronisation runs.</summary>
    public void Synchronize(bool ignoreUser, Action<bool>? callback)
    {
        Say($"SYNCHRONIZE IsValidUser {ValidUser}");
        if (!Cloud.IsAvailable || Syncing.Value || !(ignoreUser || ValidUser))
            return;
        Syncing.Value = true;
        Cloud.Synchronize(callback);
    }

    /// <param name="ignoreUser">The player asks for it by hand.</param>
    public void SetDataToCloudSave(byte[] data, DateTime created, bool sync, bool ignoreUser)
    {
        if (!SyncAutomatically || !Cloud.IsAvailable || Standing == CloudStanding.Asked)
            return;
        if (ignoreUser)
        {
            UploadByHand(created, data);
            return;
        }

        if (!ValidUser || Standing is CloudStanding.LeftAlone or CloudStanding.Deleted)
            return;

        // a cloud that was out of reach so far, or could not be asked about in a run, may hold the better save: it is looked at before it is written to
        if (Standing == CloudStanding.Unknown)
            Synchronize(ignoreUser: false, null);
        else if (sync || Clock.UtcNow - _lastSync > _saveInterval)
            Upload(created, data);
    }

    /// <summary>Saving on this machine goes on; uploads stop until the next start, or until the player asks for one.</summary>
    public void ClearCloudData()
    {
        RemoveEntries();
        Standing = CloudStanding.Deleted;
    }

    private void RemoveEntries()
    {
        Say("CLEAR CLOUD DATA");
        Cloud.Remove(_summaryKey);
        Cloud.Remove(_dataKey);
        _cloudSummary = null;
    }

    private void UploadByHand(DateTime time, byte[] data)
    {
        if (Standing is CloudStanding.Settled or CloudStanding.Deleted)
        {
            Standing = CloudStanding.Settled;
            Upload(time, data, ignoreUser: true);
            return;
        }

        // what the cloud holds may be what the player wants
        Standing = CloudStanding.Unknown;
        _onSynchronized = _ =>
        {
            if (Standing == CloudStanding.Settled && LastConflictResult == DataConflictResult.None)
                Upload(time, data, ignoreUser: true);
        };
        Synchronize(ignoreUser: true, null);
    }

    private void Upload(DateTime time, byte[] data, bool ignoreUser = false)
    {
        Say($"APPLY LOCAL DATA TO CLOUD SAVE (from{time})");
        _cloudSummary = CreateLocalSaveMetaData(time);
        Cloud.Set(_summaryKey, Json.Write(_cloudSummary));
        Cloud.Set(_dataKey, data);
        _uploaded = data;
        OnChanged?.Invoke();
        Synchronize(ignoreUser, succeeded =>
        {
            if (!succeeded)
                return;
            _storage?.Current?.CloudSaveSyncTime = time;
            RememberOrigin(_uploaded);
        });
    }

    /// <param name="time">Null for that of the last save.</param>
    private CloudSaveMetaData CreateLocalSaveMetaData(DateTime? time)
    {
        var summary = _storage?.Current is { } save ? CloudSaveMetaData.Of(save) : new CloudSaveMetaData();
        summary.Saved = time ?? summary.Saved;
        return summary;
    }

    private void OnSynchronizeComplete(bool succeeded)
    {
        Say($"ON SYNCHRONIZE COMPLETED Success:{succeeded}");
        Syncing.Value = false;
        if (succeeded)
        {
            _lastSync = Clock.UtcNow;
            if (!InitialSyncDone)
                HandleData();
            RememberUser();
        }

        var callback = _onSynchronized;
        _onSynchronized = null;
        callback?.Invoke(succeeded);
        OnChanged?.Invoke();
    }

    private void RememberUser()
    {
        if (!ValidUser || Standing == CloudStanding.LeftAlone || _storedUserID == UserID)
            return;
        _storedUserID = UserID;
        PreferenceStorage.SavetoString(UserIDKey, UserID);
    }

    private void OnSavedDataChange(CloudChange reason, IReadOnlyList<string> keys)
    {
        Say($"ON SAVE DATA CHANGED {reason}");
        if (Standing is not (CloudStanding.Asked or CloudStanding.Deleted) && reason != CloudChange.QuotaViolationChange && keys.Contains(_dataKey))
            HandleData();
    }

    private static void Say(string text)
    {
        if (DEBUG)
            Log.Info($"[{nameof(CloudSaveService)}] {text}");
    }
}
