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

    /// <summary>Too hard for Mother Drill: the vein of the great crystals breaks through the floor, with room to stand before it.</summary>
    public static Figure HardOre => field ??= Figure.Solid("Hard ore", b =>
    {
        for (var slab = 0; slab < 7; slab++)
            b.Group(0, 0, 0, 0, slab * 51.4f, 0, 1, ring => ring.Paint(slab % 2 == 0 ? "#4a5470" : "#39425c")
                .At(0, 0.01f, 0.58f, 2, 8).Box(0.74f, 0.05f, 0.7f + slab % 3 * 0.12f, 0.02f));
        var first = b.Count;
        foreach (var (x, z, height, radius, pitch, roll) in ((float, float, float, float, float, float)[])
        [
            (-0.15f, 1.35f, 2.7f, 0.44f, 6, 3), (0.6f, 1.25f, 2, 0.38f, 8, -13), (-0.8f, 1.15f, 1.7f, 0.36f, 10, 16), (1.1f, 0.75f, 1, 0.24f, 6, -26),
            (-1.2f, 0.6f, 0.85f, 0.22f, 6, 28), (0.2f, 0.98f, 0.8f, 0.22f, -16, -6),
            (1.22f, -0.2f, 0.5f, 0.17f, -8, -24), (-1.2f, -0.35f, 0.42f, 0.16f, -10, 24),
        ])
            b.Paint("#ff9a2c", 0.9f, 0.55f).At(x, -0.1f, z, pitch, x * 40, roll)
                .Lathe(6, (radius * 0.7f, 0), (radius, height * 0.3f), (radius * 0.92f, height * 0.74f), (0, height));
        b.Recolour((at, colour) => Vector3.Lerp(new Vector3(0.8f, 0.22f, 0.1f), new Vector3(1, 0.72f, 0.3f), Math.Clamp(at.Y / 1.8f, 0, 1)), first);
        for (var stone = 0; stone < 10; stone++)
            b.Group(0, 0, 0, 0, stone * 36 + 9, 0, 1, ring => ring.Paint(stone % 2 == 0 ? "#58607a" : "#3a4058")
                .At(0, 0.04f, 1.25f, -20, stone * 30, 10).Box(0.42f, 0.24f + stone % 3 * 0.1f, 0.3f, 0.05f, 0.7f, 0.7f));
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

    /// <summary>A stump of the last lamp's tallow that has gone out.</summary>
    public static Figure ColdWick => field ??= Figure.Solid("Cold wick", Stump);

    private static void Stump(MeshBuilder b)
    {
        b.Paint("#efe0c0", 0.4f).At().Lathe(12, (0.46f, 0), (0.34f, 0.1f), (0.28f, 0.42f), (0.2f, 0.46f), (0, 0.4f));
        b.Paint("#2a1c20").At(0, 0.4f).Lathe(5, (0.03f, 0), (0.03f, 0.16f));
    }
}
