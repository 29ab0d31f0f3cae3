/*
 * Makes the hooded hero in four looks that share one recipe and differ in colours and in what is
 * carried on the back. The short Hooded keeps name, look and pack function for a HeroModel, which
 * calls the long Hooded with the clothes when a figure is needed. There the clothes decide between
 * hood and hair, and whether face, tunic, shoulders and boots are drawn. The Back function lays
 * the cape first and then calls the pack function, Lantern or Quiver, on the same mesh.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class HeroModels
{
    public static HeroModel Lamplighter { get; } = Hooded("Lamplighter", new("#2cc8b6", "#1a9490", "#fbeac4", "#ff8a40", "#46dcc8"), Lantern);

    public static HeroModel LamplighterInSoot { get; } =
        Hooded("Lamplighter in soot", new("#4d5575", "#2f3450", "#d9cdb8", "#ffb02e", "#6a75a0"), Lantern).OverArmour();

    public static HeroModel LamplighterInWhite { get; } =
        Hooded("Lamplighter in white", new("#fff4dc", "#2f3f94", "#dfe6ff", "#ffb52e", "#ffd35a", "#3a4fb4", HasLights: true), Lantern).OverArmour();

    /// <summary>The Lamplighter's skin with a bow.</summary>
    public static HeroModel Ranger { get; } = Hooded("Ranger", new("#2cc8b6", "#1a9490", "#fbeac4", "#ff8a40", "#46dcc8"), Quiver);

    /// <summary>A large hood, a scarf, a cape, and something to carry on it.</summary>
    private static HeroModel Hooded(string name, HeroLook look, Action<MeshBuilder, HeroLook> pack) =>
        new(name, Measures.Lamplighter, clothes => Hooded(name, look, pack, clothes));

    private static Figure Hooded(string name, HeroLook look, Action<MeshBuilder, HeroLook> pack, Clothes clothes)
    {
        return new Biped(name)
        {
            Hip = 0.5f,
            Torso = 0.5f,
            Shoulder = 0.275f,
            Arm = 0.205f,
            LegGap = 0.125f,
            Neck = 0,
            Hips = b =>
            {
                if (clothes.OnHips(b))
                    return;
                // Without lights the condition fails at once and no lamp is drawn. The oval of
                // 0.305 by 0.245 follows the skirt, which is flattened by 0.8 and 0.3 wide near
                // its hem.
                for (var i = 0; look.HasLights && i < 11; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 11);
                    LittleLamp(b, i, new(cos * 0.305f, -0.125f, sin * 0.245f));
                }
                b.Paint(look.Dark).At(0, -0.1f).Lathe(9, 1, 0.8f, (0.3f, -0.06f), (0.275f, 0.04f), (0.225f, 0.16f));
                b.Paint(Leather).At(0, 0.045f).Lathe(9, 1, 0.8f, (0.235f, -0.035f), (0.245f, 0), (0.235f, 0.035f));
                b.Paint(Gold, 0.8f).At(0, 0.045f, 0.195f).Box(0.1f, 0.085f, 0.03f, 0.015f);
                b.Paint(DarkLeather).At(0.2f, -0.02f, 0.08f, 0, 20, 8).Box(0.09f, 0.12f, 0.1f, 0.025f);
            },
            Body = b =>
            {
                b.Paint(look.Light).At(0, 0.02f).Lathe(9, 1, 0.74f, (0.215f, 0), (0.235f, 0.14f), (0.265f, 0.32f), (0.235f, 0.42f), (0.12f, 0.49f));
                b.Paint(look.Accent).At(0, 0.455f, 0.01f, 8).Lathe(9, 1, 0.85f, (0.2f, -0.055f), (0.235f, 0), (0.185f, 0.06f));
                // This comes before the question about armour, so the lowered hood shows over
                // armour too. It goes by HasHat, while the head goes by the answer of OnHead; the
                // two have to agree, or he would have two hoods or none.
                if (clothes.HasHat)
                    LoweredHood(b, look);
                if (clothes.OnBody(b))
                    return;
                b.Paint(look.Accent).At(0.11f, 0.37f, 0.2f, -14, 0, 12).Box(0.11f, 0.2f, 0.035f, 0.015f, 1.3f);
                b.Paint(look.Dark).At(0, 0.03f).Lathe(9, 1.03f, 0.78f, (0.222f, 0), (0.235f, 0.1f), (0.215f, 0.16f));
                b.Paint(Leather).At(0, 0.25f, 0, 0, 0, 38).Lathe(9, 1, 0.8f, (0.268f, -0.03f), (0.272f, 0.03f));
            },
            Head = b =>
            {
                // The call offers the mesh to the hat. If there is one, hair fills the space below
                // it; if not, he wears his own hood.
                if (clothes.OnHead(b))
                    Hair(b);
                else
                    Hood(b, look);
                if (!clothes.HidesFace)
                    Face(b);
            },
            UpperArm = b =>
            {
                b.Paint(look.Light).At(0, -0.205f).Lathe(7, (0.068f, 0), (0.082f, 0.12f), (0.085f, 0.2f));
                if (!clothes.OnUpperArm(b))
                    b.Paint(look.Main).At(0.01f, 0, 0, 0, 0, 12).Ball(0.115f, 0.1f, 0.115f, 8, 4);
            },
            Forearm = b =>
            {
                b.Paint(Leather).At(0, -0.17f).Lathe(7, (0.066f, 0), (0.088f, 0.12f), (0.082f, 0.16f));
                b.Paint(Gold, 0.6f).At(0, -0.055f).Lathe(7, (0.09f, -0.014f), (0.09f, 0.014f));
                b.Paint("#f4bd90").At(0, -0.215f).Ball(0.072f, 0.075f, 0.078f, 7, 4);
                clothes.OnForearm(b);
            },
            LeftHand = clothes.OnLeftHand,
            RightHand = clothes.OnRightHand,
            Leg = b =>
            {
                Biped.Trousers(b, "#6a5140");
                if (!clothes.OnFoot(b, 0.5f))
                    Biped.Boot(b, 0.5f, Leather, "#b9794a");
            },
            Back = b =>
            {
                // The cape as a surface: u runs across, v down, and a from -1 to 1 between the
                // side edges. Half the width grows from 0.235 to 0.4. The cosine makes four folds,
                // as 25.1 is about four full turns; with eight columns, each edge between them
                // falls on a crest or a hollow in turn. Another number of columns needs another
                // factor, or the folds blur.
                Vector3 P(float u, float v)
                {
                    float w = 0.235f + v * 0.165f, a = (u - 0.5f) * 2;
                    return new(a * w, -v * 0.74f + MathF.Abs(a) * 0.03f * v,
                        -0.05f - v * 0.2f - (1 - a * a) * 0.07f + MathF.Cos(u * 25.1f) * 0.034f * v);
                }
                // The cloth stops at v 0.92 and the gold hem goes on from there, with the same
                // eight columns so that the folds meet. A look without a Cape gets teal with dark
                // teal; one with a Cape is paired with its own Dark.
                b.Paint(look.Cape ?? Teal).Cloth(8, 3, (u, v) => P(u, v * 0.92f), look.Cape is null ? DarkTeal : look.Dark, 0.02f);
                b.Paint(Gold, 0.4f).Cloth(8, 1, (u, v) => P(u, 0.92f + v * 0.08f), Gold, 0.028f);
                b.Paint(look.Accent).Cloth(2, 4, (u, v) => new Vector3(-0.16f + (u - 0.5f) * (0.11f + v * 0.03f) - v * 0.05f, -v * 0.46f + 0.03f,
                    -0.155f - v * 0.15f + MathF.Sin(v * 7) * 0.025f), look.Accent, 0.03f);
                // Two rows of seven: lamps 0 to 6 near the hem at v 0.86, 7 to 13 at 0.5, each in
                // the middle of its seventh of the width. P puts them on the cloth wherever it
                // hangs, and 0.03 less in z brings them out behind it.
                for (var i = 0; look.HasLights && i < 14; i++)
                    LittleLamp(b, i, P((i % 7 + 0.5f) / 7, i < 7 ? 0.86f : 0.5f) - new Vector3(0, 0, 0.03f));
                pack(b, look);
            },
        }.Build();
    }

    /// <summary>
    /// Colours repeat every three numbers. In the ring of 11 the last lamp gets colour 1 and the
    /// first colour 0, so no two neighbours match; seven to a row shifts the colours between the
    /// cape's rows as well.
    /// </summary>
    private static void LittleLamp(MeshBuilder b, int number, Vector3 at) =>
        b.Paint((number % 3) switch { 0 => "#ffd35a", 1 => "#ff8a5c", _ => "#7ff0dc" }, 0.3f, 0.95f).At(at.X, at.Y, at.Z).Ball(0.032f, 0.038f, 0.032f, 6, 4);

    private static void Hood(MeshBuilder b, HeroLook look)
    {
        b.Roundness = 0.35f;
        b.Paint(look.Main).At(0, 0.275f, -0.035f).Ball(0.305f, 0.31f, 0.295f, 10, 6);
        // The tip is a chain of pieces: this cone ends near y 0.61, z -0.44, where the next
        // begins, and that one ends close to the gold ball. A change of tilt or length here moves
        // the joint, and the ring that covers it must follow.
        b.At(0, 0.49f, -0.17f, -66).Lathe(8, (0.21f, 0), (0.135f, 0.15f), (0.06f, 0.3f));
        b.At(0, 0.6f, -0.44f, -112).Lathe(7, (0.062f, 0), (0.035f, 0.12f), (0, 0.2f));
        b.Paint(Gold, 0.4f).At(0, 0.605f, -0.43f, -70).Lathe(7, (0.075f, -0.02f), (0.07f, 0.025f));
        b.At(0, 0.5f, -0.64f).Ball(0.045f, 0.045f, 0.045f, 6, 4);
        b.Paint(look.Dark).At().Tube(4, (0, 0.575f, 0.03f, 0.012f), (0, 0.595f, -0.1f, 0.026f), (0, 0.62f, -0.3f, 0.02f));
        b.Roundness = 0;
        b.Paint(look.Rim).At(0, 0.245f, 0.168f, -4).Ring(0.224f, 0.224f, 0.036f, 14, 5);
        b.Warp(p =>
        {
            // Raises the front of the hood to a peak. t grows from y 0.3 to 0.5, n falls from 1 in
            // the middle to 0 at x 0.17, and k also needs z above -0.02. So (0, 0.5, 0.1) goes to
            // (0, 0.585, 0.135), while points at the back stay. The sides of the front are drawn
            // in by up to 12 percent.
            float t = Math.Clamp((p.Y - 0.3f) / 0.2f, 0, 1), n = Math.Max(0, 1 - MathF.Abs(p.X) / 0.17f),
                k = Math.Clamp((p.Z + 0.02f) / 0.12f, 0, 1) * t * n;
            return new(p.X * (1 - 0.12f * t * Math.Clamp(p.Z * 6, 0, 1)), p.Y + 0.085f * k, p.Z + 0.035f * k);
        });
    }

    /// <summary>It hangs on his back while he wears something else.</summary>
    private static void LoweredHood(MeshBuilder b, HeroLook look)
    {
        b.Paint(look.Main).At(0, 0.43f, -0.15f, -24).Lathe(9, 1, 0.72f, (0.1f, -0.12f), (0.21f, -0.03f), (0.24f, 0.05f), (0.17f, 0.08f));
        // Same place and tilt as the hood, with a radius of 0.245 against 0.24, so the rim lies
        // just outside it.
        b.Paint(look.Rim).At(0, 0.43f, -0.15f, -24).Lathe(9, 1, 0.72f, (0.245f, 0.035f), (0.245f, 0.075f));
    }

    /// <summary>Seen under a hat.</summary>
    private static void Hair(MeshBuilder b)
    {
        b.Roundness = 0.35f;
        b.Paint("#d9652a").At(0, 0.25f, -0.015f).Ball(0.262f, 0.245f, 0.25f, 10, 6);
        b.Roundness = 0;
    }

    private static void Face(MeshBuilder b)
    {
        b.Roundness = 0.35f;
        // The front comes to 0.30, ahead of the hood at 0.26 and the hair at 0.235, so the face
        // shows under either.
        b.Paint("#f4bd90").At(0, 0.235f, 0.075f).Ball(0.232f, 0.222f, 0.225f, 10, 6);
        b.Roundness = 0;
        b.Paint("#e0702c").At(0, 0.4f, 0.235f, 30, 0, 8).Box(0.24f, 0.075f, 0.1f, 0.03f, 0.7f);
        // The loose lock takes its colour from the fringe above.
        b.At(0.075f, 0.365f, 0.27f, 20, 0, -24).Box(0.12f, 0.08f, 0.05f, 0.02f, 0.6f);
        Biped.Eyes(b, 0.09f, 0.228f, 0.283f, 0.058f, 0.105f);
        b.Paint("#e79b6c").At(0, 0.165f, 0.305f).Box(0.05f, 0.04f, 0.04f, 0.015f);
        b.Both(q =>
        {
            q.Paint("#c4602a").At(0.092f, 0.308f, 0.281f, -8, 12, -10).Box(0.085f, 0.024f, 0.03f, 0.008f);
            q.Paint("#f79a80").At(0.148f, 0.155f, 0.247f, 4, 32).Box(0.06f, 0.034f, 0.02f, 0.012f);
            q.Paint("#a8503a").At(0.02f, 0.115f, 0.283f, 8, 4, 22).Box(0.038f, 0.014f, 0.016f, 0.003f);
        });
    }

    private static void Quiver(MeshBuilder b, HeroLook look)
    {
        // Places inside count from the group, so arrows and bands lean with the quiver.
        b.Group(0.05f, -0.12f, -0.17f, 12, 0, -24, 1, q =>
        {
            q.Paint(DarkLeather).At(0, -0.24f).Lathe(7, (0.075f, 0), (0.085f, 0.1f), (0.098f, 0.46f));
            q.Paint(Gold, 0.5f).At(0, 0.18f).Lathe(7, (0.104f, 0), (0.104f, 0.04f));
            q.Paint(Leather).At(0, -0.08f).Lathe(7, (0.094f, 0), (0.096f, 0.05f));
            for (var i = 0; i < 4; i++)
            {
                // i % 2 picks the side and i / 2, a whole number, the row: arrows 0 to 3 stand at
                // the corners of a square, 0.0375 from the middle each way. That is 0.053 across
                // the corner, well inside the mouth of 0.098.
                float x = (i % 2 - 0.5f) * 0.075f, z = (i / 2 - 0.5f) * 0.075f;
                q.Paint(PaleWood).At(x, 0.2f, z).Lathe(4, (0.01f, 0), (0.01f, 0.12f));
                q.Paint(i % 2 == 0 ? "#fff2d8" : look.Accent).At(x, 0.33f, z, 0, i * 50)
                    .Ridge(0.035f, (0, -0.05f), (0, 0.05f), (-0.045f, -0.06f), (0.045f, -0.06f), (0.045f, 0.05f), (0, 0.08f), (-0.045f, 0.05f));
            }
        });
    }

    /// <summary>A lamp on a short pole: the brightest spot of the hero from above.</summary>
    private static void Lantern(MeshBuilder b, HeroLook look) => b.Group(0.12f, -0.1f, -0.19f, 10, 0, -16, 1, q =>
    {
        q.Paint(Wood).At().Tube(5, (0, -0.3f, 0, 0.026f), (0, 0.28f, 0, 0.026f), (0.03f, 0.42f, -0.02f, 0.024f), (0.13f, 0.46f, -0.04f, 0.018f));
        q.Paint(Gold, 0.7f).At(0, 0.02f).Lathe(6, (0.036f, 0), (0.036f, 0.05f));
        // Roof, glass and base share x 0.14, z -0.04 and a tilt of 16 degrees, at the end of the
        // bent pole. Move them together, and the bars below with them.
        q.Paint(Iron, 0.6f).At(0.14f, 0.36f, -0.04f, 0, 0, 16).Lathe(7, (0.04f, 0.04f), (0.085f, 0), (0.09f, 0.02f), (0.02f, 0.08f));
        q.Paint("#ffc44a", 0.3f, 0.95f).At(0.14f, 0.205f, -0.04f, 0, 0, 16).Lathe(7, (0.055f, 0), (0.078f, 0.07f), (0.07f, 0.16f));
        q.Paint(Iron, 0.6f).At(0.14f, 0.18f, -0.04f, 0, 0, 16).Lathe(7, (0.05f, -0.02f), (0.08f, 0), (0.07f, 0.03f));
        for (var i = 0; i < 4; i++)
        {
            // Four bars a quarter turn apart, at 0.078 from the middle: the glass at its widest,
            // so they lie against it.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2);
            q.Paint(Iron, 0.5f).At(0.14f + cos * 0.078f, 0.2f, -0.04f + sin * 0.078f, 0, 0, 16).Lathe(4, (0.012f, 0), (0.012f, 0.17f));
        }
    });
}
