/*
 * Plays a small game from start to restart through clicks and key presses, and checks its labels
 * and its clock. The scene First holds the lasting application object and a loader that goes on to
 * Town, where a workflow prepares texts, purse and windows before controllers and views. A
 * purchase travels from the shop's button to the purse, from there to the hooked controller and on
 * to the label. The scene builders store the labels and buttons in fields, which the test then
 * reads and clicks.
 */
using System.Collections;
using Quendal.Core;
using Quendal.UI;

namespace Game.Tests.Core;

/// <summary>A game with one service, one counter and two windows, put together as the real scenes are.</summary>
public class WholeGameTests
{
    /// <summary>
    /// Filled while Town is built, so they are usable only after Start, and a second Start points
    /// them at the nodes of the new run.
    /// </summary>
    private Label _coins = null!, _language = null!;
    private Node _buy = null!, _openShop = null!, _openSettings = null!, _czech = null!;

    /// <summary>
    /// Looked up at each call, because the buttons are built before the workflow has made its
    /// window manager, and a restart brings another one.
    /// </summary>
    private static WindowManager Windows => Workflow.Instance.DIContainer.Get<WindowManager>()!;

    [Fact]
    public void It_starts_is_played_paused_and_remembers_its_settings()
    {
        using var host = new TestHost();
        Start(host);
        Assert.Equal(("5", "Language"), (_coins.Text, _language.Text));

        host.Click(_openShop);
        Assert.Equal(0, Clock.Scale);
        host.Click(_buy);
        Assert.Equal("2", _coins.Text);

        host.Click(_openSettings);
        host.Click(_czech);
        Assert.Equal("Jazyk", _language.Text);

        // A key press is sent only once the guard is down, after the clicks that opened and used
        // the settings.
        host.Until(() => !KeyGuard.IsUp);
        host.Press(Key.Escape);
        // Settings was opened on top of the shop without closing it. The first Escape leaves one
        // window open and the clock at 0; the second lets it run again.
        Assert.Equal(0, Clock.Scale);
        host.Press(Key.Escape);
        Assert.Equal(1, Clock.Scale);

        host.Restart();
        Start(host);
        // The purse is made anew with 5 coins in each run, while the chosen language has been
        // stored.
        Assert.Equal(("5", "Jazyk"), (_coins.Text, _language.Text));
    }

    /// <summary>
    /// Loads First and lets its loader move on to Town, waiting on the workflow's state instead of
    /// a fixed number of frames. It is called again after a restart, so it defines both scenes
    /// itself.
    /// </summary>
    private void Start(TestHost host)
    {
        Scenes.Define("First", 0, () => [Application(), new SceneObject { Components = { new LoadScene { Level = "Town", _loadOnStart = true } } }]);
        Scenes.Define("Town", 1, Town);
        host.Load("First");
        host.Until(() => Workflow.IsCreated && Workflow.Instance.State == WorkflowState.Done);
        host.Step();
    }

    private static SceneObject Application() => new() { Name = "Application", Components = { new Sample(), new AppSettings(), new SaveSystem() } };

    private IEnumerable<SceneObject> Town()
    {
        // The purse has to be set by a model step, since PurseController and ShopView have it
        // injected later on.
        var workflow = new Workflow
        {
            _automaticStart = true,
            _mergeAppDIContainer = true,
            _modelsComponents = [new PrepareTexts(), new PreparePurse(), new PrepareWindowManager(), new PrepareInputManager(), new PreparePausables()],
            _controllersComponents = [new PrepareAllControllers()],
            _viewsComponents = [new PrepareAllViews()],
            _showViewsComponents = [new ShowAllViews(), new WindowManagerFocusHandler(), new BackButtonHandler()],
        };
        return
        [
            new SceneObject { Name = "Workflow", Components = { workflow, workflow.Steps, new FocusManager { _useInternalFocusCloser = false } } },
            new Node { Name = "Canvas", Components = { new Canvas() }, Children = { CoinCounter(), Shop(), Settings() } },
        ];
    }

    private Node CoinCounter()
    {
        (_coins, _language) = (Kit.Text(), Kit.Text());
        _openShop = Kit.Button(() => Windows.Open("Shop"), 0, 200);
        return new Node
        {
            Components = { new PurseController(), new IntValueView { _value = _coins } },
            Children =
            {
                Kit.Content(new Node { Components = { _coins } }, new Node { Components = { _language, new LocalizeText { _locID = "language" } } }, _openShop),
            },
        };
    }

    private Node Shop()
    {
        // The same instance is both the view of the window and the target of the button, so the
        // click reaches the injected purse.
        var shop = new ShopView();
        _buy = Kit.Button(shop.UI_Buy, 200);
        _openSettings = Kit.Button(() => Windows.OpenWithouthCloseFocussed("Settings"), -200);
        return Window("Shop", shop, _buy, _openSettings);
    }

    private Node Settings()
    {
        _czech = Kit.Button(() => AppSettings.Instance.Language.Value = 7, 0, -200);
        return Window("Settings", new Page(), _czech);
    }

    private static Node Window(string id, BaseView view, params SceneObject[] parts)
    {
        var content = Kit.Content(parts);
        // Content starts inactive, which leaves the window closed until the manager opens it by
        // its id.
        content.Active = false;
        return new Node { Name = id, Components = { new WindowView { _id = id, Views = [view] }, view }, Children = { content } };
    }

    private sealed class Sample : App<Sample>
    {
        public override Version AppVersion => new(1, 0);

        protected override void WhenCreated()
        {
            base.WhenCreated();
            // Keeps the application object when First gives way to Town.
            Scenes.Keep(Object);
        }
    }

    private sealed class Purse
    {
        public ObservableProperty<int> Coins { get; } = new() { Value = 5 };
    }

    private sealed class PreparePurse : BaseWorkflowComponent
    {
        public override IEnumerator IE_Execute()
        {
            yield return null;
            Workflow.DIContainer.Set(new Purse(), copyToApplicationContainer: true);
        }
    }

    private sealed class PrepareTexts : BaseWorkflowComponent
    {
        public override IEnumerator IE_Execute()
        {
            PrepareLocalization.Load("ID\ten\tcs\nlanguage\tLanguage\tJazyk");
            // Makes the method an iterator although it has nothing to wait for.
            yield break;
        }
    }

    private sealed class PurseController : IntValueController
    {
        [Inject] internal Purse _purse = null!;

        protected override void Initialize()
        {
            // Takes over the present number before hooking, so that the label starts at 5 and not
            // only after the first purchase.
            Value.Value = _purse.Coins.Value;
            Value.HookTo(_purse.Coins);
        }

        protected override void Deinitialize() => Value.UnhookFrom(_purse.Coins);
    }

    private sealed class ShopView : BaseView
    {
        [Inject] internal Purse _purse = null!;

        public void UI_Buy() => _purse.Coins.Value -= 3;
    }
}
