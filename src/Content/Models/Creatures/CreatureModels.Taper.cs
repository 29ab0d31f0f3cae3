/*
 * Builds the candle creature on the first read of Taper and hands out that same figure on later
 * reads. MakeTaper gives the figure its parts, with a parent, a place and a function that fills
 * the mesh. Cap and legs hang on the body, so their places count from it.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>A candle that burns with murk, on two feet of wax.</summary>
    public static Figure Taper => field ??= MakeTaper();

    private static Figure MakeTaper()
    {
        const string Wax = "#ffe4f6", Shade = "#e8a8e0", Flame = "#d07aff";
        // Both legs use it unmirrored, as it has no sideways offset. The sole lies at 0.1 - 0.05 -
        // 0.045 = 0.005, just above the ground.
        void Foot(MeshBuilder b) => b.Paint(Shade, 0.4f).At(0, -0.05f, 0.03f).Box(0.14f, 0.09f, 0.2f, 0.035f, 0.8f, 0.8f);
        return new Figure("Taper") { Movements = Moves.Hopper }
            .With("body", "", 0, 0.1f, 0, b =>
            {
                b.Paint(Wax, 0.5f).Lathe(9, (0.2f, 0), (0.17f, 0.06f), (0.155f, 0.4f), (0.13f, 0.46f));
                // Steps of 0.9 radians bring seven drips once round, 6.3 against 6.28. The higher
                // ones are shorter: 0.13 at 0.3, 0.09 at 0.4.
                for (var run = 0; run < 7; run++)
                {
                    var (sin, cos) = MathF.SinCos(run * 0.9f + 0.45f);
                    b.Paint(run % 2 == 0 ? "#fff0fa" : Shade, 0.5f).At(sin * 0.15f, 0.3f + run % 3 * 0.05f, cos * 0.15f)
                        .Ball(0.045f, 0.13f - run % 3 * 0.02f, 0.045f, 6, 4);
                }
                b.Both(q =>
                {
                    q.Paint(Dark).At(0.065f, 0.26f, 0.15f, 0, 20, -12).Ball(0.04f, 0.055f, 0.025f, 7, 4);
                    q.Paint(Flame, 0, 1).At(0.062f, 0.26f, 0.172f, 0, 20).Ball(0.018f, 0.026f, 0.012f, 5, 3);
                });
                b.Paint(Dark).At(0, 0.16f, 0.168f).Box(0.09f, 0.035f, 0.03f, 0.01f);
            }, 0.9f, 1.15f)
            .With("cap", "body", 0, 0.45f, 0, b =>
            {
                b.Paint(Dark).Lathe(5, (0.02f, 0), (0.018f, 0.06f));
                b.Paint(Flame, 0, 1).At(0, 0.04f, 0).Lathe(7, (0.04f, 0), (0.16f, 0.12f), (0.1f, 0.28f), (0, 0.48f));
                b.Paint("#fff0ff", 0, 1).At(0, 0.045f, 0.05f).Lathe(6, (0.03f, 0), (0.11f, 0.1f), (0.07f, 0.2f), (0, 0.33f));
            }, 1, 1)
            .With("legL", "body", 0.1f, 0, 0, Foot)
            .With("legR", "body", -0.1f, 0, 0, Foot);
    }
}
