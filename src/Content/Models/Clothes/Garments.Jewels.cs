/*
 * Shapes rings and amulets, which share one frame each and differ by what is passed in. Ring takes
 * two colours; Amulet takes a cord colour and a method that draws the pendant, such as Bell or
 * Moon. A pendant is drawn around its own origin, and Amulet's group carries it to the chest. Moon
 * and Star lay their sign on a common Disc.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class Garments
{
    /// <summary>Too small to be drawn in its own shape: a band, and a stone that gleams in its colour.</summary>
    private static Garment Ring(string band, string stone) => new()
    {
        Sound = Sounds.WearJewel,
        Hand = (b, trim) =>
        {
            b.Paint(band, 0.8f).At(0, -0.21f).Lathe(8, (0.084f, -0.014f), (0.084f, 0.014f));
            // Set to the front and outer side of the band, at a distance of about 0.082 from the
            // arm's axis against the band's 0.084, so half the stone stands out.
            b.Paint(stone, 0.6f, 0.55f).At(0.05f, -0.205f, 0.065f, 0, 40).Ball(0.034f, 0.034f, 0.03f, 6, 4);
        },
    };

    private static Garment Amulet(string cord, Action<MeshBuilder> pendant) => new()
    {
        Sound = Sounds.WearJewel,
        Body = (b, trim) =>
        {
            // One half of the cord, mirrored. It ends at x 0, so both halves meet where the clasp
            // covers the join.
            b.Both(q => q.Paint(cord).At().Tube(4, (0.13f, 0.42f, 0.17f, 0.014f), (0.085f, 0.33f, 0.235f, 0.014f), (0, 0.255f, 0.25f, 0.014f)));
            trim.Band(b, Gold);
            b.At(0, 0.25f, 0.255f).Box(0.05f, 0.03f, 0.035f, 0.008f);
            // The pendant is handed over as a delegate and gets the builder inside the group. It
            // cannot see the trim, so rarity shows on the clasp alone.
            b.Group(0, 0.19f, 0.26f, -4, 0, 0, 1, pendant);
        },
    };

    private static void Drop(MeshBuilder b)
    {
        b.Paint("#5fd0f5", 0.9f, 0.3f).At(0, -0.055f).Lathe(7, 1, 0.6f, (0, 0), (0.05f, 0.03f), (0.05f, 0.06f), (0.012f, 0.12f));
        b.Paint("#ff7a2c", 0, 0.9f).At(0, -0.01f, 0.02f).Ball(0.024f, 0.03f, 0.02f, 6, 3);
    }

    private static void Skull(MeshBuilder b)
    {
        b.Paint("#fff0d3").At(0, 0.01f).Ball(0.055f, 0.05f, 0.035f, 7, 4);
        b.At(0, -0.035f, 0.005f).Box(0.05f, 0.035f, 0.035f, 0.008f);
        b.Both(eye => eye.Paint("#7a3ad0", 0, 0.7f).At(0.022f, 0.005f, 0.032f).Ball(0.014f, 0.016f, 0.01f, 5, 3));
    }

    private static void Bell(MeshBuilder b)
    {
        b.Paint("#ffc43a", 0.9f).At(0, -0.055f).Lathe(8, 1, 0.7f, (0.062f, 0), (0.04f, 0.05f), (0.03f, 0.1f), (0, 0.115f));
        b.Paint("#a9651a", 0.6f).At(0, -0.06f).Ball(0.016f, 0.018f, 0.016f, 5, 3);
    }

    private static void Moon(MeshBuilder b)
    {
        // The disc comes first because it sets paint and place of its own; the sign's must follow
        // it.
        Disc(b, "#3f389c");
        b.Paint("#fff0b0", 0.3f, 0.9f).At(0, 0, 0.022f, 0, 0, 30);
        Crescent(b, 0.032f);
    }

    private static void Star(MeshBuilder b)
    {
        Disc(b, "#3a1a58");
        b.Paint("#8fe4ff", 0.3f, 0.9f).At(0, 0, 0.022f);
        FivePoints(b, 0.04f, 0.02f);
    }

    private static void Heart(MeshBuilder b)
    {
        b.Paint(Gold, 0.8f).At()
            .Slab(0.03f, 0.008f, (0, -0.07f), (0.06f, 0), (0.055f, 0.04f), (0.03f, 0.05f), (0, 0.03f), (-0.03f, 0.05f), (-0.055f, 0.04f), (-0.06f, 0));
        b.Paint("#4fd8c4", 0.5f, 0.5f).At(0, 0, 0.018f).Ball(0.028f, 0.028f, 0.012f, 6, 3);
    }

    private static void Fireflies(MeshBuilder b)
    {
        b.Paint("#5fd0f5", 0.9f, 0.2f).At(0, -0.05f).Lathe(7, 1, 0.7f, (0.045f, 0), (0.052f, 0.03f), (0.045f, 0.08f), (0.03f, 0.1f));
        // One paint for both lights, which sit at z 0.035 and 0.038 to show at the front of the
        // jar.
        b.Paint("#fff07a", 0, 1);
        b.At(0.012f, 0.01f, 0.035f).Ball(0.014f, 0.014f, 0.012f, 5, 3);
        b.At(-0.018f, -0.02f, 0.038f).Ball(0.014f, 0.014f, 0.012f, 5, 3);
    }

    /// <summary>
    /// Turned by 90 degrees, the lathes grow towards the viewer: the rim ends at z 0.01 and the
    /// coloured face at 0.016. The signs are set at 0.022 to lie on top; a thicker face would
    /// swallow them.
    /// </summary>
    private static void Disc(MeshBuilder b, string colour)
    {
        b.Paint("#c3cde3", 0.8f).At(0, 0, -0.01f, 90).Lathe(9, (0.062f, 0), (0.062f, 0.02f));
        b.Paint(colour, 0.5f).At(0, 0, 0.004f, 90).Lathe(9, (0.05f, 0), (0.05f, 0.012f));
    }
}
