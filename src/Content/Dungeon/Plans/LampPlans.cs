namespace Quendal.Content;

/// <summary>m is two places for close combat, r one for a shooter, g the guard, B the boss; C chest, V vein, x crate. The other signs are traps.</summary>
internal static class LampPlans
{
    public static readonly Plan Walkways = new("""
        #Cg......V#
        #r.m.m..mr#
        ..~~~~..~~~
        ..~~~~..~~~
        r.~~~~..~~~
        ....x.m....
        x..........
        #........x#
        """)
    {
        Landmarks = [SmallBell(6.6f, 5.4f)],
    };

    public static readonly Plan Brink = new("""
        #Cg......V#
        #rm..m..r.#
        x......~~~~
        .r.@...~~~~
        .m.....m..~
        ~~~~.@.o..~
        ~~~~......x
        ##.......##
        """);

    public static readonly Plan Prow = new("""
        ###Cg.V.###
        ###r...r###
        ~#..m.m..#~
        ~..o...o..~
        r...@.@...r
        .m.......m.
        x.........x
        ##.......##
        """);

    public static readonly Plan Lattice = new("""
        #Cg......V#
        .rm.....mr.
        .~.~.@.~.~.
        .r..m.m..r.
        .~.~.@.~.~.
        ...........
        .~.......~.
        #x.......x#
        """);

    public static readonly Plan Candles = new("""
        #V......gC#
        #rm..o..mr#
        x....o....x
        .r.o...o.r.
        .m...@...m.
        .o.......o.
        ....o.o....
        #.........#
        """);

    public static readonly Plan Stalls = new("""
        #Cg......V#
        #.rm...mr.#
        ~~~.....~~~
        >....r.....
        ~~~..m..~~~
        ..m.......>
        ~~~.....~~~
        #x.......x#
        """);

    public static readonly Plan Sickle = new("""
        #V......gC#
        #rm..m..mr#
        ..~~~~~...x
        .r.....~~..
        .m..@..x~..
        .......~~..
        ..~~~~~....
        #........x#
        """);

    public static readonly Plan Hourglass = new("""
        #Cg......V#
        .rm.m.m.mr.
        ~xr.....rx~
        ~~~.....~~~
        ~~~.....~~~
        ~....o....~
        ..........x
        #........##
        """)
    {
        Landmarks = [SmallBell(7, 5)],
    };

    /// <summary>Three aisles over the deep, and shooters in the outer ones. Coals have fallen out of the lamp.</summary>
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

    public static readonly Plan Terraces = new("""
        #Cg......V#
        rm...m..r~~
        ......m..~~
        ~~..~~..o..
        ~~@.~~....r
        ....~~@..m.
        ..o......~~
        #x......x~~
        """);

    public static readonly Plan Balcony = new("""
        #Cg......V#
        #rm.r.r.mr#
        .~~~~.~~~~.
        ....m.mx...
        .o.......o.
        >..........
        ..........x
        #x........#
        """);

    /// <summary>Four ways meet over the deep.</summary>
    public static readonly Plan Cross = new("""
        #Cg......V#
        ##rm...mr##
        ~~~.....~~~
        m.........m
        r....@....r
        m.........m
        ~~~x...x~~~
        ##.......##
        """);

    public static readonly Plan Hook = new("""
        #Cg......V#
        #rm..m..mr#
        x......~~~.
        .r.~...@.~.
        .m.~x....~.
        ...~~~~~~~.
        ...........
        #x........#
        """);

    public static readonly Plan Brackets = new("""
        #Cg......V#
        #r.m...m.r#
        ..x.....x..
        .~~~.@.~~~.
        .m.~.o.~.m.
        .~~~...~~~.
        x..........
        #.........#
        """);

    public static readonly Plan Embers = new("""
        #V......gC#
        #r..m.m..r#
        ~.....E..x~
        ~.EE......~
        r..o..m.o.r
        .m.E..EE...
        x.........x
        #.........#
        """);

    /// <summary>Half way to the lowest lamp.</summary>
    public static readonly Plan Spheres = new("""
        #C.......V#
        #rm..g..mr#
        ~.m.~~~.m.~
        ~~.~~#~~.~~
        ~~.~~#~~.~~
        ~@.x~~~..@~
        ...........
        #x.......x#
        """)
    {
        Landmarks = [new(() => HalfWayModels.SphereStand, new Vector2(0, 5.6f), 180, 3, "#ffb45c") { About = HalfWay.Spheres }],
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

    public static Plan[] Grounds =>
        [Walkways, Brink, Prow, Lattice, Candles, Stalls, Sickle, Hourglass, Aisles, Terraces, Balcony, Cross, Hook, Brackets, Embers];

    /// <summary>A cross, a sickle, stairs: no run begins on a straight way with creatures at its end.</summary>
    public static Plan[] Openings => [Sickle, Hook, Stalls, Terraces, Cross];

    private static Landmark SmallBell(float x, float z) =>
        new(() => LandmarkModels.SunkenBell, new Vector2(x, z), 200, 1.5f, "#d49cff") { MakeAlive = Traps.SmallBell };
}
