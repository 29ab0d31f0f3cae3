namespace Quendal.Content;

/// <summary>The grounds of the challenge dungeons and of the activities. An activity keeps its far row free for its chests.</summary>
internal static class EventPlans
{
    public static readonly Plan Vault = new("""
        #....C....#
        ..r.mYm.r..
        .o..~~~..o.
        r.m.~~~.m.r
        ..Y.....Y..
        ..o.....o..
        x.........x
        #x.......x#
        """);

    /// <summary>Between the other two: what was brought in yesterday is counted here.</summary>
    public static readonly Plan Counting = new("""
        #....C....#
        .r...o...r.
        ..~~.m.~~..
        ..~~...~~..
        ....Y.Y....
        r...~~~...r
        o.m.~~~.m.o
        x.....Y...x
        #x.......x#
        """);

    /// <summary>Where the hoarder keeps the best of it: heaps to chase him around, and the door that was to protect them.</summary>
    public static readonly Plan Hoard = new("""
        #....C....#
        .rm.....mr.
        ..~~...~~..
        ..~~.m.~~..
        .....o.....
        .m.~~.~~.m.
        ...~~.~~...
        x.........x
        #x.......x#
        """)
    {
        Landmarks = [new(() => LandmarkModels.VaultDoor, new Vector2(10.4f, 7.2f), 225, 3, "#ffdc8c")],
    };

    public static readonly Plan Night = new("""
        ##.r...r.##
        #m..m.m..m#
        .r.o...o.r.
        ...........
        m....L....m
        ...o...o...
        ...........
        ##.......##
        """);

    /// <summary>Carts cross the whole of it, from both sides.</summary>
    public static readonly Plan CartNight = new("""
        ##.r...r.##
        #m..m.m..m#
        .r.......r$
        $..........
        .m.o.L.o.m.
        ..........$
        $..........
        ##.......##
        """);

    /// <summary>The gong's sparks fly through its whole width, and the boulders stop some of them.</summary>
    public static readonly Plan GongNight = new("""
        ##.r...r.##
        #m..m.m..m#
        .r..o.o..r.
        ...........
        m.o..L..o.m
        ...........
        ....o.o....
        ##.......##
        """)
    {
        Landmarks = [LampLandmarks.Gong(-10.3f, 7.2f)],
    };

    public static readonly Plan TrunkNight = new("""
        ##.r...r.##
        #m..m.m..m#
        .r.......r%
        %..........
        m..o.L.o..m
        ..........%
        %..........
        ##.......##
        """);

    /// <summary>Where the lamp is held, each with cover and with traps that the place replaces by its own: an open round, a ford, and a winding way.</summary>
    public static readonly Plan[] Lamps =
    [
        new("""
            ##.......##
            #r.m.m.m.r#
            .m.......m.
            .r.o.L.o.r.
            .m.......m.
            ...^...^...
            ..o.....o..
            ##.......##
            """),
        new("""
            ##.......##
            #r.m.m.m.r#
            .m.......m.
            ~~~..L..~~~
            r...^.^...r
            .m.o...o.m.
            ...........
            ##.......##
            """),
        new("""
            ##.......##
            #r.m.m.m.r#
            .m~~.....m.
            .r~~.L.o.r.
            .m...^.~~m.
            >......~~..
            ...o.......
            ##.......##
            """),
    ];

    /// <summary>A floor that strikes once with each wave.</summary>
    public static readonly Plan Drum = new("""
        ##.......##
        #rm.m.m.mr#
        .GGGGGGGGG.
        .GGGGGGGGG.
        .GGGGGGGGG.
        .GGGGGGGGG.
        ...........
        ##.......##
        """);

    public static readonly Plan TrunkDrum = new("""
        ##.......##
        #rm.m.m.mr#
        %..........
        ....o.....%
        %..........
        ......o...%
        ...........
        ##.......##
        """);

    public static readonly Plan StoneDrum = new("""
        ##.......##
        #rm.m.m.mr#
        .&..&.&..&.
        ..o.....o..
        .&..&.&..&.
        .....o.....
        ..&.....&..
        ##.......##
        """);

    public static readonly Plan SteamDrum = new("""
        ##.......##
        #rm.m.m.mr#
        |..........
        ..!..!..!..
        ..........|
        ..!..!..!..
        |..........
        ##.......##
        """);

    public static readonly Plan BladeDrum = new("""
        ##.......##
        #rm.m.m.mr#
        .@...o...@.
        ...........
        ...@...@...
        ...........
        .@.......@.
        ##.......##
        """);

    public static readonly Plan Waves = new("""
        ##.......##
        #r..m.m..r#
        .m..o.o..m.
        ...........
        .o.......o.
        .m.......m.
        ....o.o....
        ##.......##
        """);

    public static readonly Plan Hands = new("""
        ##.......##
        #q...q...q#
        ...o...o...
        .q..q.q..q.
        ...o...o...
        .q...q...q.
        ...........
        ##.......##
        """);

    public static readonly Plan Blades = new("""
        ##.......##
        #q...q...q#
        ...@...@...
        .q..q.q..q.
        ...@...@...
        .q...q...q.
        ...........
        ##.......##
        """);

    public static readonly Plan Finale = new("""
        ##.......##
        #r.m.m.m.r#
        .GGGGGGGGG.
        .GGGGGGGGG.
        r.m..L..m.r
        .GGGGGGGGG.
        .GGGGGGGGG.
        ##.......##
        """);

    public static readonly Plan TrunkFinale = new("""
        ##.......##
        #r.m.m.m.r#
        %..........
        ..........%
        r.m..L..m.r
        %..........
        ..........%
        ##.......##
        """);

    public static readonly Plan StoneFinale = new("""
        ##.......##
        #r.m.m.m.r#
        ..&..&..&..
        ...&...&...
        r.m..L..m.r
        ...&...&...
        ..&..&..&..
        ##.......##
        """);

    public static readonly Plan SteamFinale = new("""
        ##.......##
        #r.m.m.m.r#
        |..........
        ...!...!...
        r.m..L..m.r
        ...!...!...
        ..........|
        ##.......##
        """);

    public static readonly Plan BladeFinale = new("""
        ##.......##
        #r.m.m.m.r#
        ..@.....@..
        .....@.....
        r.m..L..m.r
        .....@.....
        ..@.....@..
        ##.......##
        """);

    public static readonly Plan Grate = new("""
        ###.....###
        ###.ZZZ.###
        #GGGGGGGGG#
        #GGGGGGGGG#
        ~=~~~~~~~~~
        #GGGGGGGGG#
        #GGGGGGGGG#
        ~~~~~~~~~=~
        #GGGGGGGGG#
        #GGGGGGGGG#
        ##.......##
        ###.....###
        """);
}
