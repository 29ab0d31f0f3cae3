using Quendal.Core;
using Quendal.Data;

namespace Quendal.Content;

/// <summary>Reads the data and the player's progress and makes every service that outlives a scene. A reload of the game comes back here.</summary>
internal static class LoaderScene
{
    public static IEnumerable<SceneObject> Build()
    {
        var next = new LoaderNextSceneHandler { _menuScene = GameScenes.MainMenu, _gameScene = GameScenes.Run };
        var saving = new LoaderOnLoadedHandler { _nextSceneHandler = next };
        var workflow = new Workflow
        {
            _automaticStart = true,
            _mergeAppDIContainer = true,
            _modelsComponents =
            [
                new SeedDice(),
                new PrepareWindowManager(),
                new PrepareLocalization(),
                new PrepareQuendalRemoteConfig(),
                new ShowProgress(),
                new PrepareGameDesignDatabase(),
                new CheckShippedFiles(),
                new ShowProgress(),
                new PrepareSaveGameStorage(),
                .. ServiceSteps.All(),
                new PrepareAudioControllers(),
            ],
            _controllersComponents = [new PrepareAllControllers()],
            _viewsComponents = [new PrepareAllViews()],
            _showViewsComponents = [new ShowAllViews(), next],
            OnStart = saving.HandleLoadingStart,
            OnLoaded = saving.HandleLoadingEnd,
        };
        return [SceneParts.Start(workflow), SceneParts.Screens(SceneParts.Splash(Progress()), new Node { Name = "Loading", Components = { saving } })];
    }

    private static Node Progress()
    {
        var filling = Kit.Layer(Shapes.Bar(Tones.Main), Color.White, 5);
        var slider = new Slider { Bar = filling, Interactable = false };
        return new Node
        {
            Name = "Progress",
            Components =
            {
                Kit.Layer(Shapes.Pill, Tones.Edge), Kit.Layer(Shapes.Pill, Tones.Inset, 5), filling, slider, new WorkflowProgressBar { _slider = slider },
            },
        }.Sized(560, 30).At(Anchor.Center, 0, -140);
    }
}
