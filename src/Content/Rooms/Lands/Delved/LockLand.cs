/*
 * Draws a drained lock by filling in the hooks of DelvedLand, which take a floor cell, an edge, a
 * post, a wall cell, a stand, a bench and the porch. Dress adds gates, puddles and shimmer after
 * the base class has done its part. Country cuts each wall to the height constants, and Pave,
 * Fender and Cargo build on the top it arrives at; Gates and Country both ask IsBetween which
 * walls stay low. Everything goes into the shared Mesh, whose place lasts until it is set again,
 * so the order of calls within a method matters.
 */
namespace Quendal.Content;

/// <summary>A lock that was drained: wet slabs between walls on which weed shines as high as the water stood.</summary>
internal sealed class LockLand(Plan plan, DeepPalette palette, int seed) : DelvedLand(plan, palette, seed)
{
    private const string Weed = "#3f8c5c", Glowing = "#4cf0a0", Timber = "#6c5038", Rope = "#c9ae7c";

    /// <summary>
    /// Heights above the floor. Sill lies below WaterLine, so Country has to lower the water mark
    /// on a low wall, or the weed would stand higher than its stone.
    /// </summary>
    private const float Quay = 3.1f, WaterLine = 1.7f, Sill = 1.25f;

    protected override bool IsOnLake => false;

    protected override void Dress()
    {
        base.Dress();
        Bedrock(-2.6f, Tone(Colours.DarkRock));
        Gates();
        Puddles();
        Shimmer(Scatter(1.1f, at => ToPit[at] < -0.5f && MathF.Abs(at.X) < 15), WaterLevel + 0.02f, ((Color)Colours.Water).Mix(Color.White, 0.5f).Fade(0.5f));
    }

    /// <summary>Long slabs, each row shifted against the next, with silt in the joints.</summary>
    protected override void Tile(Vector2 at)
    {
        // Rounding down and testing for zero keeps the rows alternating below zero too: row -1
        // leaves a remainder of -1 and takes the second cut, as row 1 does.
        var row = (int)MathF.Floor(at.Y / Plan.Cell);
        // The dark sheet lies a little below the slabs and shows through the gaps between them:
        // 0.04 at the cut, 0.05 from row to row.
        Level(Tone(Colours.Shadow) * 1.3f, at, Half, -0.01f);
        var cut = row % 2 == 0 ? -0.35f : 0.4f;
        foreach (var (left, right) in ((float, float)[])[(-Half, cut), (cut, Half)])
            Slab(Mix(Colours.FloorDark, Colours.FloorLight, Drift(at + new Vector2(left, 0), 2) + Between(-0.12f, 0.2f)), at,
                (left + 0.02f, right - 0.02f), (0.025f - Half, Half - 0.025f), 0.002f);
    }

    /// <summary>Behind the far edge of the chamber, as tall as the quay, wherever there is room for them.</summary>
    private void Gates()
    {
        const float Height = 2.9f, Aside = 0.34f;
        // The row is compared with Plan.Rows first, so that the plan is not asked for a cell
        // beyond its last row.
        foreach (var (column, row) in Plan.Floor.Where(cell => cell.Row + 1 < Plan.Rows && Plan[cell.Column, cell.Row + 1] == Signs.Wall))
        {
            var at = Plan.Middle(column, row) + new Vector2(0, Half + Aside);
            // A wall between two stretches of floor reaches only up to Sill, 1.25, and a gate of
            // 2.9 would tower over it.
            if (IsTaken(at) || IsBetween(column, row + 1) || Headroom(at, Half) < Height)
                continue;
            for (var plank = 0; plank < 4; plank++)
                Mesh.Paint(Tone(Timber) * Between(0.75f, 1.05f)).At(at.X + (plank - 1.5f) * 0.4f, Height / 2, at.Y).Box(0.38f, Height, 0.3f, 0, bottom: false);
            // The layers step towards the floor: the planks end 0.15 before the middle of the
            // gate, these beams 0.28 and the iron straps about 0.315, so no two faces coincide.
            foreach (var y in (float[])[0.9f, 2.2f])
                Mesh.Paint(Tone(Timber) * 1.3f).At(at.X, y, at.Y - 0.2f).Box(Plan.Cell, 0.3f, 0.16f, 0, bottom: false);
            foreach (var x in (float[])[-0.6f, 0.6f])
                Mesh.Paint(Tone(Colours.Iron) * 0.8f, 0.4f).At(at.X + x, Height / 2, at.Y - 0.29f).Box(0.14f, Height, 0.05f, 0, bottom: false);
        }
    }

    /// <summary>What the water has left behind. The lamps shine in it.</summary>
    private void Puddles()
    {
        foreach (var at in Scatter(3.8f, at => ToWall[at] > 1.2f && ToPit[at] > 1.2f && Inland(at.Y, 1.4f) > 0.9f && at.Y < Plan.Length - 1))
        {
            // Drawn once for each puddle, so that its three pools share one outline and merely
            // shrink inwards.
            var (size, turn, water) = (Between(0.5f, 0.95f), Between(0, 6), Mix(Colours.FloorDark, Colours.Water, 0.25f));
            // The pools rise by 0.003 each, above slabs that lie at 0.002. At one height they
            // would flicker through each other.
            Pool(1.12f, 0.008f, Tone(Colours.FloorDark) * 0.86f);
            Pool(1, 0.011f, water * 0.9f);
            Pool(0.62f, 0.014f, water * 1.06f);

            // Fourteen points round an ellipse of 1.5 by 0.8. The two waves change the radius by
            // at most 0.28 of itself, so it stays between 0.72 and 1.28 and the outline cannot
            // cross its own middle.
            void Pool(float share, float y, Vector3 tone) => Patch(tone, [.. Enumerable.Range(0, 14).Select(i => i * MathF.Tau / 14).Select(angle =>
                Up(at + new Vector2(1.5f * MathF.Cos(angle), 0.8f * MathF.Sin(angle)) * size * share * (1 + 0.2f * MathF.Sin(2 * angle + turn)
                    + 0.08f * MathF.Sin(3 * angle + 2 * turn)), y))]);
        }
    }

    protected override void Edge(bool isRailed, float height, float lift)
    {
        // No place is passed in: an edge is drawn about the origin, along x.
        Bank(Tone(Weed) * 0.6f);
        if (isRailed)
        {
            // The box reaches from 0.4 below the floor up to exactly the height given, so the wall
            // is as tall as the caller asked.
            Mesh.Paint(Mix(Weed, Colours.Rock, Between(0, 0.35f))).At(0, height / 2 - 0.2f, 0.3f)
                .Box(Plan.Cell - 0.03f, height + 0.4f, 0.5f, 0.06f, bottom: false);
            return;
        }

        Mesh.Paint(Tone(Colours.Rock) * Between(0.95f, 1.1f)).At(0, -0.12f + lift, 0.08f).Box(Plan.Cell - 0.03f, 0.4f, 0.36f, 0.04f, bottom: false);
    }

    protected override void Post(Vector2 at, float height, bool isLit)
    {
        // Only lit posts are drawn here, since the wall itself serves as the railing.
        if (!isLit)
            return;
        Mesh.Paint(Tone(Timber)).At(at.X, -0.1f, at.Y).Lathe(7, (0.2f, 0), (0.17f, height + 0.5f), (0, height + 0.56f));
        // The post starts at -0.1 and is height + 0.56 long, so the lamp hangs exactly at its tip.
        CageLamp(Up(at, height + 0.46f));
    }

    /// <summary>They run straight along the quay.</summary>
    protected override void LayMains() => Mains(Colours.Stream, Colours.Iron, 0.95f, _ => true, Quay + 0.18f);

    /// <summary>The walls of the chamber. On top lies the quay, with whatever was unloaded last.</summary>
    protected override void Country(Vector2 at, float room)
    {
        // Columns are rounded because their middles lie at whole multiples of a cell, while rows
        // are counted from their near edge and rounded down. Room caps the wall wherever something
        // needs the space above it.
        var top = Math.Min(room, IsBetween((int)MathF.Round(at.X / Plan.Cell), (int)MathF.Floor(at.Y / Plan.Cell)) ? Sill : Quay);
        if (top < 0.5f)
        {
            Level(Mix(Colours.Shadow, Colours.DarkRock, 0.5f), at, Half, 0.1f);
            return;
        }

        var stone = Mix(Colours.DarkRock, Colours.Rock, Between(0.4f, 0.8f));
        // At least 0.3 of dry stone stays above the mark: a quay of 3.1 is wet up to 1.7, a sill
        // of 1.25 only up to 0.95. As top is at least 0.5 here, wet never falls below 0.2.
        var wet = Math.Min(WaterLine, top - 0.3f);
        Mesh.Paint(Mix(Weed, Colours.DarkRock, Between(0.1f, 0.4f))).At(at.X, wet / 2 - 0.3f, at.Y).Box(Plan.Cell, wet + 0.6f, Plan.Cell, 0, bottom: false);
        // Wider than the cell by 0.02 on each side, so that the glowing band stands out from the
        // weed instead of sharing its faces.
        Mesh.Paint(Tone(Glowing) * Between(0.5f, 0.8f), 0, 1).At(at.X, wet - 0.12f, at.Y)
            .Box(Plan.Cell + 0.04f, Between(0.14f, 0.3f), Plan.Cell + 0.04f, 0, bottom: false);
        Mesh.Paint(stone * 0.8f).At(at.X, (wet + top) / 2, at.Y).Box(Plan.Cell - 0.02f, top - wet, Plan.Cell - 0.02f, 0, bottom: false);
        Pave(at, top);
        foreach (var (x, z) in Sides.Where(side => Plan.SignAt(at + new Vector2(side.X, side.Z) * Plan.Cell) != Signs.Wall))
            Mesh.Group(at.X, top, at.Y, 0, Yaw(new Vector2(x, z)), 0, 1, _ => Fender());
        // The tallest cargo, a barrel, ends 1.16 above top and so fits under the 1.4 asked for. It
        // starts at 0.16, just under the paving's surface, and does not seem to float.
        if (room - top > 1.4f && Chance(0.2f))
            Cargo(Up(at, top + 0.16f));
    }

    /// <summary>Two slabs to a cell, each row shifted against the next. Iron holds them together, and weed has come up between them.</summary>
    private void Pave(Vector2 at, float top)
    {
        // The thickest slab ends at top + 0.18, the height that LayMains adds to Quay for its
        // pipes. Change both together.
        const float Height = 0.2f, Gap = 0.02f;
        var cut = (int)MathF.Floor(at.Y / Plan.Cell) % 2 == 0 ? -0.3f : 0.25f;
        // Bevels, cramps and weed are kept for cells near the floor; farther off the slabs are
        // plain boxes.
        var isNear = ToFloor[at] < 5;
        foreach (var (left, right) in ((float, float)[])[(-Half, cut), (cut, Half)])
            Mesh.Paint(Mix(Colours.DarkRock, Colours.Rock, Between(0.25f, 0.85f)) * 0.92f).At(at.X + (left + right) / 2, top + 0.08f, at.Y)
                .Box(right - left - 2 * Gap, Height - Between(0, 0.03f), Plan.Cell - 2 * Gap, isNear ? 0.035f : 0, bottom: false);
        if (!isNear)
            return;
        Mesh.Paint(Tone(Colours.Iron) * 0.6f, 0.4f).At(at.X + cut, top + 0.18f, at.Y + Between(-0.4f, 0.4f)).Box(0.34f, 0.03f, 0.07f, 0, bottom: false);
        // The chance is taken once, before the loop: it either runs for three tufts or starts at 3
        // and draws none. Each tuft lies 0.002 above the last, as they may overlap.
        for (var tuft = Chance(0.3f) ? 0 : 3; tuft < 3; tuft++)
            Spot(at + new Vector2(cut + Between(-0.12f, 0.12f), Between(-0.7f, 0.7f)), top + 0.186f + 0.002f * tuft, Between(0.1f, 0.26f),
                Mix(Weed, Colours.DarkRock, Between(0, 0.5f)));
    }

    /// <summary>Ships rubbed along the timber at the edge of the quay, and were made fast to its rings.</summary>
    private void Fender()
    {
        // Country turns the group so that z points out of the wall. The timber sticks out 0.04
        // beyond the cell, and the iron is slightly thicker, so that it shows on both faces.
        Mesh.Paint(Tone(Timber) * Between(0.85f, 1.1f)).At(0, 0.14f, Half - 0.1f).Box(Plan.Cell, 0.26f, 0.28f, 0.03f, bottom: false);
        Mesh.Paint(Tone(Colours.Iron) * 0.65f, 0.4f).At(0.5f, 0.14f, Half - 0.1f).Box(0.12f, 0.29f, 0.31f, 0, bottom: false);
        if (Chance(0.4f))
            Mesh.Paint(Tone(Colours.Iron) * 0.8f, 0.5f).At(-0.2f, -0.32f, Half + 0.05f).Ring(0.17f, 0.17f, 0.05f, 9, 4);
    }

    private void Cargo(Vector3 at)
    {
        // The cast cuts off the fraction, so the four cases come up about equally often; 3 falls
        // to the default.
        switch ((int)Between(0, 3.99f))
        {
            case 0:
                Barrel(at);
                break;
            case 1:
                Barrel(at + new Vector3(-0.4f, 0, 0.2f));
                Barrel(at + new Vector3(0.42f, 0, -0.1f));
                break;
            case 2:
                for (var turn = 0; turn < 4; turn++)
                    Mesh.Paint(Tone(Rope) * (0.75f + 0.08f * turn)).At(at.X, at.Y + 0.08f + turn * 0.1f, at.Z, 90, turn * 40).Ring(0.46f, 0.46f, 0.08f, 10, 4);
                break;
            default:
                // A group, so that the straps turn together with the crate.
                Mesh.Group(at.X, at.Y, at.Z, 0, Between(-20, 20), 0, 1, crate =>
                {
                    crate.Paint(Tone(Timber) * Between(0.9f, 1.2f)).At(0, 0.4f).Box(1, 0.8f, 0.9f, 0.04f, bottom: false);
                    foreach (var x in (float[])[-0.4f, 0.4f])
                        crate.Paint(Tone(Timber) * 0.7f).At(x, 0.41f).Box(0.14f, 0.84f, 0.94f, 0, bottom: false);
                });
                break;
        }
    }

    /// <summary>Whether there is floor to the left and to the right: such a wall is low, and of one height.</summary>
    private bool IsBetween(int column, int row)
    {
        // Looks at the whole row, not only at the neighbours: with floor in columns 2 and 6,
        // column 4 lies between, and column 7 does not. A row without floor gives false.
        var cells = Plan.Floor.Where(cell => cell.Row == row).Select(cell => cell.Column).ToList();
        return cells.Exists(other => other < column) && cells.Exists(other => other > column);
    }

    private void Barrel(Vector3 at)
    {
        Mesh.Paint(Tone(Timber) * Between(1, 1.3f)).At(at.X, at.Y, at.Z).Lathe(8, (0.34f, 0), (0.44f, 0.5f), (0.34f, 1), (0, 1));
        // The hoops take over the place set for the barrel. Their radii follow its bulge about
        // 0.02 further out, for instance 0.41 where the staves measure 0.388.
        Mesh.Paint(Paints.Iron, 0.5f).Lathe(8, (0.41f, 0.24f), (0.43f, 0.34f)).Lathe(8, (0.43f, 0.66f), (0.41f, 0.76f));
    }

    /// <summary>A bollard with a rope that still waits for a ship.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        var first = Mesh.Count;
        Mesh.Paint(Tone(Colours.Rock) * 1.1f).At(at.X, 0, at.Y, 0, number * 30)
            .Lathe(9, (0.62f, 0), (0.58f, 0.3f), (0.42f, 0.4f), (0.4f, 1), (0.6f, 1.12f), (0.56f, 1.35f), (0, 1.42f));
        // Shades just what was added since first. The rope comes afterwards and keeps its plain
        // colour.
        Mesh.Shade(0.65f, 1.1f, first);
        foreach (var y in (float[])[0.55f, 0.68f, 0.81f])
            Mesh.Paint(Rope).At(at.X, y, at.Y, 90).Ring(0.45f, 0.45f, 0.07f, 12, 4);
    }

    /// <summary>The beam that turned a gate.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, beam =>
    {
        // Half a unit longer than the bar at each end. The blocks below reach up to 0.25 and the
        // beam starts at 0.2, so it rests in them without a gap.
        beam.Paint(Tone(Timber) * 1.2f).At(0, 0.5f).Box(0.8f, 0.6f, bar.Length + 1, 0.06f);
        foreach (var end in (int[])[-1, 1])
        {
            beam.Paint(Tone(Colours.Iron), 0.4f).At(0, 0.5f, end * bar.Length / 2).Box(0.88f, 0.68f, 0.16f, 0);
            beam.Paint(Tone(Timber) * 0.8f).At(0, 0.1f, end * bar.Length / 2).Box(1, 0.3f, 0.4f, 0.04f, bottom: false);
        }
    });

    /// <summary>The beams of a lock gate. On its boards one reads how high the water stood.</summary>
    protected override void Porch()
    {
        Steps(Mix(Colours.FloorDark, Colours.FloorLight, 0.9f), Tone(Weed) * 0.7f);
        Posts(Tone(Timber) * 1.2f, 3.3f, 0.34f);
        Mesh.Paint(Tone(Timber) * 1.35f).At(0, 3.3f, 0.2f, 0, 0, 2).Box(5, 0.36f, 0.4f, 0.05f);
        foreach (var side in (int[])[-1, 1])
        {
            Mesh.Paint(Tone(Colours.Iron) * 0.9f, 0.4f).At(side * 1.62f, 3.3f, 0.22f).Box(0.4f, 0.44f, 0.46f, 0.02f);
            // Marks of 0.3 at steps of 0.36, light and dark in turn, from 0.5 up to 2.3.
            for (var mark = 0; mark < 6; mark++)
                Mesh.Paint(mark % 2 == 0 ? "#b0a890" : "#3c5c54").At(side * 1.62f, 0.5f + mark * 0.36f, 0.48f).Box(0.2f, 0.3f, 0.02f, 0);
        }
    }
}
