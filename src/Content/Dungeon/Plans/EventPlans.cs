namespace Quendal.Content;

/// <summary>L is the lamp, q a crate of materials, G a tile of a timed grid, Z the goal line.</summary>
internal static class EventPlans
{
    public static readonly Plan Vault = new("""
        #....C....#
        ..r.m.m.r..
        .o..~~~..o.
        r.m.~~~.m.r
        ...........
        ..o.....o..
        x.........x
        #x.......x#
        """);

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

    public static readonly Plan Lamp = new("""
        ##.......##
        #r.m.m.m.r#
        .m.......m.
        .r...L...r.
        .m.......m.
        ...........
        ...........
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
