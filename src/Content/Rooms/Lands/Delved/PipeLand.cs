/*
 * Draws a floor of parallel steam pipes by filling in the hooks of DelvedLand. Tile paints a flat
 * cell in strips of different brightness so that it looks round, and Edge adds the flank or the
 * closed end that shows at the rim. Country lays the crosswise pipes around Lower and lets a few
 * climb from there, while Dress closes the depth beneath them. Pieces go into the shared Mesh,
 * whose place, paint and Roundness carry over to the next call, so Roundness is put back to 0
 * after each smooth pipe.
 */
namespace Quendal.Content;

/// <summary>The great steam pipes lie side by side, and one walks on their backs. Below them run others, crosswise.</summary>
internal sealed class PipeLand(Plan plan, DeepPalette palette, int seed) : DelvedLand(plan, palette, seed)
{
    /// <summary>
    /// The height at which the lower pipes start. Dress puts the ground 1.2 below it, and the
    /// risers in Country begin and end on it, so all of them move together.
    /// </summary>
    private const float Lower = -3.6f;

    /// <summary>The light on a pipe, from its near side to the far one.</summary>
    private static readonly float[] Light = [0.62f, 0.84f, 1, 1.06f, 0.94f, 0.72f];

    protected override void Dress()
    {
        base.Dress();
        Below(Lower - 1.2f, 0.3f, at => Mix(Colours.Shadow, Colours.Water, 0.25f * Drift(at, 2)));
    }

    /// <summary>Each row is one pipe. A collar goes round it here and there.</summary>
    protected override void Tile(Vector2 at)
    {
        var row = (int)MathF.Floor(at.Y / Plan.Cell);
        // The hash depends on the row alone, so a pipe keeps its own tone along its whole length,
        // and only the drift varies it from place to place.
        var (metal, depth) = (Mix(Colours.FloorDark, Colours.FloorLight, 0.5f + 0.3f * Hash(row, 3) + 0.3f * Drift(at, 1.7f)), Plan.Cell / Light.Length);
        for (var strip = 0; strip < Light.Length; strip++)
            Slab(metal * Light[strip], at, (-Half, Half), (strip * depth - Half, (strip + 1) * depth - Half));
        // Every fourth cell of a row has a collar, and the next row is shifted by two: row 0 has
        // them at columns 0 and 4, row 1 at 2 and 6.
        if (((int)MathF.Round(at.X / Plan.Cell) + 20 + row * 2) % 4 != 0)
            return;
        for (var strip = 0; strip < Light.Length; strip++)
        {
            // The collar repeats the strips of the pipe, or it would look flat on a round back. It
            // lies at 0.012 and its rivets at 0.018, each clear of what is below.
            Slab(Tone(Colours.Iron) * Light[strip], at, (-0.2f, 0.2f), (strip * depth - Half, (strip + 1) * depth - Half), 0.012f);
            Spot(at + new Vector2(0, (strip + 0.5f) * depth - Half), 0.018f, 0.06f, Tone(Colours.Iron) * Light[strip] * 1.4f, 5);
        }
    }

    /// <summary>At the sides a blind flange closes each pipe; before and behind them smaller ones run along.</summary>
    protected override void Edge(bool isRailed, float height, float lift)
    {
        // those at the sides come with a lift
        if (lift > 0)
        {
            // The flange has a radius of 0.78. Without a railing its top therefore ends at 0.06,
            // almost level with the floor; with one it rises to 0.93.
            var rise = isRailed ? 0.15f : -0.72f;
            Mesh.Paint(Tone(Colours.Iron) * 1.1f, 0.3f).At(0, rise, 0.02f, 90).Lathe(14, (0.78f, 0), (0.78f, 0.24f));
            Mesh.Paint(Tone(Colours.Iron) * 0.8f, 0.3f).At(0, rise, 0.24f, 90).Lathe(12, (0.5f, 0), (0.4f, 0.1f));
            if (isRailed)
                for (var bolt = 0; bolt < 5; bolt++)
                    Mesh.Paint(Tone(Colours.Iron) * 1.6f, 0.4f).At(MathF.Cos(bolt * 0.785f) * 0.64f, rise + MathF.Sin(bolt * 0.785f) * 0.64f, 0)
                        .Box(0.12f, 0.12f, 0.1f, 0);
            return;
        }

        // Two faces stand for the curve of the pipe's flank: it swells by 0.22 down to -0.5 and
        // draws back by -1.3, where it is darker. The second keeps the place that At() set to the
        // origin.
        Mesh.Paint(Tone(Colours.FloorDark) * 0.7f).At()
            .FaceFrom(-Vector3.UnitZ, new(-Half, 0, 0), new(Half, 0, 0), new(Half, -0.5f, 0.22f), new(-Half, -0.5f, 0.22f));
        Mesh.Paint(Tone(Colours.FloorDark) * 0.4f).FaceFrom(-Vector3.UnitZ, new(-Half, -0.5f, 0.22f), new(Half, -0.5f, 0.22f), new(Half, -1.3f, 0),
            new(-Half, -1.3f, 0));
        if (!isRailed)
            return;
        Mesh.Roundness = 0.5f;
        // Turned to lie along the edge for one whole cell, so that neighbouring rails join. It
        // fills the space from 0.3 to 0.9 of the height.
        Mesh.Paint(Tone(Colours.Rock), 0.4f).At(-Half, height * 0.6f, 0.3f, 0, 0, -90).Lathe(8, (height * 0.3f, 0), (height * 0.3f, Plan.Cell));
        Mesh.Roundness = 0;
    }

    protected override void Post(Vector2 at, float height, bool isLit)
    {
        Mesh.Paint(Tone(Colours.Iron) * 0.9f, 0.3f).At(at.X, -0.3f, at.Y)
            .Lathe(8, (0.3f, 0), (0.24f, height + 0.3f), (0.36f, height + 0.32f), (0.3f, height + 0.42f));
        // The post itself stands with or without a light; its top is at height + 0.12, and the
        // lamp sits 0.12 above that.
        if (isLit)
            CageLamp(Up(at, height + 0.24f));
    }

    /// <summary>Pipes that lead on into the dark below, and some that rise.</summary>
    protected override void Country(Vector2 at, float room)
    {
        var column = (int)MathF.Round(at.X / Plan.Cell);
        // Height, radius and tone hang on the column alone. Were they to change with the row, the
        // pieces of one pipe would no longer meet from cell to cell.
        var (y, radius) = (Lower + 0.7f * Hash(column, 1), 0.62f + 0.12f * Hash(column, 2));
        var metal = Mix(Colours.DarkRock, Colours.Rock, 0.5f + 0.5f * Hash(column, 5));
        // Only the upper half of the pipe is built, as three faces. They brighten across it: 0.64,
        // 0.81, 0.98.
        Span<Vector2> back = [new(-1, 0), new(-0.5f, 0.86f), new(0.5f, 0.86f), new(1, 0)];
        for (var i = 0; i < 3; i++)
        {
            var (from, to) = (back[i] * radius, back[i + 1] * radius);
            Mesh.Paint(metal * (0.64f + 0.17f * i)).At(at.X, y, at.Y).FaceFrom(-Vector3.UnitY,
                new(from.X, from.Y, -Half), new(to.X, to.Y, -Half), new(to.X, to.Y, Half), new(from.X, from.Y, Half));
        }
        if (room < 2 || ToFloor[at] < 1.8f || !Chance(0.13f))
            return;
        // This is the middle of a pipe with radius 0.5, hence the 0.5 taken off: with a room of 2
        // the middle lies at 1.5 at most, and the pipe's back ends at 2.
        var top = Math.Min(room, Between(1.5f, 5)) - 0.5f;
        Mesh.Roundness = 0.5f;
        Mesh.Paint(metal * 1.3f, 0.3f).At().Tube(8, (at.X, Lower, at.Y, 0.5f), (at.X, top - 0.6f, at.Y, 0.5f), (at.X + 0.2f, top - 0.1f, at.Y, 0.5f),
            (at.X + 0.8f, top, at.Y, 0.5f), (at.X + 2, top, at.Y, 0.5f), (at.X + 2.3f, top - 0.5f, at.Y, 0.5f), (at.X + 2.3f, Lower, at.Y, 0.5f));
        Mesh.Roundness = 0;
        Mesh.Paint(Tone(Colours.Iron) * 1.1f, 0.3f).At(at.X, top - 1.2f, at.Y).Lathe(9, (0.62f, 0), (0.62f, 0.2f)).At(at.X + 2.3f, top - 1.2f, at.Y)
            .Lathe(9, (0.62f, 0), (0.62f, 0.2f));
    }

    /// <summary>A valve with its wheel on top.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        var first = Mesh.Count;
        Mesh.Paint(Tone(Colours.Rock) * 1.1f, 0.3f).At(at.X, 0, at.Y)
            .Lathe(10, (0.62f, 0), (0.62f, 0.16f), (0.4f, 0.2f), (0.44f, 0.85f), (0.58f, 0.88f), (0.58f, 1.02f),
            (0.12f, 1.05f), (0.12f, 1.3f));
        // Comes before the wheel, which is to keep its even colour.
        Mesh.Shade(0.7f, 1.1f, first);
        Mesh.Paint(Tone(Colours.Iron) * 1.4f, 0.4f).At(at.X, 1.3f, at.Y, 90, 0, number * 20).Ring(0.46f, 0.46f, 0.07f, 12, 4);
        // Without a new paint the iron of the ring stays in force. Each box spans the whole wheel,
        // so two of them make four spokes, and they turn with the ring.
        for (var spoke = 0; spoke < 2; spoke++)
            Mesh.At(at.X, 1.3f, at.Y, 0, spoke * 90 + number * 20).Box(0.9f, 0.07f, 0.08f, 0);
    }

    /// <summary>A length of pipe that nobody has fitted.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0.48f, bar.Middle.Y, 0, bar.Yaw, 0, 1, pipe =>
    {
        var half = bar.Length / 2 + 0.5f;
        pipe.Roundness = 0.5f;
        // The lathe is laid down along z and starts at one end, so its length is twice half. The
        // collars below end flush with it.
        pipe.Paint(Tone(Colours.Rock) * 1.2f, 0.4f).At(0, 0, -half, 90).Lathe(11, (0.46f, 0), (0.46f, 2 * half));
        pipe.Roundness = 0;
        foreach (var z in (float[])[-half, half - 0.2f])
            pipe.Paint(Tone(Colours.Iron) * 1.2f, 0.3f).At(0, 0, z, 90).Lathe(11, (0.58f, 0), (0.58f, 0.2f));
    });

    /// <summary>A pipe goes round the door, and its wheel shuts nothing any more.</summary>
    protected override void Porch()
    {
        Steps(Mix(Colours.FloorDark, Colours.FloorLight, 0.9f), Tone(Colours.Iron));
        Mesh.Roundness = 0.5f;
        Mesh.Paint(Tone(Colours.Rock), 0.4f).At().Tube(8, (-1.72f, -0.3f, 0.22f, 0.23f), (-1.72f, 2.6f, 0.22f, 0.23f), (-1.3f, 3.24f, 0.2f, 0.23f),
            (1.3f, 3.24f, 0.2f, 0.23f), (1.72f, 2.6f, 0.22f, 0.23f), (1.72f, -0.3f, 0.22f, 0.23f));
        Mesh.Roundness = 0;
        foreach (var (x, y, turn) in ((float, float, float)[])[(-1.72f, 1.1f, 0), (1.72f, 1.7f, 0), (0.7f, 3.24f, 90)])
            Mesh.Paint(Tone(Colours.Iron) * 1.1f, 0.4f).At(x, y, 0.2f, 0, 0, turn).Lathe(9, (0.32f, -0.1f), (0.32f, 0.1f));
        // The place is given again for the spokes. Both boxes share it, with width and height
        // exchanged, and so form a cross.
        Mesh.Paint(Tone(Colours.Iron) * 1.3f, 0.5f).At(-0.4f, 3.3f, 0.56f, -20).Ring(0.36f, 0.36f, 0.06f, 11, 4).At(-0.4f, 3.3f, 0.56f, -20)
            .Box(0.7f, 0.07f, 0.05f, 0)
            .Box(0.07f, 0.7f, 0.05f, 0);
    }
}
