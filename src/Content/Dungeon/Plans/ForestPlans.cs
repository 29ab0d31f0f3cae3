namespace Quendal.Content;

/// <summary>m is two places for close combat, r one for a shooter, g the guard, B the boss; C chest, V vein, x crate. The other signs are traps.</summary>
internal static class ForestPlans
{
    public static readonly Plan Glade = new("""
        ##Cg....V##
        #.r..m..r.#
        .r..o....r.
        .m.....o.m.
        ..mo.......
        ..._..._...
        x.........x
        #x.......##
        """);

    public static readonly Plan Brook = new("""
        ##Cg.....##
        #r.m.r.m.oV
        ~=~~...r.r.
        ...~~==~...
        .m.o...~~=~
        .........m.
        x..^...^o.x
        #x.......##
        """);

    public static readonly Plan Pond = new("""
        ##Cg.....##
        #.r.m.m.r.#
        .r..~~~..r.
        ...~~~~~.m.
        .m..~~~...V
        ..o.....o..
        x..^...^..x
        #x.......##
        """);

    public static readonly Plan Thicket = new("""
        #V......gC#
        ..rm...mr..
        .r..###..r.
        .oo..#..oo.
        ..m.....m..
        %..........
        x.........x
        #x.......##
        """);

    public static readonly Plan Narrows = new("""
        ###.....###
        #Crgm.m.rV#
        ~~r.....r~~
        ~~~.m.m.~~~
        #~~..o..~~#
        ...^...^...
        x.........x
        #x.......##
        """);

    public static readonly Plan Stones = new("""
        #V.....gC##
        .rm.r.o.r.#
        .o...m...m.
        ...o...o..r
        .m...^...o.
        ...^...^...
        #x.......x#
        ##......x##
        """);

    public static readonly Plan Islet = new("""
        ##C.....V##
        #r.m...m.r#
        ..~~~=~~~..
        .r~~.g.~~r.
        .m~~...~~m.
        ..~~~=~~~..
        x.^o....^.x
        #x.......##
        """);

    public static readonly Plan Bends = new("""
        ##Cg.....##
        #.r.m.m.rV#
        ...m...r...
        #####..NN..
        ..r..m..m..
        ..NN..#####
        x.........x
        #x.......##
        """);

    /// <summary>Two pools, which the keeper has to run around.</summary>
    public static readonly Plan Hollow = new("""
        ##.......##
        #r......A.#
        ..~~....m..
        .~~~..B..m.
        .~~.....~~.
        r.m....~~~.
        .m.....~~.r
        x.........x
        ##.......##
        """)
    {
        Landmarks =
        [
            new(() => LandmarkModels.HollowOak, new Vector2(-10.8f, 8.8f), 150, 3.8f, "#ffa844"),
        ],
    };

    public static Plan[] Grounds => [Glade, Brook, Pond, Thicket, Narrows, Stones, Islet, Bends];
}
