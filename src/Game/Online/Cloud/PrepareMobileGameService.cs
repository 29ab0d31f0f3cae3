using System.Collections;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Online;

/// <summary>Makes the cloud save, once for the whole program, and waits for the sign-in. Comes before the save is loaded.</summary>
internal sealed class PrepareMobileGameService : BaseWorkflowComponent
{
    private const float LongestSignIn = 10;

    /// <summary>The name of the cloud's entry for the summary.</summary>
    internal required string _timeSaveKey;

    internal required string _dataSaveKey;

    /// <inheritdoc cref="CloudSaveService.ResolverConflictHandler"/>
    internal required Action<CloudSaveMetaData, CloudSaveMetaData, Action<bool?>> _resolveConflict;

    public override IEnumerator IE_Execute()
    {
        var services = Workflow.DIContainer;
        if (services.Get<MobileGameService>() is not null)
            yield break;

        var cloud = new CloudSaveService(_timeSaveKey, _dataSaveKey, QuendalApp.ReloadApp, TimeSpan.FromMinutes(5))
        {
            ResolverConflictHandler = _resolveConflict,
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
}
