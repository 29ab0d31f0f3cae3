/*
 * Builds the Mother Drill and a separate figure of her tip, each once, on first use. Bit draws the
 * drill upright; DrillTip uses it so, while the boss turns it by 90 degrees to point forwards, so
 * a change to it shows in both. In the boss the bit hangs on the head and the head on the body,
 * each as its own part. The legs are one local function, mirrored for the right side.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>A boss: the drill that dug the deep workings.</summary>
    public static Figure MotherDrill => field ??= MakeMotherDrill();

    /// <summary>What is seen of her first where she comes up.</summary>
    public static Figure DrillTip => field ??= Figure.Solid("Drill tip", Bit);

    /// <summary>
    /// A smooth cone with a spiral of 22 teeth set on it, all around the y axis with the point
    /// upwards.
    /// </summary>
    private static void Bit(MeshBuilder b)
    {
        b.Paint("#c4cfe4", 1).Lathe(9, (0.36f, 0.08f), (0.25f, 0.36f), (0.12f, 0.66f), (0, 0.9f));
        for (var i = 0; i < 22; i++)
        {
            // Dividing by 21 lets along run from 0 to exactly 1 over the 22 teeth. The radius
            // shrinks from 0.37 to 0.03 with it, close to the cone's.
            float along = i / 21f, radius = 0.37f * (1 - along * 0.92f);
            // Steps of 0.85 radians, about 49 degrees, wind the teeth almost three times around.
            // The same angle must be used for the turn below, there in degrees, or the teeth would
            // no longer face outwards.
            var (sin, cos) = MathF.SinCos(i * 0.85f);
            b.Paint(i % 2 == 0 ? "#eef4ff" : Iron, 0.9f).At(sin * radius, 0.12f + along * 0.72f, cos * radius, 0, float.RadiansToDegrees(i * 0.85f))
                .Box(0.2f * (1 - along * 0.7f), 0.07f, 0.07f, 0.015f);
        }
    }

    private static Figure MakeMotherDrill()
    {
        const string Brass = "#c8872f", DarkBrass = "#7a4a2c", Plate = "#6a7390", Lava = "#ff8a2c";
        void Leg(MeshBuilder b)
        {
            b.Paint(DarkBrass, 0.5f).At(0.02f).Ball(0.13f, 0.13f, 0.13f, 7, 4);
            b.Paint(Plate, 0.6f).At().Tube(6, (0, 0, 0, 0.075f), (0.17f, 0.04f, 0, 0.07f), (0.22f, -0.2f, 0, 0.06f));
            b.Paint(Iron, 0.6f).At(0.22f, -0.28f, 0.02f).Box(0.22f, 0.16f, 0.32f, 0.045f, 0.8f, 0.8f);
        }
        return new Figure("Mother Drill") { Movements = Moves.Drill }
            .With("body", "", 0, 0.5f, 0, b =>
            {
                // The quarter turn lays the barrel down: its height from 0 to 0.94 becomes z from
                // -0.55 to 0.39, and the head joins at 0.4.
                b.Group(0, 0.08f, -0.55f, 90, 0, 0, 1, q =>
                {
                    q.Paint(Brass, 0.7f).Lathe(12, (0.3f, 0), (0.44f, 0.1f), (0.48f, 0.4f), (0.44f, 0.86f), (0.36f, 0.94f));
                    foreach (var at in (float[])[0.12f, 0.46f, 0.8f])
                        q.Paint(Plate, 0.7f).At(0, at).Lathe(12, (0.475f, 0), (0.5f, 0.02f), (0.5f, 0.06f), (0.475f, 0.08f));
                });
                b.Both(q =>
                {
                    q.Paint(DarkBrass, 0.5f).At(0.22f, 0.42f, -0.42f, -24).Lathe(8, (0.085f, 0), (0.075f, 0.34f), (0.1f, 0.36f), (0.1f, 0.42f));
                    // The chimney is 0.42 long and leans back by 24 degrees, so its mouth is at y
                    // 0.42 + 0.42 * cos 24 = 0.80 and z -0.42 - 0.42 * sin 24 = -0.59. The glow is
                    // put just beyond it by hand and must follow it.
                    q.Paint(Lava, 0, 1).At(0.22f, 0.81f, -0.595f, -24).Lathe(7, (0.07f, 0), (0.05f, 0.02f));
                    q.Paint(Iron, 0.6f).At(0.19f, 0.46f, 0.26f, 56, 16).Lathe(9, (0.13f, -0.04f), (0.14f, 0.06f));
                    // Shares the lamp's tilt and is shifted along it, so the light lies in the
                    // front of its iron case.
                    q.Paint("#ffe14a", 0, 1).At(0.2f, 0.505f, 0.31f, 56, 16).Lathe(9, (0.105f, 0), (0.08f, 0.025f));
                    q.Paint(DarkBrass).At(0.19f, 0.585f, 0.25f, 40, 10, 12).Box(0.3f, 0.05f, 0.13f, 0.015f);
                });
                // The slits follow the barrel's curve: the middle one is at its top, 0.08 + 0.48 =
                // 0.56, and the outer ones, 0.2 aside, are at 0.52.
                for (var i = 0; i < 5; i++)
                    b.Paint(Lava, 0, 0.95f).At((i - 2) * 0.1f, 0.56f - MathF.Abs(i - 2) * 0.02f, -0.12f).Box(0.05f, 0.04f, 0.22f, 0.01f);
            }, 0.62f)
            .With("head", "body", 0, 0.06f, 0.4f, b => b.Group(0, 0, 0, 90, 0, 0, 1, q =>
            {
                // The collar ends at 0.1 with radius 0.36, and the bit begins at 0.08 with the
                // same radius, so no gap shows between them.
                q.Paint(Plate, 0.8f).Lathe(10, (0.42f, -0.02f), (0.43f, 0.06f), (0.36f, 0.1f));
            }))
            .With("bit", "head", 0, 0, 0, b => b.Group(0, 0, 0, 90, 0, 0, 1, Bit))
            .With("legL0", "body", 0.38f, -0.08f, 0.16f, Leg).With("legR0", "body", -0.38f, -0.08f, 0.16f, b => b.Mirrored(Leg))
            .With("legL1", "body", 0.38f, -0.08f, -0.36f, Leg).With("legR1", "body", -0.38f, -0.08f, -0.36f, b => b.Mirrored(Leg));
    }
}
