/*
 * Builds the houses, the smithy with its anvil, the trader's stall, a string of lamps and two
 * chests as figures. A property makes its figure when first read and returns that same one
 * afterwards, so users share it. The houses come from one method that differs only in the panes,
 * and the chests from one prop. At places from the figure's origin and not from the previous
 * piece, while paint carries over until it is set again.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>Houses and stalls before the gate, which are only seen from the front.</summary>
internal static class TownBuildings
{
    public static Figure DarkHouse => field ??= House("Dark house", "#2c2340", 0);

    public static Figure LitHouse => field ??= House("Lit house", "#ffc44a", 1);

    /// <summary>An open shed with a hearth; its smoke goes up at the right.</summary>
    public static Figure Smithy => field ??= Figure.Solid("Smithy", b =>
    {
        b.Paint(DarkStone).At(0, 0.8f, -0.9f).Box(2.7f, 1.6f, 0.2f, 0.04f);
        b.Paint(Stone).At(0.6f, 0.42f, -0.42f).Box(1.2f, 0.84f, 0.8f, 0.04f);
        b.Paint(Dark).At(0.6f, 0.42f, 0).Box(0.6f, 0.4f, 0.04f, 0.02f);
        b.Paint("#ff6a1e", 0, 1).At(0.6f, 0.86f, -0.4f).Lathe(8, 1.2f, 0.8f, (0.42f, 0), (0.3f, 0.1f), (0, 0.16f));
        b.Paint("#ffd35a", 0, 1).At(0.5f, 0.94f, -0.3f).Ball(0.13f, 0.09f, 0.1f, 6, 4).At(0.76f, 0.94f, -0.34f).Ball(0.1f, 0.07f, 0.1f, 6, 4);
        b.Paint(Stone).At(0.6f, 1.72f, -0.6f).Box(1.3f, 0.6f, 0.6f, 0.04f, 0.5f, 0.8f);
        // Shaft and cap overlap their neighbours to leave no seam: the hood ends at 2.02, the
        // shaft runs from 1.95 to 3.25, and the cap begins at 3.17.
        b.At(0.6f, 2.6f, -0.62f).Box(0.5f, 1.3f, 0.46f, 0.04f).Paint(DarkStone).At(0.6f, 3.24f, -0.62f).Box(0.62f, 0.14f, 0.58f, 0.03f);
        b.Both(q => q.Paint(DarkWood).At(1.28f, 0.98f, 0.5f).Box(0.15f, 1.96f, 0.15f, 0.02f));
        b.Paint("#9c4038").At(0, 2.12f, -0.2f, 12).Box(3, 0.12f, 1.9f, 0.02f);
        // This board closes the roof's front edge, so its place follows from the roof: half the
        // depth, 0.95, at 12 degrees leads from (2.12, -0.2) to about y 1.92 and z 0.73. Move or
        // tilt both together.
        b.Paint("#7f3334").At(0, 1.92f, 0.72f, 12).Box(3, 0.14f, 0.08f, 0.02f);
        b.Paint(DarkWood).At(-0.75f, 1.1f, -0.76f).Box(0.9f, 0.08f, 0.06f, 0.01f);
        for (var i = 0; i < 3; i++)
            b.Paint(Steel, 0.6f).At(-1.02f + i * 0.26f, 0.9f, -0.72f).Box(0.07f, 0.34f + i % 2 * 0.12f, 0.04f, 0.01f);
    });

    /// <summary>With the hammer against it, and hot iron on it.</summary>
    public static Figure Anvil => field ??= Figure.Solid("Anvil", b =>
    {
        b.Paint(DarkWood).At().Lathe(10, (0.46f, 0), (0.4f, 0.08f), (0.39f, 0.26f));
        b.Paint("#3f4666", 0.4f).At(0, 0.14f).Lathe(10, (0.41f, 0), (0.41f, 0.06f));
        b.Paint("#a8794a").At(0, 0.26f).Lathe(10, (0.36f, 0), (0.35f, 0.006f));
        b.Paint("#3f4666", 0.2f).At(0, 0.32f).Box(0.56f, 0.12f, 0.36f, 0.03f, 0.7f, 0.7f);
        b.At(0, 0.45f).Box(0.28f, 0.18f, 0.2f, 0.02f, 1.8f, 1.3f);
        b.Paint("#566084", 0.3f).At(0.04f, 0.61f).Box(0.76f, 0.16f, 0.32f, 0.03f);
        // A turn of 90 about z lays the lathe's upward axis along -x, so the horn points left. It
        // starts at -0.33, just inside the block, whose end is at -0.34.
        b.At(-0.33f, 0.61f, 0, 0, 0, 90).Lathe(7, (0.085f, 0), (0.06f, 0.16f), (0, 0.32f));
        b.Paint("#f0480e", 0, 0.8f).At(0, 0.72f, 0.02f, 0, -12).Box(0.36f, 0.07f, 0.14f, 0.012f, 0.85f, 0.8f);
        b.Group(0.48f, 0.08f, 0.34f, -12, 0, 14, 1, hammer =>
        {
            hammer.Paint(Steel, 0.5f).At().Box(0.26f, 0.14f, 0.14f, 0.025f);
            hammer.Paint(PaleWood).At().Lathe(6, (0.028f, 0), (0.035f, 0.46f));
        });
    }, 1, 1.05f);

    /// <summary>The trader's cart, with its wares under a striped awning.</summary>
    public static Figure Stall => field ??= Figure.Solid("Stall", b =>
    {
        b.Both(q => q.Paint(DarkWood).At(0.78f, 0.32f, 0.46f).Ring(0.28f, 0.28f, 0.05f, 12, 4).Box(0.5f, 0.05f, 0.05f, 0.01f).Box(0.05f, 0.5f, 0.05f, 0.01f));
        b.Paint(Wood).At(0, 0.62f).Box(2.1f, 0.12f, 0.95f, 0.03f).Paint(PaleWood).At(0, 0.44f, 0.4f).Box(1.96f, 0.3f, 0.06f, 0.02f);
        b.Both(q => q.Paint(DarkWood).At(0.98f, 1.15f, 0.38f).Box(0.08f, 1.1f, 0.08f, 0.01f).At(0.98f, 1.25f, -0.4f).Box(0.08f, 1.3f, 0.08f, 0.01f));
        for (var i = -3; i <= 3; i++)
        {
            // Seven stripes, 0.32 wide and 0.32 apart, meet edge to edge. The test is against 0
            // because the remainder of a negative odd number is -1 in C#, so the colours also
            // alternate left of the middle.
            b.Paint(i % 2 == 0 ? Teal : "#fff2d8").At(i * 0.32f, 1.8f, 0.06f, 18).Box(0.32f, 0.05f, 1.2f, 0.01f);
            // Takes the stripe's paint, so it must come straight after it. The stripe's front
            // edge, tilted by 18 degrees, comes down to about y 1.62 and z 0.63, which is where
            // this scallop hangs.
            b.At(i * 0.32f, 1.55f, 0.63f).Lathe(6, 1, 0.2f, (0, -0.08f), (0.15f, 0.02f), (0.16f, 0.08f));
        }
        string[] wares = ["#e2413f", "#7fe03c", "#ffb02e", "#4fb4ff", "#c879ff"];
        for (var i = 0; i < 5; i++)
        {
            b.Paint(wares[i], 0.7f, 0.25f).At(-0.78f + i * 0.2f, 0.68f, 0.25f).Lathe(7, (0.07f, 0), (0.085f, 0.08f), (0.03f, 0.16f), (0.035f, 0.22f));
            // Whole-number division stacks the wares: i from 0 to 2 gives the lower three, 3 and 4
            // the two above them. The colour is shifted by two, so i = 4 takes wares[1].
            b.Paint(wares[(i + 2) % 5]).At(0.38f + i % 3 * 0.19f, 0.74f + i / 3 * 0.11f, 0.2f).Ball(0.09f, 0.085f, 0.09f, 7, 4);
        }
        b.Paint("#ffc44a", 0, 1).At(-0.86f, 1.3f, 0.5f).Ball(0.09f, 0.12f, 0.09f, 7, 4);
    });

    /// <summary>Lamps on a line, three metres to either side.</summary>
    public static Figure Garland => field ??= Figure.Solid("Garland", b =>
    {
        const int Lamps = 9;
        string[] colours = ["#ffc44a", "#ff8a4a", "#fff0a8"];
        // The line is lowest at the origin and rises to 0.63 at three metres out, so the figure is
        // placed by its lowest point.
        static float Sag(float x) => x * x * 0.07f;
        // Two pieces of line go to each lamp, with the lamp at the end of the even ones. That puts
        // the nine lamps evenly from -2.67 to 2.67 and leaves both ends of the line bare.
        for (var i = 0; i < Lamps * 2; i++)
        {
            float from = -3 + i * 3f / Lamps, to = from + 3f / Lamps;
            b.Paint(DarkWood).At().Tube(3, (from, Sag(from), 0, 0.014f), (to, Sag(to), 0, 0.014f));
            if (i % 2 == 0)
                b.Paint(colours[i / 2 % 3], 0, 1).At(to, Sag(to) - 0.11f).Ball(0.075f, 0.095f, 0.075f, 7, 4);
        }
    }, 1, 1);

    /// <summary>Open, and heaped with gold.</summary>
    public static Figure FullChest => field ??= Figure.Solid("Full chest", b =>
    {
        b.Stand(PropModels.Chest, 0, 0, pose: "lid x-58");
        b.Paint("#ffc53a", 0.9f, 0.3f).At(0, 0.45f).Ball(0.38f, 0.18f, 0.24f, 8, 4);
    }, 1, 1);

    public static Figure ClosedChest => field ??= Figure.Solid("Closed chest", b => b.Stand(PropModels.Chest, 0, 0), 1, 1);

    /// <summary>
    /// Only the panes use the colour and the glow; the rest is the same for both houses, so one can
    /// take the other's place.
    /// </summary>
    private static Figure House(string name, string panes, float glow) => Figure.Solid(name, b =>
    {
        b.Paint("#6f6078").At(0, 0.2f).Box(2.5f, 0.4f, 1.7f, 0.04f);
        b.Paint("#c9a98e").At(0, 1.1f).Box(2.36f, 1.5f, 1.6f, 0.03f).At(0, 1.84f).Slab(1.6f, 0.02f, (-1.18f, 0), (1.18f, 0), (0, 1.2f));
        b.Paint(DarkWood).At(0, 1.84f, 0.81f).Box(2.4f, 0.13f, 0.08f, 0.01f);
        b.Both(q => q.At(1.12f, 1.1f, 0.81f).Box(0.14f, 1.5f, 0.08f, 0.01f).At(0.42f, 1.1f, 0.81f, 0, 0, 0).Box(0.1f, 1.5f, 0.06f, 0.01f));
        // The angle is that of the gable, which rises 1.2 over 1.18, or about 45.5 degrees. The
        // middle of that slope is (0.59, 2.44); x is 0.7 so that the panel, 0.14 thick, lies on
        // the gable and not in it. A new gable height needs a new angle and place here.
        b.Both(q => q.Paint("#a8483c").At(0.7f, 2.44f, 0, 0, 0, -45.5f).Box(1.95f, 0.14f, 2, 0.03f));
        b.Paint("#7a6a78").At(0.75f, 2.9f, -0.3f).Box(0.36f, 1, 0.36f, 0.03f);
        b.Paint("#7a4a2c").At(0, 0.8f, 0.82f).Box(0.62f, 1.2f, 0.08f, 0.03f, 0.9f);
        b.Paint(Gold, 0.7f).At(0.18f, 0.78f, 0.88f).Ball(0.035f, 0.035f, 0.03f, 6, 3);
        b.Both(q => Window(q, 0.77f, 1.2f));
        Window(b, 0, 2.3f);

        // Frame, pane and bars end at z 0.86, 0.885 and 0.905, each in front of the last, since
        // faces in one plane would flicker. The panes' colour and glow are captured from House.
        void Window(MeshBuilder wall, float x, float y)
        {
            wall.Paint(DarkWood).At(x, y, 0.83f).Box(0.5f, 0.54f, 0.06f, 0.01f);
            wall.Paint(panes, 0.5f, glow).At(x, y, 0.86f).Box(0.38f, 0.42f, 0.05f, 0.01f);
            wall.Paint(DarkWood).At(x, y, 0.895f).Box(0.04f, 0.42f, 0.02f, 0.004f).Box(0.38f, 0.04f, 0.02f, 0.004f);
        }
    });
}
