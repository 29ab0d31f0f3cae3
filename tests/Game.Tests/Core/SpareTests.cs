/*
 * Exercises separate helpers of the core one by one: back button watchers, injection, texture
 * storage, platform switches, view shutdown, font checks and stick input. All tests share the
 * shape of one host per instance, which xUnit creates for each case and disposes afterwards. Place
 * puts a lone component into the world, while tests that need windows or workflow steps use
 * Stage.Open.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.UI;

namespace Game.Tests.Core;

/// <summary>What the core offers and no scene of the game uses at present.</summary>
public sealed class SpareTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly Page _page = new();

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData("nobody", false)]
    [InlineData("the focus manager", false)]
    [InlineData("the window handler", true)]
    public void Escape_is_watched_by(string watcher, bool closesAForcedChoice)
    {
        var forced = new Node { Components = { new WindowView { _id = "Choice", IgnoreBackButton = true } } };
        var windows = Stage.Open(_host, [Stage.Window("Shop", _page), forced]).DIContainer.Get<WindowManager>()!;
        // Set in every case, so that exactly the named watcher listens, or none for "nobody".
        FocusManager.Instance._useInternalFocusCloser = watcher == "the focus manager";
        if (watcher == "the window handler")
            Place(new BackButtonCloseWindowHandler()).Initialize();

        // The focus manager respects IgnoreBackButton and leaves Choice open; the window handler
        // closes it all the same.
        Assert.Equal((watcher != "nobody", closesAForcedChoice), (IsClosed("Shop"), IsClosed("Choice")));

        bool IsClosed(string window)
        {
            // Open closes whatever had the focus, so a Shop that Escape did not close cannot
            // disturb the check of Choice.
            windows.Open(window);
            _host.Press(Key.Escape);
            return windows.FocusedWindow is null;
        }
    }

    [Fact]
    public void One_property_is_copied_by_its_name_or_set_directly()
    {
        var target = new ProductData();

        // Only the named property is copied: IconID stays 0 although the source holds 8.
        DI.Inject(target, new HeroBonusData { ID = 7, IconID = 8 }, nameof(ProductData.ID));
        // Nothing is asserted about DBID; the call only has to pass without an exception.
        DI.Inject(target, new HeroBonusData(), nameof(ProductData.DBID));
        DI.Inject(target, typeof(ProductData).GetProperty(nameof(ProductData.Title))!, "Coins");

        Assert.Equal((7, 0, "Coins"), (target.ID, target.IconID, target.Title));
    }

    [Fact]
    public void Edits_of_a_storage_keep_its_order_and_count_from_its_next_initialisation()
    {
        var (missing, added) = (new Texture(1, 1), new Texture(2, 2));
        var storage = new TextureStorage { MissingObject = missing, [7] = new(7, 7), [3] = new(3, 3), [9] = new(9, 9) };

        storage.Add(5, added);
        storage.Remove(9);
        // Removing a key that is not there must do nothing.
        storage.Remove(4);

        Assert.Equal([3, 5, 7], storage.Keys);
        // Keys show the edits at once, but Get still answers from the last initialisation: 5 is
        // missing and 9 is still found, known by its width. Initialize brings both up to date.
        Assert.Equal((missing, 9), (storage.Get(5), storage.Get(9)!.Width));
        storage.Initialize();
        Assert.Equal((added, missing), (storage.Get(5), storage.Get(9)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_belongs_to_a_platform_is_switched_on_only_there(bool isListed)
    {
        var (target, behaviour) = (new SceneObject { Active = false }, new CloseAction { Enabled = false });

        Place(new EnableOnPlatform
        {
            _platforms = [.. Enum.GetValues<Platform>().Where(platform => platform == Host.Platform == isListed)],
            _targets = [target],
            _behaviours = [behaviour],
        });

        Assert.Equal((isListed, isListed), (target.Active, behaviour.Enabled));
    }

    [Fact]
    public void A_view_that_no_locator_knows_is_taken_down_with_all_others_and_only_once()
    {
        Stage.Open(_host, []);
        // The page is added after the stage has opened and not through it, so no locator has
        // registered it.
        World.ByName("Canvas")!.Children.Add(new Node { Components = { _page } });

        Place(new DeinitializeAllViews()).Object.Destroy();
        _host.Step();
        Assert.Contains("ended", _page.Happened);

        _page.Object.Destroy();
        // Destroying the page must not end it a second time; each Destroy is followed by a step
        // before the result is read.
        _host.Step();
        Assert.Single(_page.Happened, "ended");
    }

    [Fact]
    public void Every_tenth_click_clears_the_screen()
    {
        var (image, panel) = (new Image { Color = Color.White }, new SceneObject());
        var gesture = new HideUI { _images = [image], _objects = [panel] };
        List<int> clearedAt = [];

        for (var click = 1; click <= 25; click++)
        {
            gesture.Click();
            if (!panel.Active)
                clearedAt.Add(click);
            // Shown again after every click, so that the next clearing can be noticed. The image
            // is not reset and stays transparent.
            panel.Active = true;
        }

        Assert.Equal([10, 20], clearedAt);
        Assert.Equal(0, image.Color.A);
    }

    [Fact]
    public void A_label_with_a_pen_that_is_not_allowed_is_named()
    {
        var checker = new FontChecker { _validFonts = [new Font("bold", 10)] };
        // The stray label is inactive, and the check must find it nonetheless. The active Kit.Text
        // label passes, which leaves a single complaint.
        var stray = new Node { Name = "Stray", Active = false, Components = { new Label { Font = new Font("regular", 30) } } };
        World.Add(new Node { Components = { checker, Kit.Text() }, Children = { stray } });
        _host.ExpectError("Stray");

        checker.Check();

        Assert.Single(_host.Lines, line => line.Contains("Invalid font detected"));
    }

    [Fact]
    public void A_stick_on_the_screen_steers_and_is_heard_once_more_when_it_is_let_go()
    {
        var steering = Place(new VirtualAxisDirectionInput());
        List<(Vector2, float)> heard = [];
        steering.OnInputChanged += () => heard.Add((steering.Direction, steering.Intensity));

        Input.SetAxis("VerticalVirtualJoystick", -0.5f);
        _host.Step();
        Input.SetAxis("VerticalVirtualJoystick", 0);
        // Three steps at rest give one event, not three: the return to zero is told once and then
        // there is silence.
        _host.Step(3);

        Assert.Equal([(-Vector2.UnitY, 0.5f), (default, 0)], heard);
    }

    [Fact]
    public void The_stick_on_the_screen_follows_the_thumb_unless_the_player_has_fixed_it()
    {
        var stick = new ScreenStick { FollowsTouch = true };
        Stage.Open(_host, [new Node { Components = { new AppSettings(), new AppSettingsController { _joystick = stick } } }]);
        // The stick began with FollowsTouch on; the controller has switched it off because
        // FixedJoystick is on by default.
        Assert.False(stick.FollowsTouch);

        AppSettings.Instance.FixedJoystick.Value = false;
        Assert.True(stick.FollowsTouch);
    }

    [Fact]
    public void The_step_after_the_map_scene_finds_that_scene_there()
    {
        Scenes.Define("Map", 8, () => [new SceneObject { Name = "Map" }]);
        // Null means that the last step has not run yet, which Until waits for; false would mean
        // that it ran and did not find the scene.
        bool? isThere = null;

        Stage.Open(_host, [], new PrepareWorldMap { _mapScene = "Map" }, new Step(_ => isThere = World.ByName("Map") is not null));
        _host.Until(() => isThere is not null);

        // The map scene is loaded beside the stage, which stays the active one.
        Assert.Equal((true, "Stage"), (isThere, Scenes.Active));
    }

    private static T Place<T>(T component) where T : Component
    {
        World.Add(new SceneObject { Components = { component } });
        return component;
    }
}
