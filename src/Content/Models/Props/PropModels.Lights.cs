using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>On what a boss's light hangs when he changes: as wide as what the hero has to tread on.</summary>
internal static partial class PropModels
{
    /// <summary>The knot from which the hollow keeper drinks.</summary>
    public static Figure HeartRoot => field ??= Figure.Solid("Heart root", b =>
    {
        for (var i = 0; i < 5; i++)
            b.Paint(i % 2 == 0 ? "#8a7090" : "#6a5272").At(0, 0, 0, 0, i * 72).Tube(6, (0, 0.3f, 0.12f, 0.12f), (0, 0.28f, 0.42f, 0.1f), (0, 0, 0.8f, 0.05f));
        b.Paint("#d9a0ff", 0.3f, 0.8f).At(0, 0.38f).Ball(0.3f, 0.34f, 0.3f, 10, 7);
    });

    /// <summary>The other pan of the weighbridge's scales.</summary>
    public static Figure Pan => field ??= Figure.Solid("Pan", b =>
    {
        b.Paint("#c89a4c", 0.7f).At().Lathe(20, (0.6f, 0), (0.86f, 0.1f), (0.92f, 0.2f), (0.84f, 0.2f), (0.7f, 0.12f), (0, 0.1f));
        b.Paint("#ffe9a8", 0.4f, 0.7f).At(0, 0.125f).Ring(0.5f, 0.5f, 0.03f, 20, 5);
    });

    /// <summary>One of the steward's, under its cover.</summary>
    public static Figure Dish => field ??= Figure.Solid("Dish", b =>
    {
        b.Paint("#f4ead8", 0.7f).At().Lathe(20, (0.5f, 0), (0.8f, 0.07f), (0.78f, 0.1f), (0, 0.06f));
        b.Paint("#c8d4e8", 0.8f, 0.15f).At(0, 0.08f).Lathe(16, (0.56f, 0), (0.54f, 0.16f), (0.4f, 0.36f), (0.18f, 0.46f), (0, 0.48f));
        b.Paint(Gold, 0.8f, 0.25f).At(0, 0.62f).Ball(0.09f, 0.09f, 0.09f, 8, 5);
    });

    /// <summary>A stump of the last lamp's tallow that still burns.</summary>
    public static Figure Wick => field ??= Figure.Solid("Wick", b =>
    {
        b.Paint("#efe0c0", 0.4f).At().Lathe(12, (0.46f, 0), (0.34f, 0.1f), (0.28f, 0.42f), (0.2f, 0.46f), (0, 0.4f));
        b.Paint("#2a1c20").At(0, 0.4f).Lathe(5, (0.03f, 0), (0.03f, 0.16f));
        b.Paint("#ffb040", 0, 1).At(0, 0.52f).Lathe(8, (0, 0), (0.13f, 0.12f), (0.09f, 0.3f), (0, 0.52f));
    });
}
