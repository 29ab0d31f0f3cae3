using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>m is three places for close combat, r one for a shooter, g the guard, B the boss; C chest, V vein, x crate. The other signs are traps.</summary>
internal static class DeepPlans
{
    /// <summary>Steam blows through both galleries, and all who come out of them stand in it.</summary>
    public static readonly Plan Galleries = new("""
        ###V..gC###
        ###m...mr.#
        ###.......>
        ###..m..#r.
        >..........
        .r#..m..#..
        #.~~...~~.#
        #.m.....m.#
        ###.....###
        r....m....r
        x.........x
        #.........#
        """)
    {
        Own = DeepPalette.Strata,
        Landmarks = [DeepLandmarks.Drill(-7.4f, 15.7f)],
    };

    /// <summary>Round a pillar of crystal and a pool, through which a pipe sweeps.</summary>
    public static readonly Plan Hollow = new("""
        ##..C.g.V##
        #r.m..m..##
        ....##...##
        m..###..r##
        r...Q....##
        x.......m##
        ..r~~~~.r.x
        #....h....#
        #.........#
        """, near: RoomEnd.Closed)
    {
        Own = DeepPalette.HoneyGeode,
        Landmarks = [DeepLandmarks.Shell(8.2f, 8)],
    };

    /// <summary>Down to the end of one deck, and up on the other.</summary>
    public static readonly Plan Ladles = new("""
        ###C.gV.###
        I..#~.m.~~~
        I..~~r.m.~~
        ...~~~.!..r
        ...~~~~~...
        ~.m.~~~~.!.
        ~...m...r..
        x..........
        ~~x..o...##
        """, near: RoomEnd.Closed)
    {
        Own = DeepPalette.Foundry,
        Landmarks = [DeepLandmarks.Boiler(7.4f, 12.4f)],
    };

    /// <summary>In through a gap between the ribs, and past the spine on either side.</summary>
    public static readonly Plan Flank = new("""
        ###g.C...V#
        ###m.#..r.#
        ###..#.....
        r....!.....
        m.........I
        ..m..#....I
        r....#..x..
        x..........
        #.......###
        """, near: RoomEnd.Closed)
    {
        Own = DeepPalette.Carcass,
        Landmarks = [DelvedLandmarks.Heart(-7.2f, 11.4f)],
    };

    /// <summary>In from one side, over the channels to the other.</summary>
    public static readonly Plan Channels = new("""
        ###Cg...V##
        ###m..r..m#
        ###...m~~..
        ##~.r.x~~..
        .m~.!.....I
        ..~.......I
        r.~...!o...
        ..........x
        #x.o.....##
        """, near: RoomEnd.Closed)
    {
        Landmarks = [DeepLandmarks.Fan(-7.4f, 9.3f)],
    };

    /// <summary>Round the wedge where pipes have burst: shots fly across it, and the floor is worst where all feet go round.</summary>
    public static readonly Plan Mains = new("""
        #V...g.C.##
        ..m....r.##
        .r..m..~~~~
        .!..~~~~~~~
        .m.!~~~~~~~
        .....m..~~~
        x.....r..m.
        ~....h....~
        ~.........~
        """, near: RoomEnd.Closed)
    {
        Own = DeepPalette.Pipes,
        Landmarks = [DeepLandmarks.Gusher(7.6f, 12.2f)],
    };

    /// <summary>From the lower chamber into the upper one leads a single gap; shots fly over the sill.</summary>
    public static readonly Plan Lock = new("""
        ##V..g.C.##
        ##..m..m..#
        ##....r...#
        ~~~~~~...~~
        ~~~~~~.!.~~
        #m.......r#
        #x..o..o.x#
        #....h....#
        #.........#
        """, near: RoomEnd.Closed)
    {
        Own = DeepPalette.Lock,
        Landmarks = [DeepLandmarks.DivingBell(-7.8f, 11.6f)],
    };

    /// <summary>Whoever wants to get at the hero has to cross the way of the mill.</summary>
    public static readonly Plan Mill = new("""
        ###Cg....V#
        ###m...mr.#
        ###..m...r#
        r.m.o..o..x
        W..........
        ...........
        #..o...o..#
        #x.......x#
        """)
    {
        Landmarks = [DeepLandmarks.Drill(-7.4f, 9.3f)],
    };

    /// <summary>Four corners to hold, and a pipe that sweeps the middle between them.</summary>
    public static readonly Plan Geode = new("""
        ##C.g..V.##
        #.m..r..m.#
        #..##....r#
        #..##..m..#
        #.....##..r
        #m.Q..##..m
        #x........x
        ##...h...##
        ##.......##
        """, near: RoomEnd.Closed)
    {
        Own = DeepPalette.Geode,
        Landmarks = [DeepLandmarks.Shell(-9.9f, 7.2f)],
    };

    /// <summary>Round the melt, whose near side has a bay for whoever waits there.</summary>
    public static readonly Plan Crucible = new("""
        ##C.g..V###
        #r..m..m###
        ...~~~..###
        >..~~~~..r.
        .r.~~~~....
        .m......m..
        ~x..~~~..x~
        ~....h....~
        ~.........~
        """, near: RoomEnd.Closed)
    {
        Own = DeepPalette.CopperFoundry,
        Landmarks = [DeepLandmarks.Boiler(7.2f, 11.6f)],
    };

    /// <summary>Up on the left or on the right; between them lies a deck that a pipe sweeps.</summary>
    public static readonly Plan Manifold = new("""
        ##C..g..V##
        ##m..r..m.x
        ##.~~~~....
        .r......x.~
        ..~~.Q..m..
        ..~~~~~~~..
        ..m....r...
        ~~...h...~~
        ~~.......~~
        """, near: RoomEnd.Closed)
    {
        Own = DeepPalette.IronPipes,
        Landmarks = [DeepLandmarks.Gusher(-7.4f, 11)],
    };

    /// <summary>Between the two halls stands a pipe that sweeps the way from one to the other.</summary>
    public static readonly Plan Shafts = new("""
        ###V..g.C.#
        ###moo..mr.
        ###......r.
        .~~..m.....
        ....oo..~~.
        .m......~~.
        .....Q.....
        ~~~~....m.r
        ~~~~...o...
        .r...m.....
        x..........
        #x......x##
        """)
    {
        Landmarks = [DeepLandmarks.Fan(-7.4f, 15.7f)],
    };

    /// <summary>A spine from one end to the other: whoever is on its wrong side shoots at bones.</summary>
    public static readonly Plan Ribs = new("""
        ##C.g...V##
        ##m..#..m.#
        ##...#...r#
        r....#.....
        .....#..m..
        .r.!.#.!.r.
        x.........x
        ##...h...##
        ##.......##
        """, near: RoomEnd.Closed)
    {
        Own = DeepPalette.DrownedCarcass,
        Landmarks = [DelvedLandmarks.Heart(-7.6f, 11.4f)],
    };

    /// <summary>Two basins, and the sill between them stands high.</summary>
    public static readonly Plan Sill = new("""
        ###V.g..C##
        ##.m...r..#
        ##.........
        ...#####.m.
        .r..~~~....
        ....~~~..r.
        x.m.###...x
        #....h....#
        #.........#
        """, near: RoomEnd.Closed)
    {
        Own = DeepPalette.SaltLock,
        Landmarks = [DeepLandmarks.DivingBell(-7.8f, 11.8f)],
    };

    /// <summary>A row of rolled rugs, over which one shoots, between two gaps.</summary>
    public static readonly Plan Roost = new("""
        ##C..g..V##
        .m.r..m.~~~
        ..~~....~~~
        .r~~~....r.
        ..m~...!..m
        ~~...TTT.~~
        ~x.......x~
        ~~...h...~~
        ~~.......~~
        """, near: RoomEnd.Closed)
    {
        Own = DeepPalette.Roost,
        Landmarks = [DelvedLandmarks.Nest(7.2f, 11.2f)],
    };

    /// <summary>Along the edge of one rug, down to its end, and up on the others.</summary>
    public static readonly Plan Lines = new("""
        ###Cg..V###
        I..#~..m###
        I..~~..r.##
        ...~~~...m.
        .....~.r.m.
        .m.~~~..!..
        ....~.!....
        x.........x
        ##.o...o.x#
        """, near: RoomEnd.Closed)
    {
        Own = DeepPalette.GreenRoost,
        Landmarks = [DelvedLandmarks.Nest(8.2f, 12)],
    };

    /// <summary>Half way. It lies along the whole of a quay, on which one fights.</summary>
    public static readonly Plan Bones = new("""
        ###V.g.C.##
        ~~~..m..mr#
        ~~~........
        ~~~.r..o.m.
        ~#~........
        ~#~.m....r.
        ~~~..o.....
        ~~~.......x
        ###.......#
        """)
    {
        Own = DeepPalette.DeepWorkings,
        Landmarks =
        [
            new(() => HalfWayModels.Leviathan, new Vector2(-6.6f, 7), 90, 5, "#ff9450") { About = HalfWay.Sparks, MakeAlive = Traps.Leviathan },
        ],
    };

    /// <summary>Half way in every second run: round two pools, first to one side and then to the other.</summary>
    public static readonly Plan Medusa = new("""
        ##V..g..C##
        #rm..m...r#
        .......~~~~
        .m.....~~#~
        ....!..~~~~
        ~~~~..r..m.
        ~~~~...!...
        x.........x
        ##.......##
        """)
    {
        Own = DeepPalette.Quartz,
        Landmarks = [new(() => HalfWayModels.Medusa, new Vector2(6.4f, 8), 180, 4, "#7cdcff") { About = HalfWay.Bubbles }],
    };

    /// <summary>
    /// Between four bores there is room to rush, and behind the two near ones one is safe from it. The far ones reach to the rock: nobody may be caught behind
    /// them. She stands where she was sent to, on the head of the old drill, and the vein that it struck burns around her.
    /// </summary>
    public static readonly Plan Face = new("""
        ##...A...##
        ##r.....r##
        ~~~.....~~~
        ~~~.....~~~
        r....B....r
        .m..mOm..m.
        ..~.....~..
        ...........
        ##.......##
        """)
    {
        Own = DeepPalette.Shaft,
        Landmarks =
        [
            new(() => LandmarkModels.WheelTrestle, new Vector2(-10.4f, 7.2f), 160, 3.6f, "#80c0ff") { MakeAlive = Traps.Stairs },
            HeartOfTheVein(10.4f, 5.4f, 235, 1.15f),
            HeartOfTheVein(9.4f, 11.6f, 215, 0.8f),
            HeartOfTheVein(-9.2f, 12.2f, 150, 0.7f),
            DeepLandmarks.Auger(-10.4f, 2),
        ],
    };

    public static Plan[] Grounds =>
        [Galleries, Hollow, Ladles, Flank, Channels, Mains, Lock, Mill, Geode, Crucible, Manifold, Shafts, Ribs, Sill, Roost, Lines];

    /// <summary>A lock, pipes, rugs, a mill: whoever comes down here shall not begin on another road with creatures at its end.</summary>
    public static Plan[] Openings => [Lock, Manifold, Roost, Mains, Mill, Sill];

    private static Landmark HeartOfTheVein(float x, float z, float yaw, float size) =>
        new(() => LandmarkModels.HeartOfTheVein, new Vector2(x, z), yaw, 2.6f * size, "#ffc878")
        {
            Size = size,
            About = () => new SceneObject { Components = { new HardRock { Radius = 2.1f * size } }, Children = { Bursts.FallOfLight() } },
        };
}
