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
        Landmarks = [DeepLandmarks.Drill(-7.4f, 15.7f)],
    };

    /// <summary>A pipe sweeps the floor between the bores, now this side and now that.</summary>
    public static readonly Plan Collars = new("""
        #V.C..g.###
        .r.m..m.###
        ..~..~..###
        .m...Q...m.
        ...~...~..r
        r....~.....
        x.........x
        #x.......##
        """)
    {
        Landmarks = [DeepLandmarks.Shell(7.4f, 9.3f)],
    };

    /// <summary>Down and round the sump, on whose other side the doors are.</summary>
    public static readonly Plan Sump = new("""
        ##~C.gV.###
        I..~~.m.###
        I..~~r.m###
        ...~~~!..r.
        ....~~~..o.
        .m..~~~.!..
        ...m....r..
        x.........x
        #x..o....##
        """, near: RoomEnd.Closed)
    {
        Landmarks = [DeepLandmarks.Boiler(7.4f, 10.9f)],
    };

    /// <summary>Between the cores from one side to the other.</summary>
    public static readonly Plan Cores = new("""
        ###g.C...V#
        ###m#.#.r.#
        ###.m.m.#..
        r.#...!....
        m..!.#....I
        .#r.......I
        ....#.#.#..
        x.........x
        #........##
        """, near: RoomEnd.Closed)
    {
        Landmarks = [DeepLandmarks.Gears(-7.4f, 10.9f)],
    };

    /// <summary>In from one side, over the channels to the other.</summary>
    public static readonly Plan Channels = new("""
        ###Cg...V##
        ###m..r..m#
        ###...m~~..
        ###.r.x~~..
        .m~.!.....I
        ..~.......I
        r.~...!o...
        ..........x
        #x.o.....##
        """, near: RoomEnd.Closed)
    {
        Landmarks = [DeepLandmarks.Fan(-7.4f, 9.3f)],
    };

    /// <summary>A wall of fallen rock, with a vent at either end: lead them round it.</summary>
    public static readonly Plan Slide = new("""
        #V...Cg.###
        .rm...m.###
        .##...r.###
        ..##x.m...x
        .m.##..!.r.
        .!..##..m..
        ...........
        #x.......##
        """)
    {
        Landmarks = [DeepLandmarks.Gusher(7.4f, 9.3f)],
    };

    /// <summary>The chest stands in the water.</summary>
    public static readonly Plan Reservoir = new("""
        ###.....V##
        ###m.m.r..#
        ###..~~=~~~
        x..m.~..C~~
        r.!.x~.g.~~
        .mr..~~~~~~
        ........!..
        #x.......##
        """)
    {
        Landmarks = [DeepLandmarks.DivingBell(-7.4f, 9.3f)],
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

    /// <summary>Creatures also come out of the bores on both sides, and a pipe in the middle sweeps all four ways.</summary>
    public static readonly Plan Bores = new("""
        ###Cg..V###
        ###rm.mr###
        ###.....###
        r....m....r
        ###..Q..###
        m.........m
        ###.....###
        #x.......x#
        """)
    {
        Landmarks = [DeepLandmarks.Shell(7.4f, 9.3f)],
    };

    /// <summary>Steam along the sluice strikes whoever comes round it.</summary>
    public static readonly Plan Sluice = new("""
        #Cg....V###
        #r.m.m..###
        ....~~~.###
        >...~~~...>
        .r..###..r.
        .m...x...m.
        x.........x
        #........##
        """)
    {
        Landmarks = [DeepLandmarks.Boiler(7.4f, 9.3f)],
    };

    /// <summary>An island at which three ways meet, and a pipe that sweeps it.</summary>
    public static readonly Plan Islet = new("""
        #Cg....V###
        .rm....m###
        ..~~=~~~###
        .m~~.....~m
        .r~~..Q....
        ..~~....~~.
        x.~~=~~~~.x
        #.........#
        """)
    {
        Landmarks = [DeepLandmarks.Gusher(7.4f, 9.3f)],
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

    /// <summary>Round the strongroom they come from both sides, over the vents.</summary>
    public static readonly Plan Strongroom = new("""
        ##.Cg....##
        ##..m.m..r#
        ##..##~##mx
        ##m.#.V.#.r
        .r!.#...#.!
        ....##.##..
        ..........x
        #x.......##
        """)
    {
        Landmarks = [DeepLandmarks.Gears(-8.2f, 9.3f)],
    };

    /// <summary>The ground has torn open from one corner to the other.</summary>
    public static readonly Plan Fault = new("""
        ###V...gC.#
        ###m.m..m..
        ###...~~~~.
        .r..~=~...r
        ..~~~....m.
        =~~.....!..
        ....!.o...x
        .x.......##
        """)
    {
        Landmarks = [DeepLandmarks.DivingBell(-7.4f, 9.3f)],
    };

    /// <summary>Two arms of water and a vent at the end of each: whoever goes round comes through steam.</summary>
    public static readonly Plan Delta = new("""
        ##Cg...V.##
        #rm.....m##
        ..~~.mx~.##
        .r.~~.~~.r.
        .m..~~~..m.
        ...!.~.!...
        x.........x
        #........##
        """)
    {
        Landmarks = [DeepLandmarks.Crane(8.2f, 9.3f)],
    };

    /// <summary>Along a quay, down to the end of the lake and up again.</summary>
    public static readonly Plan Quay = new("""
        ##~Cg..V###
        I..~~..m###
        I..~~..r###
        ...~~~...m.
        ....~~.r.m.
        .m..~~o.!..
        ....!......
        x.........x
        ##.o...o.x#
        """, near: RoomEnd.Closed)
    {
        Landmarks = [DeepLandmarks.Crane(7.4f, 10.9f)],
    };

    /// <summary>Half way.</summary>
    public static readonly Plan Bones = new("""
        ##C.....V##
        #rm..g..mr#
        ~=~~~~~~..m
        ~=~~~#~~xr.
        ~=~~~#~~.m.
        ~=~~~~~~...
        ..........x
        #x.......##
        """)
    {
        Landmarks = [new(() => HalfWayModels.Leviathan, new Vector2(0, 5.6f), 180, 5, "#ff9450") { About = HalfWay.Sparks, MakeAlive = Traps.Leviathan }],
    };

    /// <summary>Half way in every second run.</summary>
    public static readonly Plan Medusa = new("""
        ##V.....C##
        #rm..g..mr#
        m..~~~~~..m
        .r~~~#~~~r.
        ..~~~#~~~..
        x..~~~~~..x
        ...!...!...
        ##.......##
        """)
    {
        Landmarks = [new(() => HalfWayModels.Medusa, new Vector2(0, 5.6f), 180, 4, "#7cdcff") { About = HalfWay.Bubbles }],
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
        Landmarks =
        [
            new(() => LandmarkModels.WheelTrestle, new Vector2(-10.4f, 7.2f), 160, 3.6f, "#80c0ff") { MakeAlive = Traps.Stairs },
            HeartOfTheVein(10.4f, 5.4f, 235, 1.15f),
            HeartOfTheVein(9.4f, 11.6f, 215, 0.8f),
            HeartOfTheVein(-9.2f, 12.2f, 150, 0.7f),
        ],
    };

    public static Plan[] Grounds =>
        [Galleries, Collars, Sump, Cores, Channels, Slide, Reservoir, Mill, Bores, Sluice, Islet, Shafts, Strongroom, Fault, Delta, Quay];

    /// <summary>An island, a fault, a mill: whoever comes down here shall not begin on another road with creatures at its end.</summary>
    public static Plan[] Openings => [Reservoir, Islet, Delta, Slide, Mill, Fault];

    private static Landmark HeartOfTheVein(float x, float z, float yaw, float size) =>
        new(() => LandmarkModels.HeartOfTheVein, new Vector2(x, z), yaw, 2.6f * size, "#ffc878")
        {
            Size = size,
            About = () => new SceneObject { Components = { new HardRock { Radius = 2.1f * size } }, Children = { Bursts.FallOfLight() } },
        };
}
