using System.Numerics;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Cuts out of a frame's quads what opaque panels in front of them hide. The picture stays the same; without a graphics card, the layers of a window and
/// the page behind it would cost more than a fight.
/// </summary>
internal sealed class Overdraw
{
    /// <summary>To hide fewer pixels is not worth cutting a quad into pieces.</summary>
    private const float LeastPixels = 48 * 48;

    private readonly List<(int From, Rect Area)> _covers = [];
    private readonly CanvasBatch _seen = new();

    /// <summary>The largest opaque area; empty when there is none.</summary>
    public Rect Largest { get; private set; }

    public void Clear()
    {
        _covers.Clear();
        Largest = default;
    }

    /// <summary>Records that the quads from index <paramref name="from"/> on make an area of whole pixels opaque, as far as their mask shows it.</summary>
    public void Cover(int from, Rect area, in CanvasVertex mask)
    {
        var soft = new Vector2(mask.Softness - 1);
        var (low, high) = (Vector2.Max(area.Min, LowOf(mask) + soft), Vector2.Min(area.Max, HighOf(mask) - soft));
        if (low.X >= high.X || low.Y >= high.Y)
            return;
        area = Rect.Between(low, high);
        if (area.IsEmpty || area.Width * area.Height < 4 * LeastPixels)
            return;
        _covers.Add((from, area));
        if (area.Width * area.Height > Largest.Width * Largest.Height)
            Largest = area;
    }

    /// <summary>What can be seen of the batch; valid until the next call.</summary>
    public CanvasBatch Trim(CanvasBatch batch)
    {
        if (_covers.Count == 0)
            return batch;
        _seen.Clear();
        var (run, cover) = (0, 0);
        for (var quad = 0; quad < batch.Quads; quad++)
        {
            for (; run < batch.Runs.Count && batch.Runs[run].First <= quad; run++)
                _seen.Use(batch.Runs[run].Texture, batch.Runs[run].IsPlain);
            while (cover < _covers.Count && _covers[cover].From <= quad)
                cover++;
            var corners = batch.Vertices.Slice(quad * 4, 4);
            var isMasked = !_seen.Runs[^1].IsPlain;
            if ((isMasked || cover < _covers.Count) && IsUpright(corners))
            {
                var (low, high) = (new Vector2(corners[1].X, corners[1].Y), new Vector2(corners[3].X, corners[3].Y));
                if (isMasked)
                    (low, high) = (Vector2.Max(low, LowOf(corners[0])), Vector2.Min(high, HighOf(corners[0])));
                AddSeen(corners, low, high, cover);
            }
            else
                _seen.Add(corners);
        }
        return _seen;
    }

    private static Vector2 LowOf(in CanvasVertex mask) => new(mask.ClipLeft, mask.ClipBottom);

    private static Vector2 HighOf(in CanvasVertex mask) => new(mask.ClipRight, mask.ClipTop);

    /// <summary>As <see cref="CanvasBatch"/> makes rectangles: from the upper left corner, anticlockwise, with one colour above and one below.</summary>
    private static bool IsUpright(ReadOnlySpan<CanvasVertex> quad) =>
        quad[0].X == quad[1].X && quad[1].Y == quad[2].Y && quad[2].X == quad[3].X && quad[3].Y == quad[0].Y
        && quad[1].X < quad[3].X && quad[1].Y < quad[3].Y && quad[0].Colour == quad[3].Colour && quad[1].Colour == quad[2].Colour;

    /// <summary>Adds the part of a quad between two corners, except what the covers from index <paramref name="cover"/> on hide.</summary>
    private void AddSeen(ReadOnlySpan<CanvasVertex> quad, Vector2 min, Vector2 max, int cover)
    {
        if (min.X >= max.X || min.Y >= max.Y)
            return;
        for (; cover < _covers.Count; cover++)
        {
            var (low, high) = (Vector2.Max(min, _covers[cover].Area.Min), Vector2.Min(max, _covers[cover].Area.Max));
            if (low == min && high == max)
                return;
            if (high.X <= low.X || (high.X - low.X) * (high.Y - low.Y) < LeastPixels)
                continue;
            AddSeen(quad, min, max with { Y = low.Y }, cover + 1);
            AddSeen(quad, min with { Y = high.Y }, max, cover + 1);
            AddSeen(quad, min with { Y = low.Y }, high with { X = low.X }, cover + 1);
            AddSeen(quad, low with { X = high.X }, max with { Y = high.Y }, cover + 1);
            return;
        }
        _seen.Add([At(quad, min.X, max.Y), At(quad, min.X, min.Y), At(quad, max.X, min.Y), At(quad, max.X, max.Y)]);
    }

    private static CanvasVertex At(ReadOnlySpan<CanvasVertex> quad, float x, float y)
    {
        var (low, high) = (quad[1], quad[3]);
        var (across, up) = ((x - low.X) / (high.X - low.X), (y - low.Y) / (high.Y - low.Y));
        return low with { X = x, Y = y, U = float.Lerp(low.U, high.U, across), V = float.Lerp(low.V, high.V, up), Colour = Mix(low.Colour, high.Colour, up) };
    }

    private static uint Mix(uint from, uint to, float share)
    {
        if (from == to)
            return from;
        var mixed = 0u;
        for (var shift = 0; shift < 32; shift += 8)
            mixed |= (uint)(float.Lerp(from >> shift & 0xff, to >> shift & 0xff, share) + 0.5f) << shift;
        return mixed;
    }
}
