/*
 * Makes the household servants of the last dungeon and the dishes two of them carry. The servants
 * share one builder, which fills in a biped's measures and a drawing for each limb, then builds
 * it; they differ in colours, headgear, an optional thing before the chest and optional movements.
 * The headgear is drawn as part of the head, and the carried thing as part of the body, so they
 * move along. The dishes are figures of their own, and their bearers only offer a mount named
 * "front". Figures are made on first read and kept.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>
    /// Without the lid of a dish that he carries on the mount "front". He is as pale as dust, and warm: in blue he could not be told from the halls by night.
    /// </summary>
    public static Figure DustPage => field ??=
        Servant("Dust page", new("#f4dca8", "#8a5434", "#fffaf0", "#e8a04c", "#ffe9b8"), Wear.Cap).Mounting("front", "body", 0, 0.14f, 0.34f);

    public static Figure DishLid => field ??= Figure.Solid("Dish lid", b =>
    {
        // The quarter turn about x lays the dome's axis along z, so the lid bulges forward from
        // the mount to 0.3.
        b.Paint("#b9cbe6", 1).At(0, 0, 0, 90).Lathe(14, (0.42f, -0.02f), (0.4f, 0.07f), (0.3f, 0.2f), (0.14f, 0.28f), (0, 0.3f));
        b.Paint(Gold, 0.9f).At().Ring(0.42f, 0.42f, 0.035f, 14, 5);
        // No Paint here, so the knob keeps the gold of the ring. Its ball begins at 0.33 - 0.07 =
        // 0.26 and so sits firmly in the dome.
        b.At(0, 0, 0.33f).Ball(0.07f, 0.07f, 0.07f, 7, 4);
    });

    public static Figure Footman => field ??= Servant("Footman", new("#e2362e", "#8a1f2c", "#fff0dc", "#f5b93c", "#ffd45a"), Wear.Plume);

    /// <summary>
    /// The songbook is drawn into the body and not mounted, so it cannot be taken off as a dish
    /// can.
    /// </summary>
    public static Figure Cantor => field ??= Servant("Cantor", new("#9a4ee0", "#5a2a98", "#f6e8ff", "#f5b93c", "#ff9a3c"), Wear.Mitre, Songbook);

    public static Figure Halberd => field ??= Servant("Halberd", new("#4a78f0", "#2c3f94", "#eef2ff", "#4668d8", "#8fd8ff"), Wear.Helmet);

    /// <summary>He carries a fire also on his head, so that he is known from above.</summary>
    public static Figure Torchbearer => field ??= Servant("Torchbearer", new("#a4cf52", "#4a6e34", "#fff6d8", "#f5b93c", "#e0a8ff"), Wear.Brazier);

    /// <summary>Without the dish that he carries on the mount "front".</summary>
    public static Figure Dishwarden => field ??=
        Servant("Dishwarden", new("#8494ac", "#3c475c", "#e8f0fa", "#2fb48c", "#b8ffe0"), Wear.Pot).Mounting("front", "body", 0, 0.08f, 0.36f);

    /// <summary>Silver, as wide as a door, and polished daily. The dome in its middle is seen from above.</summary>
    public static Figure GreatDish => field ??= Figure.Solid("Great dish", b =>
    {
        b.Paint("#8fa6cc", 1).At(0, 0, 0, 90).Lathe(18, (0.5f, -0.03f), (0.62f, 0.02f), (0.6f, 0.05f), (0.42f, 0.03f));
        // The dome begins at the depth where the plate's inner edge ends, 0.03, so the two read as
        // one piece of silver.
        b.Paint("#b9cbe6", 1).At(0, 0, 0, 90).Lathe(18, (0.4f, 0.03f), (0.36f, 0.16f), (0.2f, 0.26f), (0, 0.29f));
        b.Paint(Gold, 0.9f).At(0, 0, 0.04f).Ring(0.61f, 0.61f, 0.035f, 18, 5);
        // Still gold from the line before; it runs along the joint between plate and dome.
        b.At(0, 0, 0.05f).Ring(0.39f, 0.39f, 0.022f, 16, 4);
        b.At(0, 0, 0.32f).Ball(0.06f, 0.06f, 0.06f, 7, 4);
    });

    /// <summary>
    /// The movements are passed by name because the carried thing before them is left out. The
    /// other servants get Moves.Biped.
    /// </summary>
    public static Figure Steward => field ??=
        Servant("Steward", new("#5a50a8", "#342c6c", "#f6eedc", "#f5b93c", "#ff5a6a"), Wear.Crown, movements: Moves.Steward);

    /// <summary>They are seen from above: what is on the head tells one trade from the next, and so does its colour.</summary>
    private enum Wear { Cap, Plume, Pot, Mitre, Helmet, Crown, Brazier }

    /// <summary>A ghostly servant: a coat, gloves, and two lights for a face.</summary>
    /// <param name="carry">What he has before his chest.</param>
    private static Figure Servant(string name, CreatureLook look, Wear wear, Action<MeshBuilder>? carry = null, Movements? movements = null) => new Biped(name)
    {
        Movements = movements ?? Moves.Biped,
        Hip = 0.5f,
        Torso = 0.52f,
        Shoulder = 0.27f,
        Arm = 0.215f,
        LegGap = 0.1f,
        Neck = 0,
        Hips = b =>
        {
            // The coat's skirt hangs from 0.2 below the hip to 0.08 above it, flattened to 0.85
            // from front to back, and so hides the tops of the legs.
            b.Paint(look.Main).At(0, -0.2f).Lathe(10, 1, 0.85f, (0.33f, 0), (0.31f, 0.06f), (0.23f, 0.28f));
            // The hem is 0.008 wider than the cloth, else it would vanish inside it.
            b.Paint(look.Accent, 0.5f).At(0, -0.205f).Lathe(10, 1, 0.85f, (0.338f, 0), (0.33f, 0.045f));
            b.Paint(look.Dark).At(0, -0.07f, 0.215f, 10).Box(0.13f, 0.3f, 0.05f, 0.015f, 0.8f);
        },
        Body = b =>
        {
            b.Paint(look.Main).At(0, 0.02f).Lathe(9, 1, 0.78f, (0.21f, 0), (0.215f, 0.13f), (0.27f, 0.34f), (0.22f, 0.45f), (0.1f, 0.5f));
            b.Paint(look.Light).At(0, 0.28f, 0.175f, -10).Ridge(0.07f, (0, -0.14f), (0, 0.14f), (0, -0.2f), (0.095f, 0.14f), (0, 0.2f), (-0.095f, 0.14f));
            // Three pairs of buttons at heights 0.12, 0.22 and 0.32. Each pair stands 0.012
            // further forward than the one below, since the chest widens upward.
            for (var i = 0; i < 3; i++)
                b.Both(q => q.Paint(look.Accent, 0.9f).At(0.12f, 0.12f + i * 0.1f, 0.165f + i * 0.012f).Ball(0.024f, 0.024f, 0.018f, 6, 3));
            b.Paint(look.Light).At(0, 0.47f, 0.01f).Lathe(9, 1, 0.85f, (0.19f, -0.035f), (0.215f, 0.01f), (0.13f, 0.04f));
            // Runs in the body's own space, so positions count from the bottom of the torso and
            // what is drawn leans with it. Null draws nothing.
            carry?.Invoke(b);
        },
        Head = b =>
        {
            b.Roundness = 0.25f;
            b.Paint("#241a3a").At(0, 0.24f, 0.01f).Ball(0.23f, 0.235f, 0.225f, 10, 6);
            b.Roundness = 0;
            b.Both(q => q.Paint(look.Glow, 0, 1).At(0.085f, 0.245f, 0.215f, 0, 14, -10).Ball(0.05f, 0.038f, 0.02f, 7, 4));
            // Comes after Roundness is back at 0, so the hats keep their edges.
            Hat(b, look, wear);
        },
        UpperArm = b =>
        {
            b.Paint(look.Accent, 0.6f).At(0.02f, 0.02f, 0, 0, 0, 14).Ball(0.12f, 0.08f, 0.12f, 8, 4);
            // The sleeve reaches down to -0.21, as long as Arm (0.215). A change of Arm needs a
            // change here, or a gap opens at the elbow.
            b.Paint(look.Main).At(0, -0.21f).Lathe(7, (0.075f, 0), (0.085f, 0.12f), (0.08f, 0.2f));
        },
        Forearm = b =>
        {
            b.Paint(look.Main).At(0, -0.13f).Lathe(8, (0.115f, 0), (0.1f, 0.06f), (0.07f, 0.14f));
            b.Paint(look.Light).At(0, -0.155f).Lathe(8, (0.09f, 0), (0.1f, 0.03f));
            b.Paint("#ffffff").At(0, -0.205f).Ball(0.072f, 0.075f, 0.078f, 7, 4);
        },
        Leg = b =>
        {
            b.Paint(look.Light).At(0, -0.37f).Lathe(7, (0.07f, 0), (0.085f, 0.16f), (0.08f, 0.36f));
            // The sole is at -0.445 - 0.055 = -0.5, which matches Hip = 0.5 and puts the shoe on
            // the ground.
            b.Paint(look.Dark, 0.5f).At(0, -0.445f, 0.045f).Box(0.15f, 0.11f, 0.29f, 0.04f, 0.9f, 0.7f);
            b.Paint(look.Accent, 0.9f).At(0, -0.4f, 0.13f).Box(0.07f, 0.04f, 0.04f, 0.01f);
        },
    }.Build();

    /// <summary>The murky flame of the last dungeon.</summary>
    internal static void Fire(MeshBuilder b, float x, float y, float z, float size)
    {
        b.Paint("#c46aff", 0, 1).At(x, y, z, 0, 0, 0, size).Lathe(7, (0.04f, 0), (0.16f, 0.12f), (0.1f, 0.28f), (0, 0.48f));
        // The step forward grows with size, as the shape does, so the pale core stands out of the
        // violet flame by the same proportion at any size. It shows from the front only.
        b.Paint("#fff0ff", 0, 1).At(x, y, z + 0.05f * size, 0, 0, 0, size).Lathe(6, (0.03f, 0), (0.11f, 0.1f), (0.07f, 0.2f), (0, 0.33f));
    }

    /// <summary>Open, so that its white pages are seen from above.</summary>
    private static void Songbook(MeshBuilder b)
    {
        b.Both(q =>
        {
            q.Paint(Gold, 0.7f).At(0.16f, 0.24f, 0.36f, 50, 0, 12).Box(0.34f, 0.42f, 0.04f, 0.01f);
            // Smaller than the cover all round, and shifted up and forward so that the paper
            // stands out about 0.015 on the upper side while the cover still hides it from below.
            q.Paint("#fffaf0", 0, 0.25f).At(0.155f, 0.27f, 0.38f, 50, 0, 12).Box(0.29f, 0.36f, 0.05f, 0.01f);
        });
    }

    private static void Hat(MeshBuilder b, CreatureLook look, Wear wear)
    {
        // Positions count from the head's mount, and the face is a ball from about 0 to 0.475, so
        // hats begin near 0.3 to 0.38 and are wider than its 0.23. A new Wear without a case here
        // would leave the head bare, with no error.
        switch (wear)
        {
            case Wear.Cap:
                b.Paint(look.Accent).At(0, 0.34f, -0.02f, -8).Lathe(9, (0.25f, 0), (0.27f, 0.08f), (0.17f, 0.18f), (0, 0.2f));
                b.Paint(look.Light).At(0, 0.335f, -0.02f, -8).Lathe(10, (0.26f, 0), (0.31f, 0.02f), (0.25f, 0.05f));
                break;
            case Wear.Plume:
                b.Paint(look.Dark).At(0, 0.34f, -0.02f, -6).Lathe(10, (0.25f, 0), (0.24f, 0.08f), (0.27f, 0.22f), (0, 0.23f));
                b.Paint(look.Accent, 0.8f).At(0, 0.34f, -0.02f, -6).Lathe(10, (0.27f, 0), (0.26f, 0.05f));
                // 90 degrees would lay the ring flat; 84 adds the same backward tilt of 6 as the
                // hat below it. The colour is still the accent.
                b.At(0, 0.555f, -0.04f, 84).Ring(0.26f, 0.26f, 0.03f, 12, 5);
                b.Paint("#fff2c8", 0, 0.2f).At()
                    .Tube(7, (0, 0.52f, 0.06f, 0.05f), (0, 0.76f, 0.07f, 0.11f), (0, 0.98f, -0.02f, 0.13f), (0, 1.08f, -0.2f, 0.1f), (0, 1.02f, -0.34f, 0.03f));
                break;
            case Wear.Pot:
                b.Paint("#5c6c88", 0.9f).At(0, 0.32f, -0.01f).Lathe(12, (0.29f, 0), (0.29f, 0.2f), (0.25f, 0.25f), (0, 0.26f));
                b.Paint(look.Light, 0.9f).At(0, 0.32f, -0.01f).Lathe(12, (0.33f, 0), (0.3f, 0.04f));
                b.Paint(look.Accent, 0.4f).At(0, 0.58f, -0.01f, 90).Ring(0.13f, 0.13f, 0.03f, 10, 5);
                // The handle runs from z = -0.27 to -0.55 and so starts inside the pot's wall, at
                // -0.3.
                b.Paint("#2c3448").At(0, 0.42f, -0.41f).Box(0.1f, 0.05f, 0.28f, 0.015f);
                break;
            case Wear.Mitre:
                b.Paint(look.Main).At(0, 0.36f, -0.01f, -6).Slab(0.3f, 0.06f, (-0.22f, 0), (0.22f, 0), (0.25f, 0.2f), (0, 0.5f), (-0.25f, 0.2f));
                b.Paint(look.Accent, 0.6f, 0.3f).At(0, 0.56f, 0.14f, -6)
                    .Ridge(0.05f, (0, -0.04f), (0, 0.06f), (0, -0.13f), (0.09f, 0), (0, 0.17f), (-0.09f, 0));
                b.Paint(look.Accent, 0.6f).At(0, 0.35f, -0.01f, -6).Lathe(10, (0.25f, 0), (0.255f, 0.06f));
                break;
            case Wear.Helmet:
                b.Paint(look.Accent, 0.8f).At(0, 0.3f, 0).Lathe(10, (0.262f, 0), (0.26f, 0.06f), (0.21f, 0.2f), (0.09f, 0.28f), (0, 0.3f));
                b.At(0, 0.31f, 0.01f).Lathe(10, (0.33f, 0), (0.27f, 0.03f));
                b.Paint("#e2413f").At(0, 0.5f, -0.02f).Slab(0.07f, 0.02f, (0, 0), (0, 0.12f), (0.01f, 0.2f), (-0.01f, 0.2f));
                // The crest's outline is drawn in the x-y plane; the quarter turn about y makes it
                // run from front to back.
                b.Group(0, 0.56f, -0.05f, 0, 90, 0, 1,
                    q => q.Paint("#e2413f").Slab(0.08f, 0.02f, (-0.24f, -0.14f), (-0.02f, 0), (0.16f, 0.02f), (0.02f, 0.16f), (-0.24f, 0.08f)));
                break;
            case Wear.Brazier:
                // The profile climbs outside to 0.2, then turns inward and down to 0.1, which
                // makes a hollow bowl. The fire starts at 0.5, just above that floor at 0.48.
                b.Paint("#4a3a5e", 0.6f).At(0, 0.38f, -0.01f).Lathe(9, (0.2f, 0), (0.24f, 0.05f), (0.34f, 0.2f), (0.3f, 0.2f), (0.18f, 0.1f));
                b.Paint(look.Accent, 0.9f).At(0, 0.575f, -0.01f, 90).Ring(0.325f, 0.325f, 0.035f, 12, 5);
                Fire(b, 0, 0.5f, -0.01f, 1.35f);
                break;
            case Wear.Crown:
                b.Paint("#fff6e6").At(0, 0.3f, -0.06f).Ball(0.262f, 0.2f, 0.24f, 10, 5);
                b.Paint(Gold, 0.9f).At(0, 0.42f, -0.03f).Lathe(10, (0.19f, 0), (0.2f, 0.09f));
                for (var i = 0; i < 5; i++)
                {
                    // The first spike points to the front, the others follow every 72 degrees. The
                    // shift of -0.03 in z keeps them centred on the band.
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
                    b.Paint(Gold, 0.9f).At(sin * 0.18f, 0.5f, cos * 0.18f - 0.03f).Lathe(5, (0.05f, 0), (0, 0.14f));
                    b.Paint(look.Glow, 0.6f, 0.7f).At(sin * 0.19f, 0.655f, cos * 0.19f - 0.03f).Ball(0.03f, 0.03f, 0.03f, 6, 4);
                }
                break;
        }
    }
}
