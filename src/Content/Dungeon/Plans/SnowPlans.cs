namespace Quendal.Content;

/// <summary>The old road in its first snow. Where the brook was, there are ponds; whoever came up from below has found them all.</summary>
internal static class SnowPlans
{
    /// <summary>Between two ponds the way in is narrow, and behind them wide.</summary>
    public static readonly Plan Bend = new("""
        ##x.....r##
        #.r.m...m.#
        ....o...r..
        .m.......o.
        ~~~..m...~~
        ~~~~...~~~~
        #~~.....~~#
        ##.......##
        """)
    {
        Landmarks = [ForestLandmarks.Tower(10.3f, 10.4f)],
    };

    /// <summary>Two bridges over one long pond.</summary>
    public static readonly Plan Bridges = new("""
        ##r.....r##
        #x..m.m..x#
        ..m.....m..
        ...P.o.P...
        ~==~~~~~==~
        ...........
        .o..r.r..o.
        ##.......##
        """)
    {
        Landmarks = [ForestLandmarks.Windmill(-10.3f, 8.8f)],
    };

    /// <summary>A tree has come down under the snow, and the way leads round it.</summary>
    public static readonly Plan Windfall = new("""
        ##.r...r.x#
        #.m.....m.#
        .....o.....
        ..TTTT.r.P.
        .m.......m.
        ....TTTT.o.
        x..........
        ##.......##
        """)
    {
        Landmarks = [ForestLandmarks.WishingTree(10.3f, 7.2f)],
    };

    /// <summary>Everybody waits round a pond for whoever wants to see the gate.</summary>
    public static readonly Plan Assembly = new("""
        ##r.....r##
        #.m.m.m.m.#
        .r.P.....r.
        ..~~===~~..
        m.~~===~~.m
        ...........
        .o.......o.
        ##x.....x##
        """)
    {
        Landmarks = [ForestLandmarks.StoneRing(-10.3f, 8.8f)],
    };
}
