/*
 * Puts a run together: camera, map, windows, hints, cutscenes and the workflow that readies the
 * dungeon. The order of the statements follows what each part needs: the map takes camera and
 * fader, the display takes the notices, the cutscenes take the finished canvases. The workflow
 * prepares the dungeon before the map and the map before the player's character. When it has
 * loaded, the loading hint is handled first and the map step second, and the map's loader can ask
 * whether the hint has been read.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Telemetry;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>A run through a dungeon, from the room it begins or goes on in.</summary>
internal static class RunScene
{
    public static IEnumerable<SceneObject> Build()
    {
        var (fader, camera) = (new ScreenFader(), new RunCamera());
        var map = new RunMap(camera, fader);
        // Kept in a variable because it is needed twice: as a step among the models, and again for
        // its own handler once the whole workflow has loaded.
        var prepareMap = new PrepareMap { _mapController = map.Controller };
        // The way back to the town closes the fader for good, whereas the menu's own loads use a
        // plain Close.
        var town = new LoadScene { Level = GameScenes.MainMenu, FadeIn = fader.CloseForGood };
        // The windows get the load, so that they can lead back to the town. The pause window comes
        // back out, as it is the one given to the step for the close window.
        var (windows, question) = (RunWindows.Build(town, out var pauseWindow), SharedParts.Question(out var dialog));
        var closing = new PlayUISound { Sound = UISoundType.WindowClose };
        var playTime = new AnalyticsCounterTimer { _isPlayTimer = true };
        var hints = HintScreens.InRun(out var hintNotice);
        var gainedPowerUp = GainedPowerUp.Build(out var powerUpNotice);
        // Must follow the hints and the power-up display, whose out parameters bring the two
        // notices shown here.
        var hud = Hud.Build(hintNotice, powerUpNotice);
        var screens = SceneParts.Screens(
        [
            gainedPowerUp,
            .. windows,
            question,
            hints,
            SharedParts.PurchaseBlocker(), // after every window, the hints' included: an opening window takes the last one's place
            SharedParts.Message(),
            SceneParts.TitleFader(fader, isTitled: HandleLoadingHint.IsFirstRun).Holding(DarkPassage.Build(out var passage)),
            HintScreens.WhileLoading(out var loadingHint),
        ]).Translated();
        // Both parts exist only once the screens are built, hence the late assignment. The answer
        // is worked out anew at each call: it is false while the hint is not done, and also while
        // the hint is done but the passage still turns.
        map.Loader._isHintRead = () => loadingHint.Done && !passage.IsTurning;
        // Gets the canvases of the display and of the screens, so both must be built by now. Its
        // own skip hint belongs to neither and is therefore listed separately among the scene's
        // objects.
        var cutscenes = new CutsceneController
        {
            _otherCamera = camera.Camera,
            _UI = [hud.Get<Canvas>()!, screens.Get<Canvas>()!],
            _CutsceneUI = CurseScene.SkipHint(),
        };
        // The cast in OnLoaded is needed because two bare method names cannot be added; as
        // delegates they are called from left to right.
        var workflow = new Workflow
        {
            _automaticStart = true,
            _mergeAppDIContainer = true,
            _modelsComponents =
            [
                new PrepareWindowManager(),
                new PrepareInputManager(),
                new PreparePausables(),
                new PrepareAudioControllers(),
                new PrepareDailyLoginService(),
                new PrepareDungeonQuestService { _activateQuests = true },
                new PreprareDungeon(),
                .. RunEffects.Steps,
                .. FighterFactories.Steps,
                new PrepareMapObjectFactory { _collectibleMapObjects = Pickups.All },
                new PreparePowerUps(),
                new PrepareCurseService(),
                new PrepraceCustceneController { _cutsceneController = cutscenes },
                prepareMap,
                new PreparePlayerCharacter { _lookAtController = camera.Follower },
                new PrepareAltarServices(),
            ],
            _controllersComponents = [new PrepareAllControllers()],
            _viewsComponents =
            [
                new PrepareAllViews(),
                new SetDialogWindow { _dialog = dialog },
                new SetCloseWindow { _closeWindow = pauseWindow },
                new SetOnClosedWindowAction { _playSound = closing },
            ],
            _showViewsComponents = [new ShowAllViews(), new WindowManagerFocusHandler(), new BackButtonHandler { _hearsEarly = true }],
            OnLoaded = (Action)loadingHint.Handle + prepareMap.OnWorkflowLoaded,
        };
        return
        [
            SceneParts.Start(workflow, new PauseController(), new PreloadDICache(), playTime, town, closing, cutscenes),
            camera.Rig,
            map.Object,
            RunEffects.Shots,
            RoomCheer.Build(),
            LeaderStage.Build(),
            hud,
            screens,
            cutscenes._CutsceneUI.Object,
            ItemTip.Build(),
            GainTip.Build(),
            SceneParts.Cursor(),
        ];
    }
}
