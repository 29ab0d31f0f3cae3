/*
 * Builds the sword, axe and dagger from painted shapes, each on the first read of its property and
 * kept from then on. Heights are absolute from the grip, so parts fit only because their numbers
 * agree; lengthening a handle means moving what sits on it.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>Weapons: grip at the origin, pointing up, aiming along +z.</summary>
internal static partial class WeaponModels
{
    public static Figure Sword => field ??= Figure.Solid("Sword", b =>
    {
        b.Paint(DarkLeather).At(0, -0.13f).Lathe(6, (0.028f, 0), (0.032f, 0.2f));
        b.Paint(Gold, 0.9f).At(0, -0.165f).Ball(0.05f, 0.05f, 0.05f, 6, 4);
        // Still gold from the pommel. The guard covers the gap between the grip's end at 0.07 and
        // the blade's start at 0.1.
        b.At(0, 0.085f).Box(0.3f, 0.055f, 0.075f, 0.022f);
        b.Paint("#ff4d62", 0.9f, 0.3f).At(0, 0.085f, 0.035f).Ball(0.03f, 0.03f, 0.02f, 6, 3);
        b.Paint("#dbe6f7", 1).At(0, 0.1f).Ridge(0.05f, (0, 0.03f), (0, 0.62f), (-0.065f, 0), (0.065f, 0), (0.075f, 0.12f),
            (0.06f, 0.58f), (0, 0.76f), (-0.06f, 0.58f), (-0.075f, 0.12f));
        // At 0.052 it is slightly deeper than the blade's 0.05, so the stripe shows on both faces.
        b.Paint("#8fb4e8", 0.8f).At(0, 0.12f).Box(0.02f, 0.48f, 0.052f, 0.006f);
    }, 0.9f, 1.05f);

    public static Figure Axe => field ??= Figure.Solid("Axe", b =>
    {
        b.Paint(Wood).At(0, -0.3f).Lathe(6, (0.03f, 0), (0.034f, 0.5f), (0.03f, 0.92f));
        b.Paint(DarkLeather).At(0, -0.12f).Lathe(6, (0.038f, 0), (0.038f, 0.2f));
        b.Paint(Gold, 0.8f).At(0, 0.62f).Lathe(6, (0.04f, 0), (0.02f, 0.06f));
        b.Paint(Iron, 0.6f).At(0, 0.46f).Box(0.11f, 0.2f, 0.09f, 0.025f);
        // Shapes drawn through q appear on both sides, which makes the axe double-headed.
        b.Both(q =>
        {
            q.Paint(Steel, 0.8f).At(0.06f, 0.46f).Slab(0.055f, 0.015f, (0, -0.08f), (0.11f, -0.15f), (0.2f, -0.2f), (0.235f, 0),
                (0.2f, 0.2f), (0.11f, 0.15f), (0, 0.08f));
            // The bright edge overlaps the slab, whose outer rim lies at 0.06 + 0.235 = 0.295.
            q.Paint("#eef4ff", 1).At(0.255f, 0.46f).Ridge(0.05f, (0, -0.13f), (0, 0.13f), (-0.045f, -0.21f), (0.04f, -0.12f),
                (0.055f, 0), (0.04f, 0.12f), (-0.045f, 0.21f), (-0.02f, 0));
        });
    }, 0.85f, 1.08f);

    public static Figure Dagger => field ??= Figure.Solid("Dagger", b =>
    {
        b.Paint(DarkLeather).At(0, -0.07f).Lathe(6, (0.024f, 0), (0.026f, 0.13f));
        b.Paint(Gold, 0.8f).At(0, 0.065f).Box(0.16f, 0.035f, 0.05f, 0.015f);
        b.Paint("#dbe6f7", 1).At(0, 0.08f).Ridge(0.035f, (0, 0.02f), (0, 0.22f), (-0.045f, 0), (0.045f, 0), (0.05f, 0.12f),
            (0, 0.34f), (-0.03f, 0.18f));
    }, 0.9f, 1.05f);
}
