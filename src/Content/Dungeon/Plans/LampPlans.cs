namespace Quendal.Content;

/// <summary>m is three places for close combat, r one for a shooter, g the guard, B the boss; C chest, V vein, x crate. The other signs are traps.</summary>
internal static class LampPlans
{
    /// <summary>Narrow walkways round two shafts, and wind blows over their edges: whoever stands there falls.</summary>
    public static readonly Plan Walkways = new("""
        #Cg......V#
        #rm.m.m.mr#
        ..~~~~~~~..
        r.~~~~~~~.U
        .....m.....
        U.~~~~~~~.r
        x..~~~~~...
        ~....h....~
        ~~.......~~
        """, near: RoomEnd.Closed)
    {
        Landmarks = [LampLandmarks.Gong(0, 9.6f)],
    };

    /// <summary>Along the brink from one side to the other. Two bridges of stone lead up from it: one is narrow, and wind blows across the other.</summary>
    public static readonly Plan Brink = new("""
        #Cg....V###
        #rm..m.r###
        ..~~...~~~~
        ..~~.r.~~~~
        x..U...~~~~
        .......m..x
        I........m.
        I..........
        .....o..~~~
        """, near: RoomEnd.Closed)
    {
        Landmarks = [LampLandmarks.Hourglass(8, 8.4f)],
    };

    /// <summary>A ship with its hold open: wind blows from its deck into that and overboard.</summary>
    public static readonly Plan Prow = new("""
        ###Cg.V.###
        ###r...r###
        ~~~.m.m.~~~
        ~~.......~~
        ~r.......r~
        x...~~~...x
        .m.U~~~U.m.
        r...~~~...r
        ~....m....~
        ~~.......~~
        ~~~..h..~~~
        ~~~.....~~~
        """, near: RoomEnd.Closed)
    {
        Landmarks = [LampLandmarks.GoldenHand(-7.7f, 16)],
    };

    /// <summary>A horseshoe with a blade in each of its arms.</summary>
    public static readonly Plan Lattice = new("""
        #Cg......V#
        #rm.m.m.mr#
        ....~~~....
        ...~~~~~...
        r.@~~~~~@.r
        x..~~~~~..x
        ~~.......~~
        ~~~~..h..~~
        ~~~~.....~~
        """, near: RoomEnd.Closed)
    {
        Landmarks = [LampLandmarks.Chandelier(0, 8)],
    };

    /// <summary>Past the great candles from one side to the other.</summary>
    public static readonly Plan Candles = new("""
        ###Cg..V###
        ###m.o.m###
        ~~~...r.~~~
        .mr.o.o~~~~
        .x...@....I
        ..m....o..I
        #.........#
        ##..o.o.x##
        """, near: RoomEnd.Closed)
    {
        Landmarks = [LampLandmarks.LampTree(-8, 9.6f)],
    };

    /// <summary>Darts fly along both stalls: step out, strike, and step back.</summary>
    public static readonly Plan Stalls = new("""
        #.Cg..V...#
        #rm.....mr#
        ..~~~~~~...
        >....m....x
        ...~~~~~~..
        m...r.....>
        ~~~~...~~~~
        ~~~..h..~~~
        ~~~.....~~~
        """, near: RoomEnd.Closed)
    {
        Landmarks = [LampLandmarks.GoldenHand(-6.4f, 2.4f, depth: 1.5f)],
    };

    /// <summary>The floor is a sickle, and a blade turns in its bend.</summary>
    public static readonly Plan Sickle = new("""
        ###V..g.C##
        ###.m..m.r#
        ~~~~~......
        ..~~~~~~~..
        .r.~~~~~.@.
        .m.~~~~~..x
        ~...~~~....
        ~~....h..~~
        ~~~......~~
        """, near: RoomEnd.Closed)
    {
        Landmarks = [LampLandmarks.Clock(-0.3f, 7.6f, depth: 2.6f)],
    };

    /// <summary>Through the neck of the glass, where wind blows over both edges.</summary>
    public static readonly Plan Hourglass = new("""
        #Cg......V#
        .rm.m.m.mr.
        ~xr.....rx~
        ~~~....U~~~
        ~~~U....~~~
        ~....o....~
        .m.......m.
        r..~~~~~..r
        ...~~~~~...
        ...........
        ~....h....x
        ~~.......~~
        """, near: RoomEnd.Closed)
    {
        Landmarks = [LampLandmarks.Gong(7, 11.4f)],
    };

    /// <summary>The doors hang beyond the deep: the way to them leads down one aisle and up the other.</summary>
    public static readonly Plan Aisles = new("""
        ###Cg..V###
        I..#~r.m###
        I..~~...~~~
        ...~~m..~~~
        ...~~.o.~.r
        .m.~~..Er.m
        ....E...m..
        ~~x.....x~~
        ##.......##
        """, near: RoomEnd.Closed)
    {
        Landmarks = [LampLandmarks.Lighthouse(7.8f, 9)],
    };

    /// <summary>Three terraces, one above the other, and a blade at each way up.</summary>
    public static readonly Plan Terraces = new("""
        #Cg....V###
        rm...m.r~~~
        ......m.~~~
        ~~@...@.~~~
        ~~~.o....mr
        ~~~~~......
        ~~~~~~....x
        ~~~~~~..h..
        ~~~~~~.....
        """, near: RoomEnd.Closed)
    {
        Landmarks = [LampLandmarks.Clock(-4.6f, 4.6f)],
    };

    /// <summary>Darts rake the balcony: fight them from the near floor, or up there between two shots.</summary>
    public static readonly Plan Balcony = new("""
        #Cg......V#
        #rm.r.r.mr#
        >...m.m...o
        ..~~~~~....
        .m~~~~~~.~~
        ..~~~~~~..x
        ...........
        ..h......~~
        ......~~~~~
        """, near: RoomEnd.Closed)
    {
        Landmarks = [LampLandmarks.Chandelier(-0.8f, 7.2f)],
    };

    /// <summary>Four wings turn about a broken light like those of a mill, and a blade sweeps one of them.</summary>
    public static readonly Plan Cross = new("""
        ###Cg..V###
        ~~.m...m..r
        ~~.........
        r...~~~..~~
        m.@.~~~....
        ....~~~...m
        ~.......~~~
        .....h..~~~
        ........~~~
        """, near: RoomEnd.Closed)
    {
        Landmarks = [LampLandmarks.Shards(0, 7.2f)],
    };

    /// <summary>Whoever stands in the hook is safe from all sides but one, and there turns a blade.</summary>
    public static readonly Plan Hook = new("""
        #Cg....V###
        #rm..m.r###
        x.......~~~
        .r.~~..~~~~
        .@.~~~~~~~~
        .m.~~~~~.m.
        ~......~..r
        ~~...h.....
        ~~~.......~
        """, near: RoomEnd.Closed)
    {
        Landmarks = [LampLandmarks.LampTree(4.8f, 9.4f)],
    };

    /// <summary>Down one arm of a bracket and up the other.</summary>
    public static readonly Plan Brackets = new("""
        ###V..gC###
        ###.m..#..I
        ###m.r.~..I
        ~~~..~~~...
        ~~~@.~~....
        ~~~..~~..m.
        r.....m....
        x.........x
        #..o...o.x#
        """, near: RoomEnd.Closed)
    {
        Landmarks = [LampLandmarks.Lighthouse(-8, 9)],
    };

    /// <summary>Coals burn whoever stays, and quicken whoever runs over them.</summary>
    public static readonly Plan Embers = new("""
        ###V..g..C#
        ###.m.m..r#
        ~~~...E..~~
        ~~..E..E..~
        ~r.o..m.o.r
        .m........m
        x.........x
        .....h.....
        ...........
        """, near: RoomEnd.Closed)
    {
        Landmarks = [LampLandmarks.Hourglass(-7.2f, 11)],
    };

    /// <summary>Two floors, and a gap between them that is crossed at its ends. Wind blows into it from both sides.</summary>
    public static readonly Plan Ferry = new("""
        #V..g..C###
        .r.m.m..~~~
        x.......m.~
        ..~~~~~~..~
        ..U~~~~~...
        .m..~~~U.r.
        ~~.........
        ~~~~~..h...
        ~~~~~......
        """, near: RoomEnd.Closed)
    {
        Landmarks = [LampLandmarks.Shards(-0.2f, 7)],
    };

    /// <summary>Half way to the lowest lamp.</summary>
    public static readonly Plan Spheres = new("""
        #C.......V#
        #rm..g..mr#
        ~.m.~~~.m.~
        ~..~~#~~..~
        ~..~~#~~..~
        ~..x~~~...~
        ...........
        ...........
        #x.......x#
        """)
    {
        Landmarks = [new(() => HalfWayModels.SphereStand, new Vector2(0, 7.2f), 180, 3, "#ffb45c") { About = HalfWay.Spheres, MakeAlive = Traps.Spheres }],
    };

    /// <summary>Half way in every second run: two roads meet on a narrow floor, and it burns below them in the corner between.</summary>
    public static readonly Plan BrokenSun = new("""
        ###C.g.V###
        ~~~.m.m.~~~
        ..r.....~~~
        .m......~~~
        x..@....m..
        ~~~....@.r.
        ~~~..m.....
        ~~~.....~~~
        ###.....###
        """)
    {
        Landmarks = [new(() => HalfWayModels.SunStand, new Vector2(-7, 2.8f), 180, 3, "#ffc860") { About = HalfWay.Sun, Depth = 2.4f }],
    };

    /// <summary>
    /// He hangs over the middle of the great clock, and behind him stands the lamp that he has left. To his left hangs his bell, and below turns
    /// the wheel of the clock with all lamps that he has drunk empty: see <see cref="CapturedLamps"/>.
    /// </summary>
    public static readonly Plan Socket = new("""
        ~~...A...~~
        ~.r.....r.~
        ...........
        ..~.....~..
        ..~..B..~..
        r....J....r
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
        [Walkways, Brink, Prow, Lattice, Candles, Stalls, Sickle, Hourglass, Aisles, Terraces, Balcony, Brackets, Cross, Hook, Embers, Ferry];

    /// <summary>A run begins on board the ship, among the clocks or between the mirrors: on the finest of them. No two share a landmark.</summary>
    public static Plan[] Openings => [Prow, Sickle, Cross, Lattice, Hook, Brackets];
}
