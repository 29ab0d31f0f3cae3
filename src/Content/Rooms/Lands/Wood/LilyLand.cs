/*
 * Builds a lake with leaves to walk on by filling in the steps of WoodLand. Shore parts the two:
 * above zero lies the floor that Pave folds into leaves, and below zero Surround paints water and
 * sets smaller leaves, flowers and rushes. What floats or grows there is placed from WaterLevel,
 * while things on the floor count from 0. Lotus and Rushes serve both the edge and the open water.
 * Two fields last between calls: _rushes keeps clumps apart along the edge, and _lanterns counts
 * flowers to choose their colour and kind of light.
 */
namespace Quendal.Content;

/// <summary>A still lake, and on it leaves so wide that one fights on them. Their flowers are lit at night.</summary>
internal sealed class LilyLand(Plan plan, ForestPalette palette, int seed) : WoodLand(plan, palette, seed)
{
    private const string Stalk = "#5c4a68", Deep = "#0c2838", Shallow = "#1c5464";

    /// <summary>
    /// Indexed by a number modulo 3 in Stand and Lotus, so a change in their count must be made
    /// there too.
    /// </summary>
    private static readonly string[] Petals = ["#ffd0e8", "#fff0c8", "#d8d0ff"];

    private readonly List<Vector2> _rushes = [];

    /// <summary>
    /// How many lanterns have been set; it depends on the order in which Lantern is called.
    /// </summary>
    private int _lanterns;

    protected override Ledge[] Flank => field ??= [new(0.1f, -0.12f, 0, Tone(Stalk) * 0.7f), new(-0.1f, WaterLevel - 0.1f, 0, Tone(Stalk) * 0.4f)];

    protected override Vector3 Earth(Vector2 at) => Tone(Colours.GrassDark) * 0.74f;

    /// <summary>The leaf's own rim, which it has turned up. Where shots end, too, rushes stand behind it.</summary>
    protected override void Kerb(Vector2 from, Vector2 to, float height, bool isRailed)
    {
        var (leaf, below) = (Tone(Colours.Fern), Tone(Stalk));
        // Rises from the floor to 0.2, bends over and goes down to the water, so no gap is seen
        // under the leaf.
        Strip(from, to, new(-0.1f, 0.01f, leaf), new(0.06f, 0.17f, leaf * 0.95f), new(0.13f, 0.2f, leaf * 1.25f), new(0.19f, 0.17f, below * 1.2f),
            new(0.1f, WaterLevel, below * 0.7f));
        // A clump is wider than a short piece of edge, so pieces that start within 0.7 of an
        // earlier clump get none.
        if (!isRailed || _rushes.Exists(other => Vector2.Distance(other, from) < 0.7f))
            return;
        _rushes.Add(from);
        // Set 0.34 out, beyond the rim, which ends at 0.19.
        Rushes(from - Shore.Slope(from) * 0.34f, Math.Min(height + 0.3f, 1.3f), 5);
    }

    /// <summary>Each leaf is folded along its ribs, and lies a little higher than the next.</summary>
    protected override void Pave()
    {
        const int Sides = 20;
        var middles = Scatter(2.9f, at => Shore[at] > 0.75f);
        foreach (var (number, middle) in middles.Index())
        {
            // Share gives each leaf a rim of 20 points that keeps clear of its neighbours. Heights
            // run through five steps from 0.006 to 0.014 and then repeat, so leaf 5 lies as high
            // as leaf 0.
            var (rim, y, tone) = (Share(middle, middles, Sides, 0.05f, 3), 0.006f + number % 5 * 0.002f,
                Mix(Colours.GrassDark, Colours.GrassLight, Between(0.25f, 1)));
            for (var i = 0; i < Sides; i++)
            {
                // The remainder leads the last side back to the first point and closes the leaf.
                var (a, b) = (rim[i], rim[(i + 1) % Sides]);
                var fold = tone * (i % 2 == 0 ? 1.05f : 0.94f);
                // The inner nine tenths are one triangle; the last tenth is a strip of its own
                // that is tinted towards the rim.
                Patch(fold, Up(middle, y), Up(Vector2.Lerp(middle, a, 0.9f), y), Up(Vector2.Lerp(middle, b, 0.9f), y));
                Patch(Vector3.Lerp(fold, Tone(Colours.Fern), 0.3f), Up(Vector2.Lerp(middle, a, 0.9f), y), Up(a, y), Up(b, y),
                    Up(Vector2.Lerp(middle, b, 0.9f), y));
                // Every second side has a rib, where the folds change their tone. Very short ones
                // are left out, which also keeps Rib from a length of zero.
                if (i % 2 == 0 && Vector2.Distance(middle, a) > 0.5f)
                    Rib(middle, a, y + 0.002f, tone * 1.3f);
            }
        }
    }

    /// <summary>A bud that has not opened, as high as a man.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        var (first, petals) = (Mesh.Count, Tone(Petals[number % 3]) * 0.8f);
        Mesh.Paint(Tone(Colours.Fern)).At(at.X, 0, at.Y).Lathe(8, (0.5f, 0), (0.56f, 0.12f), (0.3f, 0.3f));
        // Seven petals at 51.4 degrees make 359.8, as good as a full turn. The number of the bud
        // turns it by 20 more, so that buds side by side differ.
        for (var i = 0; i < 7; i++)
            Mesh.Group(at.X, 0.15f, at.Y, 0, i * 51.4f + number * 20, 0, 1, bud => bud.Paint(i % 2 == 0 ? petals : petals * 0.84f, 0, 0.12f).At(0, 0, 0.27f, 12)
                .Ridge(0.24f, (0, 0), (0, 1.3f), (0, 0), (0.32f, 0.5f), (0, 1.35f), (-0.32f, 0.5f)));
        // Shades the bud from its foot upwards, as first was taken before the leaf under it.
        Mesh.Shade(0.6f, 1.1f, first);
        Glow(Up(at, 1.2f), 2.6f, Theme.Flame, 0.8f);
    }

    /// <summary>The root of one of them, which the water has brought up.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0.36f, bar.Middle.Y, 0, bar.Yaw, 0, 1, root =>
    {
        var half = bar.Length / 2 + 0.5f;
        root.Paint(Tone(Stalk) * 1.15f)
            .Tube(7, (0, -0.1f, -half, 0.3f), (0.1f, 0.05f, -half * 0.3f, 0.46f), (-0.08f, 0, half * 0.4f, 0.42f), (0, -0.1f, half, 0.28f));
        root.Paint(Tone(Colours.Fern)).At(0.1f, 0.42f, 0).Ball(0.3f, 0.1f, 0.4f, 7, 3);
    });

    /// <summary>One that is open, on its own small leaf.</summary>
    protected override void Lantern(Vector2 at)
    {
        var flower = at - Shore.Slope(at) * 0.45f;
        // Lotus gets the count from before the increase, while the test below sees the new one.
        // The first flower is number 0 and gets a Glow, the second is number 1 and gets a Lamp;
        // reach and strength are the same.
        Lotus(flower, 0.8f, _lanterns++);
        if (_lanterns % 2 == 0)
            Lamp(Up(flower, 0.5f), Theme.Flame, 5.5f, 2.4f);
        else
            Glow(Up(flower, 0.5f), 5.5f, Theme.Flame, 2.4f);
    }

    protected override void Surround()
    {
        Below(WaterLevel, 0.25f, at => Mix(Shallow, Deep, Rise(0.3f, 3.2f, -Shore[at]) * 0.7f + 0.3f * Drift(at, 1.8f)));
        Shimmer(Scatter(1.8f, at => Shore[at] < -0.6f && MathF.Abs(at.X) < 12), WaterLevel + 0.015f, "#a8e0f0a0");
        foreach (var at in Scatter(2.4f, at => Shore[at] < -1 && !IsAtDoors(at, 1)))
        {
            // Never larger than the distance to the edge less 0.35, so it can't slide under the
            // floor's rim: 1.2 away, it is at most 0.85.
            var size = Math.Min(Between(0.45f, 1.15f), -Shore[at] - 0.35f);
            var tone = Mix(Colours.GrassLight, Colours.Bush, Between(0, 1)) * 0.9f;
            // Both discs lie above the shimmer at 0.015. The smaller, brighter one on top leaves
            // the lower one showing as a rim.
            Spot(at, WaterLevel + 0.03f, size, tone * 0.7f, 9);
            Spot(at, WaterLevel + 0.05f, size * 0.88f, tone, 9);
            // About 28 in 100 leaves bear a flower. The second chance is drawn for the others
            // only, so 18 have rushes and 54 stay bare.
            if (Chance(0.28f))
                Lotus(at, Between(0.5f, 0.8f), (int)(at.X + 40));
            else if (Chance(0.25f))
                Rushes(at, Math.Min(Between(0.8f, 1.8f), Headroom(at, 0.4f)), 5);
        }

        foreach (var at in Beyond(2.9f, 5))
            Leaves(Up(at, -0.4f), Between(1.5f, 2.1f), Math.Min(Between(2.4f, 4), Headroom(at, 2)),
                Mix(Colours.CrownDark, Colours.CrownLight, Between(0, 0.8f)));
    }

    private void Rib(Vector2 from, Vector2 to, float y, Vector3 tone)
    {
        // At right angles to the rib and half as long as its foot is wide. Both ends must differ,
        // as a vector of length zero can't be normalized.
        var side = Vector2.Normalize(new Vector2(from.Y - to.Y, to.X - from.X)) * 0.026f;
        Patch(tone, Up(from - side, y), Up(from + side, y), Up(Vector2.Lerp(from, to, 0.9f), y));
    }

    private void Lotus(Vector2 at, float size, int number)
    {
        // Surround passes a number made from X, so the sign is dropped before it is used as an
        // index.
        var petals = Tone(Petals[Math.Abs(number) % 3]);
        for (var i = 0; i < 12; i++)
        {
            // Two rings of six. The inner one is turned by 30 degrees to stand in the gaps of the
            // outer one, and it is tilted less and glows more.
            var isInner = i > 5;
            Mesh.Group(at.X, WaterLevel + 0.08f, at.Y, 0, i * 60 + (isInner ? 30 : 0), 0, size, flower =>
            {
                flower.Paint(petals * (isInner ? 1 : 0.85f), 0, isInner ? 0.5f : 0.3f).At(0, 0, 0.08f, isInner ? 36 : 68);
                // Inner petals are seen from within as well, so they get a face on both sides;
                // outer ones get one.
                foreach (var side in isInner ? (int[])[-1, 1] : [1])
                    flower.FaceFrom(Vector3.UnitZ * side, default, new(0.2f, 0.3f, 0), new(0, 0.68f, 0), new(-0.2f, 0.3f, 0));
            });
        }

        Mesh.Paint(Theme.Flame.Rgb, 0, 1).At(at.X, WaterLevel + 0.1f, at.Y, scale: size).Lathe(6, (0.14f, 0), (0.17f, 0.12f), (0, 0.3f));
        Glow(Up(at, 0.2f), 2.6f * size, Theme.Flame, 1.6f);
    }

    private void Rushes(Vector2 at, float height, int count)
    {
        var first = Mesh.Count;
        for (var i = 0; i < count; i++)
        {
            // Steps of 137 degrees spread the stalks round the middle without a visible pattern.
            var (foot, tall) = (at + Towards(i * 137) * 0.22f, height * Between(0.7f, 1));
            Mesh.Paint(Tone(Colours.Fern) * Between(0.75f, 1)).At(foot.X, WaterLevel, foot.Y, Between(-7, 7), 0, Between(-7, 7))
                .Lathe(3, (0.055f, 0), (0, tall));
            // Every second stalk bears a head. It has no At of its own and so takes over the place
            // and tilt of its stalk, which must be drawn just before.
            if (i % 2 == 0)
                Mesh.Paint("#7c5c48").Lathe(4, (0.09f, tall * 0.75f), (0.08f, tall), (0, tall * 1.08f));
        }

        Mesh.Shade(0.7f, 1.2f, first);
    }

    /// <summary>A leaf lies before the door, and two buds bend over it.</summary>
    protected override void Porch()
    {
        for (var leaf = 0; leaf < 3; leaf++)
        {
            var at = new Vector2(leaf % 2 * 0.4f - 0.2f, 0.85f + 0.72f * leaf);
            // Each leaf is 0.003 higher than the last, and its bright middle only 0.002 higher
            // than its rim. The middle of one leaf thus stays below the rim of the next, which
            // covers it.
            Spot(at, 0.02f + 0.003f * leaf, 0.95f - 0.12f * leaf, Tone(Colours.Fern), 12);
            Spot(at, 0.022f + 0.003f * leaf, 0.84f - 0.12f * leaf, Tone(Colours.GrassLight) * 1.15f, 12);
        }
        foreach (var side in (int[])[-1, 1])
        {
            Mesh.Paint(Tone(Colours.Fern) * 0.9f).At()
                .Tube(6, (side * 1.8f, -0.3f, 0.3f, 0.11f), (side * 1.95f, 1.7f, 0.2f, 0.09f), (side * 1.6f, 3.1f, 0.2f, 0.08f),
                    (side * 0.95f, 3.5f, 0.25f, 0.07f));
            // Five petals make a full turn round the end of the stalk, which stops 0.05 below
            // them.
            for (var petal = 0; petal < 5; petal++)
                Mesh.Group(side * 0.9f, 3.55f, 0.25f, 0, petal * 72, 0, 1, bud => bud.Paint(Tone(Petals[petal % 2]) * 0.85f, 0, 0.3f).At(0, 0, 0.14f, 24)
                    .Ridge(0.12f, (0, 0), (0, 0.7f), (0, 0), (0.2f, 0.3f), (0, 0.72f), (-0.2f, 0.3f)));
        }
    }
}
