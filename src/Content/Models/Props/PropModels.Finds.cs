/*
 * Builds the meshes of things to be found: an urn, a crate, ore veins and logs. Each property
 * builds its figure on first read and keeps it, so later reads hand out the same instance and a
 * change made to it reaches all who hold it. The veins go through Ore and the logs through Timber,
 * which fix the shape and take only the name and colours. Within a figure, shapes overlap or stand
 * slightly proud of one another, so moving one usually means moving its neighbours.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class PropModels
{
    /// <summary>The urn that holds skulls.</summary>
    public static Figure Urn => field ??= Figure.Solid("Urn", b =>
    {
        b.Paint("#7a6a9c", 0.4f).Lathe(10, (0.16f, 0), (0.27f, 0.14f), (0.3f, 0.34f), (0.2f, 0.54f), (0.15f, 0.6f));
        // The band stays barely outside the body, which is 0.3 wide at height 0.34 where the band
        // is just over 0.3; a narrower band would sink in.
        b.Paint("#f1e6cc").At(0, 0.3f).Lathe(10, (0.305f, 0), (0.297f, 0.07f));
        b.Paint("#5a4c7c").At(0, 0.58f).Lathe(10, (0.15f, 0), (0.2f, 0.03f), (0.2f, 0.08f), (0.13f, 0.09f));
        b.Paint(Bone, 0.2f).At(0, 0.7f).Ball(0.125f, 0.115f, 0.12f, 8, 5);
        b.Both(q => q.Paint("#3a2140").At(0.048f, 0.69f, 0.1f).Ball(0.034f, 0.038f, 0.025f, 6, 3));
    });

    public static Figure MaterialCrate => field ??= Figure.Solid("Material crate", b =>
    {
        b.Paint("#6f5a3c").At(0, 0.24f).Box(0.78f, 0.46f, 0.58f, 0.02f);
        // Slats 0.14 high at steps of 0.155 leave gaps of 0.015, through which the darker,
        // narrower core shows.
        for (var i = 0; i < 3; i++)
            b.Paint(i % 2 == 0 ? "#b98a4c" : "#a87a42").At(0, 0.09f + i * 0.155f).Box(0.82f, 0.14f, 0.62f, 0.02f);
        b.Both(q => q.Paint("#8a6236").At(0.36f, 0.24f).Box(0.08f, 0.5f, 0.66f, 0.02f));
        b.Paint("#83789a").At(-0.2f, 0.5f, 0.05f, 10, 20, 12).Box(0.22f, 0.2f, 0.22f, 0.05f);
        b.Paint("#ffab2e", 0.8f, 0.3f).At(-0.16f, 0.6f, 0.08f, 0, 0, 20).Lathe(5, (0.05f, 0), (0.06f, 0.06f), (0, 0.17f));
        b.Paint(Wood).At(0.16f, 0.53f, 0.04f, 90, 12).Lathe(7, (0.085f, -0.22f), (0.085f, 0.22f));
        // This is the cut end of the roll above: 0.22 along an axis turned by 12 degrees leads
        // from (0.16, 0.04) to about (0.205, 0.255). Move or turn both together.
        b.Paint("#e2b57c").At(0.205f, 0.53f, 0.255f, 90, 12).Lathe(7, (0.07f, 0), (0.07f, 0.015f));
    });

    public static Figure Vein => field ??= Ore("Vein", "#ffab2e");

    public static Figure RareVein => field ??= Ore("Rare vein", "#4fb4ff");

    public static Figure EpicVein => field ??= Ore("Epic vein", "#c879ff");

    public static Figure Log => field ??= Timber("Log", "#8a5f42", "#e2b57c", "#7fb23c");

    public static Figure RareLog => field ??= Timber("Rare log", "#5f7a8a", "#b8e0f0", "#4fb4ff");

    public static Figure EpicLog => field ??= Timber("Epic log", "#6a4a80", "#e8c0f8", "#c879ff");

    private static Figure Ore(string name, string crystal) => Figure.Solid(name, b =>
    {
        b.Grain = 0.12f;
        (float X, float Z, float Size, float Height)[] rocks =
            [(0, 0, 0.42f, 0.5f), (0.32f, 0.12f, 0.28f, 0.3f), (-0.32f, 0.1f, 0.3f, 0.36f), (0.08f, 0.32f, 0.25f, 0.22f), (-0.12f, -0.25f, 0.32f, 0.38f)];
        for (var i = 0; i < rocks.Length; i++)
        {
            var (x, z, size, height) = rocks[i];
            // Six-sided rocks look alike every 60 degrees; steps of 37 come to 37, 14, 51, 28 and
            // 5 within that, so no two line up.
            b.Paint(i % 2 == 0 ? "#6c6280" : "#83789a").At(x, 0, z, 0, (i + 1) * 37)
                .Lathe(6, (size, 0), (size * 0.95f, height * 0.45f), (size * 0.5f, height), (0, height * 1.08f));
        }
        b.Grain = 0.15f;
        (float X, float Y, float Z, float TurnX, float TurnZ, float Size)[] crystals =
        [
            (0, 0.42f, 0.08f, 10, 5, 1.25f), (0.15f, 0.3f, 0.2f, 30, -30, 0.9f), (-0.17f, 0.28f, 0.2f, 28, 32, 1),
            (0.3f, 0.2f, 0.2f, 35, -45, 0.7f), (-0.34f, 0.25f, 0.08f, 10, 42, 0.75f), (0.03f, 0.16f, 0.42f, 58, 0, 0.7f),
        ];
        foreach (var (x, y, z, turnX, turnZ, size) in crystals)
            b.Paint(crystal, 0.9f, 0.35f).At(x, y, z, turnX, 0, turnZ, size).Lathe(5, (0.075f, 0), (0.095f, 0.16f), (0, 0.32f));
    });

    private static Figure Timber(string name, string bark, string wood, string growth) => Figure.Solid(name, b =>
    {
        b.Grain = 0.09f;
        // The trunk is modelled upright and then laid down by the roll of 90 degrees, so Y inside
        // the group runs along the log.
        b.Group(0, 0.22f, 0, 0, 12, 90, 1, q =>
        {
            q.Paint(bark).At(0, -0.62f).Lathe(9, (0.23f, 0), (0.25f, 0.5f), (0.22f, 1.2f));
            q.Paint(wood).At(0, 0.585f).Lathe(9, (0.19f, 0), (0.19f, 0.012f));
            // With no Paint of its own, this end relies on the wood colour set for the other one.
            q.At(0, -0.632f).Lathe(9, (0.2f, 0), (0.2f, 0.012f));
            q.Paint(bark).At(0, 0.6f).Lathe(8, (0.11f, 0), (0.11f, 0.014f));
            q.Paint(bark).At().Tube(6, (0.1f, 0.1f, 0, 0.09f), (0.38f, 0.2f, 0.02f, 0.07f), (0.44f, 0.23f, 0.02f, 0.055f));
        });
        b.Grain = 0.04f;
        // Even steps give glowing growth, odd ones dull wood. For i = 2 that is growth at x -0.1
        // and z 0.06, turned by 120 degrees.
        for (var i = 0; i < 6; i++)
            b.Paint(i % 2 == 0 ? growth : wood, 0.2f, i % 2 == 0 ? 0.25f : 0).At(-0.4f + i * 0.15f, 0.42f, 0.03f * (i % 3), -12 + i * 6, i * 60, 14 - i * 5)
                .Ridge(0.05f, (0, 0), (0, 0.1f), (-0.05f, 0), (0.05f, 0), (0.04f, 0.1f), (0, 0.2f), (-0.04f, 0.1f));
    });
}
