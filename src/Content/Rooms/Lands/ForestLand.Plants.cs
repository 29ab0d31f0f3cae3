/*
 * Builds the single plants and stones of the glade, each at a spot that the caller has already
 * chosen. They all add to the shared Mesh. Most note Mesh.Count first and hand it to Shade at the
 * end, so that only their own part is shaded; pieces that shade themselves, such as Fern and
 * Crown, are therefore built before the count is taken or after Shade. Sizes and tones are drawn
 * with Between, so two plants from the same call differ.
 */
namespace Quendal.Content;

internal sealed partial class ForestLand
{
    private const string Bark = "#5c463e";

    /// <summary>
    /// Three blades, each a single triangle 0.1 m wide at the foot. The outer two stand 0.08 m to
    /// either side and tip outwards, and all three lean towards +z by 0.55 of the height.
    /// </summary>
    private void Tuft(Vector2 at, Vector3 tone, float height)
    {
        var first = Mesh.Count;
        for (var i = -1; i <= 1; i++)
        {
            var foot = Up(at + new Vector2(i * 0.08f, Between(-0.06f, 0.06f)));
            var tip = foot + new Vector3(i * 0.1f + Between(-0.04f, 0.04f), height * Between(0.7f, 1.1f), height * 0.55f);
            Patch(tone, foot - Vector3.UnitX * 0.05f, foot + Vector3.UnitX * 0.05f, tip);
        }
        Mesh.Shade(0.8f, 1.15f, first);
    }

    /// <summary>
    /// Ten fronds in two tiers: six low ones at full size, then four steeper ones at three
    /// quarters. A turn of 137 degrees puts them at 0, 137, 274, 51 and so on, so none covers
    /// another.
    /// </summary>
    private void Fern(Vector2 at, float size, Vector3 tone)
    {
        var (first, turn) = (Mesh.Count, Between(0, 360));
        for (var i = 0; i < 10; i++)
            Frond(Up(at, 0.05f), turn + i * 137, i < 6 ? Between(16, 30) : Between(42, 58), size * (i < 6 ? 1 : 0.75f), tone, 0.17f);
        Mesh.Shade(0.62f, 1.2f, first);
    }

    /// <summary>
    /// Within 1.8 m of the floor a bush gets 7 leaves, farther off only 4, where they are hardly
    /// seen.
    /// </summary>
    private void Bush(Vector2 at, float radius, float height) =>
        Foliage(Up(at, height * 0.35f), radius, height * 0.6f, Mix(_colours.CrownDark, _colours.Bush, Drift(at, 1.2f) + Between(-0.3f, 0.3f)),
            ToFloor[at] < 1.8f ? 7 : 4);

    /// <summary>Skirts of needles, one above the other.</summary>
    private void Larch(Vector2 at, float top, float radius)
    {
        const int Skirts = 5;
        var (tone, turn) = (Mix(_colours.CrownDark, _colours.CrownLight, Between(0, 1)), Between(0, 360));
        Mesh.Paint(Bark).At(at.X, 0, at.Y).Lathe(6, (0.34f, -0.2f), (0.24f, top * 0.4f));
        // Skirts start 0.16 of the height apart but are 0.26 high, so each covers the tip of the
        // one below. With a top of 6.6 the lowest starts at 1.06 m and the highest at 5.28 m,
        // whose tip reaches about 7 m: a little over the top that was asked for.
        for (var skirt = 0; skirt < Skirts; skirt++)
        {
            var (share, first) = (skirt / (float)Skirts, Mesh.Count);
            Mesh.Paint(tone * Between(0.9f, 1.1f)).At(at.X, top * (0.16f + 0.8f * share), at.Y, Between(-5, 5), turn + skirt * 25, Between(-5, 5))
                .Lathe(6, (radius * (1.02f - share), 0), (radius * (0.5f - 0.5f * share), top * 0.13f), (0, top * 0.26f));
            Mesh.Shade(0.55f, 1.2f, first);
        }
    }

    /// <summary>
    /// A clump in the middle with smaller, darker ones evenly round it and lower down. The middle
    /// one is centred 0.55 radius below the top and is as much in half height, so it ends at the
    /// top. Beyond 3.6 m from the floor there are three side clumps instead of four, and no single
    /// leaves.
    /// </summary>
    private void Crown(Vector2 at, float top, float radius)
    {
        if (_colours.HasLarches)
        {
            Larch(at, top, radius * 0.75f);
            return;
        }

        var (tone, turn) = (Mix(_colours.CrownDark, _colours.CrownLight, Between(0, 1)), Between(0, 360));
        var (leaves, sides) = ToFloor[at] < 3.6f ? (5, 4) : (0, 3);
        Foliage(Up(at, top - radius * 0.55f), radius * 0.68f, radius * 0.55f, tone * 1.08f, leaves);
        for (var i = 0; i < sides; i++)
            Foliage(Up(at + Towards(turn + i * 360f / sides) * radius * 0.62f, top - radius * Between(0.85f, 1.05f)),
                radius * 0.56f, radius * 0.45f, tone * 0.92f, leaves);
    }

    /// <summary>
    /// The trunk bows away from the room's middle line, and the crown goes with it, so that it does
    /// not hang over the floor. At X = 4 beside the room the lean is (4, 3) / 5 = (0.8, 0.6), which
    /// moves the crown by (1.2, 0.9). The second number is never 0, so there is always something to
    /// normalise, even at X = 0.
    /// </summary>
    private void Oak(Vector2 at)
    {
        var (lean, height) = (Vector2.Normalize(new Vector2(at.X, at.Y > Plan.Length ? 9 : at.Y < 0 ? -3 : 3)), Between(4.6f, 5.4f));
        Crown(at + lean * 1.5f, height + 1.5f, 2.2f);
        // Counted after the crown, since trunk and roots are shaded the other way: lighter below,
        // darker under the leaves.
        var first = Mesh.Count;
        Mesh.Paint(Bark).At(at.X, 0, at.Y)
            .Tube(8, (0, -0.1f, 0, 1), (0, 0.7f, 0, 0.72f), (lean.X * 0.15f, 2.2f, lean.Y * 0.15f, 0.6f), (lean.X * 1.2f, height, lean.Y * 1.2f, 0.5f));
        Roots(at, 0.6f, 2.5f, 7);
        Mesh.Shade(0.95f, 0.7f, first);
        Room.Block(at.X, at.Y, 0.7f, 0.7f);
    }

    /// <summary>Roots that sink to the ground where the floor begins.</summary>
    private void Roots(Vector2 at, float radius, float reach, int count)
    {
        // One random turn for the whole ring, then equal steps: seven roots stand about 51 degrees
        // apart. Each starts on the trunk at 1.5 radii, touches down and ends just under the
        // ground with no thickness, so its end is not seen. The reach must stay well over 1.35
        // radii, or the root would fold back.
        var turn = Between(0, 360);
        for (var i = 0; i < count; i++)
        {
            var (length, bend) = (reach * Between(0.75f, 1.15f), Between(-0.16f, 0.16f) * reach);
            Mesh.Paint(Tone(Bark) * Between(1, 1.2f)).At(at.X, 0, at.Y, 0, turn + i * 360f / count).Tube(
                5, (0, radius * 1.5f, radius * 0.55f, radius * 0.42f), (0, radius * 0.45f, radius * 1.35f, radius * 0.42f),
                (bend, 0.02f, float.Lerp(radius * 1.35f, length, 0.55f), radius * 0.27f), (-bend * 0.4f, -0.02f, length, 0));
        }
    }

    private void Log(Footprint bar)
    {
        // The trunk goes 0.45 m past either end point of the bar, as the bar's own round ends do
        // in part.
        var half = bar.Length / 2 + 0.45f;
        var first = Mesh.Count;
        // Twisted by 7 to 12 degrees against the bar, in opposite senses left and right of the
        // middle line; exactly on that line the sign is 0 and it lies straight.
        Mesh.Group(bar.Middle.X, 0.46f, bar.Middle.Y, 0, bar.Yaw + Between(7, 12) * MathF.Sign(bar.Middle.X), 0, 1, log =>
        {
            log.Grain = 0.16f;
            log.Paint(Tone(Bark) * 1.15f)
                .Tube(9, (0, 0.04f, -half, 0.64f), (0.03f, 0, -half * 0.6f, 0.53f), (-0.06f, 0, half * 0.2f, 0.5f), (0.04f, -0.02f, half, 0.45f));
            log.Tube(6, (0, 0.2f, half * 0.3f, 0.2f), (0.3f, 0.72f, half * 0.55f, 0.12f));
            log.Grain = 0.035f;
            // The pale wood is two short tubes that stick out of the bark at the ends.
            log.Paint("#a88a60").Tube(9, (0, 0.04f, -half - 0.1f, 0.4f), (0, 0.04f, -half + 0.1f, 0.6f))
                .Tube(9, (0.04f, -0.02f, half - 0.1f, 0.42f), (0.04f, -0.02f, half + 0.14f, 0.26f));
            log.Paint(_colours.Bush).At(0, 0.36f, -half * 0.35f).Ball(0.42f, 0.2f, 0.55f, 7, 3).At(0.15f, 0.3f, 0.05f).Ball(0.3f, 0.2f, 0.32f, 6, 3);
        });
        Mesh.Shade(0.6f, 1.2f, first);
        Fern(bar.From - Vector2.UnitY * 0.4f, 0.6f, Tone(_colours.Fern));
        Mushrooms(bar.Middle + new Vector2(0.3f, -0.6f), 0.9f);
    }

    /// <summary>It lies with its roots towards the hedge. Its husks burn on.</summary>
    private void FallenLanternTree(Vector2 left, Vector2 right)
    {
        // The end farther from the middle line is the root. Both ends must lie in one row, since
        // the boughs' husks below are placed along x.
        var (root, tip) = MathF.Abs(left.X) > MathF.Abs(right.X) ? (left, right) : (right, left);
        var (length, first) = (Vector2.Distance(root, tip), Mesh.Count);
        (float Along, float Side, float Husk)[] boughs =
            [(0.34f, 0.95f, 0.9f), (0.5f, -0.9f, 1.1f), (0.74f, 1, 1.2f), (0.9f, -0.85f, 1), (1.05f, 0.5f, 1.25f)];
        Mesh.Group(root.X, 0.5f, root.Y, 0, Yaw(tip - root), 0, 1, tree =>
        {
            tree.Grain = 0.16f;
            tree.Paint(Tone(Bark) * 1.15f).Tube(9, (0, 0.12f, -0.75f, 0.74f), (0.04f, 0.04f, 0, 0.6f), (-0.08f, 0, length * 0.45f, 0.5f),
                (0.06f, -0.05f, length * 0.8f, 0.4f), (0, -0.1f, length + 0.5f, 0.2f));
            for (var i = 0; i < 9; i++)
                tree.Group(0, 0.1f, -0.7f, 0, 0, i * 40, 1, side => side.Paint(Tone(Bark) * (0.95f + i % 3 * 0.1f)).At()
                    .Tube(5, (0, 0.35f, 0.1f, 0.24f), (0.08f, 0.85f, -0.15f, 0.17f), (-0.1f, 1.25f + i % 2 * 0.3f, -0.1f - i % 3 * 0.2f, 0)));
            foreach (var (along, side, _) in boughs)
                tree.Paint(Bark).At().Tube(5, (0, 0, length * (along - 0.12f), 0.2f), (side * 0.5f, 0.3f, length * along, 0.13f),
                    (side, -0.05f, length * along + 0.25f, 0.05f));
            tree.Grain = 0.035f;
            tree.Paint(_colours.Bush).At(0, 0.42f, length * 0.2f).Ball(0.4f, 0.2f, 0.6f, 7, 3).At(0.1f, 0.36f, length * 0.62f).Ball(0.3f, 0.16f, 0.42f, 6, 3);
        });
        Mesh.Shade(0.62f, 1.2f, first);
        foreach (var (along, side, husk) in boughs)
        {
            // Husks are placed in the room, not in the tree's group, so the bough's tip is worked
            // out again: 0.25 m on towards the tree's tip, and its side turned to z. For a tree
            // that points to -x the sign is -1, and a side of 0.95 becomes +0.95 in z. Change this
            // together with the boughs above.
            var at = Vector2.Lerp(root, tip, along) + new Vector2(0.25f * MathF.Sign(tip.X - root.X), -side * MathF.Sign(tip.X - root.X));
            Mesh.Group(at.X, 0.12f, at.Y, 0, along * 700, 18, husk, Husk);
            Frond(Up(at, 0.25f), along * 900, 24, 0.9f, Tone(_colours.Fern), 0.2f);
            Frond(Up(at, 0.2f), along * 900 + 130, 12, 0.8f, Tone(_colours.Bush), 0.2f);
        }
        Lamp(Up(Vector2.Lerp(root, tip, 0.5f) - Vector2.UnitY * 0.7f, 0.7f), Theme.Flame, 5, 2.6f);
        Lamp(Up(tip - Vector2.UnitY * 0.5f, 0.7f), Theme.Flame, 5.6f, 3);
    }

    /// <summary>
    /// The block is 1.6 radii high round a centre at half a radius, so 0.3 radii are sunk and hide
    /// the tilted foot. With a radius of 0.6 it stands from -0.18 to 0.78 m. Only stones over 0.4
    /// get a cap of growth and a second stone beside them.
    /// </summary>
    private void Boulder(Vector2 at, float radius, float y = 0)
    {
        var (first, tone) = (Mesh.Count, Mix("#56626e", "#6e7680", Between(0, 1)));
        Mesh.Paint(tone).At(at.X, y + radius * 0.5f, at.Y, Between(-14, 14), Between(0, 360), Between(-12, 12))
            .Box(radius * 1.75f, radius * 1.6f, radius * 1.5f, radius * 0.3f, 0.72f, 0.78f, false);
        if (radius > 0.4f)
        {
            // There is no At here: the cap keeps the stone's place and tilt.
            Mesh.Paint(Tone(_colours.Bush) * 0.9f).Lathe(7, 1, 0.85f, (radius * 0.68f, radius * 0.66f), (radius * 0.5f, radius * 0.86f), (0, radius * 0.92f));
            Mesh.Paint(tone * 0.92f).At(at.X + radius * 0.6f, y + radius * 0.15f, at.Y - radius * 0.55f, 12, Between(0, 360))
                .Box(radius * 0.8f, radius * 0.7f, radius * 0.7f, radius * 0.16f, 0.7f, 0.7f, false);
        }
        Mesh.Shade(0.7f, 1.1f, first);
    }

    /// <summary>As high as the hero, and grown over: one fights round it.</summary>
    private void StandingStone(Vector2 at)
    {
        var (first, tone, yaw, lean) = (Mesh.Count, Mix("#626e7a", "#78808a", Between(0, 1)), Between(-30, 30), Between(-7, 7));
        Mesh.Paint(tone).At(at.X, 0.8f, at.Y, 3, yaw, lean).Box(1.15f, 1.9f, 0.9f, 0.2f, 0.58f, 0.6f, false);
        Mesh.Paint(tone * 0.9f).At(at.X - 0.34f, 0.4f, at.Y - 0.2f, -8, yaw + 40, 10).Box(0.62f, 1.1f, 0.6f, 0.14f, 0.6f, 0.6f, false);
        Mesh.Paint(tone * 1.06f).At(at.X + 0.42f, 0.14f, at.Y - 0.3f, 12, yaw - 30).Box(0.5f, 0.42f, 0.46f, 0.1f, 0.7f, 0.7f, false);
        // This has the same turn and tilt as the second stone, whose top is near 0.95 m, so that
        // it lies flat on it. Move both together.
        Mesh.Paint(Tone(_colours.Bush) * 0.9f).At(at.X - 0.34f, 0.9f, at.Y - 0.22f, -8, yaw + 40, 10).Box(0.42f, 0.12f, 0.4f, 0.05f, 0.7f, 0.7f, false);
        Mesh.Shade(0.62f, 1.14f, first);
        Fern(at + new Vector2(0.05f, -0.62f), 0.5f, Mix(_colours.Bush, _colours.Fern, 0.5f));
    }

    private void Mushrooms(Vector2 at, float size)
    {
        // Caps shrink from 0.17 to 0.13 and 0.09 times the size. Their turn depends on at.X, so
        // neighbouring groups do not look alike. One glow serves all three.
        for (var i = 0; i < 3; i++)
        {
            var (place, cap) = (at + Towards(i * 130 + at.X * 50) * 0.2f * size, size * (0.17f - i * 0.04f));
            Mesh.Paint("#a8a8b0").At(place.X, 0, place.Y).Lathe(5, (cap * 0.35f, 0), (cap * 0.3f, cap * 1.7f));
            Mesh.Paint("#5c8cf0", 0, 0.5f).At(place.X, cap * 1.5f, place.Y).Lathe(7, (cap, 0), (cap * 0.7f, cap * 0.5f), (0, cap * 0.75f));
        }
        Glow(Up(at, 0.3f), 1.3f, "#7fb0ff", 1);
    }

    /// <summary>
    /// The blades start at the water's surface, not at the floor, so this belongs only inside a
    /// pit.
    /// </summary>
    private void Reeds(Vector2 at)
    {
        for (var i = 0; i < 6; i++)
            Frond(Up(at + Towards(i * 60) * 0.1f, WaterLevel), i * 40 - 100, Between(55, 78), Between(0.6f, 0.95f),
                Mix("#5c9848", "#8cb454", Between(0, 1)), 0.07f);
    }

    /// <summary>A lantern plant's husk, hanging from 0.8 m above the origin: ribbed, pale where the flame sits and orange at the stalk.</summary>
    public static void Husk(MeshBuilder plant)
    {
        (float Radius, float Y, string Tone)[] rings =
            [(0, -0.12f, ""), (0.2f, 0.14f, "#ffd080"), (0.28f, 0.38f, "#ffb860"), (0.23f, 0.58f, "#ffa044"), (0.1f, 0.72f, "#e07c2c")];
        plant.Grain = 0.16f;
        // Each band takes its tone from its upper ring; the first ring only closes the bottom.
        for (var i = 1; i < rings.Length; i++)
            plant.Paint(rings[i].Tone, 0, 0.9f).At().Lathe(6, (rings[i - 1].Radius, rings[i - 1].Y), (rings[i].Radius, rings[i].Y));
        plant.Grain = 0.035f;
        plant.Paint("#4c7c3c").At(0, 0.64f).Lathe(5, (0.17f, 0.05f), (0, 0.16f));
    }

    /// <summary>A lantern plant: a bowed stalk with glowing husks.</summary>
    private void LanternPlant(Vector2 at, float yaw, float height)
    {
        Fern(at, 1, Tone(_colours.Bush));
        foreach (var (turn, size) in ((float, float)[])[(0, 1), (105, 0.66f), (-115, 0.5f)])
        {
            // The stalk is modelled 2.2 m high, so height / 2.2 scales it to what was asked; at
            // 2.5 m the side stalks are 1.65 and 1.25 m. The husk hangs under the stalk's end,
            // 0.75 m out.
            Mesh.Group(at.X, 0, at.Y, 0, yaw + turn, 0, size * height / 2.2f, plant =>
            {
                plant.Paint("#4c7c3c")
                    .Tube(4, (0, 0, 0, 0.08f), (0, 1.2f, -0.15f, 0.06f), (0, 2, 0.05f, 0.05f), (0, 2.2f, 0.45f, 0.04f), (0, 1.95f, 0.75f, 0.035f));
                plant.Group(0, 1.22f, 0.75f, 0, 0, 0, 1, Husk);
            });
        }
        // One lamp for the three husks, at the largest one: as far out as that husk, and within
        // its height.
        Lamp(Up(at + Towards(yaw) * 0.75f * height / 2.2f, height * 0.72f), Theme.Flame, 5.6f, 3.2f);
    }
}
