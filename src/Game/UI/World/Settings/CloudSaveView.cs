using Quendal.Core;

namespace Quendal.UI;

internal sealed class CloudSaveView : BaseView
{
    /// <summary>With the parameter "userID".</summary>
    internal required LocalizeText _userID;

    /// <summary>With the parameters "cloudSaved" and "localSaved".</summary>
    internal required LocalizeText _saved;

    internal required Toggle _autoSync;

    /// <summary>One of these three is shown: while a synchronisation runs, while syncing is switched on, and while it is off.</summary>
    internal required SceneObject _loading, _activeContent, _inactiveContent;

    internal required SceneObject _validUserContent;
    internal required SceneObject _invalidUserContent;

    [Controller] internal CloudSaveController _controller = null!;

    public void UI_Synchronize() => _controller.SynchronizeCommand();

    public void UI_AutoSyncing(bool state) => _controller.SetAutoSyncingCommand(state);

    public void UI_ClearCloudData() => _controller.ClearCloudDataCommand();

    protected override void Initialize()
    {
        Bind(_controller.UserID, id => _userID.SetParam("userID", id));
        Bind(_controller.IsValidUser, valid => (_validUserContent.Active, _invalidUserContent.Active) = (valid, !valid));
        Bind(_controller.LastSync, moment => _saved.SetParam("cloudSaved", moment));
        Bind(_controller.LastSave, moment => _saved.SetParam("localSaved", moment));
        Bind(_controller.SyncAutomatically, _ => ShowState());
        Bind(_controller.Syncing, _ => ShowState());

        // the press, not the change: showing the state must not upload
        _autoSync.Clicked = () => UI_AutoSyncing(!_controller.SyncAutomatically.Value);
    }

    protected override void Showing() => _controller.RefreshCommand();

    private void ShowState()
    {
        var (isOn, isSyncing) = (_controller.SyncAutomatically.Value, _controller.Syncing.Value);
        _autoSync.IsOn = isOn;
        _loading.Active = isSyncing;
        _activeContent.Active = isOn && !isSyncing;
        _inactiveContent.Active = !isOn && !isSyncing;
    }
}
