/*
 * Builds brick walls with openings and square pillars, and registers for both the blocks that
 * shade the floor. Wall cuts its length into solid stretches with Solid; for each it lays a dark
 * core, then lets Bricks and Caps cover it in the wall's own coordinates. Pillar stacks its
 * courses directly in those of the room. Brick and cap lengths come from the shared dice, so a
 * wall of another length also changes the random look of what is built after it.
 */
namespace Quendal.Content;

internal sealed partial class RoomBuilder
{
    /// <summary>Height of a wall's lowest row, and how much of it lies in the ground.</summary>
    private const float Foot = 0.46f, Sunk = 0.1f;

    /// <summary>
    /// A brick wall; the room lies to its right when one walks from <paramref name="from"/> to <paramref name="to"/>. Openings are stretches of that way.
    /// </summary>
    public RoomBuilder Wall(Vector2 from, Vector2 to, float height, float thickness = 0.9f, params ReadOnlySpan<(float From, float To)> openings)
    {
        // The two points must differ, as a wall without length has no direction and would yield
        // NaN.
        var way = Vector2.Normalize(to - from);
        var room = new Vector2(way.Y, -way.X);
        var length = Vector2.Distance(from, to);
        // A span cannot be captured by the lambda below, so the openings are copied to an array.
        var open = openings.ToArray();

        // built as one looks at it from the room: x along the wall, z towards the viewer
        var placement = new Matrix4x4(way.X, 0, way.Y, 0, 0, 1, 0, 0, room.X, 0, room.Y, 0, from.X, 0, from.Y, 1);
        _stones.Group(placement, wall =>
        {
            foreach (var (start, end) in Solid(length, open))
            {
                // The front of the core lies at -0.05, while the deepest set bricks reach back to
                // -0.06. Moved further back, it would let gaps show behind them.
                wall.Paint(Tone(_theme.Wall) * 0.55f).At((start + end) / 2, height / 2 - 0.1f, -thickness / 2 - 0.04f)
                    .Box(end - start, height, thickness - 0.02f, 0);
                // mortar on which the upper rows rest: the lowest one stands out
                wall.Paint(Tone(_theme.Wall) * 0.7f).At((start + end) / 2, (Foot - Sunk) / 2, -0.05f)
                    .Box(end - start, Foot - Sunk - 0.02f, 0.24f, 0, bottom: false);
                // dark joints, and no light through the gaps
                wall.Paint(Tone(_theme.Wall) * 0.5f).At((start + end) / 2, height - 0.1f, -thickness / 2 + 0.02f)
                    .Box(end - start, 0.14f, thickness + 0.08f, 0, bottom: false);
                Bricks(wall, start, end, height);
                Caps(wall, start, end, height, thickness);
            }
        });
        // Blocks are in room coordinates, so the stretches are gone through again outside the
        // group. A far wall from x = -4.8 with one door gives a first stretch of 0 to 3.45, thus a
        // centre at -3.075 and a half width of 1.725. The half depth is 0.6 for any thickness.
        foreach (var (start, end) in Solid(length, open))
        {
            var centre = from + way * ((start + end) / 2) - room * (thickness / 2);
            var half = Vector2.Abs(way) * ((end - start) / 2) + Vector2.Abs(room) * 0.6f;
            Block(centre.X, centre.Y, half.X, half.Y);
        }
        return this;
    }

    public RoomBuilder Pillar(float x, float z, float height, float width = 0.95f)
    {
        var tone = Tone(_theme.Pillar);
        _stones.Paint(tone * 0.85f).At(x, 0.16f, z).Box(width + 0.26f, 0.36f, width + 0.26f, 0.06f, bottom: false);
        _stones.Paint(tone * 0.78f).At(x, height / 2, z).Box(width - 0.1f, height, width - 0.1f, 0, bottom: false);
        var y = 0.32f;
        // Courses are not cut, so a pillar ends above its height: 2.8 gives six, up to 3.08. The
        // cap stones then rest on y as the loop leaves it. Every second course is 5 cm narrower,
        // and the darker core shows in the 2 cm joints.
        for (var i = 0; y < height - 0.1f; i++, y += 0.46f)
        {
            var side = width - i % 2 * 0.05f;
            _stones.Paint(tone * Between(0.9f, 1.07f)).At(x + Between(-0.015f, 0.015f), y + 0.23f, z + Between(-0.015f, 0.015f), 0, Between(-1.5f, 1.5f))
                .Box(side, 0.44f, side, 0.05f, bottom: false);
        }
        _stones.Paint(Vector3.Lerp(tone, Tone(_theme.Cap) * 1.15f, 0.45f)).At(x, y + 0.1f, z).Box(width + 0.28f, 0.24f, width + 0.28f, 0.06f, bottom: false);
        _stones.Paint(tone * 0.95f).At(x, y + 0.27f, z).Box(width * 0.66f, 0.14f, width * 0.66f, 0.05f, 0.8f, 0.8f, false);
        Block(x, z, width * 0.6f, width * 0.6f);
        return this;
    }

    /// <summary>What remains of a wall between its openings.</summary>
    private static IEnumerable<(float Start, float End)> Solid(float length, (float From, float To)[] openings)
    {
        var start = 0f;
        // An empty opening at the very end closes the last stretch, so a wall without openings
        // comes out whole. Openings must be in ascending order and must not overlap. With 1 to 3.7
        // and 5.9 to 8.6 in 9.6 m, there remain 0 to 1, 3.7 to 5.9 and 8.6 to 9.6.
        foreach (var (from, to) in openings.Append((length, length)))
        {
            if (from - start > 0.1f)
                yield return (start, from);
            start = to;
        }
    }

    private void Bricks(MeshBuilder wall, float start, float end, float height)
    {
        // the rows above the foot share what is left below the caps
        const float Row = 0.36f, Cap = 0.19f;
        var left = height - Cap - Foot + Sunk;
        // A height of 1.6 leaves 1.05 and gives 3 rows of 0.35. The near wall of 0.3 leaves less
        // than nothing; the limit of 0 then keeps the foot row, and left / rows is not reached.
        var rows = Math.Max(0, (int)MathF.Round(left / Row));
        var y = -Sunk;
        for (var row = 0; row <= rows; row++)
        {
            var brickHeight = row == 0 ? Foot : left / rows;
            // Odd rows start 0.35 before the stretch and are clipped to it below, so that joints
            // do not stand above each other.
            var at = start - (row % 2 == 0 ? 0 : 0.35f);
            while (at < end - 0.01f)
            {
                var next = Math.Min(end, at + Between(0.62f, 0.98f));
                // A rest under 0.3 joins this brick, which avoids slivers at the end.
                if (end - next < 0.3f)
                    next = end;
                var from = Math.Max(start, at);
                // Moved on before the skip below, or a brick too short to build would hold the
                // loop at the same place.
                at = next;
                if (next - from < 0.12f)
                    continue;
                var tone = Chance(_theme.MossShare) ? Vector3.Lerp(Tone(_theme.Wall), Tone(_theme.Moss), 0.35f) : Tone(_theme.Wall);
                var depth = row == 0 ? 0.07f : Between(-0.03f, 0.035f);
                wall.Paint(tone * Between(0.86f, 1.1f)).At((from + next) / 2, y + brickHeight / 2, 0.03f + depth);
                Brick(wall, next - from - 0.03f, brickHeight - 0.03f);
            }
            y += brickHeight;
        }
    }

    /// <summary>What can be seen of a brick: its face and four slanted edges.</summary>
    private static void Brick(MeshBuilder wall, float width, float height)
    {
        const float Edge = 0.035f;
        Vector3 inside = new(0, 0, -0.5f);
        Vector3 Face(int x, int y) => new(x * (width / 2 - Edge), y * (height / 2 - Edge), 0);
        Vector3 Back(int x, int y) => new(x * width / 2, y * height / 2, -0.06f);
        // One point behind the brick serves all five faces and tells which side is the inner one;
        // the corners do not all run round in the same sense.
        wall.FaceFrom(inside, Face(-1, -1), Face(1, -1), Face(1, 1), Face(-1, 1));
        wall.FaceFrom(inside, Face(-1, 1), Face(1, 1), Back(1, 1), Back(-1, 1));
        wall.FaceFrom(inside, Face(1, -1), Face(1, 1), Back(1, 1), Back(1, -1));
        wall.FaceFrom(inside, Face(-1, -1), Face(-1, 1), Back(-1, 1), Back(-1, -1));
        wall.FaceFrom(inside, Face(-1, -1), Face(1, -1), Back(1, -1), Back(-1, -1));
    }

    private void Caps(MeshBuilder wall, float start, float end, float height, float thickness)
    {
        while (start < end - 0.01f)
        {
            var next = Math.Min(end, start + Between(0.8f, 1.25f));
            if (end - next < 0.4f)
                next = end;
            // The cap reaches from 0.19 below the height to 0.07 above it. Bricks leaves out the
            // same 0.19, so both must change together.
            wall.Paint(Vector3.Lerp(Tone(_theme.Wall), Tone(_theme.Cap), 0.38f) * Between(0.94f, 1.08f) * 0.9f)
                .At((start + next) / 2, height - 0.06f + Between(-0.012f, 0.012f), -thickness / 2 + 0.02f)
                .Box(next - start - 0.03f, 0.26f, thickness + 0.16f, 0.05f, bottom: false);
            start = next;
        }
    }
}
