/*
 * Builds the breakable things of the dungeons, each made on first read and then kept in its
 * property. Most bodies are turned profiles, with details set round them by Group and a yaw.
 * Stump, sack, egg, jar and globe carry their details mainly on the side of negative z, where the
 * music box opens too. Builder state matters throughout: Roundness is put back to 0 after a soft
 * body, and a Paint without a new At keeps the last place.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What people and creatures have left in each dungeon, as large as a crate or a barrel. None of it is food: it would not heal.</summary>
internal static partial class PropModels
{
    public static Figure Basket => field ??= Figure.Solid("Basket of firewood", b =>
    {
        // The hoops widen from 0.25 to 0.345 going up. They are 0.08 apart but 0.096 thick, so
        // they close into a wall.
        for (var row = 0; row < 6; row++)
            b.Paint(row % 2 == 0 ? "#b98a4c" : "#96683a").At(0, 0.04f + row * 0.08f, 0, 90, row * 16)
                .Ring(0.25f + row * 0.019f, 0.25f + row * 0.019f, 0.048f, 12, 4);
        b.Paint("#6c4a2c").At(0, 0.02f).Lathe(10, (0.24f, 0), (0.3f, 0.4f));
        b.Paint("#96683a").At(0, 0.46f).Ring(0.33f, 0.34f, 0.035f, 10, 4, 0, 180);
        // The second Paint has no At, so the pale cut end takes over the log's place and lean and
        // closes it at its own top.
        foreach (var (x, z, lean, top) in ((float, float, float, float)[])[(-0.17f, 0.08f, 12, 0.36f), (0.16f, 0.12f, -14, 0.3f), (0, -0.15f, 3, 0.34f),
            (0.19f, -0.12f, -10, 0.4f), (-0.01f, 0.06f, -3, 0.44f), (-0.19f, -0.13f, 15, 0.26f)])
            b.Paint("#6c4e3a").At(x, 0.36f, z, 0, 0, lean).Lathe(6, (0.095f, 0), (0.09f, top)).Paint("#e0bc88").Lathe(6, (0.09f, top), (0, top + 0.01f));
    });

    public static Figure HollowStump => field ??= Figure.Solid("Hollow stump", b =>
    {
        // Taken before anything is built, so that Shade can begin with the trunk.
        var first = b.Count;
        b.Grain = 0.14f;
        b.Paint("#7c5c44").Lathe(9, (0.42f, 0), (0.33f, 0.14f), (0.3f, 0.5f), (0.33f, 0.62f)).Paint("#c49c6c").Lathe(9, (0.33f, 0.62f), (0.24f, 0.64f));
        // Lies 0.001 above the rim's inner edge, so the dark hollow is not level with the wood.
        b.Paint("#2c1c1c").Lathe(9, (0.24f, 0.641f), (0.2f, 0.645f));
        for (var root = 0; root < 4; root++)
            b.Group(0, 0, 0, 0, root * 90 + 25, 0, 1, side => side.Paint("#6c4e3a").At().Tube(4, (0, 0.2f, 0.25f, 0.1f), (0, 0.03f, 0.5f, 0.04f)));
        // Comes after the roots and before the mushrooms, which keep the colours they are painted
        // with.
        b.Shade(0.7f, 1.1f, first);
        foreach (var (yaw, y) in ((float, float)[])[(170, 0.3f), (215, 0.42f), (140, 0.46f)])
            b.Group(0, y, 0, 0, yaw, 0, 1, cap => cap.Paint("#8cd8e0", 0.3f, 0.4f).At(0, 0, 0.34f).Lathe(7, 1, 0.7f, (0.12f, 0), (0.09f, 0.06f), (0, 0.08f)));
    });

    public static Figure OreTub => field ??= Figure.Solid("Ore tub", b =>
    {
        // The pitch of 180 turns the profile over: the point at -0.2 comes out at y 0.5 with
        // radius 0.34, the one at 0.28 at y 0.02 with 0.24. So the tub widens upwards.
        b.Paint("#6a7188", 0.6f).At(0, 0.3f, 0, 180).Lathe(8, (0.34f, -0.2f), (0.24f, 0.28f));
        b.Paint("#4c5268", 0.7f).At(0, 0.47f).Lathe(8, (0.35f, 0), (0.37f, 0.04f), (0.35f, 0.08f), (0.3f, 0.08f));
        b.Paint("#3a3444").At(0, 0.5f).Lathe(8, (0.31f, 0), (0, 0.08f));
        for (var i = 0; i < 7; i++)
        {
            // Steps of 2.4 radians scatter the lumps without a visible order. Numbers 0, 3 and 6
            // are the ore, the other four plain stone.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            b.Paint(i % 3 == 0 ? "#ffb038" : "#6c6878", 0.5f, i % 3 == 0 ? 0.4f : 0).At(sin * 0.19f, 0.58f, cos * 0.19f, i * 40, i * 70)
                .Box(0.18f, 0.15f, 0.16f, 0.04f);
        }
        b.Paint(Iron, 0.6f).At(0, 0.53f).Ring(0.35f, 0.3f, 0.028f, 10, 4, 20, 160);
    });

    /// <summary>With a hammer leaning on it: somebody wanted to come back to it.</summary>
    public static Figure ToolSack => field ??= Figure.Solid("Tool sack", b =>
    {
        b.Roundness = 0.5f;
        // The last point is lower than the one before, which folds the mouth of the sack inwards.
        // The narrow 0.12 at 0.52 is where the red tie sits.
        b.Paint("#a4784c").Lathe(9, (0.3f, 0), (0.36f, 0.14f), (0.31f, 0.38f), (0.12f, 0.52f), (0.2f, 0.66f), (0.1f, 0.62f));
        b.Roundness = 0;
        b.Paint("#c04c3c").At(0, 0.51f, 0, 90).Ring(0.13f, 0.13f, 0.035f, 9, 4);
        b.Paint("#d8ac6c").At(0.1f, 0.26f, -0.32f, 20, 10, 8).Box(0.24f, 0.2f, 0.04f, 0.01f);
        // A handle of 0.56 leaning by 14 degrees ends near (-0.28, 0.54), so the head is placed
        // there with the same roll. Changing the lean or the length means working out the head's
        // place again.
        b.Paint("#96683a").At(-0.42f, 0, -0.12f, 0, 0, -14).Lathe(6, (0.035f, 0), (0.03f, 0.56f)).Paint(Iron, 0.7f).At(-0.28f, 0.58f, -0.12f, 0, 0, -14)
            .Box(0.3f, 0.13f, 0.13f, 0.02f);
    });

    public static Figure BoneUrn => field ??= Figure.Solid("Bone urn", b =>
    {
        b.Paint("#8c9cac").Lathe(9, (0.18f, 0), (0.34f, 0.22f), (0.32f, 0.42f), (0.19f, 0.55f), (0.25f, 0.62f));
        b.Paint("#566c80").At(0, 0.28f).Lathe(9, (0.348f, 0), (0.348f, 0.07f));
        // The knobs are not turned with the bone; their x is reckoned instead. A bone of 0.3 moves
        // its top by about 0.005 for each degree, so a lean of 14 shifts both knobs by -0.07.
        foreach (var (x, z, lean) in ((float, float, float)[])[(-0.07f, 0, 14), (0.09f, 0.04f, -18), (0, -0.08f, 4)])
            b.Paint(Bone).At(x, 0.5f, z, 0, 0, lean).Lathe(5, (0.035f, 0), (0.035f, 0.3f)).At(x - lean * 0.005f - 0.03f, 0.82f, z)
                .Ball(0.055f, 0.05f, 0.05f, 5, 3)
                .At(x - lean * 0.005f + 0.04f, 0.82f, z).Ball(0.055f, 0.05f, 0.05f, 5, 3);
    });

    /// <summary>Laid long ago, and never hatched.</summary>
    public static Figure StoneEgg => field ??= Figure.Solid("Stone egg", b =>
    {
        for (var i = 0; i < 8; i++)
            b.Group(0, 0, 0, 0, i * 45, 0, 1, nest => nest.Paint(i % 2 == 0 ? "#54647c" : "#40506c").At(0, 0.07f, 0.33f, 0, 70)
                .Lathe(5, (0.12f, -0.07f), (0.09f, 0.07f)));
        b.Roundness = 0.7f;
        b.Paint("#7cb0bc", 0.4f).At(0, 0, 0, 6).Lathe(10, (0.2f, 0.04f), (0.31f, 0.24f), (0.27f, 0.48f), (0.14f, 0.68f), (0, 0.74f));
        b.Roundness = 0;
        // Spots above 0.4 are drawn in, because the egg narrows there: at 0.54 the distance is
        // 0.27 - 0.16 * 0.14, about 0.248. MathF.Max keeps the lower ones at 0.27.
        foreach (var (yaw, y) in ((float, float)[])[(170, 0.3f), (225, 0.42f), (120, 0.22f), (190, 0.54f), (20, 0.36f)])
            b.Group(0, y, 0, 0, yaw, 0, 1, spot => spot.Paint("#c8f4f0", 0.2f, 0.35f).At(0, 0, 0.27f - 0.16f * MathF.Max(0, y - 0.4f))
                .Ball(0.065f, 0.06f, 0.05f, 6, 3));
    });

    public static Figure Vase => field ??= Figure.Solid("Vase", b =>
    {
        b.Roundness = 0.5f;
        b.Paint("#d8e0f0", 0.7f).Lathe(12, (0.2f, 0), (0.16f, 0.06f), (0.31f, 0.32f), (0.27f, 0.52f), (0.12f, 0.64f), (0.19f, 0.76f));
        // The bands are made while Roundness is still that of the body they lie on, and a little
        // wider than it.
        b.Paint("#4868b8", 0.7f).At(0, 0.3f).Lathe(12, (0.312f, -0.03f), (0.318f, 0.03f), (0.306f, 0.09f)).At(0, 0.62f).Lathe(12, (0.14f, 0), (0.14f, 0.04f));
        b.Roundness = 0;
        for (var i = 0; i < 8; i++)
            b.Group(0, 0.45f, 0, 0, i * 45, 0, 1, leaf => leaf.Paint("#4868b8", 0.6f).At(0, 0, 0.3f, -14)
                .Lathe(4, 1, 0.3f, (0, -0.06f), (0.05f, 0), (0, 0.07f)));
    });

    public static Figure MusicBox => field ??= Figure.Solid("Music box", b =>
    {
        b.Paint("#7c3c4c").At(0, 0.19f).Box(0.66f, 0.34f, 0.5f, 0.03f);
        b.Paint(Gold, 0.8f).At(0, 0.04f).Box(0.7f, 0.07f, 0.54f, 0.01f).At(0, 0.37f).Box(0.7f, 0.05f, 0.54f, 0.01f);
        // The lid leans back towards +z, and the pale panel has the same pitch, so it stays
        // parallel to the lid's inner side.
        b.Paint("#944c5c").At(0, 0.58f, 0.3f, 20).Box(0.66f, 0.44f, 0.05f, 0.02f).Paint("#e8c8d0", 0.5f).At(0, 0.58f, 0.26f, 20).Box(0.52f, 0.32f, 0.02f, 0);
        b.Paint("#f0e0e8", 0.3f).At(0, 0.4f, -0.02f).Lathe(8, (0.15f, 0.05f), (0.04f, 0.17f), (0.06f, 0.27f)).At(0, 0.71f, -0.02f)
            .Ball(0.055f, 0.06f, 0.055f, 6, 4);
        b.Paint(Gold, 0.8f).At(0.4f, 0.2f).Ring(0.07f, 0.09f, 0.025f, 7, 4);
    });

    /// <summary>A little of what fell from the lamps, under a lid.</summary>
    public static Figure LightJar => field ??= Figure.Solid("Jar of light", b =>
    {
        b.Roundness = 0.6f;
        b.Paint("#88c8e8", 0.9f, 0.4f).Lathe(10, (0.22f, 0), (0.31f, 0.09f), (0.32f, 0.4f), (0.2f, 0.54f), (0.2f, 0.6f));
        b.Roundness = 0;
        // The stars sit at 0.3 from the axis, close to the wall of the jar, whose radius is about
        // 0.31 there. Their size is half their height.
        foreach (var (yaw, y, size) in ((float, float, float)[])[(180, 0.3f, 0.13f), (140, 0.17f, 0.08f), (222, 0.16f, 0.09f), (212, 0.42f, 0.07f),
            (20, 0.3f, 0.1f)])
            b.Group(0, y, 0, 0, yaw, 0, 1, star => star.Paint("#fff0b0", 0, 1).At(0, 0, 0.3f).Lathe(4, 1, 0.3f, (0, -size), (size * 0.5f, 0), (0, size)));
        b.Paint("#b08a44", 0.7f).At(0, 0.58f).Lathe(10, (0.25f, 0), (0.25f, 0.09f), (0.1f, 0.13f)).At(0, 0.74f).Ball(0.06f, 0.06f, 0.06f, 6, 4);
    });

    public static Figure BrokenGlobe => field ??= Figure.Solid("Broken globe", b =>
    {
        // Frame and globe share the middle at 0.48 and the roll of 24, so the globe sits square in
        // its frame. The arc covers only 210 degrees and leaves the rest open.
        b.Paint("#b08a44", 0.7f).Lathe(8, (0.3f, 0), (0.28f, 0.06f), (0.06f, 0.13f), (0.06f, 0.22f)).At(0, 0.48f, 0, 0, 25, 24)
            .Ring(0.36f, 0.36f, 0.032f, 14, 4, -60, 150);
        b.Roundness = 0.5f;
        b.Paint("#4c5ca8", 0.6f).At(0, 0.48f, 0, 0, 0, 24).Lathe(11, (0, -0.3f), (0.19f, -0.24f), (0.3f, -0.04f), (0.29f, 0.08f), (0.24f, 0.12f));
        b.Roundness = 0;
        // Moving by (-0.05, 0.08) is about 0.1 along the tilted axis, which lifts the disc's edge
        // to the globe's broken rim at 0.12. Its radius, 0.23, fits just inside the rim's 0.24.
        b.Paint("#ffd070", 0, 0.9f).At(-0.05f, 0.56f, 0, 0, 0, 24).Lathe(9, (0.23f, 0.02f), (0, 0.05f));
        // The remainder by 7 gives 3, 6 and 4, so the three lands lie at different heights: 0.06,
        // 0.12 and 0.08 above 0.42.
        foreach (var yaw in (float[])[150, 195, 235])
            b.Group(0, 0.42f, 0, 0, yaw, 0, 1, land => land.Paint("#70b890", 0.5f).At(0, yaw % 7 * 0.02f, 0.285f).Ball(0.09f, 0.07f, 0.03f, 6, 3));
    });
}
