/*
 * Puts the town together: the stage before the gate, the people, the pages with their buttons, the
 * windows, and the workflow that readies them. Build makes the shared controllers first, because
 * most of them are handed to one another before they are placed in the tree. When the workflow has
 * loaded, it calls the welcome handler, which holds the music, the fader, the way into a run and
 * the first sight of a new lamp. From there the player leaves through one of two scene loads, both
 * of which close the same fader.
 */
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Telemetry;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The town: the hero before the gate, and all that is to be done between two runs.</summary>
internal static class MainMenuScene
{
    public static IEnumerable<SceneObject> Build()
    {
        // The welcome handler, both scene loads and the title fader at the end of the screens
        // share this cover. With a second one, a load would close a curtain that is not in the
        // scene.
        var cover = new ScreenFader();
        var (music, playSound) = (new PlayAmbientMusic { _clips = [Songs.Menu] }, new PlayUISound { Sound = UISoundType.Play });
        var closing = new PlayUISound { Sound = UISoundType.WindowClose };
        var game = new LoadScene { Level = GameScenes.Run, FadeIn = () => cover.Close() };
        var again = new LoadScene { Level = GameScenes.MainMenu, FadeIn = () => cover.Close() };
        var welcome = new MainMenuOnLoadedHandler { _loadGameScene = game, _playAmbientMusic = music, _fader = cover, _isQuiet = !GuildNotices.AreOn };
        // Each call gives a node for the screens and, through its out parameter, the window inside
        // it. The node must be placed below and the window given to its workflow step, or the step
        // would hold a window that is nowhere in the scene.
        var (question, quit) = (SharedParts.Question(out var dialog), SharedParts.Quit(out var quitWindow));
        var hero = new StandingHero();
        var render = new HeroUIRenderController();
        var (people, lights, townFade, purseFade) = (new TownPeople(), new TownLights(), new FadeGroup(), new FadeGroup());
        var feast = new TownFeast { Hero = hero, People = people.Bodies };
        // The two fade groups are attached to the town's pages and to the purse, so the moment can
        // hide exactly these. The speech bubble stands outside both and stays readable while the
        // buttons are gone.
        var newLamp = new NewLampMoment
        {
            Lights = lights,
            Feast = feast,
            Answer = people.Answer,
            IsSpeaking = () => people.IsSpeaking,
            Screens = [townFade, purseFade],
        };
        var clearView = new ClearView { Greeter = welcome, Town = townFade, Purse = purseFade };
        // Set only here because the welcome handler is made before the moment it has to start.
        // Begin gives null on an ordinary visit, with neither a new lamp nor a feast.
        welcome._firstSight = newLamp.Begin;
        // Pages and windows are built before the scene list, since the tutorials at its end take
        // both of them as well.
        var town = TownPages.Build(WorldPage.Build(game, playSound, people));
        var windows = TownWindows.Build();
        var workflow = new Workflow
        {
            _automaticStart = true,
            _mergeAppDIContainer = true,
            _modelsComponents =
            [
                new SeedDice(),
                new PrepareWindowManager(),
                new PrepareInputManager(),
                new PrepareDailyLoginService(),
                new PrepareTownPlaces(),
                new PrepareStoryTeller(),
                new PrepareAudioControllers(),
                .. FighterFactories.HeroSteps,
            ],
            _controllersComponents = [new PrepareAllControllers()],
            _viewsComponents =
            [
                new PrepareAllViews(),
                new SetDialogWindow { _dialog = dialog },
                new SetCloseWindow { _closeWindow = quitWindow },
                new SetOnClosedWindowAction { _playSound = closing },
            ],
            _showViewsComponents = [new ShowAllViews(), new WindowManagerFocusHandler(), new BackButtonHandler()],
            OnLoaded = welcome.Handle,
        };
        return
        [
            SceneParts.Start(workflow, music, playSound, closing, game, new AnalyticsCounterTimer { _isMenuTimer = true }),
            MenuCamera.Build(),
            .. TownGate.Build(hero),
            .. TownTrophies.Build(),
            .. lights.Build(),
            .. people.Bodies,
            feast.Build(),
            SceneParts.Screens(
            [
                new Node { Name = "Welcome", Components = { welcome, newLamp, clearView, new LateDeliveryController(), new MorningController() } },
                new Node { Name = "Again", Components = { again, new TownWithNotices { _again = again }, new TownOfToday() } },
                Parts.Part("Hero at the gate", [render, .. hero.ShownBy(render, isSelectedHero: true)]),
                Kit.Box(town).Over().With(townFade),
                people.Bubble,
                .. windows,
                question,
                quit,
                Kit.Box(TownBar.Purse()).Over().With(purseFade),
                SharedParts.PurchaseBlocker(),
                TownTutorials.Build(town, windows),
                SharedParts.Message(),
                SceneParts.TitleFader(cover),
            ]).Translated(),
            ItemTip.Build(),
            GainTip.Build(),
            SceneParts.Cursor(),
        ];
    }
}
