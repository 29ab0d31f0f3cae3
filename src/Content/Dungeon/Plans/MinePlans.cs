namespace Quendal.Content;

/// <summary>m is three places for close combat, r one for a shooter, g the guard, B the boss; C chest, V vein, x crate. The other signs are traps.</summary>
internal static class MinePlans
{
    /// <summary>The first that is seen of the mine: the shaft at its side, and the tubs that come up there.</summary>
    public static readonly Plan Yard = new("""
        #V......gC#
        ..rm...mr..
        %..........
        .r..o.o.r~~
        xm......m~~
        ..o......~~
        .....h....x
        ...........
        ~~~~~~~~~~~
        """, near: RoomEnd.Closed)
    {
        Landmarks = [MineLandmarks.HeadFrame(7.7f, 7)],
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
        Landmarks = [MineLandmarks.Pick(-10.3f, 5.6f)],
    };

    /// <summary>Down along the sidings, and up again on the other side.</summary>
    public static readonly Plan Sidings = new("""
        ###gV.C.###
        ##rm.~~~~.I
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

    /// <summary>Two pools, a bridge of tiles between them, and a slab in its middle to hold.</summary>
    public static readonly Plan Baths = new("""
        ##C..g..V##
        .rm..m..mr.
        ...........
        .~~~.o.~~~.
        .~~~.!.~~~.
        r.~~.m.~~.r
        ..m.....m..
        x....h....x
        ...........
        """, near: RoomEnd.Closed)
    {
        Own = MinePalette.Bath,
        Landmarks = [DwellingLandmarks.Bather(-10.3f, 7.2f)],
    };

    /// <summary>Two pools bend round a place in the middle, which is open to the near and to the far side.</summary>
    public static readonly Plan Springs = new("""
        ##V..g..C##
        .r..m.m..r.
        .m.~...~.m.
        ..~~...~~..
        r!~..o..~!r
        ..~~.m.~~..
        x..~...~..x
        .....h.....
        ...........
        """, near: RoomEnd.Closed)
    {
        Own = MinePalette.MilkBath,
        Landmarks = [DwellingLandmarks.Bather(10.3f, 7.2f)],
    };

    /// <summary>Three quays, from each of which a bridge leads on at another end.</summary>
    public static readonly Plan Quays = new("""
        ##V..g..C##
        .rm..m..mr.
        ~~~~~~~..~~
        .m...m....r
        r..!.......
        ~~..~~~~~~~
        .....m.....
        x....h....x
        ...........
        """, near: RoomEnd.Closed)
    {
        Own = MinePalette.Canal,
        Landmarks = [DwellingLandmarks.Crane(10.3f, 7.2f)],
    };

    /// <summary>Two canals, and two bridges over each of them.</summary>
    public static readonly Plan Harbour = new("""
        ##C.g...V##
        .r..m.m..r.
        ~..~~~~~..~
        .m..r.r..m.
        ...!.m.!...
        ~~..~~~..~~
        .m.......m.
        x.........x
        ##.......##
        """)
    {
        Own = MinePalette.NightCanal,
        Landmarks = [DwellingLandmarks.Crane(-10.3f, 7.2f)],
    };

    /// <summary>Four tables, and the ways between them.</summary>
    public static readonly Plan LampStore = new("""
        ##V..g..C##
        .rm..m..mr.
        ...........
        .TTT...TTT.
        ....m.m....
        r..!.o.!..r
        .TTT...TTT.
        .....h.....
        x.........x
        """, near: RoomEnd.Closed)
    {
        Own = MinePalette.Store,
        Landmarks = [DwellingLandmarks.FirstLamp(10.3f, 7.2f)],
    };

    /// <summary>In from one side, and from table to table to the other.</summary>
    public static readonly Plan Counters = new("""
        ##Vg....C##
        .r..m..mr..
        ....T......
        .m..T..TTT.
        ....T....m.
        I.....!o..r
        I..TTT...m.
        ..........x
        ##.......##
        """, near: RoomEnd.Closed)
    {
        Own = MinePalette.OldStore,
        Landmarks = [DwellingLandmarks.FirstLamp(10.3f, 7.2f)],
    };

    /// <summary>Down along the beds, and up again on the other side.</summary>
    public static readonly Plan Terraces = new("""
        ##V.gC.~~##
        .r.m...~~.I
        .m..r..~~.I
        ~~~~...~~..
        ...!...~~..
        .m.~~~~~~..
        ....m..m.r.
        x.........x
        ##.......##
        """, near: RoomEnd.Closed)
    {
        Own = MinePalette.Beds,
        Landmarks = [DwellingLandmarks.CapHouse(-10.3f, 7.2f)],
    };

    /// <summary>One bed lies across the way, and two lead up to it.</summary>
    public static readonly Plan Beds = new("""
        ##Cg....V##
        .r..m.m..r.
        ~~..~~~..~~
        ~~..~~~..~~
        .m.......m.
        r..~~~~~..r
        .m.......m.
        x....h....x
        ...........
        """, near: RoomEnd.Closed)
    {
        Own = MinePalette.VioletBeds,
        Landmarks = [DwellingLandmarks.CapHouse(10.3f, 7.2f)],
    };

    /// <summary>In from one side, between the bunks.</summary>
    public static readonly Plan Camp = new("""
        ##V....gC##
        .mr..m..mr.
        .oo....oo..
        .....m...r.
        I.....!....
        I...oo...m.
        ........o..
        ..oo......x
        ...........
        """, near: RoomEnd.Closed)
    {
        Own = MinePalette.Camp,
        Landmarks = [DwellingLandmarks.Kettle(10.3f, 7.2f)],
    };

    /// <summary>Narrow where the casks lie, wide behind them.</summary>
    public static readonly Plan Cellar = new("""
        ##V.g...C##
        #rm..m..mr#
        ...........
        .oo..o..oo.
        m....!....m
        ##oo...oo##
        ##.......##
        x..r.m.r..x
        ...........
        ##.......##
        """)
    {
        Own = MinePalette.Cellar,
        Landmarks = [DwellingLandmarks.GreatCask(-10.3f, 7.2f)],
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

    /// <summary>Half way in the next run: a hall with bays, and in one of them the cage has stopped.</summary>
    public static readonly Plan Lift = new("""
        ###V.g.C###
        .r..m..~~~~
        .m.....~#~~
        .......~~~~
        ###.....###
        .r..!...m..
        .m.......r.
        x........!x
        ##.......##
        """)
    {
        Landmarks = [new(() => HalfWayModels.Lift, new Vector2(6.4f, 9.2f), 180, 3, "#ffd070") { About = HalfWay.Lift }],
    };

    /// <summary>In the third run: round the corner of the pit in which it stands.</summary>
    public static readonly Plan Furnace = new("""
        ##C.g...V##
        #rm..m..mr#
        ...........
        .r..!.~~~~~
        .m....~~~~~
        x.....~~#~~
        .!....~~~~~
        x......~~~~
        ##.....####
        """)
    {
        Landmarks = [new(() => HalfWayModels.Furnace, new Vector2(4.8f, 5.6f), 180, 3, "#ff9c40") { About = HalfWay.Furnace }],
    };

    /// <summary>In the fourth run: one bridge over the rift in which they grow, as wide as a fight.</summary>
    public static readonly Plan Mushrooms = new("""
        ##C..g..V##
        .r..m.m..r.
        ..!.....!..
        ~~~~===~~~~
        ~~#~===~~~~
        ~~~~===~~~~
        .m..r...rm.
        x.........x
        ##.......##
        """)
    {
        Landmarks = [new(() => HalfWayModels.Mushrooms, new Vector2(-4.8f, 6.4f), 180, 3, "#60f0c8") { About = HalfWay.Spores }],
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
        Yard, Harbour, Baths, Counters, Camp, Cellar, Terraces, Springs, Trestle, Sidings, LampStore, Beds, Quarry, Stages, Quays, Steps, Salt, Church,
    ];

    /// <summary>A run begins where the miners have made something else of the rock.</summary>
    public static Plan[] Openings => [Quarry, Stages, Salt, Church, LampStore, Beds, Quays, Springs];
}
