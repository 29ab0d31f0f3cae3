using Quendal.Data;
using Quendal.Dungeon;
using static Quendal.Content.PackIdeas;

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
    /// For the grounds in turn, the ideas of their waves, for the first half of a dungeon and for the second. Each wave of a room asks for another answer, and
    /// the last one is the one to be feared: an elite is among them; in the first room of a run on the higher difficulties only. How they follow each other,
    /// <see cref="FightOrder"/> decides. A run meets every second ground, and no two rooms of it begin with the same idea.
    /// </summary>
    public static readonly (int[] Near, int[] Deep)[] Packs =
    [
        ([Shooters, Rush, StrongOnes], [Shooters, NewOnes, Wall]),
        ([Hunt, Elusive, FireOverCrowd], [Hunt, NewWithFire, Wall]),
        ([Rush, Volleys, StrongOnes], [Rush, NewWithFire, Drive]),
        ([Companions, Hunt, FireOverCrowd], [Companions, NewWithFire, Wall]),
        ([Hunt, Elusive, FireOverCrowd], [Hunt, NewWithFire, Drive]),
        ([Rush, Shooters, StrongOnes], [Rush, NewOnes, Drive]),
        ([Elusive, Hunt, FireOverCrowd], [Elusive, NewOnes, Wall]),
        ([Volleys, Rush, StrongOnes], [Volleys, NewWithFire, Master]),
        ([Lure, Ambush, StrongOnes], [Lure, Ambush, Drive]),
        ([Shooters, Rush, StrongOnes], [Shooters, NewWithFire, Drive]),
        ([Volleys, Rush, StrongOnes], [Volleys, NewWithFire, TwoMasters]),
        ([TwoKinds, Rush, FireOverCrowd], [TwoKinds, NewWithFire, Drive]),
        ([TwoKinds, Rush, FireOverCrowd], [TwoKinds, NewOnes, Drive]),
        ([Lure, Ambush, FireOverCrowd], [Lure, Ambush, Drive]),
        ([Companions, Shooters, StrongOnes], [Companions, Hunt, Drive]),
        ([Elusive, Hunt, FireOverCrowd], [Elusive, NewWithFire, Wall]),
    ];

    private static readonly int[] HalfWay = [SmallOnes, NewWithFire, TwoMasters];

    /// <summary>The last room before the boss is the hardest, whatever ground it is.</summary>
    public static readonly int[] BeforeBoss = [Household, Drive, Everybody];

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
        var pieces = new CommonPieces(
            type, palettes[0], crowd: new(Ids([Rush, NewOnes]), Ids([Hunt])), hasRelics: true, rests: rests, restPalettes: palettes);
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
                    chunk, guard, Group("near", PacksOf(number).Near), Group("middle", [.. PacksOf(number).Near[..2], NewOnes]),
                    Group("deep", deep ?? PacksOf(number).Deep), Group("last", BeforeBoss),
                    new("first", First(number), Waves.Never, GameDifficulty.Medium, FightShape.Steps)),
                .. Traps.OfNextBoss(type, chunk),
                .. chunk.Places(Signs.Vein).Select(at => type == EnvironmentType.Forest ? Veins.WoodPlace(at.X, at.Y) : Veins.OrePlace(at.X, at.Y)),
            ],
        };

        WaveGroup Group(string group, int[] ideas) => new(group, Ids(ideas), LedFrom: GameDifficulty.Easy, Shape: RunDepth.Fight);

        // a run meets every second ground, and each of those has colours of its own
        static int Colours(int ground) => ground / 2 + ground % 2 * 4;

        static (int[] Near, int[] Deep) PacksOf(int ground) => Packs[ground % Packs.Length];

        int[] Ids(int[] numbers) => [.. numbers.Select(number => PackID(packs, number))];

        int[] First(int ground) => [.. FirstPacks[ground % FirstPacks.Length].Select(number => 100 * packs + number)];
    }
}
