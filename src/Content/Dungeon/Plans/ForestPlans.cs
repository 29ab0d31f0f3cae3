namespace Quendal.Content;

/// <summary>m is three places for close combat, r one for a shooter, g the guard, B the boss; C chest, V vein, x crate. The other signs are traps.</summary>
internal static class ForestPlans
{
    /// <summary>Round the hedge in its middle; the mud before it holds whoever takes the short way.</summary>
    public static readonly Plan Glade = new("""
        ##Cg....V##
        #.r..m..r.#
        .r..o....r.
        .m....##.m.
        ..mo..##...
        ..._....._.
        x.........x
        #x.......##
        """)
    {
        Landmarks = [ForestLandmarks.StoneRing(-10.3f, 7.2f)],
    };

    /// <summary>Two bridges lead over the bend of the brook. They sink under a crowd: let them come over.</summary>
    public static readonly Plan Brook = new("""
        ##Cg.....##
        #r.m.r.m.oV
        ~=~~x..r.r.
        ...~~==~..x
        m..o...~~=~
        .........m.
        .......o...
        #x.......##
        """)
    {
        HasLooseBridges = true,
        Landmarks = [ForestLandmarks.StoneRing(-10.3f, 5.6f)],
    };

    /// <summary>In past the end of a pond, and out on the other side of it.</summary>
    public static readonly Plan Pond = new("""
        ##Cg....V##
        #.r..r...m#
        xr..o..~~..
        .m..m..~~..
        ..mo...^..I
        .r...^....I
        ...........
        x..o......x
        """, near: RoomEnd.Closed)
    {
        Landmarks = [ForestLandmarks.Windmill(-10.3f, 7.2f)],
    };

    /// <summary>Round the hedge, with kegs behind the logs and a trunk that rolls before them.</summary>
    public static readonly Plan Thicket = new("""
        #V......gC#
        ..rm...mr..
        .r..###..r.
        .oo..#..oo.
        .Pm.....mP.
        %..........
        ..........x
        #x.......##
        """)
    {
        Landmarks = [ForestLandmarks.Windmill(10.3f, 7.2f)],
    };

    /// <summary>From one neck to the next, and in each of them are thorns.</summary>
    public static readonly Plan Narrows = new("""
        ###.....###
        #Crgm.m.rV#
        ~~r.^.^.r~~
        ~~~.m.m.~~~
        #~~..o..~~#
        ..m.....m..
        .r...x...r.
        ~~~.m.m.~~~
        ~~~..^..~~~
        #~~.....~~#
        ..x.....x..
        ...........
        """)
    {
        Landmarks = [ForestLandmarks.Hives(-9.4f, 17.6f)],
    };

    /// <summary>Over a meadow of standing stones from one side to the other: who stands behind one is shot by nobody, and shoots nobody.</summary>
    public static readonly Plan Stones = new("""
        ##Cg....V##
        .rm.r..^r.#
        .o...m...~~
        ..mo...o~~~
        .m...^.....
        .ro...x.o.I
        ..........I
        x.........#
        ##...o..x##
        """, near: RoomEnd.Closed)
    {
        Landmarks = [ForestLandmarks.Hives(-10.3f, 7.2f)],
    };

    /// <summary>A guard on an island between two bridges that sink under a crowd.</summary>
    public static readonly Plan Islet = new("""
        ##C.....V##
        #r.m...m.r#
        ..~~~=~~~..
        .r~~.g.~~r.
        .m~~...~~m.
        ..~~~=~~~..
        ...o......x
        #x.......##
        """)
    {
        HasLooseBridges = true,
        Landmarks = [ForestLandmarks.Bloom(10.3f, 7.2f)],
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
        Landmarks = [ForestLandmarks.Bloom(10.3f, 7.2f)],
    };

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
        Landmarks = [ForestLandmarks.Tower(-10.3f, 10.4f)],
    };

    /// <summary>Bridges at opposite ends: whoever crosses first has the others before him, one by one.</summary>
    public static readonly Plan Causeway = new("""
        ##Cg.....##
        #r.m.m.Vr.#
        .r..m.x~~=~
        ....~~~~...
        x~~=~...m..
        ~~....o...r
        ..........x
        #........##
        """)
    {
        HasLooseBridges = true,
        Landmarks = [ForestLandmarks.Arch(-10.3f, 7.2f)],
    };

    /// <summary>Into the horseshoe and to its guard, or shoot over the water and be surrounded; thorns bar both ends.</summary>
    public static readonly Plan Horseshoe = new("""
        ##C.....V##
        #r.m...m.r#
        .^~~...~~^.
        .r~~.g.~~r.
        .m~~x..~~m.
        ..~~~~~~~..
        x....o....x
        #........##
        """)
    {
        Landmarks = [ForestLandmarks.Tower(-10.3f, 7.2f)],
    };

    /// <summary>Between puddles and a hedge there is always a way round, and two of them lead over thorns.</summary>
    public static readonly Plan Puddles = new("""
        #V......gC#
        .rm.....mr.
        ..~~...~~..
        .r..^.##.r.
        ..m.~.##.m.
        .~~...^..~.
        ...........
        #x......x##
        """)
    {
        Landmarks = [ForestLandmarks.Arch(10.3f, 7.2f)],
    };

    /// <summary>Behind the hedge the way leads back first, and then up to the doors.</summary>
    public static readonly Plan Hedges = new("""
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
        Landmarks = [ForestLandmarks.WishingTree(10.3f, 7.2f)],
    };

    /// <summary>Along the fallen trunks, and round their end.</summary>
    public static readonly Plan Logs = new("""
        ##~...gCV##
        I..~~...mr#
        I..~~~r.m..
        ....~~....x
        .oo.~~...r.
        .m..m..r...
        ..........%
        x.........x
        ##.oo.oo..#
        """, near: RoomEnd.Closed)
    {
        Landmarks = [ForestLandmarks.WishingTree(10.3f, 7.2f)],
    };

    /// <summary>Half way. The lake is as wide as the crown of the tree that stands in it.</summary>
    public static readonly Plan LanternTree = new("""
        ##C.....V##
        #rm..g..mr#
        ..~~~~~~~..
        .r~~~#~~~r.
        .m~~~#~~~m.
        ..~~~~~~~..
        ..........x
        #x.......##
        """)
    {
        Landmarks =
        [
            new(() => HalfWayModels.LanternTree, new Vector2(0, 5.1f), 180, 3, "#ffb04c") { About = HalfWay.Fireflies, MakeAlive = Traps.LanternTree },
        ],
    };

    /// <summary>Half way in every second run.</summary>
    public static readonly Plan Antlers = new("""
        #C.......V#
        #rm..g..mr#
        ..^~~~~~^..
        m.~~~#~~~.m
        ..~~~#~~~..
        .r.~~~~~.r.
        x.........x
        ##.......##
        """)
    {
        Landmarks = [new(() => HalfWayModels.Antlers, new Vector2(0, 5.3f), 180, 3, "#ffc860") { About = HalfWay.Fireflies }],
    };

    /// <summary>Two pools, which the keeper has to run around. Once he is wounded the brambles strike, and less of the floor is left.</summary>
    public static readonly Plan Hollow = new("""
        ##.......##
        #r......A.#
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

    public static Plan[] Grounds =>
        [Glade, Brook, Pond, Thicket, Narrows, Stones, Islet, Bends, Fords, Horseshoe, Causeway, Puddles, Hedges, Logs];

    /// <summary>Water and bridges: no run through the wood shall begin on a meadow like those of the old road.</summary>
    public static Plan[] Openings => [Brook, Islet, Fords, Causeway];
}
