using Quendal.Core;

namespace Quendal.Data;

/// <summary>Nothing is saved while the loader builds the services: a half-built state would overwrite the player's progress.</summary>
internal sealed class LoaderOnLoadedHandler : BaseController
{
    internal required LoaderNextSceneHandler _nextSceneHandler;

    public void HandleLoadingStart() => SaveSystem.Disabled = true;

    public void HandleLoadingEnd()
    {
        _nextSceneHandler.ActivateScene();
        SaveSystem.Disabled = false;
    }
}
