namespace Quendal.Content;

/// <summary>m is two places for close combat, r one for a shooter, B the boss's; C chest, V vein, x crate. The other signs keep places for traps.</summary>
internal static class ForestPlans
{
    public static readonly Plan Glade = new("""
        ##C.....V##
        #.r..m..r.#
        .r..o....r.
        .m.....o.m.
        ..mo.......
        ..._..._...
        x.........x
        #x.......##
        """);

    public static readonly Plan Brook = new("""
        ##C......##
        #r.m.r.m.oV
        ~=~~...r.r.
        ...~~==~...
        .m.o...~~=~
        .........m.
        x..^...^o.x
        #x.......##
        """);

    public static readonly Plan Pond = new("""
        ##C......##
        #.r.m.m.r.#
        .r..~~~..r.
        ...~~~~~.m.
        .m..~~~...V
        ..o.....o..
        x..^...^..x
        #x.......##
        """);

    public static readonly Plan Thicket = new("""
        #V.......C#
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
        #Cr.m.m.rV#
        ~~r.....r~~
        ~~~.m.m.~~~
        #~~..o..~~#
        ...^...^...
        x.........x
        #x.......##
        """);

    public static readonly Plan Stones = new("""
        #V......C##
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
        .r~~...~~r.
        .m~~.o.~~m.
        ..~~~=~~~..
        x.^.....^.x
        #x.......##
        """);

    public static readonly Plan Bends = new("""
        ##C......##
        #.r.m.m.rV#
        ...m...r...
        #####......
        ..r..m..m..
        ......#####
        x..^..^...x
        #x.......##
        """);

    public static readonly Plan Hollow = new("""
        ##...A...##
        #.r.....r.#
        ..m.....m..
        .r...B...r.
        ..m.....m..
        ...........
        x.........x
        ##.......##
        """)
    {
        Landmark = new(() => LandmarkModels.HollowOak, new Vector2(-10.8f, 7), 150, 3.8f, "#ffa844"),
    };

    public static Plan[] Grounds => [Glade, Brook, Pond, Thicket, Narrows, Stones, Islet, Bends];
}
