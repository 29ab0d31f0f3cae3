/*
 * Builds a creature and the door it carries as two separate figures, each made on first use, that
 * share one set of colours. The bearer is a Biped whose Head draws nothing: Softling draws the
 * trunk and the face together as the body. Planks draws the door, which has a face of its own,
 * from its lower edge upwards. The bearer gets a mount named "front" on its body after Build has
 * made the figure.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>
    /// Shared by both figures, so that bearer and door match; a new colour here changes the two.
    /// </summary>
    private static readonly CreatureLook BearerLook = new("#d9803a", "#6e4030", "#f0a85c", "#8f9bbd", "#ffd84a");

    /// <summary>Without his door, which he carries on the mount "front".</summary>
    public static Figure DoorBearer => field ??= MakeDoorBearer(BearerLook).Mounting("front", "body", 0, 0, 0.24f);

    public static Figure BorneDoor => field ??= Figure.Solid("Borne door", b => Planks(b, BearerLook));

    private static Figure MakeDoorBearer(CreatureLook look) => new Biped("Door-bearer")
    {
        Hip = 0.3f,
        Torso = 1.2f,
        Shoulder = 0.5f,
        ShoulderHeight = 0.62f,
        Arm = 0.3f,
        LegGap = 0.22f,
        Neck = 0,
        Hips = b => b.Paint(look.Dark).At(0, 0, -0.02f).Box(0.62f, 0.16f, 0.26f, 0.04f),
        Body = b => Softling(b, look),
        Head = _ => { },
        UpperArm = b =>
        {
            b.Paint(look.Accent, 0.6f).At(0.02f, 0.01f).Ball(0.16f, 0.15f, 0.16f, 8, 4);
            b.Paint(look.Dark).At(0, -0.28f).Lathe(7, (0.08f, 0), (0.1f, 0.27f));
        },
        Forearm = b =>
        {
            b.Paint(look.Main).At(0, -0.24f).Lathe(7, (0.13f, 0), (0.12f, 0.14f), (0.08f, 0.25f));
            b.Paint(look.Dark).At(0, -0.33f, 0.01f).Box(0.24f, 0.2f, 0.24f, 0.06f);
        },
        Leg = b =>
        {
            b.Paint(look.Dark).At(0, -0.16f).Lathe(7, (0.1f, -0.04f), (0.11f, 0.2f));
            // The sole is at -0.235 - 0.13 / 2 = -0.3, which matches Hip above.
            b.Paint(look.Accent, 0.5f).At(0, -0.235f, 0.05f).Box(0.24f, 0.13f, 0.34f, 0.045f, 0.9f, 0.8f);
        },
    }.Build();

    private static void Planks(MeshBuilder b, CreatureLook look)
    {
        for (var i = -2; i <= 2; i++)
        {
            // The top is arched by the square of the distance from the middle: 1.2, then 1.15,
            // then 1.0 for the outer planks.
            var height = 1.2f - MathF.Abs(i) * MathF.Abs(i) * 0.05f;
            // Boxes are placed by their centre, so half the height is added to keep the planks'
            // lower ends level at 0.02. Steps of 0.172 for a width of 0.165 leave thin gaps.
            b.Paint(i % 2 == 0 ? look.Main : look.Light).At(i * 0.172f, height / 2 + 0.02f, 0.04f).Box(0.165f, height, 0.16f, 0.02f);
        }
        // A board behind the planks, at negative z, backs those gaps.
        b.Paint(look.Dark).At(0, 0.52f, -0.09f).Box(0.7f, 0.86f, 0.12f, 0.05f);
        foreach (var height in (float[])[0.2f, 0.96f])
        {
            // Deeper than the planks, the iron band stands out from them on both sides; its front
            // is at 0.05 + 0.11 = 0.16, where the studs sit.
            b.Paint(look.Accent, 0.6f).At(0, height, 0.05f).Box(0.92f, 0.11f, 0.22f, 0.025f);
            for (var i = -2; i <= 2; i++)
                b.Paint(Gold, 0.8f).At(i * 0.18f, height, 0.165f).Ball(0.032f, 0.032f, 0.025f, 5, 2);
        }
        b.Both(q =>
        {
            // Three layers, each with its centre further forward: the socket at the planks' front,
            // 0.12, then the glowing eye, then the brow.
            q.Paint(Dark).At(0.17f, 0.71f, 0.12f, 0, 0, -8).Box(0.2f, 0.13f, 0.04f, 0.03f);
            q.Paint(look.Glow, 0, 1).At(0.155f, 0.705f, 0.145f).Box(0.08f, 0.07f, 0.02f, 0.012f);
            q.Paint(look.Dark).At(0.18f, 0.81f, 0.14f, 12, 0, 14).Box(0.26f, 0.06f, 0.09f, 0.018f);
        });
        b.Paint(Gold, 0.9f).At(0, 0.5f, 0.16f).Ball(0.055f, 0.055f, 0.04f, 7, 4);
        // Still painted gold from the knob. The ring's top, 0.41 + 0.11 = 0.52, runs through the
        // knob at 0.5, so it seems to hang from it.
        b.At(0, 0.41f, 0.17f).Ring(0.1f, 0.11f, 0.025f, 11, 5);
        // Centred on the upper edge of the middle plank, 1.2 + 0.02.
        b.Paint(look.Accent, 0.6f).At(0, 1.22f, 0.04f).Box(0.5f, 0.07f, 0.22f, 0.02f, 0.8f);
    }

    /// <summary>What hides behind a door: pale, round and worried.</summary>
    private static void Softling(MeshBuilder b, CreatureLook look)
    {
        b.Roundness = 0.3f;
        b.Paint("#f0b8a8").At(0, 0.46f, -0.14f).Ball(0.42f, 0.5f, 0.3f, 9, 6);
        b.Roundness = 0;
        // The belt is squashed to 0.74 in depth to follow the flat trunk and is a little wider
        // than it all round.
        b.Paint(look.Dark).At(0, 0.3f, -0.14f).Lathe(9, 1, 0.74f, (0.41f, -0.05f), (0.43f, 0), (0.425f, 0.05f));
        b.Paint(look.Main).At(0, 0.93f, -0.14f, -20).Lathe(6, (0.1f, 0), (0, 0.2f));
        Biped.Eyes(b, 0.13f, 0.68f, 0.115f, 0.09f, 0.14f);
        // The trunk's front is at -0.14 + 0.3 = 0.16, so the mouth at 0.155 lies in its surface.
        b.Paint(Dark).At(0, 0.5f, 0.155f).Box(0.12f, 0.07f, 0.03f, 0.02f);
    }
}
