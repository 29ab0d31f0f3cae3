using Quendal.Core;
using Quendal.UI;

namespace Quendal.Dungeon;

/// <summary>The lock of a chest. It asks whether the player wants to pick it, and asks again when he gives up.</summary>
internal sealed class LockModule : BaseModule
{
    /// <summary>Seen while it is locked.</summary>
    internal SceneObject? _padlock;

    [Inject] internal WindowManager? _windowManager;
    [Inject] internal MapEventsModule? _mapEventsModule;

    public Action? OnUnlocked { get; set; }

    public bool IsLocked
    {
        get;
        set
        {
            field = value;
            _padlock?.Active = value;
        }
    }

    /// <summary>Whether nobody disturbs the hero at it: the prompt would hold him fast among the next wave.</summary>
    public bool CanBePicked => _mapEventsModule is not { IsRoomCleared: false };

    public void ShowDialog()
    {
        RunScreens.Get<OpenLockpickingController>()?.LockModule = this;
        _windowManager?.Open(Windows.OpenLockpicking);
    }

    public void HideDialog()
    {
        if (RunScreens.Get<OpenLockpickingController>()?.LockModule == this)
            _windowManager?.Close(Windows.OpenLockpicking);
    }

    public void TryToUnlock()
    {
        RunScreens.Get<LockpickingController>()?.OnFinished = HandleUnlockResult;
        _windowManager?.Open(Windows.Lockpicking);
    }

    public void HandleUnlockResult(bool success)
    {
        if (success)
            Unlock();
        else
            ShowDialog();
    }

    public void Unlock()
    {
        IsLocked = false;
        OnUnlocked?.Invoke();
    }
}
