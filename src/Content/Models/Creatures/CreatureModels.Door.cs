using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    public static Figure DoorBearer => field ??= Door("Door-bearer", new("#a3622f", "#5e3a2c", "#d08a4a", "#69728c", "#ffd84a"));

    public static Figure Weighbridge => field ??= Door("Weighbridge", new("#69728c", "#3c4258", "#98a5c4", "#f5b93c", "#ff6a3c"));

    /// <summary>A door that would rather be a wall: planks in front, soft behind.</summary>
    private static Figure Door(string name, CreatureLook look) => new Biped(name)
    {
        Hip = 0.3f,
        Torso = 1.2f,
        Shoulder = 0.5f,
        ShoulderHeight = 0.62f,
        Arm = 0.3f,
        LegGap = 0.22f,
        Neck = 0,
        Hips = b => b.Paint(look.Dark).At(0, 0, -0.02f).Box(0.62f, 0.16f, 0.26f, 0.04f),
        Body = b =>
        {
            for (var i = -2; i <= 2; i++)
            {
                var height = 1.2f - MathF.Abs(i) * MathF.Abs(i) * 0.05f;
                b.Paint(i % 2 == 0 ? look.Main : look.Light).At(i * 0.172f, height / 2 + 0.02f, 0.04f).Box(0.165f, height, 0.16f, 0.02f);
            }
            b.Paint(look.Dark).At(0, 0.52f, -0.09f).Box(0.7f, 0.86f, 0.12f, 0.05f);
            foreach (var height in (float[])[0.2f, 0.96f])
            {
                b.Paint(look.Accent, 0.6f).At(0, height, 0.05f).Box(0.92f, 0.11f, 0.22f, 0.025f);
                for (var i = -2; i <= 2; i++)
                    b.Paint(Gold, 0.8f).At(i * 0.18f, height, 0.165f).Ball(0.032f, 0.032f, 0.025f, 5, 2);
            }
            b.Both(q =>
            {
                q.Paint(Dark).At(0.17f, 0.71f, 0.12f, 0, 0, -8).Box(0.2f, 0.13f, 0.04f, 0.03f);
                q.Paint(look.Glow, 0, 1).At(0.155f, 0.705f, 0.145f).Box(0.08f, 0.07f, 0.02f, 0.012f);
                q.Paint(look.Dark).At(0.18f, 0.81f, 0.14f, 12, 0, 14).Box(0.26f, 0.06f, 0.09f, 0.018f);
            });
            b.Paint(Gold, 0.9f).At(0, 0.5f, 0.16f).Ball(0.055f, 0.055f, 0.04f, 7, 4);
            b.At(0, 0.41f, 0.17f).Ring(0.1f, 0.11f, 0.025f, 11, 5);
        },
        Head = b => b.Paint(look.Accent, 0.6f).At(0, 0.02f, 0.04f).Box(0.5f, 0.07f, 0.22f, 0.02f, 0.8f),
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
            b.Paint(look.Accent, 0.5f).At(0, -0.235f, 0.05f).Box(0.24f, 0.13f, 0.34f, 0.045f, 0.9f, 0.8f);
        },
    }.Build();
}
