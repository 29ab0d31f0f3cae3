namespace Quendal.Content;

/// <summary>m is three places for close combat, r one for a shooter, g the guard, B the boss; C chest, V vein, x crate. The other signs are traps.</summary>
internal static class MinePlans
{
    public static readonly Plan Yard = new("""
        #V......gC#
        ..rm...mr..
        %..........
        .r..o.o..r.
        xm.......m.
        ..o.....o.x
        .....h.....
        ...........
        ~~~~~~~~~~~
        """, near: RoomEnd.Closed)
    {
        Landmarks = [MineLandmarks.HeadFrame(10.3f, 7.2f)],
    };

    public static readonly Plan Cut = new("""
        ##C.g...V##
        #rm.r.mo.r.
        .r~~...m...
        ..~~.ox..!.
        r.~~~~~.m..
        ..~~~~~....
        .!........x
        #........##
        """)
    {
        Landmarks = [MineLandmarks.HeadFrame(-10.3f, 7.2f)],
    };

    public static readonly Plan Shaft = new("""
        ##V....gC##
        ..r.m.m.r.#
        .~~~.....r.
        .~~~!.mx...
        .~~~..~~~..
        .m...x~~~!.
        x.....~~~..
        #.........#
        """)
    {
        Landmarks = [MineLandmarks.Furnace(10.3f, 7.2f)],
    };

    /// <summary>In from one side, and over the props to the other.</summary>
    public static readonly Plan Props = new("""
        ###g.....V#
        #..r.o.mr.C
        .m~~...!.r.
        ..~~~...o..
        ......o..m.
        I.......!r.
        I..o.m..o.x
        ..........x
        #x...o...##
        """, near: RoomEnd.Closed)
    {
        Landmarks = [MineLandmarks.Furnace(10.3f, 7.2f)],
    };

    /// <summary>In from one side, along a ledge.</summary>
    public static readonly Plan Ledge = new("""
        #V......gC#
        .mr....mr..
        ~~~~...m...
        ~~~~o.o..r.
        I.......mr.
        I....o.....
        ...o.......
        %.........x
        #x.....x.##
        """, near: RoomEnd.Closed)
    {
        Landmarks = [MineLandmarks.Pickaxe(10.3f, 7.2f)],
    };

    public static readonly Plan Crossing = new("""
        ###V..gC###
        ###.rmr.###
        .r.......r.
        >..m.o.m...
        ..m.......>
        ##.......##
        ##x.....x##
        ###.....###
        """)
    {
        Landmarks = [MineLandmarks.Pickaxe(10.3f, 8.8f)],
    };

    /// <summary>The doors are seen at once, beyond a chasm: the way to them leads down and round.</summary>
    public static readonly Plan Lanes = new("""
        ###V..gC~##
        ##r..m~~..I
        .r.m.~~~..I
        .r!.~~~....
        ....~~~....
        r...~~.!.m.
        ...m...o...
        x.........x
        ##.o......#
        """, near: RoomEnd.Closed)
    {
        Landmarks = [MineLandmarks.Scoops(-10.3f, 7.2f)],
    };

    public static readonly Plan Drifts = new("""
        #Cg......V#
        .rm.....mr.
        .##..#..##.
        .r..m.m..r.
        .##!.#.!##.
        ...........
        x.........x
        .....h.....
        ...........
        """, near: RoomEnd.Closed)
    {
        Landmarks = [MineLandmarks.Scoops(10.3f, 7.2f)],
    };

    public static readonly Plan Trestle = new("""
        ##C.g...V##
        #rm....m.r#
        ~~~~===~~~~
        .r..m!.~x..
        .m.....~.r.
        ..!o...~.m.
        ...........
        .r..m..m.r.
        ~~===~~~~~~
        .!......m..
        x.........x
        #........##
        """)
    {
        Landmarks = [MineLandmarks.Bell(-10.3f, 5.6f)],
    };

    public static readonly Plan Steps = new("""
        #Cg......V#
        .r.m.m.r...
        ~~~~~~~..!.
        xr.m....m..
        ..!.~~~~~~~
        .m...x..r..
        ....m......
        ~~~~~~~....
        .r.....m..x
        .....o.....
        ...........
        #x.......##
        """)
    {
        Landmarks = [MineLandmarks.Bell(-10.3f, 5.6f)],
    };

    public static readonly Plan Pillars = new("""
        #V......gC#
        .rm..m..mr.
        .r!.x....r.
        x..####....
        .m.####.!.x
        .......m...
        ..h........
        ...........
        """, near: RoomEnd.Closed)
    {
        Landmarks = [MineLandmarks.Anvil(10.3f, 7.2f)],
    };

    public static readonly Plan Rift = new("""
        ##Cg....V##
        #rm.....mr#
        ..~~.....rx
        .m.~~~x.m..
        .!..~~~....
        r....~~~..!
        ......o....
        ...h.......
        ...........
        """, near: RoomEnd.Closed)
    {
        Landmarks = [MineLandmarks.Anvil(10.3f, 7.2f)],
    };

    public static readonly Plan Corners = new("""
        ###Cg.V.###
        ~~#.rmr.#~~
        ~~..m.m..~~
        ..!.o.o.!..
        .r.......r.
        ~~.m...m.~~
        ~~x.....x~~
        ###.....###
        """)
    {
        Landmarks = [MineLandmarks.Miner(10.3f, 6.4f)],
    };

    /// <summary>Down along the sidings, and up again on the other side.</summary>
    public static readonly Plan Sidings = new("""
        ###gV.C.~##
        ##rm.~~~..I
        .r.m.~~...I
        .m.r~~.....
        ....~~.oo..
        .r.....oo.m
        ...oo.m....
        >.........x
        #x..oo...##
        """, near: RoomEnd.Closed)
    {
        Landmarks = [MineLandmarks.Miner(-10.3f, 7.2f)],
    };

    /// <summary>Up the steps of a quarry, each of which is wider.</summary>
    public static readonly Plan Quarry = new("""
        #V..g..C###
        .r..m..m.##
        .!..o....##
        .m...oo.r.#
        ##.!.....m.
        ###....m..x
        ####..r....
        #####..h...
        #####......
        """, near: RoomEnd.Closed)
    {
        Own = MinePalette.Quarry,
        Landmarks = [HewnLandmarks.Crane(-8.6f, 4.4f)],
    };

    /// <summary>Stages in a lake, from one of which to the next one walks round, and shoots across.</summary>
    public static readonly Plan Stages = new("""
        ~~V..g.C~~~
        ~x..m!..r.~
        ~..~~~~~~~~
        ~..~~~~~~~~
        ~...m..r.!~
        ~.....m..x~
        ~..~~~~~~~~
        ~...h.....~
        ~.........~
        """, near: RoomEnd.Closed)
    {
        Own = MinePalette.Lake,
        Landmarks = [HewnLandmarks.Ferry(4, 9.2f)],
    };

    public static readonly Plan Salt = new("""
        ##Cg...V.##
        #.m..r..m.#
        ..o..o..o..
        r..!...!..r
        x.o..m..o.x
        m....o....m
        ..o.....o..
        #...h.....#
        #.........#
        """, near: RoomEnd.Closed)
    {
        Own = MinePalette.Salt,
        Landmarks = [HewnLandmarks.Queen(10.3f, 7.2f)],
    };

    /// <summary>Where the floor of the church has fallen in, the pews still stand on both sides.</summary>
    public static readonly Plan Church = new("""
        ###C.g.V###
        #r..m.m.r.#
        #!..~~~..!#
        #TT.~~~.TT#
        #m.r~~~..m#
        #TT.~~~.TT#
        #x........#
        ##...h...##
        ##.......##
        """, near: RoomEnd.Closed)
    {
        Own = MinePalette.Chapel,
        Landmarks = [HewnLandmarks.Gable(-10.3f, 7.2f)],
    };

    /// <summary>Half way in the near workings.</summary>
    public static readonly Plan Geode = new("""
        ##C.....V##
        #rm..g..mr#
        m...~~~...x
        .r.~~#~~.r.
        ~=~~~#~~.m.
        ....~~~x...
        ...........
        #x.......##
        """)
    {
        Landmarks = [new(() => HalfWayModels.Geode, new Vector2(0, 5.6f), 180, 3, "#ff9c24") { About = HalfWay.Embers, MakeAlive = Traps.Geode }],
    };

    /// <summary>Half way in the next run.</summary>
    public static readonly Plan Lift = new("""
        ##V.....C##
        #rm..g..mr#
        ..~~~~~~~..
        .r~~~#~~~r.
        m.~~~#~~~.m
        ...~~~~~...
        .!..x.x..!.
        ##.......##
        """)
    {
        Landmarks = [new(() => HalfWayModels.Lift, new Vector2(0, 5.6f), 180, 3, "#ffd070") { About = HalfWay.Lift }],
    };

    /// <summary>In the third.</summary>
    public static readonly Plan Furnace = new("""
        ##V.....C##
        #rm..g..mr#
        x..~~~~~..m
        .r.~~#~~.r.
        .m.~~#~~...
        ...~~~~~...
        .!.......!.
        ##.......x#
        """)
    {
        Landmarks = [new(() => HalfWayModels.Furnace, new Vector2(0, 5.6f), 180, 3, "#ff9c40") { About = HalfWay.Furnace }],
    };

    /// <summary>And in the fourth.</summary>
    public static readonly Plan Mushrooms = new("""
        ##C.....V##
        #rm..g..mr#
        ~~.~~~~~.~~
        ~..~~#~~..~
        .r.~~#~~.r.
        .m.~~~~~.m.
        .!..x.x..!.
        ##.......##
        """)
    {
        Landmarks = [new(() => HalfWayModels.Mushrooms, new Vector2(0, 5.6f), 180, 3, "#60f0c8") { About = HalfWay.Spores }],
    };

    /// <summary>The yard in which the carts were weighed: they still run on the two tracks that cross it, and on the turntable between them.</summary>
    public static readonly Plan Scales = new("""
        ##.......##
        #A.r...r..#
        $..........
        ..m..B..m..
        .....D.....
        ..m.....m..
        ..........$
        x.........x
        ##.......##
        """)
    {
        Landmarks =
        [
            new(() => LandmarkModels.Scales, new Vector2(10.6f, 7.2f), 205, 3.5f, "#ffb456"),
        ],
    };

    public static Plan[] Grounds =>
    [
        Yard, Cut, Shaft, Props, Ledge, Crossing, Lanes, Drifts, Trestle, Steps, Pillars, Rift, Quarry, Stages, Corners, Sidings, Salt, Church,
    ];

    /// <summary>A run begins where the miners have made something else of the rock.</summary>
    public static Plan[] Openings => [Quarry, Stages, Salt, Church];
}
