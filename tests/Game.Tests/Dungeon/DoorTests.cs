/*
 * Tests two curses on a room with two doors: one blocks a door, the other corrupts it. Enter puts
 * both curses into a stage's data, starts a run that carries just one of them and returns once the
 * first room is ready. The tests then find the doors through the world.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Dungeon;

/// <summary>What curses do to the ways out, in a map whose first room has two.</summary>
public class DoorTests
{
    private const int CorruptedDoors = 9, BlockedDoors = 10;

    [Fact]
    public void A_cursed_hero_finds_one_of_two_doors_barricaded_for_good()
    {
        using var stage = Enter(BlockedDoors);
        stage.Host.Step(30);
        var (blocked, free) = (stage.Doors.Single(door => door.IsBlocked), stage.Doors.Single(door => !door.IsBlocked));
        Assert.False(blocked.Object.Get<BoxCollider>()!.Enabled);
        Assert.True(free.Object.Get<BoxCollider>()!.Enabled);
    }

    [Fact]
    public void One_door_carries_corruption_for_as_long_as_the_curse_lasts()
    {
        using var stage = Enter(CorruptedDoors);
        Assert.Single(Corrupted());
        // Corrupted searches the world anew at each call, so it follows this shared value at once:
        // 0 clears the door, 4 corrupts one again.
        MapRoomGeneratorModule.CoruptionOnDoorsFromCurse.Value = 0;
        Assert.Empty(Corrupted());
        MapRoomGeneratorModule.CoruptionOnDoorsFromCurse.Value = 4;
        Assert.Single(Corrupted());

        // whoever goes through takes it along, whether or not he can take more
        var modules = new ModulesController();
        var hero = new PlayerCharacter();
        _ = new SceneObject { Components = { hero, modules, new CurseModule() } };
        modules.FindModules();
        Corrupted().Single().ApplyCorruption(hero);
        Assert.Empty(Corrupted());

        List<EndPortalCorruption> Corrupted() => World.All<EndPortalCorruption>().FindAll(door => door.CanApplyCorruption);
    }

    private static DungeonStage Enter(int curse)
    {
        var stage = new DungeonStage { Map = "2", Environment = EnvironmentType.Forest };
        // Both curses have to be in the data before stage.Enter starts the run; a chance of 1
        // leaves nothing to the seed.
        stage.Data.Curses[CorruptedDoors] = new CorruptedDoorsCurseData { ID = CorruptedDoors, Corruption = 4 };
        stage.Data.Curses[BlockedDoors] = new BlockedDoorsCurseData { ID = BlockedDoors, ChanceToBlock = 1 };
        return stage.Enter(new AdventureData { DungeonID = 1, Curses = [curse] });
    }
}
