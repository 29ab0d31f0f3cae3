/*
 * Builds the mage as a figure of simple turned and boxed shapes, from the hem of the robe to the
 * star on the hat. The first read of the property runs the maker, which fills a Biped with
 * proportions and one callback for each body part, and then calls Build on it. Inside a callback,
 * Paint and Roundness stay in force until they are set again, so the order of the lines matters as
 * much as their numbers.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class HeroModels
{
    /// <summary>
    /// Built on the first read and kept in the backing field, so later reads share one Figure.
    /// </summary>
    public static Figure Mage => field ??= MakeMage();

    private static Figure MakeMage()
    {
        // Only the colours of the clothes have names. The skin tone is written out for both face
        // and hand, and the hair colour twice within Head, so those literals have to be changed
        // together.
        const string Violet = "#7b4fd6", DarkViolet = "#54329e", Star = "#ffd25a";
        return new Biped("Mage")
        {
            Hip = 0.5f,
            Torso = 0.48f,
            Shoulder = 0.25f,
            Arm = 0.2f,
            LegGap = 0.1f,
            Neck = 0,
            Hips = b =>
            {
                b.Paint(Violet).At(0, -0.44f).Lathe(10, 1, 0.92f, (0.35f, 0), (0.335f, 0.05f), (0.26f, 0.3f), (0.205f, 0.5f));
                // The hem band has to stay wider than the robe behind it or it sinks in: it starts
                // 0.01 above the robe's lower edge, where the robe's radius is about 0.347 and the
                // band's is 0.362. It repeats the leading 10, 1, 0.92 so that both shapes have the
                // same outline.
                b.Paint(Star, 0.5f).At(0, -0.43f).Lathe(10, 1, 0.92f, (0.362f, 0), (0.352f, 0.055f));
                b.Paint(Leather).At(0, 0.05f).Lathe(9, 1, 0.85f, (0.215f, -0.03f), (0.228f, 0), (0.215f, 0.03f));
                b.Paint("#ff5d8f", 0.9f).At(0, 0.05f, 0.19f).Box(0.08f, 0.08f, 0.04f, 0.03f);
            },
            Body = b =>
            {
                b.Paint(Violet).At(0, 0.02f).Lathe(9, 1, 0.78f, (0.205f, 0), (0.215f, 0.13f), (0.24f, 0.3f), (0.2f, 0.41f), (0.11f, 0.47f));
                b.Paint("#efe3ff").At(0, 0.2f, 0.155f, -5).Box(0.11f, 0.34f, 0.05f, 0.02f, 1.3f);
                b.Paint(DarkViolet).At(0, 0.41f).Lathe(9, 1, 0.85f, (0.25f, -0.05f), (0.27f, 0), (0.17f, 0.07f));
                b.Paint(Star, 0.5f).At(0, 0.4f, 0.215f).Ball(0.04f, 0.04f, 0.03f, 6, 4);
            },
            Head = b =>
            {
                // Roundness is meant for the face alone, so it goes back to 0 right after it,
                // before the hair is made.
                b.Roundness = 0.35f;
                b.Paint("#ffd0a6").At(0, 0.22f, 0.03f).Ball(0.235f, 0.225f, 0.225f, 10, 6);
                b.Roundness = 0;
                b.Paint("#ffe9c2").At(0, 0.24f, -0.05f).Ball(0.262f, 0.25f, 0.235f, 9, 5);
                b.Both(q =>
                {
                    q.At(0.205f, 0.1f, 0.06f, 0, 0, 6).Lathe(6, (0.03f, -0.16f), (0.075f, -0.02f), (0.06f, 0.14f));
                    q.Paint(Star).At(0.21f, -0.02f, 0.06f).Lathe(6, (0.055f, -0.015f), (0.055f, 0.015f));
                    // The lock of hair above sets no paint of its own and takes what was used
                    // last. Without this line the second side would begin with the Star colour
                    // left by the hair ring.
                    q.Paint("#ffe9c2");
                });
                Biped.Eyes(b, 0.085f, 0.205f, 0.235f, 0.052f, 0.095f, "#3a2358");
                b.Paint("#f0a184").At(0, 0.15f, 0.262f).Box(0.045f, 0.035f, 0.03f, 0.012f);
                b.Both(q => q.Paint("#ffae97").At(0.15f, 0.14f, 0.2f, 0, 30).Box(0.06f, 0.035f, 0.02f, 0.01f));
                b.Paint("#b8584a").At(0, 0.095f, 0.235f).Box(0.07f, 0.017f, 0.02f, 0.004f);
                b.Paint(DarkViolet).At(0, 0.345f, 0, -7).Lathe(12, 1, 0.95f, (0.2f, -0.02f), (0.47f, -0.035f), (0.49f, -0.005f), (0.26f, 0.03f));
                b.Paint(Violet).At(0, 0.355f, 0, -7).Lathe(10, (0.262f, 0), (0.225f, 0.14f), (0.165f, 0.29f), (0.1f, 0.42f));
                b.Paint(Star, 0.5f).At(0, 0.375f, 0, -7).Lathe(10, (0.275f, 0), (0.262f, 0.065f));
                // The bent tip sits on the end of the cone: 0.42 along an axis tilted by 7 degrees
                // comes to about y 0.772 and z -0.051, close to this start. If the cone's height
                // or tilt changes, this part and the star at its end must move too.
                b.Paint(Violet).At(0, 0.765f, -0.055f, -48).Lathe(8, (0.105f, -0.015f), (0.075f, 0.14f), (0.03f, 0.25f), (0, 0.27f));
                b.Paint(Star, 0.5f, 0.5f).At(0, 0.92f, -0.26f).Ball(0.05f, 0.05f, 0.05f, 6, 4);
            },
            UpperArm = b =>
            {
                b.Paint(DarkViolet).At(0.01f, 0, 0, 0, 0, 12).Ball(0.1f, 0.09f, 0.1f, 8, 4);
                b.Paint(Violet).At(0, -0.2f).Lathe(7, (0.09f, 0), (0.082f, 0.12f), (0.08f, 0.19f));
            },
            Forearm = b =>
            {
                b.Paint(Violet).At(0, -0.15f).Lathe(8, (0.13f, 0), (0.1f, 0.1f), (0.085f, 0.16f));
                b.Paint(Star, 0.4f).At(0, -0.155f).Lathe(8, (0.137f, 0), (0.132f, 0.028f));
                b.Paint("#ffd0a6").At(0, -0.2f).Ball(0.065f, 0.07f, 0.07f, 7, 4);
            },
            Leg = b =>
            {
                b.Paint("#6a4230").At(0, -0.435f, 0.05f).Box(0.16f, 0.12f, 0.27f, 0.045f, 0.9f, 0.8f);
                // No Paint here, so the leg keeps the brown of the boot.
                b.At(0, -0.3f).Lathe(6, (0.07f, -0.06f), (0.07f, 0.2f));
            },
        }.Build();
    }
}
