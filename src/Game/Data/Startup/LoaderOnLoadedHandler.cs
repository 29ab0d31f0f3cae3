using System.Collections;
using Quendal.Core;
using Quendal.Online;

namespace Quendal.Data;

/// <summary>
/// Nothing is saved while the loader builds the services: a half-built state would overwrite the player's progress. The next scene also waits while
/// he chooses between this machine's save and the cloud's.
/// </summary>
internal sealed class LoaderOnLoadedHandler : BaseController
{
    private const float LongestFirstSync = 5;

    internal required LoaderNextSceneHandler _nextSceneHandler;

    [Inject] internal MobileGameService? _mobileGameService;

    public void HandleLoadingStart() => SaveSystem.Disabled = true;

    public void HandleLoadingEnd() => Run(IE_Handle());

    private IEnumerator IE_Handle()
    {
        // the cloud's first answer decides which save is played; one that takes too long is dealt with when it comes
        var giveUp = Clock.RealTime + LongestFirstSync;
        while (_mobileGameService is { CloudSaveService: { InitialSyncDone: false, Syncing.Value: true } } && Clock.RealTime < giveUp)
            yield return null;
        while (_mobileGameService is { CloudSaveService.WaitForResolveConflict: true })
            yield return After.Seconds(0.2f);

        // the cloud's save was chosen in this very frame: the game is reloading, and what was made from the old save leads nowhere
        if (DIContainer.Application?.Get<SaveGameStorage>() is null)
            yield break;
        _nextSceneHandler.ActivateScene();
        SaveSystem.Disabled = false;
    }
}
