/*
 * Draws a floor of bone over a chasm: flat ribs and vertebrae painted on the ground, tall ribs
 * rising beside it, and bone shapes for posts, stands, benches and the door. Dress lets the base
 * class build first and then spreads a dim sheet at Bottom, the depth where the flanks end and the
 * standing ribs begin. The palette's Iron serves as the colour of bone throughout. Mesh keeps its
 * paint, place and roundness from one call to the next, so the order of the drawing calls matters.
 */
namespace Quendal.Content;

/// <summary>In the chest of something that was too large to die all at once. Its ribs lie underfoot, and others still stand over the floor's sides.</summary>
internal sealed class CarcassLand(Plan plan, DeepPalette palette, int seed) : HollowLand(plan, palette, seed)
{
    /// <summary>
    /// Apart spaces the flat ribs and, stretched 1.6 times, the standing ones. Bottom is shared by
    /// the last ledge, the feet of the standing ribs and the sheet beneath, so these move together.
    /// </summary>
    private const float Apart = 1.9f, Bottom = -5;

    /// <summary>One shall see its ribs as far as they reach.</summary>
    protected override Vector3 Distance => new(0.74f, 0.7f, 0.74f);

    /// <summary>
    /// Built at the first read and then kept. The depths fall from -0.25 to Bottom, where the sheet
    /// laid by Dress takes over.
    /// </summary>
    protected override Ledge[] Flank => field ??=
    [
        new(0, -0.25f, 0.04f, Tone(Colours.Rock) * 0.7f), new(0.1f, -1, 0.12f, Tone(Colours.FloorDark) * 0.7f),
        new(0.7f, -2.4f, 0.3f, Tone(Colours.DarkRock) * 0.6f), new(1.6f, Bottom, 0.3f, Tone(Colours.Shadow)),
    ];

    protected override void Dress()
    {
        base.Dress();
        Below(Bottom, 0.35f, at => Mix(Colours.Shadow, Colours.Water, 0.1f + 0.35f * Rise(0.5f, 0.9f, Drift(at, 1.6f))));
    }

    protected override Vector3 Earth(Vector2 at) => Mix(Colours.FloorDark, Colours.FloorLight, 0.6f * Drift(at, 1.2f) + 0.12f * Hash(at.X, at.Y));

    /// <summary>Flat ribs bend away from a spine that leads through the middle.</summary>
    protected override void Pattern()
    {
        const float Step = 0.5f, Width = 0.2f;
        for (var z = Apart / 2; z < Plan.Length; z += Apart)
        {
            foreach (var side in (int[])[-1, 1])
            {
                // The first segment starts at 0.62, just clear of the vertebrae, whose largest
                // outline reaches 0.5 * 1.12 = 0.56 to the side.
                for (var x = 0.62f; x < 9; x += Step)
                {
                    var (from, to) = (On(x), On(x + Step));
                    // Only the segment is dropped, not the rest of the rib, so a rib breaks off at
                    // a hole and goes on behind it.
                    if (Shore[from] < 0.2f || Shore[to] < 0.2f || to.Y < 0.3f)
                        continue;
                    // Half the width shrinks from about 0.19 at the spine to 0.08 at x = 8.62. The
                    // bright strip stays 0.07 wide and still fits there.
                    Vector2 half = new(0, Width * (1 - x / 14)), up = new(0, 0.07f);
                    var bone = Tone(Colours.Iron) * (0.6f - 0.012f * x);
                    // Shadow, bone and bright strip lie 0.004 apart in height, so that they don't
                    // flicker through each other. The shadow sticks out on the side of lower z
                    // only, opposite the bright strip.
                    Patch(Tone(Colours.Shadow) * 1.2f, Up(from - half * 1.35f, 0.006f), Up(to - half * 1.35f, 0.006f), Up(to + half, 0.006f),
                        Up(from + half, 0.006f));
                    Patch(bone, Up(from - half, 0.01f), Up(to - half, 0.01f), Up(to + half, 0.01f), Up(from + half, 0.01f));
                    Patch(bone * 1.12f, Up(from + half - up, 0.014f), Up(to + half - up, 0.014f), Up(to + half, 0.014f), Up(from + half, 0.014f));
                }

                // A shallow parabola: it dips by about 0.09 near x = 1.8, then sweeps towards
                // higher z, by about 1.2 at x = 8.62.
                Vector2 On(float x) => new(side * x, z + 0.028f * x * x - 0.1f * x);
            }

            // Two vertebrae to each rib put them 0.95 apart. The largest outline is 0.82 * 1.12 =
            // 0.92 long, so neighbours don't touch.
            foreach (var at in (Vector2[])[new(0, z), new(0, z + Apart / 2)])
                if (Shore[at] > 0.7f && Inland(at.Y, 0.6f) > 0.9f)
                    Vertebra(at);
        }
    }

    /// <summary>
    /// Three copies of one outline, stacked from the largest and darkest to the smallest and
    /// lightest. The lowest lies at 0.015, just over the bright strip of the ribs at 0.014.
    /// </summary>
    private void Vertebra(Vector2 at)
    {
        (float X, float Z)[] outline = [(-0.5f, -0.1f), (-0.3f, -0.4f), (0.3f, -0.4f), (0.5f, -0.1f), (0.34f, 0.34f), (0, 0.42f), (-0.34f, 0.34f)];
        foreach (var (size, y, light) in ((float, float, float)[])[(1.12f, 0.015f, 0.24f), (1, 0.019f, 0.6f), (0.5f, 0.023f, 0.7f)])
            Patch(Tone(Colours.Iron) * light, [.. outline.Select(point => Up(at + new Vector2(point.X, point.Z) * size, y))]);
    }

    /// <summary>Gristle, and a row of knuckles where shots end.</summary>
    protected override void Kerb(Vector2 from, Vector2 to, float height, bool isRailed)
    {
        // Without a rail the ridge is 0.15 high whatever the height passed in. With one, a height
        // of 1 gives a crest of 0.6, 0.2 out from the edge.
        var (bone, top) = (Tone(Colours.Iron) * Between(0.72f, 0.86f), isRailed ? height * 0.6f : 0.15f);
        Strip(from, to, new(-0.05f, 0, bone * 0.7f), new(0.04f, top * 0.8f, bone * 0.8f), new(0.2f, top, bone), new(0.42f, top * 0.7f, bone * 0.9f),
            new(0.5f, -0.4f, bone * 0.5f));
    }

    protected override void Post(Vector2 at, float height, bool isLit)
    {
        // The last radius of 0 closes the top at height + 0.16, which is where the lamp is set
        // down.
        Mesh.Paint(Tone(Colours.Iron)).At(at.X, 0, at.Y).Lathe(7, (0.24f, 0), (0.13f, 0.3f), (0.12f, height), (0.24f, height + 0.15f), (0, height + 0.16f));
        CageLamp(Up(at, height + 0.16f));
    }

    /// <summary>Each rib begins below the floor, bends outwards, and ends over its edge.</summary>
    protected override void Surroundings()
    {
        const float Edge = 0.9f;
        foreach (var side in (int[])[-1, 1])
        {
            for (var z = Apart / 2; z < Plan.Length; z += 1.6f * Apart)
            {
                var at = new Vector2(side * 3, z);
                // Walks outwards from x = 3 in steps of 0.1 until the point is 0.9 past the shore,
                // so the ribs follow the outline of the floor. The limit of 11 ends the walk where
                // no shore is met.
                while (Shore[at] > -Edge && MathF.Abs(at.X) < 11)
                    at.X += side * 0.1f;
                // The room overhead limits the rib, and one that would be lower than 2 is left
                // out.
                var height = Math.Min(5.5f, Headroom(at, 0.4f));
                if (IsTaken(at) || height < 2)
                    continue;
                // The count taken before drawing lets Shade below touch this rib alone.
                var (x, first) = (at.X, Mesh.Count);
                Mesh.Roundness = 0.5f;
                // The rib swells outwards by 2 at a quarter of its height and comes back to 0.1 at
                // the tip. For a height of 5.5 the upper points lie at 1.375, 3.025, 4.4 and 5.5.
                Mesh.Paint(Tone(Colours.Iron) * Between(1, 1.1f), 0.2f, 0.2f).At()
                    .Tube(6, (x - side * 0.4f, Bottom, z, 0.7f), (x + side * 1.2f, -1.6f, z, 0.66f), (x + side * 2, 0.25f * height, z, 0.6f),
                        (x + side * 1.9f, 0.55f * height, z + 0.1f, 0.5f), (x + side * 1.2f, 0.8f * height, z + 0.2f, 0.36f),
                        (x + side * 0.1f, height, z + 0.3f, 0));
                // Roundness stays on the mesh until it is set again, so leaving it at 0.5 would
                // alter the shapes drawn next.
                Mesh.Roundness = 0;
                Mesh.Shade(0.6f, 1.15f, first);
            }
        }

        Cap(0.4f, _ => Tone(Colours.Iron) * 0.5f);
        foreach (var at in Islands)
            Spine(at, Between(1.1f, 1.4f));
    }

    /// <summary>A vertebra that stands upright, with its wings.</summary>
    private void Spine(Vector2 at, float height)
    {
        var first = Mesh.Count;
        // The foot is sunk by 0.2 and the profile ends at height + 0.2, so before tilting the tip
        // stands at just the height asked for.
        Mesh.Paint(Tone(Colours.Iron) * Between(0.85f, 1), 0.2f).At(at.X, -0.2f, at.Y, Between(-6, 6), Between(-12, 12), Between(-6, 6))
            .Lathe(8, (0.55f, 0), (0.44f, height * 0.3f), (0.52f, height * 0.62f), (0.3f, height * 0.7f), (0, height + 0.2f));
        // The wings keep the paint of the body, but At() without values drops its place and tilt;
        // hence their points are given in the room's own coordinates.
        foreach (var side in (int[])[-1, 1])
            Mesh.At().Tube(5, (at.X, height * 0.4f, at.Y, 0.24f), (at.X + side * 0.6f, height * 0.62f, at.Y, 0.16f),
                (at.X + side * 0.85f, height * 0.9f, at.Y, 0));
        Mesh.Shade(0.55f, 1.1f, first);
    }

    protected override void Stand(Vector2 at, int number) => Spine(at, 1.35f);

    /// <summary>A rib that has come down.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, rib =>
    {
        // Drawn along z in the group's own space, 0.6 past either end of the bar: a length of 2
        // gives a rib from -1.6 to 1.6.
        var half = bar.Length / 2 + 0.6f;
        rib.Roundness = 0.5f;
        rib.Paint(Tone(Colours.Iron) * 0.95f, 0.2f).At()
            .Tube(8, (0, 0.2f, -half, 0.3f), (0, 0.55f, -half / 2, 0.4f), (0, 0.55f, half / 2, 0.38f), (0, 0.2f, half, 0.2f));
        rib.Roundness = 0;
    });

    /// <summary>Two ribs meet over the door, and a vertebra holds them.</summary>
    protected override void Porch()
    {
        Steps(Mix(Colours.FloorDark, Colours.FloorLight, 0.9f), Tone(Colours.Iron) * 0.6f);
        Mesh.Both(side => side.Paint(Tone(Colours.Iron), 0.2f).At()
            .Tube(8, (1.9f, -0.3f, 0.3f, 0.3f), (2.05f, 1.2f, 0.22f, 0.26f), (1.7f, 2.6f, 0.2f, 0.2f), (0.9f, 3.4f, 0.2f, 0.15f), (0.1f, 3.6f, 0.2f, 0.1f)));
        // The ball sits at the height where the two ribs end, 0.1 from the middle, and hides the
        // gap between their tips.
        Mesh.Paint(Tone(Colours.Iron) * 0.9f, 0.2f).At(0, 3.6f, 0.2f).Ball(0.4f, 0.32f, 0.34f, 8, 5).At(0, 3.8f, 0.2f).Lathe(5, (0.16f, 0), (0, 0.5f));
    }
}
