/*
 * Shapes the coats, mail and aprons worn on body, hips and arms. Reading a property makes a new
 * Garment whose delegates run only when Clothes.Put asks for that part, and they then draw into
 * the builder with a Trim made from the piece's rarity. Paint and At set a state that the
 * following shapes use, so the order of calls decides colour and place. Torso draws the chest
 * shell in the colour set before it, while Belt paints itself. Parts left null draw nothing.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class Garments
{
    /// <summary>
    /// Covers all the arm as well as chest and hips, so Clothes answers true for the forearm too.
    /// The cuff follows trim.Band and takes its paint from there, not from the sleeve.
    /// </summary>
    private static Garment WorkCoat => new()
    {
        Body = (b, trim) =>
        {
            b.Paint("#b5783f");
            Torso(b);
            b.Paint("#4a2a20").At(0, 0.24f, 0.205f, -4).Box(0.04f, 0.3f, 0.05f, 0.01f);
            b.Both(q => q.Paint("#f0cf98").At(0.075f, 0.335f, 0.225f, -12, 10)
                .Slab(0.05f, 0.012f, (-0.065f, -0.13f), (0.075f, 0.03f), (0.085f, 0.13f), (-0.01f, 0.12f)));
        },
        Hips = (b, trim) =>
        {
            b.Paint("#b5783f").At(0, -0.1f).Lathe(12, 1, 0.84f, (0.335f, -0.12f), (0.29f, 0.02f), (0.24f, 0.16f));
            b.Paint("#e0a868").At(0, -0.2f).Lathe(12, 1, 0.84f, (0.342f, -0.02f), (0.334f, 0.015f));
            b.Both(q => q.Paint("#8a5330").At(0.17f, -0.08f, 0.205f, -16, 34).Box(0.12f, 0.11f, 0.04f, 0.015f));
            Belt(b, trim, DarkLeather);
        },
        UpperArm = (b, trim) =>
        {
            b.Paint("#a86c38").At(0.01f, 0, 0, 0, 0, 12).Ball(0.13f, 0.115f, 0.13f, 8, 4);
            // No Paint here: the sleeve keeps the colour of the shoulder ball above it.
            b.At(0, -0.21f).Lathe(7, (0.088f, 0), (0.1f, 0.12f), (0.1f, 0.2f));
        },
        Forearm = (b, trim) =>
        {
            b.Paint("#a86c38").At(0, -0.15f).Lathe(7, (0.098f, 0), (0.102f, 0.1f), (0.088f, 0.15f));
            trim.Band(b, "#e0a868");
            b.At(0, -0.155f).Lathe(7, (0.112f, 0), (0.112f, 0.045f));
        },
    };

    private static Garment RivetedMail => new()
    {
        Sound = Sounds.WearMetal,
        Body = (b, trim) =>
        {
            b.Paint("#7786a8", 0.7f);
            Torso(b);
            b.Paint("#c3d0ea", 0.8f).At(0, 0.275f, 0.145f, -7).Box(0.35f, 0.28f, 0.17f, 0.06f, 1.14f);
            b.Paint(trim.Metal, 0.8f);
            // Four rivets in two rows. The remainder picks the side, x of -0.12 or 0.12, and the
            // whole-number division picks the row: i of 0 and 1 give y 0.19, i of 2 and 3 give y
            // 0.35 and 0.018 more depth. Dividing as floats would put the rivets at four heights.
            for (var i = 0; i < 4; i++)
                b.At((i % 2 - 0.5f) * 0.24f, 0.19f + i / 2 * 0.16f, 0.23f + i / 2 * 0.018f).Ball(0.022f, 0.022f, 0.018f, 6, 3);
        },
        Hips = (b, trim) =>
        {
            b.Paint("#5f6c8c", 0.5f).At(0, -0.1f).Lathe(12, 1, 0.82f, (0.28f, -0.05f), (0.27f, 0.04f), (0.225f, 0.16f));
            // Eight plates, 45 degrees apart, hang round a skirt that is flattened from front to
            // back. Their distance follows that oval: 0.235 at front and back (i of 0 and 4),
            // 0.275 at the sides (2 and 6), 0.255 on the diagonals. One distance for all would
            // sink some plates and leave others floating.
            for (var i = 0; i < 8; i++)
                b.Paint("#9fb0d0", 0.7f).Group(0, 0, 0, 0, i * 45, 0, 1, q => q.At(0, -0.08f, i % 4 == 0 ? 0.235f : i % 2 == 0 ? 0.275f : 0.255f, -14)
                    .Box(0.15f, 0.2f, 0.035f, 0.015f, 0.85f));
            Belt(b, trim, Leather);
        },
        UpperArm = (b, trim) =>
        {
            b.Paint("#9fb0d0", 0.7f).At(0.035f, 0.01f, 0, 0, 0, 18).Ball(0.15f, 0.12f, 0.145f, 8, 4);
            trim.Band(b, "#c3d0ea");
            b.At(0.035f, -0.03f, 0, 0, 0, 18).Lathe(8, (0.153f, -0.015f), (0.153f, 0.018f));
        },
    };

    private static Garment BellPlate => new()
    {
        Sound = Sounds.WearMetal,
        Body = (b, trim) =>
        {
            b.Paint("#f0a830", 0.8f);
            // Three per cent wider than the other shells, in depth as well, since Torso scales
            // both: the widest ring goes from 0.283 to about 0.291.
            Torso(b, 1.03f);
            // the bell it was cast from
            b.Paint("#fff0b0", 0.6f, 0.2f).At(0, 0.22f, 0.215f, -6).Lathe(8, 1, 0.4f, (0.08f, 0), (0.05f, 0.05f), (0.04f, 0.11f), (0, 0.14f));
            b.At(0, 0.205f, 0.225f).Ball(0.02f, 0.02f, 0.02f, 6, 3);
            trim.Band(b, "#ffc43a");
            b.At(0, 0.44f).Lathe(12, 1, 0.85f, (0.225f, -0.03f), (0.225f, 0.02f));
        },
        Hips = (b, trim) =>
        {
            // There is no Belt on this one. The flared rim and the trimmed ring at the waist are
            // drawn over the skirt instead, with radii chosen just outside it.
            b.Paint("#f0a830", 0.8f).At(0, -0.1f).Lathe(12, 1, 0.86f, (0.36f, -0.06f), (0.3f, 0.04f), (0.25f, 0.16f));
            b.Paint("#ffc43a", 0.8f).At(0, -0.16f).Lathe(12, 1, 0.86f, (0.36f, -0.045f), (0.39f, -0.02f), (0.385f, 0.015f), (0.35f, 0.03f));
            trim.Band(b, "#2f8f86");
            b.At(0, -0.06f).Lathe(12, 1, 0.86f, (0.325f, -0.02f), (0.305f, 0.03f));
        },
        UpperArm = (b, trim) =>
        {
            // The shoulder piece is a bell of its own, open below and closed at the top by a
            // radius of 0. The darker ring after it shares the 20 degree tilt and must be turned
            // along with it.
            b.Paint("#ffc43a", 0.8f).At(0.035f, -0.04f, 0, 0, 0, 20).Lathe(9, (0.185f, -0.02f), (0.18f, 0.01f), (0.145f, 0.07f), (0.08f, 0.14f), (0, 0.155f));
            b.Paint("#d98f2a", 0.7f).At(0.035f, -0.06f, 0, 0, 0, 20).Lathe(9, (0.18f, -0.02f), (0.188f, 0.01f));
        },
    };

    private static Garment NightCoat => new()
    {
        Body = (b, trim) =>
        {
            b.Paint("#5a52c8");
            Torso(b);
            b.Paint("#2f2a78").At(0, 0.2f, 0.2f, -4).Box(0.11f, 0.4f, 0.06f, 0.01f, 0.7f);
            // Sun draws an upright star in the current paint and place, so both are set first. The
            // turn of 90 degrees lays it flat around the neck as a pointed collar.
            b.Paint("#8f86f0").At(0, 0.44f, 0, 90);
            Sun(b, 0.4f, 8, 0.05f);
            b.Paint("#ffe08a", 0.5f, 0.35f).At(0, 0.33f, 0.25f, -10, 0, 30);
            Crescent(b, 0.055f);
        },
        Hips = (b, trim) =>
        {
            // Taken before the skirt is added, so that Jagged knows where the skirt begins and
            // leaves what was built earlier alone.
            var hem = b.Count;
            b.Paint("#3f389c").At(0, -0.1f).Lathe(16, 1, 0.84f, (0.36f, -0.14f), (0.29f, 0.03f), (0.24f, 0.16f));
            // The height of -0.2 lies between the skirt's lowest ring, at -0.24, and the next one,
            // at -0.07. The skirt has 16 sides, twice the 8 given here. Keep both relations when
            // changing its shape.
            Jagged(b, hem, -0.2f, 0.05f, 8);
            b.Paint("#dfe9fa", 0, 0.9f);
            // Three sparks placed by hand on the skirt. The turn of x * 150 makes them face
            // outwards: 0.15 gives 22.5 degrees, -0.2 gives -30.
            foreach (var (x, y, z) in ((float, float, float)[])[(0.15f, -0.1f, 0.245f), (-0.2f, -0.06f, 0.2f), (-0.12f, -0.15f, 0.27f)])
                b.At(x, y, z, -20, x * 150).Ridge(0.02f, (0, 0), (0, 0.001f), (0, -0.03f), (0.009f, 0), (0, 0.03f), (-0.009f, 0));
            Belt(b, trim, "#2f2a78");
        },
        UpperArm = (b, trim) =>
        {
            b.Paint("#5a52c8").At(0.01f, 0, 0, 0, 0, 12).Ball(0.125f, 0.11f, 0.125f, 8, 4);
            b.At(0, -0.21f).Lathe(7, (0.1f, 0), (0.095f, 0.12f), (0.09f, 0.2f));
        },
    };

    private static Garment ChoirMail => new()
    {
        Sound = Sounds.WearMetal,
        Body = (b, trim) =>
        {
            b.Paint("#4f8fb0", 0.6f);
            Torso(b);
            // the pipes of an organ
            for (var i = -2; i <= 2; i++)
            {
                // The middle pipe is longest: for i from -2 to 2 the lengths are 0.16, 0.215,
                // 0.27, 0.215 and 0.16. Taking the length off 0.38 below keeps the tops level and
                // lets the lower ends step, and i * i draws the outer pipes back round the chest.
                var length = 0.27f - MathF.Abs(i) * 0.055f;
                b.Paint("#c8eef8", 0.8f, 0.15f).At(i * 0.062f, 0.38f - length, 0.225f - i * i * 0.009f, -5)
                    .Lathe(6, (0.012f, -0.03f), (0.027f, 0), (0.027f, length));
            }
            b.Paint(Gold, 0.8f, 0.2f).At(0, 0.44f, 0.01f).Lathe(12, 1, 0.85f, (0.25f, -0.035f), (0.24f, 0.03f));
        },
        Hips = (b, trim) =>
        {
            b.Paint("#4f8fb0", 0.5f).At(0, -0.1f).Lathe(12, 1, 0.84f, (0.325f, -0.1f), (0.28f, 0.03f), (0.235f, 0.16f));
            b.Paint(Gold, 0.8f, 0.2f).At(0, -0.19f).Lathe(12, 1, 0.84f, (0.335f, -0.02f), (0.328f, 0.025f));
            Belt(b, trim, "#1f4a68");
        },
        UpperArm = (b, trim) =>
        {
            // The ball carries three overlapping scales. Going down they move inwards and turn
            // further, by -62, -78 and -94 degrees, and their tips shorten from 0.24 to 0.2 and
            // 0.16. The first and last share a colour.
            b.Paint("#9fd8e8", 0.6f).At(0.02f, 0.01f, 0, 0, 0, 14).Ball(0.13f, 0.11f, 0.13f, 8, 4);
            for (var i = 0; i < 3; i++)
                b.Paint(i % 2 == 0 ? "#9fd8e8" : "#c8eef8", 0.7f).At(0.09f - i * 0.02f, 0.05f - i * 0.06f, -0.02f, 0, 0, -62 - i * 16)
                    .Ridge(0.09f, (0, 0), (0, 0.14f), (-0.07f, -0.03f), (0.07f, -0.03f), (0.055f, 0.11f), (0, 0.24f - i * 0.04f), (-0.055f, 0.11f));
        },
    };

    private static Garment WatchCloak => new()
    {
        Body = (b, trim) =>
        {
            b.Paint("#8f3a78");
            Torso(b);
            b.Paint("#c25a9a").At(0, 0.3f).Lathe(12, 1.12f, 0.86f, (0.375f, -0.05f), (0.35f, 0.04f), (0.27f, 0.13f), (0.17f, 0.19f));
            b.Paint("#5a2450").At(0, 0.25f).Lathe(12, 1.12f, 0.86f, (0.385f, -0.015f), (0.378f, 0.02f));
            b.Paint(Gold, 0.8f, 0.3f).At(0, 0.37f, 0.27f, -30).Ball(0.05f, 0.05f, 0.03f, 8, 4);
            // Comet sets its own paint and place, so the gold of the clasp does not reach it.
            Comet(b, 0.03f, 0.14f, 0.215f, 0);
        },
        Hips = (b, trim) =>
        {
            // Same order as for any jagged hem here: count, build the skirt, then cut. The lowest
            // ring is at -0.27 and the next at -0.07, with the -0.22 given to Jagged between them.
            var hem = b.Count;
            b.Paint("#5a2450").At(0, -0.1f).Lathe(16, 1, 0.86f, (0.37f, -0.17f), (0.3f, 0.03f), (0.24f, 0.16f));
            Jagged(b, hem, -0.22f, 0.025f, 8);
            b.Paint("#8f3a78").At(0, -0.1f, 0.235f, -20).Box(0.15f, 0.26f, 0.04f, 0.01f, 0.8f);
            b.Paint("#fff0b0", 0, 0.9f);
            foreach (var (x, y, z) in ((float, float, float)[])[(0.17f, -0.12f, 0.24f), (-0.19f, -0.16f, 0.245f)])
                b.At(x, y, z, -20, x * 150).Ridge(0.02f, (0, 0), (0, 0.001f), (0, -0.035f), (0.01f, 0), (0, 0.035f), (-0.01f, 0));
        },
        UpperArm = (b, trim) => b.Paint("#c25a9a").At(0.01f, 0, 0, 0, 0, 12).Ball(0.125f, 0.11f, 0.125f, 8, 4),
    };

    /// <summary>
    /// Draws a bib and straps in place of the Torso shell, and has no sleeves: Clothes then answers
    /// false for the arms but still true for the body.
    /// </summary>
    private static Garment QuarryApron => new()
    {
        Body = (b, trim) =>
        {
            b.Paint("#d9a060").At(0, 0.2f, 0.13f, -6).Box(0.34f, 0.32f, 0.2f, 0.04f, 0.95f);
            b.Both(q =>
            {
                // One box makes the strap in front and behind: it is 0.47 deep around z 0.005, so
                // it reaches through the chest to about 0.24, where the stud sits.
                q.Paint("#4a5068").At(0.145f, 0.24f, 0.005f, 0, 0, -5).Box(0.08f, 0.46f, 0.47f, 0.03f, 1, 0.86f);
                q.Paint("#ffd45a", 0.8f).At(0.13f, 0.33f, 0.235f).Ball(0.026f, 0.026f, 0.02f, 6, 3);
            });
        },
        Hips = (b, trim) =>
        {
            b.Paint("#b5783f").At(0, -0.1f).Lathe(12, 1, 0.86f, (0.33f, -0.09f), (0.29f, 0.03f), (0.235f, 0.16f));
            b.Both(q =>
            {
                q.Paint("#6a4426").At(0.1f, -0.09f, 0.255f, -18, 18).Box(0.12f, 0.12f, 0.05f, 0.015f);
                q.Paint("#c3cde3", 0.7f).At(0.1f, -0.01f, 0.25f, -18, 18, 8).Box(0.045f, 0.1f, 0.03f, 0.01f, 1.3f);
            });
            Belt(b, trim, "#4a5068");
        },
    };

    /// <summary>A shell around the whole chest.</summary>
    private static void Torso(MeshBuilder b, float width = 1) => b.At(0, 0.01f).Lathe(12, width, 0.79f * width,
        (0.235f, 0), (0.25f, 0.14f), (0.283f, 0.31f), (0.255f, 0.42f), (0.15f, 0.485f));

    /// <summary>
    /// Goes last in the hips that use it, because it leaves the buckle's paint behind. The strap's
    /// front lies at 0.262 * 0.84, about 0.22, which is the buckle's z: a wider strap needs the
    /// buckle moved forward.
    /// </summary>
    private static void Belt(MeshBuilder b, Trim trim, string colour)
    {
        b.Paint(colour).At(0, 0.045f).Lathe(12, 1, 0.84f, (0.258f, -0.035f), (0.262f, 0), (0.255f, 0.035f));
        trim.Band(b, trim.Metal);
        b.At(0, 0.045f, 0.22f).Box(0.11f, 0.095f, 0.035f, 0.015f);
    }
}
