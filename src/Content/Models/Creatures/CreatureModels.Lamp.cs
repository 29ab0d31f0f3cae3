/*
 * Builds the lantern boss on the first read of its property and keeps it in the backing field.
 * Body and head are drawn inline as stacked turned shapes around the upright axis, with +z as the
 * front where the face sits. Both arms use one local function that draws a hanging chain. The
 * right arm draws it mirrored, so an edit to the chain changes both sides.
 */
namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>A boss: a tall lantern whose flame has a face.</summary>
    public static Figure LastLamp => field ??= MakeLastLamp();

    private static Figure MakeLastLamp()
    {
        const string Frame = "#4a4468", Trim = "#d9a441", Violet = "#b46bff";
        void Chain(MeshBuilder b)
        {
            // The links step 0.035 out and 0.115 down, each a quarter turn on from the last, so
            // neighbours cross as in a real chain. The weight continues the same line, at x = 0.05
            // + 4 * 0.035 = 0.19.
            for (var i = 0; i < 4; i++)
                b.Paint(i % 2 == 0 ? Frame : Trim, 0.7f).At(0.05f + i * 0.035f, -0.08f - i * 0.115f, 0, 0, i * 90).Ring(0.045f, 0.075f, 0.018f, 8, 4);
            b.Paint(Frame, 0.6f).At(0.19f, -0.56f).Lathe(7, (0, -0.14f), (0.09f, -0.02f), (0.09f, 0.04f), (0.03f, 0.1f));
            b.Paint(Violet, 0.3f, 1).At(0.19f, -0.52f, 0).Ball(0.07f, 0.05f, 0.07f, 7, 4);
        }
        return new Figure("Last Lamp") { Movements = Moves.Lamp }
            .With("body", "", 0, 0.42f, 0, b =>
            {
                b.Paint(Frame, 0.5f).At(0, -0.02f).Lathe(8, (0, -0.3f), (0.16f, -0.08f), (0.38f, 0), (0.42f, 0.08f), (0.34f, 0.13f));
                b.Paint(Trim, 0.8f).At(0, 0.055f).Lathe(8, (0.43f, 0), (0.43f, 0.045f));
                b.Paint("#ffb54a", 0.2f, 0.75f).At(0, 0.11f).Lathe(8, (0.29f, 0), (0.35f, 0.25f), (0.33f, 0.52f), (0.25f, 0.64f));
                for (var i = 0; i < 8; i++)
                {
                    // 0.39 radians is about half of the 45 degree step, so the posts stand at
                    // roughly 22, 67, 112 degrees and so on, and none stands before the face.
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8 + 0.39f);
                    b.Paint(Frame, 0.6f).At()
                        .Tube(4, (sin * 0.33f, 0.08f, cos * 0.33f, 0.028f), (sin * 0.41f, 0.36f, cos * 0.41f, 0.028f), (sin * 0.3f, 0.76f, cos * 0.3f, 0.028f));
                }
                // The flame bulges to z = 0.25 + 0.15 = 0.4, past the glass at about 0.35, so the
                // eyes and mouth set on it stay visible.
                b.Paint("#fff6c8", 0, 1).At(0, 0.2f, 0.25f).Lathe(7, (0.04f, 0), (0.15f, 0.12f), (0.09f, 0.3f), (0, 0.46f));
                b.Both(q => q.Paint("#7a2a3c").At(0.075f, 0.38f, 0.375f, -8, 14, -14).Ball(0.045f, 0.062f, 0.03f, 7, 4));
                b.Paint("#7a2a3c").At(0, 0.275f, 0.39f).Ball(0.045f, 0.028f, 0.02f, 7, 3);
            }, 0.8f, 1.08f)
            .With("head", "body", 0, 0.72f, 0, b =>
            {
                b.Paint(Frame, 0.5f).At(0, 0.02f).Lathe(8, (0.36f, 0), (0.46f, 0.03f), (0.44f, 0.09f), (0.2f, 0.3f), (0.09f, 0.36f));
                b.Paint(Trim, 0.8f).At(0, 0.05f).Lathe(8, (0.475f, 0), (0.465f, 0.045f));

                // who stands behind him sees his light, too
                b.Paint("#ffd877", 0.2f, 1).At(0, 0.37f, 0).Ball(0.08f, 0.06f, 0.08f, 8, 5);
                for (var i = 0; i < 8; i++)
                {
                    var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / 8);
                    b.Paint("#ffb54a", 0.2f, 1).At().Tube(4, (sin * 0.4f, 0.13f, cos * 0.4f, 0.035f), (sin * 0.17f, 0.32f, cos * 0.17f, 0.02f));
                }

                b.Paint(Trim, 0.9f).At(0, 0.47f).Ring(0.1f, 0.1f, 0.03f, 10, 5);
                for (var i = 0; i < 8; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
                    // The tilt, cos about x and -sin about z, leans the spike outward: for i = 2
                    // it stands at x = 0.43 and leans towards +x.
                    b.Paint(Violet, 0.4f, 0.6f).At(sin * 0.43f, 0.12f, cos * 0.43f, cos * 28, 0, -sin * 28)
                        .Lathe(5, (0.05f, 0), (0, i % 2 == 0 ? 0.24f : 0.15f));
                }
            })
            .With("armL", "body", 0.4f, 0.72f, 0, Chain)
            .With("armR", "body", -0.4f, 0.72f, 0, b => b.Mirrored(Chain));
    }
}
