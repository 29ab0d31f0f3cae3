using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// The places of the campaign. The main pieces of each are its arena, the ground with its landmark, and then those that every run meets in an order of its
/// own, either as planned or mirrored.
/// </summary>
internal static class CampaignPlaces
{
    /// <summary>Those that guard a chest or an islet: what stands still by nature.</summary>
    private const int Thornbell = 112, Glint = 206, PowderKeg = 207, Cantor = 303, Mirror = 306;

    /// <summary>
    /// For the grounds in turn, the ideas of their waves, for the first half of a dungeon and for the second. In each place a number stands for the same
    /// idea, told with creatures of its own, and each wave of a room asks for another answer: 1 is a rush of small ones from both sides, 2 shooters behind
    /// strikers, 3 a hunt by strong ones, 4 and 9 a lure and those who come from behind, 5 those who are hard to get hold of, 12 nothing but fire from afar,
    /// 13 two kinds from all sides, and 15 a kind that others only come with. With these a room begins: they are of one or two kinds, and soft. Only the
    /// second half has 6, a master and his servants, 7, shooters behind a wall, 8, who bring what is new, and two that nobody has met before: 10, those who
    /// are new beside shooters, and 14, a master who drives strong ones.
    /// <para>
    /// The last wave is the one to be feared. In the first half it joins what came alone before: 20, strong ones among those who deny the floor, and 22, fire
    /// from afar over a crowd. In the second a master leads it. It is led by an elite, who comes last; in the first room of a run
    /// on the higher difficulties only.
    /// </para>
    /// <para>A run meets every second ground, and no two rooms of it begin with the same idea.</para>
    /// </summary>
    public static readonly (int[] Near, int[] Deep)[] Packs =
    [
        ([2, 1, 20], [2, 8, 7]), ([3, 5, 22], [3, 10, 7]),
        ([1, 12, 20], [1, 10, 14]), ([15, 3, 22], [15, 10, 7]),
        ([3, 5, 22], [3, 10, 14]), ([1, 2, 20], [1, 8, 14]),
        ([5, 3, 22], [5, 8, 7]), ([12, 1, 20], [12, 10, 6]),
        ([4, 9, 20], [4, 9, 14]), ([2, 1, 20], [2, 10, 14]),
        ([12, 1, 20], [12, 10, 18]), ([13, 1, 22], [13, 10, 14]),
        ([13, 1, 22], [13, 8, 14]), ([4, 9, 22], [4, 9, 14]),
        ([15, 2, 20], [15, 3, 14]), ([5, 3, 22], [5, 10, 7]),
    ];

    /// <summary>The idea with which the last rooms of the first half end.</summary>
    private const int NewOnes = 8;

    /// <summary>Half way stands a pair of masters, who have to be parted. 17 is a few small ones, with whom no other room begins.</summary>
    private static readonly int[] HalfWay = [17, 10, 18];

    /// <summary>
    /// The last room before the boss is the hardest, whatever ground it is: 24 are those who serve him, and 16 is everybody at once.
    /// </summary>
    public static readonly int[] BeforeBoss = [24, 14, 16];

    /// <summary>
    /// A run begins gently, whatever ground it begins on: with small packs, each of which waits for the one before it. Their numbers have three digits.
    /// </summary>
    public static readonly int[][] FirstPacks = [[1, 2, 3], [4, 2, 3]];

    /// <summary>The grounds on which runs begin. A place that has none here begins on any.</summary>
    private static readonly Plan[] Openings = [.. ForestPlans.Openings, .. DeepPlans.Openings, .. CastlePlans.Openings, .. LampPlans.Openings];

    /// <summary>
    /// The second dungeon of the mine and that of the castle borrow a type that nothing else has, to be places of their own. Each place has its own
    /// traps: one that strikes where it lies, and one that strikes along its row.
    /// </summary>
    public static List<DungeonEnvironmentData> All { get; } =
    [
        Make(
            EnvironmentType.Forest, ForestPalette.Glades, Rest.Forest,
            ForestPlans.Grounds, ForestPlans.LanternTree, ForestPlans.Hollow, 1, 42, Thornbell,
            (Signs.Thorns, Signs.Trunk)),
        Make(
            EnvironmentType.Mine, MinePalette.Workings, Rest.Mine,
            MinePlans.Grounds, MinePlans.Geode, MinePlans.Scales, 2, 43, PowderKeg,
            (Signs.LooseRoof, Signs.Cart)),
        Make(
            EnvironmentType.Stronghold, DeepPalette.Works, Rest.Deep,
            DeepPlans.Grounds, DeepPlans.Bones, DeepPlans.Face, 8, 44, Glint,
            (Signs.SteamVent, Signs.SteamPipe)),
        Make(
            EnvironmentType.Castle, CastlePalette.Halls, Rest.Castle,
            CastlePlans.Grounds, CastlePlans.Organ, CastlePlans.Throne, 3, 45, Cantor,
            (Signs.Spikes, Signs.SpikeRow), household: [47, 47]),
        Make(
            EnvironmentType.Pyramid, LampPalette.Halls, Rest.Lamp,
            LampPlans.Grounds, LampPlans.Spheres, LampPlans.Socket, 9, 46, Mirror,
            (Signs.Blade, Signs.Darts)),
    ];

    /// <summary>Of that idea's pack in the design sheets.</summary>
    public static int PackID(int place, int idea) => idea < 10 ? 10 * place + idea : 100 * place + idea;

    /// <param name="palettes">The place's own, and others for some of its grounds. All have the same floor, since pieces join.</param>
    /// <param name="household">The packs that the boss calls while he is fought.</param>
    private static DungeonEnvironmentData Make(
        EnvironmentType type, Palette[] palettes, Rest[] rests, Plan[] grounds, Plan halfWay, Plan arena, int packs, int boss, int guard, (char Spot,
            char Row) traps,
        params int[] household)
    {
        var pieces = new CommonPieces(type, palettes[0], crowd: new(Ids([1, 8]), Ids([3])), hasRelics: true, rests: rests, restPalettes: palettes);
        var fight = new WaveGroup($"{boss}", [boss, .. household]);
        AssetRef<Template> last = new PlannedChunk("Arena", arena, palettes[0], boss) { Things = chunk => Waves.In(chunk, fight) };
        var place = pieces.With([last, Ground("Landmark", halfWay, number: 0, colours: 1, deep: HalfWay)]);
        return place with
        {
            Chunks = place.Chunks with
            {
                Grounds = [.. grounds.Select((plan, i) => new[] { Turn(i, plan, Colours(i)), Turn(i, plan.Mirrored(), Colours(i) + 2) })],
                Openings = [.. grounds.Index().Where(ground => Openings.Contains(ground.Item)).Select(ground => ground.Index)],
            },
        };

        AssetRef<Template> Turn(int number, Plan plan, int colours) => Ground($"Ground {number}", plan, number, colours);

        AssetRef<Template> Ground(string name, Plan plan, int number, int colours, int[]? deep = null) => new PlannedChunk(
            name, plan.WithTraps(traps.Spot, traps.Row), palettes[colours % palettes.Length], 20 + number)
        {
            Things = chunk =>
            [
                .. Waves.Guarded(
                    chunk, guard, new("near", Ids(PacksOf(number).Near), LedFrom: GameDifficulty.Easy),
                    new("middle", Ids([.. PacksOf(number).Near[..2], NewOnes]), LedFrom: GameDifficulty.Easy),
                    new("deep", Ids(deep ?? PacksOf(number).Deep), LedFrom: GameDifficulty.Easy),
                    new("last", Ids(BeforeBoss), LedFrom: GameDifficulty.Easy), new("first", First(number), Waves.Never, LedFrom: GameDifficulty.Medium)),
                .. Traps.OfNextBoss(type, chunk),
                .. chunk.Places(Signs.Vein).Select(at => type == EnvironmentType.Forest ? Veins.WoodPlace(at.X, at.Y) : Veins.OrePlace(at.X, at.Y)),
            ],
        };

        // a run meets every second ground, and each of those has colours of its own
        static int Colours(int ground) => ground / 2 + ground % 2 * 4;

        static (int[] Near, int[] Deep) PacksOf(int ground) => Packs[ground % Packs.Length];

        int[] Ids(int[] numbers) => [.. numbers.Select(number => PackID(packs, number))];

        int[] First(int ground) => [.. FirstPacks[ground % FirstPacks.Length].Select(number => 100 * packs + number)];
    }
}
