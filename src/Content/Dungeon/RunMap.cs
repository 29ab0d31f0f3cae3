/*
 * Puts together the object of a run's map: the controller, the modules that work on its rooms, the
 * two casters for what falls from the ceiling, and the empty holders for room and background. It
 * needs a finished RunCamera, because the room generator, the parallax and the bounds object all
 * take parts of it. Objects that several modules share are made first as locals, and each module
 * is then given the same instance.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The map of a run with everything that makes, fills and clears its rooms.</summary>
internal sealed class RunMap
{
    /// <summary>
    /// One static list, given to the generator of each RunMap. A place that is missing here is not
    /// handed to the generator at all.
    /// </summary>
    public static readonly DungeonEnvironments Environments = new()
    {
        Environments = [OldGate.Environment, SnowRoad.Environment, .. CampaignPlaces.All, .. EventPlaces.All, Garden.Environment],
    };

    /// <summary>The run boosters under which something falls from the ceiling, and the abilities that drop it.</summary>
    private const int CinderRainBooster = 2, CinderRain = 41, TiredRockBooster = 4, FallingStones = 42;

    /// <summary>Environments that are not listed have the forest's song.</summary>
    private static readonly Dictionary<EnvironmentType, SoundClip> Music = new()
    {
        [EnvironmentType.Tutorial] = Songs.Road,
        [EnvironmentType.Mine] = Songs.Mine,
        [EnvironmentType.Stronghold] = Songs.Deep,
        [EnvironmentType.Castle] = Songs.Castle,
        [EnvironmentType.Pyramid] = Songs.Lamp,
        [EnvironmentType.GoblinVault] = Songs.Castle,
        [EnvironmentType.Challenges] = Songs.Castle,
        [EnvironmentType.Random] = Songs.Castle,
    };

    /// <summary>
    /// Given to the music module together with Songs.Boss as the general fight song. Forest and
    /// Pier stand here though Music leaves them out, while GoblinVault, Challenges and Random have
    /// only an entry there.
    /// </summary>
    private static readonly Dictionary<EnvironmentType, SoundClip> BossMusic = new()
    {
        [EnvironmentType.Tutorial] = Songs.GateBoss,
        [EnvironmentType.Pier] = Songs.GateBoss,
        [EnvironmentType.Forest] = Songs.HollowBoss,
        [EnvironmentType.Mine] = Songs.ScalesBoss,
        [EnvironmentType.Stronghold] = Songs.DrillBoss,
        [EnvironmentType.Castle] = Songs.StewardBoss,
        [EnvironmentType.Pyramid] = Songs.LampBoss,
    };

    /// <summary>
    /// The fader may be null and is passed on to the loader as it is.
    /// </summary>
    public RunMap(RunCamera camera, ScreenFader? fader)
    {
        // The generator gets this as the parent for its rooms, and it hangs below the map, so
        // rooms move and go with it.
        var room = new SceneObject { Name = "Room" };
        // One muzzle for both casters and for the weapon below. All three must keep the same
        // object, or the casters would drop things from a place the weapon does not know.
        var sky = new SceneObject { Name = "Muzzle" };
        // Kept in a local because it is needed twice: as a component of the map and in the list of
        // MapCastAbilitiesModule. The same holds for the stones.
        var cinders = new TargetPlayerAbilityCaster { RequiredBoosterID = CinderRainBooster, _abilityID = CinderRain, _muzzle = sky };

        // the rock does not care whether anybody is left to fight
        var stones = new TargetSpawnerAbilityCaster
        {
            RequiredBoosterID = TiredRockBooster,
            _abilityID = FallingStones,
            _muzzle = sky,
            CanCastIfNoEnemies = true,
        };
        var background = new SceneObject { Name = "Background" };
        // Follows the camera's rig, and is shared by the loader and the map's components, so both
        // work on the same background.
        var paralax = new EnvironmentBackgroundParalax { _target = camera.Rig, _speedMultiplier = 0.45f, EnvironmentParent = background };
        Loader = new LevelLoaderModule { _fader = fader, _environmentParalax = paralax };
        // The camera's Bounds become a component of a child here, so this one box is at once what
        // the generator is given, what the follower keeps to, and what can be found by its tag.
        Object = new SceneObject
        {
            Name = "Map",
            Components =
            {
                Controller,
                new ModulesController(),
                new MapEventsModule(),
                new MapLayoutModule(),
                new MapDataModule(),
                new MapRoomGeneratorModule
                {
                    _environments = Environments,
                    _getAhead = Doorstep.GetAhead,
                    _begin = Doorstep.Before,
                    _roomParent = room,
                    _cameraContraints = camera.Bounds,
                    _cameraController = camera.Follower,
                    _cameraContraintStartOffset = 7.6f,
                    _cameraContraintEndOffset = 5.2f,
                    _cameraContraintsWidth = 1.2f,
                },
                new MapEnemiesModule(),
                new MapPreludeModule(),
                new MapTruceModule(),
                new MapAlarmModule(),
                new MapBossModule(),
                new MapGiftsModule(),
                new MapProgressModule(),
                new MapWellModule(),
                new MapTreasureChestsModule(),
                new MapVeinsModule(),
                new MapRoomAmbientMusicModule
                {
                    _idle = Songs.Forest,
                    _idleByEnvironment = Music,
                    _fightVersions = Songs.FightVersions,
                    _combat = Songs.Boss,
                    _combatByEnvironment = BossMusic,
                },
                new MapAdventureBoosterModule(),
                new MapRoomActivityModule(),

                // the casters take their damage from this weapon: without it they would deal none. What they drop strikes everybody, and breaks crates
                new TrapRangedCombatModule
                {
                    _muzzles = [sky],
                    _areaTargetsMask = Layers.Of(GameLayers.Player, GameLayers.Creature, 0),
                    _ignoredLayers = [GameLayers.Creature],
                    _ignoredLayersForBomb = [GameLayers.Creature, GameLayers.Player],
                },
                new MapCastAbilitiesModule { _casters = [cinders, stones] },
                cinders,
                stones,
                Loader,
                paralax,
            },
            Children =
            {
                room,
                sky,
                background,
                new SceneObject { Name = "Camera bounds", Tag = DIConstants.CameraConstraints, Components = { camera.Bounds } },
            },
        };
    }

    /// <summary>
    /// Made before the constructor's body, which lists it as the first component.
    /// </summary>
    public MapController Controller { get; } = new();

    /// <summary>
    /// The same instance that is among the map's components, kept so that others can reach it
    /// without a search.
    /// </summary>
    public LevelLoaderModule Loader { get; }

    public SceneObject Object { get; }
}
