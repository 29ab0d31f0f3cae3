/*
 * Pins down how a scene starts, changes and ends, and how the application's version check and
 * saving behave around it. Each test creates its own TestHost before it touches the static state
 * of Scenes, Clock, Preferences, SaveSystem or the application container, and disposes of it at
 * the end. Where a scene is needed, Stage.Open loads it and plays one frame, then host.Step moves
 * on frame by frame. The nested classes are probes that write to a property or a shared list, so
 * one comparison covers both what happened and in which order.
 */
using System.Collections;
using Quendal.Core;

namespace Game.Tests.Core;

public class StartupTests
{
    [Fact]
    public void A_scene_starts_services_first_then_controllers_then_views()
    {
        using var host = new TestHost();
        // The purse must be in the application container before the scene opens: the workflow
        // merges that container, and both the step and the injected field take their Purse from
        // it.
        DIContainer.Application = new DIContainer();
        DIContainer.Application.Set(new Purse { Coins = 5 });
        var (counter, view) = (new CoinCounter(), new CoinView());
        var other = new CoinCounter { _id = "other" };

        // The step waits two frames before it adds a coin. A counter copies the purse as it
        // initialises, so it reads 5 + 1 = 6 only if controllers wait for the models to finish.
        var workflow = Stage.Open(host,
        [
            new SceneObject { Components = { view, counter }, Children = { new SceneObject() } },
            new SceneObject { Components = { other } },
        ], new Step(services => services.Get<Purse>()!.Coins++, frames: 2));

        // Stage.Open has played a single frame, fewer than the step waits, so the model phase must
        // still be running and no controller may have started.
        Assert.Equal(WorkflowState.ModelInitializing, workflow.State);
        Assert.False(counter.IsInitialized);
        host.Step(3);

        Assert.Equal(WorkflowState.Done, workflow.State);
        Assert.Equal(1, workflow.LoadingProgress.Value, 0.001f);
        Assert.Equal(6, counter.Coins.Value);
        Assert.Same(other, counter.Neighbour);
        Assert.Equal("6", view.Text);
    }

    [Fact]
    public void A_step_that_fails_is_named_leaves_the_scene_in_its_phase_and_ends_the_game()
    {
        using var host = new TestHost();
        // The step has no frames to wait and may throw while Stage.Open plays its frame, so both
        // expectations are registered before the scene opens.
        host.ExpectError("(Step, routine)");
        host.ExpectError(": no purse");
        var loaded = 0;
        var workflow = Stage.Open(host, [], new Step(_ => throw new InvalidOperationException("no purse")));
        workflow.OnLoaded += () => loaded++;
        host.Step(5);

        Assert.Equal(WorkflowState.ModelInitializing, workflow.State);
        Assert.Equal((0, 1), (loaded, Host.ExitCode));
    }

    [Fact]
    public void Screens_end_with_their_scene_the_last_first_and_hide_nothing()
    {
        using var host = new TestHost();
        List<string> log = [];
        Stage.Open(host, [.. "ab".Select(name => new Node { Components = { new Mourner(name.ToString(), log) }, Children = { new SceneObject() } })]);
        // Drops whatever the opening wrote, so that the log holds only what unloading the scene
        // causes.
        log.Clear();

        Scenes.Define("Next", 8, () => []);
        host.Load("Next");
        // Comparing the whole list also rules out "hidden" entries, which a Mourner would write if
        // its view were hidden before it ends.
        Assert.Equal(["b ended", "a ended"], log);
    }

    [Fact]
    public void A_view_made_later_sets_itself_up_and_is_in_no_locator()
    {
        using var host = new TestHost();
        var workflow = Stage.Open(host, []);
        host.Step();
        var late = new Page { _id = "late" };
        World.Add(new SceneObject { Components = { late }, Children = { new SceneObject { Active = false } } });

        Assert.Null(workflow.ViewLocator.Get<Page>("late"));
        // Switching the object off hides the view without ending it; otherwise "ended" would stand
        // in the list below.
        late.Object.Active = false;
        Assert.Equal(["initialised", "shown", "hidden"], late.Happened);
    }

    [Fact]
    public void Found_by_exact_class_or_else_by_the_first_subclass_with_the_identifier()
    {
        using var host = new TestHost();
        var locator = new ViewLocator();
        var derived = Loose(new OtherCoinView { _id = "x" });
        locator.Register(derived);
        Assert.Same(derived, locator.Get<CoinView>("x"));

        locator.Register(Loose(new CoinView { _id = "y" }));
        // The subclass with "x" is still registered, but now that CoinView has an entry of its own
        // class, only such entries are searched, and theirs is "y".
        Assert.Null(locator.Get<CoinView>("x"));

        // Puts the view on an object that is not handed to World, and returns the same instance so
        // that it can be registered in one expression.
        static T Loose<T>(T view) where T : BaseView
        {
            new SceneObject().Components.Add(view);
            return view;
        }
    }

    [Fact]
    public void A_singleton_is_made_once_and_comes_back_only_with_a_new_component()
    {
        using var host = new TestHost();
        var made = PauseController.Instance;
        Assert.Equal("PauseController", made.Object.Name);
        made.Object.Destroy();
        host.Step();
        Assert.False(PauseController.IsCreated);
        // Reading Instance created the controller the first time, but after its destruction the
        // same read gives null instead of a new one.
        Assert.Null(PauseController.Instance);

        var next = World.Add(new SceneObject()).Add<PauseController>();
        World.Add(new SceneObject()).Add<PauseController>();
        // The component added first stays the instance; a second one does not replace it.
        Assert.Same(next, PauseController.Instance);
    }

    [Fact]
    public void A_scene_changes_once_the_fade_covers_it_also_while_the_game_stands_still()
    {
        using var host = new TestHost();
        Scenes.Define("Next", 8, () => []);
        var covered = 0;
        var load = new LoadScene { Level = "Next", FadeIn = () => covered++, _loadOnStart = true };
        Stage.Open(host, [new Node { Components = { load } }]);
        Clock.Scale = 0;
        // With the clock's scale at 0 the fade still advances: after 45 frames it has been started
        // once but the old scene stands, and within ten more the scene changes. The fade therefore
        // cannot run on scaled time.
        host.Step(45);
        Assert.Equal(("Stage", 1), (Scenes.Active, covered));
        host.Step(10);
        Assert.Equal("Next", Scenes.Active);
    }

    [Fact]
    public void An_update_is_noticed_once()
    {
        using var host = new TestHost();
        Assert.Equal("", Start("1.4"));
        Assert.Equal("1.4>1.5", Start("1.5"));
        Assert.Equal("", Start("1.5"));
        // A stored text that is no version must not stop the start: Start still expects one
        // initialisation and the new version written over the damaged text.
        Preferences.Set(TestApp.APP_VERSION_KEY, "damaged");
        Assert.Equal("", Start("1.6"));

        // Plays one run of the game with the given version. Current is set before the component is
        // added, because AppVersion reads it, and OnInitialized is hooked before the first frame
        // so that the call is counted.
        string Start(string version)
        {
            host.Restart();
            TestApp.Current = Version.Parse(version);
            var app = World.Add(new SceneObject()).Add<TestApp>();
            var initialised = 0;
            app.OnInitialized = () => initialised++;
            host.Step(3);
            Assert.Equal((1, version), (initialised, Preferences.Text(TestApp.APP_VERSION_KEY)));
            Assert.Same(app.DIContainer, DIContainer.Application);
            return app.Updated;
        }
    }

    [Fact]
    public void Everyone_who_keeps_progress_is_asked_in_turn_and_once_for_what_belongs_together()
    {
        using var host = new TestHost();
        World.Add(new SceneObject()).Add<SaveSystem>();
        List<string> log = [];
        var (first, second) = (new Keeper("first", log), new Keeper("second", log));
        SaveSystem.Register(first);
        SaveSystem.Register(second);

        SaveSystem.Save(true);
        SaveSystem.Unregister(first);
        // Saves asked for inside are held back until the outermost action ends and then merged
        // into one. Save() and the nested Save(true) give a single "second True", written after
        // "paid and handed out".
        SaveSystem.SaveTogether(() =>
        {
            SaveSystem.Save();
            SaveSystem.SaveTogether(() => SaveSystem.Save(true));
            log.Add("paid and handed out");
        });
        // Logs "second False", which shows that the cloud request of the merged save does not
        // linger.
        SaveSystem.Save();
        SaveSystem.Disabled = true;
        SaveSystem.Save();
        Assert.Equal(["first True", "second True", "paid and handed out", "second True", "second False"], log);
    }

    private sealed class Purse
    {
        public int Coins { get; set; }
    }

    private sealed class CoinCounter : BaseController
    {
        [Inject] internal Purse _purse = null!;

        [Controller("other")] public CoinCounter? Neighbour { get; set; }

        public ObservableProperty<int> Coins { get; } = new();

        /// <summary>
        /// Copies the number once and does not follow the purse, so the value tells what the purse
        /// held when the controller started.
        /// </summary>
        protected override void Initialize() => Coins.Value = _purse.Coins;

        protected override void Deinitialize() { }
    }

    private class CoinView : BaseView
    {
        [Controller(localTransform: true)] internal CoinCounter _controller = null!;

        public string Text { get; private set; } = "";

        protected override void Initialize() => _controller.Coins.OnValueChanged += Write;

        protected override void Deinitialize() => _controller.Coins.OnValueChanged -= Write;

        /// <summary>
        /// The counter got its number before this view subscribed, so the current value is written
        /// here; the subscription only brings later changes.
        /// </summary>
        protected override void Showed()
        {
            base.Showed();
            Write(_controller.Coins.Value);
        }

        private void Write(int coins) => Text = $"{coins}";
    }

    private sealed class OtherCoinView : CoinView;

    private sealed class Mourner(string name, List<string> log) : BaseView
    {
        protected override void Initialize() { }

        protected override void Deinitialize() => log.Add($"{name} ended");

        protected override void Hiden() => log.Add($"{name} hidden");
    }

    private sealed class TestApp : App<TestApp>
    {
        public static Version Current { get; set; } = new();

        public override Version AppVersion => Current;

        public string Updated { get; private set; } = "";

        /// <summary>
        /// Not an iterator itself, so Updated is set as soon as the method is called and not when
        /// the routine first advances. The base routine gets onCompleted passed on.
        /// </summary>
        protected override IEnumerator AppVersionChanged(Version previous, Version actual, Action? onCompleted)
        {
            Updated = $"{previous}>{actual}";
            return base.AppVersionChanged(previous, actual, onCompleted);
        }
    }

    private sealed class Keeper(string name, List<string> log) : ISaveable
    {
        public void Save(bool invokeCloudSave) => log.Add($"{name} {invokeCloudSave}");
    }
}
