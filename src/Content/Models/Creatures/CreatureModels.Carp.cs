/*
 * Builds CourtCarp once, on first use: a body with its face and collar, and on it a back fin, a
 * tail and two fins as legs. Colour patches are not painted on but are further balls, shifted
 * until a part of them comes out of the scales. The right leg is the left one mirrored, since its
 * outline is lopsided.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>An old fish of the flooded court. It walks on its fins, and has kept its collar.</summary>
    public static Figure CourtCarp => field ??= MakeCourtCarp();

    private static Figure MakeCourtCarp()
    {
        const string Scales = "#fff0dc", Patch = "#ff7a2e", Fin = "#ffb46a";
        void Leg(MeshBuilder b) => b.Group(0.06f, 0, 0, 0, 0, -36, 1, q => q.Paint(Fin, 0.3f).At(0, -0.16f, 0, 0, 74)
            .Slab(0.035f, 0.01f, (-0.05f, 0.16f), (0.06f, 0.16f), (0.17f, -0.1f), (0.06f, -0.06f), (0, -0.14f), (-0.07f, -0.06f), (-0.15f, -0.1f)));
        return new Figure("Court carp") { Movements = Moves.Fish }
            .With("body", "", 0, 0.42f, 0, b =>
            {
                b.Roundness = 0.4f;
                b.Paint(Scales, 0.6f).At(0, 0, 0.05f).Ball(0.27f, 0.29f, 0.5f, 11, 8);
                // Its top is at 0.05 + 0.262 = 0.312, above the scales' 0.29, while its underside
                // stays within them. So the patch is seen on the back and not on the belly.
                b.Paint(Patch, 0.5f).At(0, 0.05f, -0.04f).Ball(0.262f, 0.262f, 0.22f, 10, 6);
                b.Paint(Patch, 0.5f).At(0, 0.08f, 0.38f).Ball(0.17f, 0.17f, 0.15f, 9, 5);
                b.Roundness = 0;
                // At z 0.24 the body has narrowed to about 0.25 by 0.27, so the collar's 0.262 by
                // 0.28 fits closely around it. Moving it along z needs new radii.
                b.Paint(Gold, 0.9f).At(0, 0.01f, 0.24f).Ring(0.262f, 0.28f, 0.034f, 14, 5);
                // Hangs at the collar's lowest point, 0.01 - 0.28 = -0.27.
                b.Paint("#ff5a6a", 0.9f, 0.3f).At(0, -0.27f, 0.26f).Ball(0.055f, 0.07f, 0.05f, 7, 4);
                b.Both(q =>
                {
                    q.Paint("#ffffff", 0.5f).At(0.185f, 0.11f, 0.38f, 0, 56).Ball(0.08f, 0.08f, 0.045f, 8, 4);
                    q.Paint(Dark, 0.8f).At(0.216f, 0.115f, 0.4f, 0, 56).Ball(0.038f, 0.05f, 0.02f, 6, 3);
                    q.Paint(Fin).At().Tube(4, (0.1f, -0.08f, 0.5f, 0.022f), (0.2f, -0.14f, 0.6f, 0.016f), (0.27f, -0.06f, 0.68f, 0));
                });
                b.Paint("#e8876a").At(0, -0.05f, 0.53f, 0).Ring(0.085f, 0.06f, 0.032f, 10, 5);
                // Smaller than the ring of the lips, 0.07 by 0.045 against 0.085 by 0.06, so that
                // it fills the mouth without covering them.
                b.Paint(Dark).At(0, -0.05f, 0.53f).Ball(0.07f, 0.045f, 0.02f, 7, 3);
            })
            .With("fin", "body", 0, 0.24f, -0.04f, b => b.Paint(Patch, 0.3f).At(0, 0, 0, 0, 90).Slab(0.05f, 0.012f,
                (-0.28f, 0), (0.26f, 0), (0.2f, 0.1f), (0.3f, 0.26f), (0.1f, 0.24f), (-0.12f, 0.14f)))
            .With("tail", "body", 0, 0, -0.38f, b =>
            {
                b.Roundness = 0.3f;
                // The ball reaches 0.12 in front of the tail's origin, into the body, which covers
                // the joint.
                b.Paint(Scales, 0.6f).At(0, 0, -0.08f).Ball(0.12f, 0.15f, 0.2f, 8, 5);
                b.Roundness = 0;
                // lying rather than upright, so that it is seen from above
                b.Paint(Fin, 0.3f).At(0, 0.02f, -0.22f, -68).Slab(0.035f, 0.012f,
                    (-0.07f, 0.06f), (0.07f, 0.06f), (0.34f, -0.3f), (0.2f, -0.32f), (0.04f, -0.14f), (-0.04f, -0.14f), (-0.2f, -0.32f), (-0.34f, -0.3f));
            })
            .With("legL", "body", 0.2f, -0.14f, 0.14f, Leg)
            .With("legR", "body", -0.2f, -0.14f, 0.14f, b => b.Mirrored(Leg));
    }
}
