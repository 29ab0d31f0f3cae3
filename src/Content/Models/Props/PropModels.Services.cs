/*
 * Builds the things a hero can use or pass by: a well, a cleansing altar, a roulette, a trainer, a
 * portal and a lamp post. Each is made on first read and kept, so readers share one figure. All
 * are solid except the roulette, whose wheel is a part attached to the body so that it can turn
 * alone. Thin layers are set slightly in front of or above each other, and that order decides what
 * is seen.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class PropModels
{
    /// <summary>A well that heals.</summary>
    public static Figure Well => field ??= Figure.Solid("Well", b =>
    {
        for (var i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
            // Sine goes to X and cosine to Z, so a turn of i * 36 degrees makes each stone face
            // outwards. Stone 1 stands near (0.36, 0.50), turned by 36. At 0.42 long and about
            // 0.38 apart, the stones overlap and close the ring.
            b.Paint(i % 2 == 0 ? PaleStone : Stone).At(sin * 0.62f, 0.22f, cos * 0.62f, 0, i * 36).Box(0.42f, 0.44f, 0.22f, 0.05f);
        }
        b.Paint(DarkStone).At().Lathe(14, (0.86f, 0), (0.86f, 0.07f), (0.78f, 0.1f));
        b.Paint("#3fd0c0", 0.9f, 0.55f).At(0, 0.3f).Lathe(14, (0.55f, 0), (0.55f, 0.04f));
        // The bright patch tops out at 0.347, just over the water at 0.34; any lower and it would
        // vanish.
        b.Paint("#b8fff0", 0.9f, 0.8f).At(0.1f, 0.335f, 0.08f).Lathe(9, (0.2f, 0), (0.2f, 0.012f));
        b.Paint(Gold, 0.8f).At(0, 0.46f, 0.74f, -8)
            .Ridge(0.06f, (0, -0.03f), (0, 0.04f), (0, -0.13f), (0.1f, 0), (0.06f, 0.1f), (0, 0.06f), (-0.06f, 0.1f), (-0.1f, 0));
    });

    /// <summary>Takes murk away again: cold light over white stone.</summary>
    public static Figure CleansingAltar => field ??= Figure.Solid("Cleansing altar", b =>
    {
        b.Paint("#8c93b8").At(0, 0.08f).Lathe(8, (0.86f, -0.08f), (0.88f, 0), (0.82f, 0.06f));
        b.Paint("#c4cbe4").At(0, 0.2f).Lathe(8, (0.66f, -0.06f), (0.66f, 0.06f), (0.5f, 0.1f));
        b.Paint("#e8ecf8").At(0, 0.3f).Lathe(8, (0.3f, 0), (0.2f, 0.14f), (0.2f, 0.4f), (0.46f, 0.6f), (0.5f, 0.7f), (0.4f, 0.7f));
        b.Paint("#8ff0ff", 0.6f, 0.9f).At(0, 0.93f).Lathe(8, (0.4f, 0), (0.38f, 0.05f));
        // The crystal floats: its lower tip is at 1.10, while the light in the bowl ends at 0.98.
        b.Paint("#e8fdff", 0.4f, 1).At(0, 1.34f).Lathe(6, (0, -0.24f), (0.14f, 0), (0, 0.28f));
        for (var i = 0; i < 4; i++)
        {
            // The added 0.78 is about an eighth of a turn in radians and sets the four candles on
            // the diagonals.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 + 0.78f);
            b.Paint(Gold, 0.8f).At(sin * 0.66f, 0.26f, cos * 0.66f).Lathe(6, (0.06f, 0), (0.05f, 0.2f));
            b.Paint("#bff6ff", 0, 1).At(sin * 0.66f, 0.5f, cos * 0.66f).Ball(0.05f, 0.07f, 0.05f, 6, 4);
        }
    });

    /// <summary>The wheel is a part of its own.</summary>
    public static Figure Roulette => field ??= new Figure("Roulette") { Movements = Moves.Turning }
        .With("body", "", 0, 0, 0, b =>
        {
            b.Paint(DarkWood).At(0, 0.08f).Box(1.1f, 0.16f, 0.6f, 0.04f);
            b.Both(q => q.Paint(Wood).At(0.4f, 0.7f, -0.12f, 0, 0, 14).Box(0.14f, 1.2f, 0.14f, 0.03f));
            // Turned over by 180 degrees, the cone points down from 2.02 to 1.78. The wheel's rim
            // reaches 1.97, so the pointer overlaps it and has to stay in front at Z 0.12.
            b.Paint(Gold, 0.9f).At(0, 2.02f, 0.12f, 180).Lathe(5, (0.12f, 0), (0, 0.24f));
        })
        .With("wheel", "body", 0, 1.15f, 0, b =>
        {
            // The colours go clockwise from the top as seen from the front. The loop below reads
            // eight entries, so a different number also means changing its count, its angles and
            // the width of the wedges.
            string[] fields = ["#e2413f", "#fff1d6", "#3a9a4a", "#f5b93c", "#3a6fe0", "#fff1d6", "#8a4ab0", "#ff8136"];
            // The wheel is centred on the part's origin, so that it turns about its hub without
            // wobbling.
            b.Paint(DarkWood, 0.4f).At(0, 0, 0, 90).Lathe(16, (0.78f, -0.07f), (0.82f, 0), (0.78f, 0.07f));
            for (var i = 0; i < 8; i++)
            {
                // The wedge is 0.27 to each side at a height of 0.65, about 22.5 degrees, so eight
                // of them at steps of 45 fill the circle.
                b.Paint(fields[i], 0.2f).At(0, 0, 0.075f, 0, 0, -i * 45).Slab(0.03f, 0.008f, (0, 0.02f), (0.27f, 0.65f), (0, 0.71f), (-0.27f, 0.65f));
                // The half step puts the studs on the borders between fields, the first at 22.5
                // degrees.
                var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / 8);
                b.Paint(Gold, 0.9f).At(sin * 0.74f, cos * 0.74f, 0.08f).Ball(0.045f, 0.045f, 0.04f, 6, 4);
            }
            b.Paint(Gold, 0.9f).At(0, 0, 0.08f, 90).Lathe(9, (0.16f, 0), (0.14f, 0.05f), (0.05f, 0.08f));
        }, 0.9f, 1.06f);

    /// <summary>Where somebody trains: a stuffed figure on a post.</summary>
    public static Figure Trainer => field ??= Figure.Solid("Trainer", b =>
    {
        b.Paint(DarkWood).At(0, 0.06f).Box(0.7f, 0.12f, 0.7f, 0.03f);
        b.Paint(Wood).Lathe(7, (0.07f, 0.1f), (0.07f, 1.2f));
        b.Paint(PaleWood).At(0, 1.02f, 0, 0, 0, 90).Lathe(7, (0.055f, -0.55f), (0.055f, 0.55f));
        b.Paint("#d8b06a").At(0, 0.88f).Lathe(9, 1, 0.85f, (0.2f, -0.28f), (0.26f, 0), (0.2f, 0.24f));
        // The three discs of the target each start 0.01 further forward and are smaller than the
        // last, so every colour shows as a ring.
        b.Paint("#c4453f").At(0, 0.9f, 0.215f, 90).Lathe(10, (0.16f, 0), (0.16f, 0.02f));
        b.Paint("#fff1d6").At(0, 0.9f, 0.225f, 90).Lathe(9, (0.1f, 0), (0.1f, 0.022f));
        b.Paint("#c4453f").At(0, 0.9f, 0.235f, 90).Lathe(8, (0.045f, 0), (0.045f, 0.024f));
        b.Paint("#e2c084").At(0, 1.33f).Ball(0.19f, 0.19f, 0.18f, 9, 6);
        b.Paint(Steel, 0.7f).At(0, 1.38f).Lathe(9, (0.26f, 0), (0.2f, 0.06f), (0.12f, 0.17f), (0, 0.19f));
        b.Both(q => q.Paint(Dark).At(0.06f, 1.33f, 0.175f, 0, 0, 45).Box(0.07f, 0.02f, 0.02f, 0.004f));
        // The second stroke of the crossed eye lies 0.002 in front of the first, which keeps their
        // faces from flickering where they cross.
        b.Both(q => q.Paint(Dark).At(0.06f, 1.33f, 0.177f, 0, 0, -45).Box(0.07f, 0.02f, 0.02f, 0.004f));
    });

    /// <summary>The portal through which pocketers escape.</summary>
    public static Figure Portal => field ??= Figure.Solid("Portal", b =>
    {
        b.Paint(DarkStone).At(0, 0.06f).Lathe(10, (0.86f, -0.06f), (0.84f, 0.04f), (0.7f, 0.08f));
        b.Paint("#8a3ad8", 0.2f, 0.7f).At(0, 1.12f).Ring(0.66f, 0.92f, 0.1f, 18, 6);
        b.Paint("#d89aff", 0.2f, 0.9f).At(0, 1.12f, 0.02f).Ring(0.56f, 0.8f, 0.05f, 18, 5);
        // Narrowed to 0.72, the disc is about 0.56 wide and 0.78 high and so fills the oval of the
        // inner ring. The two smaller discs after it step forward and off centre, which gives the
        // look of depth.
        b.Paint("#3a1a70", 0, 0.55f).At(0, 1.12f, 0, 90).Lathe(16, 0.72f, 1, (0.78f, -0.01f), (0.78f, 0.01f));
        b.Paint("#7a3ad0", 0, 0.7f).At(0.06f, 1.16f, 0.02f, 90).Lathe(12, 0.72f, 1, (0.46f, -0.01f), (0.46f, 0.01f));
        b.Paint("#e0b8ff", 0, 0.9f).At(0.08f, 1.2f, 0.03f, 90).Lathe(9, 0.72f, 1, (0.18f, -0.01f), (0.18f, 0.01f));
    }, 0.9f, 1.05f);

    /// <summary>A lamp post shaped like a ripe plant.</summary>
    public static Figure LampPost => field ??= Figure.Solid("Lamp post", b =>
    {
        b.Paint(DarkStone).Lathe(8, (0.22f, 0), (0.2f, 0.12f), (0.1f, 0.18f));
        b.Paint(Iron, 0.5f).At()
            .Tube(6, (0, 0.1f, 0, 0.055f), (0, 1.2f, 0, 0.045f), (0.06f, 1.6f, 0, 0.04f), (0.26f, 1.74f, 0, 0.032f), (0.42f, 1.66f, 0, 0.024f));
        b.Paint(Gold, 0.7f).At(0, 0.9f).Lathe(8, (0.07f, 0), (0.07f, 0.07f));
        b.Paint(Iron, 0.6f).At(0.42f, 1.46f).Lathe(8, (0.15f, 0), (0.15f, 0.03f), (0.04f, 0.16f));
        // Glass, cap and foot share x 0.42, where the bent post ends; if that end moves, all three
        // must follow.
        b.Paint("#ffc44a", 0.3f, 0.95f).At(0.42f, 1.22f).Lathe(8, (0.08f, 0), (0.13f, 0.1f), (0.12f, 0.25f));
        b.Paint(Iron, 0.6f).At(0.42f, 1.19f).Lathe(8, (0.04f, -0.05f), (0.12f, 0), (0.1f, 0.04f));
        b.Paint("#7fb23c").At(0.02f, 1.35f, 0.04f, 20, 0, 50).Ridge(0.03f, (0, 0), (0, 0.12f), (0, 0), (0.07f, 0.1f), (0, 0.25f), (-0.07f, 0.1f));
    });
}
