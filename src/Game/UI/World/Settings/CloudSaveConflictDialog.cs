using System.Collections;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>Shows this machine's save beside the cloud's and tells which one the player points at. It stays open until whoever asked closes it.</summary>
internal sealed class CloudSaveConflictDialog : Component
{
    /// <summary>The window that holds this dialog, so that keys and pad work as in any window.</summary>
    public const string WindowID = "CloudConflict";

    /// <summary>With the parameter "created".</summary>
    internal required LocalizeText _info;

    internal required CloudSavePreview _cloud;
    internal required CloudSavePreview _local;

    private Action<bool>? _onResolved;
    private Action? _onLost;

    private static WindowManager Windows => Workflow.Instance.DIContainer.Get<WindowManager>()!;

    /// <summary>A run has no such dialog: the question waits for the town.</summary>
    public static void Ask(CloudSaveMetaData local, CloudSaveMetaData cloud, Action<bool?> answer)
    {
        if (World.First<CloudSaveConflictDialog>() is not { } dialog)
        {
            answer(null);
            return;
        }

        dialog.Open(Confirm, local, cloud, onLost: () => answer(null));

        void Confirm(bool useCloud) => Windows.OpenDialog(
            Localization.Get("cloud_save/resolve_conflict_confirm"),
            Dialog.ResultType.YesOrNo,
            () =>
            {
                dialog.Close();
                answer(useCloud);
            },
            positiveText: Localization.Get("ui/yes"),
            negativeText: Localization.Get("ui/no"),
            title: Localization.Get("cloud_save/resolve_conflict_confirm_title"),
            loses: Dialog.ButtonType.Positive);
    }

    /// <param name="onResolved">Gets true for the cloud's.</param>
    /// <param name="onLost">Called if the scene ends before the dialog is closed.</param>
    public void Open(Action<bool> onResolved, CloudSaveMetaData local, CloudSaveMetaData cloud, Action? onLost = null)
    {
        (_onResolved, _onLost) = (onResolved, onLost);
        _info.SetParam("created", TextFormat.Moment(cloud.Saved));
        _local.SetMetaData(local);
        _cloud.SetMetaData(cloud);
        Run(OpenOnceStarted());
    }

    public void Close()
    {
        (_onResolved, _onLost) = (null, null);
        Windows.Close(WindowID);
    }

    public void UI_UseCloud() => _onResolved?.Invoke(true);

    public void UI_UseLocal() => _onResolved?.Invoke(false);

    protected override void WhenDestroyed() => _onLost?.Invoke();

    /// <summary>Waits for the scene's start: the cloud may answer before the loader has its windows.</summary>
    private static IEnumerator OpenOnceStarted()
    {
        while (Workflow.Instance.State != WorkflowState.Done)
            yield return null;
        Windows.OpenWithouthCloseFocussed(WindowID);
    }
}
