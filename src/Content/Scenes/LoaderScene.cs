/*
 * Builds the start-up scene as a list of scene objects around one workflow. Build first creates
 * the handlers that are needed in more than one place, then lists them as workflow steps or
 * subscribes them to the workflow's events, and last puts the finished parts into the scene tree.
 * The steps are only constructed here; their work waits until the workflow, which starts by
 * itself, runs them in the order of the lists.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Online;
using Quendal.Telemetry;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Reads the data and the player's progress and makes every service that outlives a scene. A reload of the game comes back here.</summary>
internal static class LoaderScene
{
    public static IEnumerable<SceneObject> Build()
    {
        // One instance serves twice: as the last of the show steps, and inside the saving handler
        // below. It knows both scenes that can follow, the menu and a run.
        var next = new LoaderNextSceneHandler { _menuScene = GameScenes.MainMenu, _gameScene = GameScenes.Run };
        var saving = new LoaderOnLoadedHandler { _nextSceneHandler = next };
        var time = new LoaderLoadingTimeMeasure();
        var analytics = new PrepareAnalyticsPlatform();
        var question = SharedParts.Question(out var dialog);
        var workflow = new Workflow
        {
            _automaticStart = true,
            _mergeAppDIContainer = true,
            _modelsComponents =
            [
                new SeedDice(),
                new PrepareWindowManager(),
                new PrepareInputManager(),
                analytics,
                new PrepareLocalization(),
                new PrepareQuendalRemoteConfig(),
                new ShowProgress(),
                new PrepareGameDesignDatabase(),
                new CheckShippedFiles(),
                new ShowProgress(),
                new PrepareMobileGameService { _timeSaveKey = "SaveSummary", _dataSaveKey = "SaveData", _resolveConflict = CloudSaveConflictDialog.Ask },
                new PrepareSaveGameStorage(),
                .. ServiceSteps.All(),
                new WorkflowLogAnalyticsEvent { _event = "Loading_Services_Completed" },
                new PrepareAudioControllers(),
            ],
            _controllersComponents = [new PrepareAllControllers()],
            _viewsComponents = [new PrepareAllViews(), new SetDialogWindow { _dialog = dialog }],
            _showViewsComponents = [new ShowAllViews(), new WindowManagerFocusHandler(), next],
        };
        workflow.OnStart += saving.HandleLoadingStart;
        workflow.OnStart += time.HandleLoadingStarted;
        // Handlers of an event run in the order they were added, so analytics is initialised
        // before the loading time is closed, and the saving handler has its turn last.
        workflow.OnLoaded += analytics.InitializeAnalytics;
        workflow.OnLoaded += time.HandleLoadingEnded;
        workflow.OnLoaded += saving.HandleLoadingEnd;
        return
        [
            SceneParts.Start(workflow),
            SceneParts.Screens(
                SceneParts.Splash(Progress()),
                new Node { Name = "Loading", Components = { saving, time } },
                CloudWindows.Conflict(),
                question).Translated(),
            SceneParts.Cursor(),
        ];
    }

    private static Node Progress()
    {
        var filling = Kit.Layer(Shapes.Bar(Tones.Main), Color.White, 5);
        // The slider works on the very layer that is listed as a component below, so both must
        // stay the same instance. It takes no input: only the workflow's progress moves it.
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
