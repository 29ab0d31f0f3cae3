/*
 * Holds two drops, the horned one-eyed murk and the tied bundle, each built on first read and then
 * kept. Roundness is builder state, so it is set for the body and put back to 0 before the smaller
 * parts.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class PickupModels
{
    public static Figure Murk => field ??= Figure.Solid("Murk", b =>
    {
        b.Roundness = 0.3f;
        b.Paint("#7a2ad0", 0.9f, 0.35f).At(0, 0.3f).Ball(0.2f, 0.2f, 0.2f, 9, 6);
        b.Roundness = 0;
        b.Paint("#e08cff", 0.5f, 1).At(0, 0.31f, 0.17f).Ball(0.08f, 0.055f, 0.04f, 7, 4);
        b.Paint(Dark).At(0, 0.31f, 0.205f).Ball(0.022f, 0.045f, 0.015f, 5, 3);
        // Five steps of 1.26 radians, about 72 degrees, close the circle. Pitch from the cosine
        // and roll from the negative sine tip each spike outwards.
        for (var i = 0; i < 5; i++)
            b.Paint("#4a1a8a", 0.6f).At(
                MathF.Sin(i * 1.26f) * 0.12f, 0.46f, MathF.Cos(i * 1.26f) * 0.12f, MathF.Cos(i * 1.26f) * 30, 0, -MathF.Sin(i * 1.26f) * 30)
                .Lathe(5, (0.055f, -0.04f), (0, 0.16f));
    });

    /// <summary>For whatever a chest or creature leaves that has no figure of its own.</summary>
    public static Figure Bundle => field ??= Figure.Solid("Bundle", b =>
    {
        b.Roundness = 0.2f;
        b.Paint("#c89a5c").At(0, 0.17f).Ball(0.22f, 0.18f, 0.2f, 9, 5);
        b.Roundness = 0;
        b.Paint("#a8794a").At(0, 0.31f).Lathe(8, (0.09f, 0), (0.06f, 0.04f), (0.13f, 0.11f));
        b.Paint("#e2413f").At(0, 0.33f).Lathe(8, (0.07f, 0), (0.07f, 0.03f));
    });
}
