using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>The gate's own post. It forgot what it was for, but not how to shut.</summary>
    public static Figure Gatepost => field ??= new Biped("Gatepost")
    {
        Hip = 0.34f,
        Torso = 1.22f,
        Shoulder = 0.46f,
        ShoulderHeight = 0.78f,
        Arm = 0.34f,
        LegGap = 0.2f,
        Neck = 0,
        Hips = b => b.Paint(DarkStone).At(0, -0.02f).Box(0.78f, 0.26f, 0.66f, 0.06f, 0.92f, 0.92f),
        Body = b =>
        {
            for (var i = 0; i < 3; i++)
                b.Paint(i % 2 == 0 ? Stone : PaleStone).At((i - 1) * 0.012f, 0.24f + i * 0.36f, 0, 0, (i - 1) * 3).Box(0.68f - i * 0.03f, 0.35f, 0.58f - i * 0.03f, 0.06f);
            b.Both(q =>
            {
                q.Paint(Dark).At(0.155f, 0.78f, 0.275f, 0, 0, -10).Box(0.17f, 0.12f, 0.04f, 0.03f);
                q.Paint("#ffd84a", 0, 1).At(0.145f, 0.775f, 0.3f).Box(0.075f, 0.065f, 0.02f, 0.012f);
                q.Paint(DarkStone).At(0.16f, 0.88f, 0.3f, 14, 0, 16).Box(0.24f, 0.08f, 0.1f, 0.025f);
            });
            b.Paint(Dark).At(0, 0.54f, 0.29f).Slab(0.04f, 0.01f, (-0.2f, 0.03f), (-0.1f, -0.06f), (0, -0.01f), (0.1f, -0.06f), (0.2f, 0.03f), (0.1f, 0.05f), (-0.1f, 0.05f));
            b.Paint("#69b04a").At(-0.2f, 1.12f, 0.12f, 0, 20).Box(0.26f, 0.05f, 0.28f, 0.02f);
            b.At(0.25f, 0.2f, 0.27f, 0, 0, 8).Box(0.16f, 0.2f, 0.05f, 0.02f);
        },
        Head = b =>
        {
            b.Paint(PaleStone).At(0, -0.04f).Box(0.86f, 0.16f, 0.76f, 0.05f);
            b.Paint(Stone).At(0, 0.1f).Box(0.6f, 0.16f, 0.54f, 0.05f, 0.55f, 0.55f);
            b.Paint(Gold, 0.7f).At(0, 0.29f).Ball(0.15f, 0.15f, 0.15f, 9, 6);
            b.Paint("#69b04a").At(0.26f, 0.05f, 0.1f, 0, 12).Box(0.26f, 0.04f, 0.4f, 0.015f);
        },
        UpperArm = b =>
        {
            b.Paint(Iron, 0.7f).At(0.04f, 0).Ball(0.15f, 0.15f, 0.15f, 8, 5);
            b.Paint(Iron, 0.6f).At().Tube(6, (0.02f, 0, 0, 0.06f), (0.05f, -0.18f, 0, 0.055f), (0, -0.34f, 0, 0.055f));
        },
        Forearm = b =>
        {
            // half a gate, bars and all
            for (var i = -1; i <= 1; i++)
            {
                b.Paint(Iron, 0.6f).At(0, -0.5f, i * 0.13f).Lathe(5, (0.034f, 0), (0.034f, 0.52f));
                b.Paint(Gold, 0.8f).At(0, -0.5f, i * 0.13f, 180).Lathe(5, (0.055f, 0), (0, 0.14f));
            }
            b.Paint("#8b95b5", 0.6f).At(0, -0.08f).Box(0.09f, 0.08f, 0.42f, 0.02f);
            b.At(0, -0.4f).Box(0.09f, 0.08f, 0.42f, 0.02f);
        },
        Leg = b =>
        {
            b.Paint(DarkStone).At(0, -0.1f).Box(0.24f, 0.24f, 0.26f, 0.05f);
            b.Paint(Stone).At(0, -0.26f, 0.05f).Box(0.31f, 0.17f, 0.42f, 0.055f, 0.9f, 0.85f);
        },
    }.Build();
}
