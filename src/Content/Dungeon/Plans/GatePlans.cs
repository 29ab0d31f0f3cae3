namespace Quendal.Content;

/// <summary>The first dungeon is small and open. X is the crate that bars the way.</summary>
internal static class GatePlans
{
    public static readonly Plan Barricade = new("""
        ###.....###
        ###ooXoo###
        #r.r...r.r#
        #.m.m.m.m.#
        #.........#
        #.........#
        #x.......x#
        ##.......##
        ##.......##
        ##x.....###
        ###.....###
        ###.....###
        """);

    public static readonly Plan Store = new("""
        ##.......##
        #x.r...r.x#
        #r..m.m..r#
        #.m.....m.#
        #.........#
        #........x#
        #x.......x#
        ##.......##
        """);

    public static readonly Plan Cells = new("""
        ##x.....x##
        #..r...r..#
        #r..m.m..r#
        #.mo...om.#
        #....*....#
        #.........#
        #x.......x#
        ##.......##
        """);

    public static readonly Plan Post = new("""
        ##...A...##
        #.r.....r.#
        #.m.....m.#
        #r...B...r#
        #.m.....m.#
        #.........#
        #.........#
        ##.......##
        """)
    {
        Landmark = new(() => LandmarkModels.GateTower, new Vector2(-9.4f, 7.4f), 150, 3.2f, "#ffb04a"),
    };
}
