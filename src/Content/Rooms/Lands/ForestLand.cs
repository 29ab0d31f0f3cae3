/*
 * Dresses a piece of the dungeon as a forest glade. Dress first picks spots for lantern plants and
 * oaks, because the crowns and the hedge must keep clear of them; then come the hedge, the cover,
 * the floor and the water. Spots are chosen by distances: ToWall is negative behind the line of
 * the hedge, ToPit is negative over water, and ToFloor grows away from the floor. Grass and
 * Trodden colour the ground and also decide what grows on it, so paint and plants agree.
 */
namespace Quendal.Content;

/// <summary>A glade by night: grass and a trodden path, hedged by bushes, roots and lantern plants under round crowns.</summary>
internal sealed partial class ForestLand(Plan plan, ForestPalette palette, int seed) : Land(plan, palette, seed)
{
    /// <summary>
    /// Metres relative to the floor. Banks, reeds, stones and pads in the water are all set from
    /// it.
    /// </summary>
    private const float WaterLevel = -0.3f;

    private readonly ForestPalette _colours = palette;

    protected override Vector3 Distance => new(0.34f, 0.44f, 0.58f);

    protected override void Dress()
    {
        if (Plan.Far != RoomEnd.Open)
            Room.FarWall(Plan.Length, Plan.Far);
        // A strip only 0.25 m wide just behind the line, so the husks hang out over the floor. At
        // least 1.5 m of headroom is asked for, so the plants end up between 1.5 and 2.5 m high.
        var lanterns = Scatter(4.7f, at => ToWall[at] is < -0.4f and > -0.65f && IsDry(at, 0.5f) && Inland(at.Y, 1.3f) > 0.9f
            && at.Y > 1 && at.Y < Plan.Length && Headroom(at, 0.1f) > 1.5f);
        // The 7 m of headroom fit the tallest tree: an oak's crown ends at 5.4 + 1.5 = 6.9 m at
        // most, and a larch of 6.6 just under 7.
        var oaks = Scatter(4.6f, at => ToFloor[at] is > 1.5f and < 2.6f && ToWall[at] < -0.7f && IsDry(at, 1.1f) && Headroom(at, 2.4f) > 7);
        // ToWall grows fastest towards the floor, so its slope turns the stalk that way.
        foreach (var at in lanterns)
            LanternPlant(at, Yaw(ToWall.Slope(at)), Math.Min(2.5f, Headroom(at, 0.1f)));
        foreach (var at in oaks)
            if (_colours.HasLarches)
                Larch(at, 6.6f, 1.9f);
            else
                Oak(at);
        // Crowns rise by 0.2 m for each metre from the floor, so the farther rows show above the
        // nearer: 10 m away they are 3.8 to 5 m high, unless the headroom is less. The distance to
        // an oak is taken from a point 0.8 m in front of it, which keeps its trunk in sight.
        foreach (var at in Scatter(2.5f, at => ToFloor[at] is > 2 and < 14 && IsDry(at, 1.3f)
            && oaks.TrueForAll(oak => Vector2.Distance(oak - Vector2.UnitY * 0.8f, at) > 2.6f)))
            Crown(at, Math.Min(Between(1.8f, 3) + ToFloor[at] * 0.2f, Headroom(at, 2.2f)), Between(1.5f, 1.9f));
        Hedge([.. lanterns, .. oaks]);
        Cover();
        Bridges("#86664a", areLoose: Plan.HasLooseBridges);
        if (Emblem > 0)
            OldPaving();
        Meadow();
        Stream();
        // The banks step down from the grass to just above the water's surface, so they and the
        // lake do not lie in one plane.
        Lay(Grass, 0.05f, new(0.05f, -0.09f, 0, Tone(_colours.GrassDark) * 0.8f), new(0.14f, WaterLevel + 0.01f, 0, Tone("#463a36")),
            new(0.23f, WaterLevel + 0.005f, 0.004f, Tone("#6c9cb4"), 0.2f));
    }

    private bool IsDry(Vector2 at, float by) => ToPit[at] > by;

    /// <summary>
    /// 1 on the path, 0 beside it, fading between 0.75 and 1.1 m from the way. The first drift
    /// depends on Y alone and so bends the whole path sideways: a drift of 0.7 moves it by 0.2 *
    /// 2.4 = 0.48 m. That bend dies out near a pit, where the path has to meet the bridge. The
    /// second drift frays the edges.
    /// </summary>
    private float Trodden(Vector2 at) => 1 - Rise(0.75f, 1.1f,
        ToWay[at + Vector2.UnitX * (Drift(at with { X = 3 }, 1.5f) - 0.5f) * 2.4f * Rise(0.3f, 2, ToPit[at])] + (Drift(at, 0.45f) - 0.5f) * 1.2f);

    /// <summary>
    /// Laid in order: dark and light grass, patches of fern, the path, and last the shade under the
    /// hedge, which is full 0.5 m behind the line and gone 1.3 m in front of it. Towards the ends
    /// the grass turns to the colours of Ends, and the shade fades except far out to the sides, so
    /// that two pieces join without a seam.
    /// </summary>
    private Vector3 Grass(Vector2 at)
    {
        var own = Inland(at.Y, 3.2f);
        var grass = Vector3.Lerp(
            Vector3.Lerp(Own(palette => palette.GrassDark), Own(palette => palette.GrassLight), Rise(0.25f, 0.75f, Drift(at, 1.7f))),
            Own(palette => palette.Fern), 0.35f * Rise(0.58f, 0.75f, Drift(at + new Vector2(31, 0), 1.1f)));
        var ground = Vector3.Lerp(grass, Tone(_colours.Path) * (0.9f + 0.2f * Drift(at, 0.5f)), Trodden(at) * 0.9f);
        return Vector3.Lerp(ground, Tone(_colours.CrownDark) * 0.7f,
            (1 - Rise(-0.5f, 1.3f, ToWall[at])) * 0.85f * Math.Max(Inland(at.Y, 0.8f), Rise(7, 9, MathF.Abs(at.X))));

        Vector3 Own(Func<ForestPalette, string> tone) => Mix(tone(_colours.Ends), tone(_colours), own);
    }

    /// <summary>Bushes, stones and ferns stand right behind the line that stops feet and shots: what is marked on the floor must be seen up to it.</summary>
    private void Hedge(List<Vector2> taken)
    {
        // a hedge of one row has no room for a bush, and ferns alone look as if one could walk through them
        foreach (var (column, row) in Plan.Cells(Plan.Side).Where(cell => IsWall(cell, 0) && !IsWall(cell, -1) && !IsWall(cell, 1)))
            Boulder(Plan.Middle(column, row), Between(0.6f, 0.72f));

        // Starts 0.5 m behind the line; the strip before it is left to the low plants further
        // down.
        foreach (var at in Scatter(1.05f, at => ToWall[at] < -0.5f && ToFloor[at] < 3.1f && IsDry(at, 0.55f)
            && taken.TrueForAll(other => Vector2.Distance(other, at) > 1.15f)))
        {
            // The second chance is rolled only if the first fails: 12 % boulders, 22 % ferns, 66 %
            // bushes. A bush's radius is held to 0.05 - ToWall, so 0.6 m behind the line it is
            // 0.65 at most and leans over the floor by no more than 5 cm.
            if (Chance(0.12f))
                Boulder(at, Between(0.5f, 0.72f));
            else if (Chance(0.25f))
                Fern(at, Between(0.9f, 1.3f), Mix(_colours.Bush, _colours.Fern, Between(0, 0.8f)));
            else
                Bush(at, Math.Min(Between(0.62f, 0.85f), 0.05f - ToWall[at]), Math.Min(Between(0.8f, 1.4f), Headroom(at, 0.6f) - 0.2f));
        }

        // no bush grows on a bank, and it would seem to lead on between them and the water
        foreach (var (column, row) in Plan.Floor)
            foreach (var (side, water) in Corners)
                if (Plan[column + side, row] == Signs.Wall && (Plan[column, row + water], Plan[column + side, row + water]) == (Signs.Pit, Signs.Pit))
                    Boulder(Plan.Middle(column, row) + new Vector2(side * 1.35f, water * 0.35f), 0.52f);

        // Small things between the bushes and the line, low enough not to hide the hedge.
        foreach (var at in Scatter(1.3f, at => ToWall[at] is > -0.5f and < -0.2f && IsDry(at, 0.3f) && at.Y < Plan.Length))
        {
            if (Chance(0.25f))
                Mushrooms(at, Between(0.8f, 1.3f));
            else
                Fern(at, Between(0.5f, 0.8f), Mix(_colours.Bush, _colours.Fern, Between(0.3f, 1)));
        }

        bool IsWall((int Column, int Row) cell, int behind) => Plan[cell.Column, cell.Row + behind] == Signs.Wall;
    }

    /// <summary>No stumps as scenery: they would be taken for the stump creature.</summary>
    private void Cover()
    {
        foreach (var footprint in Plan.Footprints(Signs.Cover, round: true))
        {
            if (footprint.Length > 0)
                Log(footprint);
            else if (IsAlone(footprint))
            {
                StandingStone(footprint.From);
                Room.Tower(footprint);
            }

            Room.Block(footprint.Middle.X, footprint.Middle.Y, 0.3f, 0.3f, 0.8f);
        }
        // Only the leftmost cell of a run gets through, so each tree is built once. With trunk
        // cells in columns 2 to 4, column 2 starts it and the loop below goes on to 4.
        foreach (var (column, row) in Plan.Cells(Plan.Side).Where(cell => IsTrunk(cell.Column, cell.Row) && !IsTrunk(cell.Column - 1, cell.Row)))
        {
            var last = column;
            while (IsTrunk(last + 1, row))
                last++;
            FallenLanternTree(Plan.Middle(column, row), Plan.Middle(last, row));
        }

        bool IsTrunk(int column, int row) => Plan[column, row] == Signs.Table;
    }

    /// <summary>What is scattered on the floor stays ankle-high, and duller than any creature.</summary>
    private void Meadow()
    {
        // Off the path, tufts grow in patches, but along the hedge and the water they grow
        // everywhere and taller: 0.4 instead of 0.24.
        foreach (var at in Scatter(0.6f, at => IsDry(at, 0.05f) && ToWall[at] > -0.3f && Trodden(at) < 0.4f
            && (Drift(at, 0.9f) > 0.6f || ToWall[at] < 0.6f || ToPit[at] < 0.35f) && !IsOnBridge(at)))
            Tuft(at, Grass(at) * Between(1.15f, 1.4f), ToWall[at] < 0.6f || ToPit[at] < 0.35f ? 0.4f : 0.24f);
        foreach (var at in Scatter(2.3f, at => IsDry(at, 0.7f) && ToWall[at] is > 0.3f and < 2.2f && Trodden(at) < 0.1f))
        {
            var petals = Tone(Chance(0.6f) ? "#a4b0cc" : "#8484cc");
            for (var i = 0; i < 6; i++)
                Spot(at + Towards(Between(0, 360)) * Between(0.1f, 0.55f), 0.13f, Between(0.05f, 0.08f), petals, 4);
        }
        if (_colours.Paving is { } stone)
            Road(Tone(stone));
        // Loose stones lie on the path only where there is no paving, so they never mix with the
        // road's slabs.
        foreach (var at in Scatter(0.72f, at => _colours.Paving is null && IsDry(at, 0.7f) && Trodden(at) > 0.7f && Drift(at, 0.8f) > 0.42f))
        {
            var (size, tone) = (Between(0.18f, 0.36f), Mix("#6a706c", "#84867c", Between(0, 1)));
            Mesh.Paint(tone).At(at.X, -0.02f, at.Y, 0, Between(0, 360)).Lathe(5, 1.15f, 0.85f, (size, 0), (size * 0.85f, 0.048f));
        }
        foreach (var at in Scatter(1, at => IsDry(at, 0.3f) && ToWall[at] is > 0 and < 3 && Drift(at, 1.3f) < 0.42f))
            Frond(Up(at, 0.015f), Between(0, 360), 2, 0.24f, Mix("#6c7c40", "#86683c", Between(0, 1)));
    }

    /// <summary>Slabs side by side, some of them gone. They lie below the marks.</summary>
    private void Road(Vector3 stone)
    {
        const float Length = 0.56f, Width = 0.66f, Gap = 0.04f;
        var row = 0;
        foreach (var (middle, yaw) in AlongWay(Length))
        {
            var (ahead, side) = (Towards(yaw), Towards(yaw + 90));
            // Rows take turns between four slabs, at -1.5 to 1.5, and three, at -1 to 1, so that
            // the joints are staggered.
            for (var slab = -1.5f + row++ % 2 * 0.5f; slab < 1.6f; slab++)
            {
                var at = middle + side * (slab * Width);
                if (!IsDry(at, 0.6f) || ToWall[at] < 0.3f || IsTaken(at) || Chance(0.16f))
                    continue;
                // The gap comes off each side: slabs are 0.58 by 0.48 m, with 0.08 m between
                // neighbours.
                var (half, depth) = (side * (Width / 2 - Gap), ahead * (Length / 2 - Gap));
                Patch(stone * Between(0.78f, 1), Up(at - half - depth, 0.022f), Up(at + half - depth, 0.022f), Up(at + half + depth, 0.022f),
                    Up(at - half + depth, 0.022f));
            }
        }
    }

    private void Stream()
    {
        // Only a narrow strip at the water's edge, and one spot in ten there.
        foreach (var at in Scatter(1.15f, at => ToPit[at] is < -0.05f and > -0.3f && Chance(0.1f) && !IsOnBridge(at)))
        {
            if (Chance(0.55f))
                Boulder(at, Between(0.22f, 0.36f), WaterLevel + 0.05f);
            else
                Reeds(at);
        }
        foreach (var at in Scatter(1.5f, at => ToPit[at] < -0.5f && Drift(at, 1) > 0.55f))
        {
            // Pads lie 2 cm over the water, or they would flicker with it.
            Spot(at, WaterLevel + 0.02f, Between(0.18f, 0.27f), Tone(_colours.Pads), 7);
            Spot(at + new Vector2(0.34f, 0.1f), WaterLevel + 0.02f, 0.14f, Tone(_colours.Pads) * 0.88f, 7);
        }
        Lake(WaterLevel, 0.7f, 15);
    }

    private void OldPaving()
    {
        foreach (var (radius, count) in ((float, int)[])[(1.3f, 8), (2, 14)])
        {
            for (var i = 0; i < count; i++)
            {
                // Half a slab is 165 / count degrees where half a step is 180 / count. With 8
                // slabs that is 41.25 of every 45 degrees, which leaves a joint of 3.75. The rings
                // reach 0.31 m in and out, from 0.99 to 1.61 and from 1.69 to 2.31 m.
                var (yaw, half) = (i * 360f / count, 165f / count);
                if (Chance(0.86f))
                    Patch(Mix("#44584e", "#5e6860", Between(0, 1)), Corner(yaw - half, -0.31f), Corner(yaw + half, -0.31f),
                        Corner(yaw + half, 0.31f), Corner(yaw - half, 0.31f));
            }

            Vector3 Corner(float yaw, float more) => Up(Middle + Towards(yaw) * (radius + more + Between(-0.04f, 0.04f)), 0.033f);
        }
        Glow(Up(Middle, 1.5f), 7, "#ffe6a8", 0.5f);
    }

    /// <summary>Two roots have grown over the door, and bear leaves and lights.</summary>
    protected override void Porch()
    {
        SteppingStones(Tone("#6a706c"));
        foreach (var side in (int[])[-1, 1])
        {
            // Both roots reach 0.35 m past the middle at the top. There the left one is at z = 0
            // and the right one at 0.2, so they cross without cutting into each other.
            Mesh.Paint("#5c463e").At().Tube(7, (side * 2.15f, -0.2f, 0.55f, 0.32f), (side * 1.78f, 0.5f, 0.26f, 0.25f), (side * 1.66f, 1.9f, 0.2f, 0.2f),
                (side * 1.15f, 3.05f, 0.2f, 0.17f), (side * -0.35f, 3.5f, 0.1f + 0.1f * side, 0.09f));
            Foliage(new Vector3(side * 1.3f, 3.1f, 0), 0.56f, 0.5f, Tone(_colours.Bush), 7);
            Mesh.Paint(Theme.Flame.Rgb, 0, 1).At(side * 1.62f, 2.3f, 0.5f).Ball(0.15f, 0.19f, 0.15f, 7, 4);
        }
    }
}
