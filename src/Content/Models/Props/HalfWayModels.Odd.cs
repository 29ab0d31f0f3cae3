/*
 * Builds the rarer set pieces: antlers hung with lamps, the dais and dancers of a music box, a
 * jellyfish, and a small sun with its stand and shell. Each property makes its Figure once, at the
 * first read. Many small parts are placed by arithmetic on their index, not by chance, so a figure
 * comes out the same each time. Dais and dancers, and likewise the three pieces of the sun, are
 * separate figures, so each can be placed by itself.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>Those that every second run meets instead of the others.</summary>
internal static partial class HalfWayModels
{
    /// <summary>The first stag that carried a light. The wood has hung more of them on him.</summary>
    public static Figure Antlers => field ??= Figure.Solid("Antlers", b =>
    {
        b.Paint("#35503c").At().Lathe(10, (2.2f, -0.5f), (2, 0.05f), (1.4f, 0.3f), (0, 0.45f));
        var first = b.Count;
        b.Paint("#b8b2a0").At(0, 1.5f, -0.2f, -22).Box(1.9f, 1.5f, 1.3f, 0.4f, 0.85f, 0.8f).At(0, 0.85f, 0.75f, -12).Box(1.25f, 1, 1.3f, 0.3f, 1.1f, 0.9f);
        b.Paint("#3c3430").At(0, 0.5f, 1.42f, -12).Box(0.62f, 0.3f, 0.1f, 0.04f);
        b.Both(side =>
        {
            side.Paint("#a8a494").At().Tube(7, (0.5f, 1.8f, -0.2f, 0.3f), (1.3f, 2.7f, -0.4f, 0.28f), (2.4f, 3.1f, -0.2f, 0.23f), (3.3f, 3.9f, 0, 0.16f),
                (3.5f, 5, 0.1f, 0.03f));
            // The middle of each tine lies halfway between root and tip, pushed 0.15 outwards to
            // bend it: from 1.3 to 1 it passes through 1.3, not 1.15. Colour and place still hold
            // from the antler above.
            foreach (var (x, y, tipX, tipY) in ((float, float, float, float)[])[(1.3f, 2.7f, 1, 4.1f), (2.1f, 3, 2.1f, 4.6f), (2.9f, 3.5f, 4.2f, 3.8f)])
                side.Tube(5, (x, y, -0.3f, 0.2f), ((x + tipX) / 2 + 0.15f, (y + tipY) / 2, -0.2f, 0.15f), (tipX, tipY, 0, 0.02f));
            side.Paint("#182420").At(0.62f, 1.5f, 0.5f, -20, 30).Ball(0.36f, 0.34f, 0.2f, 8, 4);
            side.Paint("#ffc860", 0, 1).At(0.66f, 1.54f, 0.64f).Ball(0.17f, 0.17f, 0.12f, 6, 4);
        });
        // The mark was taken after the mound of moss, so only the stag is shaded, and the lamps
        // and leaves that follow are not.
        b.Shade(0.62f, 1.2f, first);
        foreach (var (x, y, size) in ((float, float, float)[])[(-2.5f, 1.6f, 1.5f), (2.4f, 1.8f, 1.3f), (-3.5f, 2.5f, 1.1f), (3.6f, 2.3f, 1.2f),
            (1.2f, 1.5f, 0.9f)])
        {
            // The thread starts at the top of the husk, 0.75 of its size above its middle: for the
            // first lamp 1.6 + 1.125 = 2.725.
            b.Paint(Bark).At().Tube(3, (x, y + 0.75f * size, 0, 0.04f), (x, 3.2f, -0.1f, 0.04f));
            b.Group(x, y, 0, 0, 0, 0, size, ForestLand.Husk);
        }
        foreach (var (x, y) in ((float, float)[])[(-0.6f, 2), (0.5f, 2.05f), (-1.7f, 2.95f), (2, 3.1f)])
            Leaves(b, new Vector3(x, y, -0.4f), 0.55f);
    });

    /// <summary>The dais of a music box as large as a room.</summary>
    public static Figure Dais => field ??= Figure.Solid("Dais", b =>
    {
        b.Paint(DarkWood).At(0, -0.5f).Lathe(14, (2.5f, -0.8f), (2.6f, 0), (2.6f, 0.5f), (2.4f, 0.6f));
        b.Paint("#8c6430", 0.6f).At(0, -0.05f).Lathe(14, (2.66f, 0), (2.66f, 0.12f), (2.3f, 0.2f), (0, 0.2f));
        for (var pin = 0; pin < 22; pin++)
        {
            // A turn of 2.4 radians per pin against five rows of height scatters the pins round
            // the drum. At 2.62 they sit just outside its radius of 2.6.
            var (sin, cos) = MathF.SinCos(pin * 2.4f);
            b.Paint(Gold, 0.8f).At(sin * 2.62f, -0.75f + pin % 5 * 0.13f, cos * 2.62f).Ball(0.07f, 0.07f, 0.07f, 5, 3);
        }
        b.Paint(Brass, 0.7f).At(2.9f, -0.3f, 0.6f, 0, 0, 90).Lathe(6, (0.1f, -0.3f), (0.1f, 0.5f)).At(3.4f, -0.3f, 0.6f, 0, 90)
            .Ring(0.35f, 0.35f, 0.09f, 10, 4);
    });

    /// <summary>Two who never left the floor.</summary>
    public static Figure Dancers => field ??= Figure.Solid("Dancers", b =>
    {
        const string Marble = "#8c90ac", Shadow = "#686f94";
        b.Roundness = 0.5f;
        b.Paint(Marble).At(-0.62f, 0.15f, 0, 0, 0, -4).Lathe(12, (1.35f, 0), (1.2f, 0.35f), (0.6f, 1.2f), (0.3f, 1.75f), (0.42f, 2.3f), (0.36f, 2.6f),
            (0.12f, 2.75f));
        b.At(-0.78f, 3.1f).Ball(0.3f, 0.36f, 0.32f, 9, 6);
        b.Paint(Shadow).At(0.62f, 0.15f, 0, 0, 0, 4).Lathe(10, (0.5f, 0), (0.46f, 1), (0.42f, 1.8f), (0.6f, 2.6f), (0.5f, 2.95f), (0.14f, 3.1f));
        b.At(0.8f, 3.45f).Ball(0.32f, 0.38f, 0.34f, 9, 6);
        // This arm and the marble one below end at the same point, (0.4, 3.1, 1.7), where the
        // hands meet. Move both ends together.
        b.Paint(Shadow).At().Tube(6, (1.1f, 2.95f, 0, 0.16f), (1.5f, 2.75f, 0.9f, 0.13f), (0.4f, 3.1f, 1.7f, 0.1f));
        b.Tube(6, (0.3f, 2.8f, -0.2f, 0.16f), (-0.1f, 2.2f, -0.5f, 0.13f), (-0.7f, 2, -0.4f, 0.1f));
        b.Paint(Marble).Tube(6, (-1.05f, 2.6f, 0.1f, 0.13f), (-0.9f, 2.7f, 1, 0.11f), (0.4f, 3.1f, 1.7f, 0.09f));
        b.Roundness = 0;
        b.Paint(Gold, 0.8f, 0.2f).At(-0.78f, 3.42f).Lathe(7, (0.2f, 0), (0.27f, 0.2f), (0.2f, 0.16f)).At(0.8f, 3.78f)
            .Lathe(7, (0.22f, 0), (0.3f, 0.22f), (0.22f, 0.18f));
    });

    /// <summary>It came up from the flooded galleries, and has lit them ever since.</summary>
    public static Figure Medusa => field ??= Figure.Solid("Medusa", b =>
    {
        const string Bright = "#a0f0ff", Pink = "#e088d8";
        var first = b.Count;
        b.Roundness = 1;
        b.Paint("#3884b8", 0.8f, 0.3f).At(0, 2.9f).Lathe(16, (1.3f, -0.25f), (1.75f, 0), (1.8f, 0.35f), (1.5f, 0.95f), (0.85f, 1.4f), (0, 1.55f));
        b.Roundness = 0;
        // Blends from violet at height 2.7 to the bell's own colour, a little brightened, from
        // about 3.8 up; at 3.25 it is half of each. It must run before the tentacles are added, as
        // it takes all since the mark.
        b.Recolour((at, colour) => Vector3.Lerp(new Vector3(0.42f, 0.3f, 0.72f), colour * 1.15f, Math.Clamp((at.Y - 2.7f) * 0.9f, 0, 1)), first);
        for (var i = 0; i < 16; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 16);
            b.Paint(Bright, 0.4f, 0.9f).At(sin * 1.76f, 2.95f, cos * 1.76f).Ball(0.12f, 0.12f, 0.12f, 6, 4);
            // The length is really the height of the tip: -0.7, -0.35, 0 and 0.35 in turn. The
            // sway is added, taken away and added again on the way down, which makes the tentacle
            // wavy.
            var (sway, length) = (0.22f * MathF.Sin(i * 2.1f), -0.7f + 0.35f * (i % 4));
            b.Paint(i % 3 == 0 ? Pink : "#5cb0dc", 0.4f, 0.4f).At().Tube(4, (sin * 1.5f, 2.8f, cos * 1.5f, 0.1f), (sin * 1.42f + sway, 2, cos * 1.42f, 0.09f),
                (sin * 1.5f - sway, 1.2f, cos * 1.5f, 0.07f), (sin * 1.35f + sway, length, cos * 1.35f, 0.02f));
        }
        foreach (var (x, y, z) in ((float, float, float)[])[(0, 4, 0.95f), (-0.8f, 3.75f, 0.95f), (0.8f, 3.75f, 0.95f), (0, 3.4f, 1.55f)])
            b.Paint(Pink, 0.3f, 0.7f).At(x, y, z).Ball(0.3f, 0.26f, 0.2f, 8, 4);
        for (var frill = 0; frill < 4; frill++)
        {
            var (sin, cos) = MathF.SinCos(frill * MathF.Tau / 4 + 0.6f);
            // Sine and cosine change places at every second point, which flips it across the
            // diagonal, so the frill winds as it hangs.
            b.Paint(Pink, 0.4f, 0.35f).At().Tube(5, (sin * 0.4f, 2.8f, cos * 0.4f, 0.34f), (cos * 0.6f, 1.9f, sin * 0.6f, 0.26f),
                (sin * 0.7f, 1, cos * 0.7f, 0.18f), (cos * 0.5f, 0, sin * 0.5f, 0.02f));
        }
    });

    /// <summary>The first lamp of all, burst open like a husk.</summary>
    public static Figure SunStand => field ??= Figure.Solid("Stand of the sun", b =>
    {
        b.Paint("#383444").At(0, -0.1f).Lathe(9, (0, -4), (0.9f, -2.2f), (1.3f, -0.6f), (1.8f, -0.3f), (1.8f, 0), (1.4f, 0.15f));
        // Dividing by 7f and not by 7 keeps the fraction of the angle, so that the seven husks
        // close the circle evenly.
        for (var husk = 0; husk < 7; husk++)
            b.Group(0, 0, 0, 0, husk * 360 / 7f, 0, 1, side => side.Paint(husk % 2 == 0 ? Brass : "#8c6c3c", 0.7f).At(0, 0.1f, 1.2f, 38)
                .Ridge(0.14f, (0, 0), (0, 1.3f), (-0.42f, 0), (-0.5f, 0.6f), (0, 1.6f), (0.5f, 0.6f), (0.42f, 0)));
    });

    /// <summary>What was inside the first lamp, and the shell that it has broken.</summary>
    public static Figure Sun => field ??= Figure.Solid("Sun", b =>
    {
        b.Roundness = 1;
        b.Paint("#ffb040", 0, 0.9f).Ball(1.15f, 1.15f, 1.15f, 14, 9);
        b.Roundness = 0;
        for (var i = 0; i < 14; i++)
        {
            // Equal steps in height with a turn of 137.5 degrees spread the rays evenly over a
            // ball. The half step keeps them off the poles: heights run from 0.93 to -0.93, and
            // Acos turns the first into a tilt of about 22 degrees.
            var (height, yaw) = (1 - (i + 0.5f) / 7, i * 137.5f);
            // Rays start at 1.1, within the ball of 1.15, so no gap shows. The longest ends at
            // 2.1, short of the shell at 2.5.
            b.Paint("#ffd880", 0, 1).Group(0, 0, 0, float.RadiansToDegrees(MathF.Acos(height)), yaw, 0, 1, ray => ray.At(0, 1.1f)
                .Lathe(4, (0.2f, 0), (0, i % 2 == 0 ? 1 : 0.55f)));
        }
    });

    public static Figure SunShell => field ??= Figure.Solid("Shell of a sun", b =>
    {
        for (var i = 0; i < 9; i++)
        {
            // Nine pieces take the heights from 0.8 to -0.8. With more of them the step has to
            // shrink: index 10 would give -1.2, for which Acos returns NaN.
            var (height, yaw) = (0.8f - 0.2f * i, i * 137.5f);
            b.Group(0, 0, 0, float.RadiansToDegrees(MathF.Acos(height)), yaw, 0, 1, piece => piece.Paint(i % 2 == 0 ? "#c48c44" : "#5c5470", 0.7f)
                .At(0, 2.5f, 0, 8, i * 40).Lathe(5, 1, 0.75f, (0.5f + i % 3 * 0.16f, 0), (0.44f + i % 3 * 0.16f, 0.16f)));
        }
    });
}
