/*
 * Builds the bow, drawn as far as asked and with or without an arrow on the string, and the arrow
 * by itself. Bow makes a new figure at each call, as its shape depends on the arguments, while
 * Arrow is made once and kept. Limb and ArrowMesh draw the shared pieces.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class WeaponModels
{
    public static Figure Bow(float pull = 0, bool arrow = false) => Bow("Bow", "#c47a3a", "#3d7fb5", pull, arrow);

    private static Figure Bow(string name, string wood, string grip, float pull = 0, bool arrow = false) => Figure.Solid(name, b =>
    {
        b.Group(Matrix4x4.Identity, q => Limb(q, pull, wood));
        // The lower limb is the upper one mirrored in y, so the two cannot differ.
        b.Group(Matrix4x4.CreateScale(1, -1, 1), q => Limb(q, pull, wood));
        b.Paint(grip).At(0, -0.09f).Lathe(6, (0.036f, 0), (0.04f, 0.18f));
        b.Paint(Gold, 0.8f).At(0, 0.09f).Lathe(6, (0.044f, -0.01f), (0.044f, 0.025f));
        b.At(0, -0.115f).Lathe(6, (0.044f, -0.01f), (0.044f, 0.025f));
        // The string's ends repeat the fourth point of Limb and must change with it. At pull 0 the
        // string is straight at z -0.2; at 1 its middle is at -0.54 and its ends at -0.33.
        float ty = 0.56f - pull * 0.05f, tz = -0.2f - pull * 0.13f, sz = -0.2f - pull * 0.34f;
        b.Paint("#fff4da", 0, 0.35f).At().Tube(4, (0, ty, tz, 0.008f), (0, 0, sz, 0.008f));
        b.Tube(4, (0, -ty, tz, 0.008f), (0, 0, sz, 0.008f));
        if (arrow)
            b.Group(0, 0, sz, 90, 0, 0, 1, q => ArrowMesh(q));
    }, 0.95f, 1.05f);

    private static void Limb(MeshBuilder q, float p, string wood)
    {
        q.Paint(wood).At().Tube(5, (0, 0.06f, 0, 0.034f), (0, 0.24f, 0.04f, 0.036f), (0, 0.42f, -0.04f - p * 0.05f, 0.028f),
            (0, 0.56f - p * 0.05f, -0.2f - p * 0.13f, 0.018f), (0, 0.62f - p * 0.05f, -0.17f - p * 0.13f, 0.012f));
        q.Paint(Gold, 0.7f).At(0, 0.3f, 0.025f, -18).Lathe(6, (0.04f, -0.02f), (0.04f, 0.02f));
    }

    private static void ArrowMesh(MeshBuilder q)
    {
        q.Paint(PaleWood).At().Lathe(4, (0.013f, 0), (0.013f, 0.62f));
        q.Paint("#e8f1ff", 0.7f, 0.2f).At(0, 0.6f).Ridge(0.04f, (0, 0), (0, 0.05f), (0, -0.02f), (0.045f, 0), (0, 0.15f),
            (-0.045f, 0));
        // Each vane reaches out on both sides of the shaft, so three of them, 60 degrees apart,
        // make a star of six.
        for (var i = 0; i < 3; i++)
            q.Paint(i == 0 ? "#ff8136" : "#fff2d8").At(0, 0.07f, 0, 0, i * 60)
                .Ridge(0.02f, (0, -0.04f), (0, 0.05f), (-0.05f, -0.07f), (0.05f, -0.07f), (0.05f, 0.03f), (0, 0.09f), (-0.05f, 0.03f));
    }

    public static Figure Arrow => field ??= Figure.Solid("Arrow", ArrowMesh, 1, 1);
}
