using System.Collections;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>
/// Builds a room of the map out of pieces, one behind the other, and clears it away again. The same seed builds the same room, as long as nobody else
/// draws in between: a room is built within one frame.
/// </summary>
internal sealed partial class MapRoomGeneratorModule : BaseModule
{
    /// <summary>The camera's constraint: how far it stays inside the room, at its near and its far end.</summary>
    internal float _cameraContraintStartOffset = 6, _cameraContraintEndOffset = 5;

    internal float _cameraContraintsWidth;

    internal required DungeonEnvironments _environments;

    /// <summary>Holds everything that belongs to the present room.</summary>
    internal required SceneObject _roomParent;

    /// <summary>Begins, beside the frames, what will lie before that ground, and between it and the doors.</summary>
    internal Action<Template, IEnumerable<Template>>? _getAhead;

    /// <summary>For a ground, if there is one, and the start that the map gives its room: the start that suits that ground.</summary>
    internal Func<Template?, Template, Template>? _begin;

    internal BoxVolume? _cameraContraints;
    internal LookAtCameraController? _cameraController;

    [Inject] internal AdventureService? _adventureService;
    [Inject] internal GameDesignDatabase? _gdd;
    [Inject] internal MapDataModule? _map;

    /// <summary>Never shown: they keep the meshes of this dungeon until the run ends.</summary>
    private readonly List<SceneObject?> _prepared = [];

    private MapChunk? _previousChunk;
    private Vector3 _previousChunkPosition;

    /// <summary>What the present room has turned out to be.</summary>
    public BonusChunkType Kind { get; private set; }

    /// <summary>Whether a curse has left the kind of the present room to chance.</summary>
    public bool IsRandomByCurse { get; private set; }

    /// <summary>What a run that goes on in a room that was won has kept of it; null in any other room.</summary>
    private int? WonWave => _adventureService?.Data is { WaveID: var wave } && WonRoom.Is(wave) ? wave : null;

    private int RunSeed => _adventureService?.Data?.Seed ?? 0;

    private Vector3 SpawnPosition => _previousChunk?.NextChunkSpawnPoint.Position ?? Vector3.Zero;

    public override void Initialize()
    {
        base.Initialize();
        SetCurses();
        Listen(CoruptionOnDoorsFromCurse, HandleCorruptionChanged);
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _prepared.Clear();
    }

    /// <summary>
    /// Called some time before <see cref="IE_Generate"/>, with the same room. What its seed will decide is still open: of several ends each is begun.
    /// </summary>
    public void GetAhead(MapRoomData room, int doorCount, bool nextIsBoss, GameDifficulty difficulty)
    {
        if (room.MainChunk < 0 || _environments.Environments.Find(place => place.Type == room.Environment)?.Chunks is not { } chunks
            || chunks.GetMainChunks(RunSeed).ElementAtOrDefault(room.MainChunk)?.Chunk.Asset is not { } ground)
            return;
        var bonus = room.GetBonusChunkType(difficulty) is var type && type == BonusChunkType.Random ? BonusChunkType.Altars : type;
        var ends = EndChunks(chunks, room, doorCount, nextIsBoss);
        List<AssetRef<Template>> next = room.EndChunk >= 0 ? [.. ends.Skip(room.EndChunk).Take(1)] : [.. ends];
        if (chunks.GetBonusChunks(bonus, custom: room.BonusChunkIndex >= 0) is [var detour, ..])
            next.Add(detour.Chunk);
        next.AddRange(chunks.StartChunks.Skip(room.StartChunk).Take(1));
        _getAhead?.Invoke(ground, next.Select(piece => piece.Asset).OfType<Template>());
    }

    public IEnumerator IE_Generate(MapRoomData room, int doorCount, bool nextIsBoss, int seed, GameDifficulty difficulty)
    {
        (_previousChunk, _previousChunkPosition) = (null, Vector3.Zero);
        Dice.Rules.Seed(seed);
        IsRandomByCurse = WonWave is { } wave ? WonRoom.WasRandom(wave) : RandomRoomsExceptBossAndHealing.Value;
        var plan = RoomPlan.Draw(room, difficulty, IsRandomByCurse);
        var hasToBeFight = HasToBeFight(room);
        if (plan.Challenge != ChallengeRoomType.None && hasToBeFight)
            plan = plan with { Challenge = ChallengeRoomType.Fight };
        var environment = _environments.Draw(room, plan);
        if (environment is null)
        {
            Log.Error($"Missing environment compatible with RoomType:{plan.Type} ChallengeType:{plan.Challenge}");

            // fall back to a plain fight room
            plan = plan with { Type = BonusChunkType.None, Challenge = ChallengeRoomType.None };
            environment = _environments.Draw(room, plan);
        }

        if (environment is null)
            yield break;

        // the first room is built behind the curtain, so there is time to prepare for later rooms, which may draw any environment of its
        // type, or a universal one
        if (Host.BuildsAhead && Workflow.Instance.State != WorkflowState.Done)
        {
            _prepared.AddRange(_environments.Environments
                .Where(other => other.Type == environment.Type || other.IsUniversalEnvironment).SelectMany(other => other.Chunks.Prepare(RunSeed)));
        }

        Kind = plan.Type;
        yield return Assets.Create(environment.Lighting, _roomParent);
        if (Screen.Size.Y * 0.75f <= Screen.Size.X && environment.Chunks.Backgrounds is [var background, ..])
            yield return Assets.Create(background, _roomParent, Vector3.Zero, Quaternion.Identity);

        var ground = EnvironmentChunks.IsMainChunkSupported(plan.Type) ? DrawMainChunk(plan, environment, hasToBeFight) : null;
        if (Draw(EnvironmentChunks.ConvertToChunkData(environment.Chunks.StartChunks), room.StartChunk)?.Chunk.Asset is { } first)
            yield return IE_Place(_begin?.Invoke(ground?.Chunk.Asset, first) ?? first);
        var start = _previousChunkPosition;
        if (ground is not null)
        {
            yield return IE_Place(ground.Chunk);
            SwitchSpawners(plan.MainChunk >= 0 && room.Spawners != "" ? room.Spawners : ground.Spawners);
        }

        if (EnvironmentChunks.IsBonusChunkSupported(plan.Type) && environment.Chunks.GetBonusChunks(plan.Type, plan.BonusChunk >= 0) is { } bonus)
            yield return IE_GenerateChunk(bonus, plan.BonusChunk);
        yield return IE_GenerateChunk(EnvironmentChunks.ConvertToChunkData(EndChunks(environment.Chunks, room, doorCount, nextIsBoss)), room.EndChunk);
        PrepareDoors();
        if (!_roomParent.GetBelow<WaveEnemySpawner>(inactiveToo: false).Any())
            QuietRooms.Note(Room);

        DistributeSeeds();
        SetCameraConstraints(start, SpawnPosition);
        Ground.Rebuild();
        yield return null;
    }

    /// <summary>Takes the present room away.</summary>
    public void Clear()
    {
        foreach (var part in _roomParent.Children.ToArray())
            part.Destroy();
    }

    /// <summary>Gives what stands in the room the services that it asks for; modules get them together with their siblings.</summary>
    public void InjectRoom()
    {
        var scene = Workflow.Instance.DIContainer;
        foreach (var component in _roomParent.GetBelow<Component>(inactiveToo: true))
        {
            if (component is ModulesController modules)
                modules.Inject(new DIContainer(scene));
            else if (component is not BaseModule)
                DI.Inject(component, scene);
        }
    }

    public void SetCameraDefaultZoom() => _cameraController?.SetDefaultZoom(0);

    /// <summary>Some rooms are seen from farther away.</summary>
    public void SetCameraZoom()
    {
        if (World.First<CameraZoomData>() is { } data)
            _cameraController?.SetZoom(data.Zoom, 2);
    }

    private static List<AssetRef<Template>> EndChunks(EnvironmentChunks chunks, MapRoomData room, int doorCount, bool nextIsBoss)
    {
        if (room.EndChunk >= 0)
            return chunks.CustomDoorChunks;
        if (doorCount >= 2)
            return chunks.TwoDoorsChunks;
        return nextIsBoss ? chunks.BossDoorChunks : chunks.OneDoorChunks;
    }

    /// <summary>
    /// Everything random in the room rolls from a seed of its own, so that its loot does not depend on what is opened first. Leftovers of the last room get no
    /// seed, or a continued run would draw differently.
    /// </summary>
    private void DistributeSeeds()
    {
        foreach (var loot in _roomParent.GetBelow<LootModule>())
            loot.Seed = AdventureData.GenerateSeed();
        foreach (var waves in _roomParent.GetBelow<WaveEnemySpawner>())
            waves.Seed = AdventureData.GenerateSeed();
        foreach (var vein in _roomParent.GetBelow<VeinSpawner>())
            vein.Seed = AdventureData.GenerateSeed();
        foreach (var chest in _roomParent.GetBelow<TreasureChestSpawner>())
            chest.Seed = AdventureData.GenerateSeed();
        foreach (var roulette in _roomParent.GetBelow<OpenRouletteRegion>(inactiveToo: true))
            (roulette.FirstSpinSeed, roulette.SecondSpinSeed) = (AdventureData.GenerateSeed(), AdventureData.GenerateSeed());
    }

    /// <summary>Nobody is offered more than two rooms in a row without a fight.</summary>
    private bool HasToBeFight(MapRoomData room) => _map is { IsChallengeDungeon: false } map
        && QuietRooms.CountTo(Room - 1) + 1 + (map.LeadsToRest(room) ? 1 : 0) > QuietRooms.Most;

    /// <summary>The wave groups of a chunk stand side by side in it; the named one takes part, or else the first.</summary>
    private static void SwitchSpawners(string group)
    {
        var spawners = World.All<WaveEnemySpawner>(inactiveToo: true);
        var isThere = spawners.Exists(spawner => spawner.Object.Name == group);
        foreach (var spawner in spawners)
            spawner.Object.Active = isThere ? spawner.Object.Name == group : spawner == spawners[0];
    }

    /// <summary>What the room is fought on; null where nobody fights.</summary>
    private MapChunkData? DrawMainChunk(RoomPlan plan, DungeonEnvironmentData environment, bool hasToBeFight)
    {
        if (plan.MainChunk < MapRoomData.RandomChunk)
            return null;

        var chunks = environment.Chunks.GetChallengeChunks(plan.Challenge, plan.MainChunk != MapRoomData.RandomChunk, plan.Difficulty);
        if (plan.Challenge == ChallengeRoomType.None || IsMissing("CHALLENGE"))
            chunks = environment.Chunks.GetMainChunks(RunSeed);
        if (IsMissing("MAIN"))
            return null;

        var isDrawn = plan.Challenge != ChallengeRoomType.None && plan.MainChunk == MapRoomData.RandomChunk;
        var drawn = Draw(isDrawn ? NewChallenges(chunks!, environment.Chunks, plan.Difficulty, hasToBeFight) : chunks!, plan.MainChunk)!;
        if (isDrawn)
            GuaranteedRandom.Note(drawn.Chunk.Asset!.Name);
        return drawn;

        bool IsMissing(string kind)
        {
            if (chunks is { Count: > 0 })
                return false;
            Log.Error($"Missing {kind} chunks for challenge: {plan.Challenge} custom:{plan.MainChunk >= 0} environment:{environment.Type}");
            return true;
        }
    }

    /// <summary>No challenge comes twice in a run as long as there is another, be it of another kind.</summary>
    private static List<MapChunkData> NewChallenges(List<MapChunkData> drawn, EnvironmentChunks all, GameDifficulty difficulty, bool hasToBeFight)
    {
        if (drawn.FindAll(IsNew) is { Count: > 0 } ofItsKind)
            return ofItsKind;
        if (hasToBeFight)
            return drawn;
        var others = all.ChallengeChunks.Keys.SelectMany(kind => all.GetChallengeChunks(kind, custom: false, difficulty)!).Where(IsNew).ToList();
        return others.Count > 0 ? others : drawn;

        static bool IsNew(MapChunkData challenge) => !GuaranteedRandom.WasNoted(challenge.Chunk.Asset!.Name);
    }

    /// <summary>The chunk at <paramref name="index"/>; a random one when the index is outside the list.</summary>
    private static MapChunkData? Draw(List<MapChunkData> chunks, int index) =>
        chunks.Count == 0 ? null : chunks[(uint)index < chunks.Count ? index : Dice.Rules.Int(0, chunks.Count)];

    private IEnumerator IE_GenerateChunk(List<MapChunkData> chunks, int index)
    {
        if (Draw(chunks, index) is { } chosen)
            yield return IE_Place(chosen.Chunk);
    }

    /// <summary>Places the chunk behind the last one.</summary>
    private IEnumerator IE_Place(AssetRef<Template> chosen)
    {
        _previousChunkPosition = SpawnPosition;
        var handle = Assets.Create(chosen, _roomParent, _previousChunkPosition, Quaternion.Identity);
        yield return handle;
        if (handle.Result is { } chunk)
            _previousChunk = chunk.Get<MapChunk>();
    }

    /// <summary>The camera follows the hero only so far that it never looks past the room.</summary>
    private void SetCameraConstraints(Vector3 start, Vector3 end)
    {
        var data = World.First<CameraConstraintsData>();
        var width = data?.Width ?? _cameraContraintsWidth;
        var near = start + Vector3.UnitZ * _cameraContraintStartOffset;
        var far = end - Vector3.UnitZ * _cameraContraintEndOffset;
        var half = new Vector3(width, 1, Math.Max(0, far.Z - near.Z)) / 2;
        _cameraContraints?.Box = new Box((near + far) / 2 - half, (near + far) / 2 + half);
        if (_cameraController is { } camera)
            (camera.CameraConstrainWidth, camera.CameraConstrainZoomWidth) = (width, data?.ZoomWidth ?? width);
    }
}
