/*
 * Builds the landmarks of the resting places, such as tents, caves, beds and lanterns. Each public
 * method wraps a private figure in a lambda and, except for the waggon, adds an About callback
 * that makes its light, flame or drifting particles. A figure property builds its mesh on the
 * first read and keeps it, so landmarks of one kind share one mesh. The amber and ice caves go
 * through the same crystal builder with different colours. Lights and flames are placed apart from
 * the meshes, so moving a lamp or fireplace in a figure calls for a look at its public method too.
 */
using static Quendal.Content.LandmarkAir;
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What makes a rest in each land another one than the last: somebody has been here before, and has made himself at home.</summary>
internal static class RestLandmarks
{
    private const string Timber = "#7e583c", Brass = "#b08a44", Rust = "#8c5440", Stone = "#6c7890";

    private static readonly Color Warm = "#ffc070", Blue = "#70c8ff", Violet = "#c890ff", Green = "#90f0b0";

    /// <summary>
    /// The flame's x and z are those of the ring of stones in Tent, (-1.3, 1.3), with both signs
    /// reversed, because the figure is turned by 180 degrees and the flame is not.
    /// </summary>
    public static Landmark Camp(float x, float z) => new(() => Tent, new Vector2(x, z), 180, 2.4f, Warm)
    {
        NeedsBoards = true,
        About = () => Flame(1.3f, 0.2f, -1.3f, 1.5f),
    };

    public static Landmark TreeHouse(float x, float z) => new(() => Hut, new Vector2(x, z), 180, 2.4f, Warm) { About = () => Shine(0, 2.9f, -1.2f, Warm, 3) };

    public static Landmark Toadstools(float x, float z) => new(() => GreatToadstools, new Vector2(x, z), 180, 2.4f, Blue) { About = () => Drift(Blue) };

    public static Landmark Waggon(float x, float z) => new(() => Home, new Vector2(x, z), 180, 2.4f, Warm) { NeedsBoards = true };

    public static Landmark AmberCave(float x, float z) => new(() => Amber, new Vector2(x, z), 180, 2.4f, "#ffa030") { About = () => Drift("#ffb040") };

    public static Landmark IceCave(float x, float z) => new(() => Ice, new Vector2(x, z), 180, 2.4f, Blue) { About = () => Drift(Blue) };

    public static Landmark Bunks(float x, float z) => new(() => TwoBunks, new Vector2(x, z), 180, 2.2f, Green)
    {
        NeedsBoards = true,
        About = () => Shine(0, 2.9f, -0.6f, Green, 2.4f),
    };

    public static Landmark Lift(float x, float z) => new(() => Cage, new Vector2(x, z), 180, 2.2f, Warm) { About = () => Shine(0, 2.3f, -0.6f, Warm, 3) };

    public static Landmark RibTent(float x, float z) => new(() => Sailcloth, new Vector2(x, z), 180, 2.4f, Warm)
    {
        NeedsBoards = true,
        About = () => Flame(0, 0.2f, -1.5f, 1.4f),
    };

    public static Landmark Boat(float x, float z) => new(() => UpturnedBoat, new Vector2(x, z), 180, 2.4f, Warm)
    {
        NeedsBoards = true,
        About = () => Shine(0, 1.2f, -1.1f, Warm, 3),
    };

    /// <summary>
    /// Mixing the blue half with black dims the halo, so it does not drown the eyes and the glow
    /// between the jaws, which the figure has already.
    /// </summary>
    public static Landmark DragonSkull(float x, float z) => new(() => Skull, new Vector2(x, z), 180, 2.4f, Blue)
    {
        About = () => Shine(0, 1.9f, -1.2f, Blue.Mix(Color.Black, 0.5f), 2.6f)
    };

    public static Landmark Library(float x, float z) => new(() => Shelves, new Vector2(x, z), 180, 2.2f, Warm) { About = () => Shine(0, 1.4f, -1, Warm, 2.6f) };

    public static Landmark Bed(float x, float z) => new(() => GreatBed, new Vector2(x, z), 180, 2.2f, Violet)
    {
        About = () => Shine(0, 1.8f, -1, Violet, 2.6f)
    };

    public static Landmark Palms(float x, float z) => new(() => PottedPalms, new Vector2(x, z), 180, 2.2f, Green) { About = () => Drift(Green) };

    public static Landmark Festoon(float x, float z) => new(() => Lanterns, new Vector2(x, z), 180, 2.4f, Warm) { About = () => Shine(0, 2.6f, 0, Warm, 4) };

    public static Landmark Candles(float x, float z) => new(() => CandleMound, new Vector2(x, z), 180, 2.2f, Warm) { About = () => Drift(Warm) };

    public static Landmark Moon(float x, float z) => new(() => Crescent, new Vector2(x, z), 180, 2.2f, Blue)
    {
        About = () => Shine(0, 3, -0.4f, Blue.Mix(Color.Black, 0.5f), 3.6f),
    };

    private static Figure Tent => field ??= Figure.Solid("Tent", b =>
    {
        // Both sides list their corners as mirror images and share the first point, which lies
        // inside the tent, with the sheets around it.
        b.Paint("#a87c50").At(0, 0, -0.4f).FaceFrom(new(0, 0.5f, -1), new(-1.7f, 0, 1.2f), new(0, 2.5f, 0.9f), new(0, 2.3f, -1.5f), new(-1.6f, 0, -1.5f))
            .FaceFrom(new(0, 0.5f, -1), new(1.7f, 0, 1.2f), new(0, 2.5f, 0.9f), new(0, 2.3f, -1.5f), new(1.6f, 0, -1.5f));
        // This dark sheet at 0.75 stands for the inside of the tent. It has to stay behind the
        // flaps at 0.85, which leave it visible between them.
        b.Paint("#3c2830").At(0, 0, 0.75f).FaceFrom(new(0, 0.5f, -3), new(-1.62f, 0, 0), new(0, 2.4f, -0.25f), new(1.62f, 0, 0));
        // The flaps meet at the top, at x -0.05 and 0.05, and end 0.75 to either side at the foot,
        // which leaves an opening that widens downwards.
        b.Paint("#c89860").At(0, 0, 0.85f).FaceFrom(new(-1, 0.5f, -3), new(-1.7f, 0, 0), new(-0.05f, 2.5f, -0.2f), new(-0.75f, 0, 0.3f))
            .FaceFrom(new(1, 0.5f, -3), new(1.7f, 0, 0), new(0.05f, 2.5f, -0.2f), new(0.75f, 0, 0.3f));
        b.Paint(Timber).At().Tube(5, (0, 0, 0.7f, 0.08f), (0, 2.8f, 0.6f, 0.06f));
        // The list holds one fireplace, with six stones 60 degrees apart at a distance of 0.5. A
        // second place would get its stones here but no flame, since that comes from Camp.
        foreach (var (x, z) in ((float, float)[])[(-1.3f, 1.3f)])
            for (var stone = 0; stone < 6; stone++)
            {
                var (sin, cos) = MathF.SinCos(stone * MathF.Tau / 6);
                b.Paint(Stone).At(x + sin * 0.5f, 0.05f, z + cos * 0.5f, 0, stone * 50).Box(0.3f, 0.26f, 0.26f, 0.06f);
            }
    });

    private static Figure Hut => field ??= Figure.Solid("Tree house", b =>
    {
        // Grain stays in force for whatever is drawn afterwards, so the trunk gets the coarse
        // value and it is lowered again before the planks.
        b.Grain = 0.12f;
        b.Paint("#5c463e").At().Tube(8, (0, -0.4f, -0.4f, 0.95f), (0.1f, 0.8f, -0.4f, 0.6f), (0, 2, -0.4f, 0.55f), (0, 5, -0.5f, 0.4f));
        b.Grain = 0.05f;
        b.Paint(Timber).At(0, 1.85f).Box(3, 0.2f, 2.4f, 0.04f);
        b.Paint("#94683f").At(0, 2.75f, -0.1f).Box(2.2f, 1.6f, 1.6f, 0.04f);
        // Both panes are centred just in front of the wall, whose face is at z 0.7, so they stand
        // out from it by 0.05. The second one is taller and reaches down nearly to the platform.
        b.Paint("#ffcc70", 0, 1).At(-0.5f, 2.8f, 0.72f).Box(0.5f, 0.6f, 0.06f, 0).At(0.5f, 2.6f, 0.72f).Box(0.5f, 1, 0.06f, 0);
        foreach (var side in (float[])[-1, 1])
            b.Paint(side < 0 ? "#3c6c50" : "#4a7c58").At(side * 0.72f, 3.95f, -0.1f, 0, 0, -side * 38).Box(2, 0.16f, 2.2f, 0.03f);
        // The rungs climb from 0.3 to 1.74 and stop just under the platform, at z 1.25, right
        // before its front edge at 1.2.
        for (var rung = 0; rung < 5; rung++)
            b.Paint("#b08860").At(1.1f, 0.3f + rung * 0.36f, 1.25f).Box(0.6f, 0.08f, 0.08f, 0);
    });

    private static Figure GreatToadstools => field ??= Figure.Solid("Great toadstools", b =>
    {
        // A toadstool is described by its place, height and cap radius, and its other measures
        // follow from these. The stem starts at -0.2 in the ground and ends at height - 0.2,
        // already inside the cap.
        foreach (var (x, z, height, radius) in ((float, float, float, float)[])[(0, 0, 3, 1.6f), (-1.5f, 0.7f, 1.8f, 0.95f), (1.5f, 0.8f, 2.1f,
            1.05f), (0.4f, 1.5f, 1, 0.6f)])
        {
            b.Paint("#a8b8c8").At(x, -0.2f, z).Lathe(8, (radius * 0.3f, 0), (radius * 0.2f, height * 0.6f), (radius * 0.26f, height));
            // The glowing underside is slightly smaller than the cap and lies 0.02 lower, so it
            // shows from below and does not stick out at the rim.
            b.Paint("#80e0ff", 0, 0.9f).At(x, height - 0.3f, z).Lathe(11, (radius * 0.3f, 0.1f), (radius * 0.96f, 0));
            b.Paint("#3c6cb0", 0.3f, 0.3f).At(x, height - 0.28f, z)
                .Lathe(11, (radius, 0), (radius * 0.95f, radius * 0.25f), (radius * 0.5f, radius * 0.6f), (0, radius * 0.7f));
            for (var spot = 0; spot < 5; spot++)
            {
                // Five spots 1.3 radians apart do not quite complete a circle, so the last stays
                // clear of the first. Adding x turns the pattern differently for each of the four
                // toadstools, whose x values differ.
                var (sin, cos) = MathF.SinCos(spot * 1.3f + x);
                // At 0.62 of the radius the cap is about half a radius high, so the spots sit half
                // sunk in its surface; a new cap profile needs new numbers here.
                b.Paint("#b8f0ff", 0, 0.9f).At(x + sin * radius * 0.62f, height - 0.28f + radius * 0.5f,
                    z + cos * radius * 0.62f).Ball(radius * 0.13f, radius * 0.08f, radius * 0.13f, 6, 3);
            }
        }
    });

    /// <summary>Its shutters are closed and the steps are up: nothing is sold here.</summary>
    private static Figure Home => field ??= Figure.Solid("Waggon", b =>
    {
        const string Wall = "#8c5c48", Paint = "#4c7c84";
        b.Paint(Timber).At(0, 0.7f).Box(3.3f, 0.2f, 1.7f, 0.04f).Paint(Wall).At(0, 1.6f).Box(3, 1.7f, 1.4f, 0.05f);
        // Seven strips run from x -1.44 to 1.44. They are centred at z 0.71, just beyond the
        // wall's face at 0.7, or they would be buried in it.
        for (var board = -3; board <= 3; board++)
            b.Paint(Timber).At(board * 0.48f, 1.6f, 0.71f).Box(0.05f, 1.6f, 0.04f, 0);
        // Sign and tilt change together, so the two halves of the roof slope away from the ridge
        // to the front and to the back.
        foreach (var side in (float[])[-1, 1])
            b.Paint(side < 0 ? Paint : "#5c8c90").At(0, 2.66f, side * 0.46f, side * 28).Box(3.6f, 0.12f, 1.15f, 0.03f);
        b.Paint(Iron, 0.4f).At(-1, 2.6f, -0.3f).Lathe(7, (0.13f, 0), (0.13f, 0.9f), (0.24f, 0.92f), (0, 1.1f));
        // The limit of -0.7 lies between the two shutters and gives their bars opposite slants. If
        // the window is moved, the limit has to move with it.
        foreach (var x in (float[])[-0.95f, -0.45f])
            b.Paint(Paint).At(x, 1.75f, 0.77f).Box(0.46f, 0.8f, 0.08f, 0.02f)
                .Paint(Timber).At(x, 1.75f, 0.82f, 0, 0, x < -0.7f ? 40 : -40).Box(0.07f, 0.7f, 0.04f, 0);
        b.Paint(Paint).At(0.75f, 1.5f, 0.75f).Box(0.72f, 1.4f, 0.08f, 0.03f).Paint(Brass, 0.7f).At(0.98f, 1.45f, 0.82f).Ball(0.05f, 0.05f, 0.05f, 6, 4);
        foreach (var x in (float[])[-1, 1])
            b.Paint(Iron, 0.5f).At(x, 0.4f, 0.92f).Ring(0.42f, 0.42f, 0.1f, 12, 4);
    });

    /// <summary>
    /// Crystals makes a new figure at each call, so it is this property and the next that keep the
    /// result.
    /// </summary>
    private static Figure Amber => field ??= Crystals("Amber cave", "#f09828", "#6c5448");

    private static Figure Ice => field ??= Crystals("Ice cave", "#58b8f0", "#48587c");

    private static Figure TwoBunks => field ??= Figure.Solid("Bunks", b =>
    {
        foreach (var (x, z) in ((float, float)[])[(-1.6f, 0.5f), (1.6f, 0.5f), (-1.6f, -0.6f), (1.6f, -0.6f)])
            b.Paint(Timber).At(x, 1.6f, z).Box(0.22f, 3.4f, 0.22f, 0.03f);
        // Mattress and pillow are placed from the height of the bed, so one entry in the list
        // moves a whole bunk.
        foreach (var (y, cloth) in ((float, string)[])[(0.6f, "#4c7c84"), (2, "#8c6450")])
        {
            b.Paint("#94683f").At(0, y, -0.05f).Box(3.2f, 0.16f, 1.3f, 0.03f);
            b.Paint(cloth).At(0.3f, y + 0.18f, -0.05f, 6).Box(2.4f, 0.26f, 1.25f, 0.1f);
            b.Paint("#d8ccb8").At(-1.2f, y + 0.22f, -0.05f).Box(0.6f, 0.28f, 0.9f, 0.1f);
        }
        b.Paint(Timber).At(0, 3.3f, 0).Box(3.6f, 0.24f, 1.5f, 0.03f);
        // The lamp ends at 2.75 + 0.5 = 3.25, inside the top board, whose underside is at 3.18,
        // and so needs no hook.
        b.Paint("#a0ffc8", 0, 1).At(0, 2.75f, 0.7f).Lathe(6, (0.12f, 0), (0.24f, 0.25f), (0.12f, 0.5f));
    });

    private static Figure Cage => field ??= Figure.Solid("Lift", b =>
    {
        b.Paint(Rust, 0.4f).At(0, 0.15f).Box(2.6f, 0.3f, 2, 0.04f).At(0, 3).Box(2.6f, 0.3f, 2, 0.04f);
        foreach (var (x, z) in ((float, float)[])[(-1.2f, 0.9f), (1.2f, 0.9f), (-1.2f, -0.9f), (1.2f, -0.9f)])
            b.Paint(Iron, 0.5f).At(x, 1.6f, z).Box(0.16f, 2.9f, 0.16f, 0);
        // The crossed braces are on the back alone, at z -0.9, which leaves the front open. The
        // same loop sets up the two rails outside the cage, which rise to 4.7 and carry the beam
        // at 4.5.
        foreach (var side in (float[])[-1, 1])
            b.Paint(Iron, 0.5f).At(0, 1.6f, -0.9f, 0, 0, side * 42).Box(0.1f, 3.3f, 0.08f, 0).At(side * 1.7f, 2.2f).Box(0.24f, 5, 0.3f, 0.03f);
        b.Paint(Rust, 0.4f).At(0, 4.5f).Box(3.9f, 0.34f, 0.5f, 0.05f);
        b.Paint(Brass, 0.7f).At(0, 4.2f, 0.3f).Ring(0.5f, 0.5f, 0.12f, 14, 4);
        // Both ropes start at the side of the wheel, 0.45 from its middle against a radius of 0.5,
        // and end in the roof of the cage, which lies between 2.85 and 3.15.
        b.Paint(Iron, 0.6f).At().Tube(4, (0.45f, 4.2f, 0.3f, 0.05f), (0.4f, 3.1f, 0.1f, 0.05f))
            .Tube(4, (-0.45f, 4.2f, 0.3f, 0.05f), (-0.4f, 3.1f, 0.1f, 0.05f));
        b.Paint("#ffd890", 0, 1).At(0, 2.1f).Lathe(7, (0.16f, 0), (0.32f, 0.3f), (0.16f, 0.65f));
        b.Paint(Timber).At(-0.6f, 0.6f, 0.2f, 0, 20).Box(0.8f, 0.7f, 0.7f, 0.04f).At(0.6f, 0.55f, 0.1f).Lathe(9, (0.32f, -0.25f), (0.4f, 0.1f), (0.32f, 0.5f));
    });

    /// <summary>Old sails over the ribs of something large.</summary>
    private static Figure Sailcloth => field ??= Figure.Solid("Tent of ribs", b =>
    {
        for (var rib = 0; rib < 4; rib++)
        {
            // From front to back the ribs stand 0.8 apart, and each is 0.08 smaller: rib 3 is at z
            // -1.3 with a size of 0.76. Corner repeats both formulas for the cloth, so they have
            // to be changed together.
            var (z, size) = (1.1f - rib * 0.8f, 1 - rib * 0.08f);
            b.Both(side => side.Paint("#e0d0b0", 0.2f).At().Tube(6, (1.7f * size, -0.2f, z, 0.2f), (1.9f * size, 1.2f * size, z, 0.17f),
                (1.2f * size, 2.4f * size, z, 0.13f), (0, 2.9f * size, z, 0.09f)));
        }
        (float X, float Y)[] cloth = [(-1.75f, 0.5f), (-1.8f, 1.25f), (-1.14f, 2.35f), (0, 2.8f), (1.14f, 2.35f), (1.8f, 1.25f)];
        // Six points make five strips, and four ribs make three bays, so fifteen patches are
        // drawn. The loops start at 1 and end at bay 2 because a patch also reads the point before
        // and the rib after. The sum i + bay makes the two blues alternate both ways.
        for (var i = 1; i < cloth.Length; i++)
            for (var bay = 0; bay < 3; bay++)
                b.Paint((i + bay) % 2 == 0 ? "#54749c" : "#48648c").At().FaceFrom(new(0, 0.5f, -0.2f), Corner(i - 1, bay), Corner(i, bay), Corner(i, bay + 1),
                    Corner(i - 1, bay + 1));

        // Scales a point of the cloth's outline to the given rib and moves it there: point 3 at
        // rib 2 becomes (0, 2.8 * 0.84, -0.5), about 2.35 high. The outline is slightly smaller
        // than the ribs, 2.8 against 2.9 at the crown.
        Vector3 Corner(int at, int rib) => new Vector3(cloth[at].X, cloth[at].Y, 0) * (1 - rib * 0.08f) + Vector3.UnitZ * (1.1f - rib * 0.8f);
    });

    private static Figure UpturnedBoat => field ??= Figure.Solid("Upturned boat", b =>
    {
        // Five planks of 18 degrees cover the quarter turn from the lower edge at 0 to the keel at
        // 90, and the loop over side mirrors them. A plank ends at the same angle at which the
        // next begins, so no seam opens.
        for (var plank = 0; plank < 5; plank++)
        {
            var (low, high) = (plank * 18f, plank * 18 + 18f);
            foreach (var side in (float[])[-1, 1])
                for (var part = 0; part < 6; part++)
                    b.Paint(plank % 2 == 0 ? "#a84c3c" : "#d8ccb0").At(0, 1.2f).FaceFrom(Vector3.Zero, Hull(part, low, side), Hull(part + 1, low, side),
                        Hull(part + 1, high, side), Hull(part, high, side));
        }
        // The keel beam lies at 2.52, where the hull peaks: 1.2 from the placing above plus about
        // 1.31 from Hull.
        b.Paint(Timber).At(0, 2.52f).Box(3.2f, 0.16f, 0.14f, 0.03f);
        foreach (var (x, z) in ((float, float)[])[(-1.3f, 0.6f), (1.3f, 0.6f), (-1.3f, -0.6f), (1.3f, -0.6f)])
            b.Paint(Timber).At(x, 0.6f, z).Box(0.18f, 1.4f, 0.18f, 0);
        b.Paint("#ffd890", 0, 1).At(0.2f, 0.85f, 0.5f).Lathe(7, (0.12f, 0), (0.24f, 0.24f), (0.12f, 0.5f));
        b.Paint("#48648c").At(-0.4f, 0.3f, 0.2f).Box(1.4f, 0.3f, 0.8f, 0.1f);
        b.Paint(Timber).At(1.95f, 0.9f, 0.9f, 14, 0, -12).Box(0.09f, 2.6f, 0.09f, 0).At(1.95f, 2.2f, 1.2f, 14, 0, -12).Box(0.3f, 0.7f, 0.06f, 0.02f);

        // Gives a point of the hull: part 0 to 6 runs from end to end as -1 to 1, and up is the
        // angle in degrees from the lower edge to the keel. At part 3 and 90 degrees, the height
        // is about 1.31.
        static Vector3 Hull(int part, float up, float side)
        {
            var (along, (sin, cos)) = (part / 3f - 1, MathF.SinCos(float.DegreesToRadians(up)));
            // The 1.02 keeps the root above zero at both ends, where along is -1 or 1, even with
            // rounding. It leaves a width of about 0.14 there, so bow and stern are narrow but not
            // a single point.
            var wide = MathF.Sqrt(1.02f - along * along);
            return new Vector3(along * 2.1f, sin * 1.3f * (0.45f + 0.55f * wide), side * cos * 1.15f * wide);
        }
    });

    private static Figure Skull => field ??= Figure.Solid("Dragon's skull", b =>
    {
        const string Pale = "#a08c70", Old = "#78644c", Seam = "#5c4c40";
        // The count is taken before the first box, so that Shade below works on the skull's three
        // large blocks alone. Anything that should escape the shading, such as the glowing parts,
        // has to be drawn after that call.
        var first = b.Count;
        b.Paint(Pale, 0.2f).At(0, 1.75f, -0.5f, -8).Box(2.6f, 1.8f, 1.9f, 0.45f, 0.75f, 0.8f);
        b.At(0, 1.35f, 1, 4).Box(1.7f, 1, 1.9f, 0.3f, 0.75f, 0.85f);
        b.Paint(Old).At(0, 0.25f, 0.7f, 6).Box(1.7f, 0.4f, 2.8f, 0.12f, 0.9f, 0.9f);
        b.Shade(0.6f, 1.1f, first);

        // the ridge of its brow, where the plates of the skull have grown together, and old cracks
        b.Paint(Old).At(0, 2.6f, -0.1f, 18).Box(0.34f, 0.24f, 1.6f, 0.06f).At(0, 1.95f, 1, 8).Box(0.26f, 0.2f, 1.5f, 0.05f);
        b.Paint(Seam).At().Tube(3, (-0.9f, 2.2f, 0.42f, 0.03f), (-0.5f, 2.62f, 0.05f, 0.05f), (-0.62f, 2.68f, -0.5f, 0.04f), (-0.3f, 2.66f, -0.9f, 0))
            .Tube(3, (0.36f, 2.6f, 0.2f, 0), (0.6f, 2.67f, -0.2f, 0.05f), (0.5f, 2.67f, -0.7f, 0.03f));
        // This fills the gap between the jaws, from 0.52 to 0.92, and slightly enters the upper
        // one, so light seems to come out of the mouth.
        b.Paint("#70c8ff", 0, 1).At(0, 0.72f, 0.5f).Box(1.2f, 0.4f, 2, 0.1f);
        // The parts that come in pairs are described for one side and mirrored. The glowing eye is
        // smaller than its dark socket but lies further forward with the same turn, so the socket
        // remains as a rim around it.
        b.Both(q =>
        {
            q.Paint(Dark).At(0.82f, 2.05f, 0.36f, -24, 26).Ball(0.42f, 0.4f, 0.2f, 8, 5);
            q.Paint("#a0e8ff", 0, 1).At(0.84f, 2.1f, 0.5f, -24, 26).Ball(0.2f, 0.2f, 0.12f, 7, 4);
            q.Paint(Dark).At(0.32f, 1.78f, 1.75f).Ball(0.13f, 0.12f, 0.2f, 6, 4);
            q.Paint(Old).At().Tube(7, (0.9f, 2.3f, -0.9f, 0.34f), (1.6f, 2.9f, -1.4f, 0.24f), (1.7f, 3.8f, -1.7f, 0));
            // The turn by 180 degrees makes the teeth point downwards. Towards the back they get
            // shorter, from 0.42 to 0.27, and stand a little closer to the middle.
            for (var tooth = 0; tooth < 4; tooth++)
                q.Paint("#c8b898").At(0.66f - tooth * 0.03f, 0.9f, 1.75f - tooth * 0.45f, 180).Lathe(5, (0.12f, 0), (0, 0.42f - tooth * 0.05f));
        });
    });

    private static Figure Shelves => field ??= Figure.Solid("Library", b =>
    {
        string[] backs = ["#8c4c40", "#40687c", "#6c5c30", "#4c7050", "#74487c", "#a08050"];
        b.Paint("#5c3c30").At(0, 1.9f, -0.4f).Box(4, 4.2f, 0.3f, 0.05f).At(0, 4.1f, -0.1f).Box(4.3f, 0.3f, 1.1f, 0.06f).At(0, 0, -0.1f)
            .Box(4.3f, 0.6f, 1.1f, 0.06f);
        foreach (var x in (float[])[-2, 0, 2])
            b.Paint("#74503c").At(x, 2, -0.1f).Box(0.18f, 4, 0.9f, 0.03f);
        // Shelves are 0.95 apart, and the tallest book measures 0.74, so the books clear the board
        // above. A smaller distance has to be checked against that.
        for (var shelf = 0; shelf < 4; shelf++)
        {
            b.Paint("#74503c").At(0, 0.35f + shelf * 0.95f, -0.1f).Box(4, 0.1f, 0.8f, 0);
            for (var book = 0; book < 14; book++)
            {
                // The remainder gives five heights from 0.5 to 0.74 that look random but come out
                // the same at each build: book 2 on shelf 1 gives 17 % 5 = 2 and so 0.62.
                var height = 0.5f + (book * 7 + shelf * 3) % 5 * 0.06f;
                // Since 5 and 6 share no divisor, six neighbouring books show all six colours, and
                // the shelf number shifts the sequence from board to board. Half the height is
                // added so that books of different size stand on the same board. Books 4 and 9
                // lean by 12 degrees.
                b.Paint(backs[(book * 5 + shelf) % 6]).At(-1.76f + book * 0.27f, 0.4f + shelf * 0.95f + height / 2, 0, 0, 0, book % 5 == 4 ? 12 : 0)
                    .Box(0.2f, height, 0.5f, 0, bottom: false);
            }
        }
        b.Paint(Brass, 0.7f).At(1.2f, 1.9f, 0.75f, -12).Box(0.08f, 3.9f, 0.08f, 0).At(0.6f, 1.9f, 0.75f, -12).Box(0.08f, 3.9f, 0.08f, 0);
        // The rungs follow the lean of the rails: a rise of 0.5 at 12 degrees shifts them by about
        // 0.107 in z. Another tilt of the rails needs another step here.
        for (var rung = 0; rung < 7; rung++)
            b.At(0.9f, 0.3f + rung * 0.5f, 1.1f - rung * 0.107f).Box(0.6f, 0.06f, 0.06f, 0);
    });

    private static Figure GreatBed => field ??= Figure.Solid("Great bed", b =>
    {
        b.Paint("#5c3c30").At(0, 0.4f).Box(3, 0.8f, 3, 0.08f).At(0, 1.3f, -1.45f).Box(3, 2, 0.24f, 0.08f);
        b.Paint("#d8d0e0").At(0, 0.95f, -0.1f).Box(2.7f, 0.4f, 2.8f, 0.14f);
        b.Paint("#5c3c8c").At(0, 1.05f, 0.45f).Box(2.86f, 0.42f, 2, 0.16f);
        foreach (var side in (float[])[-1, 1])
        {
            b.Paint("#f0ecf4").At(side * 0.65f, 1.25f, -1).Box(1, 0.36f, 0.6f, 0.14f);
            // The posts end at 3.8 and pass through the canopy, which is centred at 3.4, so their
            // knobs show on top.
            foreach (var z in (float[])[-1.35f, 1.35f])
                b.Paint(Brass, 0.7f).At(side * 1.4f, 0, z).Lathe(6, (0.14f, 0), (0.08f, 0.9f), (0.08f, 3.4f), (0.2f, 3.5f), (0, 3.8f));
            b.Paint("#6c4898").At(side * 1.42f, 2.3f, -0.9f).Box(0.12f, 2.2f, 0.9f, 0.04f, 1, 1.4f);
        }
        b.Paint("#6c4898").At(0, 3.4f).Box(3.1f, 0.24f, 3.1f, 0.05f).Paint(Gold, 0.7f).At(0, 3.26f, 1.52f).Box(3.1f, 0.1f, 0.1f, 0);
    });

    private static Figure PottedPalms => field ??= Figure.Solid("Potted palms", b =>
    {
        // The trunk ends at (x, height, z), and the leaves use the same point as the origin of
        // their group, so the crown stays on the trunk when an entry is changed.
        foreach (var (x, z, height) in ((float, float, float)[])[(0, -0.2f, 3.3f), (-1.5f, 0.5f, 2.1f), (1.5f, 0.4f, 2.5f)])
        {
            b.Paint("#a8683c").At(x, -0.2f, z).Lathe(9, (0.45f, 0), (0.66f, 0.7f), (0.72f, 0.85f), (0.56f, 0.86f));
            b.Paint("#6c5444").At().Tube(5, (x, 0.5f, z, 0.2f), (x + 0.12f, height * 0.6f, z, 0.13f), (x, height, z, 0.12f));
            // Eight leaves stand 45 degrees apart, and x * 20 turns each crown differently. Their
            // tilt goes through 58, 74 and 90 degrees, so some rise and others lie flat. The
            // lambda captures the loop variable itself and relies on being run before leaf moves
            // on.
            for (var leaf = 0; leaf < 8; leaf++)
                b.Group(x, height, z, 0, leaf * 45 + x * 20, 0, 1, palm => palm.Paint(leaf % 2 == 0 ? "#3c9460" : "#58b070").At(0, 0, 0, 58 + leaf % 3 * 16)
                    .Ridge(0.16f, (0, 0), (0, 1.7f), (0, 0), (0.3f, 0.7f), (0, 1.8f), (-0.3f, 0.7f)));
        }
    });

    private static Figure Lanterns => field ??= Figure.Solid("Festoon", b =>
    {
        // The same three places are written again in posts below for the strings of lamps, so a
        // post that is moved has to be moved there as well.
        foreach (var (x, z) in ((float, float)[])[(-1.9f, 0.6f), (1.9f, 0.6f), (0, -1.5f)])
            b.Paint(Brass, 0.7f).At(x, 0, z).Lathe(6, (0.3f, 0), (0.1f, 0.2f), (0.07f, 3.8f), (0.18f, 3.9f), (0, 4.2f));
        (float X, float Z)[] posts = [(-1.9f, 0.6f), (1.9f, 0.6f), (0, -1.5f), (-1.9f, 0.6f)];
        string[] lights = ["#ffc060", "#ff88b0", "#80c8ff", "#a0f0a0"];
        // The first post is repeated at the end of the list, so the third side finds its end at
        // side + 1 and the triangle closes.
        for (var side = 0; side < 3; side++)
        {
            var (from, to) = (posts[side], posts[side + 1]);
            // Lamps 0 and 6 would hang on the posts themselves, so 1 to 5 are drawn.
            for (var lamp = 1; lamp < 6; lamp++)
            {
                // The place is interpolated between the two posts, and the sine makes the string
                // sag: lamps 1 and 5 are at 3.25, and lamp 3 in the middle at 3.7 - 0.9 = 2.8.
                var (x, z, y) = (float.Lerp(from.X, to.X, lamp / 6f), float.Lerp(from.Z, to.Z, lamp / 6f), 3.7f - MathF.Sin(lamp * MathF.PI / 6) * 0.9f);
                b.Paint(lights[(lamp + side) % 4], 0, 1).At(x, y - 0.42f, z).Ball(0.2f, 0.26f, 0.2f, 6, 4);
                b.Paint(Brass, 0.7f).At(x, y - 0.2f, z).Lathe(5, (0.1f, 0), (0.03f, 0.2f));
            }
        }
    });

    private static Figure CandleMound => field ??= Figure.Solid("Candle mound", b =>
    {
        // The profile forms three steps, at heights of about 0.2, 0.7 and 1.3. The candles below
        // take the same heights as their feet, so the two have to be changed together.
        b.Paint("#4a4058").At().Lathe(9, (2, -0.1f), (1.8f, 0.2f), (1.3f, 0.22f), (1.2f, 0.7f), (0.7f, 0.72f), (0.6f, 1.3f));
        for (var candle = 0; candle < 17; candle++)
        {
            // Eight candles stand on the outer step, six on the middle one and three on top. A
            // step of 2.4 radians, about 137.5 degrees, spreads them without visible rows.
            var (ring, (sin, cos)) = (candle < 8 ? 1.55f : candle < 14 ? 0.95f : 0.3f, MathF.SinCos(candle * 2.4f));
            // The foot is chosen by the ring, so its limits of 1.5 and 0.9 must stay just below
            // the ring radii of 1.55 and 0.95. Candle 3 gets 15 % 7 = 1 and so a height of 0.52,
            // and 3 % 3 = 0 and so the smallest radius, 0.13.
            var (foot, height, radius) = (ring > 1.5f ? 0.2f : ring > 0.9f ? 0.7f : 1.3f, 0.4f + candle * 5 % 7 * 0.12f, 0.13f + candle % 3 * 0.04f);
            b.Paint("#988878").At(sin * ring, foot, cos * ring).Lathe(6, (radius * 1.1f, 0), (radius, height));
            // No new place is set, so the flame shares the candle's origin and can start at its
            // height.
            b.Paint("#ffd070", 0, 1).Lathe(4, (0, height), (0.1f, height + 0.12f), (0, height + 0.42f));
        }
    });

    private static Figure Crescent => field ??= Figure.Solid("Moon", b =>
    {
        b.Paint("#4a4058").At().Lathe(9, (1.3f, -0.1f), (1.1f, 0.3f), (0.4f, 0.45f)).Paint(Brass, 0.7f).Lathe(6, (0.2f, 0.4f), (0.14f, 1.2f));
        b.Grain = 0.02f;
        // Sixteen pieces in two close tones form the crescent. A piece uses the rim at part and at
        // part + 1, so neighbours share an edge and part reaches 16 at the far tip.
        for (var part = 0; part < 16; part++)
            b.Paint(part % 2 == 0 ? "#7088bc" : "#7890c4", 0.4f, 0.3f).At(0, 2.95f)
                .Slab(0.36f, 0.04f, Rim(part, false), Rim(part + 1, false), Rim(part + 1, true), Rim(part, true));
        // These spots are given by angle and distance from the moon's middle and have to stay
        // within the crescent. The one at -90 reaches from 1.12 to 1.6, while the moon spans 1.06
        // to 1.9 there.
        foreach (var (yaw, radius, size) in ((float, float, float)[])[(-150, 1.5f, 0.15f), (-118, 1.62f, 0.2f), (-90, 1.36f, 0.24f), (-68, 1.66f, 0.13f),
            (-45, 1.5f, 0.18f)])
        {
            var (sin, cos) = MathF.SinCos(yaw * MathF.PI / 180);
            // The disc is turned by 90 degrees to face the viewer. It starts at z 0.17, just
            // inside the moon's face at 0.18, and stands out by 0.02.
            b.Paint("#4c609c", 0, 0.2f).At(sin * radius, 2.95f + cos * radius, 0.17f, 90).Lathe(8, (size, 0), (size, 0.03f));
        }
        foreach (var (x, y, size) in ((float, float, float)[])[(0.3f, 3.1f, 0.3f), (0.9f, 3.8f, 0.18f), (0.85f, 2.4f, 0.2f)])
            b.Paint("#ffe8a0", 0, 1).At(x, y, 0.1f).Slab(0.1f, 0, (0, size), (size * 0.28f, size * 0.28f), (size, 0), (size * 0.28f, -size * 0.28f), (0, -size),
                (-size * 0.28f, -size * 0.28f), (-size, 0), (-size * 0.28f, size * 0.28f));

        // Gives a point on the edge of the crescent, with the angle counted from straight up: part
        // 0 is at -215 degrees, part 8 at -90 and part 16 at 35. The outer edge keeps a radius of
        // 1.9.
        static (float, float) Rim(int part, bool isInner)
        {
            var (share, (sin, cos)) = (part / 16f, MathF.SinCos((part / 16f * 250 - 215) * MathF.PI / 180));
            // The sine makes the moon widest in the middle, where the inner radius is 1.9 - 0.84 =
            // 1.06. At the tips the 0.04 remains, so inner and outer points do not fall together.
            var radius = 1.9f - (isInner ? 0.04f + 0.8f * MathF.Sin(share * MathF.PI) : 0);
            return (sin * radius, cos * radius);
        }
    });

    /// <summary>
    /// Takes the colours from its caller and builds a new figure on every call, without keeping it.
    /// </summary>
    private static Figure Crystals(string name, string colour, string rock) => Figure.Solid(name, b =>
    {
        // Seven rocks are drawn ahead of the origin and turned around it by 52 degrees each, which
        // nearly closes the circle. Their heights go through 0.7, 0.95 and 1.2.
        for (var stone = 0; stone < 7; stone++)
            b.Group(0, 0, 0, 0, stone * 52, 0, 1, ring => ring.Paint(rock).At(0, 0.1f, 1.6f, -10, stone * 30)
                .Box(1.2f, 0.7f + stone % 3 * 0.25f, 0.8f, 0.14f, 0.7f, 0.7f));
        (float X, float Z, float Ahead, float Aside, float Length)[] all =
            [(0, -0.3f, -4, 4, 3.8f), (-0.9f, 0, 6, 24, 2.7f), (0.95f, 0.1f, 4, -22, 3), (-0.2f, 0.8f, 26, 8, 1.8f), (1.3f, 0.7f, 20, -40, 1.6f),
                (-1.4f, 0.6f, 16, 42, 1.7f)];
        foreach (var (x, z, ahead, aside, length) in all)
        {
            // Taken anew for each crystal, so that Recolour grades this one over its own length
            // and leaves the rocks and the earlier crystals as they are.
            var first = b.Count;
            b.Paint(colour, 0.8f, 0.5f).At(x, -0.1f, z, ahead, 0, aside).Lathe(6, (length * 0.12f, 0), (length * 0.16f, length * 0.7f), (0, length));
            // The colour runs from 0.55 of the tone at the foot to the tone plus 0.18 at a height
            // equal to the length; halfway up it is 0.775 of the tone plus 0.09. The clamp is
            // needed because the crystal starts at -0.1, where the share would be negative.
            b.Recolour((at, tone) => Vector3.Lerp(tone * 0.55f, tone + new Vector3(0.18f), Math.Clamp(at.Y / length, 0, 1)), first);
        }
    });
}
