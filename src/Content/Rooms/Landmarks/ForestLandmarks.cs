/*
 * Makes the things that stand in the wood, each as a Landmark at a given x and z. A factory method
 * hands over a lambda that reads a private figure property, so the solid is built on the first
 * read and then shared by later landmarks of that kind. About is a second factory: whenever it is
 * run it makes new scene objects for what turns or shines, such as the sails, a fire or a halo.
 * Figure and About are joined only by their numbers, so a height changed in one must be changed in
 * the other.
 */
using static Quendal.Content.LandmarkAir;
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What one meets off the path in the wood.</summary>
internal static class ForestLandmarks
{
    private const string Timber = "#7e583c", Masonry = "#7c7c84", Bark = "#5c463e";

    /// <summary>
    /// Passed to all eight landmarks below, so a change here alters them together.
    /// </summary>
    private const float Clearing = 2.7f;

    private static readonly Color Warm = "#ffc070", Blue = "#80d0ff", Rose = "#ff98d0", Green = "#a0f0a0";

    /// <summary>Nobody grinds anything in it, and still it turns.</summary>
    public static Landmark Windmill(float x, float z) => new(() => Mill, new Vector2(x, z), 180, Clearing, Warm)
    {
        About = () => new SceneObject
        {
            Position = new Vector3(0, 3.6f, -1.35f),
            Children = { new SceneObject { Components = { new Model(Sails), new Spin { Speed = new Vector3(0, 0, 22) } } } },
        },
    };

    public static Landmark StoneRing(float x, float z) => new(() => Menhirs, new Vector2(x, z), 180, Clearing, Blue) { About = () => Drift(Blue, 1.6f, 3.6f) };

    public static Landmark Bloom(float x, float z) => new(() => GreatBloom, new Vector2(x, z), 180, Clearing, Rose) { About = () => Drift(Rose, 2.6f, 4) };

    public static Landmark Hives(float x, float z) => new(() => HangingHives, new Vector2(x, z), 180, Clearing, Warm) { About = () => Drift(Warm, 2.2f, 3.6f) };

    public static Landmark Arch(float x, float z) => new(() => RuinedArch, new Vector2(x, z), 180, Clearing, Green) { About = () => Drift(Green, 1.6f, 3.4f) };

    /// <summary>
    /// The fire burns at 4.5 because the iron bowl in WatchTower starts at 3.9 and is 0.6 high.
    /// Platform, bowl and fire have to be moved together.
    /// </summary>
    public static Landmark Tower(float x, float z) => new(() => WatchTower, new Vector2(x, z), 180, Clearing, Warm)
    {
        About = () => new SceneObject
        {
            Position = new Vector3(0, 4.5f, -0.2f),
            Components = { new Fire { Size = 1.8f }, new Halo { Color = Warm.Fade(0.5f), Size = 3.4f } },
        },
    };

    /// <summary>What hangs in it was wished for.</summary>
    public static Landmark WishingTree(float x, float z) => new(() => RibbonTree, new Vector2(x, z), 180, Clearing, Rose)
    {
        About = () =>
        Drift(Rose, 2, 3.4f)
    };

    /// <summary>Somebody small lives in the wall of the hollow tree, and has left the door open.</summary>
    public static Landmark Burl(float x, float z) => new(() => BurlHouse, new Vector2(x, z), 180 + 24 * MathF.Sign(x), Clearing, Warm)
    {
        About = () => new SceneObject
        {
            Position = new Vector3(0, 1.5f, -1.3f),
            Components = { new Halo { Color = Warm.Fade(0.4f), Size = 3 } },
        },
    };

    private static Figure Mill => field ??= Figure.Solid("Windmill", b =>
    {
        // The parts are stacked by hand: the wall ends at 2.8, where the next At begins, and that
        // part is 1.1 high, so the roof begins at 3.9. Each starts wider than the one below ends,
        // which makes the overhang.
        b.Paint(Masonry).At().Lathe(10, (1.5f, -0.1f), (1.35f, 1), (1.1f, 2.8f));
        b.Paint("#a08468").At(0, 2.8f).Lathe(10, (1.2f, 0), (1.1f, 1.1f)).Paint("#7c4438").At(0, 3.9f).Lathe(10, (1.4f, 0), (0.7f, 0.8f), (0, 1.5f));
        b.Paint("#ffcc70", 0, 1).At(0, 1.9f, 1.12f, -6).Box(0.5f, 0.7f, 0.2f, 0.04f);
        // The second shape is the axle. Its height of 3.6 is the one Windmill gives the sails, so
        // the two must stay equal.
        b.Paint(Timber).At(0, 0.7f, 1.3f, -6).Box(0.8f, 1.4f, 0.3f, 0.04f).At(0, 3.6f, 0.9f, 90).Lathe(7, (0.2f, 0), (0.2f, 0.6f));
    });

    /// <summary>
    /// Drawn around its own origin, with the hub at zero, because Spin turns the object that
    /// carries it. Shapes moved off that centre would make the sails wobble.
    /// </summary>
    private static Figure Sails => field ??= Figure.Solid("Sails", b =>
    {
        for (var sail = 0; sail < 4; sail++)
        {
            b.Group(0, 0, 0, 0, 0, sail * 90 + 20, 1, arm =>
            {
                arm.Paint(Timber).At(0, 1.2f).Box(0.12f, 2.5f, 0.12f, 0);
                arm.Paint("#d8c8a4").At(0.32f, 1.45f, 0.02f).Box(0.6f, 1.9f, 0.05f, 0);
                // The laths lie at 0.65, 1.2, 1.75 and 2.3, within the cloth that runs from 0.5 to
                // 2.4. They are 0.06 wider than the cloth, so their ends show.
                for (var lath = 0; lath < 4; lath++)
                    arm.Paint(Timber).At(0.32f, 0.65f + lath * 0.55f, -0.03f).Box(0.66f, 0.07f, 0.05f, 0);
            });
        }
        b.Paint(Iron, 0.5f).Ball(0.2f, 0.2f, 0.25f, 7, 4);
    });

    private static Figure Menhirs => field ??= Figure.Solid("Stone ring", b =>
    {
        for (var stone = 0; stone < 7; stone++)
        {
            // Read from left to right this is (stone * 3) % 5 * 0.35, which mixes the heights
            // without chance: 1.7, 2.75, 2.05, 3.1, 2.4, 1.7, 2.75. The ring is therefore the same
            // on every run.
            var height = 1.7f + stone * 3 % 5 * 0.35f;
            // 51.4 is about 360 / 7. Another number of stones needs another angle, or the ring
            // gets a gap or an overlap.
            b.Group(0, 0, 0, 0, stone * 51.4f + 10, 0, 1, ring =>
            {
                // Box is centred on its place, so half the height less 0.1 sinks the foot 0.1 into
                // the ground, however tall the stone is. The last angle goes through -5, 0 and 5
                // degrees, so that neighbours lean differently.
                ring.Paint(Masonry).At(0, height / 2 - 0.1f, 1.8f, 4, stone * 9, stone % 3 * 5 - 5).Box(0.8f, height, 0.5f, 0.1f, 0.75f, 0.8f);
                // Two strips, one on the inner and one on the outer face: the stone is 0.5 deep
                // around 1.8, so its faces lie near 1.55 and 2.05.
                ring.Paint("#80e0ff", 0, 1).At(0, height * 0.6f, 1.52f).Box(0.1f, 0.5f, 0.06f, 0).At(0, height * 0.6f, 2.08f).Box(0.1f, 0.5f, 0.06f, 0);
            });
        }
        b.Paint("#4c8cb8", 0, 0.8f).At().Lathe(12, (0.9f, 0), (0.85f, 0.05f));
    });

    private static Figure GreatBloom => field ??= Figure.Solid("Great bloom", b =>
    {
        // A Tube point is x, y, z and thickness. The stem ends at 2.6, the height at which the
        // petals are fixed.
        b.Paint("#3c7448").At().Tube(7, (0.5f, -0.2f, 0, 0.4f), (-0.2f, 1, 0, 0.24f), (0, 2.6f, 0, 0.2f));
        for (var leaf = 0; leaf < 5; leaf++)
            b.Group(0, 0.2f, 0, 0, leaf * 72, 0, 1, side => side.Paint(leaf % 2 == 0 ? "#3c8050" : "#58985c").At(0, 0, 0, 62)
                .Ridge(0.3f, (0, 0), (0, 2), (0, 0), (0.6f, 0.9f), (0, 2.2f), (-0.6f, 0.9f)));
        // Two rings of seven in one loop. Petals 0 to 6 stand steeper at 34 degrees; 7 to 13 lie
        // flatter at 66 and are turned 25 degrees further, about half of 51.4, so that they fill
        // the gaps.
        for (var petal = 0; petal < 14; petal++)
            b.Group(0, 2.6f, 0, -16, petal * 51.4f + (petal > 6 ? 25 : 0), 0, 1, side => side.Paint(petal > 6 ? "#e880b8" : "#ffa8d4", 0, 0.35f)
                .At(0, 0, 0.1f, petal > 6 ? 66 : 34).Ridge(0.2f, (0, 0), (0, 1.3f), (0, 0), (0.5f, 0.9f), (0, 1.5f), (-0.5f, 0.9f)));
        b.Paint("#ffe080", 0, 1).At(0, 2.75f).Ball(0.42f, 0.3f, 0.42f, 9, 5);
    });

    private static Figure HangingHives => field ??= Figure.Solid("Hanging hives", b =>
    {
        b.Grain = 0.12f;
        b.Paint(Bark).At().Tube(8, (-0.8f, -0.3f, 0, 0.9f), (-0.9f, 1.2f, 0, 0.5f), (-0.6f, 3, 0, 0.42f), (0.3f, 4, 0, 0.3f), (1.7f, 4.1f, 0, 0.12f));
        b.At().Tube(5, (-0.7f, 2.6f, 0, 0.3f), (-1.6f, 3.5f, 0.4f, 0.12f));
        // Grain stays on the builder until it is set again. The coarser value is for the trunk and
        // bough above, this one for the ropes and hives that follow.
        b.Grain = 0.05f;
        // Here top is the height at which the rope meets the bough, not the top of the hive. It
        // has to fit the Tube points above.
        foreach (var (x, top, z, size) in ((float, float, float, float)[])[(0.4f, 3.8f, 0.1f, 1), (1.5f, 3.9f, 0, 0.75f), (-1.6f, 3.3f, 0.4f, 0.65f)])
        {
            b.Paint("#c9ae7c").At().Tube(3, (x, top, z, 0.04f), (x, top - 0.7f, z, 0.04f));
            // The profile is 1.6 high and grows upwards from its place, so the place lies 1.6 *
            // size under the rope's end. With top 3.9 and size 0.75 the rope ends at 3.2 and the
            // hive stands from 2.0 to 3.2.
            b.Paint("#d89838", 0.2f, 0.4f).At(x, top - 0.7f - 1.6f * size, z, scale: size)
                .Lathe(9, (0.25f, 0), (0.56f, 0.2f), (0.54f, 0.4f), (0.7f, 0.45f), (0.68f, 0.8f), (0.58f, 0.85f), (0.5f, 1.2f), (0.3f, 1.3f), (0.1f, 1.6f));
            // This At has no scale, so the offsets are multiplied by size by hand to keep the
            // light on the bulge of the hive.
            b.Paint("#fff0a0", 0, 1).At(x, top - 0.7f - 1.05f * size, z + 0.66f * size).Ball(0.16f * size, 0.16f * size, 0.1f, 6, 3);
        }
    });

    private static Figure RuinedArch => field ??= Figure.Solid("Ruined arch", b =>
    {
        // The left pillar has four rows and the right one three, which makes the ruin. Rows are
        // 0.62 apart with blocks 0.6 high, so a thin joint stays open.
        foreach (var side in (float[])[-1, 1])
            for (var row = 0; row < (side < 0 ? 4 : 3); row++)
                b.Paint(row % 2 == 0 ? Masonry : "#6c6c78").At(side * 1.5f, 0.3f + row * 0.62f, 0, 0, row * 4 - 4).Box(0.9f, 0.6f, 0.9f, 0.07f);
        // The stones stand at -78, -54, -30, -6, 18 and 42 degrees from upright. The curve starts
        // above the left pillar and breaks off before it reaches the right one.
        for (var stone = 0; stone < 6; stone++)
        {
            var (sin, cos) = MathF.SinCos((stone * 24 - 78) * MathF.PI / 180);
            // The roll is the negative of the stone's angle, which points the block's height
            // outwards from the curve.
            b.Paint(stone % 2 == 0 ? Masonry : "#8c8c90").At(sin * 1.55f, 2.6f + cos * 1.4f, 0, 0, 0, -(stone * 24 - 78)).Box(0.62f, 0.8f, 0.8f, 0.07f);
        }
        // The fallen block has no Paint of its own and takes that of the last arch stone. A Paint
        // put in between would recolour it.
        b.At(1.7f, 0.3f, 1.2f, 20, 40, 12).Box(0.8f, 0.6f, 0.6f, 0.08f);
        // Ivy on the left pillar, climbing from 0.6 to 3.2. The sine keeps it within 0.5 of the
        // pillar's middle, and z 0.5 puts it just before the face at 0.45.
        for (var leaf = 0; leaf < 14; leaf++)
            b.Paint(leaf % 2 == 0 ? "#4c9454" : "#70b064").At(-1.5f + MathF.Sin(leaf * 2.1f) * 0.5f, 0.6f + leaf * 0.2f, 0.5f, -20, 0, leaf * 60)
                .Ridge(0.08f, (0, -0.15f), (0, 0.2f), (0, -0.35f), (0.3f, 0), (0, 0.36f), (-0.3f, 0));
        b.Paint("#b0ffb8", 0, 1).At(0, 1, 0).Lathe(6, (0.1f, 0.9f), (0.26f, 1.15f), (0.12f, 1.5f));
    });

    private static Figure WatchTower => field ??= Figure.Solid("Watch tower", b =>
    {
        // The signs pick the corner. A leg goes from 1.3 times them at the foot to 0.8 times at
        // the top, so the tower narrows upwards.
        foreach (var (x, z) in ((float, float)[])[(-1, 0.8f), (1, 0.8f), (-1, -0.8f), (1, -0.8f)])
            b.Paint(Timber).At().Tube(4, (x * 1.3f, -0.2f, z * 1.3f, 0.16f), (x * 0.8f, 4, z * 0.8f, 0.13f));
        // Two beams rolled 40 degrees either way make the cross, and the pitch of -6 lets it lean
        // in with the legs.
        foreach (var side in (float[])[-1, 1])
            b.Paint("#94683f").At(0, 1.9f, 0.95f, -6, 0, side * 40).Box(0.12f, 2.9f, 0.1f, 0);
        b.Paint("#94683f").At(0, 3.8f).Box(2.3f, 0.2f, 2, 0.03f);
        foreach (var side in (float[])[-1, 1])
            b.Paint(Timber).At(side * 1.1f, 4.2f).Box(0.1f, 0.6f, 2, 0).At(0, 4.2f, side * 0.95f).Box(2.2f, 0.12f, 0.1f, 0);
        b.Paint(Iron, 0.5f).At(0, 3.9f).Lathe(8, (0.2f, 0), (0.55f, 0.4f), (0.6f, 0.6f));
    });

    private static Figure RibbonTree => field ??= Figure.Solid("Wishing tree", b =>
    {
        string[] ribbons = ["#ff90b8", "#90c8ff", "#ffe080", "#a8f0b0"];
        b.Grain = 0.1f;
        b.Paint("#8c7c78").At().Tube(8, (0.2f, -0.3f, 0, 0.75f), (0, 1, 0, 0.42f), (-0.1f, 2.2f, 0, 0.36f), (0.1f, 3.4f, 0, 0.2f), (0.2f, 4.4f, 0, 0.05f));
        b.Grain = 0.05f;
        for (var bough = 0; bough < 7; bough++)
        {
            // Steps of 137 degrees, close to the golden angle, give 0, 137, 274, 51, 188, 325 and
            // 102, so no bough hangs straight above another.
            b.Group(0, 1.7f + bough * 0.33f, 0, 0, bough * 137, 0, 1, side =>
            {
                // Shrinks from 2 at the lowest bough to 1.16 at the highest, which gives the crown
                // its taper.
                var reach = 2 - bough * 0.14f;
                side.Paint("#8c7c78").At().Tube(5, (0, 0, 0, 0.2f), (0, 0.6f, reach * 0.5f, 0.12f), (0, 0.9f, reach, 0.04f));
                // Counting from 1 keeps ribbons off the trunk, and dividing by 3.2 keeps the third
                // just short of the tip. The index gives a bough three different colours out of
                // the four.
                for (var ribbon = 1; ribbon < 4; ribbon++)
                    side.Paint(ribbons[(bough + ribbon) % 4], 0, 0.45f).At(0, 0.2f + ribbon * 0.16f, reach * ribbon / 3.2f, 0, ribbon * 40)
                        .Box(0.16f, 0.9f, 0.03f, 0);
            });
        }
    });

    private static Figure BurlHouse => field ??= Figure.Solid("Burl house", b =>
    {
        const string wood = "#84644a", pale = "#b89468";
        b.Grain = 0.1f;
        b.Paint(wood).At(0, 1.35f, -0.2f).Ball(1.75f, 1.6f, 1.4f, 11, 7).At(1.2f, 2.7f, -0.2f).Ball(0.8f, 0.72f, 0.75f, 8, 5);
        b.At().Tube(6, (-1.5f, -0.2f, 0.5f, 0.5f), (-1.2f, 0.5f, 0.5f, 0.34f), (-0.9f, 1.7f, 0.3f, 0.2f))
            .Tube(6, (1.6f, -0.2f, 0.4f, 0.5f), (1.2f, 0.6f, 0.4f, 0.3f), (1.1f, 2, 0.2f, 0.2f));
        b.Grain = 0.04f;
        b.Paint("#ffcf78", 0, 1).At(-0.1f, 1.05f, 1.06f, 86).Lathe(12, (0.66f, 0), (0.6f, 0.1f));
        b.Paint(pale).At(-0.1f, 1.05f, 1.14f).Ring(0.7f, 0.76f, 0.13f, 13, 5);
        // The open door: the same kind of disc as the lit hole, but set to the side of the frame
        // and turned 52 degrees.
        b.Paint("#3c7c74").At(-0.95f, 1.02f, 1.34f, 90, 52).Lathe(12, (0.6f, 0), (0.6f, 0.1f));
        (float, float, float, float)[] panes = [(1.05f, 1.5f, 0.88f, 0.26f), (1.25f, 2.75f, 0.52f, 0.24f), (-0.5f, 2.35f, 0.86f, 0.2f)];
        // The yaw of x * 24 turns a pane with the round wall: 30 degrees at x 1.25, -12 at -0.5.
        // Lathe needs a pitch near 90 to face forwards while Ring already does, hence 74 for the
        // pane and -14 for its frame.
        foreach (var (x, y, z, size) in panes)
            b.Paint("#ffcf78", 0, 1).At(x, y, z, 74, x * 24).Lathe(9, (size, 0), (size, 0.08f)).Paint(pale).At(x, y, z + 0.07f, -14, x * 24)
                .Ring(size, size, 0.07f, 10, 4);
        // Each step is 0.13 lower, 0.32 further out and 0.2 wider than the last. The depth of 0.36
        // leaves an overlap of 0.04, so no gap opens between them.
        for (var step = 0; step < 3; step++)
            b.Paint(pale).At(-0.1f, 0.3f - step * 0.13f, 1.4f + step * 0.32f).Box(1.3f + step * 0.2f, 0.14f, 0.36f, 0.02f);
        b.Paint("#5c6470").At(0.2f, 2.8f, -0.4f, 0, 0, 8).Lathe(7, (0.17f, 0), (0.15f, 0.9f), (0.24f, 0.94f), (0.2f, 1.1f));
        // The whole profile is in multiples of size, so the caps differ in size but not in shape.
        foreach (var (x, y, size) in ((float, float, float)[])[(-1.1f, 2.25f, 0.42f), (-1.4f, 1.7f, 0.3f), (1.75f, 2.1f, 0.32f)])
            b.Paint("#8ce8d0", 0, 0.6f).At(x, y, 0.3f).Lathe(8, (size * 0.4f, 0), (size, size * 0.25f), (size * 0.6f, size * 0.55f), (0, size * 0.65f));
    });
}
