using System.Numerics;

namespace Quendal.Engine;

/// <summary>A line through points of the world: where a shot will fly, a hook's rope.</summary>
public sealed class Polyline : SceneEffect
{
    /// <summary>Flat ones below this width, in metres, have a light core: among the joints of a floor their rims alone would be two joints more.</summary>
    private const float Thin = 0.6f;

    /// <summary>
    /// Below this width a flat one is a single line, of which a share fills. It stays thin and has no light of its own, or it would look as if it burnt.
    /// </summary>
    private const float Single = 0.3f, Core = 0.5f;

    /// <summary>The most that one rim takes up of the width.</summary>
    private const float Slim = 0.35f;

    /// <summary>Metres that a <see cref="Contour"/> stands out on either side.</summary>
    private const float Hem = 0.065f;

    /// <summary>How much wider a spot is that lies where a line with a <see cref="Contour"/> bends: there a wall throws the shot back.</summary>
    private const float Spot = 1.6f;

    /// <summary>Metres for which stripes go on until they are repeated.</summary>
    private const float ShortestTile = 0.9f;

    /// <summary>How thick the red lies on the floor that it will sweep next. Thinner, it would be brown on a meadow.</summary>
    private const float Density = 0.7f;

    /// <summary>Metres from one place to the next at which <see cref="EdgeAt"/> is asked.</summary>
    private const float Piece = 0.2f;

    /// <summary>The width of the edge round that floor, narrower than that of the line itself.</summary>
    private const float Seam = 0.12f;

    /// <summary>How often a second a pale line runs ahead of it to where it will end. A second red field would be taken for a second blow.</summary>
    private const float GhostPace = 0.9f;

    /// <summary>An arrowhead on it tells at once which way all turns: the share of the line at which it is, its length, and how far ahead it looks.</summary>
    private const float HeadAt = 0.6f, Head = 0.8f, Glimpse = 0.06f;

    private static readonly Color Swept = "#ee1c12";

    private readonly List<Vector3> _points = [];

    public bool On { get; set; } = true;

    /// <summary>In metres.</summary>
    public float Width { get; set; } = 0.2f;

    public Color Color { get; set; } = "#ff5040d8";

    /// <summary>What an upright one turns into towards its last point; null for its colour.</summary>
    public Color? EndColor { get; set; }

    /// <summary>
    /// Lifts a flat one off any floor and off the marks that it crosses; transparent for none. It is a single line then, as broad after its last bend as at
    /// first.
    /// </summary>
    public Color Contour { get; set; } = Color.Clear;

    public float Add { get; set; } = 0.3f;

    /// <summary>Lies flat, as a mark whose rims shine through bodies; otherwise it turns to the camera.</summary>
    public bool Flat { get; set; } = true;

    /// <summary>So many metres before its first point a flat one begins to be seen: nothing flies there, but somebody may hide the rest.</summary>
    public float Tail { get; set; }

    /// <summary>0 to 1, for a flat one.</summary>
    public float Strength { get; set; } = 1;

    /// <summary>The share that is filled of a flat one's first part.</summary>
    public float Full { get; set; } = 1;

    /// <summary>The share of a flat one of two points that is over: what strikes there has gone by, and nothing is marked any more.</summary>
    public float Passed { get; set; }

    /// <summary>As <see cref="GroundMark.Heat"/>, for a flat one.</summary>
    public float Heat { get; set; }

    /// <summary>As <see cref="GroundMark.Prominence"/>, for a flat one.</summary>
    public float Prominence { get; set; } = 1;

    /// <summary>0 to 1: how much is seen of what lies between the edges of a broad flat one.</summary>
    public float Inside { get; set; } = 1;

    /// <summary>As <see cref="GroundMark.Breadth"/>, for a broad flat one.</summary>
    public float Breadth { get; set; } = 1;

    /// <summary>As <see cref="GroundMark.IsGreat"/>.</summary>
    public bool IsGreat { get; set; }

    /// <summary>As <see cref="GroundMark.IsStriped"/>, for a flat one.</summary>
    public bool IsStriped { get; set; }

    /// <summary>
    /// Where the ends of a flat one will be as it sweeps over the floor, one step after the other: all between has an outline, and a pale line with
    /// an arrowhead runs ahead through it.
    /// </summary>
    public List<(Vector3 From, Vector3 To)> Next { get; } = [];

    /// <summary>The share of that which is filled: there it comes next.</summary>
    public float Reached { get; set; } = 0.5f;

    /// <summary>How much of the edges of a broad flat one is seen at a place; null for all of them.</summary>
    public Func<Vector3, float>? EdgeAt { get; set; }

    /// <summary>What lies on the floor within a broad flat one; null for nothing.</summary>
    public LaneCover? Cover { get; set; }

    /// <summary>It bends because what flies there does: all of it matters as much.</summary>
    public bool IsCurve { get; set; }

    /// <summary>So many of a flat one's parts are seen, from one bend to the next, unless it is a curve.</summary>
    public int Parts { get; set; } = int.MaxValue;

    /// <summary>Metres of each dash, and of each gap, of a flat one that is a single line; 0 for a whole line.</summary>
    public float Dash { get; set; }

    /// <summary>A flat one is cut off where the ground ends, and a broad one also leaves out what stands in it. Over a pit both are seen whole.</summary>
    public bool EndsAtWalls { get; set; }

    public IReadOnlyList<Vector3> Points => _points;

    internal override EffectPass Pass => Flat ? EffectPass.Ground : EffectPass.Air;

    public void Set(ReadOnlySpan<Vector3> line)
    {
        _points.Clear();
        _points.AddRange(line);
    }

    /// <summary>Whether it touches a body of that radius, seen from above.</summary>
    public bool Covers(Vector3 place, float body) => PartAt(place, body) > 0;

    /// <summary>The first of its parts that touches such a body; 0 if none does.</summary>
    public int PartAt(Vector3 place, float body)
    {
        var at = new Vector2(place.X, place.Z);
        for (var i = 1; i < _points.Count; i++)
        {
            var (from, to) = (new Vector2(_points[i - 1].X, _points[i - 1].Z), new Vector2(_points[i].X, _points[i].Z));
            from = Vector2.Lerp(from, to, Passed);
            var share = Math.Clamp(Vector2.Dot(at - from, to - from) / Math.Max((to - from).LengthSquared(), 0.01f), 0, 1);
            if (Vector2.Distance(Vector2.Lerp(from, to, share), at) < Width / 2 + body)
                return i;
        }

        return 0;
    }

    /// <summary>The share of its way over the floor after which it is at a place; infinity where it never comes.</summary>
    public float ShareTo(Vector3 place)
    {
        for (var i = 1; i < Next.Count; i++)
        {
            var (before, after) = (WayTo(Next[i - 1]), WayTo(Next[i]));
            if (before * after > 0)
                continue;
            var share = before / (before - after);
            var (from, to) = (Vector3.Lerp(Next[i - 1].From, Next[i].From, share), Vector3.Lerp(Next[i - 1].To, Next[i].To, share));
            if (Vector3.Dot(place - from, to - from) >= 0 && Vector3.Dot(place - to, from - to) >= 0)
                return (i - 1 + share) / (Next.Count - 1);
        }

        return float.PositiveInfinity;

        float WayTo((Vector3 From, Vector3 To) line) => Vector3.Cross(line.To - line.From, place - line.From).Y;
    }

    internal override void Draw(EffectBatch batch)
    {
        if (!On || Strength <= 0)
            return;
        var (seen, length) = (Flat && !IsCurve ? Math.Min(_points.Count - 1, Parts) : _points.Count - 1, 0f);
        for (var i = 1; i <= seen; i++)
        {
            if (Flat)
            {
                DrawFlat(batch, _points[i - 1] with { Y = _points[i - 1].Y + 0.04f }, _points[i] with { Y = _points[i].Y + 0.04f }, i, length);
                length += Vector3.Distance(_points[i - 1], _points[i]);
                continue;
            }
            var end = i == _points.Count - 1 ? EndColor ?? Color : Color;
            batch.Band(_points[i - 1], _points[i], Width / 2, Width / 2, Color, end, Add);
        }
    }

    /// <param name="before">The metres of all parts before this one: its dashes go on.</param>
    private void DrawFlat(EffectBatch batch, Vector3 from, Vector3 to, int part, float before)
    {
        if (EndsAtWalls)
            to = Vector3.Lerp(from, to, Ground.LastShareOn(from, to));
        var (begin, way) = (from, to - from);
        from += way * Passed;
        if (Vector3.DistanceSquared(from, to) < 1e-6f)
            return;
        if (part == 1)
            from -= Vector3.Normalize(way) * Tail;
        var side = Vector3.Normalize(new Vector3(way.Z, 0, -way.X)) * Width / 2;
        var (front, isLine, fire) = (Vector3.Lerp(from, to, Full), part > 1 || Width < Single || Contour.A > 0, Full >= 1 ? Cover?.Fire : null);
        var colour = fire ?? Color;
        ShadeNext();
        if (!isLine)
            FillLane();
        var quads = batch.Quads;
        if (Prominence < 1)
        {
            DrawEdges(GroundMark.Quiet, (1 - Prominence) * Strength);
            batch.MoveOverLights(quads);
        }
        if (Prominence <= 0)
            return;
        if (!isLine && !IsStriped && Heat > 0)
            Fill(front, colour.Fade(GroundMark.Veiled * Heat), 0);
        DrawEdges(1, Prominence * Strength);
        batch.MoveOverBodies(quads);

        void FillLane()
        {
            Fill(to, GroundMark.Floor(IsGreat, IsStriped), 0);
            if (IsStriped)
                DrawStripes();
            else
                Fill(front, fire?.Fade(0.3f) ?? Mix.Between(Color.Fade(0.22f), GroundMark.Hot, Heat), Add);
            if (Cover is { Fire: null } || fire is not null)
            {
                var since = batch.Quads;
                Cover!.Draw(batch, from, to, Width, Full, Heat);
                batch.Dim(since, Math.Min(Strength * Inside, 1));
            }

            if (Width >= Thin || Cover is not null)
                return;
            var core = Color.Fade((0.4f + 0.3f * Heat) * Strength);
            batch.Quad(EffectShape.Line, from - side / 2, from + side / 2, front + side / 2, front - side / 2, core, core, 0.6f);
        }

        void DrawEdges(float share, float strength)
        {
            if (!isLine)
            {
                var rim = Math.Min(GroundMark.EdgeWidth * Breadth, Slim * Width) * GroundMark.Swell(IsGreat, Heat) * share;
                foreach (var edge in (ReadOnlySpan<Vector3>)[-side, side])
                {
                    DrawSeen(from + edge, to + edge, rim, strength);
                    if (IsGreat)
                        DrawTeeth(edge, rim / 2, colour.Fade(strength));
                }

                return;
            }

            var width = (Contour.A > 0 ? Width : Math.Min(Width, Single)) * share;
            if (Contour.A > 0)
                Draw(from - GroundMark.Below, to - GroundMark.Below, width + 2 * Hem, Contour.Fade(strength), 0);
            Draw(from, to, width, Color.Fade(strength), Add);
            if (part > 1 && Contour.A > 0 && !IsCurve)
            {
                batch.Ground(EffectShape.Disc, from, width * Spot + Hem, width * Spot + Hem, Contour.Fade(strength));
                batch.Ground(EffectShape.Disc, from, width * Spot, width * Spot, Color.Fade(strength));
            }

            if (part == 1)
                Draw(from, front, width * Core, Color.Fade(strength), Add);
        }

        void DrawSeen(Vector3 start, Vector3 end, float rim, float strength)
        {
            var pieces = EdgeAt is null ? 1 : Math.Max(1, (int)(Vector3.Distance(start, end) / Piece));
            var (since, seen) = (start, EdgeAt?.Invoke(start) ?? 1);
            for (var i = 1; i <= pieces; i++)
            {
                var place = Vector3.Lerp(start, end, (float)i / pieces);
                var next = i < pieces ? EdgeAt!(place) : -1;
                if (next == seen)
                    continue;
                if (seen > 0)
                    DrawEdge(since, place, rim, strength * seen);
                (since, seen) = (place, next);
            }
        }

        void DrawEdge(Vector3 start, Vector3 end, float rim, float strength)
        {
            if (!IsStriped)
                Stroke(start - GroundMark.Below, end - GroundMark.Below, rim + 2 * GroundMark.HemWidth, GroundMark.Hem.Fade(strength), 0);
            Stroke(start, end, rim, colour.Fade(strength), Add);
            if (!IsStriped && Heat < 1)
                Stroke(start, end, rim * GroundMark.ShineWidth, GroundMark.Shine(colour, Heat).Fade(MathF.Sqrt(strength)), Add);
        }

        void DrawTeeth(Vector3 edge, float rim, Color colour)
        {
            var (length, inwards) = (Vector3.Distance(from, to), -Vector3.Normalize(edge));
            for (var far = GroundMark.ToothEvery / 2; far < length; far += GroundMark.ToothEvery)
                if (Vector3.Lerp(from, to, far / length) + edge + inwards * rim is var root && (!EndsAtWalls || Ground.RoomOver(root) > 0)
                    && EdgeAt?.Invoke(root) is not 0)
                    GroundMark.DrawTooth(batch, root, inwards, colour, Heat);
        }

        void Draw(Vector3 start, Vector3 end, float width, Color colour, float add)
        {
            if (Dash <= 0)
            {
                batch.Stroke(start, end, width, colour, add);
                return;
            }

            var length = Vector3.Distance(start, end);
            for (var at = -before % (2 * Dash); at < length; at += 2 * Dash)
                if (at + Dash > 0)
                    batch.Stroke(
                        Vector3.Lerp(start, end, Math.Max(at, 0) / length), Vector3.Lerp(start, end, Math.Min(at + Dash, length) / length), width, colour, add);
        }

        void ShadeNext()
        {
            var last = default((Vector3 From, Vector3 To)?);
            for (var i = 0; i < Next.Count; i++)
            {
                var (start, end) = (Next[i].From with { Y = from.Y }, Next[i].To with { Y = from.Y });
                if (EndsAtWalls)
                    end = Vector3.Lerp(start, end, Ground.LastShareOn(start, end));
                if (last is { } before)
                {
                    if (Reached * (Next.Count - 1) - i + 1 is > 0 and var share)
                        Lay(before.From, before.To, Vector3.Lerp(before.To, end, Math.Min(share, 1)), Vector3.Lerp(before.From, start, Math.Min(share, 1)),
                            Swept.Fade(Density * Math.Min(Breadth, 1) * Strength), 0);
                    DrawSeam(before.From, start);
                    DrawSeam(before.To, end);
                }

                last = (start, end);
            }

            if (last is { } far)
                DrawSeam(far.From, far.To);
            if (Next.Count > 1)
                DrawGhost(Clock.Time * GhostPace % 1 * (1 - Glimpse));
        }

        void DrawGhost(float share)
        {
            var (ghost, later) = (Ahead(share), Ahead(share + Glimpse));
            DrawSeam(ghost.From, ghost.To);
            var middle = Vector3.Lerp(ghost.From, ghost.To, HeadAt);
            var step = Vector3.Lerp(later.From, later.To, HeadAt) - middle;
            if (step.LengthSquared() < 1e-6f)
                return;
            var tip = Vector3.Normalize(step) * Head;
            var aside = new Vector3(tip.Z, 0, -tip.X);
            Lay(middle - aside, middle - aside, middle + tip, middle + aside, Color.Fade(Strength), Add);
        }

        void DrawSeam(Vector3 start, Vector3 end)
        {
            Stroke(start - GroundMark.Below, end - GroundMark.Below, Seam + 2 * GroundMark.HemWidth, GroundMark.Hem.Fade(Strength), 0);
            Stroke(start, end, Seam, Color.Fade(Strength), Add);
            Stroke(start, end, Seam * GroundMark.ShineWidth, GroundMark.Shine(Color, 0).Fade(Strength), Add);
        }

        (Vector3 From, Vector3 To) Ahead(float share)
        {
            var at = Math.Clamp(share, 0, 1) * (Next.Count - 1);
            var step = Math.Min((int)at, Next.Count - 2);
            var (start, end) = (Vector3.Lerp(Next[step].From, Next[step + 1].From, at - step), Vector3.Lerp(Next[step].To, Next[step + 1].To, at - step));
            return (start with { Y = from.Y }, end with { Y = from.Y });
        }

        void Fill(Vector3 end, Color colour, float add) => Lay(from - side, from + side, end + side, end - side, colour.Fade(Strength * Inside), add);

        void Lay(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color colour, float add)
        {
            if (EndsAtWalls)
                batch.FillFloor(a, b, c, d, colour, add);
            else
                batch.Quad(EffectShape.Solid, a, b, c, d, colour, colour, add);
        }

        void Stroke(Vector3 start, Vector3 end, float width, Color colour, float add)
        {
            if (EndsAtWalls)
                batch.StrokeFloor(start, end, width, colour, add);
            else
                batch.Stroke(start, end, width, colour, add);
        }

        void DrawStripes()
        {
            var (tiles, stripes) = (Math.Max(1, (int)MathF.Round(way.Length() / MathF.Max(Width, ShortestTile))), Color.Fade(GroundMark.Stripes * Strength));
            for (var i = (int)MathF.Round(Passed * tiles); i < tiles; i++)
            {
                var (start, end) = (begin + way * i / tiles, begin + way * (i + 1) / tiles);
                batch.Quad(EffectShape.Stripes, start - side, start + side, end + side, end - side, stripes, stripes, Add);
            }
        }
    }
}
