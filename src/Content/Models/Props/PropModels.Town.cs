/*
 * Builds the models of the town's furnishings out of painted primitives handed to a mesh builder.
 * Each property makes its Figure the first time it is read and keeps it in its backing field, so
 * later readers all get the same object. Inside a build, the paint and place set last hold for the
 * shapes that follow, which makes the order of calls matter. Star is the one helper here, and it
 * supplies the outline for the ticket's ornaments.
 */
namespace Quendal.Content;

/// <summary>What is only seen in the town.</summary>
internal static partial class PropModels
{
    /// <summary>What a hero stands on in a showcase; its top is at height 0.</summary>
    public static Figure Pedestal => field ??= Figure.Solid("Pedestal", b =>
    {
        // The stone reaches -0.2 + 0.19 = -0.01, the gold rim -0.002 and the inner plate 0.004.
        // Each narrower piece ends a little higher than the one around it, so no two tops share a
        // plane.
        b.Paint("#6f6078").At(0, -0.2f).Lathe(22, (0.86f, 0), (0.9f, 0.05f), (0.88f, 0.15f), (0.8f, 0.19f));
        b.Paint(Paints.Gold, 0.6f).At().Lathe(22, (0.76f, -0.02f), (0.76f, -0.004f), (0.72f, -0.002f));
        b.Paint("#8d7a86").At().Lathe(22, (0.7f, -0.02f), (0.7f, 0), (0.66f, 0.004f));
    });

    /// <summary>Stands open; its mouth is at height 0.56.</summary>
    public static Figure Sack => field ??= Figure.Solid("Sack", b =>
    {
        b.Roundness = 0.3f;
        b.Paint("#9a5c34").At().Lathe(11, (0.26f, 0), (0.4f, 0.1f), (0.42f, 0.26f), (0.34f, 0.42f), (0.26f, 0.48f));
        b.Paint("#c08a52").At(0, 0.47f).Lathe(9, (0.25f, 0), (0.35f, 0.08f), (0.34f, 0.12f), (0.26f, 0.1f));
        b.Paint("#e2413f").At(0, 0.46f, 0, 90).Ring(0.285f, 0.285f, 0.032f);
        b.At().Tube(5, (0.03f, 0.46f, 0.3f, 0.03f), (0.08f, 0.38f, 0.39f, 0.022f), (0.1f, 0.26f, 0.43f, 0.035f));
        b.Tube(5, (0.02f, 0.46f, 0.3f, 0.03f), (-0.04f, 0.39f, 0.39f, 0.022f), (-0.06f, 0.31f, 0.42f, 0.035f));
    });

    public static Figure Present => field ??= Figure.Solid("Present", b =>
    {
        b.Paint("#d8344a").At(0, 0.3f).Box(0.72f, 0.6f, 0.72f, 0.025f);
        b.Paint("#f0566a").At(0, 0.64f).Box(0.82f, 0.18f, 0.82f, 0.03f);
        // Both ribbons are 0.74 long on a box of 0.72 and so stand 0.01 proud of each side. The
        // pair on the lid keeps the same margin, 0.84 over 0.82.
        b.Paint(Paints.Gold, 0.6f).At(0, 0.3f).Box(0.16f, 0.6f, 0.74f, 0.008f).Box(0.74f, 0.6f, 0.16f, 0.008f);
        b.At(0, 0.645f).Box(0.16f, 0.19f, 0.84f, 0.02f).Box(0.84f, 0.19f, 0.16f, 0.02f);
        b.Both(q => q.Paint(Paints.Gold, 0.6f).At(0.2f, 0.87f, 0, 0, 0, 28).Ring(0.18f, 0.1f, 0.05f, 10));
        b.Paint("#e89a2e", 0.6f).At(0, 0.79f).Ball(0.09f, 0.08f, 0.09f);
    });

    /// <summary>A golden ticket with a lamp on it; its middle is the origin.</summary>
    public static Figure Pass => field ??= Figure.Solid("Pass", b =>
    {
        b.Paint(Paints.Gold, 0.7f).At().Box(1.14f, 0.8f, 0.06f, 0.02f);
        // Two tabs at each end cover heights 0.12 to 0.40 and -0.40 to -0.12. The 0.24 left open
        // between them is the notch of a ticket.
        b.Both(q => q.At(0.61f, 0.26f).Box(0.16f, 0.28f, 0.06f, 0.02f).At(0.61f, -0.26f).Box(0.16f, 0.28f, 0.06f, 0.02f));
        b.Paint("#6a34b0").At(0, 0, 0.02f).Box(1.0f, 0.64f, 0.05f, 0.01f);
        b.Both(q => q.Paint("#ffd95a", 0.5f, 0.3f).At(0.33f, 0, 0.05f).Ridge(0.03f, (0, -0.01f), (0, 0.01f), Star(4, 0.13f, 0.045f)));
        b.Paint("#ffc44a", 0, 0.9f).At(0, -0.04f, 0.05f).Box(0.2f, 0.26f, 0.04f, 0.01f, 1.3f);
        b.Paint(Paints.Gold, 0.7f).At(0, 0.13f, 0.06f).Box(0.34f, 0.1f, 0.06f, 0.01f, 0.35f).At(0, -0.2f, 0.06f).Box(0.26f, 0.06f, 0.06f, 0.01f);
        b.At(0, 0.22f, 0.06f).Ring(0.045f, 0.045f, 0.016f, 8, 4);
    }, 0.9f, 1.08f);

    /// <summary>A pinned notice, crossed out; its middle is the origin.</summary>
    public static Figure BarredNotice => field ??= Figure.Solid("Barred notice", b =>
    {
        b.Paint(Paints.Bone).At().Box(0.76f, 0.96f, 0.08f, 0.03f);
        b.Paint("#8a5a34").At(0, 0.16f, 0.04f).Box(0.5f, 0.07f, 0.03f, 0.01f).At(0, 0, 0.04f).Box(0.5f, 0.07f, 0.03f, 0.01f);
        b.At(-0.08f, -0.16f, 0.04f).Box(0.34f, 0.07f, 0.03f, 0.01f);
        b.Roundness = 0.6f;
        b.Paint("#e2303f", 0.6f).At(0, 0, 0.12f).Ring(0.66f, 0.66f, 0.07f, 28, 6);
        // Half its length is 0.65, so the ends disappear into the ring of radius 0.66.
        b.At(0, 0, 0.13f, 0, 0, 45).Box(1.3f, 0.1f, 0.08f, 0.025f);
    }, 0.9f, 1.08f);

    /// <summary>
    /// Walks once round in steps of half a point, taking the outer radius on even steps and the
    /// inner on odd ones. Star(4, 0.13, 0.045) gives eight corners: (0.13, 0), (0.032, 0.032), (0,
    /// 0.13) and so on.
    /// </summary>
    private static (float, float)[] Star(int points, float outer, float inner) => [.. Enumerable.Range(0, points * 2).Select(i =>
    {
        var (sin, cos) = MathF.SinCos(i * MathF.PI / points);
        var away = i % 2 == 0 ? outer : inner;
        return (cos * away, sin * away);
    })];
}
