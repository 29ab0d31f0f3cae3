/*
 * Describes a goblin in a cap and vest as a Biped: a set of body measures and one drawing callback
 * for each kind of limb or section. Build turns that into the Figure, which is made on first use
 * and then kept. The callbacks draw around their own joint, so the numbers in them have to agree
 * with the measures.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>
    /// The first read builds the figure, and later reads share that one instance.
    /// </summary>
    public static Figure Goblin => field ??= MakeGoblin();

    private static Figure MakeGoblin()
    {
        const string Skin = "#a7b83a", DarkSkin = "#7f8c2c";
        // Arm and Hip return as lengths in the callbacks below: the upper arm reaches down 0.16
        // and the boot 0.34. Change a measure and its drawing together.
        return new Biped("Goblin")
        {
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
                // The belt is 0.18 wide and flattened by 0.85, so its front lies at z 0.153. The
                // buckle is centred there and half of it stands out.
                b.Paint(Gold, 0.6f).At(0, 0.035f, 0.15f).Box(0.07f, 0.06f, 0.03f, 0.01f);
            },
            Body = b =>
            {
                b.Paint(Skin).At(0, 0).Lathe(8, 1, 0.8f, (0.165f, 0), (0.2f, 0.15f), (0.19f, 0.27f), (0.09f, 0.35f));
                // Slightly wider than the skin beneath, by the 1.04, so the two surfaces do not
                // coincide.
                b.Paint("#c4453f").At(0, 0.14f, 0).Lathe(8, 1.04f, 0.85f, (0.185f, -0.08f), (0.2f, 0.05f), (0.185f, 0.16f));
                b.Paint("#ffe1a0").At(0, 0.29f, 0.02f).Lathe(8, 1, 0.85f, (0.17f, -0.03f), (0.18f, 0), (0.12f, 0.04f));
            },
            Head = b =>
            {
                // Rounds the skull only. The value would carry over to the features below if it
                // were not set back.
                b.Roundness = 0.25f;
                b.Paint(Skin).At(0, 0.17f, 0.03f).Ball(0.245f, 0.195f, 0.215f, 9, 6);
                b.Roundness = 0;
                b.Both(q =>
                {
                    // The first two points are the raised crest, the others the outline. The roll
                    // of -74 degrees turns the tip, drawn upwards, out to the side.
                    q.Paint(Skin).At(0.22f, 0.18f, -0.01f, 0, 14, -74).Ridge(0.1f, (0, 0), (0, 0.18f), (-0.08f, -0.02f), (0.08f, -0.02f),
                        (0.09f, 0.12f), (0, 0.38f), (-0.06f, 0.14f));
                    // The inner ear sits further forward than the ear itself, or it would be
                    // buried in it.
                    q.Paint("#e88f7a").At(0.24f, 0.19f, 0.035f, 0, 14, -74).Ridge(0.05f, (0, 0.02f), (0, 0.14f), (-0.04f, 0.01f), (0.04f, 0.01f),
                        (0, 0.25f));
                    q.Paint("#ffdf3a", 0, 0.8f).At(0.095f, 0.2f, 0.215f, 0, 15).Ball(0.062f, 0.06f, 0.03f, 7, 4);
                    q.Paint(Dark).At(0.085f, 0.195f, 0.244f).Ball(0.022f, 0.03f, 0.014f, 5, 3);
                    // The roll of 20 degrees lowers the inner end of the brow, which gives the
                    // scowl. Both mirrors it.
                    q.Paint(DarkSkin).At(0.09f, 0.262f, 0.2f, 10, 0, 20).Box(0.13f, 0.035f, 0.06f, 0.012f);
                    q.Paint("#ffffff").At(0.075f, 0.065f, 0.225f).Lathe(4, (0.018f, 0), (0, 0.055f));
                });
                b.Paint(DarkSkin).At(0, 0.135f, 0.26f, 20).Lathe(6, 0.8f, 1, (0.055f, -0.06f), (0.05f, 0.02f), (0, 0.075f));
                b.Paint("#5a2d2a").At(0, 0.065f, 0.2f).Box(0.2f, 0.03f, 0.05f, 0.01f);
                b.Paint("#c4453f").At(0, 0.27f, -0.01f, -10).Lathe(8, (0.2f, 0), (0.175f, 0.08f), (0.1f, 0.17f), (0, 0.24f));
                b.Paint("#ffe1a0").At(0, 0.265f, -0.005f, -10).Lathe(8, (0.212f, -0.02f), (0.208f, 0.035f));
                // The bobble sits on the tip of the cap: 0.24 along a lean of 10 degrees ends near
                // y 0.27 + 0.236 = 0.506 and z -0.052.
                b.Paint("#ffe1a0").At(0, 0.5f, -0.05f).Ball(0.05f, 0.05f, 0.05f, 6, 4);
            },
            UpperArm = b =>
            {
                b.Paint(Skin).At(0, -0.16f).Lathe(6, (0.05f, 0), (0.065f, 0.1f), (0.06f, 0.17f));
            },
            Forearm = b =>
            {
                b.Paint(DarkLeather).At(0, -0.14f).Lathe(6, (0.058f, 0), (0.072f, 0.1f));
                b.Paint(Skin).At(0, -0.18f).Ball(0.07f, 0.07f, 0.075f, 7, 4);
            },
            Leg = b =>
            {
                b.Paint(Skin).At(0, -0.2f).Lathe(6, (0.055f, 0), (0.075f, 0.2f));
                // Centre -0.285 less half the height, 0.055, is -0.34, which cancels Hip and puts
                // the sole on the ground.
                b.Paint("#5b3423").At(0, -0.285f, 0.04f).Box(0.15f, 0.11f, 0.26f, 0.04f, 0.85f, 0.8f);
            },
            ShoulderHeight = 0.27f,
        }.Build();
    }
}
