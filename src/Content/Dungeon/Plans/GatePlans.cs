namespace Quendal.Content;

/// <summary>The first dungeon is small and open. X is the crate that bars the way.</summary>
internal static class GatePlans
{
    /// <summary>Behind a brook with footbridges the way is long and straight: there is room for a row of sleepers, see <see cref="FirstFight"/>.</summary>
    public static readonly Plan Barricade = new("""
        ###.....###
        ###ooXoo###
        #r.......r#
        #..m...m..#
        #.P.....P.#
        #..m...m..#
        #.........#
        ##........#
        #x........#
        #.......~=~
        #......~~.#
        ~~~~===~..#
        #.........#
        ##x.....###
        ###.....###
        ###.....###
        """);

    /// <summary>A lantern tree has fallen across the meadow.</summary>
    public static readonly Plan Store = new("""
        ##.......##
        #x.r...r.x#
        #r..m.m..r#
        #.m.....m.#
        #TTTTT.P..#
        #........~~
        #x......~~~
        ##.......##
        """);

    /// <summary>Where a giant sank into two ponds. Between his head and his hand leads the way, over thorns.</summary>
    public static readonly Plan Cells = new("""
        ##x.....x##
        #..r...r..#
        #r..m.m..r#
        ~~.m...m.~~
        ~~~..*..~~~
        ~~~.....~~~
        #x.......x#
        ##.......##
        """)
    {
        Landmarks =
        [
            new(() => HalfWayModels.StoneHead, new Vector2(9, 6.6f), 205, 2.4f, "#ffb04a"),
            new(() => HalfWayModels.StoneHand, new Vector2(-9, 6.6f), 155, 2.4f, "#ffb04a") { About = HalfWay.Lamp },
        ],
    };

    /// <summary>This and the next two await those who come again: a pond,</summary>
    public static readonly Plan PondBarricade = new("""
        ###.....###
        ###ooXoo###
        #r.r...r.r#
        #.m.....m.#
        #m..~~~..m#
        #.P.~~~...#
        #........x#
        ##.......##
        ##x......##
        ###.....x##
        ###.....###
        ###.....###
        """);

    /// <summary>two trunks between which the way winds,</summary>
    public static readonly Plan Yard = new("""
        ##.......##
        #x..r.r..x#
        #r.......r#
        #.m..TTTTT#
        #.P.m...m.#
        #TTTT.....#
        #x.......x#
        ##.......##
        """);

    /// <summary>and the giant once more, in a single brook.</summary>
    public static readonly Plan Pools = new("""
        ##x.....x##
        #r..r.r..r#
        #.m.....m.#
        #.m..*..m.#
        ~~~~===~~~~
        #.........#
        #x.......x#
        ##.......##
        """)
    {
        Landmarks = Cells.Landmarks,
    };

    /// <summary>The gatepost bars the way between the two towers of his gate; behind it lies a narrow court.</summary>
    public static readonly Plan Post = new("""
        ###..A..###
        ###.....###
        ##r.....r##
        ##.m...m.##
        ##...B...##
        #.........#
        ..m.....m..
        ...........
        ##.......##
        """)
    {
        Landmarks =
        [
            new(() => LandmarkModels.GateTower, new Vector2(-8.2f, 7.9f), 150, 2.4f, "#ffb04a"),
            new(() => LandmarkModels.FallenTower, new Vector2(8.2f, 7.9f), 200, 2.4f, "#ffb04a"),
        ],
    };
}
