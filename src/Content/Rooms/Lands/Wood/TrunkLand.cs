/*
 * Draws a room inside a hollow tree, with year rings for a floor and folded wood for walls. Heart
 * is the common centre: Pave draws ring lines round it through Reach, Earth tints the ground by
 * Years, which turns a place back into a year, and Surround runs its grain out from it. Kerb
 * raises the wall one edge at a time and notes its moonlit holes in _holes, so the order of edges
 * decides where they fall. Cap supplies the shining fungus for floor, stands and lanterns.
 */
namespace Quendal.Content;

/// <summary>Inside a tree that has been hollow for longer than anybody remembers. One walks on its years.</summary>
internal sealed class TrunkLand(Plan plan, ForestPalette palette, int seed) : WoodLand(plan, palette, seed)
{
    private const string Bark = "#4c3a38", Fungus = "#8ce8d0";

    /// <summary>Metres from one year to the next, and rows of most grounds: the rings go on in the pieces beside them.</summary>
    private const float Year = 0.46f, Rows = 9;

    /// <summary>
    /// Middles of the edges that already have a hole. Kerb reads it to keep holes at least 3.4 m
    /// apart, so it has to last from one call to the next.
    /// </summary>
    private readonly List<Vector2> _holes = [];

    protected override Ledge[] Flank => field ??= [new(0.1f, -0.3f, 0.04f, Tone(Colours.Path) * 0.6f), new(0.2f, -0.9f, 0.06f, Tone(Bark) * 0.5f)];

    /// <summary>
    /// The same point seen from different pieces. With Rows * Cell as one ground length, the heart
    /// lies 0.44 of it into the ground; a piece that begins where the ground ends sees it at 0.44 -
    /// 1 = -0.56, and a piece before the ground at its own length plus 0.44.
    /// </summary>
    private Vector2 Heart => new(0.7f, Plan.IsGround ? 0.44f * Rows * Plan.Cell
        : Plan.Near == RoomEnd.Open ? -0.56f * Rows * Plan.Cell : Plan.Length + 0.44f * Rows * Plan.Cell);

    protected override Vector3 Earth(Vector2 at)
    {
        var year = Years(at);
        var wood = Mix(Colours.GrassDark, Colours.GrassLight, 0.25f + 0.35f * Drift(at, 1.7f) + 0.3f * MathF.Sin(year * 0.9f) * Inland(at.Y, 2));
        // Bark makes up 55 percent of the tone at the shore and has faded out 0.9 m inside it.
        return Vector3.Lerp(wood, Tone(Bark), 0.55f * (1 - Rise(0, 0.9f, Shore[at])));
    }

    /// <summary>The wood of the trunk stands in folds, as high as nobody is hidden behind it. In its holes stands the moon.</summary>
    protected override void Kerb(Vector2 from, Vector2 to, float height, bool isRailed)
    {
        if (!isRailed)
        {
            var lip = Tone(Colours.Path) * Between(0.7f, 0.85f);
            Strip(from, to, new(-0.06f, 0, lip * 0.7f), new(0.04f, 0.07f, lip * 0.8f), new(0.3f, 0.07f, lip), new(0.4f, -0.3f, lip * 0.5f));
            return;
        }

        const int Steps = 4;
        // Heights are worked out at the ends of the edge and not at its middle, so two edges that
        // share an end and a height meet without a gap.
        var (middle, top) = ((from + to) / 2, (From: Top(from), To: Top(to)));
        for (var step = 0; step < Steps; step++)
        {
            var (low, high) = (step / (float)Steps, (step + 1f) / Steps);
            var tone = Mix(Bark, Colours.Path, 0.5f + 0.45f * Fold(middle) + Between(-0.08f, 0.08f)) * (0.75f + 0.12f * step);
            // FaceFrom turns a face away from the point it is given. This one lies 3 m behind the
            // wall and 2 m down, so the wood faces the floor.
            Mesh.Paint(tone).At().FaceFrom(Up(middle - Shore.Slope(middle) * 3, -2),
                On(from, top.From, low), On(to, top.To, low), On(to, top.To, high), On(from, top.From, high));
        }

        // At 2.6 m of wall a hole sits about 1.57 m up; lower walls get none.
        if (MathF.Min(top.From, top.To) < 2.6f || _holes.Exists(other => Vector2.Distance(other, middle) < 3.4f))
            return;
        _holes.Add(middle);
        var at = On(middle, MathF.Min(top.From, top.To), 0.62f);
        Mesh.Group(at.X, at.Y, at.Z, -20, Yaw(Shore.Slope(middle)), 0, 1, hole =>
        {
            hole.Paint(Tone(Colours.Path) * 1.2f).At(0, 0, 0.14f).Ring(0.42f, 0.6f, 0.13f, 9, 4);
            hole.Paint("#6c9cc8", 0, 0.75f).At(0, 0, 0.14f, 90).Lathe(9, 1, 1.4f, (0.4f, 0), (0, 0.02f));
        });
        Glow(at + Up(Shore.Slope(middle)), 3.6f, "#80b8ff", 1.4f);

        float Top(Vector2 edge)
        {
            if (ToWall[edge - Shore.Slope(edge) * 1.1f] > -0.75f)
                return 0.5f; // too thin to stand by itself
            // Clamp throws if its lower bound exceeds the upper, so height must not be more than
            // 7. The headroom is read 0.9 m behind the edge because the wall leans back.
            var most = Math.Clamp(Headroom(edge - Shore.Slope(edge) * 0.9f, 0.5f) - 0.2f, height * 0.6f, 4.2f);
            return float.Lerp(0.3f, most, Beside(edge)) * (0.92f + 0.08f * Fold(edge * 1.7f));
        }

        // The foot follows the edge 0.06 m out, and the folds reach full depth a third of the way
        // up. The wall also leans back by 0.34 of its height: 3 m tall and without a fold, its top
        // lies 1.08 m behind the edge.
        Vector3 On(Vector2 edge, float tall, float share) =>
            Up(edge - Shore.Slope(edge) * (0.06f + 0.1f * Fold(edge) * MathF.Min(1, 3 * share) + 0.34f * tall * share), tall * share - 0.04f);
    }

    /// <summary>A thin dark line ends each year, and here and there the wood has split.</summary>
    protected override void Pave()
    {
        for (var year = 2; year < 34; year++)
        {
            // Outer rings need more pieces to look round: 20 at year 2, 71 at year 19, and 72 from
            // there on.
            var steps = Math.Min(72, 14 + 3 * year);
            for (var i = 0; i < steps; i++)
            {
                // Each fifth year has a line of 0.065 m instead of 0.035. Dividing by Year below
                // turns that width into the years that Ring expects.
                var width = 0.035f + 0.03f * (year * 7 % 5 == 0 ? 1 : 0);
                Vector2[] corners = [Ring(i, year), Ring(i + 1, year), Ring(i + 1, year + width / Year), Ring(i, year + width / Year)];
                if (corners.All(at => Shore[at] > 0.06f && at.Y > Min.Y + 0.01f && at.Y < Math.Min(Max.Y, Plan.Length) - 0.01f))
                    Patch(Tone(Colours.GrassDark) * (0.66f + 0.1f * Hash(year, i)), [.. corners.Select(at => Up(at, 0.012f))]);
            }

            Vector2 Ring(int i, float at) => Heart + Towards(i * 360f / steps) * Reach(i * 360f / steps, at);
        }

        for (var split = 0; split < 7; split++)
        {
            var yaw = split * 51.4f + 20;
            // Starts lie 1 to 3.4 m from the heart and ends 4 to 6.4 m, so a split always runs
            // outward.
            var (from, to) = (Heart + Towards(yaw) * (1 + split % 3 * 1.2f), Heart + Towards(yaw + 4) * (4 + split % 4 * 0.8f));
            var side = Towards(yaw + 90) * 0.07f;
            // Nine samples along the split must lie well inside the shore, since both ends can be
            // on the floor while the middle is not. At 0.016 m it covers the ring lines, which lie
            // at 0.012.
            if (Plan.IsGround && Enumerable.Range(0, 9).All(i => Shore[Vector2.Lerp(from, to, i / 8f)] > 0.2f))
                Patch(Tone(Bark) * 0.55f, Up(from, 0.016f), Up(Vector2.Lerp(from, to, 0.4f) + side, 0.016f), Up(to, 0.016f),
                    Up(Vector2.Lerp(from, to, 0.4f) - side, 0.016f));
        }

        foreach (var at in Scatter(1.1f, at => Shore[at] is > 0.15f and < 0.6f))
            Cap(Up(at), Between(0.1f, 0.17f));
    }

    /// <summary>What is left of the heartwood, and what grows on it.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        var first = Mesh.Count;
        foreach (var (x, z, size, height) in ((float, float, float, float)[])[(0, 0, 0.46f, 1.5f), (0.28f, -0.12f, 0.28f, 0.95f), (-0.26f, -0.2f, 0.24f, 0.7f)])
            Mesh.Paint(Tone(Colours.Path) * Between(1, 1.2f)).At(at.X + x, -0.05f, at.Y + z, Between(-4, 4), number * 40, Between(-6, 6))
                .Lathe(6, (size, 0), (size * 0.74f, height * 0.4f), (size * 0.45f, height * 0.8f), (0, height));
        // Shade comes before the caps, so only the wood is darkened towards its foot.
        Mesh.Shade(0.7f, 1.2f, first);
        Cap(Up(at + new Vector2(0.3f, -0.4f), 0.3f), 0.24f);
        Cap(Up(at + new Vector2(-0.36f, -0.34f), 0.55f), 0.19f);
        Glow(Up(at - Vector2.UnitY * 0.6f, 0.6f), 2.4f, Fungus, 1.4f);
    }

    /// <summary>A root that has found its way in again.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0.3f, bar.Middle.Y, 0, bar.Yaw, 0, 1, root =>
    {
        // The root runs 0.6 m past the bar at both ends. There it is at -0.4 in a group raised by
        // 0.3, so its ends vanish under the floor.
        var (half, first) = (bar.Length / 2 + 0.6f, root.Count);
        root.Paint(Tone(Bark) * 1.7f).At()
            .Tube(7, (0.2f, -0.4f, -half, 0.2f), (-0.05f, 0, -half * 0.5f, 0.46f), (0.1f, 0.06f, half * 0.3f, 0.42f), (-0.15f, -0.4f, half, 0.18f))
            .Tube(5, (0.1f, 0, 0, 0.26f), (0.5f, -0.1f, half * 0.5f, 0.16f), (0.5f, -0.4f, half * 0.9f, 0.05f));
        root.Shade(0.7f, 1.2f, first);
    });

    /// <summary>Shelves of a fungus that shines.</summary>
    protected override void Lantern(Vector2 at)
    {
        for (var shelf = 0; shelf < 3; shelf++)
            Cap(Up(at + Shore.Slope(at) * 0.12f + Towards(shelf * 120) * 0.22f, 0.55f + shelf * 0.34f), 0.36f - shelf * 0.06f);
        Lamp(Up(at, 1.1f), Fungus, 6, 2.2f);
    }

    protected override void Surround()
    {
        // The wood starts to rise 0.4 m behind the shore, by 2.2 m per metre, until it is 0.6 m
        // under the headroom. Beside flattens it to nothing at a landmark.
        Country(at => Math.Min(Math.Max(0, -Shore[at] - 0.4f) * 2.2f, Headroom(at, 0.5f) - 0.6f) * Beside(at), at =>
        {
            // The factor 46 is a whole number, so the grain closes without a seam where the angle
            // jumps from pi to -pi.
            var grain = MathF.Sin(MathF.Atan2(at.X - Heart.X, at.Y - Heart.Y) * 46);
            return Mix(Bark, Colours.Path, 0.5f + 0.35f * grain * Inland(at.Y, 2) + 0.1f * Hash(at.X, at.Y)) * 0.8f;
        }, sides: 2.4f);
        Fill(WaterLevel - 0.1f, 0.35f, at => Mix("#1c5c5c", "#0c2c3c", Rise(0.1f, 1, -ToPit[at])));
        // This lies 0.02 m above the water filled in just before.
        Shimmer(Scatter(0.7f, at => ToPit[at] < -0.4f && MathF.Abs(at.X) < 10), WaterLevel - 0.08f, "#b0fff0a0");
    }

    /// <summary>0 in the bay of a landmark, 1 beside it.</summary>
    private float Beside(Vector2 at) => Plan.Landmarks.Select(landmark => Rise(1.7f, 2.9f, Vector2.Distance(landmark.At, at))).Append(1).Min();

    /// <summary>From -1 to 1: how far the wood stands out there.</summary>
    private static float Fold(Vector2 at) => MathF.Sin(at.X * 3.1f + 1.4f * MathF.Sin(at.Y * 1.3f)) * MathF.Cos(at.Y * 2.7f + at.X * 0.6f);

    /// <summary>No year is a full circle.</summary>
    private static float Reach(float yaw, float year)
    {
        // The waves repeat 3 and 5 times in a turn, whole numbers, so a ring ends where it began.
        // The shift by year lets the shape change slowly outward.
        var turn = float.DegreesToRadians(yaw);
        return year * Year * (1 + 0.05f * MathF.Sin(3 * turn + 1) + 0.03f * MathF.Sin(5 * turn + year * 0.15f));
    }

    /// <summary>
    /// Divides by the reach of year 1 in the same direction, which is never below 0.42 m, so the
    /// heart itself gives 0. As the waves shift with the year, the result is close to the drawn
    /// rings but not exact.
    /// </summary>
    private float Years(Vector2 at) => Vector2.Distance(at, Heart) / Reach(Yaw(at - Heart), 1);

    private void Cap(Vector3 at, float size) =>
        Mesh.Paint(Tone(Fungus) * 0.8f, 0, 0.55f).At(at.X, at.Y, at.Z)
            .Lathe(6, (size * 0.3f, 0), (size, size * 0.25f), (size * 0.7f, size * 0.6f), (0, size * 0.75f));

    /// <summary>Shelves of fungus have grown round the door like steps, and shine.</summary>
    protected override void Porch()
    {
        Steps(Tone(Colours.Path) * 0.85f, Tone(Bark));
        Arch(9, i =>
        {
            Mesh.Paint(Tone(Colours.Path) * 1.25f).At(0, 0.1f).Lathe(8, 1, 0.9f, (0.1f, -0.16f), (0.42f - i % 2 * 0.1f, 0), (0.3f, 0.12f), (0, 0.15f));
            Mesh.Paint(Fungus, 0, 0.8f).Lathe(8, 1, 0.9f, (0.43f - i % 2 * 0.1f, -0.02f), (0.43f - i % 2 * 0.1f, 0.04f));
        });
    }
}
