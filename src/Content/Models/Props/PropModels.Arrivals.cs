namespace Quendal.Content;

/// <summary>What opens round the place where a creature comes out of the floor. All of it is low: a mark beside it is still seen.</summary>
internal static partial class PropModels
{
    public static Figure PartedRoots => field ??= Figure.Solid("Parted roots", b =>
    {
        const int Roots = 7;
        for (var i = 0; i < Roots; i++)
            b.Group(0, 0, 0, 0, i * 360f / Roots + i % 3 * 12, 0, 0.95f + i % 2 * 0.12f, root =>
            {
                root.Paint(i % 2 == 0 ? "#966844" : "#74503a").At().Tube(
                    5, (-0.3f, 0.24f, 0.42f, 0.02f), (-0.2f, 0.3f, 0.56f, 0.055f), (0.02f, 0.2f, 0.7f, 0.09f), (0.26f, 0.06f, 0.78f, 0.1f),
                    (0.5f, -0.06f, 0.8f, 0.07f));
                root.Paint("#50402c").At(0.02f, 0.02f, 0.84f, i * 40, i * 70).Box(0.26f, 0.16f, 0.2f, 0.04f, 0.8f, 0.8f);
                root.Paint("#8cc060", 0, 0.1f).At(0.08f, 0.26f, 0.74f, -40, 20 + i * 25).Ridge(
                    0.03f, (0, 0), (0, 0.24f), (-0.09f, 0.1f), (0, 0.24f), (0.09f, 0.1f), (0, 0));
            });
    });

    /// <summary>Pointed, and with a light in it: the blunt grey stones of these lands fall from the roof.</summary>
    public static Figure BrokenFloor => field ??= Figure.Solid("Broken floor", b =>
    {
        const int Shards = 9;
        for (var i = 0; i < Shards; i++)
            b.Group(0, 0, 0, 0, i * 360f / Shards + i % 3 * 8, 0, 0.9f + i * 2 % 3 * 0.12f, shard =>
            {
                shard.Paint(i % 2 == 0 ? "#746c8c" : "#5c5674").At(0, 0.1f, 0.72f, 58).Box(0.44f, 0.5f, 0.12f, 0.02f, 0.2f, 0.6f);
                if (i % 3 == 0)
                    shard.Paint("#c8a0ff", 0.6f, 0.6f).At(0.2f, 0, 0.6f, 24).Lathe(5, (0.07f, 0), (0.08f, 0.22f), (0, 0.36f));
            });
    });

    public static Figure TiltedSlabs => field ??= Figure.Solid("Tilted slabs", b =>
    {
        const int Slabs = 8;
        for (var i = 0; i < Slabs; i++)
            b.Group(0, 0, 0, 0, i * 360f / Slabs, 0, 1, slab =>
            {
                slab.Paint(i % 2 == 0 ? "#9a94b4" : "#827c9e").At(0, 0.1f, 0.74f, 38).Box(0.5f, 0.07f, 0.36f, 0.02f, 0.96f, 0.96f);
                slab.Paint("#a8d8ff", 0, 0.7f).At(0, 0.2f, 0.6f, 38).Box(0.4f, 0.03f, 0.04f, 0);
            });
    });
}
