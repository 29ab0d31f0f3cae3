namespace Quendal.Content;

/// <summary>m is three places for close combat, r one for a shooter, g the guard, B the boss; C chest, V vein, x crate. The other signs are traps.</summary>
internal static class CastlePlans
{
    /// <summary>Two halls, and between them what the water has left of a floor.</summary>
    public static readonly Plan Hall = new("""
        ###Cg..V###
        ###m...m.r#
        ###..!..or#
        ###.m.m...#
        #r......o.#
        ~~~~...~~~~
        ~~~~.!.~~~~
        #.m.....m.#
        #ro..m..or#
        #.o..o..o.#
        #.........#
        #x.......x#
        """)
    {
        Landmarks = [CastleLandmarks.Hearth(-7.9f, 15.6f)],
    };

    /// <summary>Down one aisle and up the other.</summary>
    public static readonly Plan Nave = new("""
        ##~Cg..V~~~
        I..~~.m.~~~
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

    public static readonly Plan Cloister = new("""
        #Cg......V#
        #.r.m.m.r.#
        .oo.~~~.oo.
        .r..~~~..r.
        .mo.~~~.om.
        >..........
        ..........x
        #x........#
        """)
    {
        Landmarks = [CastleLandmarks.Fountain(0, 6.6f)],
    };

    public static readonly Plan Transept = new("""
        ###Cg..V###
        ###.rmr.###
        ~~~o...o..r
        ~~~..@..m..
        .m..o..o..m
        .r......~~~
        ...x...x~~~
        ###.....###
        """)
    {
        Landmarks = [CastleLandmarks.Fountain(-7.8f, 9.4f)],
    };

    public static readonly Plan Islands = new("""
        #Cg....V~~~
        ~.rm..m.~~~
        ~~^~~.~~~~~
        r..~~m~~..r
        .om.......o
        ..........x
        ~x.......x~
        ##.......##
        """)
    {
        Landmarks = [CastleLandmarks.Barge(8, 9.8f)],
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
        #x.......>#
        ##x.....x##
        """, near: RoomEnd.Closed)
    {
        Landmarks = [CastleLandmarks.Hearth(-7.6f, 11)],
    };

    public static readonly Plan Basins = new("""
        ###Cg....V#
        ###m...m.r#
        ###~~.~~~..
        .r~~~.~~~r.
        .m..^.^..m.
        ..~~~.~~~..
        x.~~~.~~~.x
        #.........#
        """)
    {
        Landmarks = [CastleLandmarks.Lady(-7.6f, 9.4f)],
    };

    /// <summary>Steps of water from one corner to the other.</summary>
    public static readonly Plan Canal = new("""
        ###V..g.C.#
        ###.m....r#
        ###..H.~~..
        ..r..m~~~..
        .m..~.~..m.
        ..~~~..^.r.
        ~~~...o....
        #x.......x#
        """)
    {
        Landmarks = [CastleLandmarks.Harp(-7.6f, 9.4f)],
    };

    /// <summary>Two galleries with water between them, which is crossed at its near end.</summary>
    public static readonly Plan Gallery = new("""
        ##~Cg..V###
        I..~..m.###
        I..~.rm.###
        ..o~o..m..r
        ...~...H..o
        .m.~o..H.mr
        ...o...H...
        x..H......x
        #.....o...#
        """, near: RoomEnd.Closed)
    {
        Landmarks = [CastleLandmarks.Rose(6.4f, 10.6f)],
    };

    /// <summary>Shots fly over the long table; feet go round it.</summary>
    public static readonly Plan Feast = new("""
        ###Cg...V.#
        ###m.m.m.r#
        ###......r.
        r.TTTTTTT..
        ^m....x..m^
        ...........
        ...........
        #x.......x#
        """)
    {
        Landmarks = [CastleLandmarks.Globe(-7.6f, 9.4f)],
    };

    public static readonly Plan Pinwheel = new("""
        ###Cg...V.#
        ###.m..m.r#
        ###~~..o..m
        .~...m...~.
        .~..^.^..~.
        ...o..~~~~.
        x.........x
        #x.......x#
        """)
    {
        Landmarks = [CastleLandmarks.Tree(-7.6f, 9.4f)],
    };

    /// <summary>A chapel before which another one lies, across the water.</summary>
    public static readonly Plan Chapel = new("""
        #V....gC###
        #rm...m.###
        #.TT....###
        #r...m...r#
        #.TT...TT.#
        #..H.m.H..#
        ~~~~...~~~~
        ~~~~...~~~~
        #m...r...m#
        #.TT...TT.#
        #....H....#
        #x.......x#
        """)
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

    public static readonly Plan Dais = new("""
        ~~~Cg....V#
        ~~~m.m.m.r#
        ~~~......H.
        ~~~.r...o..
        m.o...rx~~~
        .H......~~~
        ..........x
        #x........#
        """)
    {
        Landmarks = [CastleLandmarks.Lady(-8, 9.4f)],
    };

    /// <summary>A gallery leads around the water, and shots fly over it.</summary>
    public static readonly Plan Court = new("""
        #Cg......V#
        #r..m.m..r#
        ..~~o~o~~..
        .m~~~~~~~m.
        r.~~~~~~~.r
        ..~~o.o~~..
        .^....x..^.
        #.........#
        """)
    {
        Landmarks = [CastleLandmarks.Globe(0, 5.8f) with { Size = 0.66f }],
    };

    /// <summary>Where the guests once came ashore.</summary>
    public static readonly Plan Landing = new("""
        #Cg....V~~~
        #rm..m..~~~
        .r...~~~~~~
        ..m..~~~~~~
        .......m...
        .^..oo...^.
        x..~~~~~..x
        #.........#
        """)
    {
        Landmarks = [CastleLandmarks.Barge(7, 9)],
    };

    /// <summary>Half way in the sunk court.</summary>
    public static readonly Plan Organ = new("""
        #C.......V#
        #rm..g..mr#
        .r.~~~~~.r.
        ..~~~#~~~..
        ^.~~~#~~~.^
        .m.~~~~~.m.
        ~~.......~~
        #x.......x#
        """)
    {
        Landmarks = [new(() => HalfWayModels.Organ, new Vector2(0, 5.6f), 180, 4.2f, "#a8d0ff") { About = HalfWay.Rain, MakeAlive = Traps.Organ }],
    };

    /// <summary>Half way in every second run.</summary>
    public static readonly Plan Dancers = new("""
        #C.......V#
        #rm..g..mr#
        ~..~~~~~..~
        ~.r~~#~~r.~
        ...~~#~~...
        .m.~~~~~.m.
        ^.........^
        #x.......x#
        """)
    {
        Landmarks = [new(() => HalfWayModels.Dais, new Vector2(0, 5.8f), 180, 3.4f, "#ffd8a0") { About = HalfWay.Dancers }],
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
    public static Plan[] Openings => [Basins, Pinwheel, Court, Transept, Canal, Feast];
}
