/*
 * Draws a floor of hanging rugs by filling in the hooks of DelvedLand. Tile works out from column
 * and row which rug a cell belongs to, so two cells agree on one rug without sharing any state.
 * Edge, Post and Country dress the rim and the dark beyond it, and Stand, Bench and Porch furnish
 * the place. Dyes and Twine supply the colours of cloth and cord. Each piece goes into the shared
 * Mesh, which remembers place, paint and Roundness from call to call.
 */
namespace Quendal.Content;

/// <summary>Those who live down here have hung their rugs over the depth, and what they wear beside them.</summary>
internal sealed class RoostLand(Plan plan, DeepPalette palette, int seed) : DelvedLand(plan, palette, seed)
{
    private const string Pole = "#7a5a44";

    protected override void Dress()
    {
        base.Dress();
        Below(-7, 0.4f, at => Mix(Colours.Shadow, Colours.Water, 0.3f * Drift(at, 3)));
    }

    /// <summary>Each rug covers two cells, and is woven in stripes with a row of lozenges.</summary>
    protected override void Tile(Vector2 at)
    {
        // The 20 keeps columns to the left of the middle from going negative, where the division
        // and the remainders below would no longer follow the same pattern.
        var (column, row) = ((int)MathF.Round(at.X / Plan.Cell) + 20, (int)MathF.Floor(at.Y / Plan.Cell));
        var isLeft = (column + row) % 2 == 0;
        // Both halves get one number. In row 0, columns 20 and 21 both give 30; in row 1 the pairs
        // shift by a cell, and 21 and 22 both give 35.
        var rug = (column + (isLeft ? 0 : -1)) / 2 * 3 + row * 5;
        // Rugs side by side differ by 3 in number, so their ground changes from one to the next,
        // while the band stays the same along a row.
        var (ground, band) = (Mix(Colours.FloorDark, Colours.FloorLight, rug % 4 / 3f), Mix(Colours.FloorLight, Colours.Iron, rug % 3 / 4f));
        Level(Tone(Colours.Shadow) * 1.4f, at, Half, -0.012f);
        // A gap is left only on the outer side; on the inner one the slab runs up to the cell's
        // edge and meets its other half.
        var sides = isLeft ? (0.05f - Half, Half) : (-Half, Half - 0.05f);
        Slab(ground, at, sides, (0.04f - Half, Half - 0.04f));
        foreach (var z in (float[])[-0.56f, 0.44f])
            Slab(band * 0.8f, at, sides, (z, z + 0.12f), 0.004f);
        foreach (var x in (float[])[-0.4f, 0.4f])
            Patch(band * 0.86f, Up(at + new Vector2(x - 0.26f, 0), 0.004f), Up(at + new Vector2(x, -0.2f), 0.004f), Up(at + new Vector2(x + 0.26f, 0), 0.004f),
                Up(at + new Vector2(x, 0.2f), 0.004f));
    }

    /// <summary>A rolled rug; its fringe hangs over the edge, and where shots end there is a line of pennants.</summary>
    protected override void Edge(bool isRailed, float height, float lift)
    {
        Mesh.Roundness = 0.5f;
        // Laid along the edge from one end of the cell to the other, so that the rolls of
        // neighbouring cells join.
        Mesh.Paint(Tone(Twine) * 0.85f).At(-Half, -0.04f + lift, 0.1f, 0, 0, -90).Lathe(5, (0.14f, 0), (0.14f, Plan.Cell));
        Mesh.Roundness = 0;
        // Four strips of 0.38 at steps of 0.4, each ending in a point one unit below its start.
        for (var i = 0; i < 4; i++)
            Mesh.Paint(Tone(Colours.Iron) * (i % 2 == 0 ? 0.9f : 0.65f)).At((i - 1.5f) * 0.4f, -0.1f, 0.2f)
                .FaceFrom(-Vector3.UnitZ, new(-0.19f, 0, 0), new(0.19f, 0, 0), new(0.16f, -0.8f, 0.05f), new(0, -1, 0.05f), new(-0.16f, -0.8f, 0.05f));
        if (isRailed)
            Bunting(new Vector3(-Half, height, 0.2f), new Vector3(Half, height, 0.2f), 0.14f, 4);
    }

    protected override void Post(Vector2 at, float height, bool isLit)
    {
        Mesh.Paint(Tone(Pole)).At(at.X, -1, at.Y).Lathe(6, (0.1f, 0), (0.09f, height + 1.1f), (0, height + 1.2f));
        if (!isLit)
            return;
        Mesh.Paint(Theme.Flame.Rgb, 0, 0.95f).At(at.X, height + 0.42f, at.Y).Ball(0.3f, 0.36f, 0.3f, 8, 5);
        // Keeps the place of the flame: a small collar round the top of the ball, whose upper end
        // is 0.36 above its middle.
        Mesh.Paint(Tone(Pole)).Lathe(6, (0.12f, 0.3f), (0.12f, 0.4f));
        Lamp(Up(at, height + 0.5f), Theme.Flame, 7, 2.6f);
    }

    /// <summary>Lines lead out into the dark, with cloths on them.</summary>
    protected override void Country(Vector2 at, float room)
    {
        if (room < 0.8f || ToFloor[at] < 1.4f || !Chance(0.25f) || MathF.Abs(at.X) > 19)
            return;
        // The 0.01 keeps the index below Dyes.Length, since the cast cuts off the fraction.
        var (top, tone) = (Math.Min(room, Between(0.5f, 4.6f)), Tone(Dyes[(int)Between(0, Dyes.Length - 0.01f)]) * Between(0.8f, 1.1f));
        var (length, width) = (Between(1.8f, 3.6f), Between(0.5f, 0.8f));
        // The line sags by 0.5 in its middle, which is where the cloth hangs.
        Mesh.Paint(Tone(Twine)).At().Tube(3, (at.X - 2.2f, top + 0.5f, at.Y, 0.03f), (at.X, top, at.Y, 0.03f), (at.X + 2.2f, top + 0.5f, at.Y, 0.03f));
        var first = Mesh.Count;
        Mesh.Paint(tone).At(at.X, top, at.Y, 0, Between(-14, 14));
        for (var fold = 0; fold < 4; fold++)
        {
            var (from, to) = ((fold - 2) * width / 2, (fold - 1) * width / 2);
            // Near and far change places with each fold, so one ends at the depth where the next
            // begins and the cloth has no gaps. Its four folds span twice the width.
            var (near, far) = (fold % 2 == 0 ? -0.1f : 0.1f, fold % 2 == 0 ? 0.1f : -0.1f);
            Mesh.FaceFrom(Vector3.UnitZ * 2, new(from, 0, near), new(to, 0, far), new(to, -length, far), new(from, -length, near));
        }
        // Covers the cloth alone: the line was added before first, and the lantern follows later.
        Mesh.Shade(0.45f, 1.1f, first);
        if (Chance(0.25f))
        {
            Mesh.Paint(Theme.Flame.Rgb, 0, 0.95f).At(at.X + width + 0.5f, top - 0.4f, at.Y).Ball(0.26f, 0.34f, 0.26f, 7, 5);
            Glow(new Vector3(at.X + width + 0.5f, top - 0.2f, at.Y), 3.2f, Theme.Flame, 2);
        }
    }

    /// <summary>A tall jar under a cloth.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        var first = Mesh.Count;
        Mesh.Paint(Tone(Dyes[number % Dyes.Length]) * 0.75f).At(at.X, 0, at.Y, 0, number * 40)
            .Lathe(9, (0.5f, 0), (0.66f, 0.5f), (0.5f, 1), (0.24f, 1.15f), (0.34f, 1.35f), (0.3f, 1.36f));
        Mesh.Paint(Tone(Twine)).Lathe(9, (0.54f, 0.95f), (0.5f, 1.05f));
        // Called after the twine, so that jar and binding darken together towards the foot.
        Mesh.Shade(0.65f, 1.15f, first);
    }

    /// <summary>Two rugs, rolled up for a way that nobody has gone. All that lie in one row go on in the same colours.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0.28f, bar.Middle.Y, 0, bar.Yaw, 0, 1, pile =>
    {
        var half = bar.Length / 2 + 0.48f;
        foreach (var side in (int[])[-1, 1])
        {
            pile.Roundness = 0.5f;
            // The dye hangs on the row and the side, not on x, which is what lets benches in one
            // row match. At a middle of 7 the two rolls take numbers 7 and 9, wrapped round the
            // list.
            pile.Paint(Tone(Dyes[((int)bar.Middle.Y + side + 1) % Dyes.Length]) * 0.7f).At(side * 0.29f, 0, -half, 90)
                .Lathe(9, (0.24f, 0), (0.28f, 0.1f), (0.28f, 2 * half - 0.1f), (0.24f, 2 * half));
            pile.Roundness = 0;
            foreach (var z in (float[])[-half * 0.55f, half * 0.55f])
                pile.Paint(Tone(Twine)).At(side * 0.29f, 0, z, 90).Lathe(9, (0.3f, 0), (0.3f, 0.08f));
        }
    });

    /// <summary>A runner leads to the door, and over it hangs the washing of a good family.</summary>
    protected override void Porch()
    {
        var ground = Mix(Colours.FloorDark, Colours.FloorLight, 0.9f);
        // Border, runner and lozenges lie at 0.024, 0.026 and 0.028, so that each shows on top of
        // the last. The five lozenges reach from 0.44 to 2.52 and stay within the runner.
        Flat(Tone(Colours.Iron) * 0.75f, 0.95f, 0.3f, 2.7f, 0.024f);
        Flat(ground * 0.8f, 0.82f, 0.3f, 2.6f, 0.026f);
        for (var i = 0; i < 5; i++)
            Patch(Tone(Colours.Iron) * 0.8f, new(-0.4f, 0.028f, 0.6f + i * 0.44f), new(0, 0.028f, 0.44f + i * 0.44f), new(0.4f, 0.028f, 0.6f + i * 0.44f),
                new(0, 0.028f, 0.76f + i * 0.44f));
        Posts(Tone(Pole) * 1.1f, 3.4f, 0.14f);
        Bunting(new Vector3(-1.62f, 3.3f, 0.3f), new Vector3(1.62f, 3.3f, 0.3f), 0.25f, 8);
    }
}
