/*
 * Builds the walking stump from a name and a set of colours. Stump fills a Biped with one callback
 * per body part and calls Build, and the property runs it on first read and keeps the Figure for
 * later readers. The face is carved into the trunk, so the head part is only the cut top with its
 * rings and leaves.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    public static Figure Stumpwarden => field ??= Stump("Stumpwarden", new("#c8905c", "#7e5436", "#ffe0a8", "#7fb23c", "#ffd84a"));

    /// <summary>A walking tree stump. From above its rings and leaves are seen first.</summary>
    private static Figure Stump(string name, CreatureLook look) => new Biped(name)
    {
        Hip = 0.42f,
        Torso = 0.86f,
        Shoulder = 0.47f,
        ShoulderHeight = 0.56f,
        Arm = 0.3f,
        LegGap = 0.2f,
        Neck = 0,
        Hips = b => b.Paint(look.Dark).At(0, -0.06f).Lathe(9, (0.4f, -0.06f), (0.42f, 0.08f), (0.36f, 0.16f)),
        Body = b =>
        {
            // Grain stays in force until it is set again: the trunk gets the coarse 0.09, and the
            // bark strips and face that follow get 0.04.
            b.Grain = 0.09f;
            b.Paint(look.Main).At(0, 0.02f).Lathe(11, (0.4f, 0), (0.42f, 0.2f), (0.39f, 0.5f), (0.44f, 0.8f));
            b.Grain = 0.04f;
            for (var i = 0; i < 9; i++)
            {
                var turn = i * 40 + 12;
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn));
                // A cosine near 1 means the front, where the face is. Of the nine strips, those at
                // 12 and 332 degrees (0.98 and 0.88) are left out, and the nearest ones drawn are
                // at 52 and 292.
                if (cos < 0.75f)
                    b.Paint(look.Dark).At(sin * 0.405f, 0.42f, cos * 0.405f, 0, turn)
                        .Ridge(0.07f, (0, -0.2f), (0, 0.2f), (0, -0.34f), (0.055f, 0), (0, 0.36f), (-0.055f, 0));
            }
            b.Both(q =>
            {
                q.Paint(Dark).At(0.145f, 0.53f, 0.385f, 0, 14, -12).Ball(0.105f, 0.075f, 0.05f, 7, 4);
                q.Paint(look.Glow, 0, 1).At(0.135f, 0.525f, 0.43f, 0, 12).Ball(0.05f, 0.042f, 0.02f, 6, 3);
                q.Paint(look.Dark).At(0.155f, 0.63f, 0.4f, 14, 12, 18).Box(0.24f, 0.07f, 0.1f, 0.022f);
            });
            b.Paint(Dark).At(0, 0.33f, 0.4f)
                .Slab(0.04f, 0.01f, (-0.17f, 0.02f), (-0.1f, -0.05f), (-0.03f, -0.02f), (0.05f, -0.06f), (0.17f, 0.03f), (0.06f, 0.05f), (-0.05f, 0.03f));
        },
        Head = b =>
        {
            // With a Torso of 0.86 and no neck, -0.04 puts this rim at 0.82, where the trunk ends
            // (0.02 + 0.8).
            b.Paint(look.Dark).At(0, -0.04f).Lathe(11, (0.45f, 0), (0.46f, 0.07f), (0.41f, 0.1f));
            // The rings are stacked discs. Each is narrower than the one below and its top 0.007
            // higher, from 0.072 up to 0.093, so that every ring stays visible from above and no
            // two tops share a plane.
            b.Paint(look.Light).At(0, 0.05f).Lathe(11, (0.385f, 0), (0.385f, 0.022f));
            b.Paint(look.Main).At(0, 0.055f).Lathe(11, (0.27f, 0), (0.27f, 0.024f));
            b.Paint(look.Light).At(0, 0.06f).Lathe(10, (0.2f, 0), (0.2f, 0.026f));
            b.Paint(look.Main).At(0.02f, 0.065f).Lathe(8, (0.09f, 0), (0.09f, 0.028f));
            // Five leaves sprout from a small circle of radius 0.06 off the centre, and i * 72
            // turns them once all the way round.
            for (var i = 0; i < 5; i++)
            {
                b.Paint(i % 2 == 0 ? look.Accent : look.Light).At(-0.26f + MathF.Sin(i * 2.2f) * 0.06f, 0.05f, -0.1f + MathF.Cos(i * 2.2f) * 0.06f, -26, i * 72)
                    .Ridge(0.04f, (0, 0.02f), (0, 0.16f), (0, 0), (0.075f, 0.1f), (0, 0.27f), (-0.075f, 0.1f));
            }
        },
        UpperArm = b =>
        {
            b.Paint(look.Accent).At(0.03f, 0.07f, 0, 0, 0, -14).Ball(0.21f, 0.13f, 0.22f, 8, 4);
            b.Paint(look.Main).At(0, -0.3f).Lathe(7, (0.1f, 0), (0.125f, 0.16f), (0.14f, 0.32f));
        },
        Forearm = b =>
        {
            b.Paint(look.Main).At(0, -0.26f).Lathe(7, (0.15f, 0), (0.15f, 0.14f), (0.11f, 0.28f));
            b.Paint(look.Dark).At(0, -0.36f, 0.02f).Box(0.29f, 0.22f, 0.28f, 0.075f, 1.05f, 1.05f);
            // At 150 degrees the claws point down and forward from the underside of the fist.
            for (var i = -1; i <= 1; i++)
                b.Paint(look.Light).At(i * 0.085f, -0.45f, 0.1f, 150).Lathe(5, (0.04f, 0), (0, 0.13f));
        },
        Leg = b =>
        {
            b.Paint(look.Dark).At(0, -0.24f).Lathe(7, (0.15f, -0.04f), (0.15f, 0.28f));
            // Three roots fan out at -34, 0 and 34 degrees. Their undersides lie at -0.36 - 0.06 =
            // -0.42, which matches Hip, so the stump stands on them; change the two together.
            for (var i = -1; i <= 1; i++)
                b.Paint(look.Main).At(i * 0.07f, -0.36f, 0.05f, 0, i * 34).Box(0.13f, 0.12f, 0.32f, 0.04f, 0.8f, 0.8f);
        },
    }.Build();
}
