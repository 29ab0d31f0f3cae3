namespace Quendal.Content;

/// <summary>m is two places for close combat, r one for a shooter, g the guard, B the boss; C chest, V vein, x crate. The other signs are traps.</summary>
internal static class DeepPlans
{
    public static readonly Plan Galleries = new("""
        ###V..gC###
        #.rm...mr.#
        >..........
        .r#..m..#r.
        ..........>
        ..#..m..#..
        #.~~...~~.#
        #x.......x#
        """);

    public static readonly Plan Collars = new("""
        #V......gC#
        .r.m...m.r.
        ..~..~..~..
        .m..!.!..m.
        ...~...~...
        r....~....r
        x.........x
        #x.......##
        """);

    public static readonly Plan Sump = new("""
        ##C.g...V##
        #rm.....mr#
        .r..~~~....
        .!.x~~~.o.r
        ~~~~~~~.!..
        ~~~~~~~..m.
        x.........x
        #........##
        """);

    public static readonly Plan Cores = new("""
        #Cg......V#
        .rm.#.#.mr.
        .#..m.m..#.
        ....!.!....
        .#.r...r.#.
        ....#.#....
        x.........x
        #........##
        """);

    public static readonly Plan Channels = new("""
        ##Cg....V##
        #r.m..m..r#
        ..~...m.~..
        ..~.r..x~..
        ..~.!...~r.
        ..~...!....
        ...o......x
        #x.......##
        """);

    public static readonly Plan Slide = new("""
        #V......gC#
        .rm....mr..
        .##.....r..
        ..##x.m...x
        .m.##..!...
        .!..##..m..
        ...........
        #x.......##
        """);

    /// <summary>The chest stands in the water.</summary>
    public static readonly Plan Reservoir = new("""
        ##......V##
        #rm..m.r..#
        x....~~=~~~
        .r.m.~..C~~
        ..!.x~.g.~~
        .m...~~~~~~
        ........!..
        #x.......##
        """);

    /// <summary>Whoever wants to get at the hero has to cross the way of the mill.</summary>
    public static readonly Plan Mill = new("""
        #Cg......V#
        #.rm...mr.#
        #r..m.m..r#
        ...o...o..x
        W..........
        ...........
        #..o...o..#
        #x.......x#
        """);

    /// <summary>Creatures also come out of the bores on both sides.</summary>
    public static readonly Plan Bores = new("""
        #Cg......V#
        #.rm...mr.#
        ###.....###
        r.!..m..!.r
        ###..o..###
        m.........m
        ###.....###
        #x.......x#
        """);

    public static readonly Plan Sluice = new("""
        #Cg......V#
        #r.m.m.m.r#
        ....~~~....
        >...~~~...>
        .r..###..r.
        .m...x...m.
        x.........x
        #........##
        """);

    /// <summary>An island at which three ways meet.</summary>
    public static readonly Plan Islet = new("""
        #Cg......V#
        .rm.....mr.
        ..~~~~=~~..
        .m~~....~~m
        .r~~..!....
        ..~~....~~.
        ..~~=~~~~..
        #x.......x#
        """);

    public static readonly Plan Shafts = new("""
        #V......gC#
        .rm.oo..mr.
        .~~......r.
        .~~..m.....
        ....oo..~~.
        .m.!....~~.
        x......!...
        #x......x##
        """);

    public static readonly Plan Strongroom = new("""
        #Cg......##
        #r..m.m..r#
        .m.##~##.mx
        .r.#.V.#.r.
        .!.#...#.!.
        ...##.##...
        ..........x
        #x.......##
        """);

    /// <summary>The ground has torn open from one corner to the other.</summary>
    public static readonly Plan Fault = new("""
        #V......gC#
        .rm.m...m.#
        ......~~~~.
        .r..~=~...r
        ..~~~....m.
        ~~~.....!..
        ....!.o...x
        #x.......##
        """);

    public static readonly Plan Delta = new("""
        ##Cg....V##
        #rm.....mr#
        ..~~.mx~~..
        .r.~~.~~.r.
        .m..~~~..m.
        ...!.~.!...
        x.........x
        #........##
        """);

    /// <summary>Half way.</summary>
    public static readonly Plan Bones = new("""
        ##C.....V##
        #rm..g..mr#
        ~=~~~~~~...
        ~=~~~#~~xr.
        ~=~~~#~~.m.
        ~=~~~~~~...
        ........!.x
        #x.......##
        """)
    {
        Landmarks = [new(() => HalfWayModels.Leviathan, new Vector2(0, 5.6f), 180, 5, "#ff9450") { About = HalfWay.Sparks }],
    };

    /// <summary>Between four bores there is room to rush; behind them one is safe from it.</summary>
    public static readonly Plan Face = new("""
        ##...A...##
        #.r.....r.#
        .~~.....~~.
        .~~.....~~.
        r....B....r
        .m..m.m..m.
        ..~.....~..
        ...........
        ##.......##
        """)
    {
        Landmarks =
        [
            new(() => LandmarkModels.GreatWheel, new Vector2(-10.4f, 7.2f), 160, 3.6f, "#80c0ff"),
        ],
    };

    public static Plan[] Grounds =>
        [Galleries, Collars, Sump, Cores, Channels, Slide, Reservoir, Mill, Bores, Sluice, Islet, Shafts, Strongroom, Fault, Delta];

    /// <summary>An island, a fault, a mill: whoever comes down here shall not begin on another road with creatures at its end.</summary>
    public static Plan[] Openings => [Reservoir, Islet, Delta, Slide, Mill, Fault];
}
