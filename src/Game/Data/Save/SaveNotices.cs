using System.Collections;
using Quendal.Core;

namespace Quendal.Data;

/// <summary>
/// Tells the player what happened to his save, as soon as a scene is in sight and no window is open. Lives on the application object, so a notice
/// outlasts changes of scene.
/// </summary>
internal sealed class SaveNotices : SceneSingleton<SaveNotices>
{
    private const float SecondsToNextTry = 10;

    /// <summary>A disk that has kept the game waiting for so long may not answer any more.</summary>
    private const float LongestWrite = 30;

    /// <summary>Set until the player has read of the other save: it may appear just as he closes a game that seemed to have lost his progress.</summary>
    private const string OtherSaveKey = "OtherSaveFound";

    private readonly List<SaveNotice> _waiting = [];
    private bool _writesFail, _asksToQuit;
    private double _diskAnswered;

    /// <summary>Null while no scene can ask the player anything. What the loader shows would vanish with it.</summary>
    private static WindowManager? Windows =>
        Workflow.IsCreated && Workflow.Instance.State == WorkflowState.Done && Scenes.Active != "Loader"
        && Workflow.Instance.DIContainer.Get<WindowManager>() is { Dialog: not null } windows
            ? windows
            : null;

    /// <summary>Waits for the disk. False when the last attempt to write the save went wrong, or the disk does not answer.</summary>
    public static bool IsAllWritten() => Errands.Disk.Finish(Errands.Patience) && (!IsCreated || !Instance._writesFail);

    public static void Tell(SaveNotice notice)
    {
        Log.Warning($"Save: {notice}");
        if (IsCreated)
            Instance._waiting.Add(notice);
        if (notice == SaveNotice.OtherSaveFound)
            Preferences.Set(OtherSaveKey, 1);
    }

    /// <summary>Only a change is told: the first write that fails, and the first that works after it.</summary>
    public static void Wrote(bool succeeded)
    {
        if (!IsCreated || Instance._writesFail != succeeded)
            return;
        Instance._writesFail = !succeeded;
        if (!succeeded)
            Instance.Run(Instance.IE_TryAgain());

        // a notice that the player has not seen yet is withdrawn instead of followed by its opposite
        if (!Instance._waiting.Remove(succeeded ? SaveNotice.CannotSave : SaveNotice.SavesAgain))
            Tell(succeeded ? SaveNotice.SavesAgain : SaveNotice.CannotSave);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Host.StaysOpen = AskBeforeClosing;
        if (Preferences.Has(OtherSaveKey))
            _waiting.Add(SaveNotice.OtherSaveFound);
    }

    protected override void EachFrameLate()
    {
        if (!Errands.Disk.IsBusy)
            _diskAnswered = Clock.RealTime;
        else if (Clock.RealTime - _diskAnswered > LongestWrite)
            Wrote(succeeded: false);
        if (_waiting.Count == 0 || Input.IsBlocked(InputScope.Interface) || Windows is not { FocusedWindow: null } windows)
            return;
        var notice = _waiting[0];
        _waiting.RemoveAt(0);
        Show(notice, windows);
    }

    /// <summary>Whoever has made room on his disk need not do anything in the game for it.</summary>
    private IEnumerator IE_TryAgain()
    {
        yield return After.RealSeconds(SecondsToNextTry);
        while (_writesFail)
        {
            SaveSystem.Save();
            yield return After.RealSeconds(SecondsToNextTry);
        }
    }

    /// <summary>Closing the window must not cost the newest progress without a word. Closing it again, while the question stands, is an answer.</summary>
    private bool AskBeforeClosing()
    {
        if (_asksToQuit || IsAllWritten() || Windows is not { } windows)
            return false;
        _asksToQuit = true;
        windows.OpenDialog(
            Localization.Get("ui/quit_unsaved"),
            Dialog.ResultType.YesOrNo,
            Host.Quit,
            () => _asksToQuit = false,
            positiveText: Localization.Get("ui/quit"),
            negativeText: Localization.Get("ui/back"),
            title: Localization.Get("ui/quit_title"),
            loses: Dialog.ButtonType.Positive);
        return true;
    }

    private static void Show(SaveNotice notice, WindowManager windows)
    {
        switch (notice)
        {
            case SaveNotice.BackupUsed:
                Open("ui/save_backup_used_title", "ui/save_backup_used");
                break;
            case SaveNotice.BegunAnew:
                Open("ui/save_damaged_title", "ui/save_damaged");
                break;
            case SaveNotice.NewerVersion:
                Open("ui/save_newer_title", "ui/save_newer");
                break;
            case SaveNotice.OtherSaveFound:
                Preferences.Remove(OtherSaveKey);
                Open("ui/save_found_title", "ui/save_found");
                break;
            case SaveNotice.CannotSave:
                Open("ui/save_fails_title", "ui/save_fails");
                break;
            case SaveNotice.OtherAccount:
                Open("ui/settings_cloud", "ui/cloud_other_account");
                break;
            case SaveNotice.CloudCopyUnusable:
                Open("ui/settings_cloud", "ui/cloud_unusable");
                break;
            case SaveNotice.SavesAgain:
                Workflow.Instance.ControllerLocator.Get<InfoMessageController>()?.ShowMessage(Localization.Get("ui/save_works_again"));
                break;
        }

        void Open(string title, string text) => windows.OpenDialog(
            Localization.Get(text, new Dictionary<string, string> { ["{folder}"] = Files.ForPlayer(SaveGameStorage.Folder) }),
            Dialog.ResultType.OK,
            positiveText: Localization.Get("ui/ok"),
            title: Localization.Get(title));
    }
}
