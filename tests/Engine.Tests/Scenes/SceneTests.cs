/*
 * Drives scene changes frame by frame through a TestHost and checks which scene is active, which
 * objects exist and in what order component hooks fire. Scenes.Load and its relatives only place a
 * request; host.Step carries it out, so assertions sit on both sides of a step. Scenes and World
 * are static, which is why each test creates its own host and disposes of it at the end. Define
 * registers a scene whose one root holds two witnesses, and both write into the shared _log.
 */
using System.Collections;

namespace Engine.Tests;

public class SceneTests
{
    private readonly List<string> _log = [];

    /// <summary>
    /// The EarlyWitness is listed second, yet the expected logs have its hooks first, so the tests
    /// would notice if hooks simply followed the order in the list.
    /// </summary>
    private void Define(string name, int number) =>
        Scenes.Define(
            name, number, () => [new SceneObject { Name = name, Components = { new Witness(name, _log), new EarlyWitness(name + "'s flow", _log) } }]);

    [Fact]
    public void Code_after_a_load_runs_in_the_old_scene_and_its_last_hook_comes_before_the_new_ones_first()
    {
        using var host = new TestHost();
        Define("Menu", 1);
        Define("Game", 4);
        host.Load("Menu");
        host.Step();
        // Drops the hooks of Menu's own start, so that the log holds only the change to Game.
        _log.Clear();

        Scenes.Load("Game");
        Assert.Equal("Menu", Scenes.Active);
        Assert.NotNull(World.ByName("Menu"));
        host.Step();

        Assert.Equal("Game", Scenes.Active);
        Assert.True(Scenes.IsLoaded(4) && !Scenes.IsLoaded(1));
        // Going down, each component finishes inactive and destroyed before the next one begins.
        // Coming up, both are created before either becomes active.
        Assert.Equal(
            [
                "Menu's flow inactive", "Menu's flow destroyed", "Menu inactive", "Menu destroyed",
                "Game's flow created", "Game created", "Game's flow active", "Game active",
            ],
            _log);
    }

    [Fact]
    public void A_load_held_back_waits_at_nine_tenths_and_a_plain_load_cancels_it()
    {
        using var host = new TestHost();
        Define("Loader", 0);
        Define("Menu", 1);
        Define("Game", 4);
        host.Load("Loader");

        // With MayActivate false the load stops at 0.9 however many frames pass, and Loader stays
        // the active scene.
        var held = Scenes.LoadInBackground("Game");
        held.MayActivate = false;
        host.Step(3);
        Assert.Equal((0.9f, false, "Loader"), (held.Progress, held.IsDone, Scenes.Active));

        Scenes.Load("Menu");
        host.Step();
        // Releasing the held load after Menu has replaced it must change nothing: Game does not
        // appear, and the operation never reports that it is done.
        held.MayActivate = true;
        host.Step(2);
        Assert.Equal(("Menu", false), (Scenes.Active, held.IsDone));

        var free = Scenes.LoadInBackground("Game");
        host.Step();
        Assert.Equal(("Game", true), (Scenes.Active, free.IsDone));
    }

    /// <summary>A start scene that only leads on, and a screen that is left while the next scene is on its way.</summary>
    [Theory]
    [InlineData("Loader", "created")]
    [InlineData("Menu", "destroyed")]
    public void A_load_asked_for_while_scenes_change_replaces_the_new_scene_when_the_next_frame_ends(string scene, string hook)
    {
        using var host = new TestHost();
        Scenes.Define("Menu", 1, () => [Leads("Menu")]);
        Scenes.Define("Loader", 0, () => [Leads("Loader")]);
        Define("Game", 4);
        host.Load("Menu");

        // The first step swaps Menu for Loader, and during that swap one of the two asks for Game:
        // Loader when created, or Menu when destroyed. The request must not disturb the swap under
        // way, so Loader is active after one step and Game after two.
        Scenes.Load("Loader");
        host.Step();
        Assert.Equal("Loader", Scenes.Active);
        host.Step();

        Assert.Equal("Game", Scenes.Active);
        Assert.False(Scenes.IsLoaded(0));
        Assert.Null(World.ByName("Loader"));

        // Only the witness whose name equals the theory's scene gets the extra action, so one
        // place asks for Game in each run.
        SceneObject Leads(string name)
        {
            var witness = new Witness(name, _log);
            if (name == scene)
                witness.Then[hook] = () => Scenes.Load("Game");
            return new SceneObject { Name = name, Components = { witness } };
        }
    }

    [Fact]
    public void Teardown_reaches_the_earliest_components_of_all_open_scenes_first_and_takes_late_comers_along()
    {
        using var host = new TestHost();
        Define("Game", 4);
        Define("Map", 5);
        Define("Menu", 1);
        host.Load("Game");
        Scenes.LoadInBackground("Map", add: true);
        host.Step(2);
        Assert.Equal("Game", Scenes.Active);
        _log.Clear();
        // Adds an object in the middle of the teardown, when a list of doomed objects made
        // beforehand would miss it.
        World.ByName("Game")!.Get<Witness>()!.Then["inactive"] = () => World.Add(new SceneObject { Name = "Late" });

        Scenes.Load("Menu");
        host.Step();

        // Five entries are enough to show the order: the early witnesses of both Game and Map go
        // down before the ordinary witness of either.
        Assert.Equal(
            ["Game's flow inactive", "Game's flow destroyed", "Map's flow inactive", "Map's flow destroyed", "Game inactive"], _log[..5]);
        Assert.Null(World.ByName("Late"));
    }

    [Fact]
    public void A_kept_root_survives_with_its_routines()
    {
        using var host = new TestHost();
        Define("Menu", 1);
        Define("Game", 4);
        host.Load("Menu");
        var application = World.Add(new SceneObject { Name = "Application", Components = { new Counter() } });
        Scenes.Keep(application);
        var ticks = 0;
        application.Get<Counter>()!.Run(Tick());

        Scenes.Load("Game");
        host.Step(5);

        // The count covers the frame in which Menu gives way to Game, so a routine that paused
        // during the change would fall short of five.
        Assert.Equal(5, ticks);
        Assert.Same(application, World.ByPath("/Application"));

        IEnumerator Tick()
        {
            while (true)
            {
                // Yielding before counting means that the first advance adds nothing; five ticks
                // take six advances.
                yield return null;
                ticks++;
            }
        }
    }

    [Fact]
    public void An_added_scene_is_unloaded_once_and_takes_its_objects_along()
    {
        using var host = new TestHost();
        Define("Game", 4);
        Define("Curse", 6);
        host.Load("Game");
        Scenes.LoadInBackground("Curse", add: true);
        host.Step();

        var unload = Scenes.Unload("Curse");
        // A second request while the first is pending hands back the same operation instead of
        // starting another unload.
        Assert.Same(unload, Scenes.Unload("Curse"));
        Assert.False(unload.IsDone);
        host.Step();

        Assert.True(unload.IsDone);
        Assert.Null(World.ByName("Curse"));
        Assert.NotNull(World.ByName("Game"));
    }
}
