/*
 * Builds a small playable dungeon in code, so that tests can run the game's own start, rooms,
 * doors and waves without its assets. A test sets the map, the environment, the data and the
 * contents of the main chunk, then calls Enter, which registers the services, opens the scene and
 * steps the host until the first room is ready. Leave walks the hero through a door to the next
 * room. What the properties return is looked up in the scene at each call, so it is of use only
 * after Enter.
 */
using Game.Tests.Core;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Dungeon;

/// <summary>A dungeon of bare rooms without screens, and a hero who stands where he is put.</summary>
internal sealed class DungeonStage : IDisposable
{
    public DungeonStage(int seed = 1) => Host = new TestHost(seed);

    public TestHost Host { get; }

    /// <summary>Boxes side by side with walls to the left and right; whatever a test wants stands in the main one.</summary>
    public Func<IEnumerable<SceneObject>> MainChunk { get; set; } = () => [];

    /// <summary>The first dungeon's own map unless told otherwise.</summary>
    public string Map { get; init; } = "1";

    public EnvironmentType Environment { get; init; } = EnvironmentType.Tutorial;

    public GameDesignDatabase Data { get; } = new();

    public AdventureService Run { get; private set; } = null!;

    public SceneObject Hero { get; } = new()
    {
        Name = "Hero",
        Tag = Tags.Player,
        Components = { new CharacterCapsule(), new GroundAgent { GivesWay = false } },
    };

    /// <summary>
    /// Found through the current scene's container at each call, so there is nothing to find before
    /// Enter has opened one.
    /// </summary>
    public MapDataModule Where => Scene.Get<MapDataModule>()!;

    public MapEnemiesModule Enemies => Scene.Get<MapEnemiesModule>()!;

    public List<EndPortal> Doors => World.All<EndPortal>();

    /// <summary>
    /// Asks for the living ones, since a dead creature may still have its object in the world.
    /// </summary>
    public List<EnemyCharacter> Creatures => World.All<EnemyCharacter>().FindAll(creature => creature.IsAlive);

    /// <summary>
    /// Has just the components a creature needs here, and no looks. The factory gets this same
    /// template three times.
    /// </summary>
    private static Template Creature { get; } = new("Creature", () => new SceneObject
    {
        Components =
        {
            new ModulesController(), new EnemyCharacter(), new AttributesModule(), new BonusesModule(), new ArmorModule(), new HitableModule(),
            new CharacterCapsule(),
        },
    });

    private static DIContainer Scene => Workflow.Instance.DIContainer;

    public void Dispose() => Host.Dispose();

    /// <summary>A pack of <paramref name="count"/> creatures, and places for them in the main chunk of a room.</summary>
    public Wave Wave(int pack, int count, float duration = 0, bool boss = false, bool keepDelay = false)
    {
        var creature = new CreatureData { ID = pack, Boss = boss, Levels = [new CreatureLevelData { HealthMin = 10, HealthMax = 10 }] };
        // The pack fits up to Nightmare5, so the difficulty of a run does not keep it out.
        var entry = new CreaturePackEntryData { Creature = creature, Count = count, DifficultyMax = GameDifficulty.Nightmare5 };
        // Using a pack number again replaces the earlier pack, also for waves already made with
        // it.
        Data.CreaturePacks[pack] = new CreaturePackData { Entries = [entry] };
        return new Wave { CreaturePack = pack, Duration = duration, KeepDelay = keepDelay };
    }

    public static IEnumerable<SceneObject> Spawner(params Wave[] waves)
    {
        // This is an iterator: its body runs when a chunk is filled, and again for the next chunk.
        // Each time there are eight new places, and the given waves are pointed at the latest
        // ones.
        List<EnemySpawner> places = [.. Enumerable.Range(0, 8).Select(_ => new EnemySpawner())];
        foreach (var wave in waves)
            wave.Spawners = places;
        yield return new SceneObject { Components = { new WaveEnemySpawner { waves = [.. waves] } } };
        // They all stand on one spot, in the middle of a chunk that is eight metres long.
        foreach (var place in places)
            yield return new SceneObject { Position = Vector3.UnitZ * 4, Components = { place } };
    }

    /// <summary>Starts the scene as the game does, and plays on until the first room is ready.</summary>
    public DungeonStage Enter(AdventureData? continued = null)
    {
        // Map is read here and the entry for dungeon 1 is overwritten, so a continued run has to
        // name dungeon 1 unless the test adds another to the data.
        var dungeon = new DungeonData { ID = 1, Difficulties = [new DungeonDifficultyData { MapLayout = Map, Rooms = 3, LevelMin = 1, LevelMax = 4 }] };
        Data.Dungeons[1] = dungeon;
        Run = new AdventureService(continued, new RandomizeService([]));
        // A continued adventure already holds its state; only without one is a new run begun, on
        // difficulty 0.
        if (continued is null)
            Run.CreateAdventure(dungeon, 0);

        var (map, controller) = MakeMap();
        var prepare = new PrepareMap { _mapController = controller };
        // Register comes first in the list, before the game's two steps, because it puts the data,
        // the run, the hero and the map into the scene.
        var workflow = Stage.Open(Host, [], new Step(scene => Register(scene, map)), new PreprareDungeon(), prepare);
        // Has to be hooked up before the host is stepped below, or the end of loading could pass
        // unheard.
        workflow.OnLoaded += prepare.OnWorkflowLoaded;
        Host.Until(() => MapEventsModule.IsRoomPrepared);
        return this;
    }

    /// <summary>Through an open door; done when the next room is ready.</summary>
    public void Leave(bool left = true)
    {
        StandIn(left);
        // The old room still counts as prepared. Without waiting for that to end, the next line
        // would be content at once and the test would look at the room he is leaving.
        Host.Until(() => !MapEventsModule.IsRoomPrepared);
        Host.Until(() => MapEventsModule.IsRoomPrepared);
    }

    public void StandIn(bool left)
    {
        // Placing him in the trigger is all it takes; the steps after it let the game notice. A
        // room with one door has only a left one, and asking for the right one there throws.
        Hero.Position = Doors.Find(door => door.LeftDoor == left)!.Object.Position;
        Host.Step(2);
    }

    private void Register(DIContainer scene, SceneObject map)
    {
        scene.Set(Data);
        scene.Set(Run);
        scene.Set(new CreatureFactory(Workflow.Instance, [Creature, Creature, Creature], new SceneObjectList(), null));
        World.Add(Hero);
        World.Add(map);
    }

    private (SceneObject Map, MapController Controller) MakeMap()
    {
        // The same object is the generator's room parent and a child of the map, so generated
        // rooms hang below the map.
        var parent = new SceneObject { Name = "Room" };
        var controller = new MapController();
        var map = new SceneObject
        {
            Name = "Map",
            Components =
            {
                controller, new ModulesController(), new MapEventsModule(), new MapLayoutModule(), new MapDataModule(),
                new MapRoomGeneratorModule { _environments = Environments(), _roomParent = parent }, new MapEnemiesModule(), new MapTreasureChestsModule(),
                new MapVeinsModule(), new LevelLoaderModule(),
            },
            Children = { parent },
        };
        return (map, controller);
    }

    private DungeonEnvironments Environments()
    {
        // The lambda reads MainChunk when a chunk is created, not now. A test can therefore change
        // the contents between two rooms.
        var (main, bonus) = (Chunk("Main", () => MainChunk()), Chunk("Bonus", () => []));
        // Every kind of detour gets an entry, so a lookup by type finds one whichever kind the run
        // draws.
        var detours = Enum.GetValues<BonusChunkType>().ToDictionary(type => type, _ => new List<AssetRef<Template>> { bonus });
        return new DungeonEnvironments
        {
            Environments =
            [
                new DungeonEnvironmentData
                {
                    Type = Environment,
                    Lighting = new Template("Lighting", () => new SceneObject()),
                    Chunks = new EnvironmentChunks
                    {
                        StartChunks = [Chunk("Start", () => [new SceneObject { Tag = Tags.Spawnpoint, Position = new Vector3(0, 0, 2) }])],
                        MainChunks = [[main], [main], [main], [main]],
                        BonusChunks = detours,
                        BonusCustomChunks = detours,
                        ChallengeChunks = Enum.GetValues<ChallengeRoomType>().ToDictionary(type => type, _ => new List<MapChunkData> { new(bonus) }),
                        OneDoorChunks = [Chunk("Door", () => [Door(true, 0)])],
                        BossDoorChunks = [Chunk("Boss door", () => [Door(true, 0)])],
                        TwoDoorsChunks = [Chunk("Doors", () => [Door(true, -2), Door(false, 2)])],
                        CustomDoorChunks = [Chunk("Altar and doors", () => [Door(true, -2), Door(false, 2)])],
                    },
                },
            ],
        };
    }

    /// <summary>Eight metres square, beginning at its object.</summary>
    private static Template Chunk(string name, Func<IEnumerable<SceneObject>> things) => new(name, () =>
    {
        // Marks where the next chunk is attached. The floor is centred at 4 and 8 long, so it ends
        // just here and the pieces join without a gap.
        var next = new SceneObject { Position = new Vector3(0, 0, 8) };
        return new SceneObject
        {
            Name = name,
            Components = { new MapChunk { NextChunkSpawnPoint = next } },
            Children = { next, new SceneObject { Position = new Vector3(0, 0, 4), Components = { new Surface { Size = new Vector2(8) } } }, things() },
        };
    });

    private static SceneObject Door(bool left, float x)
    {
        // The portal is given the very blocker and corruption that are also components of its
        // object, so what is found through the world is what the door itself uses.
        var (blocker, corruption) = (new EndPortalBlocker(), new EndPortalCorruption());
        var door = new EndPortal { LeftDoor = left, _blocker = blocker, _corruption = corruption };
        var trigger = new BoxCollider { IsTrigger = true };
        return new SceneObject { Name = "Door", Position = new Vector3(x, 0, 6), Components = { trigger, door, blocker, corruption } };
    }
}
