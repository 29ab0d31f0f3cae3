/*
 * Makes two moths of one shape in different colours, each on the first read of its property. A
 * local function draws the left wing flat and then tilts it as a group; the right wing is the same
 * drawing mirrored. The body hangs at height 1 and has no legs. Eyes and feelers are given for one
 * side and doubled.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    public static Figure Lampmoth => field ??= Moth("Lampmoth", new("#e8c79a", "#8a5c4a", "#fff0d0", "#ff9a3c", "#ffd45a"));

    public static Figure Draught => field ??= Moth("Draught", new("#ffdcb0", "#8a3c54", "#fff6e8", "#ffa878", "#ffe6a8"));

    /// <summary>Wide painted wings above a tail that shines.</summary>
    private static Figure Moth(string name, CreatureLook look)
    {
        // Everything inside is drawn upright in the x-y plane. The group then tips it back by 62
        // degrees, so the painted face is largely turned upward.
        void Wing(MeshBuilder b) => b.Group(0, 0, 0, -62, 0, 12, 1, q =>
        {
            q.Paint(look.Accent).At(0, 0.02f)
                .Slab(0.035f, 0.012f, (0, -0.06f), (0.28f, -0.1f), (0.58f, 0.06f), (0.74f, 0.34f), (0.52f, 0.44f), (0.2f, 0.28f), (0, 0.1f));
            // The hind wing's upper edge is at -0.1 + 0.02 = -0.08, just where the lowest point of
            // the fore wing lies, 0.02 - 0.1. Move one and the other must follow.
            q.Paint(look.Main).At(0, -0.1f, -0.01f)
                .Slab(0.035f, 0.012f, (0, 0.02f), (0, -0.12f), (0.12f, -0.38f), (0.32f, -0.42f), (0.44f, -0.2f), (0.32f, 0.02f));
            // The spots are laid on both faces of the wing, since either may be seen as it beats.
            for (var side = -1; side <= 1; side += 2)
            {
                q.Paint(look.Light).At(0.47f, 0.2f, side * 0.018f, 90).Lathe(9, (0.12f, -0.008f), (0.12f, 0.008f));
                // Set 0.008 further out than the pale disc, so the dark middle is not swallowed by
                // it.
                q.Paint(look.Dark).At(0.47f, 0.2f, side * 0.026f, 90).Lathe(8, (0.07f, -0.006f), (0.07f, 0.006f));
                q.Paint(look.Light).At(0.27f, -0.28f, side * 0.018f, 90).Lathe(7, (0.06f, -0.008f), (0.06f, 0.008f));
            }
            // This rim follows the fore wing's upper outline raised by its offset of 0.02, as in
            // (0.2, 0.28) to (0.2, 0.3). Change both together.
            q.Paint(look.Dark).At().Tube(4, (0, 0.11f, 0, 0.03f), (0.2f, 0.3f, 0, 0.028f), (0.52f, 0.46f, 0, 0.02f), (0.75f, 0.35f, 0, 0));
        });
        return new Figure(name) { Movements = Moves.Flyer }
            .With("body", "", 0, 1, 0, b =>
            {
                // Roundness holds for what is drawn after it, so it is put back to 0 before the
                // eyes and feelers.
                b.Roundness = 0.3f;
                b.Paint(look.Light).At(0, 0.02f, -0.02f).Ball(0.2f, 0.19f, 0.2f, 9, 5);
                b.Paint(look.Main).At(0, 0.06f, 0.17f).Ball(0.165f, 0.155f, 0.15f, 9, 5);
                b.Paint(look.Dark).At(0, -0.07f, -0.21f).Ball(0.14f, 0.14f, 0.19f, 8, 5);
                b.Paint(look.Glow, 0.3f, 0.95f).At(0, -0.13f, -0.4f, -20).Ball(0.125f, 0.13f, 0.17f, 8, 5);
                b.Roundness = 0;
                b.Both(q =>
                {
                    q.Paint(Dark, 0.8f).At(0.1f, 0.08f, 0.26f, 0, 30).Ball(0.07f, 0.085f, 0.05f, 8, 4);
                    q.Paint("#ffffff", 0, 0.8f).At(0.115f, 0.115f, 0.305f).Box(0.025f, 0.03f, 0.01f, 0.003f);
                    q.Paint(look.Dark).At().Tube(4, (0.05f, 0.18f, 0.22f, 0.016f), (0.12f, 0.33f, 0.28f, 0.014f), (0.23f, 0.41f, 0.3f, 0.01f));
                    for (var i = 0; i < 4; i++)
                        q.Paint(look.Accent).At(0.1f + i * 0.04f, 0.28f + i * 0.038f, 0.27f, 0, 0, -50)
                            .Ridge(0.012f, (0, 0), (0, 0.05f), (-0.014f, 0), (0.014f, 0), (0, 0.11f));
                });
            })
            .With("wingL", "body", 0.12f, 0.1f, -0.02f, Wing)
            .With("wingR", "body", -0.12f, 0.1f, -0.02f, b => b.Mirrored(Wing));
    }
}
