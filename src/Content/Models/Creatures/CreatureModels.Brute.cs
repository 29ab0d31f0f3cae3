/*
 * Builds the armoured Brute once, on first use, through Biped. The initializer gives the body's
 * measures and one drawing function for each kind of limb or section, and Build then turns them
 * into a figure. Each function draws around its own part's origin, so heights in one are not
 * heights in another. Armour is laid over skin by giving it slightly larger radii, and that margin
 * has to be kept when either is resized.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    public static Figure Brute => field ??= MakeBrute();

    private static Figure MakeBrute()
    {
        const string Skin = "#d9603f", DarkSkin = "#a8412f", Plate = "#5c6480", PalePlate = "#8b95b5";
        // Puts a cone's base at the given point and leans it by rx and rz; s scales it whole, so
        // 1.2 makes a spike 0.17 * 1.2 = 0.2 long.
        void Spike(MeshBuilder b, float x, float y, float z, float rx, float rz, float s = 1) => b.Paint("#f4dfae", 0.4f)
            .At(x, y, z, rx, 0, rz, s).Lathe(6, (0.055f, 0), (0, 0.17f));
        return new Biped("Brute")
        {
            Hip = 0.62f,
            Torso = 0.72f,
            Shoulder = 0.52f,
            Arm = 0.36f,
            LegGap = 0.23f,
            Neck = 0.16f,
            Hips = b =>
            {
                b.Paint(DarkLeather).At(0, -0.14f).Lathe(10, 1, 0.85f, (0.44f, -0.1f), (0.42f, 0.05f), (0.36f, 0.2f));
                b.Paint(Iron, 0.5f).At(0, 0.05f).Lathe(10, 1, 0.85f, (0.39f, -0.06f), (0.41f, 0), (0.39f, 0.06f));
                // The belt's front is at 0.41 * 0.85 = 0.35, so the buckle at z 0.34 is half sunk
                // into it and its front comes to 0.40, where the dark bar lies.
                b.Paint(Gold, 0.8f).At(0, 0.05f, 0.34f).Ball(0.12f, 0.12f, 0.06f, 8, 4);
                b.Paint(Dark).At(0, 0.05f, 0.392f).Box(0.1f, 0.03f, 0.02f, 0.006f);
                b.Paint("#7c2f3a").At(0, -0.2f, 0.35f, 6).Box(0.24f, 0.34f, 0.05f, 0.02f, 1.15f);
            },
            Body = b =>
            {
                b.Paint(Skin).At(0, 0.02f, 0.03f).Lathe(10, 1, 0.86f, (0.37f, 0), (0.45f, 0.18f), (0.52f, 0.42f), (0.44f, 0.62f),
                    (0.22f, 0.74f));
                // The plate's front is at 0.06 + 0.515 * 0.9 = 0.52 and the skin's at 0.03 + 0.52
                // * 0.86 = 0.48, so the chest does not poke through.
                b.Paint(Plate, 0.5f).At(0, 0.33f, 0.06f, 8).Lathe(10, 1.05f, 0.9f, (0.45f, -0.12f), (0.515f, 0.1f), (0.47f, 0.27f),
                    (0.3f, 0.36f));
                b.Paint(PalePlate, 0.6f).At(0, 0.23f, 0.06f, 8).Lathe(10, 1.05f, 0.9f, (0.47f, -0.04f), (0.495f, 0), (0.49f, 0.04f));
                // Set by hand on the plate's widest ring, which is near y 0.33 + 0.1 = 0.43 and z
                // 0.52; it has to move with the plate.
                b.Paint(Gold, 0.7f).At(0, 0.42f, 0.515f, -8).Ridge(0.07f, (0, -0.05f), (0, 0.06f), (0, -0.15f), (0.13f, 0.02f),
                    (0.09f, 0.12f), (0, 0.08f), (-0.09f, 0.12f), (-0.13f, 0.02f));
                // A negative rx leans the spikes backwards, away from the chest. The outer two
                // also lean to their own sides, which is why rz changes sign with x.
                Spike(b, 0.16f, 0.68f, -0.22f, -50, -10, 1.2f);
                Spike(b, -0.16f, 0.68f, -0.22f, -50, 10, 1.2f);
                Spike(b, 0, 0.6f, -0.38f, -70, 0, 1.2f);
            },
            Head = b =>
            {
                b.Paint(Skin).At(0, 0.12f, 0.08f).Box(0.4f, 0.36f, 0.38f, 0.09f, 0.85f, 0.85f);
                b.Paint(DarkSkin).At(0, -0.03f, 0.14f).Box(0.4f, 0.17f, 0.34f, 0.06f, 0.95f);
                b.Both(q =>
                {
                    q.Paint("#fff3d6").At(0.13f, 0.02f, 0.31f, 10, 0, -6).Lathe(5, (0.042f, 0), (0, 0.17f));
                    q.Paint("#ffd23c", 0, 1).At(0.095f, 0.15f, 0.262f).Box(0.075f, 0.045f, 0.03f, 0.01f);
                });
                // The brow reaches z 0.265 + 0.035 = 0.30, past the eyes' 0.277, and so overhangs
                // them.
                b.Paint(DarkSkin).At(0, 0.2f, 0.265f, 15).Box(0.33f, 0.06f, 0.07f, 0.02f);
                b.Paint(Plate, 0.6f).At(0, 0.235f, 0.05f).Lathe(9, 1, 1.02f, (0.255f, -0.05f), (0.265f, 0.02f), (0.2f, 0.15f),
                    (0.07f, 0.215f), (0, 0.22f));
                // With 0.275 against the helmet's 0.265 the band lies just outside it, and the two
                // surfaces do not coincide.
                b.Paint(Gold, 0.7f).At(0, 0.22f, 0.05f).Lathe(9, 1, 1.02f, (0.272f, -0.035f), (0.275f, 0.02f));
                b.Both(q => q.Paint("#f4e2b4", 0.3f).At().Tube(6, (0.22f, 0.3f, 0.04f, 0.075f), (0.37f, 0.34f, 0.05f, 0.065f),
                    (0.47f, 0.45f, 0.09f, 0.045f), (0.48f, 0.6f, 0.13f, 0)));
            },
            UpperArm = b =>
            {
                // The arm is not symmetric: plate and spikes are shifted and tilted towards
                // positive x, the outer side.
                b.Paint(Plate, 0.6f).At(0.05f, 0.06f, 0, 0, 0, -14).Ball(0.28f, 0.22f, 0.27f, 9, 5);
                // The rim shares the plate's x, z and tilt and is 0.003 wider, so both lines must
                // change together.
                b.Paint(PalePlate, 0.6f).At(0.05f, 0, 0, 0, 0, -14).Lathe(9, (0.283f, -0.03f), (0.283f, 0.03f));
                Spike(b, 0.14f, 0.24f, 0, 0, -28, 1.3f);
                Spike(b, 0.27f, 0.12f, 0, 0, -68, 1.1f);
                b.Paint(Skin).At(0, -0.34f).Lathe(8, (0.135f, 0), (0.175f, 0.16f), (0.16f, 0.32f));
            },
            Forearm = b =>
            {
                b.Paint(Skin).At(0, -0.31f).Lathe(8, (0.13f, 0), (0.185f, 0.2f), (0.15f, 0.33f));
                // The bracer starts at 0.155, where the skin beneath is about 0.144, and stays
                // wider up to its end.
                b.Paint(DarkLeather).At(0, -0.26f).Lathe(8, (0.155f, 0), (0.19f, 0.16f));
                b.Paint(Iron, 0.5f).At(0, -0.17f).Lathe(8, (0.187f, 0), (0.19f, 0.05f));
                b.Paint(DarkSkin).At(0, -0.38f).Box(0.25f, 0.21f, 0.25f, 0.07f);
            },
            Leg = b =>
            {
                b.Paint(DarkSkin).At(0, -0.38f).Lathe(8, (0.15f, -0.06f), (0.175f, 0.12f), (0.2f, 0.36f));
                b.Paint(Plate, 0.5f).At(0, -0.42f, 0.01f).Lathe(8, (0.17f, -0.09f), (0.195f, 0.12f));
                // The sole is at -0.54 - 0.16 / 2 = -0.62, which matches Hip; longer legs need
                // both changed.
                b.Paint(DarkLeather).At(0, -0.54f, 0.07f).Box(0.31f, 0.16f, 0.46f, 0.06f, 0.9f, 0.8f);
            },
            ShoulderHeight = 0.56f,
        }.Build();
    }
}
