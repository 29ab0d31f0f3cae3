/*
 * Makes two mushroom creatures that differ in name and colours, each on the first read of its
 * property. The shared builder adds parts to one figure step by step and returns it at the end.
 * Cap and legs hang from "body"; the spots on the cap are placed by angle on a flattened dome, so
 * they depend on the cap's measures.
 */
namespace Quendal.Content;

internal static partial class CreatureModels
{
    public static Figure Puffcap => field ??= Mushroom("Puffcap", new("#b888f8", "#a8714c", "#f3dcb2", "#ffe9a0", "#c8ff6a"));

    public static Figure Sporeling => field ??= Mushroom("Sporeling", new("#ff9a3c", "#a8714c", "#f3dcb2", "#fff0d0", "#ffe14a"));

    /// <summary>A mushroom cap on a small body.</summary>
    private static Figure Mushroom(string name, CreatureLook look)
    {
        // The results of the With calls below are dropped, so they rely on With changing this very
        // figure.
        var m = new Figure(name) { Movements = Moves.Hopper };
        m.With("body", "", 0, 0.12f, 0, b =>
        {
            b.Paint(look.Light).At(0, 0).Lathe(9, (0.19f, 0), (0.235f, 0.09f), (0.22f, 0.26f), (0.18f, 0.42f));
            b.Paint("#d8b98c").At(0, 0.34f).Lathe(9, (0.19f, -0.02f), (0.27f, 0.03f), (0.19f, 0.07f));
            Biped.Eyes(b, 0.08f, 0.215f, 0.205f, 0.05f, 0.085f);
            b.Paint("#8c4a3c").At(0, 0.12f, 0.215f).Box(0.09f, 0.03f, 0.03f, 0.01f);
            b.Both(q =>
            {
                q.Paint("#c99a70").At(0.085f, 0.285f, 0.205f, 0, 0, 20).Box(0.1f, 0.028f, 0.04f, 0.01f);
                q.Paint(look.Light).At(0.24f, 0.14f, 0.04f, 0, 0, 35).Ball(0.06f, 0.1f, 0.06f, 6, 4);
            });
        });
        m.With("cap", "body", 0, 0.38f, 0, b =>
        {
            // A flat ring that closes the underside of the cap, which is otherwise open between
            // stem and rim.
            b.Paint("#e9c9a0").At(0, -0.015f).Lathe(11, (0.18f, 0), (0.42f, 0));
            b.Roundness = 0.2f;
            b.Paint(look.Main, 0.35f).At(0, 0).Lathe(11, (0.44f, -0.01f), (0.485f, 0.05f), (0.43f, 0.19f), (0.29f, 0.32f), (0.12f, 0.385f),
                (0, 0.395f));
            b.Roundness = 0;
            (float a, float e, float r)[] d = [(0.3f, 62, 0.1f), (1.8f, 35, 0.085f), (3f, 45, 0.11f), (4.3f, 30, 0.08f),
                (5.3f, 48, 0.095f), (0.95f, 18, 0.06f), (2.5f, 14, 0.055f), (3.7f, 12, 0.06f), (5.9f, 16, 0.055f)];
            // The units differ: a is the bearing in radians, e the height above the rim in
            // degrees, and r the spot's radius in metres.
            foreach (var (a, e, r) in d)
            {
                float el = e * MathF.PI / 180;
                var n = new Vector3(MathF.Cos(a) * MathF.Cos(el), MathF.Sin(el), MathF.Sin(a) * MathF.Cos(el));
                // The unit vector is stretched to the dome: 0.475 sideways, and 0.02 + 0.375 =
                // 0.395 at the top, the cap's own height. The turns make the spot face outward.
                // For the first one, a = 0.3 and e = 62 give a tilt of 28 and a turn of about 73
                // degrees.
                b.Paint(look.Accent).At(n.X * 0.475f, 0.02f + n.Y * 0.375f, n.Z * 0.475f, 90 - e, 90 - a * 180 / MathF.PI)
                    .Lathe(7, (r, -0.02f), (r * 0.8f, 0.025f), (0, 0.035f));
            }
        }, 0.7f, 1.08f);
        void Foot(MeshBuilder b)
        {
            b.Paint(look.Dark).At(0, -0.06f, 0.04f).Box(0.15f, 0.12f, 0.22f, 0.045f, 0.85f, 0.8f);
        }
        m.With("legL", "body", 0.11f, 0, 0, Foot);
        m.With("legR", "body", -0.11f, 0, 0, Foot);
        return m;
    }
}
