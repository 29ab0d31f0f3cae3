/*
 * Plays the real dungeons through the whole game: Enter goes from the loader by way of the main
 * menu into a run and waits until the first room is ready. From there the tests clear rooms and
 * take doors with Shortcut, or steer the hero and the mouse themselves. Services are fetched anew
 * from the current Workflow on each use, since loading a scene or restarting the host puts others
 * in their place.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Dungeon;

/// <summary>The real dungeons with their real creatures, from the loader on.</summary>
public class CampaignTests
{
    private static MapDataModule Map => Workflow.Instance.DIContainer.Get<MapDataModule>()!;

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(2, false)]
    [InlineData(5, false)]
    [InlineData(6, true)]
    [InlineData(1000, true)]
    [InlineData(1001, true)]
    [InlineData(1002, true)]
    public void Whoever_strikes_down_everybody_gets_through_to_the_end(int dungeon, bool left)
    {
        // Each dungeon has its own fixed seed, so that a failure can be repeated.
        using var host = new TestHost(seed: dungeon);
        Enter(host, dungeon);
        var isFinished = false;
        MapEventsModule.OnMapFinished += () => isFinished = true;
        World.First<PlayerCharacter>()!.Harden(); // he stands where he came in, whatever falls there
        Shortcut.ReachLastRoom(host, left);
        Shortcut.ClearRoom(host);
        host.Until(() => isFinished, limit: 20); // he stands still, which leads home, too
        Assert.Equal(Map.GetLastRoomIndex, Map.CurrentRoomIndex);
    }

    [Fact]
    public void A_run_goes_on_where_the_window_was_closed()
    {
        using var host = new TestHost();
        Enter(host, dungeon: 2);
        Shortcut.LeaveRoom(host, left: false);
        Shortcut.ClearRoom(host);
        Health().Value = 40; // whatever lies on his way to the door does not heal all of that
        Shortcut.TakeDoor(host, left: true);
        // Taken right behind the door, where the run is saved. What happens after this must not
        // show once the game has been restarted.
        var atTheDoor = (Map.CurrentRoomID, Health().Value, Creatures());
        // If he were at full health or dead here, a run that wrongly came back with full or no
        // health could pass for the saved one.
        Assert.InRange(Health().Value, 1, Health().MaxValue - 1);

        // the fight begins again, so it gives back what it has taken
        Health().Value -= 30;
        host.Step(50);
        host.CloseWindow();
        host.Restart();
        // Without a dungeon no new save is written, so the game finds the one that the closed
        // window left behind.
        Enter(host);
        Assert.Equal(atTheDoor, (Map.CurrentRoomID, Health().Value, Creatures()));

        static Trait Health() => Workflow.Instance.DIContainer.Get<AttributesModule>(DIConstants.Player)!.Hits;

        // who they are, not how far they have walked
        static string Creatures() => string.Join(
            ' ', World.All<WaveEnemySpawner>().Single().GetWave(0)!.PreparedSpawns.Select(spawn => $"{spawn.CreatureData.ID}:{spawn.Seed}"));
    }

    [Fact]
    public void The_hero_walks_to_where_the_mouse_is_held()
    {
        using var host = new TestHost();
        Enter(host, dungeon: 1);
        var hero = Workflow.Instance.DIContainer.Get<PlayerCharacter>()!.Object;
        var goal = hero.Position + new Vector3(1, 0, 3);
        for (var i = 0; i < 100; i++)
        {
            // The camera moves with the hero, so the same point of the floor lies elsewhere in the
            // window each frame and has to be worked out again.
            var place = Camera.Main!.ToView(goal);
            host.HoldMouse(new Vector2(place.X, place.Y));
            host.Step();
        }

        Assert.Equal(0, Vector3.Distance(goal, hero.Position), 0.3f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_walls_of_a_room_throw_back_what_can_bounce(int bounces)
    {
        using var host = new TestHost();
        Enter(host, dungeon: 1);
        var hero = Workflow.Instance.DIContainer.Get<PlayerCharacter>()!;
        hero.Controller.GetModule<PlayerRangedWeaponCombatModule>()!.Shot(hero.Object.Position + Vector3.UnitY, Turn.ByYaw(90), 1, bounces, 0);
        var shot = World.First<Projectile>()!;
        host.Step(30);
        // With a bounce left, the shot fired towards positive X flies back and can still hit.
        // Without one, its collider is off and its direction unchanged.
        Assert.Equal((bounces > 0, bounces > 0), (shot._collider!.Enabled, shot.Object.Forward.X < 0));
    }

    /// <summary>Through the main menu. Without a dungeon the saved run goes on.</summary>
    private static void Enter(TestHost host, int? dungeon = null)
    {
        if (dungeon is not null)
            Past.Beginner.Save(host);
        Past.StartGame();
        // The menu being active is not enough: its workflow must be done before the services used
        // next are there.
        host.Until(() => Scenes.Active == GameScenes.MainMenu && Workflow.Instance.State == WorkflowState.Done);
        var services = DIContainer.Application!;
        if (dungeon is { } id)
            services.Get<AdventureService>()!.CreateAdventure(services.Get<DungeonService>()!.GetDungeon(id)!, 0);
        Scenes.Load(GameScenes.Run);
        host.Until(() => MapEventsModule.IsRoomPrepared);
    }
}
