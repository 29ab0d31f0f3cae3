using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>Weapons: grip at the origin, pointing up, aiming along +z.</summary>
internal static partial class WeaponModels
{
    public static Figure Sword => field ??= Figure.Solid("Sword", b =>
    {
        b.Paint(DarkLeather).At(0, -0.13f).Lathe(6, (0.028f, 0), (0.032f, 0.2f));
        b.Paint(Gold, 0.9f).At(0, -0.165f).Ball(0.05f, 0.05f, 0.05f, 6, 4);
        b.At(0, 0.085f).Box(0.3f, 0.055f, 0.075f, 0.022f);
        b.Paint("#ff4d62", 0.9f, 0.3f).At(0, 0.085f, 0.035f).Ball(0.03f, 0.03f, 0.02f, 6, 3);
        b.Paint("#dbe6f7", 1).At(0, 0.1f).Ridge(0.05f, (0, 0.03f), (0, 0.62f), (-0.065f, 0), (0.065f, 0), (0.075f, 0.12f),
            (0.06f, 0.58f), (0, 0.76f), (-0.06f, 0.58f), (-0.075f, 0.12f));
        b.Paint("#8fb4e8", 0.8f).At(0, 0.12f).Box(0.02f, 0.48f, 0.052f, 0.006f);
    }, 0.9f, 1.05f);

    public static Figure Axe => field ??= Figure.Solid("Axe", b =>
    {
        b.Paint(Wood).At(0, -0.3f).Lathe(6, (0.03f, 0), (0.034f, 0.5f), (0.03f, 0.92f));
        b.Paint(DarkLeather).At(0, -0.12f).Lathe(6, (0.038f, 0), (0.038f, 0.2f));
        b.Paint(Gold, 0.8f).At(0, 0.62f).Lathe(6, (0.04f, 0), (0.02f, 0.06f));
        b.Paint(Iron, 0.6f).At(0, 0.46f).Box(0.11f, 0.2f, 0.09f, 0.025f);
        b.Both(q =>
        {
            q.Paint(Steel, 0.8f).At(0.06f, 0.46f).Slab(0.055f, 0.015f, (0, -0.08f), (0.11f, -0.15f), (0.2f, -0.2f), (0.235f, 0),
                (0.2f, 0.2f), (0.11f, 0.15f), (0, 0.08f));
            q.Paint("#eef4ff", 1).At(0.255f, 0.46f).Ridge(0.05f, (0, -0.13f), (0, 0.13f), (-0.045f, -0.21f), (0.04f, -0.12f),
                (0.055f, 0), (0.04f, 0.12f), (-0.045f, 0.21f), (-0.02f, 0));
        });
    }, 0.85f, 1.08f);

    public static Figure Mace => field ??= Figure.Solid("Mace", b =>
    {
        b.Paint(DarkWood).At(0, -0.25f).Lathe(6, (0.04f, 0), (0.045f, 0.85f));
        b.Paint(Leather).At(0, -0.13f).Lathe(6, (0.052f, 0), (0.052f, 0.24f));
        b.Paint(Gold, 0.7f).At(0, 0.5f).Lathe(7, (0.06f, 0), (0.065f, 0.06f));
        b.Paint(Iron, 0.6f).At(0, 0.74f).Ball(0.2f, 0.2f, 0.2f, 8, 6);
        for (var i = 0; i < 6; i++)
        {
            float a = i * 60;
            b.Paint("#dfe6f4", 0.8f).At(MathF.Sin(a * 0.01745f) * 0.17f, 0.74f, MathF.Cos(a * 0.01745f) * 0.17f, 90, a)
                .Lathe(5, (0.055f, 0), (0, 0.15f));
        }
        b.At(0, 0.91f).Lathe(5, (0.055f, 0), (0, 0.15f));
    }, 0.85f, 1.08f);

    public static Figure Dagger => field ??= Figure.Solid("Dagger", b =>
    {
        b.Paint(DarkLeather).At(0, -0.07f).Lathe(6, (0.024f, 0), (0.026f, 0.13f));
        b.Paint(Gold, 0.8f).At(0, 0.065f).Box(0.16f, 0.035f, 0.05f, 0.015f);
        b.Paint("#dbe6f7", 1).At(0, 0.08f).Ridge(0.035f, (0, 0.02f), (0, 0.22f), (-0.045f, 0), (0.045f, 0), (0.05f, 0.12f),
            (0, 0.34f), (-0.03f, 0.18f));
    }, 0.9f, 1.05f);

    public static Figure Staff => field ??= Figure.Solid("Staff", b =>
    {
        b.Paint(Wood).At().Tube(6, (0, -0.5f, 0, 0.028f), (0.01f, -0.1f, 0, 0.034f), (-0.01f, 0.3f, 0, 0.032f), (0, 0.58f, 0, 0.036f));
        b.Paint(Gold, 0.8f).At(0, 0.52f).Lathe(7, (0.045f, 0), (0.05f, 0.05f));
        b.At(0, -0.5f).Lathe(6, (0.02f, -0.04f), (0.036f, 0.04f));
        b.Paint(PaleWood);
        b.Both(q => q.Paint(PaleWood).At().Tube(5, (0, 0.56f, 0, 0.034f), (0.11f, 0.64f, 0, 0.032f), (0.13f, 0.78f, 0, 0.024f),
            (0.07f, 0.9f, 0, 0)));
        b.Paint("#5fe4ff", 0.9f, 0.8f).At(0, 0.76f).Lathe(6, (0, -0.13f), (0.075f, -0.03f), (0.075f, 0.04f), (0, 0.16f));
    }, 0.85f, 1.05f);

    public static Figure Shield => field ??= Figure.Solid("Shield", b =>
    {
        b.Paint(Gold, 0.8f).Slab(0.06f, 0.02f, (0, -0.36f), (0.18f, -0.22f), (0.26f, -0.02f), (0.27f, 0.24f), (0, 0.3f),
            (-0.27f, 0.24f), (-0.26f, -0.02f), (-0.18f, -0.22f));
        b.Paint("#3a6fe0", 0.4f).At(0, 0, 0.025f).Slab(0.05f, 0.02f, (0, -0.3f), (0.145f, -0.18f), (0.21f, -0.01f), (0.22f, 0.2f),
            (0, 0.25f), (-0.22f, 0.2f), (-0.21f, -0.01f), (-0.145f, -0.18f));
        b.Paint("#ffe3a0", 0.8f).At(0, -0.01f, 0.05f).Ridge(0.06f, (0, -0.04f), (0, 0.06f), (0, -0.19f), (0.1f, -0),
            (0.08f, 0.13f), (0, 0.08f), (-0.08f, 0.13f), (-0.1f, -0));
    }, 0.9f, 1.05f);
}
