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

    /// <summary>The grounds of the long nights have a near edge of their own: a piece before them would be a place to hold out in.</summary>
    public static readonly Plan Night = new("""
        ##.r...r.##
        #m..m.m..m#
        .r.o...o.r.
        ...........
        m....L....m
        ...o...o...
        .....h.....
        ##.......##
        """, near: RoomEnd.Closed);

    /// <summary>Carts cross the whole of it, from both sides.</summary>
    public static readonly Plan CartNight = new("""
        ##.r...r.##
        #m..m.m..m#
        .r.......r$
        $..........
        .m.o.L.o.m.
        ..........$
        $..........
        #....h....#
        ##.......##
        """, near: RoomEnd.Closed);

    /// <summary>The gong's sparks fly through its whole width, and the boulders stop some of them.</summary>
    public static readonly Plan GongNight = new("""
        ##.r...r.##
        #m..m.m..m#
        .r..o.o..r.
        ...........
        m.o..L..o.m
        ...........
        ...o...o...
        .....h.....
        ##.......##
        """, near: RoomEnd.Closed)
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
        #....h....#
        ##.......##
        """, near: RoomEnd.Closed);

    /// <summary>Where the lamp is held, each with cover and with traps that the place replaces by its own: an open round, a ford, and a winding way.</summary>
    public static readonly Plan[] Lamps =
    [
        new("""
            ##.......##
            #r.m.m.m.r#
            .mF.....Fm.
            .r.o.L.o.r.
            .mF.....Fm.
            ...^...^...
            .o..F.F..o.
            ##.......##
            """),
        new("""
            ##.......##
            #r.m.m.m.r#
            .m.F...F.m.
            ~~~..L..~~~
            r...^.^...r
            .m.o...o.m.
            ..F.....F..
            ##.......##
            """),
        new("""
            ##.......##
            #r.m.m.m.r#
            .m~~....Fm.
            .r~~.L.o.r.
            .mF..^.~~m.
            >......~~..
            .F.o.....F.
            ##.......##
            """),
    ];

    /// <summary>A floor that strikes from its far end to its near one: there is no corner to wait in.</summary>
    public static readonly Plan Drum = new("""
        ##.......##
        #GGGGGGGGG#
        mGGGGGGGGGm
        FGGGGGGGGGF
        mGGGGGGGGGm
        FGGGGGGGGGF
        rGGGGGGGGGr
        #GGGGGGGGG#
        """);

    public static readonly Plan TrunkDrum = new("""
        ##.......##
        #rm.m.m.mr#
        %..........
        ....o.....%
        %..........
        ......o...%
        .F.F...F.F.
        ##.......##
        """);

    public static readonly Plan StoneDrum = new("""
        ##.......##
        #rm.m.m.mr#
        .&..&.&..&.
        F.o.....o.F
        .&..&.&..&.
        F....o....F
        ..&.F.F.&..
        ##.......##
        """);

    public static readonly Plan SteamDrum = new("""
        ##.......##
        #rm.m.m.mr#
        |..........
        F.!..!..!.F
        ..........|
        F.!..!..!.F
        |..........
        ##.......##
        """);

    public static readonly Plan BladeDrum = new("""
        ##.......##
        #rm.m.m.mr#
        ..@..o..@..
        F.........F
        ...@...@...
        F.........F
        .@.F...F.@.
        ##.......##
        """);

    public static readonly Plan Waves = new("""
        ##.......##
        #rmF...Fmr#
        .m..P.P..m.
        F.o.....o.F
        .....O.....
        F.m.....m.F
        .o.F...F.o.
        ##.......##
        """);

    public static readonly Plan Hands = new("""
        ##.......##
        #qpq.q.qpq#
        ...........
        F.o..q..o.F
        ..qp...pq..
        F.........F
        ..qF...Fq..
        ##.......##
        """);

    public static readonly Plan Blades = new("""
        ##.......##
        #q...q...q#
        F..@...@..F
        .q..q.q..q.
        F..@...@..F
        .q...q...q.
        ..F.....F..
        ##.......##
        """);

    public static readonly Plan Finale = new("""
        ##.......##
        #r.m.m.m.r#
        FGGGGGGGGGF
        .GGGGGGGGG.
        r.m..L..m.r
        .GGGGGGGGG.
        FGGGGGGGGGF
        ##.......##
        """);

    public static readonly Plan TrunkFinale = new("""
        ##.......##
        #rFm.m.mFr#
        %..........
        ..........%
        r.mF.L.Fm.r
        %..........
        ..........%
        ##.......##
        """);

    public static readonly Plan StoneFinale = new("""
        ##.......##
        #r.m.m.m.r#
        ..&..&..&..
        F..&...&..F
        r.m..L..m.r
        F..&...&..F
        ..&..&..&..
        ##.......##
        """);

    public static readonly Plan SteamFinale = new("""
        ##.......##
        #r.m.m.m.r#
        |..........
        F..!...!..F
        r.m..L..m.r
        F..!...!..F
        ..........|
        ##.......##
        """);

    public static readonly Plan BladeFinale = new("""
        ##.......##
        #r.m.m.m.r#
        ..@.....@..
        F...@.....F
        r.m..L..m.r
        F.....@...F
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

    /// <summary>Between walls instead of waters, with a way through in the middle and then at both sides.</summary>
    public static readonly Plan GatedGrate = new("""
        ###.....###
        ###.ZZZ.###
        #GGGGGGGGG#
        #GGGGGGGGG#
        ##..###..##
        #GGGGGGGGG#
        #GGGGGGGGG#
        #####.#####
        #GGGGGGGGG#
        #GGGGGGGGG#
        ##.......##
        ###.....###
        """);
}
