using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// The places of the campaign. The main pieces of each are its arena, the grounds half way with its two great landmarks, and then those that every run meets
/// in an order of its own, either as planned or as its <see cref="Twin"/>.
/// </summary>
internal static class CampaignPlaces
{
    /// <summary>Those that guard a chest or an islet: what stands still by nature.</summary>
    private const int Thornbell = 112, Glint = 206, PowderKeg = 207, Cantor = 303, Mirror = 306;

    /// <summary>
    /// For the numbers of the places, their fights between the first and the last one of a run, as the maps number them. Each has a company of its own: two or
    /// three kinds, at most half of whom stood in the room before. From half way on their masters come with them.
    /// </summary>
    public static readonly IReadOnlyDictionary<int, int[]> Fights = new Dictionary<int, int[]>
    {
        [1] = [1, 2, 3, 4, 5],
        [2] = [1, 2, 3, 4, 5],
        [8] = [1, 2, 3, 4, 5, 6, 7],
        [3] = [1, 2, 4, 5, 6, 7],
        [9] = [1, 2, 3, 4, 5, 6, 7],
    };

    /// <summary>
    /// Who comes to those fights: the numbers of their packs, in the order in which half of the runs meet them, and then in that of the others. So nobody turns
    /// up in nearly all waves of two fights in a row.
    /// </summary>
    private static readonly Dictionary<int, int[][]> Companies = new()
    {
        [1] = [[3, 1, 2, 4, 5], [3, 1, 2, 4, 5]],
        [2] = [[3, 4, 2, 1, 5], [1, 2, 3, 4, 5]],
        [8] = [[3, 1, 2, 4, 5, 7, 6], [3, 1, 2, 4, 5, 7, 6]],
        [3] = [[1, 2, 4, 5, 6, 7], [1, 2, 4, 5, 6, 7]],
        [9] = [[1, 2, 3, 4, 5, 7, 6], [1, 2, 3, 4, 5, 7, 6]],
    };

    /// <summary>The numbers of the last two places.</summary>
    private const int Castle = 3, Lamp = 9;

    /// <summary>The first fight, the one at the landmark, and the one before the boss, which is the hardest.</summary>
    public const int First = 0, HalfWay = 4, Last = 8;
    private const int Ambush = 2;

    /// <summary>The grounds on which runs begin. A place that has none here begins on any.</summary>
    private static readonly Plan[] Openings =
        [.. ForestPlans.Openings, .. MinePlans.Openings, .. DeepPlans.Openings, .. CastlePlans.Openings, .. LampPlans.Openings];

    /// <summary>
    /// The second dungeon of the mine and that of the castle borrow a type that nothing else has, to be places of their own. Each place has its own
    /// traps: one that strikes where it lies, and one that strikes along its row.
    /// </summary>
    public static List<DungeonEnvironmentData> All { get; } =
    [
        Make(
            EnvironmentType.Forest, ForestPalette.Glades, Rest.Forest,
            ForestPlans.Grounds, [ForestPlans.LanternTree, ForestPlans.Antlers], ForestPlans.Hollow, 1, 42, Thornbell, TrialFloors.Trunks),
        Make(
            EnvironmentType.Mine, MinePalette.Workings, Rest.Mine,
            MinePlans.Grounds, [MinePlans.Geode, MinePlans.Lift, MinePlans.Furnace, MinePlans.Mushrooms], MinePlans.Scales, 2, 43, PowderKeg,
            TrialFloors.Stones, isLaidByHand: false),
        Make(
            EnvironmentType.Stronghold, DeepPalette.Works, Rest.Deep,
            DeepPlans.Grounds, [DeepPlans.Bones, DeepPlans.Medusa], DeepPlans.Face, 8, 44, Glint, TrialFloors.Steam),
        Make(
            EnvironmentType.Castle, CastlePalette.Halls, Rest.Castle,
            CastlePlans.Grounds, [CastlePlans.Organ, CastlePlans.Dancers], CastlePlans.Throne, 3, 45, Cantor, TrialFloors.Halls,
            twinColours: 4, isLaidByHand: false,
            household: [47, 47]),
        Make(
            EnvironmentType.Pyramid, LampPalette.Halls, Rest.Lamp,
            LampPlans.Grounds, [LampPlans.Spheres, LampPlans.BrokenSun], LampPlans.Socket, 9, 46, Mirror, TrialFloors.Blades),
    ];

    /// <summary>
    /// The packs of a fight in the design sheets. Their numbers are made of the place, the fight and the way in which they come: see <see cref="Waves"/>. The
    /// third fight of a run begins with an ambush.
    /// </summary>
    public static int[] Packs(int place, int fight)
    {
        int[] ways = fight == Ambush ? [1, 9, 3] : [1, 2, 3];
        return [.. ways.Select(way => 100 * place + 10 * fight + way)];
    }

    /// <summary>The packs of all fights before the boss, as the even or the odd runs meet them.</summary>
    public static List<int[]> Run(int place, int half) =>
        [FirstPacks(place, half), .. Companies[place][half].Select(fight => Packs(place, fight)), Packs(place, Last)];

    private static int[] FirstPacks(int place, int half)
    {
        var packs = Packs(place, First);
        return half == 0 ? packs : [100 * place + 4, .. packs[1..]];
    }

    /// <param name="palettes">The place's own, and others for some of its grounds. All have the same floor, since pieces join.</param>
    /// <param name="halfWay">The grounds with the place's great landmarks, which the runs meet in turns. Two of them come again as their twins.</param>
    /// <param name="number">With which the numbers of its packs begin.</param>
    /// <param name="twinColours">
    /// How many palettes lie between those of a ground and of its twin. In the castle floors with a flowing outline keep to plans that leave room for it.
    /// </param>
    /// <param name="isLaidByHand">Whether its traps lie where the plans say, and not wherever the ways of a fight meet.</param>
    /// <param name="household">The packs that the boss calls while he is fought.</param>
    private static DungeonEnvironmentData Make(
        EnvironmentType type, Palette[] palettes, Rest[][] rests, Plan[] grounds, Plan[] halfWay, Plan arena, int number, int boss, int guard,
        TrialFloors floors, int twinColours = 2, bool isLaidByHand = true, params int[] household)
    {
        var laid = isLaidByHand ? grounds : [.. grounds.Select(Crossings.WithTraps)];
        var pieces = new CommonPieces(
            type, palettes[0], crowd: new([10 * number + 1, 10 * number + 8], [10 * number + 3]), hasRelics: true, rests: rests,
            palettes: [.. palettes.Select(palette => palette.BetweenOthers)],
            floors: floors);
        var fight = new WaveGroup($"{boss}", [boss, .. household]);
        var untilNext = number is Castle or Lamp ? Waves.UntilNextSoon : Waves.Never;
        AssetRef<Template> last = new PlannedChunk("Arena", arena, arena.Own ?? palettes[0], boss)
        {
            Things = chunk => number == Lamp ? [.. Waves.In(chunk, fight), CapturedLamps.Place()] : Waves.In(chunk, fight),
        };
        var place = pieces.With([]);
        return place with
        {
            Chunks = place.Chunks with
            {
                MainChunks = [[last], HalfWayFaces()],
                Grounds = [.. laid.Select((plan, i) => Faces($"Ground {i}", plan, i, Colours(i)))],
                Met = Fights[number].Length + 1,
                Courses = [.. grounds.Select(plan => (int)plan.Course)],
                LooksOf = face => ((PlannedTemplate)face.Asset!).Design.Looks,
                LandmarkOf = ground => grounds[ground].Landmarks[0].Figure().Name,
                Openings = [.. grounds.Index().Where(ground => Openings.Contains(ground.Item)).Select(ground => ground.Index)],
            },
        };

        // four runs in a row have four of them
        AssetRef<Template>[] HalfWayFaces()
        {
            var (even, odd) = (Faces("Landmark", halfWay[0], turn: 0, colours: 8), Faces("Other landmark", halfWay[1], turn: 1, colours: 3));
            return halfWay is [_, _, var third, var fourth]
                ? [even[0], odd[0], Ground("Third landmark", third, 0, 10, 60), Ground("Fourth landmark", fourth, 1, 5, 61)]
                : [even[0], odd[0], even[1], odd[1]];
        }

        AssetRef<Template>[] Faces(string name, Plan plan, int turn, int colours) =>
        [
            Ground(name, plan, turn, colours, stones: 20 + turn),
            Ground(name, Twin.Of(plan, isLaidByHand), turn, colours + twinColours, stones: 60 + turn),
        ];

        AssetRef<Template> Ground(string name, Plan plan, int turn, int colours, int stones) => new PlannedChunk(
            name, plan.WithTraps(floors.Traps.Spot, floors.Traps.Row), plan.Own ?? palettes[colours % palettes.Length], stones)
        {
            Things = chunk =>
            [
                .. Waves.Guarded(
                    chunk, guard,
                    [
                        new("first", FirstPacks(number, turn % 2), untilNext, RunDepth.LedFrom(GameDifficulty.Medium), FightShape.Steps),
                        .. Fights[number].Zip(Companies[number][turn % 2], (fight, company) => Group($"fight {fight}", company)),
                        Group("last", Last),
                    ]),
                .. Traps.OfNextBoss(type, chunk),
                .. chunk.Places(Signs.Vein).Select(at => type == EnvironmentType.Forest ? Veins.WoodPlace(at.X, at.Y) : Veins.OrePlace(at.X, at.Y)),
            ],
        };

        WaveGroup Group(string group, int fight) => new(group, Packs(number, fight), LedFrom: RunDepth.LedFrom(GameDifficulty.Easy), Shape: RunDepth.Fight);

        // a run meets every second ground, and each of those has colours of its own
        static int Colours(int ground) => ground / 2 + ground % 2 * 4;
    }
}
