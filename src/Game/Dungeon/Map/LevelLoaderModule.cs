using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>Carries the run from room to room: builds the room, fills it, and on the way out darkens the screen and saves.</summary>
internal sealed class LevelLoaderModule : BaseModule
{
    internal ScreenFader? _fader;
    internal EnvironmentBackgroundParalax? _environmentParalax;

    /// <summary>The first room waits until the loading hint has gone.</summary>
    internal Func<bool> _isHintRead = () => true;

    [Inject] internal MapEventsModule _mapEventsModule = null!;
    [Inject] internal MapDataModule _mapDataModule = null!;
    [Inject] internal MapEnemiesModule _mapEnemiesModule = null!;
    [Inject] internal MapTreasureChestsModule _mapTreasureChestsModule = null!;
    [Inject] internal MapVeinsModule _mapVeinsModule = null!;
    [Inject] internal MapRoomGeneratorModule _roomGenerator = null!;
    [Inject] internal MapRoomAmbientMusicModule? _roomAmbientMusicModule;
    [Inject] internal AdventureService? _adventureService;
    [Inject] internal CutsceneController? _cutsceneController;

    /// <summary>True from the moment the hero reaches an exit until the next room is ready.</summary>
    private bool _inNextLevel;

    private static bool SceneIsLoaded => Workflow.Instance.State == WorkflowState.Done;

    private int RoomSeed => _adventureService?.Data?.RoomGeneratorSeed ?? 0;

    public override void Initialize()
    {
        MapEventsModule.IsRoomPrepared = false;
        base.Initialize();
        Listen(HandleExitReached, h => EndPortal.OnEndPortalReached += h, h => EndPortal.OnEndPortalReached -= h);
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        MapEventsModule.IsRoomPrepared = false;
    }

    /// <summary>The hero is on his way into the current room, and the screen gets dark.</summary>
    public void GetAhead() => _roomGenerator.GetAhead(
        _mapDataModule.CurrentRoom!, _mapDataModule.CurrentRoomDoorCount, _mapDataModule.NextRoomIsBoss, (GameDifficulty)_mapDataModule.CurrentDifficulty);

    /// <summary>Builds the current room. The hero is placed in it only once the scene is complete.</summary>
    public IEnumerator IE_LoadCurrentRoom()
    {
        yield return _roomGenerator.IE_Generate(
            _mapDataModule.CurrentRoom!, _mapDataModule.CurrentRoomDoorCount, _mapDataModule.NextRoomIsBoss, RoomSeed,
            (GameDifficulty)_mapDataModule.CurrentDifficulty);
        if (World.ByTag(DIConstants.CameraConstraints)?.Get<BoxVolume>() is { } bounds)
            Workflow.Instance.DIContainer.Set(bounds, DIConstants.CameraConstraints);
        _roomGenerator.InjectRoom();
        _mapEventsModule.InvokePrepareLevelScene();
        yield return SpawnPlayer();
        _environmentParalax?.ResetPosition();
        yield return null;
    }

    /// <summary>Puts the hero at the room's beginning, in the room's light.</summary>
    public IEnumerator SpawnPlayer()
    {
        if (!SceneIsLoaded)
            yield break;
        var place = World.ByTag(Tags.Spawnpoint)?.Position ?? Vector3.Zero;
        if (World.ByTag(Tags.Player) is { } player)
        {
            place = InReachOfBoss(player, place);
            Place(player, place, onGround: true);
            World.First<PlayerLightSetting>()?.ApplyTo(player.FirstBelow<Light>());
        }

        World.First<PostProcessingSettings>()?.ApplyTo(Camera.Main?.Object.Get<PostEffects>());
        if (World.ByName("LookAt") is { } lookAt)
            lookAt.Position = place;
        yield return null;
    }

    /// <summary>No fight with a boss begins with a walk: the hero has come in so far that his first shot arrives.</summary>
    private Vector3 InReachOfBoss(SceneObject player, Vector3 door)
    {
        const float within = 1.6f, tolerance = 0.5f;
        if (_mapDataModule is not { CurrentRoom.Boss: true }
            || World.All<EnemySpawner>().Find(static one => one.CreatureType == CreatureType.Boss) is not { } boss
            || player.Get<ModulesController>()?.GetModule<BaseEnemyModule>() is not { } eyes)
            return door;
        var way = (boss.Object.Position - door) with { Y = 0 };
        var place = door + Turn.Unit(way) * Math.Max(0, way.Length() - eyes.Reach + within);
        return Ground.Nearest(place, tolerance, out var ground) ? ground : door;
    }

    /// <summary>Fills the room and, once its first creatures are there, shows it.</summary>
    public IEnumerator PostLoad()
    {
        _mapEventsModule.InvokeRoomCreated();
        Dice.Rules.Seed(RoomSeed); // a continued room has the same chests
        _mapTreasureChestsModule.SpawnChests();
        _mapVeinsModule.SpawnVeins();
        yield return _mapEnemiesModule.SpawnEnemies();
        yield return _mapEnemiesModule.SpawnGoblins();
        while (!_isHintRead())
            yield return After.RealSeconds(0.1f);
        if (_cutsceneController is { } cutscenes)
            cutscenes.PlayAllCutscenes(PostLoaded);
        else
            PostLoaded();
    }

    public void ReachEndPortal(bool left, float delay)
    {
        if (_inNextLevel)
            return;
        _mapEventsModule.InvokeRoomFinished();
        if (_mapDataModule.CurrentRoomIsLast)
        {
            _mapEventsModule.InvokeMapFinished();
            return;
        }

        _inNextLevel = true;
        _mapDataModule.GotoNextRoom(left);
        GetAhead();
        Run(NextLevel(delay));
    }

    private static void Place(SceneObject player, Vector3 position, bool onGround)
    {
        var agent = player.Get<GroundAgent>();
        agent?.Enabled = false;
        player.Position = position;
        if (onGround)
            agent?.Enabled = true;
    }

    private void HandleExitReached(EndPortal door)
    {
        if (_mapEnemiesModule.RemainingEnemyCount <= 0)
            ReachEndPortal(door.LeftDoor, 0);
    }

    private IEnumerator NextLevel(float delay)
    {
        _fader?.Close();

        // a window opened just as the hero reached the door would pause the game behind the curtain
        if (Workflow.Instance.DIContainer.Get<WindowManager>() is { FocusedWindow: not null } windows)
            windows.CloseFocusedWindow(tryOpenDefault: false, tryOpenClose: false);
        yield return After.RealSeconds(delay + 1);

        // move the hero out of reach of everything that still happens in the old room
        if (SceneIsLoaded && World.ByTag(Tags.Player) is { } player)
            Place(player, Vector3.UnitY * -100, onGround: false);
        _mapEventsModule.InvokeDestroyLevelScene();
        _roomGenerator.Clear();
        _adventureService?.ReachCheckpoint(roomCleared: true);
        yield return new RoomAdverts(_mapDataModule, Workflow.Instance.DIContainer).IE_HandleIntersticialAds();
        yield return IE_LoadCurrentRoom();
        yield return PostLoad();
    }

    private void PostLoaded()
    {
        _roomAmbientMusicModule?.HandleAmbientMusic();
        _roomGenerator.SetCameraDefaultZoom();
        _fader?.Open();
        this.DelayedAction(0.8f, BeginRoom);
    }

    private void BeginRoom()
    {
        Dice.Rules.Seed(RoomSeed);
        _mapEventsModule.InvokeRoomPrepared();
        _inNextLevel = false;
        _roomGenerator.SetCameraZoom();
        if (_mapDataModule.IsRoomWon || (_mapEnemiesModule.RemainingEnemyCount == 0 && World.First<InvokeRoomClearedRegion>() is null))
            this.DelayedAction(0.5f, _mapEventsModule.InvokeRoomCleared);
    }
}
