/*
 * Lays out a castle room as a rainy garden with a curved shore. RoundLand drives the ground: its
 * LayGround hands Flank and Earth to LayIsland, calls Kerb for each piece of the shore, and sets a
 * lantern through Post where the hedge is high enough and no other is near. The remaining
 * overrides add paving, puddles, plants and walls to the inherited Mesh. The hedge depends on
 * matching heights at shared points, so these must come from the place alone and not from chance.
 */
namespace Quendal.Content;

/// <summary>The court's garden, between clipped hedges. It has rained here since the guests left.</summary>
internal sealed class TerraceLand(Plan plan, CastlePalette palette, int seed) : RoundLand(plan, palette, seed)
{
    private const string Leaf = "#305c46", DarkLeaf = "#244438", Petal = "#d8c8e0";

    /// <summary>
    /// Built when it is first read and the same array from then on, so a later change of the theme
    /// would not reach it.
    /// </summary>
    protected override Ledge[] Flank => field ??= [new(0, -0.3f, 0.02f, Tone(Theme.Cap) * 0.7f), new(0.1f, -1, 0.05f, Tone(Theme.Cap) * 0.4f)];

    /// <summary>Lawn, worn away along the way.</summary>
    protected override Vector3 Earth(Vector2 at)
    {
        // The sum may pass 1, and Lerp does not clamp: with both values at 1 the green goes 15
        // percent beyond the lighter tone.
        var lawn = Vector3.Lerp(Tone("#2c4c40"), Tone("#3c604c"), Drift(at, 1.3f) + 0.15f * Hash(at.X, at.Y));
        // Up to 1.5 from the way the ground is bare, and from 2.1 on it is all lawn. The
        // flagstones in Carpet end at 1.7, where the grass has begun.
        return Vector3.Lerp(Tone(Colours.Joint), lawn, Rise(1.5f, 2.1f, ToWay[at]));
    }

    /// <summary>A hedge with a few blossoms, and towards the water nothing but a kerb.</summary>
    protected override void Kerb(Vector2 from, Vector2 to, float height, bool isRailed)
    {
        var (stone, leaf) = (Tone(Theme.Cap) * 0.85f, Tone(Leaf) * Between(0.85f, 1.1f));
        if (!isRailed)
        {
            // The kerb is 0.08 high, and its last line drops to -0.4 to close the side towards the
            // water.
            Strip(from, to, new(-0.16f, 0, stone), new(-0.14f, 0.08f, stone), new(0.14f, 0.08f, stone * 1.1f), new(0.16f, -0.4f, stone * 0.6f));
            return;
        }

        // Each end gets a profile of its own, because the height changes along the shore. Hedge
        // always returns seven lines, so the two ends pair off one to one.
        StripBetween(from, Hedge(from, leaf), to, Hedge(to, leaf));
        if (!Chance(0.4f))
            return;
        // Shore grows inland, so taking away its slope leads outwards, over the top of the hedge.
        // On the other side the blossom would hang in the air.
        var at = Vector2.Lerp(from, to, Between(0, 1)) - Shore.Slope(from) * Between(0.1f, 0.5f);
        Mesh.Paint(Tone(Petal), 0, 0.2f).At(at.X, height, at.Y, 0, Between(0, 90)).Lathe(5, (0.03f, 0), (0.12f, 0.07f), (0, 0.05f));
    }

    /// <summary>As high where one piece of it ends as where the next begins: one must not see through its joints.</summary>
    private Line[] Hedge(Vector2 at, Vector3 leaf)
    {
        // Height and Drift both come from the place, so two pieces that share a point get the same
        // top there. Between would tear them apart. With Drift from 0 to 1, the top keeps 92 to
        // 100 percent of the kerb's height.
        var top = KerbHeight(at) * (0.92f + 0.08f * Drift(at, 0.4f));
        return
        [
            new(0, 0, leaf), new(-0.02f, top * 0.5f, leaf * 0.7f), new(0.04f, top * 0.94f, leaf * 0.95f), new(0.18f, top, leaf * 1.25f),
            new(0.6f, top, leaf * 1.35f), new(0.72f, top * 0.9f, leaf), new(0.74f, -0.5f, Tone(DarkLeaf)),
        ];
    }

    /// <summary>Wet flagstones, and puddles in which the sky lies.</summary>
    protected override void Carpet()
    {
        // Each middle stays 0.5 inside the shore and 0.4 from both ends, so a stone, 0.34 wide at
        // most, does not hang over.
        foreach (var at in Scatter(0.62f, at => Shore[at] > 0.5f && ToWay[at] < 1.7f && at.Y > 0.4f && at.Y < Plan.Length - 0.4f))
            Spot(at, 0.008f, Between(0.27f, 0.34f), Mix(Colours.TileDark, Colours.TileLight, Between(0.2f, 1)), 6);
        // Puddles lie at 0.014 and 0.018, above the flagstones at 0.008, so they may cross them
        // without flickering.
        foreach (var at in Scatter(2.9f, at => Shore[at] > 1 && Inland(at.Y, 1) > 0.9f))
        {
            var size = Between(0.4f, 0.7f);
            Spot(at, 0.014f, size, Tone(Colours.ShallowWater) * 0.85f, 9);
            // The bright part is moved by 0.1 and has 0.6 of the size. Even in the smallest puddle
            // it reaches 0.34 of 0.4 and so stays inside.
            Spot(at + new Vector2(0.06f, 0.08f), 0.018f, size * 0.6f, Tone(Colours.ShallowWater) * 1.15f, 7);
        }
        if (Plan.IsGround)
            Room.Add(() => Weather.Rain(Plan.Length / 2));
    }

    protected override void Post(Vector2 at, float height, bool isLit)
    {
        // The stem ends at 1.2, where the glass begins. The glass ends at 1.62, just inside the
        // roof, and the light at 1.45 sits within it. These heights have to be changed together.
        Mesh.Paint(Tone(Theme.Pillar)).At(at.X, -0.1f, at.Y).Lathe(6, (0.26f, 0), (0.16f, 0.2f), (0.13f, 1.2f), (0.28f, 1.3f));
        Mesh.Paint(Theme.Flame.Rgb, 0, 1).At(at.X, 1.2f, at.Y).Lathe(6, (0.14f, 0), (0.2f, 0.2f), (0.14f, 0.42f));
        Mesh.Paint(Tone(Theme.Cap) * 0.6f).At(at.X, 1.6f, at.Y).Lathe(6, (0.3f, 0), (0, 0.24f));
        Lamp(Up(at, 1.45f), Theme.Flame, 6, 2.6f);
    }

    /// <summary>A bush that was cut into balls, and is growing out of them.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        var first = Mesh.Count;
        Mesh.Paint(Tone(Theme.Cap)).At(at.X, 0, at.Y).Lathe(8, (0.4f, 0), (0.56f, 0.36f), (0.6f, 0.42f), (0.48f, 0.42f));
        // The balls overlap between 1.06 and 1.24, so no gap opens between them. Their turns
        // differ, so that the facets do not line up.
        Mesh.Paint(Tone(Leaf)).At(at.X, 0.78f, at.Y, 0, number * 25).Ball(0.56f, 0.46f, 0.56f, 8, 5)
            .At(at.X, 1.36f, at.Y, 0, number * 40).Ball(0.34f, 0.3f, 0.34f, 7, 5);
        Mesh.Shade(0.6f, 1.2f, first);
    }

    /// <summary>A bench of stone.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, bench =>
    {
        bench.Paint(Tone(Theme.Cap)).At(0, 0.62f).Box(1.1f, 0.16f, bar.Length + 1, 0.04f);
        bench.Paint(Tone(Theme.Pillar) * 0.8f).At(0, 0.28f).Box(0.8f, 0.56f, bar.Length + 0.5f, 0.04f, bottom: false);
    });

    /// <summary>Cypresses.</summary>
    protected override void Pier(Vector2 at, int side, bool isBroken) => Cypress(at, isBroken ? 2.6f : 4.6f);

    protected override void Remains(Vector2 at, float height) => Cypress(at, height);

    /// <summary>A hedge as high as a wall, with a bay cut into it.</summary>
    protected override void WallBay()
    {
        var leaf = Tone(DarkLeaf);
        // The face lies at 0, since the block is 10 deep around -5. The thicker column on the
        // border of the bay hides the seam to the next.
        Mesh.Paint(leaf * 0.8f).At(0, 1.2f, -5).Box(Bay, 3.6f, 10, 0.1f, bottom: false);
        Mesh.Paint(leaf * 1.25f).At(Bay / 2, 1.5f, 0.1f).Box(1.1f, 4.2f, 1, 0.2f, bottom: false);
        Mesh.Paint(leaf * 1.5f).At(Bay / 2, 3.9f, 0.1f).Ball(0.7f, 0.6f, 0.7f, 8, 5);
        Mesh.Paint(Tone(Theme.Pillar)).At(0, -0.5f, 0.5f).Lathe(8, (0.4f, 0), (0.3f, 1), (0.5f, 1.2f), (0.2f, 1.3f));
        Mesh.Paint(Tone(Petal) * 0.9f, 0, 0.15f).At(0, 1, 0.5f).Ball(0.5f, 0.35f, 0.5f, 8, 5);
    }

    private void Cypress(Vector2 at, float height)
    {
        var first = Mesh.Count;
        // Only the heights grow with the tree, not its width, so a tall one looks slimmer. At 4.6
        // it is widest 1.01 above the water, from which all is measured.
        Mesh.Paint(Tone(Leaf) * 0.9f).At(at.X, WaterLevel, at.Y, 0, Between(0, 60)).Lathe(8, (0.5f, 0), (0.8f, height * 0.22f), (0.62f, height * 0.55f),
            (0.3f, height * 0.85f), (0, height));
        Mesh.Shade(0.5f, 1.25f, first);
    }

    /// <summary>An arch in the hedge, in blossom since nobody has cut it.</summary>
    protected override void Porch()
    {
        SteppingStones(Mix(Colours.TileDark, Colours.TileLight, 0.9f));
        Posts(Tone(DarkLeaf) * 1.3f, 1.7f, 0.6f);
        Arch(11, i =>
        {
            // Turning each ball by another 40 degrees keeps the same shape from showing its
            // repetition along the arch.
            Mesh.Paint(Tone(Leaf) * Between(0.85f, 1.2f)).At(0, 0.05f, -0.1f, 0, i * 40).Ball(0.44f, 0.36f, 0.42f, 7, 4);
            // Of eleven places the even ones, counted from 0, bear a blossom: six in all, with one
            // at either end.
            if (i % 2 == 0)
                Mesh.Paint(Tone(Petal) * 0.85f, 0, 0.2f).At(0.1f, 0.2f, 0.28f).Ball(0.13f, 0.11f, 0.1f, 5, 3);
        });
    }
}
