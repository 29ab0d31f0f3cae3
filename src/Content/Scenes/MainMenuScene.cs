using Quendal.Core;
using Quendal.Data;

namespace Quendal.Content;

/// <summary>The town: the hero before the gate, and all that is to be done between two runs.</summary>
internal static class MainMenuScene
{
    public static IEnumerable<SceneObject> Build()
    {
        var cover = new Cover();
        var music = new PlayAmbientMusic { _clips = [Songs.Menu] };
        var welcome = new MainMenuOnLoadedHandler { _playAmbientMusic = music, _fader = cover };
        var workflow = new Workflow
        {
            _automaticStart = true,
            _mergeAppDIContainer = true,
            _modelsComponents = [new PrepareWindowManager(), new PrepareInputManager(), new PrepareAudioControllers()],
            _controllersComponents = [new PrepareAllControllers()],
            _viewsComponents = [new PrepareAllViews()],
            _showViewsComponents = [new ShowAllViews(), new WindowManagerFocusHandler(), new BackButtonHandler()],
            OnLoaded = welcome.Handle,
        };
        return
        [
            SceneParts.Start(workflow, music),
            MenuCamera.Build(),
            .. TownGate.Build(),
            SceneParts.Screens(new Node { Name = "Welcome", Components = { welcome } }, SceneParts.Fader(cover)),
        ];
    }
}
