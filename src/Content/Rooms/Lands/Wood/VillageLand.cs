/*
 * Draws a room as a lane through a crooked village by overriding the hooks of WoodLand. Kerb runs
 * once for an edge and notes its fence pales in _pales so that neighbouring edges do not double
 * them. Surround sets the houses first and then fills what is left with greenery, which needs the
 * finished list of houses. House builds each one in a group of its own, with Row for the roof and
 * Pane for the windows, and counts in _houses to choose its colours.
 */
namespace Quendal.Content;

/// <summary>A village that has leant against the wood for so long that no house in it stands straight. Somebody still lights its windows.</summary>
internal sealed class VillageLand(Plan plan, ForestPalette palette, int seed) : WoodLand(plan, palette, seed)
{
    private const string Oak = "#4a3834", Window = "#ffc468";

    /// <summary>
    /// House picks from both lists with a remainder of 4, and Porch takes shingles 0 and 2, so a
    /// list that changes length needs those places changed too.
    /// </summary>
    private static readonly string[]
        Plaster = ["#a89880", "#8c98a0", "#a88c84", "#98a08c"],
        Shingles = ["#44587c", "#6c4c64", "#3c6068", "#705848"];

    /// <summary>
    /// Places of the pales set so far, kept across calls of Kerb.
    /// </summary>
    private readonly List<Vector2> _pales = [];
    private int _houses;

    protected override Ledge[] Flank => field ??= [new(0.04f, -0.2f, 0.02f, Tone(Colours.Path) * 0.7f), new(0.1f, -0.6f, 0.04f, Tone(Colours.Path) * 0.4f)];

    protected override Vector3 Earth(Vector2 at) => Tone(Colours.Path) * (0.8f + 0.25f * Drift(at, 0.9f));

    /// <summary>A gutter of long stones; before the gardens there is a fence.</summary>
    protected override void Kerb(Vector2 from, Vector2 to, float height, bool isRailed)
    {
        var stone = Tone(Theme.Wall) * Between(0.85f, 1.1f);
        Strip(from, to, new(-0.12f, 0.01f, stone), new(-0.08f, 0.09f, stone), new(0.2f, 0.1f, stone * 1.15f), new(0.24f, -0.2f, stone * 0.7f));
        if (!isRailed)
            return;
        var paling = Tone(Colours.Fern);
        Strip(from, to, new(0.26f, height * 0.5f, paling * 0.8f), new(0.26f, height * 0.62f, paling * 0.8f), new(0.32f, height * 0.62f, paling));
        // Pales at a quarter and three quarters of an edge stay evenly spaced across edges of
        // equal length.
        foreach (var share in (float[])[0.25f, 0.75f])
        {
            var at = Vector2.Lerp(from, to, share) - Shore.Slope(from) * 0.3f;
            // Where edges are short or turn a corner, pales would crowd; one closer than 0.2 m to
            // another is left out.
            if (_pales.Exists(other => Vector2.Distance(other, at) < 0.2f))
                continue;
            _pales.Add(at);
            Mesh.Paint(paling * Between(0.8f, 1.1f)).At(at.X, height * 0.4f, at.Y, Between(-4, 4), Yaw(to - from) + 90, Between(-4, 4))
                .Box(0.17f, height * 0.95f, 0.05f, 0, 0.6f, bottom: false);
        }
    }

    /// <summary>Cobbles, smaller and darker where carts have worn them down.</summary>
    protected override void Pave()
    {
        // Share is given the whole list with each stone, so the scattering must be finished before
        // the first stone is drawn.
        var stones = Scatter(0.68f, at => Shore[at] > 0.26f);
        foreach (var at in stones)
        {
            // The worn band, 0.45 to 0.95 m from the way, changes only the tone; the spacing is
            // the same throughout.
            var tone = Mix(Colours.GrassDark, Colours.GrassLight, 0.55f * Drift(at, 1.6f) + Between(0, 0.45f)) * (ToWay[at] is > 0.45f and < 0.95f ? 0.86f : 1);
            Patch(tone, [.. Share(at, stones, 6, 0.035f, 0.52f).Select(corner => Up(corner, 0.014f))]);
        }
    }

    /// <summary>Barrels under a lantern, or sacks from the mill.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        // Two barrels stand side by side and the third rests on them: a barrel is 0.76 m tall and
        // the upper one starts at 0.78. The number only turns them, by 30 degrees each time.
        foreach (var (x, y, z) in ((float, float, float)[])[(-0.3f, 0, 0.1f), (0.32f, 0, -0.06f), (0, 0.78f, 0)])
        {
            Mesh.Paint(Tone("#8c6448") * Between(0.9f, 1.1f)).At(at.X + x, y, at.Y + z, 0, number * 30).Lathe(8, (0.27f, 0), (0.35f, 0.38f), (0.27f, 0.76f));
            // The hoop is about 0.025 m wider than the barrel at this height, so it shows outside
            // the wood.
            Mesh.Paint(Paints.Iron, 0.4f).At(at.X + x, y + 0.5f, at.Y + z).Lathe(8, (0.35f, 0), (0.33f, 0.08f));
        }
    }

    /// <summary>A stall of the market: a striped cloth, and what nobody has bought today.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, stall =>
    {
        // The cast rounds down, so stripes come out slightly wider than 0.42 m and fill the length
        // exactly: 2 m gives 4 stripes of 0.5 m. The added metre keeps the count from reaching 0.
        var (length, stripes) = (bar.Length + 1, (int)((bar.Length + 1) / 0.42f));
        stall.Paint(Tone(Oak) * 1.6f).At(0, 0.32f).Box(0.9f, 0.64f, length - 0.2f, 0, bottom: false);
        for (var i = 0; i < stripes; i++)
        {
            var wide = length / stripes;
            stall.Paint(i % 2 == 0 ? "#8c8676" : "#485c6c").At(0, 0.6f, (i + 0.5f) * wide - length / 2).Box(1.1f, 0.24f, wide, 0, 0.94f, bottom: false);
            // One stripe in three stays empty. The remainder of 4 spreads the goods over four
            // places across the cloth, from -0.2 to 0.22 m.
            if (i % 3 != 1)
                stall.Paint(i % 2 == 0 ? "#6c7c44" : "#8c7450").At(i % 4 * 0.14f - 0.2f, 0.78f, (i + 0.5f) * wide - length / 2, 0, i * 40)
                    .Ball(0.19f, 0.14f, 0.16f, 6, 3);
        }
    });

    protected override void Lantern(Vector2 at)
    {
        Mesh.Paint(Tone(Oak)).At().Tube(5, (at.X, -0.1f, at.Y, 0.09f), (at.X, 1.65f, at.Y, 0.07f), (at.X, 1.8f, at.Y - 0.45f, 0.05f));
        Glass(Up(at - Vector2.UnitY * 0.42f, 1.36f), 1.1f);
        Lamp(Up(at - Vector2.UnitY * 0.4f, 1.5f), Theme.Flame, 6.5f, 2.8f);
    }

    /// <summary>Houses wherever one has room, gardens between them, and behind them the wood.</summary>
    protected override void Surround()
    {
        Country(_ => -0.06f, at => Mix(Colours.CrownDark, Colours.Bush, Drift(at, 1.2f)) * 0.8f);
        Lake(WaterLevel, 0.8f, 13);
        // The headroom must exceed 2.8 m over a radius of 1.6 m, so a house is between 2.8 and 4.4
        // m tall after the limit below.
        var houses = Scatter(3.3f, at => ToWall[at] < -1.45f && ToFloor[at] < 7 && ToPit[at] > 1.6f && !IsAtDoors(at, 1.4f) && Headroom(at, 1.6f) > 2.8f);
        foreach (var at in houses)
            House(at, Math.Min(Between(3.4f, 4.4f), Headroom(at, 1.6f)));
        // Greenery keeps 2.2 m from the middle of a house. It gains 0.3 m of height for each metre
        // from the floor, so it closes into a wood behind the gardens, but stays under the
        // headroom.
        foreach (var at in Scatter(1.3f, at => ToWall[at] < -0.7f && ToFloor[at] < 9 && ToPit[at] > 0.7f && !IsAtDoors(at, 0.4f)
            && houses.TrueForAll(house => Vector2.Distance(house, at) > 2.2f)))
            Leaves(Up(at, -0.1f), Between(0.5f, 0.8f) + 0.08f * ToFloor[at], Math.Min(Between(0.7f, 1.2f) + 0.3f * ToFloor[at], Headroom(at, 0.6f) - 0.1f),
                Mix(Colours.CrownDark, Colours.CrownLight, Between(0, 1)), ToFloor[at] < 2.6f ? 5 : 0);
    }

    private void House(Vector2 at, float height)
    {
        var (number, first) = (_houses++, Mesh.Count);
        // Multiplying by 3 runs through the shingles backwards, 0, 3, 2, 1, while the plaster runs
        // forwards, so four houses in a row differ in both.
        var (plaster, shingle) = (Tone(Plaster[number % 4]) * 0.82f, Tone(Shingles[number * 3 % 4]));
        var (half, depth, eaves) = (1.45f, 1.2f, height * 0.52f);

        // its front looks at the lane
        var yaw = MathF.Round(Yaw(Shore.Slope(at)) / 90) * 90 + Between(-9, 9);
        // Inside the group the door looks along +Z. The yaw was rounded to quarter turns before
        // its few random degrees, so the houses lean but still stand roughly square to each other.
        Mesh.Group(at.X, 0, at.Y, Between(-2, 2), yaw, Between(-3, 3), 1, house =>
        {
            house.Paint(Tone(Theme.Wall) * 0.9f).At(0, 0.2f).Box(2 * half - 0.1f, 0.5f, 2 * depth - 0.1f, 0, bottom: false);
            // The walls widen by 6 percent towards the top. They start 0.1 m inside half and
            // depth, so even there they stay behind the beams and panes, which are placed from the
            // full measures.
            house.Paint(plaster).At(0, eaves / 2 + 0.2f).Box(2 * half - 0.2f, eaves, 2 * depth - 0.2f, 0, 1.06f, 1.06f, bottom: false);
            foreach (var side in (int[])[-1, 1])
            {
                house.Paint(plaster).At()
                    .FaceFrom(default, new(side * half, eaves, -depth), new(side * half, eaves, depth), new(side * half, height - 0.15f, 0));
                for (var row = 0; row < 4; row++)
                    Row(house, side, row);
                Pane(house, new(side * (half + 0.02f), eaves * 0.62f, 0.1f), 90 * side, 0.34f);
                Pane(house, new(side * (half + 0.02f), eaves + 0.32f, 0), 90 * side, 0.22f);
                house.Paint(Tone(Oak)).At(side * half, eaves / 2, depth).Box(0.16f, eaves, 0.16f, 0, bottom: false).At(side * half, eaves / 2, -depth)
                    .Box(0.16f, eaves, 0.16f, 0, bottom: false).At(side * (half + 0.02f), eaves).Box(0.08f, 0.14f, 2 * depth, 0, bottom: false);
            }

            // Back and front get the same beam and windows; only the front, at +depth, gets the
            // door further down.
            foreach (var front in (int[])[-1, 1])
            {
                house.Paint(Tone(Oak)).At(0, eaves - 0.04f, front * (depth + 0.02f)).Box(2 * half, 0.14f, 0.08f, 0, bottom: false);
                Pane(house, new(-0.75f, eaves * 0.6f, front * (depth + 0.03f)), front > 0 ? 0 : 180, 0.32f);
                Pane(house, new(0.75f, eaves * 0.6f, front * (depth + 0.03f)), front > 0 ? 0 : 180, 0.32f);
            }

            house.Paint(Tone(Oak) * 1.3f).At(0, 0.6f, depth + 0.02f).Box(0.6f, 1.2f, 0.1f, 0, bottom: false);
            house.Paint(Tone(Theme.Wall)).At(half * 0.5f, height - 0.1f, -0.3f).Box(0.42f, 0.9f, 0.42f, 0.03f, bottom: false);
        });
        // Called after the group has closed, so it shades the whole house from the mark onward,
        // windows included.
        Mesh.Shade(0.75f, 1.1f, first);
        // One light for the house, 1.7 m towards the lane, stands in for the glow of its separate
        // panes.
        Glow(Up(at + Shore.Slope(at) * 1.7f, 0.9f), 3.4f, Window, 1.5f);

        // shingles in four rows, the lower edge of each a little above the next
        void Row(MeshBuilder house, int side, int row)
        {
            const float Over = 0.28f;
            var (low, high) = (row / 4f, (row + 1) / 4f);
            // The lower edge is lifted by 0.1 m and the upper is not, so each row overhangs the
            // one beneath. The origin lies inside the house, so the faces look outward.
            house.Paint(shingle * (0.85f + 0.1f * row + Between(-0.05f, 0.05f))).At().FaceFrom(default,
                Slope(-half - Over, low, 0.1f), Slope(half + Over, low, 0.1f), Slope(half + Over, high, 0), Slope(-half - Over, high, 0));

            // Runs from the overhanging eaves at 0 to the ridge at 1, with a sag of 0.12 m
            // halfway. For a height of 4 m, halfway is 2.94 - 0.12 = 2.82 m up and 0.74 m out.
            Vector3 Slope(float x, float up, float lift) =>
                new(x, float.Lerp(eaves - 0.2f, height, up) + lift - 0.12f * MathF.Sin(up * MathF.PI), side * float.Lerp(depth + Over, 0, up));
        }

        // Two halves with 0.06 m between them leave a dark bar down the middle. They face +Z until
        // the turn is applied.
        static void Pane(MeshBuilder house, Vector3 at, float turn, float half) => house.Paint(Window, 0, 0.95f).At(at.X, at.Y, at.Z, 0, turn)
            .FaceFrom(-Vector3.UnitZ, new(-half, -half, 0), new(-0.03f, -half, 0), new(-0.03f, half, 0), new(-half, half, 0))
            .FaceFrom(-Vector3.UnitZ, new(0.03f, -half, 0), new(half, -half, 0), new(half, half, 0), new(0.03f, half, 0));
    }

    /// <summary>A porch with shingles, flowers beside the door, and a mat before it.</summary>
    protected override void Porch()
    {
        Flat(Tone(Shingles[0]) * 0.75f, 0.95f, 0.45f, 1.35f, 0.026f);
        // Smaller than the mat below and 0.002 m higher, so the first shows as a border.
        Flat(Tone(Colours.Fern) * 0.9f, 0.8f, 0.56f, 1.24f, 0.028f);
        Posts(Tone(Oak) * 1.6f);
        // The index is 0 or 2, so the rows alternate between two of the four shingle colours.
        Gable(row => Tone(Shingles[row % 2 * 2]) * Between(0.95f, 1.15f));
        foreach (var side in (int[])[-1, 1])
        {
            Mesh.Paint(Tone(Oak) * 1.9f).At(side * 1.95f, 0.24f, 0.3f).Box(0.62f, 0.42f, 0.42f, 0.04f, 1.1f, 1.1f, bottom: false);
            // Five blooms span 0.52 m of the box, and the odd ones stand 0.08 m higher.
            for (var bloom = 0; bloom < 5; bloom++)
                Mesh.Paint(bloom % 2 == 0 ? "#a87098" : "#5c8c54").At(side * 1.95f + bloom * 0.13f - 0.26f, 0.52f + bloom % 2 * 0.08f, 0.3f)
                    .Ball(0.13f, 0.13f, 0.16f, 6, 3);
        }
    }
}
