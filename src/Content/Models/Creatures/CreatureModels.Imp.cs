/*
 * Describes a small horned imp with burning hair and a tail, as measures and drawing callbacks for
 * a Biped. Build makes the Figure on the first read of the property, which keeps it. The tail
 * belongs to the hips and the flames to the head, so they follow those sections and are not parts
 * of their own.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>
    /// Built once, at the first read, and shared afterwards.
    /// </summary>
    public static Figure Imp => field ??= MakeImp();

    private static Figure MakeImp()
    {
        const string Skin = "#ff6a2a", DarkSkin = "#c93c22";
        // The drawings below repeat some of these lengths: the upper arm ends at -0.16, as Arm
        // says, and the boot at -0.34, as Hip says.
        var m = new Biped("Imp")
        {
            Hip = 0.34f,
            Torso = 0.34f,
            Shoulder = 0.18f,
            Arm = 0.16f,
            LegGap = 0.09f,
            Neck = 0.03f,
            Hips = b =>
            {
                b.Paint(DarkSkin).At(0, -0.04f).Lathe(8, 1, 0.85f, (0.1f, -0.06f), (0.17f, 0.03f), (0.15f, 0.11f));
                b.Paint("#42203a").At(0, 0.02f).Lathe(8, 1, 0.85f, (0.175f, -0.045f), (0.178f, 0.035f));
                // Curls to one side, so it is drawn once and not through Both. The radius shrinks
                // towards the end, where the glowing tip is attached.
                b.Paint(DarkSkin).At().Tube(5, (0, -0.02f, -0.12f, 0.045f), (0, -0.06f, -0.32f, 0.038f), (0.08f, 0.06f, -0.48f, 0.03f),
                    (0.12f, 0.22f, -0.5f, 0.022f));
                // Placed just past the last point of the tail, (0.12, 0.22, -0.5), and has to move
                // with it.
                b.Paint("#ffd34a", 0, 0.7f).At(0.125f, 0.25f, -0.5f, 0, 40).Ridge(0.05f, (0, 0), (0, 0.05f), (-0.07f, -0.02f), (0, 0.02f),
                    (0.07f, -0.02f), (0, 0.15f));
            },
            Body = b =>
            {
                b.Paint(Skin).At(0, 0).Lathe(8, 1, 0.8f, (0.14f, 0), (0.185f, 0.14f), (0.175f, 0.25f), (0.08f, 0.33f));
                b.Paint("#ffb24a").At(0, 0.14f, 0.055f).Ball(0.12f, 0.12f, 0.11f, 7, 4);
            },
            Head = b =>
            {
                // Applies to the skull alone, and is set back to 0 before horns and face.
                b.Roundness = 0.25f;
                b.Paint(Skin).At(0, 0.18f, 0.02f).Ball(0.235f, 0.2f, 0.215f, 9, 6);
                b.Roundness = 0;
                b.Both(q =>
                {
                    // The horns start inside the skull, which hides their open ends, and the
                    // radius of 0 closes them in a point.
                    q.Paint("#43203a", 0.3f).At().Tube(6, (0.13f, 0.3f, 0.04f, 0.062f), (0.22f, 0.42f, 0.05f, 0.05f), (0.21f, 0.56f, 0.09f, 0));
                    q.Paint("#fff6c0", 0, 1).At(0.092f, 0.19f, 0.215f, 0, 15, -16).Ball(0.062f, 0.048f, 0.03f, 7, 4);
                    q.Paint(Dark).At(0.085f, 0.185f, 0.243f).Ball(0.02f, 0.03f, 0.012f, 5, 3);
                    q.Paint(Skin).At(0.22f, 0.17f, -0.02f, 0, 10, -66).Ridge(0.08f, (0, 0), (0, 0.1f), (-0.06f, -0.02f), (0.06f, -0.02f), (0, 0.24f));
                });
                b.Paint("#43203a").At(0, 0.075f, 0.2f).Box(0.19f, 0.045f, 0.05f, 0.015f);
                // Three teeth, turned by 180 degrees to hang down: they end at 0.09 - 0.035 =
                // 0.055, still inside the mouth, whose lower edge is at 0.0525.
                for (var i = -1; i <= 1; i++)
                    b.Paint("#ffffff").At(i * 0.055f, 0.09f, 0.225f, 180).Lathe(4, (0.018f, -0.01f), (0, 0.035f));
                (float x, float z, float h, string c)[] f = [(0, -0.02f, 0.4f, "#ffd84a"), (0.07f, -0.08f, 0.3f, "#ffa52e"),
                    (-0.07f, -0.08f, 0.31f, "#ffa52e"), (0, -0.15f, 0.27f, "#ff7a22"), (0.02f, 0.06f, 0.24f, "#fff0a0")];
                // Position sets the lean: x 0.07 rolls a flame 11 degrees outwards, and z -0.15
                // pitches it by -14 + 9 = -5 degrees. Its bulges are fractions of the height, so
                // tall and short flames keep one shape. The base at 0.33 lies below the top of the
                // skull, 0.38, which hides it.
                foreach (var (x, z, h, c) in f)
                    b.Paint(c, 0, 0.95f).At(x, 0.33f, z, -14 - z * 60, 0, -x * 160)
                        .Lathe(5, (0.05f, 0), (0.075f, h * 0.28f), (0.035f, h * 0.68f), (0, h));
            },
            UpperArm = b => b.Paint(Skin).At(0, -0.16f).Lathe(6, (0.045f, 0), (0.06f, 0.1f), (0.055f, 0.17f)),
            Forearm = b =>
            {
                b.Paint(DarkSkin).At(0, -0.15f).Lathe(6, (0.05f, 0), (0.055f, 0.15f));
                b.Paint("#43203a").At(0, -0.18f).Ball(0.062f, 0.065f, 0.065f, 6, 4);
            },
            Leg = b =>
            {
                b.Paint(DarkSkin).At(0, -0.2f).Lathe(6, (0.045f, 0), (0.075f, 0.2f));
                // The sole is at -0.285 - 0.055 = -0.34, which puts it on the ground when the hips
                // are at 0.34.
                b.Paint("#43203a").At(0, -0.285f, 0.03f).Box(0.12f, 0.11f, 0.18f, 0.035f, 0.8f, 0.7f);
            },
            ShoulderHeight = 0.25f,
        }.Build();
        return m;
    }
}
