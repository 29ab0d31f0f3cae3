/*
 * Builds Thornbell once, on first use, from a stem, a flower head and two roots that serve as
 * legs. The cap and both roots hang on the part "body", and the second root is the first one
 * mirrored. Rings of leaves and petals are made by turning a group about the upright axis and
 * pushing each piece outwards inside it.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>A flower that has pulled its roots out of the ground, and spits its thorns.</summary>
    public static Figure Thornbell => field ??= MakeThornbell();

    private static Figure MakeThornbell()
    {
        const string Petal = "#ff7a5c", Tip = "#ffc89a", Throat = "#ffe14a", Leaf = "#4fa85a", DarkLeaf = "#2f6e4a";
        void Root(MeshBuilder b) => b.Paint(DarkLeaf).At()
            .Tube(5, (0, 0.02f, 0, 0.07f), (0.02f, -0.06f, 0.06f, 0.055f), (0.03f, -0.1f, 0.2f, 0));
        return new Figure("Thornbell") { Movements = Moves.Hopper }
            .With("body", "", 0, 0.12f, 0, b =>
            {
                b.Roundness = 0.2f;
                b.Paint(Leaf).Lathe(9, (0.13f, 0), (0.2f, 0.09f), (0.15f, 0.24f), (0.1f, 0.42f));
                b.Roundness = 0;
                // Five leaves in steps of 72 degrees from 36, so that a gap faces the front. The
                // first and the last, at 36 and 324 degrees, are neighbours there and share the
                // lighter colour.
                for (var i = 0; i < 5; i++)
                    b.Group(0, 0.1f, 0, 0, 36 + i * 72, 0, 1, q => q.Paint(i % 2 == 0 ? Leaf : DarkLeaf).At(0, 0, 0.12f, 66)
                        .Ridge(0.05f, (0, 0.02f), (0, 0.26f), (-0.04f, 0), (0.04f, 0), (0.13f, 0.2f), (0, 0.42f), (-0.13f, 0.2f)));
                foreach (var (y, turn) in ((float, float)[])[(0.26f, 40f), (0.32f, 170f), (0.22f, 280f)])
                    b.Group(0, y, 0, 0, turn, 0, 1, q => q.Paint(Bone).At(0, 0, 0.12f, 70).Lathe(5, (0.03f, 0), (0, 0.11f)));
            })
            .With("cap", "body", 0, 0.42f, 0.02f, b => b.Group(0, 0.1f, 0, 26, 0, 0, 1, q =>
            {
                // it looks up a little: from above one sees its face
                q.Paint(DarkLeaf).At(0, -0.09f).Lathe(8, (0.07f, 0), (0.15f, 0.07f), (0.1f, 0.1f));
                // Six steps of 60 degrees close the circle; a petal and its tip must get the same
                // turn.
                for (var i = 0; i < 6; i++)
                {
                    q.Group(0, 0, 0, 0, i * 60, 0, 1, p => p.Paint(Petal, 0.2f).At(0, 0, 0.14f, 52)
                        .Ridge(0.07f, (0, 0.06f), (0, 0.22f), (-0.1f, 0), (0.1f, 0), (0.15f, 0.18f), (0, 0.37f), (-0.15f, 0.18f)));
                    // The petal is 0.37 long and leans by 52 degrees from z 0.14, so it ends near
                    // y 0.37 * cos 52 = 0.23 and z 0.14 + 0.37 * sin 52 = 0.43. The tip is placed
                    // there by hand and does not follow a change of the petal.
                    q.Group(0, 0, 0, 0, i * 60, 0, 1, p => p.Paint(Tip).At(0, 0.2f, 0.41f, 40).Lathe(5, (0.045f, -0.02f), (0, 0.12f)));
                }
                q.Roundness = 0.3f;
                q.Paint(Throat, 0.2f, 0.5f).At(0, 0.08f).Ball(0.21f, 0.14f, 0.21f, 10, 5);
                q.Roundness = 0;
                q.Both(p =>
                {
                    // The throat's top is at 0.08 + 0.14 = 0.22, so the eyes lie on its upper
                    // side, and -70 degrees turns their flat faces nearly straight up.
                    p.Paint(Dark, 0.6f).At(0.085f, 0.2f, 0.05f, -70).Ball(0.042f, 0.055f, 0.025f, 7, 4);
                    p.Paint("#a83c3c").At(0.09f, 0.215f, -0.015f, -70, 0, 24).Box(0.1f, 0.03f, 0.03f, 0.01f);
                });
                q.Paint(Dark).At(0, 0.175f, 0.14f, 24).Lathe(7, (0.05f, -0.01f), (0.045f, 0.01f));
            }), 0.6f, 1.06f)
            .With("legL", "body", 0.1f, 0, 0, Root)
            .With("legR", "body", -0.1f, 0, 0, b => b.Mirrored(Root));
    }
}
