/*
 * Builds the coin, gem, skull and potion, each made on first read and kept in its property. They
 * are put together from overlapping parts around a middle near y 0.3, and a part without a Paint
 * of its own takes the last one set.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What lies on the ground to be taken.</summary>
internal static partial class PickupModels
{
    /// <summary>
    /// Made lying flat and then pitched by 90, so the coin stands on its edge, its rim 0.03 above
    /// the ground.
    /// </summary>
    public static Figure Coin => field ??= Figure.Solid("Coin", b => b.Group(0, 0.3f, 0, 90, 0, 0, 1, q =>
    {
        q.Paint("#ffc53a", 1, 0.12f).At(0, -0.045f).Lathe(14, (0.245f, 0), (0.27f, 0.02f), (0.27f, 0.07f), (0.245f, 0.09f));
        // This inlay and the next stand 0.004 out of the coin's two faces, which keeps them
        // visible.
        q.Paint("#e0922a", 0.8f).At(0, 0.035f).Lathe(14, (0.205f, 0), (0.205f, 0.014f));
        q.At(0, -0.049f).Lathe(14, (0.205f, 0), (0.205f, 0.014f));
        // The pitch of -90 cancels the coin's own, so the star's outline is given upright again,
        // just in front of one face.
        q.Group(0, 0.05f, 0, -90, 0, 0, 1, w => w.Paint("#ffe28a", 1, 0.2f)
            .Ridge(0.05f, (0, -0.02f), (0, 0.02f), (0, -0.14f), (0.045f, -0.045f), (0.14f, 0), (0.045f, 0.045f), (0, 0.14f),
            (-0.045f, 0.045f), (-0.14f, 0), (-0.045f, -0.045f)));
    }), 0.85f, 1.08f);

    public static Figure Gem => field ??= Figure.Solid("Gem", b =>
    {
        b.Paint("#35c8ff", 1, 0.28f);
        b.Grain = 0.16f;
        b.At(0, 0.3f).Lathe(7, (0, -0.26f), (0.235f, 0.05f), (0.225f, 0.09f), (0.13f, 0.2f), (0, 0.21f));
    }, 0.8f, 1.15f);

    public static Figure SkullPick => field ??= Figure.Solid("Skull", b =>
    {
        b.Paint("#fff1d2", 0.2f).At(0, 0.34f).Ball(0.235f, 0.215f, 0.225f, 9, 6);
        b.At(0, 0.19f, 0.06f).Box(0.27f, 0.14f, 0.22f, 0.045f, 1.15f);
        // The middle gap between the teeth lies on x 0, so it stays outside Both, which would make
        // it twice.
        b.Paint("#3a2140").At(0, 0.155f, 0.14f).Box(0.03f, 0.07f, 0.1f, 0.006f);
        b.Both(q =>
        {
            q.Paint("#3a2140").At(0.065f, 0.155f, 0.14f).Box(0.022f, 0.07f, 0.1f, 0.006f);
            q.Paint("#3a2140").At(0.094f, 0.3f, 0.18f, 0, 14).Ball(0.075f, 0.08f, 0.055f, 7, 4);
            q.Paint("#c96bff", 0, 1).At(0.088f, 0.3f, 0.228f).Ball(0.03f, 0.032f, 0.02f, 6, 3);
        });
        b.Paint("#3a2140").At(0, 0.225f, 0.185f).Ridge(0.05f, (0, -0.01f), (0, 0.01f), (-0.03f, -0.02f), (0.03f, -0.02f), (0, 0.045f));
    });

    public static Figure Potion => field ??= Figure.Solid("Potion", b =>
    {
        // Glass, neck, lip and cork each begin a little below the end of the part before, so no
        // gap shows between them.
        b.Paint("#ff4358", 1, 0.22f).At(0, 0).Lathe(9, (0.13f, 0), (0.225f, 0.08f), (0.235f, 0.18f), (0.17f, 0.3f), (0.09f, 0.36f));
        b.Paint("#ffd9dd", 1, 0.35f).At(0, 0.35f).Lathe(8, (0.078f, 0), (0.078f, 0.1f));
        b.Paint("#ffe9ec", 0.8f).At(0, 0.44f).Lathe(8, (0.1f, 0), (0.1f, 0.035f));
        b.Paint(PaleWood).At(0, 0.47f).Lathe(7, (0.062f, 0), (0.075f, 0.09f));
        b.Paint("#ffc0c8", 1, 0.7f).At(-0.12f, 0.2f, 0.155f, 0, -38, 10).Ball(0.035f, 0.075f, 0.02f, 6, 4);
        b.Paint(Gold, 0.8f).At(0, 0.335f).Lathe(9, (0.115f, 0), (0.105f, 0.04f));
    });
}
