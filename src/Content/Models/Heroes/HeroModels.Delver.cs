/*
 * Makes the digger in three sets of colours. The short Digger wraps the recipe in a HeroModel,
 * which runs it when a figure is asked for and passes in the clothes; the long Digger then fills a
 * Biped and builds it. Its part functions draw what always shows, ask the clothes whether they
 * cover the rest, and draw the hero's own piece if not. LampHelmet is such a piece, while Pack is
 * drawn with any clothes.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class HeroModels
{
    public static HeroModel Delver { get; } = Digger("Delver", new("#e0902c", "#8a4f2c", "#f1dfb6", "#d8344a", "#ffa02e"));

    public static HeroModel DelverInMoss { get; } = Digger("Delver in moss", new("#6f9a3c", "#3f5f34", "#f1dfb6", "#ff9a3c", "#a9c45a")).OverArmour();

    public static HeroModel DelverInStars { get; } = Digger("Delver in stars", new("#3f4fa8", "#262c66", "#e8f0ff", "#ffd35a", "#7f95e8")).OverArmour();

    /// <summary>Helmet with a lamp, goggles, a beard, and an oversized pack.</summary>
    private static HeroModel Digger(string name, HeroLook look) => new(name, Measures.Delver, clothes => Digger(name, look, clothes));

    private static Figure Digger(string name, HeroLook look, Clothes clothes) => new Biped(name)
    {
        Hip = 0.44f,
        Torso = 0.5f,
        Shoulder = 0.31f,
        Arm = 0.2f,
        LegGap = 0.14f,
        Neck = 0.01f,
        Hips = b =>
        {
            // Trousers' top, belt, pouch and the two red rolls go together: clothes that cover the
            // hips replace them all.
            if (clothes.OnHips(b))
                return;
            b.Paint("#5f4a44").At(0, -0.08f).Lathe(9, 1, 0.86f, (0.29f, -0.07f), (0.3f, 0.04f), (0.26f, 0.15f));
            b.Paint(DarkLeather).At(0, 0.05f).Lathe(9, 1, 0.86f, (0.27f, -0.04f), (0.285f, 0), (0.27f, 0.04f));
            b.Paint(Gold, 0.8f).At(0, 0.05f, 0.235f).Box(0.12f, 0.09f, 0.03f, 0.015f);
            b.Paint(Leather).At(-0.23f, -0.03f, 0.1f, 0, -34).Box(0.13f, 0.14f, 0.09f, 0.03f);
            // Turned by 90 degrees to lie along z. The second roll has no Paint of its own and
            // takes this colour.
            b.Paint("#c44a3a").At(0.25f, -0.02f, 0.06f, 90).Lathe(6, (0.035f, -0.1f), (0.035f, 0.1f));
            b.At(0.24f, 0.05f, 0.06f, 90).Lathe(6, (0.035f, -0.1f), (0.035f, 0.1f));
        },
        Body = b =>
        {
            b.Paint(look.Main).At(0, 0.02f).Lathe(9, 1, 0.82f, (0.25f, 0), (0.275f, 0.14f), (0.3f, 0.31f), (0.25f, 0.42f), (0.13f, 0.48f));
            // Asked once, before the scarf, because two choices hang on it. Over armour the scarf
            // stays and grows by 1.3 to lie outside it; its knot, the shirt front and the straps
            // are left out.
            var isArmoured = clothes.OnBody(b);
            b.Paint(look.Accent).At(0, 0.44f, 0.02f, 8, scale: isArmoured ? 1.3f : 1)
                .Lathe(9, 1, 0.88f, (0.21f, -0.05f), (0.25f, 0), (0.19f, 0.055f));
            if (isArmoured)
                return;
            // The knot keeps the scarf's colour, so nothing that paints may come between the two.
            b.At(0, 0.35f, 0.245f, -16).Ridge(0.04f, (0, -0.06f), (0, 0.06f), (0, -0.12f), (0.12f, 0.07f), (-0.12f, 0.07f));
            b.Paint(look.Light).At(0, 0.24f, 0.2f, -8).Box(0.16f, 0.4f, 0.08f, 0.03f, 1.35f);
            b.Both(q => q.Paint(Leather).At(0.165f, 0.26f, 0.03f, 0, 0, -6).Box(0.075f, 0.46f, 0.49f, 0.03f));
        },
        Head = b =>
        {
            // Roundness stays set on the builder until it is changed, so it goes back to 0 before
            // the beard and the other shapes that follow.
            b.Roundness = 0.35f;
            b.Paint("#e8a87c").At(0, 0.235f, 0.02f).Ball(0.25f, 0.235f, 0.235f, 10, 6);
            b.Roundness = 0;
            // The head itself is drawn in any case; beard, mouth, nose and eyes are what a closed
            // helmet leaves out.
            if (!clothes.HidesFace)
            {
                b.Paint("#a8522c").At(0, 0.115f, 0.07f).Lathe(9, 1, 0.9f, (0.06f, -0.17f), (0.19f, -0.06f), (0.235f, 0.05f), (0.21f, 0.1f));
                b.Paint("#c4683a").At(0, 0.155f, 0.25f, 12).Box(0.2f, 0.06f, 0.06f, 0.02f, 0.7f);
                b.Paint("#e79b6c").At(0, 0.215f, 0.265f).Ball(0.055f, 0.05f, 0.05f, 7, 4);
                Biped.Eyes(b, 0.095f, 0.255f, 0.235f, 0.052f, 0.085f);
            }
            if (!clothes.OnHead(b))
                LampHelmet(b, look);
        },
        UpperArm = b =>
        {
            b.Paint(look.Light).At(0, -0.2f).Lathe(7, (0.08f, 0), (0.095f, 0.12f), (0.09f, 0.19f));
            if (!clothes.OnUpperArm(b))
                b.Paint(look.Main).At(0.015f, 0, 0, 0, 0, 12).Ball(0.13f, 0.115f, 0.13f, 8, 4);
        },
        Forearm = b =>
        {
            b.Paint(Leather).At(0, -0.16f).Lathe(7, (0.085f, 0), (0.11f, 0.11f), (0.09f, 0.16f));
            b.Paint(DarkLeather).At(0, -0.215f).Box(0.16f, 0.14f, 0.16f, 0.045f);
            clothes.OnForearm(b);
        },
        LeftHand = clothes.OnLeftHand,
        RightHand = clothes.OnRightHand,
        Leg = b =>
        {
            Biped.Trousers(b, "#5f4a44");
            // 0.44 repeats Hip, for the clothes and for his own boot alike, so that either reaches
            // the ground. Change all three together.
            if (!clothes.OnFoot(b, 0.44f))
                Biped.Boot(b, 0.44f, DarkLeather, look.Accent);
        },
        Back = b => Pack(b, look),
        Movements = Moves.Laden,
    }.Build();

    private static void LampHelmet(MeshBuilder b, HeroLook look)
    {
        b.Paint(look.Dark).At(0, 0.365f, 0).Lathe(10, 1, 1.02f, (0.262f, -0.03f), (0.268f, 0.03f));
        b.Both(q =>
        {
            q.Paint(Gold, 0.8f).At(0.095f, 0.375f, 0.24f, 74, 18).Lathe(8, (0.085f, 0), (0.075f, 0.05f));
            // The glass has the tilt of its frame and lies 0.045 further forward, or the gold
            // would cover it.
            q.Paint("#8fe0ff", 1, 0.4f).At(0.11f, 0.388f, 0.285f, 74, 18).Lathe(8, (0.06f, 0), (0.05f, 0.014f));
        });
        b.Paint(look.Rim, 0.5f).At(0, 0.41f, -0.01f, -5)
            .Lathe(11, 1, 1.05f, (0.32f, -0.01f), (0.325f, 0.015f), (0.262f, 0.05f), (0.235f, 0.14f), (0.14f, 0.22f), (0, 0.24f));
        b.Paint(look.Dark, 0.4f).At(0, 0.5f, -0.02f, -5).Box(0.16f, 0.32f, 0.54f, 0.03f, 0.8f, 0.42f);
        b.Paint(Iron, 0.6f).At(0, 0.52f, 0.2f, 66).Lathe(8, (0.085f, -0.02f), (0.1f, 0.07f));
        // It closes the mouth of the lamp above: 0.07 along an axis tilted by 66 degrees leads
        // from (0.52, 0.2) to about (0.55, 0.26) in y and z. Move or tilt both together.
        b.Paint("#fff0a0", 0, 1).At(0, 0.553f, 0.262f, 66).Lathe(8, (0.08f, 0), (0.06f, 0.022f));
    }

    /// <summary>Wider than himself: a bulging sack, a rolled blanket across it, a pick and a pan that hang from it.</summary>
    private static void Pack(MeshBuilder b, HeroLook look)
    {
        // Its back lies at -0.17 - 0.18 = -0.35. Straps, pocket and pick are placed just behind
        // that, so a deeper sack would swallow them.
        b.Paint(look.Main).At(0, -0.17f, -0.17f).Box(0.62f, 0.5f, 0.36f, 0.1f, 0.86f, 0.86f);
        b.Paint(look.Dark).At(0, 0.06f, -0.18f, -8).Box(0.6f, 0.13f, 0.39f, 0.05f);
        // Turned on its side, the roll runs from x -0.4 over its length of 0.8 to 0.4, and so
        // sticks out 0.09 beyond the sack at either end.
        b.Paint(look.Light).At(-0.4f, 0.2f, -0.15f, 0, 0, -90).Lathe(9, (0.1f, 0), (0.125f, 0.04f), (0.125f, 0.76f), (0.1f, 0.8f));
        // A radius of 0.132 against the blanket's 0.125 keeps the bands on the outside.
        b.Both(q => q.Paint(look.Accent).At(0.2f, 0.2f, -0.15f, 0, 0, -90).Lathe(9, (0.132f, 0), (0.132f, 0.07f)));
        b.Both(q => q.Paint(DarkLeather).At(0.17f, -0.13f, -0.355f).Box(0.06f, 0.36f, 0.03f, 0.01f));
        b.Paint(Teal).At(0, -0.17f, -0.37f).Box(0.2f, 0.2f, 0.04f, 0.02f);
        b.Paint(Wood).At().Tube(5, (0.26f, -0.5f, -0.39f, 0.026f), (-0.26f, 0.26f, -0.39f, 0.026f));
        // The head tapers to a point at both ends and passes x -0.26 at y 0.26, just where the
        // handle ends.
        b.Paint(Steel, 0.8f).At().Tube(5, (-0.46f, 0.1f, -0.39f, 0), (-0.35f, 0.23f, -0.39f, 0.042f), (-0.18f, 0.29f, -0.39f, 0.042f), (0, 0.23f, -0.39f, 0));
    }
}
