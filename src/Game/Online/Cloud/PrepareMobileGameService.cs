using System.Collections;
using Quendal.Core;
using Quendal.Data;
using Quendal.UI;

namespace Quendal.Online;

/// <summary>Makes the cloud save, once for the whole program, and waits for the sign-in. Comes before the save is loaded.</summary>
internal sealed class PrepareMobileGameService : BaseWorkflowComponent
{
    private const float LongestSignIn = 10;

    /// <summary>The name of the cloud's entry for the summary.</summary>
    internal required string _timeSaveKey;

    internal required string _dataSaveKey;

    public override IEnumerator IE_Execute()
    {
        var services = Workflow.DIContainer;
        if (services.Get<MobileGameService>() is not null)
            yield break;

        var cloud = new CloudSaveService(_timeSaveKey, _dataSaveKey, QuendalApp.ReloadApp, TimeSpan.FromMinutes(5))
        {
            ResolverConflictHandler = ResolveConflict,
        };
        var game = new MobileGameService(cloud);
        services.Set(game, copyToApplicationContainer: true, preventFromClear: true);
        services.Set<ICloudSave>(cloud, copyToApplicationContainer: true, preventFromClear: true);

        var answered = false;
        var giveUp = Clock.RealTime + LongestSignIn;
        game.Authenticate(_ => answered = true);
        while (!answered && Clock.RealTime < giveUp)
            yield return null;
    }

    /// <summary>A run has no such dialog: the question waits for the town.</summary>
    private static void ResolveConflict(CloudSaveMetaData local, CloudSaveMetaData cloud, Action<bool?> answer)
    {
        if (World.First<CloudSaveConflictDialog>() is not { } dialog)
        {
            answer(null);
            return;
        }

        dialog.Open(Confirm, local, cloud, onLost: () => answer(null));

        void Confirm(bool useCloud) => Workflow.Instance.DIContainer.Get<WindowManager>()!.OpenDialog(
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
}
