namespace Quendal.Content;

/// <summary>m is three places for close combat, r one for a shooter, g the guard, B the boss; C chest, V vein, x crate. The other signs are traps.</summary>
internal static class CastlePlans
{
    /// <summary>Two halls that stand apart in the water, and a causeway at one side.</summary>
    public static readonly Plan Hall = new("""
        ###V..gC###
        ###m...m.r#
        ###..o....x
        ###r....m..
        ~~~~~~~..~~
        ~~~~~~~.!~~
        ~~~~~~~..~~
        x.r..m...r.
        ..oo...oo..
        .....m.....
        ....h......
        ...........
        """, near: RoomEnd.Closed)
    {
        Landmarks = [CastleLandmarks.Hearth(-7.9f, 15.6f)],
    };

    /// <summary>Down one aisle and up the other.</summary>
    public static readonly Plan Nave = new("""
        ###Cg..V~~~
        I..#~.m.~~~
        I..~~r..~~~
        ...~~~.m~~~
        ...~~~..or~
        .mo~~~.m..~
        .^..^....r.
        ..........x
        #x.......x#
        """, near: RoomEnd.Closed)
    {
        Landmarks = [CastleLandmarks.Tree(8, 10.8f)],
    };

    /// <summary>Four wings around a fountain.</summary>
    public static readonly Plan Cloister = new("""
        ###Cg.V.###
        ~~~.r.m.~~~
        ~~~m...r~~~
        x...~~~...x
        r.^.~~~.^.r
        .m..~~~..m.
        ~~~.....~~~
        ~~~..h..~~~
        ~~~.....~~~
        """, near: RoomEnd.Closed)
    {
        Landmarks = [CastleLandmarks.Fountain(0, 7.2f)],
    };

    /// <summary>Up one wing and round the corner into the other.</summary>
    public static readonly Plan Transept = new("""
        #C.......V#
        #g.m...m.r.
        .....o..m..
        .r.^......x
        ..m..######
        x...r######
        .....######
        ..h..######
        .....######
        """, near: RoomEnd.Closed)
    {
        Landmarks = [CastleLandmarks.Fountain(5, 4.4f)],
    };

    /// <summary>From one island to the next; the chest has one to itself.</summary>
    public static readonly Plan Islands = new("""
        ~~~.....~~~
        ~~#.m.r.V~~
        C..#..~~~~~
        g..m^.~~~~~
        ~~~~..~~.rx
        ~~~~..m..m.
        ~~~~~~~~..x
        ~~~..h.....
        ~~~........
        """, near: RoomEnd.Closed)
    {
        Landmarks = [CastleLandmarks.Barge(7, 9.8f)],
    };

    /// <summary>Past the tables from one side to the other.</summary>
    public static readonly Plan Banquet = new("""
        ###V..g.C.#
        ###m....mr#
        ###.oo....#
        #r...m.~~~~
        #>.....~~~~
        #m..oo....I
        #.........I
        #x........#
        ##x.....x##
        """, near: RoomEnd.Closed)
    {
        Landmarks = [CastleLandmarks.Hearth(-7.6f, 11)],
    };

    /// <summary>Two round floors that touch.</summary>
    public static readonly Plan Basins = new("""
        ###Cg...V##
        ~~~.m.m..r.
        ~~r..o....m
        ~~~.......x
        ~~~~~.r..^~
        ~......m.~~
        x...o..m.~~
        ...h....~~~
        ~.......~~~
        """, near: RoomEnd.Closed)
    {
        Landmarks = [CastleLandmarks.Lady(-7.6f, 9.4f)],
    };

    /// <summary>A long quay, folded twice.</summary>
    public static readonly Plan Canal = new("""
        #V..g..C~~~
        .r..m.m.~~~
        x..~~~~~~~~
        .m.~~~~~~~~
        ..r...m^.r.
        ~~~~~~~~..x
        ~~~~~~~~.m.
        ...h.......
        ...........
        """, near: RoomEnd.Closed)
    {
        Landmarks = [CastleLandmarks.Harp(7, 10.8f)],
    };

    /// <summary>Two galleries with water between them, which is crossed at its near end. Nothing stands beside it: one shoots across.</summary>
    public static readonly Plan Gallery = new("""
        ###Cg..V###
        I..#..m.###
        I..~.rm.###
        o..~...m..r
        ...~...H..o
        .m.~...H.mr
        o..~...H...
        x..H......x
        #.....o...#
        """, near: RoomEnd.Closed)
    {
        Landmarks = [CastleLandmarks.Rose(6.4f, 10.6f)],
    };

    /// <summary>Shots fly over the long table; feet go round it, or in to those who still sit there.</summary>
    public static readonly Plan Feast = new("""
        ~~~Cg...V##
        ~~~.m.m..r#
        ~~r....^..x
        ..........r
        ..TTTT..m..
        .mT..m..~~~
        ..TTTT..~~~
        x....h..~~~
        ........~~~
        """, near: RoomEnd.Closed)
    {
        Landmarks = [CastleLandmarks.Globe(-7.2f, 11.6f)],
    };

    /// <summary>Two banks of a canal: one shoots across, and walks round either end.</summary>
    public static readonly Plan Pinwheel = new("""
        ###g..V.C##
        ###..m..m.r
        ###......o.
        .r..~~~.r..
        ....~~~..x.
        .m..~~~..m.
        ....~~~..^.
        .h.........
        ..........x
        """, near: RoomEnd.Closed)
    {
        Landmarks = [CastleLandmarks.Tree(-7.2f, 11.6f)],
    };

    /// <summary>Between the pews, and over the water to the altar.</summary>
    public static readonly Plan Chapel = new("""
        #V....gC###
        #rm...m.###
        #x...H..###
        ##......###
        ~~~~...~~~~
        ~~~~...~~~~
        #r..m...mx#
        #TTT...TTT#
        #....m...r#
        #TTT...TTT#
        #......h..#
        #.........#
        """, near: RoomEnd.Closed)
    {
        Landmarks = [CastleLandmarks.Rose(6.4f, 15.4f)],
    };

    /// <summary>In from one side, through the columns to the other.</summary>
    public static readonly Plan Loggia = new("""
        ###Cg..V###
        ###.m.m.###
        ###.^.^.###
        r.m..o.~~~~
        .m.....~~~~
        r..o...o..I
        .....o....I
        ...........
        #x.o...o.x#
        """, near: RoomEnd.Closed)
    {
        Landmarks = [CastleLandmarks.Harp(-7.6f, 11)],
    };

    /// <summary>The treasure lies in a horseshoe of water.</summary>
    public static readonly Plan Dais = new("""
        ~~~..r..V.#
        ~~~m....m.#
        ~~...^.....
        ..r~~~~~.r.
        .m.~.C.~.m.
        x..~g..~..x
        ...........
        .......h...
        ...........
        """, near: RoomEnd.Closed)
    {
        Landmarks = [CastleLandmarks.Lady(-7.8f, 11.4f)],
    };

    /// <summary>A gallery leads around the water, and shots fly over it.</summary>
    public static readonly Plan Court = new("""
        #Cg......V#
        #r.^m.m^.r#
        x..~~~~~..x
        .m~~~~~~~m.
        r.~~~~~~~.r
        ...~~~~~...
        ...........
        ...h.......
        ...........
        """, near: RoomEnd.Closed)
    {
        Landmarks = [CastleLandmarks.Globe(0, 7.6f) with { Size = 0.66f }],
    };

    /// <summary>Where the guests once came ashore: round the bay.</summary>
    public static readonly Plan Landing = new("""
        ~~~V..gC.##
        ~~~.m.m..r.
        ~~~~~~~..m.
        ~~~~~~~~.^.
        ~~~~~~~~.r.
        x..~~~~....
        .m...r..m..
        ......h....
        ~~.........
        """, near: RoomEnd.Closed)
    {
        Landmarks = [CastleLandmarks.Barge(-5.6f, 10.4f)],
    };

    /// <summary>Half way in the sunk court: it stands in a corner, and plays across the hall.</summary>
    public static readonly Plan Organ = new("""
        ###C.g..V##
        ~~~..m..mr#
        ~~~......o.
        ~~~.....m..
        .r........^
        .m...o.....
        x..^.....r.
        ........h..
        ...........
        """, near: RoomEnd.Closed)
    {
        Landmarks = [new(() => HalfWayModels.Organ, new Vector2(-7, 10.9f), 135, 4.2f, "#a8d0ff") { About = HalfWay.Rain, MakeAlive = Traps.Organ }],
    };

    /// <summary>Half way in every second run: from one hall into the other past the water in which they turn.</summary>
    public static readonly Plan Dancers = new("""
        #Cg......V#
        #rm..m...r#
        ~~~~..^..m.
        ~~~~....~~~
        ~~#~....~~~
        ~~~~....~~~
        .m..^...mr.
        .......h...
        ...........
        """, near: RoomEnd.Closed)
    {
        Landmarks = [new(() => HalfWayModels.Dais, new Vector2(-5.4f, 7.2f), 180, 3.4f, "#ffd8a0") { About = HalfWay.Dancers }],
    };

    /// <summary>
    /// The tables are laid on both sides of a hall that stands in the water, and from one to the next he makes his rounds. Trays fly over them; feet go round.
    /// </summary>
    public static readonly Plan Throne = new("""
        #xx......A#
        ~K........~
        ~Tr.....rT~
        ~T...B...T~
        ~.........~
        ~R........~
        ~.m.....mK~
        #T.......T#
        #T.......T#
        """)
    {
        Landmarks =
        [
            new(() => LandmarkModels.Throne, new Vector2(-10.6f, 5.6f), 125, 3, "#ffb45c"),
        ],
    };

    public static Plan[] Grounds =>
        [Hall, Nave, Cloister, Transept, Islands, Banquet, Basins, Canal, Gallery, Feast, Pinwheel, Chapel, Loggia, Dais, Court, Landing];

    /// <summary>Whoever comes to the court shall not begin on the carpet, with creatures at its end.</summary>
    public static Plan[] Openings => [Basins, Pinwheel, Cloister, Canal, Feast, Banquet];
}
