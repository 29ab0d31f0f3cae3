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

    /// <summary>What the weighbridge throws off.</summary>
    public static Figure Pan => field ??= Figure.Solid("Pan", b =>
    {
        b.Paint("#c89a4c", 0.7f).At().Lathe(20, (0.6f, 0), (0.86f, 0.1f), (0.92f, 0.2f), (0.84f, 0.2f), (0.7f, 0.12f), (0, 0.1f));
        b.Paint("#ffe9a8", 0.4f, 0.7f).At(0, 0.125f).Ring(0.5f, 0.5f, 0.03f, 20, 5);
    });

    /// <summary>Too hard for Mother Drill: crystals like the great ones around her, with room to stand in their midst. The tall ones stand behind.</summary>
    public static Figure HardOre => field ??= Figure.Solid("Hard ore", b =>
    {
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 9);
            var (tall, far) = (0.6f + 0.75f * (1 + cos) + i % 2 * 0.3f, 1 + 0.12f * cos);
            b.Paint(i % 2 == 0 ? "#ff7a20" : "#ffb040", 0.9f, 0.55f).At(sin * far, -0.04f, cos * far, cos * 20, 0, -sin * 24)
                .Lathe(6, (0.12f + 0.05f * tall, 0), (0.14f + 0.08f * tall, tall * 0.3f), (0.12f + 0.07f * tall, tall * 0.74f), (0, tall));
        }

        b.Paint("#7a3410", 0.5f, 0.1f).At(0, 0.01f).Lathe(9, (0.95f, 0), (0.85f, 0.03f), (0, 0.03f));
    });

    /// <summary>The only light that the steward leaves burning: a cloth on the floor, a plate for the guest, and candles round it.</summary>
    public static Figure LaidTable => field ??= Figure.Solid("Laid table", b =>
    {
        b.Paint("#8c2c3c", 0.6f, 0.1f).At().Lathe(20, (1.22f, 0), (1.2f, 0.03f), (0, 0.03f));
        b.Paint("#f4ead8", 0.6f).At(0, 0.035f).Lathe(20, (0.5f, 0), (0.62f, 0.05f), (0.56f, 0.06f), (0.4f, 0.03f), (0, 0.03f));
        b.Paint("#d9a441", 0.7f, 0.2f).At(0, 0.035f).Ring(1.08f, 1.08f, 0.035f, 24, 4);
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / 6);
            b.Paint("#efe0c0", 0.4f, 0.3f).At(sin * 1.2f, 0, cos * 1.2f).Lathe(7, (0.11f, 0), (0.09f, 0.5f), (0, 0.52f));
            b.Paint("#ffb040", 0, 1).At(sin * 1.2f, 0.52f, cos * 1.2f).Lathe(7, (0, 0), (0.1f, 0.1f), (0.07f, 0.22f), (0, 0.38f));
        }
    });

    /// <summary>A stump of the last lamp's tallow that still burns.</summary>
    public static Figure Wick => field ??= Figure.Solid("Wick", b =>
    {
        Stump(b);
        b.Paint("#ffb040", 0, 1).At(0, 0.52f).Lathe(8, (0, 0), (0.13f, 0.12f), (0.09f, 0.3f), (0, 0.52f));
    });

    /// <summary>And one that does not.</summary>
    public static Figure ColdWick => field ??= Figure.Solid("Cold wick", Stump);

    private static void Stump(MeshBuilder b)
    {
        b.Paint("#efe0c0", 0.4f).At().Lathe(12, (0.46f, 0), (0.34f, 0.1f), (0.28f, 0.42f), (0.2f, 0.46f), (0, 0.4f));
        b.Paint("#2a1c20").At(0, 0.4f).Lathe(5, (0.03f, 0), (0.03f, 0.16f));
    }
}
