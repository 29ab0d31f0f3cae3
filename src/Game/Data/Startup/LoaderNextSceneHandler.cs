using System.Collections;
using Quendal.Core;

namespace Quendal.Data;

/// <summary>Decides where the loader leads, and loads that scene behind it. It waits there for <see cref="ActivateScene"/>.</summary>
internal sealed class LoaderNextSceneHandler : BaseWorkflowComponent
{
    internal required string _menuScene;

    private SceneLoad? _load;

    public override IEnumerator IE_Execute()
    {
        _load = Scenes.LoadInBackground(_menuScene);
        _load.MayActivate = false;
        while (_load.Progress < 0.9f)
            yield return null;
    }

    public void ActivateScene()
    {
        if (_load is { } load)
            load.MayActivate = true;
    }
}
