/*
 * Builds the great lamp of an arena, dead or lit, from one shape. GreatLamp takes the colours of
 * panes and metal and the glow, so a change of form reaches both states and they stay
 * interchangeable in place. Each is built on first read and then kept.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class PropModels
{
    /// <summary>The great lamp of an arena as the hero finds it: cold, its panes black.</summary>
    public static Figure DeadGreatLamp => field ??= GreatLamp("Dead great lamp", "#241c34", "#6c6470", glow: 0);

    public static Figure LitGreatLamp => field ??= GreatLamp("Lit great lamp", "#ffb040", "#54301a", glow: 1);

    private static Figure GreatLamp(string name, string panes, string metal, float glow) => Figure.Solid(name, b =>
    {
        b.Paint(DarkStone).Lathe(8, (0.95f, 0), (0.95f, 0.16f), (0.78f, 0.22f));
        b.Paint(Stone).At(0, 0.2f).Lathe(8, (0.7f, 0), (0.42f, 0.22f), (0.34f, 0.6f), (0.6f, 0.8f));
        b.Paint(metal, 0.7f).At(0, 1).Lathe(6, (0.5f, 0), (0.72f, 0.1f), (0.66f, 0.18f));
        b.Paint(panes, 0.9f, glow).At(0, 1.15f).Lathe(6, (0.58f, 0), (0.82f, 1.15f));
        for (var rib = 0; rib < 6; rib++)
        {
            var (sin, cos) = MathF.SinCos(rib * MathF.Tau / 6);
            // Six ribs match the six-sided panes and keep 0.02 to 0.03 outside their radius, then
            // run out to a point at radius 1.
            b.Paint(metal, 0.7f).At().Tube(4, (cos * 0.6f, 1.15f, sin * 0.6f, 0.06f), (cos * 0.85f, 2.3f, sin * 0.85f, 0.06f), (cos, 2.55f, sin, 0));
        }
        b.Paint(metal, 0.7f).At(0, 2.28f).Lathe(6, (0.88f, 0), (0.88f, 0.08f), (0.6f, 0.2f));
        b.Paint(panes, 0.9f, glow).At(0, 2.46f).Lathe(6, (0.6f, 0), (0.2f, 0.3f));
        b.Paint(metal, 0.7f).At(0, 2.72f).Lathe(6, (0.26f, 0), (0.08f, 0.16f));
        b.At(0, 3.02f).Ring(0.17f, 0.17f, 0.05f, 9, 4);
    });
}
