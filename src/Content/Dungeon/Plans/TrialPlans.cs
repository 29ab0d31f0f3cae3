/*
 * Draws the floors of the dungeon activities as text, one sign to a cell, for five lands: Wood,
 * Mine, Deep, Castle and Hall. Each field is filled once, when the class is initialised, and holds
 * finished plans. Those for lamps, waves and hands are written out whole, as eight rows of eleven
 * signs. The grates have twelve rows and come from Grate, which sets two rows of their own into a
 * frame that they share. In each plan the five middle signs of the first and last row are dots,
 * and a changed plan should keep them so.
 */
namespace Quendal.Content;

/// <summary>
/// The grounds of the activities in the dungeons. Each has its own, so that nobody plays the same trial in the next one: in the wood between ponds and fallen
/// trees, in the mine at the edge of chasms, in the deep round basins, in the castle among columns, and at the lamps on narrow marble.
/// </summary>
internal static class TrialPlans
{
    /// <summary>
    /// Two grounds for each land, so these fields are arrays where the later ones are single plans.
    /// Each ground has exactly one L and at least four F; the second of DeepLamps has five, and its
    /// L stands in column 7, counted from 0, while the L of the others is in the middle column 5.
    /// The closing quotes set how much indentation is cut from a drawing, so columns count from
    /// there, and a row that is moved left of them does not compile.
    /// </summary>
    public static readonly Plan[]
        WoodLamps =
        [
            new("""
                ##.......##
                #r.m.m.m.r#
                .m~~...~~m.
                F.~~.L.~~.F
                ..~~...~~.r
                .F.......F.
                .TT..^..TT.
                ##.......##
                """),
            new("""
                ##.......##
                #rm..m..mr#
                ..TT...TT..
                F.........F
                .m...L...m.
                F....^....F
                .TT.....TT.
                ##.......##
                """),
        ],
        MineLamps =
        [
            new("""
                ##.......##
                #rm.m.m..r#
                F.....o...F
                ~~~~.L.....
                ~~~~~..m.o.
                F..~~~....F
                .m..^..r...
                ##.......##
                """),
            new("""
                ##.......##
                #r.m.m.m.r#
                .F.......F.
                ..##.L.##..
                m.##...##.m
                ..F..^..F..
                .o..r.r..o.
                ##.......##
                """),
        ],
        DeepLamps =
        [
            new("""
                ##.......##
                #r.m.m.m.r#
                .m..^.^..m.
                F.~~...~~.F
                r.~..L..~.r
                F.~.....~.F
                .~~.....~~.
                ##.......##
                """),
            new("""
                ##.......##
                #r.m.m.m.r#
                ..oo.F.....
                .......L.F.
                F...oo.....
                .m.....oo..
                .F..^....F.
                ##.......##
                """),
        ],
        CastleLamps =
        [
            new("""
                ##.......##
                #rm.m.m.mr#
                ...........
                .F.o...o.F.
                r....L....r
                .F.o...o.F.
                ...^...^...
                ##.......##
                """),
            new("""
                ##.......##
                #r.m.m.m.r#
                ~~.......~~
                ~~.F.L.F.~~
                .m..^.^..m.
                ..~~...~~..
                .F~~...~~F.
                ##.......##
                """),
        ],
        HallLamps =
        [
            new("""
                ###.....###
                ###m.m.m###
                ~~~.....~~~
                r...F.F...r
                .m...L...m.
                r...F.F...r
                ~~~..^..~~~
                ##.......##
                """),
            new("""
                ##.......##
                #rm..m..mr#
                ....~~~....
                F.~..L..~.F
                .m~.....~m.
                F....~....F
                ..~..^..~..
                ##.......##
                """),
        ];

    /// <summary>
    /// One ground for each land. Left and right mirror each other in all five, so a sign that is
    /// moved on one side needs its twin moved as well. MineWaves has four F and the others six;
    /// CastleWaves has four m and the others six. None has an L, which sets them apart from the
    /// grounds for the lamps.
    /// </summary>
    public static readonly Plan
        WoodWaves = new("""
            ##.......##
            #rmF...Fmr#
            .m..TTT..m.
            F.........F
            ...P.O.P...
            F.m.....m.F
            .TT.....TT.
            ##.......##
            """),
        MineWaves = new("""
            ##.......##
            #rFm...mFr#
            .....P.....
            m...~~~...m
            ...~~~~~...
            F...~~~...F
            .m...P...m.
            ##.......##
            """),
        DeepWaves = new("""
            ##.......##
            #rm.F.F.mr#
            .....o.....
            F.~~...~~.F
            m.~~.P.~~.m
            F.~~...~~.F
            .m...o...m.
            ##.......##
            """),
        CastleWaves = new("""
            ##.......##
            #rmF...Fmr#
            ....F.F....
            .~~..o..~~.
            .~~m...m~~.
            ...........
            F..o.P.o..F
            ##.......##
            """),
        HallWaves = new("""
            ##.......##
            #rmF...Fmr#
            .m.......m.
            ~~~.o.o.~~~
            ~~~..P..~~~
            .m..o.o..m.
            F..F...F..F
            ##.......##
            """);

    /// <summary>
    /// Each of these has exactly ten q, the crates, and so has each of the trapped grounds below:
    /// WoodHands has 3 + 1 + 3 + 1 + 2 from top to bottom, WoodTrappedHands 3 + 3 + 4. Whoever adds
    /// or takes away a crate in one must do the same in its trapped twin, or the task differs
    /// between the two. The p are not part of that count: there are four in the wood and the mine,
    /// three in the other lands, and none among the traps.
    /// </summary>
    public static readonly Plan
        WoodHands = new("""
            ##.......##
            #.qp.q.pq.#
            F....q....F
            ..TT...TT..
            .qp..q..pq.
            F....q....F
            ..q.F.F.q..
            ##.......##
            """),
        MineHands = new("""
            ##.......##
            #qpq...qpq#
            F.........F
            ..~~.q.~~..
            q.~~.q.~~.q
            p..F...F..p
            ..q.....q..
            ##.......##
            """),
        DeepHands = new("""
            ##.......##
            #q..qpq..q#
            F..o...o..F
            .q.......q.
            p...~~~...p
            F.q.~~~.q.F
            ..q.....q..
            ##.......##
            """),
        CastleHands = new("""
            ##.......##
            #q.q.p.q.q#
            F.........F
            .oo.q.q.oo.
            ....p.p....
            .oo.q.q.oo.
            F.q.....q.F
            ##.......##
            """),
        HallHands = new("""
            ##.......##
            #q.qp.pq.q#
            ~~.......~~
            ~~F.q.q.F~~
            .....p.....
            .q.F...F.q.
            ~..q...q..~
            ##.......##
            """);

    /// <summary>The grounds of the same task among traps: as many crates, with the traps of the place between them.</summary>
    public static readonly Plan
        WoodTrappedHands = new("""
            ##.......##
            #q...q...q#
            F....*....F
            ..~~...~~..
            .q~~.q.~~q.
            F....*....F
            .q..q.q..q.
            ##.......##
            """),
        MineTrappedHands = new("""
            ##.......##
            #.q.q.q.q.#
            F...&.&...F
            .q..###..q.
            .q..###..q.
            F...&.&...F
            ..q.....q..
            ##.......##
            """),
        DeepTrappedHands = new("""
            ##.......##
            #q.q...q.q#
            F..!...!..F
            ~~~.q.q.~~~
            ~~~.....~~~
            F..!q.q!..F
            .q.......q.
            ##.......##
            """),
        CastleTrappedHands = new("""
            ##.......##
            #q..q.q..q#
            ...^...^...
            F.o..q..o.F
            .q.......q.
            F.o..q..o.F
            ..q^...^q..
            ##.......##
            """),
        HallTrappedHands = new("""
            ##.......##
            #q..q.q..q#
            F..@...@..F
            ~~q.....q~~
            ~~..~~~..~~
            F..q~~~q..F
            .q...@...q.
            ##.......##
            """);

    /// <summary>
    /// Grate puts its first argument into the fifth row and its second into the eighth, between
    /// three floors of G that are two rows deep. Both strings must be eleven signs long like the
    /// rest of the frame, since nothing here pads or checks them. Where the gaps lie decides how
    /// far one walks sideways: in WoodGrate the near row opens in column 5 and the far one in 1, 2,
    /// 8 and 9, so nobody gets straight through, while in DeepGrate column 8 is open in both.
    /// </summary>
    public static readonly Plan
        WoodGrate = Grate("#..TTTTT..#", "~~~~~=~~~~~"),
        MineGrate = Grate("~~=~~~~~=~~", "~~~~~=~~~~~"),
        DeepGrate = Grate("##.#####.##", "~~~~~~~~=~~"),
        CastleGrate = Grate("#.o.o.o.o.#", "~~~=~~~=~~~"),
        HallGrate = Grate("~~~~...~~~~", "~..~~~~~..~");

    /// <param name="far">What lies between the last two floors of tiles, and how one gets past it.</param>
    private static Plan Grate(string far, string near) => new($"""
        ###.....###
        ###.ZZZ.###
        #GGGGGGGGG#
        #GGGGGGGGG#
        {far}
        #GGGGGGGGG#
        #GGGGGGGGG#
        {near}
        #GGGGGGGGG#
        #GGGGGGGGG#
        ##.......##
        ###.....###
        """);
}
