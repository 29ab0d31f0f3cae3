namespace Quendal.Content;

/// <summary>m is two places for close combat, r one for a shooter, g the guard, B the boss; C chest, V vein, x crate. The other signs are traps.</summary>
internal static class CastlePlans
{
    public static readonly Plan Hall = new("""
        #Cg......V#
        #.rm...mr.#
        #ro.....or#
        #...m.m...#
        #.o.....o.#
        #..!...!..#
        #x.......x#
        #x........#
        """);

    public static readonly Plan Nave = new("""
        #Cg......V#
        ..rm...mr..
        r.......~~~
        ..~~m.m~~~~
        .~~~...o.r~
        .~~o.......
        ...^...^..x
        #x.......x#
        """);

    public static readonly Plan Cloister = new("""
        #Cg......V#
        #.r.m.m.r.#
        .r.~~~~~.r.
        .o.~~~~~.o.
        .m.~~~~~.m.
        >..........
        x.........x
        #x........#
        """);

    public static readonly Plan Transept = new("""
        ###Cg..V###
        ###.rmr.###
        r..o...o..r
        ..m..@..m..
        .m.o...o...
        ~~~.....~~~
        ~~~x...x~~~
        ###.....###
        """);

    public static readonly Plan Islands = new("""
        #Cg......V#
        ~.rm...mr.~
        ~~.~~.~~.~~
        r..~~m~~..r
        .om.......o
        ...^...^...
        ~x.......x~
        ##.......##
        """);

    public static readonly Plan Banquet = new("""
        #V......gC#
        #rm.....mr#
        #r.oo.oo.r#
        #....m....#
        #..oo.oo.m#
        #>........#
        #x.......>#
        ##x.....x##
        """);

    public static readonly Plan Basins = new("""
        #Cg......V#
        #rm.m.m.mr#
        ..~~~.~~~..
        .r~~~.~~~r.
        .m..^.^..m.
        ..~~~.~~~..
        ..~~~.~~~..
        #x.......x#
        """);

    public static readonly Plan Rotunda = new("""
        #Cg......V#
        #r..m.m..r#
        ...o...o...
        r.o..m..o.r
        .m.......m.
        ..o.^.^.o..
        ...o...o...
        #x.......x#
        """);

    /// <summary>Of the sunk court only: lamps hang over it that nobody has looked after.</summary>
    public static readonly Plan Gallery = new("""
        #Cg......V#
        #rm.....mr#
        .r..o.o..r.
        ...m...m...
        .o..H.H..o.
        ....m......
        ..oH...Ho..
        #x.......x#
        """);

    public static readonly Plan Isle = new("""
        #Cg......V#
        #r.m...m.r#
        ..~~~.~~~..
        .r~.....~r.
        .m~..m..~m.
        ..~~~.~~~..
        x..^...^..x
        #x.......x#
        """);

    public static readonly Plan Stairs = new("""
        #Cg......V#
        #rm...m..r#
        ~~~~~~~....
        .r..m...m..
        ....~~~~~~~
        .o.....m.o.
        x..^...^..x
        #x.......x#
        """);

    public static readonly Plan Chapel = new("""
        #V......gC#
        #rm.....mr#
        #.oo...oo.#
        #r...m...r#
        #.oo...oo.#
        #....m....#
        #x.^...^.x#
        #x.......x#
        """);

    public static readonly Plan Crossway = new("""
        ###Cg.V.###
        ~~#.rmr.#~~
        ~~..m.m..~~
        r...o.o...r
        ..m.....m..
        ~~.......~~
        ~~x.^.^.x~~
        ###.....###
        """);

    public static readonly Plan Dais = new("""
        #Cg......V#
        #r.m.m.m.r#
        #.........#
        ~~~..o..~~~
        ~~~.r.r.~~~
        .m.......m.
        x.^.....^.x
        #x.......x#
        """);

    public static readonly Plan Colonnade = new("""
        #Cg......V#
        #rm.....mr#
        .o..o.o..o.
        r...m.m...r
        .o..o.o..o.
        >..........
        x.........x
        #x.......x#
        """);

    /// <summary>Of the lowest lamp only: three aisles over the deep, and shooters in the outer ones. Coals have fallen out of the lamp.</summary>
    public static readonly Plan Aisles = new("""
        #Cg......V#
        #r..m.m..r#
        ..~~...~~..
        r.~~.m.~~.r
        ..~~.o.~~..
        .m..E.E..m.
        ~~x.....x~~
        ##.......##
        """);

    /// <summary>Half way in the sunk court.</summary>
    public static readonly Plan Organ = new("""
        #C.......V#
        #rm..g..mr#
        ..~~~~~~~..
        .r~~~#~~~r.
        .m~~~#~~~m.
        ..~~~~~~~..
        x.^.....^.x
        #x.......x#
        """)
    {
        Landmarks = [new(() => HalfWayModels.Organ, new Vector2(0, 5.6f), 180, 4.2f, "#a8d0ff") { About = HalfWay.Rain }],
    };

    /// <summary>Half way to the lowest lamp.</summary>
    public static readonly Plan Spheres = new("""
        #C.......V#
        #rm..g..mr#
        ..~~~~~~~..
        .r~~~#~~~r.
        .m~~~#~~~m.
        ..~~~~~~~..
        x.^.....^.x
        #x.......x#
        """)
    {
        Landmarks = [new(() => HalfWayModels.SphereStand, new Vector2(0, 5.6f), 180, 3, "#ffb45c") { About = HalfWay.Spheres }],
    };

    /// <summary>
    /// The tables are laid on both sides of a hall that stands in the water, and from one to the next he makes his rounds. Trays fly over them; feet go round.
    /// </summary>
    public static readonly Plan Throne = new("""
        #xx......A#
        ~K........~
        ~Tr.....rT~
        ~T.......T~
        ~K...B....~
        ~.........~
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

    /// <summary>He hangs over the middle of the hall, and behind him stands the lamp that he has left. To his left hangs his bell.</summary>
    public static readonly Plan Socket = new("""
        ~~...A...~~
        ~.r.....r.~
        ...........
        ..~.....~..
        ..~..B..~..
        r....O....r
        ~x.......x~
        ~~.......~~
        """)
    {
        Landmarks =
        [
            new(() => LandmarkModels.SunkenBell, new Vector2(11.2f, 6.4f), 200, 3, "#d49cff") { MakeAlive = Traps.Bell },
        ],
    };

    public static Plan[] CourtGrounds => GroundsWith(Gallery);

    public static Plan[] LampGrounds => GroundsWith(Aisles);

    private static Plan[] GroundsWith(Plan own) =>
        [Hall, Nave, Cloister, Transept, Islands, Banquet, Basins, Rotunda, own, Isle, Stairs, Chapel, Crossway, Dais, Colonnade];
}
