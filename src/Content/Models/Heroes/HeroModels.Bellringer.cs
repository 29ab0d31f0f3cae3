/*
 * Makes the plated hero in three sets of colours from one recipe. The properties hold a HeroModel
 * from the start, but the meshes wait: HeroModel calls the lambda in the short Plated with the
 * clothes to be worn, and the long Plated turns these into a figure. Its part functions draw the
 * hero's own shapes and ask the clothes which of them to leave out. Tabard, Bucket, Banner and
 * Bell draw the larger pieces into the builder they are given.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class HeroModels
{
    public static HeroModel Bellringer { get; } = Plated("Bellringer", new("#3a6fe0", "#274aa5", "#dfe6f4", "#c9743a", "#d5deee"));

    /// <summary>
    /// OverArmour takes helmet and armour out of the outfit before the clothes are made; whatever
    /// else the outfit holds still comes through.
    /// </summary>
    public static HeroModel BellringerInRust { get; } = Plated("Bellringer in rust", new("#b0472f", "#7a2c2c", "#b89a86", "#ffd35a", "#e0cbb4")).OverArmour();

    public static HeroModel BellringerInIvory { get; } = Plated("Bellringer in ivory", new("#7a4ab8", "#4f2f86", "#f1e8d6", "#ffc93a", "#ffffff")).OverArmour();

    /// <summary>Plate from head to foot; what stands on the helmet tells them apart from above.</summary>
    private static HeroModel Plated(string name, HeroLook look) => new(name, Measures.Bellringer, clothes => Plated(name, look, clothes));

    private static Figure Plated(string name, HeroLook look, Clothes clothes)
    {
        return new Biped(name)
        {
            Hip = 0.5f,
            Torso = 0.52f,
            Shoulder = 0.315f,
            Arm = 0.21f,
            LegGap = 0.135f,
            Neck = 0,
            Hips = b =>
            {
                // The clothes get the same mesh to draw into, and answer whether they replace what
                // follows: skirt, belt, buckle and side plates.
                if (clothes.OnHips(b))
                    return;
                b.Paint(look.Dark).At(0, -0.12f).Lathe(9, 1, 0.82f, (0.31f, -0.08f), (0.29f, 0.02f), (0.24f, 0.17f));
                b.Paint(Leather).At(0, 0.04f).Lathe(9, 1, 0.82f, (0.25f, -0.035f), (0.262f, 0), (0.25f, 0.035f));
                b.Paint(Gold, 0.8f).At(0, 0.04f, 0.215f).Box(0.11f, 0.09f, 0.03f, 0.015f);
                b.Both(q => q.Paint(look.Light, 0.7f).At(0.21f, -0.08f, 0.05f, 0, 50, 0).Box(0.17f, 0.2f, 0.05f, 0.025f, 0.9f));
            },
            Body = b =>
            {
                // Breastplate and gold collar stay whatever he wears; the tabard between them is
                // what gives way to armour.
                b.Paint(look.Light, 0.7f).At(0, 0.02f).Lathe(9, 1, 0.78f, (0.235f, 0), (0.25f, 0.12f), (0.295f, 0.32f), (0.255f, 0.44f),
                    (0.13f, 0.5f));
                if (!clothes.OnBody(b))
                    Tabard(b, look);
                b.Paint(Gold, 0.7f).At(0, 0.475f).Lathe(9, 1, 0.85f, (0.205f, -0.03f), (0.215f, 0), (0.17f, 0.04f));
            },
            Head = b =>
            {
                // Asked once and kept, since the call also gets the mesh to draw the hat. The
                // answer lowers the bucket and leaves out the bell. HidesFace is a separate
                // question: under a hat that leaves the face open, the lowered bucket still shows.
                var wearsHat = clothes.OnHead(b);
                if (!clothes.HidesFace)
                    Bucket(b, look, wearsHat ? 0.84f : 1);
                if (!wearsHat)
                    Bell(b, look);
            },
            UpperArm = b =>
            {
                b.Paint(Iron, 0.4f).At(0, -0.21f).Lathe(7, (0.075f, 0), (0.09f, 0.12f), (0.09f, 0.2f));
                if (clothes.OnUpperArm(b))
                    return;
                b.Paint(look.Light, 0.7f).At(0.035f, 0, 0, 0, 0, 18).Ball(0.155f, 0.125f, 0.15f, 8, 4);
                b.Paint(Gold, 0.7f).At(0.035f, -0.035f, 0, 0, 0, 18).Lathe(8, (0.158f, -0.016f), (0.158f, 0.016f));
            },
            Forearm = b =>
            {
                b.Paint(look.Light, 0.7f).At(0, -0.18f).Lathe(7, (0.078f, 0), (0.105f, 0.14f), (0.09f, 0.19f));
                b.Paint(Iron, 0.5f).At(0, -0.225f).Box(0.15f, 0.13f, 0.15f, 0.04f);
                // The answer is not used here: forearm plate and glove stay under whatever the
                // clothes add.
                clothes.OnForearm(b);
            },
            LeftHand = clothes.OnLeftHand,
            RightHand = clothes.OnRightHand,
            Leg = b =>
            {
                b.Paint(Iron, 0.4f).At(0, -0.24f).Lathe(7, (0.095f, -0.08f), (0.11f, 0.05f), (0.12f, 0.22f));
                // The leg starts at the hip, so the ground is at -0.5: the boot below ends at
                // -0.435 - 0.065. A new Hip needs a new boot and a new number here.
                if (clothes.OnFoot(b, 0.5f))
                    return;
                b.Paint(look.Light, 0.7f).At(0, -0.37f).Lathe(7, (0.105f, -0.05f), (0.115f, 0.06f), (0.125f, 0.15f));
                b.At(0, -0.435f, 0.045f).Box(0.2f, 0.13f, 0.32f, 0.045f, 0.9f, 0.8f);
                b.Paint(Gold, 0.7f).At(0, -0.2f, 0.09f).Ball(0.07f, 0.07f, 0.05f, 6, 4);
            },
            Back = b => Banner(b, look),
            Movements = Moves.Stately,
        }.Build();
    }

    private static void Tabard(MeshBuilder b, HeroLook look)
    {
        b.Paint(look.Main).At(0, 0.21f, 0.045f, -5).Box(0.27f, 0.42f, 0.38f, 0.05f, 1.12f, 1.05f);
        b.Paint(Gold, 0.8f).At(0, 0.25f, 0.247f, -6).Ridge(0.035f, (0, -0.03f), (0, 0.04f), (0, -0.11f), (0.075f, -0.01f), (0.07f, 0.08f), (0, 0.06f),
            (-0.07f, 0.08f), (-0.075f, -0.01f));
    }

    /// <summary>The helmet that he never takes off.</summary>
    /// <param name="height">Less than 1 where a hat has to fit over it.</param>
    private static void Bucket(MeshBuilder b, HeroLook look, float height)
    {
        // The height scales only the upper points, so slot, eyes and rim stay in place while the
        // top sinks from 0.54 to 0.45 under a hat. Below 0.6 the point at 0.4 would drop under the
        // one at 0.24 and fold the wall back on itself.
        b.Paint(look.Light, 0.8f).At(0, 0.02f).Lathe(10, 1, 1.02f, (0.2f, 0), (0.262f, 0.07f), (0.275f, 0.24f), (0.262f, 0.4f * height),
            (0.18f, 0.5f * height), (0.06f, 0.535f * height), (0, 0.54f * height));
        b.Paint(look.Rim, 0.8f).At(0, 0.265f).Lathe(10, 1, 1.02f, (0.279f, -0.03f), (0.288f, 0), (0.279f, 0.03f));
        b.Paint(Gold, 0.8f).At(0, 0.27f * height, 0.02f).Box(0.055f, 0.5f * height, 0.56f, 0.02f, 0.7f, 0.66f);
        b.Paint("#1d1728").At(0, 0.245f, 0.255f).Box(0.33f, 0.085f, 0.07f, 0.02f);
        b.At(0, 0.15f, 0.26f).Box(0.045f, 0.16f, 0.05f, 0.01f);
        // Their front lies at 0.30 and the slot's at 0.29; any further back they would sink into
        // it.
        b.Both(q => q.Paint("#9fe6ff", 0, 1).At(0.08f, 0.245f, 0.29f).Box(0.055f, 0.045f, 0.02f, 0.006f));
    }

    /// <summary>A cape in two long tails with pale borders, and a golden bell where they part.</summary>
    private static void Banner(MeshBuilder b, HeroLook look)
    {
        b.Both(q =>
        {
            // One tail as a surface: u runs from the middle to the outer edge, v from the
            // shoulders down. The v * v term parts the tails, by 0 at the top and 0.07 on either
            // side at the bottom. The ripple grows with v too, so the cloth lies still at the
            // shoulders. The lower outer corner comes to x 0.53, y -0.83.
            Vector3 Tail(float u, float v) => new(
                v * v * 0.07f + u * (0.29f + v * 0.17f),
                0.03f - v * (0.98f - u * 0.12f),
                -0.05f - v * 0.2f - (1 - u * u) * 0.07f + MathF.Sin(u * 9) * 0.02f * v);
            q.Paint(look.Main).Cloth(3, 4, (u, v) => Tail(u * 0.76f, v), look.Dark, 0.02f);
            // The border goes on where the main cloth stops, at u 0.76, on the same surface and
            // with the same four steps down, so that the edges meet. Change the split in both
            // lines.
            q.Paint(look.Rim).Cloth(1, 4, (u, v) => Tail(0.76f + u * 0.24f, v), look.Light, 0.028f);
        });
        b.Paint(look.Rim).At(0, 0.03f, 0.1f, -14).Lathe(10, 1.15f, 0.82f, (0.37f, -0.06f), (0.35f, 0.01f), (0.2f, 0.08f));
        b.Paint(Gold, 0.9f).At(0, -0.42f, -0.235f, 12).Lathe(9, 1, 0.4f, (0.15f, 0), (0.15f, 0.03f), (0.105f, 0.09f), (0.085f, 0.19f), (0, 0.25f));
        b.At(0, -0.44f, -0.24f).Ball(0.045f, 0.045f, 0.03f, 6, 4);
    }

    /// <summary>A bell for a helmet: shoulders of bronze, a rim that stands out, a crown to hang it by.</summary>
    private static void Bell(MeshBuilder b, HeroLook look)
    {
        // It has to hold the bucket at full height: that ends at 0.56, the bell at 0.31 + 0.365 =
        // 0.675.
        b.Paint(look.Accent, 0.9f).At(0, 0.31f)
            .Lathe(12, (0.325f, 0), (0.34f, 0.03f), (0.285f, 0.1f), (0.25f, 0.22f), (0.19f, 0.32f), (0.07f, 0.36f), (0, 0.365f));
        // The bands must be wider than the bell where they lie: here 0.288 against about 0.282.
        b.Paint(look.Light, 0.7f).At(0, 0.42f).Lathe(12, (0.288f, 0), (0.275f, 0.04f));
        b.At(0, 0.53f).Lathe(12, (0.262f, 0), (0.245f, 0.03f));
        b.Paint(look.Accent, 0.9f).At(0, 0.74f).Ring(0.065f, 0.075f, 0.024f, 9, 5);
    }
}
