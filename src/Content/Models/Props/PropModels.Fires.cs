using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What the fires of a task burn on. Each place has its own, and all are as high.</summary>
internal static partial class PropModels
{
    public const float FireHeight = 1.18f;

    public static Figure TaskFlame => field ??= Figure.Solid("Flame", b => b.Group(0, 0, 0, 0, 0, 0, 2.1f, q => Flame(q, 0)), 0.9f, 1.05f);

    /// <summary>A bowl of stone that roots have lifted.</summary>
    public static Figure StumpBowl => field ??= Figure.Solid("Stump bowl", b =>
    {
        b.Grain = 0.12f;
        for (var root = 0; root < 4; root++)
            b.Group(0, 0, 0, 0, root * 90 + 20, 0, 1, side => side.Paint("#6e5244").At()
                .Tube(5, (0, 0, 0.42f, 0.09f), (0.06f, 0.35f, 0.14f, 0.09f), (-0.04f, 0.7f, 0.1f, 0.08f), (0, 1.05f, 0.3f, 0.05f)));
        b.Paint("#84808c").At(0, 0.86f).Lathe(9, (0.12f, 0), (0.34f, 0.16f), (0.38f, 0.3f), (0.3f, 0.3f), (0.2f, 0.22f), (0, 0.2f));
        b.Paint("#5c9a50").At(0.2f, 1.08f, 0.22f).Ball(0.12f, 0.07f, 0.12f, 6, 3);
    });

    /// <summary>An iron basket between three old pick handles.</summary>
    public static Figure MinersBasket => field ??= Figure.Solid("Miners' basket", b =>
    {
        for (var leg = 0; leg < 3; leg++)
            b.Group(0, 0, 0, 0, leg * 120 + 30, 0, 1, side => side.Paint(PaleWood).At()
                .Tube(5, (0, 0, 0.46f, 0.055f), (0, 1.24f, 0.16f, 0.045f)).Paint(Iron, 0.5f).At(0, 0.72f, 0.28f).Box(0.13f, 0.1f, 0.13f, 0.02f));
        b.Paint(Iron, 0.6f).At(0, 0.84f).Lathe(8, (0.14f, 0), (0.3f, 0.12f), (0.36f, 0.34f), (0.3f, 0.34f), (0.18f, 0.2f), (0, 0.2f));
        b.At(0, 1.16f, 0, 90).Ring(0.37f, 0.37f, 0.04f, 12, 4);
    });

    /// <summary>The gas of the deep, let off where somebody can use its light.</summary>
    public static Figure GasPipe => field ??= Figure.Solid("Gas pipe", b =>
    {
        b.Paint("#4c5468").Lathe(8, (0.4f, 0), (0.36f, 0.12f), (0.18f, 0.16f));
        b.Paint("#7a86a0", 0.6f).At(0, 0.1f).Lathe(8, (0.12f, 0), (0.12f, 0.8f), (0.3f, 0.92f), (0.34f, 1.08f), (0.26f, 1.08f), (0, 1));
        foreach (var y in (float[])[0.3f, 0.72f])
            b.Paint("#5c667c", 0.6f).At(0, y).Lathe(8, (0.18f, 0), (0.18f, 0.08f));
        b.Paint("#b8783c", 0.7f).At(0, 0.56f, 0.24f).Ring(0.14f, 0.14f, 0.035f, 10, 4).At(0, 0.56f, 0.1f, 90).Lathe(5, (0.04f, 0), (0.04f, 0.14f));
    });

    /// <summary>From the ballroom. It has had to stand in worse company since.</summary>
    public static Figure CandleStand => field ??= Figure.Solid("Candle stand", b =>
    {
        b.Paint("#98a4b8").Lathe(8, (0.36f, 0), (0.34f, 0.12f), (0.16f, 0.2f));
        b.Paint(Gold, 0.8f).At(0, 0.16f).Lathe(8, (0.09f, 0), (0.06f, 0.3f), (0.13f, 0.4f), (0.06f, 0.5f), (0.07f, 0.72f), (0.34f, 0.86f), (0.38f, 1),
            (0.3f, 1), (0, 0.94f));
        for (var arm = 0; arm < 4; arm++)
            b.Group(0, 0.78f, 0, 0, arm * 90 + 45, 0, 1, side => side.Paint(Gold, 0.8f).At()
                .Tube(4, (0, 0, 0.05f, 0.035f), (0, -0.08f, 0.24f, 0.03f), (0, 0.16f, 0.36f, 0.025f)));
    });

    /// <summary>Three claws of old brass hold what is left of a small lamp.</summary>
    public static Figure StarBowl => field ??= Figure.Solid("Star bowl", b =>
    {
        b.Paint("#54486c").Lathe(8, (0.38f, 0), (0.36f, 0.1f), (0.2f, 0.5f), (0.16f, 0.82f));
        for (var claw = 0; claw < 5; claw++)
            b.Group(0, 0.72f, 0, 0, claw * 72, 0, 1, side => side.Paint("#c89a4c", 0.8f).At()
                .Tube(4, (0, 0, 0.12f, 0.06f), (0, 0.16f, 0.36f, 0.05f), (0, 0.56f, 0.4f, 0.02f)));
        b.Paint("#c890ff", 0.4f, 0.5f).At(0, 0.8f).Lathe(8, (0.14f, 0), (0.32f, 0.2f), (0.3f, 0.34f), (0, 0.3f));
    });
}
