using Quendal.Abilities;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The pieces that every place has besides its grounds, in its own stone: beginnings, detours, challenges and ends.</summary>
internal sealed class CommonPieces(
    EnvironmentType type, Palette palette, TreasureChestsData? treasure = null, Crowd? crowd = null, int? rewardPack = null, bool hasRelics = false,
    Rest[][]? rests = null, Palette[]? palettes = null, TrialFloors? floors = null, string wayToDoor = CommonPieces.Neck)
{
    /// <summary>Creatures from everywhere, for places that have none of their own.</summary>
    private static readonly Crowd Anybody = new([66, 67, 68], [63, 64, 65]);

    /// <summary>Where the hero starts: just past the start piece, on the ground that he fights on.</summary>
    private static readonly Vector2 HerosPlace = new(0, 3.8f);

    public const string Neck = "###.....###\n###.....###", ShortNeck = "###.....###";

    private const string Wayside = "###.....###\n##...S...##\n##...S...##\n###.....###";

    /// <summary>
    /// The ways to two doors. The rooms of a run take the first two in turns: straight on, or past two lamps to doors that lie far apart. Whoever has come
    /// in from one side of a room leaves it at the other, round water or round a wall. An altar by the wayside stands in the middle of each.
    /// </summary>
    private static readonly (RoomEnd Doors, string Plan, string Wayside)[] Ways =
    [
        (RoomEnd.TwoDoors, Neck, Wayside),
        (RoomEnd.DoorsApart, "#...L.L...#\n#.........#\n###.....###", "#...L.L...#\n#....S....#\n##...S...##\n###.....###"),
        (RoomEnd.DoorsLeft, ".....######\n.........##\n~~~~~....##\n###.....###", ".....######\n.........##\n~~~..S...##\n###.....###"),
        (RoomEnd.DoorsRight, "######.....\n##.........\n##....~~~~~\n###.....###", "######.....\n##.........\n##...S..~~~\n###.....###"),
        (RoomEnd.DoorsLeft, ".....######\n........###\n####.....##\n###.....###", ".....######\n.........##\n###..S...##\n###.....###"),
        (RoomEnd.DoorsRight, "######.....\n###........\n##.....####\n###.....###", "######.....\n##.........\n##...S..###\n###.....###"),
    ];

    private readonly List<AssetRef<Template>> _starts = [Start(palette, 0), Start(palette, 1), Start(palette, 2, Altars.FirstChoice)];
    private readonly AssetRef<Template> _oneDoor = End(palette, RoomEnd.OneDoor, wayToDoor);
    private readonly AssetRef<Template> _twoDoors = ToDoors(palette, hasAltar: false);

    // whoever is to meet a boss can heal first, for a price
    private readonly AssetRef<Template> _bossDoor = End(palette, RoomEnd.BossDoor, Wayside, () => LastWell(palette));
    private readonly AssetRef<Template> _avenue = End(palette, RoomEnd.BossDoor, "###L...L###\n##...S...##\n##...S...##\n###L...L###", () => LastWell(palette));
    private readonly AssetRef<Template> _wayside = ToDoors(palette, hasAltar: true);
    private readonly Dictionary<BonusChunkType, List<AssetRef<Template>>> _detours =
        BonusPieces.In(palettes ?? [palette], treasure, rests ?? [], hasRelics: hasRelics);
    private readonly Dictionary<BonusChunkType, List<AssetRef<Template>>> _islets =
        BonusPieces.In(palettes ?? [palette], treasure, rests ?? [], isIslet: true);

    public Activities Activities { get; } = new(palettes ?? [palette], crowd ?? Anybody, floors ?? TrialFloors.Spikes, rewardPack);

    public Dictionary<ChallengeRoomType, List<MapChunkData>> Challenges => field ??= new()
    {
        [ChallengeRoomType.Fight] =
        [
            new(Activities.HoldTheLamp),
            new(Activities.HoldOut),
            new(Activities.WaveAfterWave),
            new(Activities.Finale) { AvailableOnDifficulty = GameDifficulty.Hard },
        ],
        [ChallengeRoomType.Traps] = [new(Activities.WalkTheGrate)],
        [ChallengeRoomType.CraftResources] = [new(Activities.QuickHands), new(Activities.Blades) { AvailableOnDifficulty = GameDifficulty.Medium }],
    };

    /// <summary>The place with these grounds. All that are made by one instance share its pieces.</summary>
    /// <param name="chosenChallenges">Those that a map names by their position.</param>
    public DungeonEnvironmentData With(List<AssetRef<Template>> grounds, List<AssetRef<Template>>? chosenChallenges = null) => new()
    {
        Type = type,
        Lighting = RoomLight.Of(palette),
        Frequency = 30,
        Chunks = new EnvironmentChunks
        {
            StartChunks = _starts,
            MainChunks = [.. grounds.Select(ground => new[] { ground })],
            BonusChunks = _detours,
            BonusCustomChunks = _islets,
            ChallengeChunks = Challenges,
            ChallengeCustomChunks = chosenChallenges ?? [],
            OneDoorChunks = [_oneDoor],
            TwoDoorsChunks = [_twoDoors],
            BossDoorChunks = [_bossDoor],
            CustomDoorChunks = [_avenue, _wayside],
            Backgrounds = palette.Background is { } background ? [background] : [],
        },
    };

    /// <summary>All ends with two doors that a run may show there.</summary>
    public static AssetRef<Template>[] WaysToDoors(Palette palette, bool hasAltar) =>
        [.. Ways.Select(way => hasAltar ? End(palette, way.Doors, way.Wayside, Shrines.Altar) : End(palette, way.Doors, way.Plan))];

    /// <summary>What stands beside the way in changes sides from room to room.</summary>
    private static int Side => RunDepth.Room % 2 == 0 ? 1 : -1;

    /// <summary>It has the colours of the ground that lies behind it, or the first ones of the place. Some grounds have no floor before them.</summary>
    private static Doorstep Start(Palette palette, int number, Func<Vector2, SceneObject>? more = null)
    {
        var (name, step) = ($"Start {number}", new PlannedChunk($"Start {number}", new Plan(Neck, near: RoomEnd.Closed), palette, 100 + number));

        // all that stands here fills the near corners: farther in, it would shut whoever walks behind it into a pocket
        return new Doorstep(name, _ => step,
            chunk => chunk.Around(name, () => Marks(new(-3.35f * Side, 1.25f), new(-3.35f * Side, 2.05f), new(3.3f * Side, 1.6f), HerosPlace)).Build())
        {
            AtEntrance = ground =>
            {
                if (ground.Gate is not { } gate)
                    return InCorners(ground);
                var inwards = new Vector2(-MathF.Sign(gate.X), 0);
                return Marks(gate + inwards + Vector2.UnitY * 1.2f, gate + inwards - Vector2.UnitY * 1.1f, gate + inwards * 2.4f + Vector2.UnitY * 2.2f,
                    gate + inwards * 3.4f);
            },
        };

        IEnumerable<SceneObject> InCorners(Plan ground)
        {
            const float FromWall = 0.65f;
            var (hero, half) = (ground.Entrance ?? HerosPlace, Plan.Cell / 2 - FromWall);
            var (left, right) = (ground.EndOfRow(hero, -1) - half, ground.EndOfRow(hero, 1) + half);
            var (stone, likeness) = Side < 0 ? (right, left) : (left, right);
            return Marks(new(stone, 1.25f), new(stone, 2.05f), new(likeness, 1.6f), hero);
        }

        IEnumerable<SceneObject> Marks(Vector2 stone, Vector2 barrel, Vector2 likeness, Vector2 hero) =>
        [
            Milestones.Place(stone.X, stone.Y),
            ForNoses(Breakables.Of(palette, 1, barrel.X, barrel.Y, 160)),
            .. Likenesses.Place(palette, likeness.X, likeness.Y),
            new SceneObject { Name = "Hero's place", Tag = Tags.Spawnpoint, Position = new Vector3(hero.X, 0, hero.Y) },
            .. more is null ? [] : new[] { more(hero) },
        ];
    }

    /// <summary>Only who has a nose for crates finds it. What is shown to him is the place, for the crate itself may be gone already.</summary>
    private static SceneObject ForNoses(SceneObject crate)
    {
        var place = new SceneObject { Name = "Place", Children = { crate } };
        return new SceneObject
        {
            Name = "Well hidden",
            Components = { new EnableIfBonus { _object = place, _ifBonusType = BonusType.HealPotionDropChanceFromDestructibles } },
            Children = { place },
        };
    }

    /// <summary>Where a well stands in the room already, a second one would only be in the way.</summary>
    private static SceneObject LastWell(Palette palette) => RunDepth.HasWell ? Breakables.Of(palette, 1, -2.4f, 3.6f) : Shrines.Well();

    private static Doorstep ToDoors(Palette palette, bool hasAltar)
    {
        PlannedChunk[] steps = [.. Ways.Select(way => Step(palette, way.Doors, hasAltar ? way.Wayside : way.Plan))];
        return new Doorstep("Two doors", ground => steps[WayFrom(ground?.Plan.Gate)], step => Build(step, palette, hasAltar ? Shrines.Altar : null));

        static int WayFrom(Vector2? gate)
        {
            var turn = (RunDepth.Room + RunDepth.Run) % 2;
            return gate is null ? turn : 2 + 2 * turn + (gate.Value.X > 0 ? 0 : 1);
        }
    }

    /// <summary>It leads on from the ground of its room, or lies in the first colours of the place.</summary>
    private static AssetRef<Template> End(Palette palette, RoomEnd doors, string plan = Neck, Func<SceneObject>? more = null)
    {
        var step = Step(palette, doors, plan);
        return new Doorstep($"{doors}", _ => step, chunk => Build(chunk, palette, more));
    }

    private static PlannedChunk Step(Palette palette, RoomEnd doors, string plan) =>
        new($"{doors}", new Plan(plan, far: doors), palette, 200 + (int)doors);

    private static SceneObject Build(PlannedChunk step, Palette palette, Func<SceneObject>? more) => step.Around(
        step.Name, () => [.. Doors.In(step.Plan.Far, step.Length, palette.Door), .. more is null ? [] : new[] { OnOrnament(more(), step.Plan) }]).Build();

    /// <summary>Its own place is the middle of a piece. Where the way bends, it stands nearer, or one could not walk round it.</summary>
    private static SceneObject OnOrnament(SceneObject thing, Plan plan)
    {
        thing.Position += Vector3.UnitZ * (plan.Ornament.Y - plan.Length / 2);
        return thing;
    }
}
