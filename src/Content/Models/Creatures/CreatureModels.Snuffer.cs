/*
 * Builds the candle ghost on first read and keeps it. Its Figure is chained from four parts: the
 * body comes first, and the capped head and both arms name it as their parent. The arms share the
 * local Hand, which is drawn for the left side and mirrored for the right.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>A burnt-down candle under the brass cap that has put it out.</summary>
    public static Figure Snuffer => field ??= MakeSnuffer();

    private static Figure MakeSnuffer()
    {
        const string Wax = "#fff0d2", Shade = "#d8b890", Brass = "#f0a83a", Glow = "#c77aff";
        void Hand(MeshBuilder b)
        {
            b.Paint(Wax, 0.5f).At().Tube(6, (0, 0, 0, 0.06f), (0.12f, -0.1f, 0.04f, 0.055f), (0.16f, -0.26f, 0.1f, 0.07f));
            // The half turn of 180 degrees points the drips downwards. The middle one is 0.1 long
            // and its neighbours 0.08, like fingers.
            for (var drop = -1; drop <= 1; drop++)
                b.Paint(Wax, 0.5f).At(0.16f + drop * 0.045f, -0.3f, 0.11f, 180).Lathe(5, (0.03f, 0), (0, 0.1f - MathF.Abs(drop) * 0.02f));
        }
        return new Figure("Snuffer") { Movements = Moves.Ghost }
            .With("body", "", 0, 0.1f, 0, b =>
            {
                b.Paint(Brass, 0.9f).Lathe(12, (0.26f, 0), (0.4f, 0.05f), (0.38f, 0.08f), (0.24f, 0.06f));
                b.Paint(Wax, 0.5f).At(0, 0.05f).Lathe(10, (0.25f, 0), (0.2f, 0.1f), (0.2f, 0.44f), (0.17f, 0.5f));
                // Steps of 1.05 radians, about 60 degrees, take six runs of wax once around the
                // candle. Colour alternates by two and height by three, so no two runs share both.
                for (var run = 0; run < 6; run++)
                {
                    var (sin, cos) = MathF.SinCos(run * 1.05f);
                    b.Paint(run % 2 == 0 ? Wax : Shade, 0.5f).At(sin * 0.195f, 0.2f + run % 3 * 0.07f, cos * 0.195f).Ball(0.045f, 0.12f, 0.045f, 6, 4);
                }
                b.Both(q => q.Paint(Glow, 0, 1).At(0.08f, 0.42f, 0.175f, 0, 18, -12).Ball(0.05f, 0.036f, 0.025f, 7, 4));
                b.Paint(Dark).At(0, 0.3f, 0.19f).Ball(0.05f, 0.03f, 0.02f, 7, 3);
            })
            .With("head", "body", 0, 0.5f, 0, b =>
            {
                // The cap's rim starts at 0.49 in body space while the wax ends at 0.55, so the
                // cap swallows the candle's top. The bands below repeat the lean of -6 degrees,
                // and the upper one is moved back to z -0.045 to stay on the leaning axis.
                b.Paint(Brass, 0.9f).At(0, -0.01f, -0.02f, -6).Lathe(12, (0.4f, 0), (0.4f, 0.045f), (0.3f, 0.12f), (0.16f, 0.4f), (0.05f, 0.56f), (0, 0.57f));
                b.Paint("#8a4a2c", 0.6f).At(0, 0.005f, -0.02f, -6).Lathe(12, (0.41f, 0), (0.41f, 0.025f));
                b.Paint("#8a4a2c", 0.6f).At(0, 0.24f, -0.045f, -6).Lathe(10, (0.255f, 0), (0.235f, 0.045f));
                b.Paint(Brass, 0.9f).At(0, 0.64f, -0.09f).Ring(0.085f, 0.085f, 0.026f, 10, 5);
                // the smoke that never quite leaves it
                b.Paint(Glow, 0, 0.8f).At()
                    .Tube(5, (0, 0.72f, -0.09f, 0.03f), (0.06f, 0.84f, -0.08f, 0.045f), (-0.03f, 0.96f, -0.1f, 0.03f), (0.05f, 1.06f, -0.1f, 0));
            })
            .With("armL", "body", 0.2f, 0.34f, 0.02f, Hand)
            .With("armR", "body", -0.2f, 0.34f, 0.02f, b => b.Mirrored(Hand));
    }
}
