/*
 * Builds four treasure goblins from one body recipe. Scamp turns a name, a set of colours and an
 * optional back piece into a Biped figure, while Purse returns the callback that draws the loot
 * bag at a given size. Each property joins the two on its first read and keeps the result, so
 * later readers get the same Figure. The four differ only in name, colours and bag size, so a
 * change to Scamp or Purse reaches them all.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>Pocketers (treasure goblins): large ears, and a pack on their backs.</summary>
    public static Figure Pocketer => field ??= Scamp("Pocketer", new("#d99a4a", "#a3682f", "#ffe9b8", "#2f8f6a", "#ffe14a"), Purse(0.75f));

    public static Figure PurseRunner => field ??= Scamp("Purse-runner", new("#d98a5a", "#9c5638", "#ffe9b8", "#3f6fc0", "#ffe14a"), Purse(0.85f));

    public static Figure BagCarrier => field ??= Scamp("Bag-carrier", new("#c98a4a", "#8a5a34", "#ffe9b8", "#8a4ab0", "#ffe14a"), Purse(1.1f));

    public static Figure Hoarder => field ??= Scamp("Hoarder", new("#e0a83a", "#a8702c", "#fff3d0", "#b02f4a", "#fff0a0"), Purse(1.45f));

    /// <summary>
    /// The offset grows with the scale, so a larger bag swells backwards and hardly pushes into its
    /// bearer: the front of the sack lies at (0.25 - 0.1 - 0.1) * size, about 0.04 for a size of
    /// 0.75 and 0.07 for 1.45.
    /// </summary>
    private static Action<MeshBuilder> Purse(float size) => b => b.Group(0, -0.02f, -0.1f * size, 0, 0, 0, size, q =>
    {
        // Roundness stays on the builder until it is set again, so it is raised for the soft sack
        // alone and put back to 0 before the neck, cord, patch and coins.
        q.Roundness = 0.2f;
        q.Paint("#a8794a").At(0, -0.04f, -0.1f).Ball(0.27f, 0.27f, 0.25f, 9, 6);
        q.Roundness = 0;
        q.Paint("#8a5a34").At(0, 0.17f, -0.1f).Lathe(8, (0.17f, 0), (0.1f, 0.07f), (0.19f, 0.15f));
        q.Paint("#e2413f").At(0, 0.225f, -0.1f).Lathe(8, (0.115f, 0), (0.115f, 0.035f));
        q.Paint("#c89a5c").At(0.12f, -0.1f, -0.31f, 12, 24, 14).Box(0.15f, 0.15f, 0.03f, 0.012f);
        // Steps of 2.4 radians, about 137 degrees, scatter the six coins around the mouth of the
        // bag without any two sharing a direction. Odd coins lie 0.03 higher, at 0.34 instead of
        // 0.31, so that neighbours overlap like a heap.
        for (var i = 0; i < 6; i++)
            q.Paint(Gold, 1, 0.15f).At(MathF.Sin(i * 2.4f) * 0.1f, 0.31f + i % 2 * 0.03f, -0.1f + MathF.Cos(i * 2.4f) * 0.1f, i * 37, 0, i * 23)
                .Lathe(8, (0.055f, -0.01f), (0.055f, 0.01f));
    });

    /// <summary>
    /// The callbacks read their colours from look, so one recipe serves any palette. back is handed
    /// to the Biped as it comes and may be null.
    /// </summary>
    private static Figure Scamp(string name, CreatureLook look, Action<MeshBuilder>? back = null)
    {
        return new Biped(name)
        {
            Back = back,
            Hip = 0.34f,
            Torso = 0.36f,
            Shoulder = 0.2f,
            Arm = 0.16f,
            LegGap = 0.1f,
            Neck = 0.05f,
            Hips = b =>
            {
                b.Paint("#7a4a2c").At(0, -0.08f).Lathe(8, 1, 0.85f, (0.23f, -0.05f), (0.21f, 0.06f), (0.17f, 0.13f));
                b.Paint(Dark).At(0, 0.035f).Lathe(8, 1, 0.85f, (0.18f, -0.025f), (0.18f, 0.025f));
                b.Paint(Gold, 0.6f).At(0, 0.035f, 0.15f).Box(0.07f, 0.06f, 0.03f, 0.01f);
            },
            Body = b =>
            {
                b.Paint(look.Main).At(0, 0).Lathe(8, 1, 0.8f, (0.165f, 0), (0.2f, 0.15f), (0.19f, 0.27f), (0.09f, 0.35f));
                b.Paint(look.Accent).At(0, 0.14f, 0).Lathe(8, 1.04f, 0.85f, (0.185f, -0.08f), (0.2f, 0.05f), (0.185f, 0.16f));
                b.Paint(look.Light).At(0, 0.29f, 0.02f).Lathe(8, 1, 0.85f, (0.17f, -0.03f), (0.18f, 0), (0.12f, 0.04f));
            },
            Head = b =>
            {
                b.Roundness = 0.25f;
                b.Paint(look.Main).At(0, 0.17f, 0.03f).Ball(0.245f, 0.195f, 0.215f, 9, 6);
                b.Roundness = 0;
                b.Both(q =>
                {
                    // The roll of -74 tips the ear from upright to almost level, pointing
                    // outwards, and Both supplies the other one. The inner ear below repeats the
                    // same angles and has to keep them to lie within this shape; it is shorter,
                    // 0.25 against 0.38, and set 0.045 further forward.
                    q.Paint(look.Main).At(0.22f, 0.18f, -0.01f, 0, 14, -74).Ridge(0.1f, (0, 0), (0, 0.18f), (-0.08f, -0.02f), (0.08f, -0.02f),
                        (0.09f, 0.12f), (0, 0.38f), (-0.06f, 0.14f));
                    q.Paint("#e88f7a").At(0.24f, 0.19f, 0.035f, 0, 14, -74).Ridge(0.05f, (0, 0.02f), (0, 0.14f), (-0.04f, 0.01f), (0.04f, 0.01f),
                        (0, 0.25f));
                    q.Paint(look.Glow, 0, 0.8f).At(0.095f, 0.2f, 0.215f, 0, 15).Ball(0.062f, 0.06f, 0.03f, 7, 4);
                    // The eye bulges forward to z 0.215 + 0.03 = 0.245 and the pupil to 0.258, so
                    // the pupil just shows in front. Moving one without the other buries it or
                    // leaves it floating.
                    q.Paint(Dark).At(0.085f, 0.195f, 0.244f).Ball(0.022f, 0.03f, 0.014f, 5, 3);
                    q.Paint(look.Dark).At(0.09f, 0.262f, 0.2f, 10, 0, 20).Box(0.13f, 0.035f, 0.06f, 0.012f);
                    q.Paint("#ffffff").At(0.075f, 0.065f, 0.225f).Lathe(4, (0.018f, 0), (0, 0.055f));
                });
                b.Paint(look.Dark).At(0, 0.135f, 0.26f, 20).Lathe(6, 0.8f, 1, (0.055f, -0.06f), (0.05f, 0.02f), (0, 0.075f));
                b.Paint("#5a2d2a").At(0, 0.065f, 0.2f).Box(0.2f, 0.03f, 0.05f, 0.01f);
                // The cap leans back by 10 degrees, which carries its tip to about y 0.506 and z
                // -0.052. The bobble is placed there by hand, and the band repeats the lean with a
                // slightly larger radius, so changes here concern all three.
                b.Paint(look.Accent).At(0, 0.27f, -0.01f, -10).Lathe(8, (0.2f, 0), (0.175f, 0.08f), (0.1f, 0.17f), (0, 0.24f));
                b.Paint(look.Light).At(0, 0.265f, -0.005f, -10).Lathe(8, (0.212f, -0.02f), (0.208f, 0.035f));
                b.Paint(look.Light).At(0, 0.5f, -0.05f).Ball(0.05f, 0.05f, 0.05f, 6, 4);
            },
            UpperArm = b => b.Paint(look.Main).At(0, -0.16f).Lathe(6, (0.05f, 0), (0.065f, 0.1f), (0.06f, 0.17f)),
            Forearm = b =>
            {
                b.Paint(DarkLeather).At(0, -0.14f).Lathe(6, (0.058f, 0), (0.072f, 0.1f));
                b.Paint(look.Main).At(0, -0.18f).Ball(0.07f, 0.07f, 0.075f, 7, 4);
            },
            Leg = b =>
            {
                b.Paint(look.Main).At(0, -0.2f).Lathe(6, (0.055f, 0), (0.075f, 0.2f));
                // Half the shoe's height below its centre gives -0.285 - 0.055 = -0.34, exactly
                // the Hip of 0.34, so the sole stands on the ground.
                b.Paint("#5b3423").At(0, -0.285f, 0.04f).Box(0.15f, 0.11f, 0.26f, 0.04f, 0.85f, 0.8f);
            },
            ShoulderHeight = 0.27f,
        }.Build();
    }
}
