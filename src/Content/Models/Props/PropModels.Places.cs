/*
 * Builds the larger furnishings of a place: chests, doors, a milestone, a reliquary, a grindstone
 * and an altar. Properties build on first read and keep the figure. Chests and doors come from
 * MakeChest and MakeDoor, which take colours and assemble named parts, each with an origin on its
 * hinge, so that lid and leaves can move apart from the rest. The others are single solid figures.
 * Part names tie children to parents and must match wherever they are used.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class PropModels
{
    public static Figure Chest => field ??= MakeChest("Chest", "#a4572a", "#b5652f", "#c06c33", Gold);

    public static Figure CommonChest => field ??= MakeChest("Common chest", "#8a6044", "#9c7050", "#a87a56", "#8b95b5");

    public static Figure RareChest => field ??= MakeChest("Rare chest", "#2f66b8", "#3a78cc", "#4488dc", "#d5deee");

    public static Figure EpicChest => field ??= MakeChest("Epic chest", "#6a34b0", "#7a42c4", "#8a50d8", Gold);

    public static Figure Milestone => field ??= Figure.Solid("Milestone", b =>
    {
        b.Paint(DarkStone).At(0, 0.08f).Box(0.95f, 0.2f, 0.55f, 0.05f);
        // The outline runs from one foot over the top to the other; its base at 0.15 is hidden in
        // the plinth, which reaches 0.18.
        b.Paint(Stone).At(0, 0.15f).Slab(0.3f, 0.05f, (0.36f, 0), (0.38f, 0.62f), (0.26f, 0.9f), (0, 1), (-0.26f, 0.9f), (-0.38f, 0.62f), (-0.36f, 0));
    });

    /// <summary>
    /// Assembles a chest from two parts, with the lid attached to the body. The With calls change
    /// the figure in place, which is why their results can be ignored here.
    /// </summary>
    private static Figure MakeChest(string name, string wood, string paleWood, string lid, string trim)
    {
        var m = new Figure(name) { Movements = Moves.Lid };
        m.With("body", "", 0, 0, 0, b =>
        {
            for (var i = 0; i < 3; i++)
                b.Paint(i == 1 ? paleWood : wood).At(0, 0.08f + i * 0.14f).Box(0.88f, 0.135f, 0.56f, 0.025f);
            // A dark core behind the boards, seen through the gaps of 0.005 that boards 0.135 high
            // leave at steps of 0.14.
            b.Paint("#5a2f20").At(0, 0.2f).Box(0.84f, 0.4f, 0.53f, 0.01f);
            b.Both(q =>
            {
                q.Paint(trim, 0.9f).At(0.33f, 0.225f).Box(0.11f, 0.455f, 0.6f, 0.025f);
                q.At(0.43f, 0.225f).Box(0.05f, 0.46f, 0.6f, 0.015f);
            });
            b.Paint(trim, 0.9f).At(0, 0.03f).Box(0.92f, 0.06f, 0.6f, 0.02f);
            b.At(0, 0.425f).Box(0.93f, 0.055f, 0.61f, 0.02f);
        });
        // The lid's origin lies on the upper back edge of the body, whose depth of 0.56 ends at
        // -0.28. Turning the part therefore swings it as on a hinge, and everything inside is
        // measured from there.
        m.With("lid", "body", 0, 0.45f, -0.28f, b =>
        {
            // Goes forward from the hinge to the middle of the chest and rolls the lathe's axis to
            // lie across it.
            b.Group(0, 0, 0.28f, 0, 0, 90, 1, q =>
            {
                // A whole cylinder, not half of one: while the lid is shut, its lower half is sunk
                // in the body.
                q.Paint(lid).At(0, -0.43f).Lathe(12, 1, 1, (0, 0), (0.275f, 0), (0.275f, 0.86f), (0, 0.86f));
            });
            // These hoops are as wide as the body's straps and also centred on 0.33, so the trim
            // runs on from body to lid. Their radius of 0.3 stands 0.025 proud of the lid.
            b.Both(q => q.Group(0.33f, 0, 0.28f, 0, 0, 90, 1, w => w.Paint(trim, 0.9f).At(0, -0.055f)
                .Lathe(12, (0, 0), (0.3f, 0), (0.3f, 0.11f), (0, 0.11f))));
            // The clasp belongs to the lid and rises with it; closed, it hangs down over the front
            // of the body.
            b.Paint(trim, 0.9f).At(0, -0.01f, 0.57f).Box(0.17f, 0.22f, 0.07f, 0.025f);
            b.Paint(Dark).At(0, -0.01f, 0.605f).Box(0.035f, 0.08f, 0.015f, 0.004f);
        });
        return m;
    }

    public static Figure Door => field ??= MakeDoor("Door", PaleStone, "#9a90a8", "#a3622f", "#b87338");

    /// <summary>The watertight doors of the deep workings, in an arch of bone.</summary>
    public static Figure DeepDoor => field ??= MakeDoor("Deep door", "#f0e2c4", "#cdb896", "#3f5f80", "#557c9e");

    /// <summary>Black stone, red leaves, and horns.</summary>
    public static Figure BossDoor => field ??= MakeDoor("Boss's door", "#4c4054", "#3a3044", "#8c1c28", "#a82830").With("horns", "frame", 0, 0, 0, b =>
        b.Both(side => side.Paint(Bone).At()
            .Tube(6, (0.85f, 2.35f, 0.1f, 0.2f), (1.35f, 2.6f, 0.3f, 0.16f), (1.5f, 3.05f, 0.4f, 0.1f), (1.3f, 3.45f, 0.4f, 0))));

    /// <summary>
    /// Builds the frame first and then two leaves attached to it. BossDoor adds its horns to the
    /// part called "frame", so that name has to stay in step with it.
    /// </summary>
    private static Figure MakeDoor(string name, string paleStone, string stone, string wood, string paleWood)
    {
        var m = new Figure(name) { Movements = Moves.Leaves };
        m.With("frame", "", 0, 0, 0, b =>
        {
            b.Both(q =>
            {
                for (var i = 0; i < 4; i++)
                    q.Paint(i % 2 == 0 ? paleStone : stone).At(0.98f, 0.24f + i * 0.46f, 0).Box(0.42f + (i % 2) * 0.06f, 0.45f, 0.62f, 0.045f);
            });
            for (var i = 0; i < 7; i++)
            {
                // Seven stones stand at -75 to 75 degrees from the top, 25 apart, and 0.01745
                // turns degrees into radians. For i = 3 the angle is 0, which puts the golden
                // keystone at height 2.66; for i = 0 the stone sits near x -0.95 and height 2.02.
                // Turning each by -a makes it follow the arch.
                float a = (i - 3) * 25f;
                b.Paint(i == 3 ? Gold : i % 2 == 0 ? paleStone : stone, i == 3 ? 0.6f : 0)
                    .At(MathF.Sin(a * 0.01745f) * 0.98f, 1.8f + MathF.Cos(a * 0.01745f) * 0.86f, 0, 0, 0, -a)
                    .Box(0.45f, 0.42f, i == 3 ? 0.74f : 0.64f, 0.045f, 1.16f);
            }
            b.Paint("#ffcf6a", 0.6f, 0.4f).At(0, 2.68f, 0.36f).Ball(0.09f, 0.09f, 0.05f, 7, 4);
            b.Paint(DarkStone).At(0, 0.04f, 0.3f).Box(2.3f, 0.1f, 0.5f, 0.03f);
        }, 0.7f, 1.05f);
        // Draws the right leaf. The shift of -0.79 cancels the part's own offset, so X inside the
        // group counts from the middle of the doorway while the origin stays at the hinge.
        void Leaf(MeshBuilder b) => b.Group(-0.79f, 0, 0, 0, 0, 0, 1, q =>
        {
            for (var i = 0; i < 3; i++)
            {
                // The plank nearest the middle is the tallest and the outer ones are shorter, to
                // fit under the curve of the arch. Half of h as the centre keeps their feet level.
                float h = i == 0 ? 2.46f : i == 1 ? 2.36f : 2.16f;
                q.Paint(i % 2 == 0 ? wood : paleWood).At(0.14f + i * 0.25f, h / 2, 0).Box(0.235f, h, 0.13f, 0);
            }
            foreach (var y in (float[])[0.42f, 1.55f])
            {
                q.Paint(Iron, 0.6f).At(0.4f, y, 0).Box(0.74f, 0.12f, 0.19f, 0.025f);
                for (var i = 0; i < 3; i++)
                    q.Paint(Gold, 0.8f).At(0.14f + i * 0.25f, y, 0.1f).Ball(0.035f, 0.035f, 0.03f, 5, 2);
            }
            q.Paint(Gold, 0.9f).At(0.13f, 1.02f, 0.09f).Ring(0.07f, 0.07f, 0.02f, 9, 4);
        });
        m.With("leafR", "frame", 0.79f, 0.08f, -0.05f, Leaf);
        // The left leaf is the same drawing mirrored about its own hinge, so a change to Leaf
        // alters both and they still meet in the middle.
        m.With("leafL", "frame", -0.79f, 0.08f, -0.05f, b => b.Mirrored(Leaf));
        return m;
    }

    /// <summary>A golden hand under glass, with coins that nobody has collected.</summary>
    public static Figure Reliquary => field ??= Figure.Solid("Reliquary", b =>
    {
        b.Paint(DarkStone).At(0, 0.08f).Box(1.4f, 0.16f, 1.1f, 0.04f);
        b.Paint(Stone).At(0, 0.4f).Box(0.94f, 0.5f, 0.7f, 0.06f, 1.06f, 1.06f);
        b.Paint("#2f6a5c").At(0, 0.52f, 0.37f, 4).Box(0.5f, 0.34f, 0.03f, 0.01f);
        b.Paint(Gold, 0.9f).At(0, 0.68f).Box(1.12f, 0.07f, 0.86f, 0.02f);
        b.Both(q => q.Paint(Gold, 0.9f).At(0.44f, 0.7f, 0.32f).Lathe(7, (0.07f, 0), (0.05f, 0.05f), (0.05f, 0.72f), (0.1f, 0.8f), (0, 0.9f)));
        // Both mirrors only from left to right, so the back posts need a call of their own with Z
        // negated.
        b.Both(q => q.Paint(Gold, 0.9f).At(0.44f, 0.7f, -0.32f).Lathe(7, (0.07f, 0), (0.05f, 0.05f), (0.05f, 0.72f), (0.1f, 0.8f), (0, 0.9f)));
        b.Paint("#8c2f4c").At(0, 0.76f).Lathe(10, (0.3f, -0.05f), (0.32f, 0), (0.24f, 0.06f));
        b.Paint("#ffd878", 0.9f, 0.6f).At(0, 0.8f).Lathe(8, (0.13f, 0), (0.09f, 0.1f), (0.13f, 0.26f), (0.12f, 0.34f));
        // The fingers spread from 0.07 apart at the root to 0.085 at the tip. The tips reach 1.33,
        // 1.38, 1.37 and 1.32, highest in the middle. They keep the hand's paint, glow included.
        for (var finger = 0; finger < 4; finger++)
            b.At().Tube(5, (finger * 0.07f - 0.105f, 1.12f, 0, 0.036f), (finger * 0.085f - 0.13f, 1.4f - MathF.Abs(finger - 1.4f) * 0.05f, 0.03f, 0.024f));
        b.At().Tube(5, (0.1f, 1, 0.02f, 0.04f), (0.24f, 1.14f, 0.07f, 0.026f));
        // The sine scatters the coins across the front step without a visible row, while the
        // remainders vary height and depth. Coin 1 lands near x 0.35, at height 0.185 and depth
        // 0.51.
        for (var coin = 0; coin < 9; coin++)
            b.Paint(Gold, 0.9f).At(0.52f * MathF.Sin(coin * 2.4f), 0.17f + coin % 3 * 0.015f, 0.46f + coin % 2 * 0.05f, coin * 9)
                .Lathe(8, (0.07f, 0), (0.07f, 0.02f));
    });

    /// <summary>A wheel of sandstone in its trestle, and a sword that somebody was not done with.</summary>
    public static Figure Grindstone => field ??= Figure.Solid("Grindstone", b =>
    {
        b.Paint(DarkStone).At(0, 0.06f).Box(1.5f, 0.12f, 1.1f, 0.04f);
        b.Both(q =>
        {
            // The legs lean towards each other: with a tilt of 18 degrees, feet at about 0.43 from
            // the middle come to 0.17 at the top, under the bearing block.
            q.Paint(Wood).At(0.3f, 0.42f, 0.3f, -18).Box(0.12f, 0.84f, 0.12f, 0.02f);
            q.Paint(Wood).At(0.3f, 0.42f, -0.3f, 18).Box(0.12f, 0.84f, 0.12f, 0.02f);
            q.Paint(DarkWood).At(0.3f, 0.8f).Box(0.15f, 0.14f, 0.5f, 0.03f);
        });
        b.Paint("#c9a888").At(0, 0.86f, 0, 0, 0, 90).Lathe(18, (0, -0.13f), (0.52f, -0.13f), (0.56f, -0.09f), (0.56f, 0.09f), (0.52f, 0.13f), (0, 0.13f));
        // The glowing strip has a radius of 0.565 against the wheel's 0.56; at an equal radius the
        // two surfaces would fight.
        b.Paint("#ff9a4a", 0.3f, 0.7f).At(0, 0.86f, 0, 0, 0, 90).Lathe(18, (0.565f, -0.035f), (0.565f, 0.035f));
        b.Paint(Iron, 0.6f).At(0, 0.86f, 0, 0, 0, 90).Lathe(8, (0.06f, -0.5f), (0.06f, 0.5f));
        b.Paint(Iron, 0.6f).At(0.5f, 0.74f).Box(0.05f, 0.3f, 0.06f, 0.01f);
        b.Paint(PaleWood).At(0.62f, 0.62f, 0, 0, 0, 90).Lathe(7, (0.045f, -0.12f), (0.05f, 0.12f));
        b.Paint(Steel, 1).At(-0.62f, 0.12f, 0.2f, -14, 0, -16)
            .Ridge(0.03f, (0, 0.36f), (0, 1), (-0.06f, 0.32f), (0.06f, 0.32f), (0.05f, 0.98f), (0, 1.12f), (-0.05f, 0.98f));
        // The guard repeats the blade's place and turns, so change both lines together or the
        // sword comes apart.
        b.Paint(Gold, 0.8f).At(-0.62f, 0.12f, 0.2f, -14, 0, -16).Box(0.26f, 0.05f, 0.07f, 0.01f);
    });

    public static Figure Altar => field ??= Figure.Solid("Altar", b =>
    {
        b.Paint(DarkStone).At(0, 0.08f).Box(1.5f, 0.16f, 1.1f, 0.04f);
        b.Paint(Stone).At(0, 0.22f).Box(1.26f, 0.14f, 0.88f, 0.04f);
        b.Paint("#756b88").At(0, 0.52f).Box(0.86f, 0.5f, 0.56f, 0.05f, 1.08f, 1.08f);
        b.Paint(PaleStone).At(0, 0.83f).Box(1.2f, 0.15f, 0.84f, 0.05f);
        // The cloth on top ends at 0.9175, just above the slab's 0.905, and overhangs its front by
        // 0.02 to meet the hanging piece.
        b.Paint("#8b2f6c").At(0, 0.9f, 0).Box(0.46f, 0.035f, 0.88f, 0.012f);
        b.Paint("#a83c80").At(0, 0.7f, 0.425f, 4).Box(0.46f, 0.4f, 0.03f, 0.01f);
        b.Paint(Gold, 0.8f).At(0, 0.5f, 0.44f, 4).Box(0.46f, 0.05f, 0.035f, 0.01f);
        b.Paint("#c46bff", 0.5f, 0.9f).At(0, 0.73f, 0.45f, 4).Ridge(0.04f, (0, -0.02f), (0, 0.02f), (0, -0.11f), (0.07f, 0),
            (0, 0.11f), (-0.07f, 0));
        b.Both(q =>
        {
            q.Paint("#fff1d0").At(0.44f, 0.9f, 0.2f).Lathe(6, (0.05f, 0), (0.045f, 0.18f));
            // Each flame starts 0.01 above its candle: 0.9 + 0.18 gives 1.08, and the flame stands
            // at 1.09. A new candle height needs a new flame height.
            q.Paint("#ffb53a", 0, 1).At(0.44f, 1.09f, 0.2f).Lathe(5, (0.015f, 0), (0.03f, 0.04f), (0, 0.12f));
            q.Paint("#fff1d0").At(0.46f, 0.9f, -0.1f).Lathe(6, (0.045f, 0), (0.04f, 0.11f));
            q.Paint("#ffb53a", 0, 1).At(0.46f, 1.02f, -0.1f).Lathe(5, (0.015f, 0), (0.03f, 0.04f), (0, 0.11f));
        });
        b.Paint(Gold, 0.8f).At(0, 0.92f).Lathe(8, (0.13f, 0), (0.05f, 0.06f), (0.05f, 0.12f), (0.17f, 0.24f), (0.18f, 0.3f));
        // The crystal's lower tip is at 1.16, dipping 0.06 below the rim of the golden cup at
        // 1.22.
        b.Paint("#c46bff", 0.4f, 1).At(0, 1.32f).Lathe(6, (0, -0.16f), (0.1f, 0), (0, 0.2f));
    });
}
