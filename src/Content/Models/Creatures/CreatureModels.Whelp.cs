/*
 * Builds the skeleton dragon on the first read of Bonewhelp and keeps it for later reads.
 * MakeBonewhelp hangs head, wings and four legs on the body, so moving the body moves them too.
 * Leg and Wing are drawn for the left side, with x growing outwards; the right side passes the
 * same function through Mirrored, so a change to the shape reaches both sides.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>The bones of a young dragon. What burnt in it burns still.</summary>
    public static Figure Bonewhelp => field ??= MakeBonewhelp();

    private static Figure MakeBonewhelp()
    {
        const string Pale = "#fff0d0", Old = "#c8a888", Ember = "#ff7a1e", Hot = "#ffd24a", Skin = "#b8384e";
        void Leg(MeshBuilder b)
        {
            b.Paint(Pale, 0.2f).At().Tube(5, (0, 0.04f, 0, 0.065f), (0.07f, -0.08f, -0.03f, 0.04f), (0.08f, -0.24f, 0.02f, 0.05f));
            // For toe -1, 0 and 1 the claws stand at x 0.03, 0.08 and 0.13, around the end of the
            // leg bone, and fan out by 16 degrees.
            for (var toe = -1; toe <= 1; toe++)
                b.Paint(Old).At(0.08f + toe * 0.05f, -0.27f, 0.04f, 96, toe * 16).Lathe(4, (0.034f, 0), (0, 0.13f));
        }
        void Wing(MeshBuilder b) => b.Group(0, 0, 0, -58, 0, 18, 1, q =>
        {
            // The points run round the edge in order. The two lower tips stop 0.06 short of the
            // finger bones, which end at y -0.22, and the upper corner lies just under the joint
            // at (0.28, 0.34), so skin and bones must be moved together.
            q.Paint(Skin).At(0, 0.01f).Slab(0.025f, 0.008f,
                (0.04f, -0.04f), (0.2f, -0.16f), (0.3f, -0.08f), (0.46f, -0.16f), (0.5f, 0.04f), (0.3f, 0.3f), (0.1f, 0.14f));
            q.Paint(Pale, 0.2f).At().Tube(5, (0, 0, 0, 0.045f), (0.28f, 0.34f, 0, 0.036f), (0.58f, 0.1f, 0, 0));
            q.At().Tube(4, (0.28f, 0.34f, 0, 0.03f), (0.48f, -0.22f, 0, 0));
            q.At().Tube(4, (0.28f, 0.34f, 0, 0.03f), (0.2f, -0.22f, 0, 0));
        });
        return new Figure("Bonewhelp") { Movements = Moves.Beast }
            .With("body", "", 0, 0.4f, 0, b =>
            {
                b.Paint(Pale, 0.2f).At().Tube(6, (0, 0.16f, 0.3f, 0.06f), (0, 0.2f, 0, 0.07f), (0, 0.1f, -0.34f, 0.06f), (0.05f, 0.02f, -0.62f, 0.045f),
                    (0.2f, 0.06f, -0.82f, 0));
                // The square lets the row sink with the spine, slowly at first: y is 0.23 for the
                // first spike and 0.086 for the last, at z -0.42. As x stays 0, the row has to end
                // before the tail swings far aside.
                for (var i = 0; i < 7; i++)
                    b.Paint(Old).At(0, 0.23f - i * i * 0.004f, 0.24f - i * 0.11f, -24)
                        .Ridge(0.05f, (0, 0), (0, 0.05f), (-0.04f, 0), (0.04f, 0), (0, 0.15f));
                b.Both(q =>
                {
                    for (var rib = 0; rib < 4; rib++)
                    {
                        // The square narrows the ribs faster towards the tail: 0.25, 0.238, 0.202,
                        // 0.142.
                        float z = 0.24f - rib * 0.15f, wide = 0.25f - rib * rib * 0.012f;
                        q.Paint(Pale, 0.2f).At().Tube(5, (0.02f, 0.18f, z, 0.04f), (wide, 0.08f, z, 0.038f), (wide * 0.95f, -0.1f, z + 0.02f, 0.034f),
                            (0.07f, -0.17f, z + 0.03f, 0.02f));
                    }
                });
                b.Paint(Ember, 0, 1).At(0, 0, 0.06f).Ball(0.14f, 0.12f, 0.2f, 8, 5);
                // Its top reaches 0.16 and the ember ball's only 0.12, so the hot core shows above
                // it.
                b.Paint(Hot, 0, 1).At(0, 0.08f, 0.06f).Ball(0.08f, 0.08f, 0.12f, 7, 4);
            })
            .With("head", "body", 0, 0.18f, 0.32f, b =>
            {
                b.Paint(Pale, 0.2f).At(0, 0.06f, 0.1f, -8).Box(0.34f, 0.22f, 0.3f, 0.07f, 0.8f, 0.85f);
                b.At(0, 0.03f, 0.34f, -4).Box(0.22f, 0.13f, 0.3f, 0.045f, 0.8f, 0.85f);
                b.Paint(Old).At(0, -0.07f, 0.26f, 12).Box(0.2f, 0.05f, 0.42f, 0.02f, 0.9f, 0.9f);
                // Narrower than snout and jaw, so it glows out of the gap between them.
                b.Paint(Ember, 0, 1).At(0, -0.03f, 0.3f).Box(0.14f, 0.05f, 0.32f, 0.01f);
                b.Both(q =>
                {
                    q.Paint(Dark).At(0.115f, 0.12f, 0.2f, -36, 26).Ball(0.07f, 0.065f, 0.04f, 7, 4);
                    q.Paint(Hot, 0, 1).At(0.118f, 0.135f, 0.225f, -36, 26).Ball(0.036f, 0.036f, 0.025f, 6, 3);
                    q.Paint(Dark).At(0.05f, 0.1f, 0.46f).Ball(0.022f, 0.02f, 0.03f, 5, 3);
                    q.Paint(Old).At().Tube(5, (0.11f, 0.15f, 0, 0.055f), (0.2f, 0.25f, -0.16f, 0.04f), (0.2f, 0.38f, -0.28f, 0));
                    foreach (var z in (float[])[0.3f, 0.4f])
                        q.Paint("#ffffff").At(0.085f, -0.02f, z, 180).Lathe(4, (0.022f, 0), (0, 0.07f));
                });
            })
            .With("wingL", "body", 0.08f, 0.2f, 0.12f, Wing).With("wingR", "body", -0.08f, 0.2f, 0.12f, b => b.Mirrored(Wing))
            .With("legL0", "body", 0.17f, -0.07f, 0.24f, Leg).With("legR0", "body", -0.17f, -0.07f, 0.24f, b => b.Mirrored(Leg))
            .With("legL1", "body", 0.14f, -0.09f, -0.3f, Leg).With("legR1", "body", -0.14f, -0.09f, -0.3f, b => b.Mirrored(Leg));
    }
}
