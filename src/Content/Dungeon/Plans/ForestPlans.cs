namespace Quendal.Content;

/// <summary>m is three places for close combat, r one for a shooter, g the guard, B the boss; C chest, V vein, x crate. The other signs are traps.</summary>
internal static class ForestPlans
{
    /// <summary>All of them have to come over one of two bridges, which sink under a crowd.</summary>
    public static readonly Plan Fords = new("""
        ##Cg.....##
        #r..m.m.rV#
        .r.m...m.r.
        ~~=~~~~~=~~
        ~~=~~~~~=~~
        .m...ox....
        x..........
        #.......x##
        """)
    {
        HasLooseBridges = true,
        Landmarks = [ForestLandmarks.StoneRing(-10.3f, 10.4f)],
    };

    /// <summary>Behind each hedge they wait at the other end, and the short way leads through nettles.</summary>
    public static readonly Plan Bends = new("""
        ##Cg.....##
        #.r.m.m.rV#
        x..m...r...
        #####..NN..
        ..r..m..m.x
        ..NN..#####
        ..m.....r..
        x....m.....
        #####..NN..
        ..r.....m..
        ...........
        #x.......##
        """)
    {
        Landmarks = [ForestLandmarks.WishingTree(10.3f, 7.2f)],
    };

    /// <summary>A ring of leaves round the one on which a guard sits. The bridges to him sink under a crowd.</summary>
    public static readonly Plan Lilies = new("""
        ~~C.....V~~
        ~r.m...m.r~
        ..~~~=~~~..
        .r~~.g.~~r.
        .m~~...~~m.
        ..~~~=~~~..
        ~..o......~
        ~~...h..x~~
        ~~.......~~
        """, near: RoomEnd.Closed)
    {
        Own = ForestPalette.Lilies,
        HasLooseBridges = true,
        Landmarks = [ForestLandmarks.Bloom(10.3f, 7.2f)],
    };

    /// <summary>In at one end of a bent row of leaves, and out at the other. Over the water everybody is in reach.</summary>
    public static readonly Plan Backwater = new("""
        ~~Cg....V~~
        ~.r..m..r.~
        .r..~~~~.m.
        .m..~~~~~..
        ....~~~~~~~
        .m..r..~~~~
        .....~~~..I
        .....o....I
        ~~.......x~
        """, near: RoomEnd.Closed)
    {
        Own = ForestPalette.Lilies,
        Landmarks = [ForestLandmarks.Bloom(-10.3f, 7.2f)],
    };

    /// <summary>A square at the end of a lane. The stalls stop feet, and no shots.</summary>
    public static readonly Plan Market = new("""
        ##Cg....V##
        ##r..m.r.##
        ##..m....##
        ##.....TTT#
        #.m....r..#
        ..r.TTT..m.
        ...........
        x....h....x
        #.........#
        """, near: RoomEnd.Closed)
    {
        Own = ForestPalette.Village,
        Landmarks = [ForestLandmarks.Windmill(-10.3f, 8.8f)],
    };

    /// <summary>Up the lane, which gets narrower from house to house. The mud in its neck holds whoever wants to stand there.</summary>
    public static readonly Plan Lane = new("""
        ##Cg....V##
        ##r..m..r##
        ###..m...##
        ####.....##
        ####..o..##
        ###.._...##
        ##.r..m...#
        ##.m......x
        ##....TT...
        #....r.....
        ...........
        #x.......##
        """)
    {
        Own = ForestPalette.Village,
        Landmarks = [ForestLandmarks.Windmill(-10.3f, 16f)],
    };

    /// <summary>From deck to deck over two bridges that sink under a crowd, and to the last one by a narrow way.</summary>
    public static readonly Plan Crowns = new("""
        ~~Cg....V~~
        ~r..m.m..r~
        ~....m...r~
        ~~=~~~~~=~~
        ~~=~~~~~=~~
        ~..r...r..~
        ~.m..o..m.~
        ~x.......x~
        ~~~~...~~~~
        ~~~~...~~~~
        ~.........~
        ~~.......~~
        """)
    {
        Own = ForestPalette.Canopy,
        HasLooseBridges = true,
        Landmarks = [ForestLandmarks.Tower(-10.3f, 10.4f)],
    };

    /// <summary>Round a gap between the crowns: by the broad way, or over a bridge that sinks under a crowd.</summary>
    public static readonly Plan Lookout = new("""
        ~~Cg....V~~
        ~r..m.m..r~
        ~...~~~~..~
        ~.m.~~~~=~~
        ~...~~~~=~~
        ~.r.~~~~m.~
        ~.......r.x
        ~~...h...~~
        ~~.......~~
        """, near: RoomEnd.Closed)
    {
        Own = ForestPalette.Canopy,
        HasLooseBridges = true,
        Landmarks = [ForestLandmarks.Tower(-10.3f, 7.2f)],
    };

    /// <summary>Round the pool in the heart of the tree, with thorns where it is narrow.</summary>
    public static readonly Plan Heartwood = new("""
        ##C..g..V##
        ##r.m.m.r##
        #....^....#
        .r..~~~..r.
        .m..~~~..m.
        .....^.....
        #x.......x#
        ##...h...##
        ###.....###
        """, near: RoomEnd.Closed)
    {
        Own = ForestPalette.Hollow,
        Landmarks = [ForestLandmarks.Burl(10.3f, 8.8f)],
    };

    /// <summary>Along the roots: between two cracks, or round the end of the lower one.</summary>
    public static readonly Plan Roots = new("""
        ###...gCV##
        I..#~...mr#
        I..~~~r.m..
        .......m..x
        ....~~...r.
        ....~~.m..r
        ....o.....%
        x.........x
        ##.......##
        """, near: RoomEnd.Closed)
    {
        Own = ForestPalette.Hollow,
        Landmarks = [ForestLandmarks.Burl(10.3f, 7.2f)],
    };

    /// <summary>Between beds of lavender from one side to the other: they stop feet, and no shots.</summary>
    public static readonly Plan Terraces = new("""
        ##Cg....V##
        #.r.m..m.r#
        ..TTT..TT..
        ...r....r..
        .TTT.TTTT..
        .m....m....
        ..........I
        ..........I
        #x.......x#
        """, near: RoomEnd.Closed)
    {
        Own = ForestPalette.Orchard,
        Landmarks = [ForestLandmarks.Hives(-10.3f, 7.2f)],
    };

    /// <summary>Four beds and two hives: wherever one stands, there is a way out behind. A trunk rolls down between them, as far as a stone.</summary>
    public static readonly Plan Orchard = new("""
        ##Cg....V##
        #.r..m..r.#
        %....m..o..
        .TT..o..TT.
        r..m...m..r
        .TT.....TT.
        .....o.....
        #x...h...x#
        #.........#
        """, near: RoomEnd.Closed)
    {
        Own = ForestPalette.Orchard,
        Landmarks = [ForestLandmarks.Hives(-10.3f, 7.2f)],
    };

    /// <summary>Behind the fence the way leads back first, and then up to the doors.</summary>
    public static readonly Plan Fences = new("""
        ###..V.gC##
        I..#...m.r#
        I..#.r...m.
        ...#.....r.
        ...#..r.m..
        .m...^..m.r
        ....^..m...
        .#....##...
        #x........x
        """, near: RoomEnd.Closed)
    {
        Own = ForestPalette.OldGraves,
        Landmarks = [ForestLandmarks.Arch(10.3f, 7.2f)],
    };

    /// <summary>Round the corner of the old wall, with tall stones to stand behind.</summary>
    public static readonly Plan Graves = new("""
        ##Cg....V##
        #.r..m..r.#
        ....m.^..m.
        ######...r.
        ######.^..o
        .m..o...r..
        ...o...o...
        #x...h...x#
        #.........#
        """, near: RoomEnd.Closed)
    {
        Own = ForestPalette.Graves,
        Landmarks = [ForestLandmarks.Arch(-10.3f, 8.8f)],
    };

    /// <summary>Half way. The lake reaches as far into the room as the crown of the tree that stands in it: one walks along its shore.</summary>
    public static readonly Plan LanternTree = new("""
        ##C.g...V##
        #r..m...mr#
        ~~~~~~~...x
        ~~~#~~~~.m.
        ~~~#~~~~...
        ~~~~~~~.m.r
        ##x........
        ##.......##
        """)
    {
        Landmarks =
        [
            new(() => HalfWayModels.LanternTree, new Vector2(-3.2f, 5.1f), 180, 3.6f, "#ffb04c") { About = HalfWay.Fireflies, MakeAlive = Traps.LanternTree },
        ],
    };

    /// <summary>Half way in every second run: an open glade with something to stand behind at its rim, and the stag looks on from a pond beside it.</summary>
    public static readonly Plan Antlers = new("""
        ##Cg....V##
        #r..m..mr.#
        .m.........
        ~~~......m.
        ~~~........
        ~~~..^...r.
        o.......^.o
        x.........x
        ##.......##
        """)
    {
        Landmarks = [new(() => HalfWayModels.Antlers, new Vector2(-6.6f, 5.8f), 160, 3, "#ffc860") { About = HalfWay.Fireflies, Size = 0.9f }],
    };

    /// <summary>Two pools, which the keeper has to run around. Once he is wounded the brambles strike, and less of the floor is left.</summary>
    public static readonly Plan Hollow = new("""
        ##.......##
        #r.......A#
        ..~~.*..m..
        .~~~..B..m.
        .~~.*...~~.
        r.m...*~~~.
        .m..*..~~.r
        x.*....*..x
        ##.......##
        """)
    {
        Landmarks =
        [
            new(() => LandmarkModels.HollowOak, new Vector2(-10.8f, 8.8f), 150, 3.8f, "#ffa844"),
        ],
    };

    /// <summary>Those with even numbers are met in one run and the others in the next: each half has all kinds of places.</summary>
    public static Plan[] Grounds =>
        [Lilies, Lookout, Market, Orchard, Crowns, Backwater, Heartwood, Lane, Terraces, Graves, Fences, Roots, Fords, Bends];

    /// <summary>No two runs in a row begin in the same kind of place.</summary>
    public static Plan[] Openings => [Lilies, Market, Lookout, Orchard];
}
