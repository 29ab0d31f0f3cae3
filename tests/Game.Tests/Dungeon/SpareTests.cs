/*
 * Tries out single components and switches of the game with small setups. Tests that need a hero,
 * enemies or windows call Begin first and then use the room it opened; the others add bare objects
 * to World or work on the report file alone. Components act as frames pass, so a check mostly
 * follows a Step, Wait or Until.
 */
using System.Text;
using System.Text.Json;
using Game.Tests.Run;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Dungeon;

/// <summary>What no scene has yet, put into a real room.</summary>
public sealed class SpareTests : RealOuting
{
    [Fact]
    public void The_report_grows_run_by_run_and_a_damaged_one_is_left_alone()
    {
        Report.SaveAdventure(new Adventure { DungeonID = 2, Coins = 40 });
        Report.SaveAdventure(new Adventure { DungeonID = 3, HeroShards = 5 });
        Assert.Equal([new Adventure { DungeonID = 2, Coins = 40 }, new Adventure { DungeonID = 3, HeroShards = 5 }], Report.GetReport().Adventures);
        // Pins the names and the order of the members in the file. The first adventure set only
        // DungeonID and Coins, so this also shows that members left at their defaults are written.
        Assert.Equal(
            ["DungeonID", "Difficulty", "XP", "Coins", "Insignia", "HeroShards"],
            JsonDocument.Parse(Files.ReadWhole(Report.Path)).RootElement.GetProperty("Adventures")[0].EnumerateObject().Select(member => member.Name));

        Files.WriteWhole(Report.Path, "{ torn"u8);
        // Saving has to read the old report first, and must fail there before it writes: the bytes
        // compared below are still the torn ones. ThrowsAny also accepts exceptions derived from
        // JsonException.
        Assert.ThrowsAny<JsonException>(() => Report.SaveAdventure(new Adventure()));
        Assert.Equal("{ torn", Encoding.UTF8.GetString(Files.ReadWhole(Report.Path)));
    }

    [Fact]
    public void The_framed_point_lies_between_the_hero_and_his_living_enemies()
    {
        Begin(Outing.To("Well"));
        var point = World.Add(new SceneObject());
        point.Components.Add(new MultiTargetLookAtCameraController
        {
            MultitargetLookAtTarget = point,
            MainTarget = Hero.Object,
            EnemyModule = Hero.Controller.GetModule<BaseEnemyModule>(),
            DetectEnemyInRangeMax = 10,
        });
        // Two metres away is well within the range of 10, so this enemy counts. With the hero at 0
        // and the enemy at 2 the point belongs at 1; the check uses their present positions, as
        // both may have moved.
        var enemy = Outing.Summon(Get<GameDesignDatabase>().Creatures.Keys.First(id => id > 0), Hero.Object.Position + Vector3.UnitX * 2);
        Host.Step(3);
        Assert.Equal((Hero.Object.Position.X + enemy.Object.Position.X) / 2, point.Position.X, 0.01f);

        Kill(enemy);
        Host.Step();
        // With no living enemy left the point falls back onto the hero exactly, without a
        // tolerance.
        Assert.Equal(Hero.Object.Position, point.Position);
    }

    [Fact]
    public void A_weapon_on_auto_fire_shoots_at_nobody()
    {
        Begin(Outing.To("Well"));
        Wait(2);
        // Shows that the hero does not shoot by himself in an empty room, so the projectile
        // awaited below comes from AutoFire.
        Assert.Empty(World.All<BaseProjectile>());
        World.Add(new SceneObject { Components = { new AutoFire { _rangedModule = Hero.Controller.GetBow()! } } });
        Host.Until(() => World.First<BaseProjectile>() is not null);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void A_window_on_demand_replaces_the_focused_one_or_covers_it(bool covers, int open)
    {
        Begin(Outing.To("Well"));
        // Gives the focused window that Help either replaces, leaving 1 open, or covers, leaving
        // 2.
        Manager.Open(Manager.CloseWindow);
        new OpenWindowOnDemand { _window = Windows.Help, _withoutCloseCurentWindow = covers }.Open();
        Assert.Equal((Windows.Help, open), (Focused, Manager.OpenedWindows.Count()));
    }

    [Fact]
    public void For_work_on_a_creature_each_wave_is_that_one_alone()
    {
        Begin(new Outing(2));
        var enemies = Get<MapEnemiesModule>();
        enemies.DEBUG_AI = true;
        // Takes the ID of a creature already here, so it surely exists in the design data. The
        // effect is checked in the next room, whose waves are made with the switch on.
        enemies.DEBUG_AI_CreatureID = Living[0].ID;
        ClearRoom();
        LeaveRoom();
        Assert.Equal(enemies.DEBUG_AI_CreatureID, Assert.Single(Living).ID);
        // One creature for each wave: with 3 waves, 3 enemies remain in all, though just one is
        // alive now.
        Assert.Equal(enemies.WaveEnemySpawner!.WavesCount, enemies.RemainingEnemyCount);
    }

    [Fact]
    public void An_end_chunk_takes_an_end_of_the_asked_type_and_a_selector_keeps_one_beam()
    {
        var end = new MapEndChunk { CommonEnds = [Named("Door")], CrossroadsEnd = [Named("Fork")] };
        var beams = new BeamSelector { _beams = [Named("Red"), Named("Blue")] };
        var module = new MapEndChunkModule { _mapDataModule = new MapDataModule() };
        var room = World.Add(new SceneObject { Components = { end, beams, module } });
        end.Run(module.IE_PreprareEndChunk());
        end.Run(end.IE_Create(EndChunkType.Boss));
        end.Run(end.IE_Create(EndChunkType.Special));
        beams.Show();
        beams.CreateBeam(0);
        // The second beam must take the place of the first, so Red is missing from the children
        // below. The names are sorted there, which keeps the order of creation out of the check.
        beams.CreateBeam(1);
        Host.Step(2);
        Assert.Equal(["Blue", "Door", "Fork"], room.Children.Select(child => child.Name).Order());

        static Template Named(string name) => new(name, () => new SceneObject { Name = name });
    }

    [Fact]
    public void A_grid_spans_its_cells_and_a_moving_thing_keeps_its_speed()
    {
        var grid = World.Add(new SceneObject { Components = { new ShowGrid { _cellSize = (2, 3), _gridSize = (4, 1) } } });
        var mover = World.Add(new SceneObject { Components = { new Movement { movementVector = Vector3.UnitX * 2 } } });
        Wait(1);
        var lines = grid.GetBelow<Polyline>().ToList();
        // Four columns need 5 lines and one row needs 2, which makes 7. The last line ends at the
        // far corner: 4 cells of 2 across and 1 cell of 3 ahead, so (8, 0, 3).
        Assert.Equal((7, new Vector3(8, 0, 3)), (lines.Count, lines[^1].Points[^1]));
        Assert.Equal(2, mover.Position.X, 0.05f);
    }
}
