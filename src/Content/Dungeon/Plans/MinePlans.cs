namespace Quendal.Content;

/// <summary>m is two places for close combat, r one for a shooter, g the guard, B the boss; C chest, V vein, x crate. The other signs are traps.</summary>
internal static class MinePlans
{
    public static readonly Plan Yard = new("""
        #V......gC#
        ..rm...mr..
        .r.oo....r.
        ......oo...
        .m.......m.
        %..........
        x.........x
        #x.......##
        """);

    public static readonly Plan Cut = new("""
        ##C.g...V##
        #rm.r.m.or.
        ~~~r...m...
        ~~~~~==~~=~
        #~~~~==~~=~
        .m.o.......
        x..!...!o.x
        #x.......##
        """);

    public static readonly Plan Shaft = new("""
        ##V....gC##
        #.r.m.m.r.#
        .r..~~~..r.
        ...~~~~~...
        .m.~~~~~.m.
        .!..~~~..!.
        x.........x
        #x.......##
        """);

    public static readonly Plan Props = new("""
        #Cg......V#
        .rm.o.o.mr.
        .r.......r.
        ..o.m.m.o..
        ....!.!....
        ..o.....o..
        x.........x
        #x.......##
        """);

    public static readonly Plan Ledge = new("""
        ###...gVC##
        #.rm.r.m.r#
        ~~~~~r..o..
        ~~~~~~.m...
        ~~~~~..o.m.
        ...@.......
        x.........x
        #x......x##
        """);

    public static readonly Plan Crossing = new("""
        ###V..gC###
        ###.rmr.###
        .r.......r.
        >..m.o.m...
        ..m.......>
        ##.......##
        ##x.....x##
        ###.....###
        """);

    public static readonly Plan Lanes = new("""
        ##Cg....V##
        #r.m.m.m.r#
        .~~~...~~~.
        .~~~.o.~~~.
        r~~~.m.~~~r
        ..!.....!..
        x.........x
        #x.......##
        """);

    public static readonly Plan Drifts = new("""
        #Cg......V#
        .rm.....mr.
        .##..#..##.
        .r..m.m..r.
        .##..#..##.
        ..!.....!..
        x.........x
        #x.......##
        """);

    public static readonly Plan Trestle = new("""
        ##C.g...V##
        #rm.r.m.mr#
        .....r.....
        ~~~=~~~=~~~
        ~~~=~~~=~~~
        .m...o...m.
        x..!...!..x
        #x.......##
        """);

    public static readonly Plan Steps = new("""
        #Cg......V#
        .r.m.m.r...
        ~~~~~~~....
        .r.m....m..
        ....~~~~~~~
        .m......o..
        x..!...!..x
        #x.......##
        """);

    public static readonly Plan Pillars = new("""
        #V......gC#
        .rm..m..mr.
        .##.....##.
        .r...m...r.
        ...##.##...
        .m.......m.
        x..!...!..x
        #x.......##
        """);

    public static readonly Plan Rift = new("""
        ##Cg....V##
        #rm.....mr#
        .r..~~~..r.
        .m..~~~..m.
        ....~~~....
        .o..~~~..o.
        x.!.....!.x
        #x.......##
        """);

    public static readonly Plan Corners = new("""
        ###Cg.V.###
        ~~#.rmr.#~~
        ~~..m.m..~~
        ....o.o....
        .r.......r.
        ~~.m...m.~~
        ~~x.!.!.x~~
        ###.....###
        """);

    public static readonly Plan Sidings = new("""
        #Cg......V#
        .rm.oo..mr.
        .r.......r.
        >..........
        ..oo.m.oo..
        .m.......m.
        x.........x
        #x.......##
        """);

    /// <summary>Of the deep workings only: creatures also come out of the bores on both sides.</summary>
    public static readonly Plan Bores = new("""
        #Cg......V#
        #.rm...mr.#
        ###.....###
        r....m....r
        ###..o..###
        m.........m
        ###.^.^.###
        #x.......x#
        """);

    /// <summary>Of the deep workings only: whoever wants to get at the hero has to cross the way of the mill.</summary>
    public static readonly Plan Mill = new("""
        #Cg......V#
        #.rm...mr.#
        #r..m.m..r#
        ...o...o...
        W..........
        ...........
        #..o...o..#
        #x.......x#
        """);

    /// <summary>Half way in the near workings.</summary>
    public static readonly Plan Geode = new("""
        ##C.....V##
        #rm..g..mr#
        .r.~~~~~.r.
        ..~~~#~~~..
        .m~~~#~~~m.
        ...~~~~~...
        x.!.....!.x
        #x.......##
        """)
    {
        Landmarks = [new(() => HalfWayModels.Geode, new Vector2(0, 5.6f), 180, 3, "#ff9c24") { About = HalfWay.Embers }],
    };

    /// <summary>Half way in the deep workings.</summary>
    public static readonly Plan Bones = new("""
        ##C.....V##
        #rm..g..mr#
        ..~~~~~~~..
        .r~~~#~~~r.
        .m~~~#~~~m.
        ..~~~~~~~..
        x.!.....!.x
        #x.......##
        """)
    {
        Landmarks = [new(() => HalfWayModels.Leviathan, new Vector2(0, 5.6f), 180, 5, "#ff9450") { About = HalfWay.Sparks }],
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

    public static Plan[] Grounds => [Yard, Cut, Shaft, Props, Ledge, Crossing, Lanes, Drifts, Trestle, Steps, Pillars, Rift, Corners, Sidings];

    public static Plan[] DeepGrounds => [Yard, Cut, Shaft, Props, Ledge, Crossing, Lanes, Mill, Bores, Trestle, Steps, Pillars, Rift, Corners, Sidings];
}
