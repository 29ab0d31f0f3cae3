/*
 * Builds brick quays with barges on the water, vaults in tiers behind the floor and another canal
 * before it. Dress runs the base class first and then Barges, which walks the plan row by row,
 * finds stretches of pit and puts a barge at the start of some. Country works cell by cell: water,
 * low ground, or a block of brick with a roof, to which Vault adds an arched front. Shapes that
 * follow one another without a new At share the same place, so their order counts.
 */
namespace Quendal.Content;

/// <summary>Quays of brick, between which barges take the ore to the surface. Behind them lie the ore merchants' vaults, one above the other.</summary>
internal sealed class CanalLand(Plan plan, MinePalette palette, int seed) : HewnLand(plan, palette, seed)
{
    private const string Wood = "#6c4c3c", Window = "#ffc878", Coping = "#b0a498";

    private static readonly string[] Hulls = ["#9c4c48", "#3c7480", "#a8843c"];

    protected override Vector3 Distance => new(0.5f, 0.52f, 0.62f);

    protected override (string Deep, string Shallow) Pool => (Colours.Shadow, Colours.Ore);

    protected override void Dress()
    {
        base.Dress();
        Barges();
    }

    /// <summary>Setts in four rows, each shifted against the next.</summary>
    protected override void Tile(Vector2 at)
    {
        Level(Tone(Colours.Shadow) * 1.5f, at, Half, -0.012f);
        for (var row = 0; row < 4; row++)
        {
            // The cut moves between -0.3 and 0.26 from row to row, so that no joint runs on into
            // the next. Each sett gives up 0.02 on every side, which leaves dark lines of 0.04.
            var (near, cut) = (row * 0.4f - Half, row % 2 == 0 ? -0.3f : 0.26f);
            foreach (var (from, to) in ((float, float)[])[(-Half, cut), (cut, Half)])
                Slab(Mix(Colours.FloorDark, Colours.FloorLight, 0.7f * Drift(at, 1.8f) + Between(0, 0.35f)), at,
                    (from + 0.02f, to - 0.02f), (near + 0.02f, near + 0.38f));
        }
    }

    /// <summary>A coping of pale stone on brick; where shots end, a wall stands on it.</summary>
    protected override void Edge(bool isRailed, float height, float lift)
    {
        Bank(Tone(Colours.Rock) * 0.6f);
        // The wall ends at height - 0.1, and the coping, 0.24 thick around height, covers that
        // edge.
        if (isRailed)
            Mesh.Paint(Tone(Colours.Rock) * Between(0.9f, 1.05f)).At(0, height / 2 - 0.2f, 0.3f).Box(Plan.Cell, height + 0.2f, 0.36f, 0, bottom: false);
        Mesh.Paint(Tone(Coping) * Between(0.8f, 0.95f)).At(0, (isRailed ? height : -0.08f) + lift, isRailed ? 0.3f : 0.1f)
            .Box(Plan.Cell - 0.03f, 0.24f, 0.5f, 0.05f, bottom: false);
    }

    protected override void Post(Vector2 at, float height, bool isLit)
    {
        if (!isLit)
            return;
        Mesh.Paint(Paints.Iron, 0.5f).At(at.X, 0, at.Y).Lathe(7, (0.22f, 0), (0.1f, 0.3f), (0.07f, height + 0.7f));
        Mesh.Paint(Theme.Flame.Rgb, 0, 1).At(at.X, height + 0.7f, at.Y).Lathe(6, (0.14f, 0), (0.24f, 0.36f), (0.1f, 0.4f));
        // The lantern's lid. It sets no place and so stays over the flame drawn just before; it
        // begins at 0.38, a little under the flame's end at 0.4.
        Mesh.Paint(Paints.Iron, 0.5f).Lathe(6, (0.3f, 0.38f), (0, 0.62f));
        Lamp(Up(at, height + 0.9f), Theme.Flame, 6, 2.6f);
    }

    /// <summary>Vaults, behind some of which somebody still counts. Before the floor lies the next canal.</summary>
    protected override void Country(Vector2 at, float room)
    {
        // A slope this far below zero in y marks the side before the floor. Such cells are all
        // water and get no building.
        if (ToFloor.Slope(at).Y < -0.5f)
        {
            Water(at);
            return;
        }

        // The first tier is 1.9 high, and each further 3.2 of distance adds 1.7: at 5 from the
        // floor, 4.3 / 3.2 counts as 1 and gives 3.6. Room cuts this off where the ceiling is
        // lower.
        var top = Math.Min(room, 1.9f + 1.7f * MathF.Floor(Math.Max(0, ToFloor[at] - 0.7f) / 3.2f));
        if (top < 0.5f)
        {
            // Too low for a building, so only ground is laid, at -0.1 or deeper if room is itself
            // below that.
            Level(Mix(Colours.Shadow, Colours.DarkRock, 0.4f + 0.4f * Drift(at, 1.5f)), at, Half, Math.Min(-0.1f, top));
            return;
        }

        var brick = Mix(Colours.DarkRock, Colours.Rock, Between(0.55f, 0.85f));
        Mesh.Paint(brick).At(at.X, top / 2 - 0.2f, at.Y).Box(Plan.Cell, top + 0.2f, Plan.Cell, 0, bottom: false);
        // Four courses of roof tiles, 0.4 apart and 0.42 deep, overlap like shingles. Each lies
        // 0.02 lower than the one before, so that they do not share a plane.
        for (var course = 0; course < 4; course++)
            Mesh.Paint(brick * Between(0.7f, 1.05f)).At(at.X, top + 0.1f - 0.02f * course, at.Y + (course - 1.5f) * 0.4f, -9)
                .Box(Plan.Cell - 0.02f, 0.1f, 0.42f, 0, bottom: false);
        Mesh.Paint(Tone(Coping) * Between(0.6f, 0.75f)).At(at.X, top, at.Y - Half).Box(Plan.Cell, 0.2f, 0.26f, 0, bottom: false);
        // The arch begins 1.5 below the top, so this check keeps its foot above zero. With a top
        // of 1.9 it starts at 0.4 and ends near 1.53, below the roof.
        if (top > 1.5f)
            Vault(Up(at - Vector2.UnitY * Half, top - 1.5f), brick);
        if (room - top > 1 && Chance(0.1f))
            Mesh.Paint(Tone(Wood) * Between(0.9f, 1.2f)).At(at.X, top + 0.08f, at.Y, 0, Between(0, 60))
                .Lathe(8, (0.3f, 0), (0.4f, 0.4f), (0.3f, 0.8f), (0, 0.8f));
    }

    /// <summary>
    /// The point is the middle of the arch's foot on the front of the block. Four in ten are lit,
    /// and four in ten of those also cast a light, so about one in six does.
    /// </summary>
    private void Vault(Vector3 at, Vector3 brick)
    {
        var isLit = Chance(0.4f);
        Arch(0.62f, 0.02f, Tone(Coping) * 0.8f, 0);
        // Smaller than the frame and 0.02 further forward; at the same depth the two would
        // flicker.
        Arch(0.48f, 0.04f, isLit ? Tone(Window) * 0.8f : brick * 0.35f, isLit ? 0.75f : 0);
        if (isLit && Chance(0.4f))
            Glow(at + new Vector3(0, 0.6f, -0.6f), 3.4f, Window, 1.6f);

        // Six corners stand for the curve. With half at 0.62 the sides go up to 0.66, and the flat
        // top lies at 1.125 between -0.37 and 0.37.
        void Arch(float half, float before, Vector3 tone, float glow) => Mesh.Paint(tone, 0, glow).At(at.X, at.Y, at.Z - before)
            .FaceFrom(Vector3.UnitZ * 2, new(-half, 0, 0), new(half, 0, 0), new(half, 0.66f, 0), new(half * 0.6f, 0.66f + half * 0.75f, 0),
                new(-half * 0.6f, 0.66f + half * 0.75f, 0), new(-half, 0.66f, 0));
    }

    /// <summary>A bollard, with the rope of a barge that has long gone.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        Mesh.Paint(Tone(Coping)).At(at.X, 0, at.Y).Lathe(9, (0.6f, 0), (0.56f, 0.3f), (0.4f, 0.4f), (0.38f, 1.1f), (0.56f, 1.24f), (0.5f, 1.5f), (0, 1.56f));
        // The turns are 0.14 apart, twice the 0.07 given for the rope, so they lie close on one
        // another.
        foreach (var y in (float[])[0.6f, 0.74f, 0.88f])
            Mesh.Paint("#c9ae7c").At(at.X, y, at.Y, 90).Ring(0.43f, 0.43f, 0.07f, 12, 4);
    }

    /// <summary>Sacks that wait for the next one.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, sacks =>
    {
        // Three sacks to a row, the third on top of the other two. The rows reach a little beyond
        // the bar: a length of 2 gives six, from -1.3 to 1.2.
        for (var z = -bar.Length / 2 - 0.3f; z < bar.Length / 2 + 0.4f; z += 0.5f)
            foreach (var (x, y) in ((float, float)[])[(-0.26f, 0), (0.26f, 0), (0, 0.42f)])
                sacks.Paint(Tone("#a89070") * Between(0.8f, 1)).At(x, y + 0.22f, z, 0, Between(-10, 10)).Box(0.54f, 0.44f, 0.5f, 0.12f, bottom: false);
    });

    /// <summary>One in each stretch of water that is long enough.</summary>
    private void Barges()
    {
        const int Long = 3;
        for (var row = 0; row < Plan.Rows; row++)
        {
            for (var column = -Plan.Outside; column <= Plan.Outside; column++)
            {
                var length = 0;
                while (Plan[column + length, row] == Signs.Pit && column + length <= Plan.Outside)
                    length++;
                // Not every long stretch gets a barge: its first cell must be free, and row plus
                // column there must be even. The barge is centred on the second cell, so it fills
                // the first three. The 40 keeps the index into Hulls from going negative.
                if (length >= Long && !IsTaken(Plan.Middle(column, row)) && (row + column) % 2 == 0)
                    Barge(Plan.Middle(column, row) + new Vector2((Long - 1) * Half, 0), (row + column + 40) % Hulls.Length);
                // Jumps to the cell that ended the stretch, which the loop's own step then passes.
                // Without this the rest of the same water would be counted again as a shorter
                // stretch.
                column += length;
            }
        }
    }

    /// <summary>
    /// The turn of about 90 degrees lays the hull, built along z, along the row. Heights count from
    /// WaterLevel, so the hull's bottom is 0.1 under water.
    /// </summary>
    private void Barge(Vector2 at, int number) => Mesh.Group(at.X, WaterLevel, at.Y, 0, 90 + Between(-2, 2), 0, 1, barge =>
    {
        barge.Paint(Tone(Hulls[number])).At(0, -0.1f).Lathe(10, 0.5f, 1.8f, (0.9f, 0), (1.08f, 0.45f), (0.92f, 0.45f), (0.86f, 0.3f), (0, 0.3f));
        for (var load = 0; load < 4; load++)
            barge.Paint(Mix(Colours.DarkRock, "#a89880", Between(0.5f, 1))).At(Between(-0.12f, 0.12f), 0.44f, load * 0.56f - 1, 0, Between(-20, 20))
                .Ball(0.34f, 0.2f, 0.3f, 6, 4);
    });

    /// <summary>The toll house of the canal stands over its doors.</summary>
    protected override void Porch()
    {
        Steps(Tone(Colours.FloorLight) * 0.9f);
        Posts(Tone(Colours.Rock), 2.7f, 0.44f);
        Mesh.Paint(Tone(Colours.Rock) * 0.95f).At(0, 3.3f, 0).Box(3.7f, 0.9f, 0.7f, 0.04f);
        // The front of the house is at 0.35, and the lit panes stand out from it by 0.025.
        foreach (var x in (float[])[-1.1f, 0, 1.1f])
            Mesh.Paint("#ffd08c", 0, 0.9f).At(x, 3.34f, 0.36f).Box(0.42f, 0.46f, 0.03f, 0);
        // Each course of the roof is 0.17 higher and 0.26 further back than the one below, and
        // also lighter.
        for (var row = 0; row < 3; row++)
            Mesh.Paint(Mix(Colours.DarkRock, Colours.Rock, 0.3f * row) * 0.9f).At(0, 3.84f + 0.17f * row, 0.36f - 0.26f * row, 28)
                .Box(4.1f, 0.1f, 0.36f, 0.02f);
    }
}
