/*
 * Builds a fixed list of small display pieces, each standing on the same gilt-edged stone. An
 * entry of All hands OnStone a name and a lambda; OnStone draws the stone, then runs the lambda in
 * a group raised to the stone's top, so the lambdas count height from zero. Paint set on the
 * builder holds until the next Paint, and some of the loops rely on that.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What is left of each dungeon's boss, small enough to be carried home, on a stone.</summary>
internal static class TrophyModels
{
    private const string Ember = "#ff9a2c", Flame = "#ffd86a";

    /// <summary>In the order of the dungeons.</summary>
    public static readonly IReadOnlyList<Figure> All =
    [
        OnStone("Gatepost's stone", b =>
        {
            // Block, moss and crack share the turn 4, 14, 7, which keeps the two additions on the
            // tilted block; change them together.
            b.Paint("#645d82").At(0, 0.1f, 0, 4, 14, 7).Box(0.2f, 0.2f, 0.17f, 0.035f, 0.86f, 0.9f);
            b.Paint("#69b04a").At(-0.03f, 0.205f, -0.01f, 4, 14, 7).Box(0.13f, 0.03f, 0.13f, 0.012f);
            b.Paint(Ember, 0, 0.9f).At(0, 0.1f, 0, 4, 14, 7)
                .Tube(4, (-0.06f, -0.07f, 0.09f, 0.006f), (0.005f, -0.02f, 0.092f, 0.014f), (-0.02f, 0.03f, 0.088f, 0.012f), (0.05f, 0.08f, 0.082f, 0.005f));
        }),
        OnStone("Keeper's antler", b =>
        {
            b.Paint("#8c7690").At().Tube(6, (0, 0, 0, 0.045f), (0.02f, 0.12f, 0, 0.032f), (-0.03f, 0.24f, 0, 0.022f), (0.01f, 0.34f, 0, 0));
            b.At().Tube(5, (0.02f, 0.11f, 0, 0.025f), (0.1f, 0.18f, 0.01f, 0.018f), (0.12f, 0.27f, 0.02f, 0));
            // The cast gives the collection expression a type that foreach can walk. Each x and y
            // lies by a bend or tip of the tubes above: (0.13, 0.26) is beside the side tine's end
            // at (0.12, 0.27).
            foreach (var (x, y, lean) in ((float, float, float)[])[(0.01f, 0.32f, 10), (-0.05f, 0.25f, 60), (0.13f, 0.26f, -40), (0.08f, 0.17f, -80)])
                b.Paint("#a06aff", 0.2f, 0.35f).At(x, y, 0.015f, -14, 0, lean)
                    .Ridge(0.025f, (0, 0.01f), (0, 0.07f), (0, 0), (0.035f, 0.04f), (0, 0.11f), (-0.035f, 0.04f));
        }),
        OnStone("Weighbridge's pan", b =>
        {
            // The hanger and the three chains end at this height on the axis, so they stay joined
            // when it is changed.
            const float Hook = 0.31f;
            b.Paint(Iron, 0.7f).At().Tube(5, (-0.14f, 0, -0.02f, 0.016f), (-0.14f, 0.3f, -0.02f, 0.014f), (-0.06f, 0.35f, 0, 0.014f), (0, Hook, 0, 0.008f));
            b.Paint(Gold, 0.9f).At(0, 0.07f).Lathe(10, (0.03f, 0), (0.1f, 0.02f), (0.125f, 0.055f), (0.11f, 0.05f));
            b.Paint("#d9a441", 0.7f).At();
            for (var i = 0; i < 3; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
                b.Tube(3, (sin * 0.115f, 0.12f, cos * 0.115f, 0.006f), (0, Hook, 0, 0.006f));
            }
            b.Paint("#98a5c4", 0.8f).At(0.01f, 0.11f, 0.01f).Lathe(7, (0.04f, 0), (0.045f, 0.04f), (0.018f, 0.055f), (0.018f, 0.07f));
        }),
        OnStone("Drill's tip", b =>
        {
            b.Paint("#c8872f", 0.7f).Lathe(10, (0.125f, 0), (0.125f, 0.045f), (0.1f, 0.055f));
            b.Paint("#c4cfe4", 1).At(0, 0.05f).Lathe(9, (0.1f, 0), (0.07f, 0.11f), (0.035f, 0.2f), (0, 0.28f));
            for (var i = 0; i < 13; i++)
            {
                // Runs from 0 to 1 over the 13 studs: the radius shrinks from 0.1 to 0.012 while
                // the height climbs from 0.07 to 0.27, following the cone. Steps of 0.95 radians
                // make about 1.8 turns. At takes degrees, so the same angle is converted to turn
                // each stud outwards.
                var along = i / 12f;
                var (sin, cos) = MathF.SinCos(i * 0.95f);
                var radius = 0.1f * (1 - along * 0.88f);
                b.Paint(i % 2 == 0 ? "#eef4ff" : Iron, 0.9f).At(sin * radius, 0.07f + along * 0.2f, cos * radius, 0, float.RadiansToDegrees(i * 0.95f))
                    .Box(0.06f * (1 - along * 0.6f), 0.025f, 0.025f, 0.005f);
            }
        }),
        OnStone("Steward's crown", b =>
        {
            b.Paint("#5a50a8").At(0, 0.035f).Box(0.24f, 0.07f, 0.22f, 0.034f);
            b.Paint(Gold, 0.9f).At(0, 0.075f, 0, -6, 0, 5).Lathe(10, (0.088f, 0), (0.096f, 0.05f));
            for (var i = 0; i < 5; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
                b.Paint(Gold, 0.9f).At(sin * 0.086f, 0.12f, cos * 0.086f).Lathe(5, (0.027f, 0), (0, 0.075f));
                b.Paint("#ff5a6a", 0.6f, 0.4f).At(sin * 0.09f, 0.2f, cos * 0.09f).Ball(0.016f, 0.016f, 0.016f, 6, 4);
            }
        }),
        OnStone("Last Lamp's light", b =>
        {
            b.Paint("#4a4264", 0.6f).Lathe(8, (0.07f, 0), (0.095f, 0.025f), (0.08f, 0.04f));
            b.Paint(Flame, 0.2f, 0.85f).At(0, 0.04f).Lathe(8, (0.07f, 0), (0.085f, 0.07f), (0.07f, 0.13f));
            // This gold holds for the four bars below, which call At but not Paint. They bow with
            // the glass and stay outside it: 0.094 against 0.085 at the middle.
            b.Paint(Gold, 0.8f);
            for (var i = 0; i < 4; i++)
                b.At(0, 0, 0, 0, i * 90 + 45).Tube(4, (0, 0.04f, 0.076f, 0.009f), (0, 0.11f, 0.094f, 0.009f), (0, 0.17f, 0.076f, 0.009f));
            b.Paint("#4a4264", 0.6f).At(0, 0.165f).Lathe(8, (0.105f, 0), (0.06f, 0.05f), (0.018f, 0.075f));
            for (var i = 0; i < 4; i++)
                b.Paint("#b07aff", 0.4f, 0.4f).At(0, 0.17f, 0, 0, i * 90).Tube(4, (0, 0, 0.09f, 0.016f), (0, 0.08f, 0.115f, 0));
            b.Paint(Gold, 0.8f).At(0, 0.265f).Ring(0.028f, 0.028f, 0.009f, 8, 4);
        }),
    ];

    private static Figure OnStone(string name, Action<MeshBuilder> thing) => Figure.Solid(name, b =>
    {
        b.Paint("#7d6d86").At().Lathe(11, (0.17f, 0), (0.175f, 0.03f), (0.15f, 0.06f));
        b.Paint(Gold, 0.7f).At(0, 0.045f).Lathe(11, (0.166f, 0), (0.158f, 0.014f));
        // The stone ends at 0.06 and the group starts at 0.058, so a thing with its foot at zero
        // sinks in by 0.002 and shows no gap.
        b.Group(0, 0.058f, 0, 0, 0, 0, 1, thing);
    }, 0.85f);
}
