/*
 * Builds the people of the street, a cat and a loose hammer, each made when its property is first
 * read and kept for later reads. The people go through Dressed, which gives Biped one set of
 * measures and a lambda for each part of the body, then calls Build. What tells them apart comes
 * in two callbacks: head runs last in the head's lambda and front last in the body's, each in that
 * part's own space. The cat is put together from named parts instead. Paint and roundness last on
 * the builder until set again, so the order of calls counts.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>Those who live before the gate. All are cut from one pattern; heads, aprons and coats tell them apart.</summary>
internal static class TownspeopleModels
{
    public static Figure Smith => field ??= Dressed("Smith", new("#6a4a5a", "#4a3444", "#c98a62", "#e2413f", Iron), Moves.Hammering, isStout: true, head: b =>
    {
        b.Paint("#7a3a2a").At(0, 0.1f, 0.09f).Lathe(9, 1, 0.85f, (0.05f, -0.26f), (0.2f, -0.12f), (0.235f, 0.03f), (0.2f, 0.1f));
        // The moustache sets no paint and so gets the beard's brown; it has to stay between the
        // beard and the red headband.
        b.At(0, 0.155f, 0.25f, 10).Box(0.24f, 0.07f, 0.06f, 0.02f, 0.7f);
        b.Paint("#e2413f").At(0, 0.36f, 0.01f, -6).Lathe(10, 1, 1, (0.236f, -0.03f), (0.24f, 0.035f));
        b.Both(q => q.Paint("#7a3a2a").At(0.1f, 0.325f, 0.235f, 0, 14, -14).Box(0.11f, 0.035f, 0.04f, 0.01f));
    }, front: b =>
    {
        // The apron is two boxes, so that it can bend at the waist: the bib leans back by 5
        // degrees and the skirt out by 4. They overlap from -0.05 to 0.05, which hides the joint.
        // Both belong to the body, so the skirt moves with the chest and not with the legs.
        b.Paint(Leather).At(0, 0.16f, 0.235f, -5).Box(0.34f, 0.42f, 0.05f, 0.02f, 0.75f);
        b.At(0, -0.12f, 0.27f, 4).Box(0.44f, 0.34f, 0.04f, 0.02f, 0.85f);
        b.Paint(DarkLeather).At(0, 0.03f, 0.285f).Box(0.22f, 0.1f, 0.03f, 0.01f);
        b.Paint(Iron, 0.5f).At(0.05f, 0.09f, 0.3f, 0, 0, 12).Box(0.03f, 0.14f, 0.02f, 0.005f);
    });

    public static Figure Trader => field ??= Dressed("Trader", new("#8a3f9a", "#4f2f6a", "#f1dfb6", "#ffb02e", "#c46ad0"), Moves.Offering, head: b =>
    {
        // The hair is a ball of nearly the head's size, set back: its front is at z 0.185 and the
        // face's at 0.255, so it shows at the top, sides and back but leaves the face free.
        b.Paint("#5a3a2c").At(0, 0.27f, -0.05f).Ball(0.262f, 0.22f, 0.235f, 10, 6);
        b.Both(q => q.At(0.07f, 0.15f, 0.262f, 0, 12, -20).Box(0.12f, 0.035f, 0.04f, 0.015f, 0.5f));
        b.Both(q => q.At(0.1f, 0.325f, 0.24f, 0, 14, -8).Box(0.1f, 0.025f, 0.03f, 0.01f));
        b.Paint("#6a34a0").At(0, 0.37f, 0, -6).Lathe(12, (0.4f, 0), (0.4f, 0.03f), (0.25f, 0.05f), (0.21f, 0.22f), (0.13f, 0.28f), (0, 0.29f));
        // The band has the hat's tilt of -6 and starts at 0.42, where the hat is 0.25 wide in
        // radius. Its own 0.252 keeps it just outside; change hat and band together.
        b.Paint("#ffb02e", 0.4f).At(0, 0.42f, 0, -6).Lathe(12, (0.252f, 0), (0.243f, 0.06f));
        b.Paint("#ff6a4a").At(0.2f, 0.5f, -0.02f, 0, 0, -24)
            .Ridge(0.04f, (0, -0.1f), (0, 0.16f), (-0.05f, -0.1f), (0.05f, -0.1f), (0.07f, 0.1f), (0, 0.24f), (-0.05f, 0.1f));
    }, front: b =>
    {
        b.Paint("#f1dfb6").At(0, 0.22f, 0.215f, -6).Box(0.16f, 0.42f, 0.06f, 0.02f, 1.4f);
        // The buttons move back by 0.006 as they go up, because the shirt front under them leans
        // back.
        for (var i = 0; i < 3; i++)
            b.Paint(Gold, 0.8f).At(0, 0.1f + i * 0.11f, 0.252f - i * 0.006f).Ball(0.022f, 0.022f, 0.015f, 6, 3);
        b.Paint(DarkLeather).At(0.2f, -0.02f, 0.17f, 0, 30).Lathe(8, (0.04f, -0.1f), (0.085f, -0.06f), (0.08f, 0.02f), (0.04f, 0.06f));
    });

    /// <summary>He has kept the guild's lamps for longer than anybody.</summary>
    public static Figure OldLamplighter => field ??= Dressed("Old lamplighter", new(DarkTeal, "#0f5a5c", "#d8cdb0", Gold, Teal), Moves.Leaning, head: b =>
    {
        b.Paint("#f4efe4").At(0, 0.09f, 0.1f).Lathe(9, 1, 0.7f, (0, -0.46f), (0.12f, -0.3f), (0.2f, -0.1f), (0.225f, 0.04f), (0.19f, 0.1f));
        b.Both(q => q.At(0.075f, 0.155f, 0.262f, 0, 10, -16).Box(0.14f, 0.055f, 0.05f, 0.02f, 0.5f));
        b.Both(q => q.At(0.1f, 0.335f, 0.235f, 0, 14, 12).Box(0.12f, 0.045f, 0.05f, 0.015f));
        b.Paint(Teal).At(0, 0.34f, -0.02f, -8).Lathe(10, (0.29f, 0), (0.285f, 0.05f), (0.22f, 0.2f), (0.1f, 0.42f), (0.03f, 0.58f), (0, 0.6f));
        b.Paint(Gold, 0.5f).At(0, 0.35f, -0.02f, -8).Lathe(10, (0.298f, 0), (0.295f, 0.05f));
        // Sits on the tip of the hat: 0.6 along an axis tilted by -8 from (0.34, -0.02) comes to
        // about y 0.93 and z -0.10. A longer or more tilted hat needs a new place here.
        b.Paint("#ffc44a", 0, 0.9f).At(0, 0.92f, -0.12f).Ball(0.055f, 0.055f, 0.055f, 7, 4);
    }, front: b =>
    {
        b.Paint("#0f5a5c").At(0, -0.16f, 0).Lathe(9, 1, 0.9f, (0.33f, -0.12f), (0.3f, 0.04f), (0.25f, 0.18f));
        // The hem goes round the robe's lower edge, which is at -0.16 - 0.12 = -0.28, and is 0.005
        // wider there so that it is not hidden.
        b.Paint(Gold, 0.4f).At(0, -0.28f, 0).Lathe(9, 1, 0.9f, (0.335f, -0.02f), (0.335f, 0.025f));
    }).With("staff", "", -0.44f, 0.6f, 0.14f, b => b.Stand(WeaponModels.LampStaff, 0, 0, 90));

    /// <summary>Placed at two thirds of the others' size.</summary>
    public static Figure Child => field ??= Dressed("Child", new("#f0b02e", "#b87a20", "#fff2d0", "#e2413f", "#ffd35a"), Moves.Hopping, head: b =>
    {
        b.Paint("#b8522c").At(0, 0.27f, -0.03f).Ball(0.272f, 0.245f, 0.25f, 10, 6);
        // The fringe and the two bunches of hair have no paint of their own and take the hair's
        // colour; the red bands come last because they change it.
        b.At(0, 0.42f, 0.17f, 40).Box(0.3f, 0.07f, 0.14f, 0.03f, 0.7f);
        b.Both(q => q.At(0.29f, 0.3f, -0.04f).Ball(0.09f, 0.12f, 0.09f, 8, 5));
        b.Both(q => q.Paint("#e2413f").At(0.255f, 0.33f, -0.03f, 0, 0, 60).Lathe(7, (0.055f, -0.025f), (0.055f, 0.025f)));
    }, front: b =>
    {
        b.Paint("#e2413f").At(0, 0.43f, 0.02f, 8).Lathe(9, 1, 0.88f, (0.2f, -0.05f), (0.24f, 0), (0.18f, 0.055f));
        // The loose end of the scarf, still in the red set for the part round the neck.
        b.At(0.1f, 0.33f, 0.22f, -12, 0, 10).Box(0.1f, 0.2f, 0.035f, 0.015f, 1.2f);
    });

    /// <summary>One of those who come out of their houses once there is light in the street.</summary>
    public static Figure Baker => field ??= Dressed("Baker", new("#5f8fc4", "#3d5f8a", "#fff8ea", "#ff8a6a", "#8fb8e0"), Moves.Chatting, head: b =>
    {
        b.Paint("#8a5a34").At(0, 0.26f, -0.04f).Ball(0.262f, 0.235f, 0.245f, 10, 6);
        b.Paint("#fff8ea").At(0, 0.4f, -0.01f, -6).Lathe(10, (0.245f, 0), (0.24f, 0.09f), (0.3f, 0.16f), (0.28f, 0.25f), (0.14f, 0.3f), (0, 0.31f));
    }, front: b =>
    {
        b.Paint("#fff8ea").At(0, 0.14f, 0.235f, -5).Box(0.3f, 0.36f, 0.04f, 0.02f, 0.75f);
        // As with the smith's apron, the skirt overlaps the bib and leans the other way, and takes
        // its paint from the bib.
        b.At(0, -0.12f, 0.27f, 4).Box(0.42f, 0.34f, 0.04f, 0.02f, 0.85f);
    });

    public static Figure Miner => field ??= Dressed("Miner", new("#8a7a5a", "#5f4a44", "#d8c49a", "#d8344a", "#ffa02e"), Moves.Chatting, head: b =>
    {
        b.Paint("#4a3a34").At(0, 0.12f, 0.06f).Lathe(9, 1, 0.9f, (0.1f, -0.1f), (0.215f, -0.02f), (0.23f, 0.07f));
        b.Paint("#ffa02e", 0.5f).At(0, 0.37f, -0.01f, -5).Lathe(11, (0.33f, 0), (0.26f, 0.05f), (0.22f, 0.16f), (0.1f, 0.23f), (0, 0.24f));
        // The lathe's axis points up until turned; 66 degrees about x bring it forward, so the
        // lamp shines ahead and a little upwards.
        b.Paint("#fff0a0", 0, 1).At(0, 0.49f, 0.23f, 66).Lathe(8, (0.085f, 0), (0.06f, 0.022f));
    }, front: b => b.Both(q => q.Paint(Leather).At(0.15f, 0.24f, 0.03f, 0, 0, -6).Box(0.07f, 0.46f, 0.48f, 0.03f)));

    public static Figure Hammer => field ??= Figure.Solid("Hammer", b =>
    {
        // The handle runs from -0.1 to 0.4, which leaves the origin a little above its lower end,
        // and the head is centred on its top. The hammer leaning on the anvil is drawn separately,
        // so a change here does not reach it.
        b.Paint(PaleWood).At(0, -0.1f).Lathe(6, (0.028f, 0), (0.034f, 0.5f));
        b.Paint(Steel, 0.5f).At(0, 0.4f, 0.02f).Box(0.15f, 0.15f, 0.3f, 0.025f);
    });

    /// <summary>
    /// Head and tail name the body as the part they hang on, so their places count from the body's
    /// origin: the head sits at 0.33, just below the body's top at 0.38.
    /// </summary>
    public static Figure Cat => field ??= new Figure("Cat") { Movements = Moves.Purring }
        .With("body", "", 0, 0, 0, b =>
        {
            b.Roundness = 0.35f;
            b.Paint("#3a3048").At(0, 0.02f, -0.02f).Lathe(9, 0.9f, 1.1f, (0.15f, 0), (0.17f, 0.08f), (0.13f, 0.22f), (0.085f, 0.33f), (0, 0.36f));
            b.Both(q => q.Paint("#fff2e0").At(0.055f, 0.03f, 0.16f).Ball(0.045f, 0.035f, 0.06f, 6, 4));
            b.Paint("#fff2e0").At(0, 0.21f, 0.09f, -14).Ball(0.06f, 0.09f, 0.04f, 7, 4);
        })
        .With("head", "body", 0, 0.33f, 0.04f, b =>
        {
            b.Roundness = 0.35f;
            b.Paint("#3a3048").At(0, 0.09f, 0.02f).Ball(0.15f, 0.125f, 0.13f, 9, 5);
            // Switched off after the skull so that the four-sided ears keep their hard edges. The
            // ears also rely on the fur colour set before it, so they must come before the eyes.
            b.Roundness = 0;
            b.Both(q => q.At(0.085f, 0.19f, 0.01f, 0, 0, -16).Lathe(4, (0.055f, -0.02f), (0, 0.1f)));
            b.Both(q => q.Paint("#ffd35a", 0.4f, 0.7f).At(0.058f, 0.1f, 0.135f, 0, 20).Box(0.045f, 0.05f, 0.02f, 0.01f));
            // The pupil reaches z 0.153 and the eye 0.145, with the same turn of 20 degrees, so
            // the pupil stays visible as a slit on the eye.
            b.Both(q => q.Paint(Dark).At(0.06f, 0.1f, 0.147f, 0, 20).Box(0.012f, 0.044f, 0.012f, 0.002f));
            b.Paint("#fff2e0").At(0, 0.045f, 0.13f).Ball(0.055f, 0.035f, 0.03f, 7, 4);
            b.Paint("#ff9a8a").At(0, 0.065f, 0.16f).Ball(0.016f, 0.012f, 0.012f, 5, 3);
        })
        .With("tail", "body", 0.06f, 0.05f, -0.14f, b => b.Paint("#3a3048")
            .Tube(6, (0, 0, 0, 0.035f), (0.12f, 0, -0.04f, 0.036f), (0.22f, 0.08f, -0.02f, 0.034f), (0.25f, 0.22f, 0, 0.03f), (0.22f, 0.3f, 0.02f, 0.018f)));

    /// <param name="look">The light colour is that of the bare arms of whoever is stout, and of the other's sleeves.</param>
    private static Figure Dressed(
        string name, HeroLook look, Movements movements, Action<MeshBuilder> head, Action<MeshBuilder> front, bool isStout = false)
    {
        const string skin = "#f0b48a";
        // Widens hips, belt, coat and shoulders together, so that the arms do not sink into a
        // stout body. Arms, legs and head keep their size. For the smith the shoulder goes from
        // 0.275 to about 0.31.
        var girth = isStout ? 1.14f : 1;
        return new Biped(name)
        {
            Hip = 0.44f,
            Torso = 0.5f,
            Shoulder = 0.275f * girth,
            Arm = 0.2f,
            LegGap = 0.13f,
            Neck = 0.01f,
            Hips = b =>
            {
                b.Paint(look.Dark).At(0, -0.1f).Lathe(9, girth, 0.84f * girth, (0.265f, -0.06f), (0.26f, 0.05f), (0.235f, 0.17f));
                // The belt is 0.243 to 0.25 in radius, where the trousers narrow towards 0.235, so
                // it stands out from them at either girth.
                b.Paint(DarkLeather).At(0, 0.05f).Lathe(9, girth, 0.84f * girth, (0.243f, -0.03f), (0.25f, 0), (0.243f, 0.03f));
            },
            Body = b =>
            {
                b.Paint(look.Main).At(0, 0.02f)
                    .Lathe(9, girth, 0.8f * girth, (0.235f, 0), (0.255f, 0.14f), (0.275f, 0.31f), (0.235f, 0.42f), (0.12f, 0.48f));
                // Runs after the coat and in the same space. It is not given the girth, so pieces
                // passed in must be placed for the figure they belong to. They should begin with a
                // Paint, or they come out in the coat's colour.
                front(b);
            },
            Head = b =>
            {
                b.Roundness = 0.35f;
                b.Paint(skin).At(0, 0.235f, 0.02f).Ball(0.248f, 0.24f, 0.235f, 10, 6);
                // Only the skull is rounded. Setting this back to 0 also covers the callback
                // below, so hair, beards and hats begin without rounding.
                b.Roundness = 0;
                b.Paint("#e79b6c").At(0, 0.21f, 0.265f).Ball(0.045f, 0.042f, 0.045f, 7, 4);
                b.Both(q => q.Paint("#f79a80").At(0.15f, 0.175f, 0.205f, 4, 36).Box(0.06f, 0.034f, 0.02f, 0.012f));
                Biped.Eyes(b, 0.095f, 0.26f, 0.236f, 0.05f, 0.085f);
                // Comes after the face, so the paint left over is whatever the eyes used last; a
                // head callback has to start with its own Paint.
                head(b);
            },
            UpperArm = b =>
            {
                b.Paint(look.Main).At(0.015f, 0, 0, 0, 0, 12).Ball(0.12f, 0.105f, 0.12f, 8, 4);
                // The sleeve goes down to -0.2, the same length as Arm; change the two together or
                // the elbow opens.
                b.Paint(isStout ? skin : look.Main).At(0, -0.2f).Lathe(7, (0.076f, 0), (0.09f, 0.12f), (0.085f, 0.19f));
            },
            Forearm = b =>
            {
                // The stout have bare arms, in the skin colour from the shoulder down, and their
                // look's light colour is not read. For the others the upper arm has the coat's
                // colour and the forearm the light one.
                b.Paint(isStout ? skin : look.Light).At(0, -0.16f).Lathe(7, (0.078f, 0), (0.094f, 0.11f), (0.082f, 0.16f));
                b.Paint(skin).At(0, -0.21f).Ball(0.075f, 0.075f, 0.08f, 7, 4);
            },
            Leg = b =>
            {
                Biped.Trousers(b, look.Dark);
                // The height given to the boot is the same 0.44 as Hip, so a change of leg length
                // has to be made in both places.
                Biped.Boot(b, 0.44f, DarkLeather, Leather);
            },
            Movements = movements,
        }.Build();
    }
}
