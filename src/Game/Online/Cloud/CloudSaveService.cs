using Quendal.Core;
using Quendal.Data;

namespace Quendal.Online;

/// <summary>
/// Keeps a copy of the save in the cloud, as two entries: a summary and the file's bytes. Outlives reloads of the game. Which of the two saves counts
/// is decided in the other half of this class.
/// </summary>
internal sealed partial class CloudSaveService : ICloudSave
{
    private const string AutoSyncKey = "CLOUD_SAVE_AUTO_SYNC", UserIDKey = "CLOUD_SAVE_USER_ID";

    private readonly string _summaryKey;
    private readonly string _dataKey;
    private readonly Action _dataChanged;
    private readonly TimeSpan _saveInterval;
    private SaveGameStorage? _storage;
    private CloudSaveMetaData? _cloudSummary;
    private Action<bool>? _onSynchronized;
    private DateTime _lastSync;
    private string? _storedUserID = PreferenceStorage.LoadFromString(UserIDKey);

    /// <summary>The player has deleted the cloud's copy: it must not come back by itself.</summary>
    private bool _deletedByPlayer;

    /// <param name="dataChanged">Has to start the game anew: the local save was replaced or deleted.</param>
    /// <param name="saveInterval">The least time between two uploads that nobody asked for.</param>
    public CloudSaveService(string summaryKey, string dataKey, Action dataChanged, TimeSpan saveInterval)
    {
        (_summaryKey, _dataKey, _dataChanged, _saveInterval) = (summaryKey, dataKey, dataChanged, saveInterval);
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

    private bool UploadsRest => _deletedByPlayer || _leftCloudCopyAlone;

    /// <summary>A conflict question that was open when the game reloaded is lost with its scene, and is decided anew.</summary>
    public void SetSaveGameStorage(SaveGameStorage storage)
    {
        _storage = storage;
        _deletedByPlayer = false;
        if (WaitForResolveConflict)
            WaitForResolveConflict = InitialSyncDone = false;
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
        if (!SyncAutomatically || !Cloud.IsAvailable || WaitForResolveConflict)
            return;
        if (ignoreUser)
            _deletedByPlayer = _leftCloudCopyAlone = false;
        else if (!ValidUser || UploadsRest)
            return;
        if (!sync && InitialSyncDone && Clock.UtcNow - _lastSync <= _saveInterval)
            return;

        // a cloud that was out of reach so far, or could not be asked about in a run, may hold the better save: it is looked at before it is written to
        if (InitialSyncDone || ignoreUser)
            Upload(created, data, ignoreUser);
        else
            Synchronize(ignoreUser: false, null);
    }

    /// <summary>Saving on this machine goes on; uploads stop until the next start, or until the player asks for one.</summary>
    public void ClearCloudData()
    {
        RemoveEntries();
        _deletedByPlayer = true;
    }

    private void RemoveEntries()
    {
        Say("CLEAR CLOUD DATA");
        Cloud.Remove(_summaryKey);
        Cloud.Remove(_dataKey);
        _cloudSummary = null;
    }

    private void Upload(DateTime time, byte[] data, bool ignoreUser = false)
    {
        Say($"APPLY LOCAL DATA TO CLOUD SAVE (from{time})");
        _cloudSummary = CreateLocalSaveMetaData(time);
        Cloud.Set(_summaryKey, Json.Write(_cloudSummary));
        Cloud.Set(_dataKey, data);
        OnChanged?.Invoke();
        Synchronize(ignoreUser, succeeded =>
        {
            if (succeeded)
                _storage?.Current?.CloudSaveSyncTime = time;
        });
    }

    /// <param name="time">Null for that of the last save.</param>
    private CloudSaveMetaData CreateLocalSaveMetaData(DateTime? time) => _storage?.Current is { } save
        ? new CloudSaveMetaData
        {
            Saved = time ?? save.SaveCreated,
            AccountLevel = save.Level,
            Coins = save.ProductsCount.GetValueOrDefault(ProductID.Coins),
            Gems = save.ProductsCount.GetValueOrDefault(ProductID.Gems),
            SaveVersion = save.Version,
        }
        : new CloudSaveMetaData { Saved = time ?? default };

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
        if (!ValidUser || _leftCloudCopyAlone || _storedUserID == UserID)
            return;
        _storedUserID = UserID;
        PreferenceStorage.SavetoString(UserIDKey, UserID);
    }

    private void OnSavedDataChange(CloudChange reason, IReadOnlyList<string> keys)
    {
        Say($"ON SAVE DATA CHANGED {reason}");
        if (!WaitForResolveConflict && reason != CloudChange.QuotaViolationChange && keys.Contains(_dataKey))
            HandleData();
    }

    private static void Say(string text)
    {
        if (DEBUG)
            Log.Info($"[{nameof(CloudSaveService)}] {text}");
    }
}
