/*
 * Mirrors the cloud service's state into properties for the window and carries out its commands.
 * UpdateValues is the one place that fills the copies; it runs on the service's OnChanged, on
 * RefreshCommand and after the automatic sync is switched. Syncing alone is the service's own
 * property. Uploading goes through Synchronize, which makes sure a local save exists and stamps it
 * before handing it over.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>Shows how the save stands with the cloud, and lets the player upload it, delete its copy, or switch the cloud off.</summary>
internal sealed class CloudSaveController : BaseController
{
    [Inject] internal MobileGameService _mobileGameService = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Inject] internal SaveGameStorage _saveGameStorage = null!;

    public ObservableProperty<bool> SyncAutomatically { get; } = new();

    public ObservableProperty<bool> IsValidUser { get; } = new();

    public ObservableProperty<string> UserID { get; } = new();

    /// <summary>When the cloud's copy was saved.</summary>
    public ObservableProperty<string> LastSync { get; } = new();

    public ObservableProperty<string> LastSave { get; } = new();

    public ObservableProperty<bool> Syncing => Service.Syncing;

    private CloudSaveService Service => _mobileGameService.CloudSaveService;

    public Action SynchronizeCommand => Synchronize;

    public Action RefreshCommand => UpdateValues;

    public Action<bool> SetAutoSyncingCommand => SetAutosncing;

    public Action ClearCloudDataCommand => ClearCloudData;

    /// <summary>
    /// Only subscribes: the copies stay unfilled until the first OnChanged or RefreshCommand.
    /// </summary>
    protected override void Initialize() => Listen(UpdateValues, h => Service.OnChanged += h, (Action h) => Service.OnChanged -= h);

    private void Synchronize()
    {
        // a first game may never have been saved
        if (_saveGameStorage.CurrentData is null)
            SaveSystem.Save();
        // Even after the attempt to save there may be no data, and then nothing is uploaded.
        if (_saveGameStorage is not { Current: { } save, CurrentData: { } data })
            return;
        // The local save and the upload get the same moment, so it must be set before the call
        // that reads it.
        save.SaveCreated = Clock.UtcNow;
        Service.SetDataToCloudSave(data, save.SaveCreated, sync: true, ignoreUser: true);
    }

    private void UpdateValues()
    {
        SyncAutomatically.Value = Service.SyncAutomatically;
        UserID.Value = CloudSaveService.UserID;
        IsValidUser.Value = CloudSaveService.UserID != "";
        LastSync.Value = Moment(Service.CloudDataSaved);
        // A missing save counts as DateTime.MinValue, which Moment turns into the "never" text
        // instead of a date in year 1.
        LastSave.Value = Moment(_saveGameStorage.Current?.SaveCreated ?? DateTime.MinValue);

        static string Moment(DateTime utc) => utc == DateTime.MinValue ? Localization.Get("ui/cloud_never") : TextFormat.Moment(utc);
    }

    private void SetAutosncing(bool on)
    {
        // The service must have the new value before UpdateValues reads it back. Switching on also
        // uploads at once; switching off uploads nothing.
        Service.SyncAutomatically = on;
        UpdateValues();
        if (on)
            Synchronize();
    }

    private void ClearCloudData() => _windowManager.OpenDialog(
        "Delete cloud save?",
        Dialog.ResultType.YesOrNo,
        () =>
        {
            // Waits in the dialog's callback, so pressing the button alone deletes nothing. The
            // data is cleared before the synchronization, which then starts from the cleared
            // state.
            Service.ClearCloudData();
            Service.Synchronize(ignoreUser: false, null);
        },
        positiveText: Localization.Get("ui/yes"),
        negativeText: Localization.Get("ui/no"),
        loses: Dialog.ButtonType.Positive);
}
