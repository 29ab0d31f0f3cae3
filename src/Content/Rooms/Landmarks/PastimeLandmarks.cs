/*
 * Builds the landmarks that show a pastime, from a washing line to paper kites. Each public method
 * returns a landmark made of a still figure and an About callback for its light, fire or drifting
 * particles. The figures are private properties that build their mesh on the first read and return
 * the same one afterwards; the lambda around them puts that read off until the landmark asks. The
 * skittles are split between the two: the fallen pins belong to the still figure and the standing
 * ones to the scene, and both take their places from the same list and method.
 */
using static Quendal.Content.LandmarkAir;
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>How those who rested in a place before the hero have passed their time there. Each stands there in some runs only.</summary>
internal static class PastimeLandmarks
{
    private const string Timber = "#7e583c", PaleTimber = "#94683f", Brass = "#b08a44", Linen = "#b4aca0", Straw = "#a88848";

    /// <summary>Of nine skittles those that somebody has hit.</summary>
    private static readonly int[] Fallen = [2, 6];

    private static readonly Color Warm = "#ffc070", Blue = "#70c8ff";

    public static Landmark Washing(float x, float z) => new(() => WashingLine, new Vector2(x, z), 180, 2.3f, Warm)
    {
        NeedsBoards = true,
        About = () => Shine(1.6f, Warm, 2.6f),
    };

    public static Landmark Beehives(float x, float z) => new(() => Skeps, new Vector2(x, z), 180, 2.3f, Warm)
    {
        NeedsBoards = true,
        About = () => Drift("#ffc848"),
    };

    public static Landmark Swing(float x, float z) => new(() => SwingFrame, new Vector2(x, z), 180, 2.3f, Warm)
    {
        NeedsBoards = true,
        About = () => Shine(-1, 2.5f, 0, Warm, 2.6f),
    };

    public static Landmark Cards(float x, float z) => new(() => CardTable, new Vector2(x, z), 180, 2.2f, Warm)
    {
        NeedsBoards = true,
        About = () => Shine(0.9f, 2.5f, 0, Warm, 2.8f),
    };

    public static Landmark Tub(float x, float z) => new(() => WashTub, new Vector2(x, z), 180, 2.3f, Warm)
    {
        NeedsBoards = true,
        About = () => Drift("#c8dce4"),
    };

    /// <summary>
    /// Leaving out 2 and 6 gives the pins 0, 1, 3, 4, 5, 7 and 8 to stand. Pin 4 is the middle of
    /// the three rows of three and becomes the king. NinePins draws the fallen ones as plain pins,
    /// so adding 4 to Fallen would lay down a pin without the king's colour.
    /// </summary>
    public static Landmark Skittles(float x, float z) => new(() => NinePins, new Vector2(x, z), 180, 2.2f, Warm)
    {
        NeedsBoards = true,
        About = () => new SceneObject
        {
            Children =
            {
                Shine(2.4f, Warm, 3),
                SkittlePins.Build(Enumerable.Range(0, 9).Except(Fallen).Select(pin => (pin == 4 ? King : Pin, PlaceOfPin(pin)))),
            },
        },
    };

    /// <summary>
    /// The fire burns in the middle of the ring of stones that FishRack lays around its origin, so
    /// the turn of the figure does not matter to it.
    /// </summary>
    public static Landmark Smokehouse(float x, float z) => new(() => FishRack, new Vector2(x, z), 180, 2.2f, Warm)
    {
        NeedsBoards = true,
        About = () => Flame(0, 0.15f, 0, 1.2f),
    };

    public static Landmark Hammock(float x, float z) => new(() => AnchoredHammock, new Vector2(x, z), 180, 2.3f, Blue)
    {
        NeedsBoards = true,
        About = () => Shine(1.7f, 2.9f, 0.3f, Warm, 2.6f),
    };

    public static Landmark Charts(float x, float z) => new(() => ChartTable, new Vector2(x, z), 180, 2.2f, Warm)
    {
        NeedsBoards = true,
        About = () => Shine(1.1f, 1.6f, 0, Warm, 2.4f),
    };

    public static Landmark Bath(float x, float z) => new(() => BathTub, new Vector2(x, z), 180, 2.2f, Blue) { About = () => Drift("#d0e4f0") };

    public static Landmark Chess(float x, float z) => new(() => Chessmen, new Vector2(x, z), 180, 2.2f, Blue) { About = () => Shine(2.2f, Blue, 3) };

    public static Landmark Portrait(float x, float z) => new(() => Easel, new Vector2(x, z), 180, 2.2f, Warm)
    {
        About = () => Shine(1.4f, 1.7f, 0.4f, Warm, 2.2f),
    };

    public static Landmark Telescope(float x, float z) => new(() => GreatTelescope, new Vector2(x, z), 180, 2.2f, Blue) { About = () => Drift(Blue) };

    public static Landmark Tea(float x, float z) => new(() => TeaTable, new Vector2(x, z), 180, 2.2f, Warm) { About = () => Shine(0, 1.9f, 0.2f, Warm, 2.2f) };

    public static Landmark Kites(float x, float z) => new(() => PaperKites, new Vector2(x, z), 180, 2.2f, Warm) { About = () => Shine(0, 3, 0, Warm, 3) };

    /// <summary>
    /// The clothes hang at fixed heights near the lowest part of the line, which sags from 2.9 at
    /// the posts to 2.62; a change to the sag must be carried over to them.
    /// </summary>
    private static Figure WashingLine => field ??= Figure.Solid("Washing line", b =>
    {
        foreach (var x in (float[])[-2, 2])
            b.Paint(Timber).At(x, 1.4f).Box(0.16f, 3.2f, 0.16f, 0.03f).At(x, 2.9f).Box(0.7f, 0.12f, 0.12f, 0.03f);
        b.Paint(Straw).At().Tube(4, (-2, 2.9f, 0, 0.03f), (-0.7f, 2.62f, 0, 0.03f), (0.7f, 2.62f, 0, 0.03f), (2, 2.9f, 0, 0.03f));
        // The ten points go once round half of the collar, sleeve, side and hem and back up the
        // other side with the sign of x turned, so a change to one half needs its mirror image.
        foreach (var (x, cloth) in ((float, string)[])[(-1.1f, "#8c5448"), (1.15f, "#5c7c70")])
            b.Paint(cloth).At(x, 2.68f, 0, 6).Slab(0.08f, 0.02f, (-0.26f, 0), (-0.6f, -0.16f), (-0.62f, -0.5f), (-0.34f, -0.46f), (-0.36f, -1.15f),
                (0.36f, -1.15f),
                (0.34f, -0.46f), (0.62f, -0.5f), (0.6f, -0.16f), (0.26f, 0));
        b.Paint("#54688c").At(0.05f, 2.42f, 0, 4).Box(0.62f, 0.34f, 0.09f, 0.02f);
        // The legs keep the paint of the waist above, and their opposite tilts of 4 degrees set
        // them slightly apart.
        foreach (var side in (int[])[-1, 1])
            b.At(0.05f + side * 0.18f, 1.86f, -0.03f, 4, 0, side * 4).Box(0.25f, 0.9f, 0.08f, 0.02f);
        // The outline climbs the outside to the rim at 0.5, turns inwards and stops at 0.36. The
        // linen fills the open middle, so the basket needs no inner floor.
        b.Paint(Straw).At(-0.2f, 0, 1).Lathe(9, (0.4f, 0), (0.58f, 0.5f), (0.5f, 0.5f), (0.44f, 0.36f));
        b.Paint(Linen).At(-0.2f, 0.42f, 1).Ball(0.46f, 0.24f, 0.42f, 8, 4);
    });

    private static Figure Skeps => field ??= Figure.Solid("Beehives", b =>
    {
        b.Paint(Timber).At(0, 0.62f).Box(4, 0.16f, 1.3f, 0.03f);
        foreach (var x in (float[])[-1.7f, 0, 1.7f])
            b.At(x, 0.25f).Box(0.2f, 0.7f, 1, 0.03f);
        // Size scales the radius and the height of a hive together, while its foot stays at 0.7,
        // the top of the bench.
        foreach (var (x, z, size) in ((float, float, float)[])[(-1.25f, 0, 0.95f), (0.05f, -0.1f, 1.15f), (1.3f, 0.05f, 0.85f)])
        {
            for (var coil = 0; coil < 6; coil++)
            {
                // The cosine rounds the hive off towards the top: at size 1 the lowest coil has a
                // radius of 0.62 and the sixth one 0.62 * cos(1.15), about 0.25.
                var radius = 0.62f * MathF.Cos(coil * 0.23f) * size;
                // Coils are set 0.25 * size apart but are 0.26 * size high, so they overlap by a
                // hair and leave no slit.
                b.Paint(coil % 2 == 0 ? Straw : "#94743c").At(x, 0.7f + coil * 0.25f * size, z)
                    .Lathe(10, (radius * 0.9f, 0), (radius, 0.12f * size), (radius * 0.86f, 0.26f * size));
            }

            // The cap sits at 1.5 * size because that is where six coils of 0.25 * size end;
            // another number of coils needs another height here.
            b.Paint(Straw).At(x, 0.7f + 1.5f * size, z).Lathe(8, (0.24f * size, 0), (0.1f, 0.14f), (0, 0.3f));
            b.Paint(Dark).At(x, 0.86f, z + 0.58f * size).Ball(0.17f, 0.13f, 0.1f, 7, 4);
        }

        // The four stems of a clump stand at -0.24, -0.08, 0.08 and 0.24 from its middle, tilted
        // by -12, -4, 4 and 12 degrees.
        foreach (var (x, z, petals) in ((float, float, string)[])[(-1.8f, 1, "#8c78c0"), (-0.5f, 1.2f, "#a0708c"), (0.9f, 1.1f, "#8c78c0"),
            (1.8f, 0.9f, "#a0708c")])
            for (var stem = 0; stem < 4; stem++)
                b.Paint("#4c7450").At(x + stem * 0.16f - 0.24f, 0, z, 0, 0, stem * 8 - 12).Lathe(4, (0.03f, 0), (0.02f, 0.5f)).Paint(petals)
                    .Lathe(5, (0.02f, 0.46f), (0.09f, 0.56f), (0, 0.72f));
    });

    private static Figure SwingFrame => field ??= Figure.Solid("Swing", b =>
    {
        b.Both(side => side.Paint(Timber).At().Tube(6, (2.1f, -0.2f, 0.9f, 0.16f), (1.7f, 3.5f, 0, 0.1f))
            .Tube(6, (2.1f, -0.2f, -0.9f, 0.16f), (1.7f, 3.5f, 0, 0.1f)));
        b.Paint(PaleTimber).At(0, 3.4f).Box(4.2f, 0.24f, 0.24f, 0.05f);
        // The ropes run 0.6 forward over a drop of 2.45, as if stopped in mid swing. That is an
        // angle of about 14 degrees, which is why the seat and its cushion are tilted by -14.
        foreach (var x in (float[])[-0.3f, 1])
            b.Paint(Straw).At().Tube(4, (x, 3.4f, 0, 0.04f), (x, 0.95f, 0.6f, 0.04f));
        // The seat's middle at 0.35 lies halfway between the ropes at -0.3 and 1, and its width of
        // 1.6 reaches past both.
        b.Paint(PaleTimber).At(0.35f, 0.93f, 0.62f, -14).Box(1.6f, 0.1f, 0.5f, 0.03f);
        b.Paint("#a05c50").At(0.35f, 1.03f, 0.6f, -14).Box(1, 0.14f, 0.44f, 0.06f);
        // Fifteen leaves at steps of 0.28 cover the beam from -1.96 to 1.96, just short of its
        // ends at 2.1. Odd ones sit 0.08 higher, so the garland does not look like a straight row.
        for (var leaf = 0; leaf < 15; leaf++)
            b.Paint(leaf % 3 == 0 ? "#6c9454" : "#4c7c4c").At(leaf * 0.28f - 1.96f, 3.46f + leaf % 2 * 0.08f, 0.12f, 40, leaf * 70)
                .Ball(0.22f, 0.1f, 0.16f, 5, 3);
        b.Paint(Iron, 0.5f).At(-1, 2.9f).Lathe(6, (0.02f, 0), (0.02f, 0.5f)).Paint("#ffc878", 0, 1).At(-1, 2.5f)
            .Lathe(6, (0.12f, 0), (0.23f, 0.2f), (0.12f, 0.42f));
    });

    private static Figure CardTable => field ??= Figure.Solid("Card table", b =>
    {
        Cask(b, 0, 0, 0.95f, 1.05f);
        // The remainder gives the column and the whole-number quotient the row: card 5 lies in
        // column 2 and row 1, at x 0.34 and z 0.1. The turn of 31 degrees a card makes the rows
        // look dealt by hand, and cards 0, 4 and 8 show the red back.
        for (var card = 0; card < 9; card++)
            b.Paint(card % 4 == 0 ? "#8c4440" : Linen).At(-0.5f + card % 3 * 0.42f, 1.1f, 0.5f - card / 3 * 0.4f, 0, card * 31).Box(0.2f, 0.03f, 0.3f, 0);
        b.Paint(Brass, 0.6f).At(0.6f, 1.06f, -0.1f).Lathe(7, (0.13f, 0), (0.15f, 0.3f), (0.11f, 0.3f));
        foreach (var (x, z) in ((float, float)[])[(-1.7f, 0.4f), (1.65f, 0.7f), (0, -1.5f)])
            Cask(b, x, z, 0.44f, 0.62f);
        b.Paint(Timber).At(1.5f, 1.5f, -0.8f).Box(0.16f, 3.2f, 0.16f, 0.03f).At(1.1f, 3, -0.5f, 0, 40).Box(1.4f, 0.12f, 0.12f, 0.03f);
        // The hood starts at 0.5, where the lamp ends, and its tip reaches 2.3 + 0.72 = 3.02,
        // inside the arm at height 3, so the lamp appears to hang from it.
        b.Paint("#ffc878", 0, 1).At(0.9f, 2.3f, -0.2f).Lathe(7, (0.14f, 0), (0.27f, 0.24f), (0.14f, 0.5f)).Paint(Iron, 0.5f)
            .Lathe(6, (0.3f, 0.5f), (0.03f, 0.72f));
    });

    private static Figure WashTub => field ??= Figure.Solid("Wash tub", b =>
    {
        // The inner wall stops at 0.9 and there is no floor inside. The water below lies at that
        // height with the same radius of 1.3 and closes the tub, so the two must be moved
        // together.
        b.Paint(PaleTimber).At(-0.4f, 0, 0.1f).Lathe(14, (1.25f, 0), (1.5f, 1.15f), (1.34f, 1.15f), (1.3f, 0.9f));
        b.Paint(Iron, 0.5f).At(-0.4f, 0, 0.1f).Lathe(14, (1.33f, 0.2f), (1.36f, 0.34f)).Lathe(14, (1.46f, 0.84f), (1.49f, 0.98f));
        b.Paint("#5c8ca0", 0.5f, 0.15f).At(-0.4f, 0.9f, 0.1f).Lathe(14, (1.3f, 0), (0, 0.02f));
        foreach (var (x, z, size) in ((float, float, float)[])[(-1, 0.4f, 0.3f), (-0.7f, 0.7f, 0.22f), (-0.2f, -0.3f, 0.34f), (0.2f, 0.1f, 0.2f)])
            b.Paint("#a8b8c0").At(x, 0.94f, z).Ball(size, size * 0.6f, size, 7, 4);
        b.Paint("#c89a38").At(-0.9f, 1.04f, -0.3f).Ball(0.24f, 0.17f, 0.18f, 7, 4).At(-0.74f, 1.26f, -0.3f).Ball(0.13f, 0.13f, 0.12f, 6, 4);
        b.Paint("#8c5448").At(0.82f, 1, 0.75f, 0, 42).Box(0.12f, 0.9f, 0.8f, 0.05f);
        b.Paint(Timber).At(1.8f, 1.3f, -0.6f).Box(0.14f, 2.8f, 0.14f, 0.03f);
        b.Paint(Brass, 0.6f).At().Tube(6, (1.8f, 2.6f, -0.6f, 0.1f), (0.6f, 2.7f, -0.3f, 0.1f), (0.3f, 2.3f, -0.2f, 0.12f));
        // This keeps the brass of the pipe and ends at 2 + 0.3 = 2.3, exactly where the pipe does.
        b.At(0.3f, 2, -0.2f).Lathe(8, (0.34f, 0), (0.1f, 0.3f));
    });

    private static Figure Pin => field ??= Figure.Solid("Pin", b => TurnPin(b, Linen));

    private static Figure King => field ??= Figure.Solid("King", b => TurnPin(b, "#a4503c"));

    private static Figure NinePins => field ??= Figure.Solid("Skittles", b =>
    {
        b.Paint(Timber).At(0, 0.12f).Box(3.6f, 0.24f, 3.2f, 0.05f);
        // Planks 0.55 wide at steps of 0.58 leave joints of 0.03, through which the darker base
        // shows.
        for (var plank = 0; plank < 6; plank++)
            b.Paint(plank % 2 == 0 ? "#806044" : "#745640").At(plank * 0.58f - 1.45f, 0.26f).Box(0.55f, 0.06f, 3.1f, 0.02f);
        // These pins are part of the figure, which is turned by 180 degrees, while PlaceOfPin
        // gives places in the unturned scene; hence both signs are reversed. Pin 2 at (-1.1, 1) is
        // drawn at (1.1, -1) here. The height of 0.5 instead of 0.28 leaves room for the belly of
        // a pin lying on its side.
        foreach (var pin in Fallen)
            b.Group(-PlaceOfPin(pin).X, 0.5f, -PlaceOfPin(pin).Z, 86, pin * 40, 0, 1, one => TurnPin(one, Linen));

        b.Paint("#3c5064", 0.5f).At(0.9f, 0.62f, 1.2f).Ball(0.36f, 0.36f, 0.36f, 10, 6);
    });

    /// <summary>As the player sees the alley, which stands the other way round.</summary>
    private static Vector3 PlaceOfPin(int pin) => new(1.1f - pin % 3 * 1.1f, 0.28f, 1 - pin / 3 * 0.75f);

    /// <summary>
    /// The red band is drawn as a second shell, slightly wider than the neck beneath it (0.13
    /// against about 0.12 at height 0.74), because it would otherwise be hidden inside the pin.
    /// </summary>
    private static void TurnPin(MeshBuilder b, string colour) => b.Paint(colour)
        .At().Lathe(8, (0.16f, 0), (0.26f, 0.36f), (0.1f, 0.8f), (0.16f, 1), (0, 1.18f)).Paint("#8c4440").Lathe(8, (0.13f, 0.74f), (0.115f, 0.84f));

    private static Figure FishRack => field ??= Figure.Solid("Smoking rack", b =>
    {
        // The front and back legs lean past each other and cross at about 2.9, which makes a fork
        // just under the upper rail at 3.1.
        b.Both(side => side.Paint(Timber).At().Tube(5, (1.9f, -0.1f, 0.8f, 0.1f), (1.6f, 3.3f, -0.1f, 0.08f))
            .Tube(5, (1.9f, -0.1f, -0.8f, 0.1f), (1.6f, 3.3f, 0.1f, 0.08f)));
        foreach (var (y, z) in ((float, float)[])[(3.1f, 0), (2, 0.45f)])
        {
            b.Paint(PaleTimber).At(0, y, z).Box(3.9f, 0.12f, 0.12f, 0.03f);
            // Five fish hang from each rail at steps of 0.62. The test on y tells the rails apart
            // and moves the lower row by 0.2, so its fish do not hang straight below the upper
            // ones; an upper rail at 3 or lower would be moved as well.
            for (var fish = 0; fish < 5; fish++)
                b.Paint(fish % 2 == 0 ? "#7c8c94" : "#94785c", 0.4f).At(fish * 0.62f - 1.24f + (y > 3 ? 0 : 0.2f), y - 0.1f, z, 0, fish * 22 - 40)
                    .Ridge(0.16f, (0, -0.85f), (0, -0.1f), (0, -0.95f), (0.2f, -0.55f), (0.06f, -0.2f), (0.18f, 0), (-0.18f, 0), (-0.06f, -0.2f),
                        (-0.2f, -0.55f));
        }

        for (var stone = 0; stone < 9; stone++)
        {
            // Nine stones share the full circle, 40 degrees apart and 0.8 from the fire. Each is
            // also turned by a further 50 degrees, so the blocks do not look alike.
            var (sin, cos) = MathF.SinCos(stone * MathF.Tau / 9);
            b.Paint("#58607a").At(sin * 0.8f, 0.1f, cos * 0.8f, 0, stone * 50).Box(0.42f, 0.36f, 0.34f, 0.08f);
        }
    });

    private static Figure AnchoredHammock => field ??= Figure.Solid("Hammock", b =>
    {
        b.Paint(Iron, 0.4f).At(-2, 1.6f).Box(0.24f, 3.6f, 0.24f, 0.05f).At(-2, 2.9f).Box(1.2f, 0.2f, 0.2f, 0.05f).At(-2, 3.6f).Ring(0.28f, 0.28f, 0.08f, 10, 4);
        b.At().Tube(5, (-3, 0.9f, 0, 0.05f), (-2.6f, 0.2f, 0, 0.16f), (-2, 0, 0, 0.18f), (-1.4f, 0.2f, 0, 0.16f), (-1, 0.9f, 0, 0.05f));
        b.Paint(Timber).At().Tube(7, (1.9f, -0.2f, 0, 0.2f), (1.8f, 3.6f, 0, 0.13f));
        // Here u runs along the hammock and v across it. The sine is 0 at both ends, giving height
        // 2.2 and a width of 1.3 * 0.25, about 0.33. In the middle it is 1: the width is 1.3, the
        // centre line sinks to 1.1, and the edges stay higher at 1.35, which forms the hollow.
        b.Paint("#4c7080").At().Cloth(8, 4, (u, v) => new Vector3(u * 3.2f - 1.6f, 2.2f - MathF.Sin(u * MathF.PI) * (1.1f - 0.5f * MathF.Abs(v - 0.5f)),
            (v - 0.5f) * 1.3f
            * (0.25f + 0.75f * MathF.Sin(u * MathF.PI))), "#3c5868", 0.05f);
        b.Paint(Linen).At(-0.8f, 1.56f, 0, 0, 0, -24).Box(0.5f, 0.2f, 0.7f, 0.08f);
        // The cords end at x -1.55 and 1.55 and height 2.2, where the narrow ends of the cloth
        // are, so a change to the cloth's length or height must be followed here.
        b.Paint(Straw).At().Tube(4, (-2, 2.5f, 0, 0.04f), (-1.55f, 2.2f, 0, 0.04f)).Tube(4, (1.86f, 2.5f, 0, 0.04f), (1.55f, 2.2f, 0, 0.04f));
        b.Paint("#ffc878", 0, 1).At(1.7f, 2.8f, 0.3f).Lathe(6, (0.12f, 0), (0.24f, 0.22f), (0.12f, 0.46f));
    });

    private static Figure ChartTable => field ??= Figure.Solid("Chart table", b =>
    {
        b.Paint(Timber).At(0, 1).Box(3.4f, 0.18f, 1.9f, 0.04f);
        b.Both(side => side.Paint(Timber).At(1.4f, 0.45f, 0.6f).Box(0.2f, 1.1f, 0.2f, 0.03f).At(1.4f, 0.45f, -0.6f).Box(0.2f, 1.1f, 0.2f, 0.03f));
        // What lies on the table is stacked in thin layers, with the sheet at 1.12 and the marks
        // at 1.15, so that no two surfaces share a height and flicker.
        b.Paint("#a4946c").At(-0.2f, 1.12f, 0.05f, 0, 4).Box(2.3f, 0.04f, 1.4f, 0);
        foreach (var (x, z, turn, length) in ((float, float, float, float)[])[(-0.8f, 0.2f, 30, 0.9f), (-0.2f, -0.1f, -20, 0.8f), (0.4f, 0.2f, 40, 0.7f)])
            b.Paint("#6c4c40").At(x, 1.15f, z, 0, turn).Box(length, 0.02f, 0.05f, 0);
        b.Paint("#4c7080").At(0.5f, 1.15f, -0.3f, 0, 20).Box(0.6f, 0.02f, 0.4f, 0);
        // The last turn of 90 degrees lays the second lathe on its side; its widest radius of 0.13
        // at height 1.24 keeps it just above the table top at 1.09.
        b.Paint(Brass, 0.7f).At(-1.3f, 1.1f, -0.5f).Lathe(9, (0.26f, 0), (0.26f, 0.12f)).At(0.2f, 1.24f, 0.6f, 0, 70, 90)
            .Lathe(8, (0.08f, -0.5f), (0.09f, 0), (0.13f, 0), (0.13f, 0.5f));
        b.Paint("#ffc878", 0, 1).At(1.2f, 1.34f, -0.2f).Lathe(7, (0.12f, 0), (0.24f, 0.22f), (0.12f, 0.46f)).Paint(Brass, 0.6f).At(1.2f, 1.09f, -0.2f)
            .Lathe(7, (0.3f, 0), (0.1f, 0.25f));
        b.Paint("#48607c").At(0, 2.3f, -1).Box(3, 2, 0.1f, 0.03f).Paint(Timber).At(0, 3.35f, -1).Box(3.4f, 0.16f, 0.2f, 0.04f);
        // Balls flattened to 0.05 stand in for patches on the hanging chart. They are centred on
        // its front face at z -0.95, so half of each shows.
        foreach (var (x, y, size) in ((float, float, float)[])[(-0.8f, 2.5f, 0.4f), (0.4f, 2.1f, 0.55f), (1, 2.8f, 0.25f)])
            b.Paint("#6c8c70").At(x, y, -0.95f).Ball(size, size * 0.7f, 0.05f, 7, 4);
    });

    private static Figure BathTub => field ??= Figure.Solid("Bath tub", b =>
    {
        // The inner wall goes down just to 0.35 + 0.95 = 1.3, because the water hides what is
        // below it.
        b.Paint("#6c7488", 0.5f).At(0, 0.35f).Lathe(14, 1, 0.6f, (1.1f, 0), (1.65f, 0.5f), (1.8f, 1.2f), (1.62f, 1.2f), (1.5f, 0.95f));
        b.Paint(Brass, 0.7f).At(0, 1.53f).Lathe(14, 1, 0.6f, (1.84f, -0.06f), (1.86f, 0.04f), (1.6f, 0.05f), (1.58f, -0.25f));
        foreach (var (x, z) in ((float, float)[])[(-1, 0.5f), (1, 0.5f), (-1, -0.5f), (1, -0.5f)])
            b.At(x, 0.2f, z).Ball(0.2f, 0.24f, 0.2f, 7, 4);
        // The radius of 1.56 is slightly more than that of the inner wall at this height, about
        // 1.52, so the edge of the water vanishes in the wall and no gap shows. It uses the same
        // flattening of 1 to 0.6 as the tub.
        b.Paint("#5c90a8", 0.5f, 0.15f).At(0, 1.34f).Lathe(14, 1, 0.6f, (1.56f, 0), (0, 0.02f));
        // The term i * 5 % 3 - 1 runs through -1, 1, 0 and so spreads the foam over z -0.4, 0.4
        // and 0 in turn, while x advances by 0.27.
        for (var i = 0; i < 9; i++)
            b.Paint("#848ca0").At(i * 0.27f - 1.2f, 1.42f, (i * 5 % 3 - 1) * 0.4f).Ball(0.3f, 0.24f, 0.26f, 7, 4);
        b.Paint(Brass, 0.7f).At().Tube(6, (1.95f, 0, -0.4f, 0.08f), (1.95f, 2.3f, -0.4f, 0.08f), (1.5f, 2.6f, -0.3f, 0.08f), (1.15f, 2.25f, -0.2f, 0.1f));
        b.Paint("#6c4c78").At(-1.7f, 1.2f, 0.3f, 0, 0, 12).Box(0.16f, 1, 0.9f, 0.06f);
    });

    private static Figure Chessmen => field ??= Figure.Solid("Chessmen", b =>
    {
        // Adding the row number moves the colours on by one in each row: squares 0 and 4 lie one
        // behind the other and get 0 and 5, one even and one odd. Without it the board would have
        // stripes.
        for (var square = 0; square < 16; square++)
            b.Paint((square + square / 4) % 2 == 0 ? "#4c4c60" : "#84849c").At(square % 4 - 1.5f, 0.1f, square / 4 - 1.5f).Box(0.98f, 0.3f, 0.98f, 0.03f);
        const string White = "#a49c90", Black = "#3c3450";
        // Pieces stand at 0.25, the top of the squares, and at x and z of 0.5 or 1.5 to either
        // side, which are the middles of the squares.
        b.Paint(White, 0.4f).At(0.5f, 0.25f, -1.5f).Lathe(10, (0.42f, 0), (0.4f, 0.2f), (0.2f, 0.5f), (0.17f, 1.9f), (0.36f, 2.2f), (0.3f, 2.5f), (0, 2.6f));
        b.Paint(Brass, 0.7f).At(0.5f, 3.05f, -1.5f).Box(0.12f, 0.6f, 0.12f, 0.02f).At(0.5f, 3.1f, -1.5f).Box(0.4f, 0.12f, 0.12f, 0.02f);
        // The profile turns inwards at the top and back down to 1.7, which leaves this piece
        // hollow at its head.
        b.Paint(Black, 0.5f).At(-1.5f, 0.25f, -0.5f).Lathe(10, (0.42f, 0), (0.4f, 0.2f), (0.26f, 0.4f), (0.24f, 1.3f), (0.4f, 1.5f), (0.4f, 1.9f),
            (0.28f, 1.9f), (0.26f, 1.7f));
        foreach (var (x, z, tone) in ((float, float, string)[])[(1.5f, 0.5f, White), (-0.5f, 1.5f, Black), (-0.5f, -1.5f, White)])
            b.Paint(tone, 0.4f).At(x, 0.25f, z).Lathe(9, (0.36f, 0), (0.32f, 0.16f), (0.15f, 0.4f), (0.13f, 0.8f), (0.24f, 0.84f), (0.12f, 0.9f),
                (0.26f, 1.1f), (0.2f, 1.32f),
                (0, 1.42f));
    });

    private static Figure Easel => field ??= Figure.Solid("Easel", b =>
    {
        b.Both(side => side.Paint(Timber).At().Tube(5, (1.3f, -0.1f, 0.6f, 0.1f), (0.3f, 3.8f, -0.2f, 0.07f)));
        b.Paint(Timber).At().Tube(5, (0, -0.1f, -1.3f, 0.1f), (0, 3.7f, -0.3f, 0.07f)).At(0, 0.95f, 0.5f).Box(2.5f, 0.14f, 0.3f, 0.03f);
        // The picture is built upright around its own middle and tilted back by 10 degrees as a
        // whole, close to the lean of the front legs, so its parts can be placed without regard to
        // the tilt.
        b.Group(0, 2.2f, 0.22f, -10, 0, 0, 1, frame =>
        {
            frame.Paint(Brass, 0.6f).At().Box(2.3f, 2.5f, 0.12f, 0.04f).Paint("#3c4864").At(0, 0, 0.07f).Box(1.96f, 2.16f, 0.04f, 0);
            // From here on the layers of the portrait lie further and further in front of the
            // canvas at 0.07. Their z values decide what covers what, so a new detail needs a
            // place in that order.
            frame.Paint("#54404c").At(0, -0.62f, 0.1f).Ball(0.72f, 0.5f, 0.04f, 9, 4).Paint("#b08c74").At(0, 0.16f, 0.11f).Ball(0.36f, 0.44f, 0.05f, 9, 5);
            frame.Paint("#2c2838").At(0, 0.52f, 0.14f).Box(0.86f, 0.1f, 0.05f, 0.02f).At(0, 0.74f, 0.13f).Box(0.56f, 0.42f, 0.05f, 0.02f);
            frame.Paint("#54404c").At(-0.1f, 0.06f, 0.17f, 0, 0, 12).Box(0.2f, 0.05f, 0.03f, 0).At(0.14f, 0.06f, 0.17f, 0, 0, -12).Box(0.2f, 0.05f, 0.03f, 0);
        });
        b.Paint(Timber).At(1.5f, 0.6f, 0.7f).Lathe(8, (0.3f, -0.6f), (0.12f, -0.4f), (0.1f, 0.3f), (0.46f, 0.36f), (0.46f, 0.44f), (0, 0.44f));
        // Index supplies the position as well as the colour: the pots stand at x 1.3, 1.5 and 1.7,
        // with the middle one moved 0.2 forward.
        foreach (var (i, tone) in ((string[])["#8c4440", "#b08a44", "#4c7080"]).Index())
            b.Paint(tone).At(1.3f + i * 0.2f, 1.12f, 0.6f + i % 2 * 0.2f).Lathe(6, (0.08f, 0), (0.08f, 0.2f));
    });

    private static Figure GreatTelescope => field ??= Figure.Solid("Telescope", b =>
    {
        // One leg is drawn along z and turned to 30, 150 and 270 degrees. The heads stop 0.1 short
        // of the middle, where the brass joint covers them.
        for (var leg = 0; leg < 3; leg++)
            b.Group(0, 0, 0, 0, leg * 120 + 30, 0, 1, one => one.Paint("#5c4a64").At().Tube(5, (0, -0.1f, 1.5f, 0.12f), (0, 1.9f, 0.1f, 0.09f)));
        b.Paint(Brass, 0.7f).At(0, 1.95f).Ball(0.34f, 0.34f, 0.34f, 9, 5);
        // The tube is modelled along y around its pivot, from -1.5 to 1.9, and the group then aims
        // all of it at once. The brass bands sit at -0.6, 0.5 and the far end, where the radius
        // jumps, and so hide the steps.
        b.Group(0, 2.2f, 0, 0, -50, -52, 1, tube => tube.Paint("#4c4474", 0.5f).At()
            .Lathe(10, (0.2f, -1.5f), (0.26f, -0.6f), (0.3f, -0.6f), (0.36f, 0.5f), (0.42f, 0.5f), (0.5f, 1.9f))
            .Paint(Brass, 0.7f).Lathe(10, (0.24f, -1.6f), (0.24f, -1.4f)).Lathe(10, (0.36f, -0.66f), (0.36f, -0.5f)).Lathe(10, (0.48f, 0.44f), (0.48f, 0.62f))
            .Lathe(10, (0.56f, 1.76f), (0.58f, 1.96f), (0.46f, 1.96f)).Paint("#90c8f8", 0, 0.8f).Lathe(10, (0.46f, 1.9f), (0, 1.92f)));
        // Half the height as the centre sets a crate on the ground whatever its size. The sheet
        // below rests on the first crate at 0.5, so it must follow when that height changes.
        foreach (var (x, z, height) in ((float, float, float)[])[(1.6f, 0.9f, 0.5f), (1.9f, 0.4f, 0.3f)])
            b.Paint("#6c4c58").At(x, height / 2, z, 0, x * 30).Box(0.9f, height, 0.7f, 0.05f);
        b.Paint("#a4946c").At(1.6f, 0.56f, 0.9f, 0, 40).Box(0.6f, 0.06f, 0.44f, 0);
    });

    private static Figure TeaTable => field ??= Figure.Solid("Tea table", b =>
    {
        b.Paint("#5c4a64").At().Lathe(9, (0.7f, 0), (0.16f, 0.2f), (0.14f, 1.1f), (0.5f, 1.2f));
        b.Paint("#6c4c78").At(0, 1.16f).Lathe(14, (1.75f, -0.5f), (1.62f, 0), (1.6f, 0.06f), (0, 0.07f));
        b.Paint(Brass, 0.6f).At(0, 0.7f).Lathe(14, (1.78f, -0.06f), (1.76f, 0.04f));
        b.Paint("#7888a8", 0.5f).At(0, 1.24f, -0.1f).Lathe(10, (0.34f, 0), (0.5f, 0.26f), (0.4f, 0.6f), (0.16f, 0.7f), (0.08f, 0.78f), (0, 0.84f))
            .At(0, 1.24f, -0.1f).Tube(6, (0.44f, 0.2f, 0, 0.12f), (0.74f, 0.4f, 0, 0.08f), (0.86f, 0.66f, 0, 0.06f)).At(-0.5f, 1.6f, -0.1f)
                .Ring(0.22f, 0.24f, 0.06f, 9, 4);
        // SinCos wants radians, so the yaw is converted here. The cup stands 1.15 from the middle
        // on the table, and its stool is in the same direction at 2.2 across and 2 in depth.
        foreach (var yaw in (float[])[20, 95, 170, 265])
        {
            var (sin, cos) = MathF.SinCos(yaw * MathF.PI / 180);
            b.Paint("#a498ac", 0.4f).At(sin * 1.15f, 1.24f, cos * 1.15f).Lathe(8, (0.3f, 0), (0.32f, 0.04f), (0.1f, 0.04f), (0.2f, 0.28f), (0.16f, 0.28f));
            // The tea lies at 1.48, a little below the rim of the cup at 1.24 + 0.28 = 1.52.
            b.Paint("#8c6038").At(sin * 1.15f, 1.48f, cos * 1.15f).Lathe(8, (0.16f, 0), (0, 0.01f));
            b.Paint("#5c4a64").At(sin * 2.2f, 0, cos * 2).Lathe(8, (0.4f, 0), (0.3f, 0.1f), (0.3f, 0.5f), (0.44f, 0.62f), (0, 0.66f));
        }
    });

    private static Figure PaperKites => field ??= Figure.Solid("Kites", b =>
    {
        b.Paint("#5c4a64").At().Lathe(7, (0.6f, 0), (0.3f, 0.3f), (0.14f, 0.4f), (0.12f, 1.4f), (0.24f, 1.5f), (0, 1.6f));
        foreach (var (x, y, z, turn, tone, other) in ((float, float, float, float, string, string)[])
            [(-1.5f, 3.1f, -0.2f, 16, "#b06848", "#c89048"), (0.2f, 3.9f, -0.6f, -6, "#5c78b0", "#78a0c0"), (1.6f, 2.7f, 0.2f, -22, "#7c5ca0", "#a87ca8")])
        {
            // The middle point is halfway across but has risen by 0.4 of the height, so the string
            // sags. For the first kite it is at (-0.75, 2.14), while a straight string would pass
            // 2.3. The last point is the origin of the kite's group.
            b.Paint(Brass).At().Tube(3, (0, 1.5f, 0, 0.02f), (x * 0.5f, 1.5f + (y - 1.5f) * 0.4f, z, 0.02f), (x, y, z, 0.02f));
            b.Group(x, y, z, -12, 0, turn, 1, kite =>
            {
                // Four triangles share the point (0, 0.1, 0.12), which bulges the kite forwards.
                // This colour takes the upper left and lower right quarters, and the other colour
                // the remaining two.
                kite.Paint(tone, 0, 0.3f).At().FaceFrom(new(0, 0, -1), new(0, 0.75f, 0), new(-0.6f, 0.1f, 0), new(0, 0.1f, 0.12f))
                    .FaceFrom(new(0, 0, -1), new(0, -0.95f, 0), new(0.6f, 0.1f, 0), new(0, 0.1f, 0.12f));
                kite.Paint(other, 0, 0.3f).FaceFrom(new(0, 0, -1), new(0, 0.75f, 0), new(0.6f, 0.1f, 0), new(0, 0.1f, 0.12f))
                    .FaceFrom(new(0, 0, -1), new(0, -0.95f, 0), new(-0.6f, 0.1f, 0), new(0, 0.1f, 0.12f));
                // The tail starts at -1.15, below the lower tip at -0.95, and the sine sets its
                // bows at x 0, 0.11 and -0.09. It is drawn inside the group and therefore tilts
                // with the kite.
                for (var bow = 0; bow < 3; bow++)
                    kite.Paint(bow % 2 == 0 ? other : tone, 0, 0.3f).At(MathF.Sin(bow * 2) * 0.12f, -1.15f - bow * 0.26f, 0.02f, 0, 0, bow * 30)
                        .Box(0.3f, 0.1f, 0.03f, 0, 0.4f);
            });
        }
    });

    /// <summary>
    /// All measures are shares of radius and height, so table and stools can use one shape: full
    /// radius at half height, narrower at both ends, and a last point on the axis that closes the
    /// lid. The hoops are a little wider than the staves under them. The builder is left with iron
    /// paint, so a caller has to choose a paint before it draws on.
    /// </summary>
    private static void Cask(MeshBuilder b, float x, float z, float radius, float height) =>
        b.Paint(PaleTimber).At(x, 0, z).Lathe(11, (radius * 0.82f, 0), (radius, height * 0.5f), (radius * 0.84f, height), (0, height))
            .Paint(Iron, 0.5f).Lathe(11, (radius * 0.94f, height * 0.2f), (radius * 0.98f, height * 0.3f))
                .Lathe(11, (radius * 0.98f, height * 0.7f), (radius * 0.94f, height * 0.8f));
}
