/*
 * Builds the slime as a single body part on a Figure, made on first read and then shared. The
 * callback lays down the bell, bends it with Warp, and then sets drops, highlights and face at
 * fixed coordinates on its surface, so a change to the bell's outline means placing these again.
 */
namespace Quendal.Content;

internal static partial class CreatureModels
{
    public static Figure Slime => field ??= MakeSlime();

    private static Figure MakeSlime()
    {
        const string Green = "#63d13e", PaleGreen = "#b6f56a", DarkGreen = "#2f9a3a";
        var m = new Figure("Slime") { Movements = Moves.Jelly };
        m.With("body", "", 0, 0, 0, b =>
        {
            b.Roundness = 0.55f;
            b.Grain = 0.025f;
            b.Paint(Green, 0.9f).Lathe(20, 1, 0.95f, (0.6f, 0), (0.62f, 0.05f), (0.5f, 0.13f), (0.465f, 0.28f), (0.4f, 0.45f),
                (0.28f, 0.58f), (0.13f, 0.66f), (0.05f, 0.72f), (0, 0.8f));
            b.Roundness = 0;
            // Below y 0.2 the skirt is pushed in and out in four lobes, by up to 10 percent at the
            // ground and fading to nothing at 0.2. Above 0.6 the tip leans over: at y 0.8, t is
            // 0.2, which shifts it by 0.07 in x and -0.04 in z. Between the two heights nothing
            // moves, and the face sits there.
            b.Warp(p =>
            {
                float l = MathF.Sqrt(p.X * p.X + p.Z * p.Z), w = Math.Max(0, 1 - p.Y / 0.2f), a = MathF.Atan2(p.Z, p.X),
                    k = 1 + 0.1f * w * MathF.Sin(a * 4 + 0.8f), t = Math.Max(0, p.Y - 0.6f);
                return new(p.X * k + t * 0.35f, p.Y, p.Z * k - t * 0.2f);
            });
            // The drops lie about 0.7 from the middle, beyond the skirt's 0.62 even where a lobe
            // widens it to 0.68.
            for (var i = 0; i < 3; i++)
            {
                float a = i * 2.2f + 2.6f;
                b.Paint(Green, 0.9f).At(MathF.Cos(a) * 0.74f, 0, MathF.Sin(a) * 0.7f).Lathe(7, (0.075f, 0), (0.06f, 0.035f), (0, 0.055f));
            }
            b.Paint(PaleGreen, 0.9f, 0.35f).At(-0.19f, 0.5f, 0.2f, 38, -38).Ball(0.1f, 0.025f, 0.065f, 7, 4);
            b.At(-0.315f, 0.38f, 0.18f, 55, -60).Ball(0.036f, 0.02f, 0.032f, 6, 3);
            b.Paint("#ffffff").At(0.14f, 0.33f, 0.405f, -22, 15).Ball(0.095f, 0.11f, 0.05f, 8, 4);
            // The second eye is mirrored by hand: x and the turn change sign while the white
            // carries over from the line before.
            b.At(-0.14f, 0.33f, 0.405f, -22, -15).Ball(0.095f, 0.11f, 0.05f, 8, 4);
            b.Paint("#1c3320").At(0.13f, 0.325f, 0.452f, -22).Ball(0.045f, 0.06f, 0.025f, 7, 4);
            b.At(-0.13f, 0.325f, 0.452f, -22).Ball(0.045f, 0.06f, 0.025f, 7, 4);
            b.Paint("#1c5a2c").At(0, 0.19f, 0.462f, -8).Box(0.19f, 0.07f, 0.06f, 0.025f);
            b.Paint("#ffffff").At(0.055f, 0.21f, 0.49f).Box(0.035f, 0.035f, 0.03f, 0.006f);
            b.At(-0.055f, 0.21f, 0.49f).Box(0.035f, 0.035f, 0.03f, 0.006f);
            b.Both(q => q.Paint(DarkGreen).At(0.15f, 0.465f, 0.335f, -40, 0, 18).Box(0.15f, 0.035f, 0.04f, 0.012f));
        }, 0.62f, 1.16f);
        return m;
    }
}
