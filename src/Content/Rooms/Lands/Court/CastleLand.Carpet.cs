/*
 * Lays the carpet as flat coloured bands, cell by cell along the plan's aisle. Carpet first runs
 * strips out to landmarks at the side, then asks GoesOn about the four neighbours of each aisle
 * cell and picks Straight for a plain run or four calls of Quarter for bends, ends and crossings.
 * Both hand their outlines to Strip, which turns and places them for Patch. Overlapping layers are
 * kept apart by small differences in height alone, so a new layer needs a height of its own.
 */
namespace Quendal.Content;

internal partial class CastleLand
{
    /// <summary>From its middle to its edge. It is as wide everywhere as the narrowest place that it leads through.</summary>
    private const float HalfCarpet = 0.78f;

    /// <summary>Down the middle, wherever there is floor for it, and across to whatever stands beside an arena.</summary>
    protected virtual void Carpet()
    {
        // in one colour from the first piece of a room to the last: it lies in the middle of the picture
        var cloth = Tone(Colours.Ends.Masonry.Cloth);
        var trim = Mix(Paints.Gold, Colours.Ends.Masonry.Cloth, 0.3f) * 0.62f;
        (float From, float To, Vector3 Tone)[] bands =
        [
            (0, HalfCarpet - 0.3f, cloth), (HalfCarpet - 0.3f, HalfCarpet - 0.25f, trim * 0.8f), (HalfCarpet - 0.25f, HalfCarpet - 0.17f, cloth * 0.7f),
            (HalfCarpet - 0.17f, HalfCarpet - 0.06f, trim), (HalfCarpet - 0.06f, HalfCarpet, cloth * 0.7f),
        ];
        // Only landmarks beyond the side of the floor get a run, and only on a ground. It starts
        // one cell from the middle and lies 0.004 lower than the aisle's carpet, which therefore
        // covers it where they cross.
        foreach (var landmark in Plan.Landmarks.Where(landmark => Plan.IsGround && MathF.Abs(landmark.At.X) > Plan.Side * Plan.Cell + Half))
            for (var x = Half; x < Plan.Side * Plan.Cell - Half; x += Plan.Cell)
                Straight(new(MathF.Sign(landmark.At.X) * (x + Half), landmark.At.Y), isAcross: true, -0.004f);

        // A set, so that a cell named twice in the aisle is laid once and GoesOn can look up
        // neighbours quickly.
        HashSet<(int Column, int Row)> cells = [.. Plan.Aisle];
        foreach (var (column, row) in cells)
        {
            var at = Plan.Middle(column, row);
            var (left, right, near, far) = (GoesOn(column - 1, row), GoesOn(column + 1, row), GoesOn(column, row - 1), GoesOn(column, row + 1));
            // Straight needs exactly one opposite pair. A cell that goes on only to the near side
            // fails this: its two near quarters carry the borders along, and its two far ones turn
            // them round the end.
            if ((left, right, near, far) is (true, true, false, false) or (false, false, true, true))
                Straight(at, isAcross: left);
            else
                foreach (var (x, z) in Corners)
                    Quarter(at, x, z, x < 0 ? left : right, z < 0 ? near : far);
            // The diamond is longer along the way the carpet runs; a crossing counts as running
            // across.
            var (across, along) = left && right ? (0.42f, 0.3f) : (0.3f, 0.42f);
            Diamond(trim * 0.9f, across, along, 0.018f);
            Diamond(cloth * 0.8f, across * 0.64f, along * 0.64f, 0.021f);

            void Diamond(Vector3 tone, float x, float z, float y) => Patch(tone, [.. Sides.Select(side => Up(at + new Vector2(side.X * x, side.Z * z), y))]);
        }

        // into the next piece, and up to a single door
        bool GoesOn(int column, int row) => cells.Contains((column, row))
            || (row < 0 && column == 0 && Plan.Near == RoomEnd.Open)
            || (row == Plan.Rows && column == RoomBuilder.DoorColumn(Plan.Far) && Plan.Far is RoomEnd.Open or RoomEnd.OneDoor or RoomEnd.BossDoor);

        void Straight(Vector2 at, bool isAcross, float lift = 0)
        {
            // The middle band starts at 0 and is laid once, from -to to +to. The others are laid
            // twice, mirrored about the middle line.
            foreach (var (from, to, tone) in bands)
                foreach (var side in from == 0 ? (int[])[1] : [-1, 1])
                    Strip(tone, at, lift, isAcross, new(from == 0 ? -to : side * from, -Half), new(side * to, -Half), new(side * to, Half),
                        new(from == 0 ? -to : side * from, Half));
        }

        // the borders go round its corners and along its ends
        void Quarter(Vector2 at, int x, int z, bool goesAside, bool goesAhead)
        {
            foreach (var (from, to, tone) in bands)
            {
                // Where the carpet leaves this quarter on one side only, the border runs straight
                // beside that way, from the cell's middle to its edge.
                if (goesAside != goesAhead)
                    Strip(tone, at, 0, goesAside, Turned(from, 0), Turned(to, 0), Turned(to, Half), Turned(from, Half));
                else
                {
                    // With both ways open the bands run from the diagonal out to the cell's edge,
                    // round an inner corner. With neither open they run back to the middle lines
                    // and close an outer one. The two strips meet in a mitre on the diagonal.
                    var end = goesAside ? Half : 0;
                    Strip(tone, at, 0, false, new(x * from, z * from), new(x * to, z * to), new(x * to, z * end), new(x * from, z * end));
                    Strip(tone, at, 0, false, new(x * from, z * from), new(x * to, z * to), new(x * end, z * to), new(x * end, z * from));
                }
            }

            // Here across is the distance from the carpet's middle line and along the distance
            // down it. When goesAside is set, Strip swaps the two coordinates back.
            Vector2 Turned(float across, float along) => goesAside ? new(z * across, x * along) : new(x * across, z * along);
        }

        // Takes exactly four corners: a fifth would be ignored, and a missing one would throw. For
        // a run across, x and z change places.
        void Strip(Vector3 tone, Vector2 at, float lift, bool isAcross, params ReadOnlySpan<Vector2> corners)
        {
            Span<Vector3> placed = stackalloc Vector3[4];
            for (var i = 0; i < 4; i++)
                placed[i] = Up(at + (isAcross ? new Vector2(corners[i].Y, corners[i].X) : corners[i]), 0.014f + lift);
            Patch(tone, placed);
        }
    }
}
