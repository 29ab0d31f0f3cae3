using System.Numerics;
using SkiaSharp;

namespace Quendal.Engine;

/// <summary>
/// Flat effects of one picture, drawn together after all solid things. Colours either cover or add light: <c>add</c> 0 covers, 1 only adds.
/// </summary>
public sealed partial class EffectBatch
{
    private readonly EffectSheet _sheet;
    private const int Most = 16000, MostHeld = 6000;

    /// <summary>What is drawn at this share of its distance, and as much smaller, looks the same, but no body hides it.</summary>
    internal const float Near = 0.8f;

    private readonly EffectVertex[] _vertices = new EffectVertex[Most * 4], _held = new EffectVertex[MostHeld * 4];
    private int _heldQuads;
    private (Vector3 At, float Radius) _spared;
    private Vector3 _right = Vector3.UnitX, _up = Vector3.UnitY, _forward = Vector3.UnitZ;

    internal EffectBatch(EffectSheet sheet) => _sheet = sheet;

    internal int Quads { get; private set; }

    /// <summary>How many of the quads are plain colour. They come first.</summary>
    internal int PlainQuads { get; private set; }

    internal ReadOnlySpan<EffectVertex> Vertices => _vertices.AsSpan(0, Quads * 4);

    internal Vector3 Eye { get; private set; }

    internal void Begin(in Lens lens)
    {
        (Quads, PlainQuads, _heldQuads, _spared) = (0, 0, 0, default);
        (_right, _up, _forward, Eye) = (lens.Right, lens.Up, lens.Forward, lens.Eye);
    }

    /// <summary>All that was drawn so far is plain colour.</summary>
    internal void EndPlain() => PlainQuads = Quads;

    /// <summary>Corners in order around it; the first two take the first colour, the others the second.</summary>
    public void Quad(EffectShape shape, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color first, Color second, float add)
    {
        var (low, high, _) = EffectSheet.Find(shape);
        if (shape is EffectShape.Line or EffectShape.Blade or EffectShape.Rim)
            (low.X, high.X) = (low.X + 0.01f, high.X - 0.01f);
        Quad(low, high, a, b, c, d, first, second, add);
    }

    /// <summary>A painted sign of the given height, turned to the camera.</summary>
    public void Sign(object sign, Vector2 size, Action<SKCanvas> paint, Vector3 at, float height, Color tint)
    {
        var (low, high, width) = _sheet.Find(sign, size, paint);
        Vector3 side = _right * (height / 2 * width), top = _up * (height / 2);
        Quad(low, high, at - side + top, at - side - top, at + side - top, at + side + top, tint, tint, 0);
    }

    private void Quad(Vector2 low, Vector2 high, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color first, Color second, float add)
    {
        if (Quads == Most)
            return;
        var corners = _vertices.AsSpan(Quads++ * 4, 4);
        corners[0] = corners[1] = Corner(a, low.X, low.Y, first, add);
        (corners[1].Position, corners[1].Sheet.Y) = (b, high.Y);
        corners[2] = corners[3] = Corner(c, high.X, high.Y, second, add);
        (corners[3].Position, corners[3].Sheet.Y) = (d, low.Y);
    }

    /// <summary>Flat on the ground.</summary>
    public void Ground(EffectShape shape, Vector3 at, float halfWidth, float halfDepth, Color colour, float add = 0, float yaw = 0)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(yaw));
        Vector3 side = new Vector3(cos, 0, -sin) * halfWidth, ahead = new Vector3(sin, 0, cos) * halfDepth;
        Quad(shape, at - side + ahead, at - side - ahead, at + side - ahead, at + side + ahead, colour, colour, add);
    }

    /// <summary>
    /// A slice of a round shape, flat on the ground, with a line along both cuts; <paramref name="angle"/> in degrees, half to each side of the yaw.
    /// </summary>
    public void Sector(EffectShape shape, Vector3 at, float radius, float angle, Color colour, float add = 0, float yaw = 0, bool endsAtWalls = false)
    {
        const float CutWidth = 0.05f;
        var (low, high, _) = EffectSheet.Find(shape);
        Vector2 middle = (low + high) / 2, half = (high - low) / 2;
        var pieces = Math.Max(1, (int)(angle / 12));
        Vector2 last = default;
        for (var i = 0; i <= pieces; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(yaw + angle * ((float)i / pieces - 0.5f)));
            var next = new Vector2(sin, cos) * (endsAtWalls ? Engine.Ground.LastShareOn(at, at + new Vector3(sin, 0, cos) * radius) : 1);
            if (i > 0 && Quads < Most)
            {
                var first = Quads++ * 4;
                _vertices[first] = Corner(at, middle.X, middle.Y, colour, add);
                _vertices[first + 1] = Rim(last);
                _vertices[first + 2] = _vertices[first + 3] = Rim(next);
            }
            if (angle < 360 && (i == 0 || i == pieces))
            {
                Vector3 end = at + new Vector3(next.X, 0, next.Y) * radius, side = new Vector3(cos, 0, -sin) * CutWidth;
                Quad(EffectShape.Line, at + side, at - side, end - side, end + side, colour, colour, add);
            }
            last = next;
        }

        EffectVertex Rim(Vector2 way) => Corner(at + new Vector3(way.X, 0, way.Y) * radius, middle.X + way.X * half.X, middle.Y - way.Y * half.Y, colour, add);
    }

    /// <summary>
    /// The outline of a circle on the ground, or that of a slice of it, which ends at walls. <paramref name="strength"/> tells how much of it is seen at a
    /// place.
    /// </summary>
    /// <param name="cuts">A slice has a line along both its cuts.</param>
    public void Outline(
        Vector3 at, float radius, float width, float angle, float yaw, Color colour, float add, bool cuts = true, Func<Vector3, float>? strength = null)
    {
        const float Longest = 0.27f;
        var (isSlice, half) = (angle < 360, width / 2);
        var pieces = Math.Clamp((int)(radius * float.DegreesToRadians(angle) / Longest), 3 + (int)(angle / 20), 48);
        Vector3 last = default, lastAside = default;
        Color lastColour = default;
        for (var i = 0; i <= pieces; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(yaw + angle * ((float)i / pieces - 0.5f)));
            var way = new Vector3(sin, 0, cos);
            var (next, aside) = (at + way * radius, way * half);
            var share = isSlice ? Engine.Ground.LastShareOn(at, next) : 1;
            var nextColour = share < 1 ? colour.Fade(0) : strength is null ? colour : colour.Fade(strength(next));
            if (i > 0 && (lastColour.A > 0 || nextColour.A > 0))
                Quad(EffectShape.Rim, last + lastAside, last - lastAside, next - aside, next + aside, lastColour, nextColour, add);
            if (isSlice && cuts && (i == 0 || i == pieces))
                Cut(way * (radius * share));
            (last, lastAside, lastColour) = (next, aside, nextColour);
        }

        void Cut(Vector3 way)
        {
            var steps = strength is null ? 1 : 1 + (int)(way.Length() / Longest);
            var (start, seen) = (0, strength?.Invoke(at + way / (2 * steps)) ?? 1);
            for (var step = 1; step <= steps; step++)
            {
                var next = step < steps ? strength!(at + way * ((step + 0.5f) / steps)) : -1;
                if (next == seen)
                    continue;
                if (seen > 0)
                    Stroke(at + way * ((float)start / steps), at + way * ((float)step / steps), width, colour.Fade(seen), add);
                (start, seen) = (step, next);
            }
        }
    }

    /// <summary>A straight piece of an outline, flat on the ground. It is cut where it passes behind whom <see cref="Spare"/> names.</summary>
    public void Stroke(Vector3 from, Vector3 to, float width, Color colour, float add)
    {
        var length = Vector3.Distance(from, to);
        if (length < 0.01f)
            return;
        var way = (to - from) / length;
        var side = new Vector3(way.Z, 0, -way.X) * (width / 2);
        var middle = Vector3.Dot(_spared.At - from, way);
        var chord = _spared.Radius * _spared.Radius - Vector3.DistanceSquared(_spared.At, from + way * middle);
        var start = 0f;
        if (chord > 0)
        {
            var half = MathF.Sqrt(chord);
            foreach (var cut in (ReadOnlySpan<float>)[middle - half - width, middle - half + width, middle + half - width, middle + half + width])
                DrawTo(cut);
        }

        DrawTo(length);

        void DrawTo(float end)
        {
            end = Math.Min(end, length);
            if (end <= start)
                return;
            Vector3 here = from + way * start, there = from + way * end;
            Quad(EffectShape.Rim, here - side, here + side, there + side, there - side, colour, colour, add);
            start = end;
        }
    }

    /// <summary>
    /// Repeats all that was drawn since there were so many quads over whatever stands on it. It is held back until <see cref="DrawHeld"/>, so that no flame,
    /// smoke or spark hides it either.
    /// </summary>
    internal void ShowOverBodies(int since)
    {
        foreach (ref var vertex in Hold(since))
            if (Vector3.DistanceSquared(vertex.Position, _spared.At) > _spared.Radius * _spared.Radius)
                vertex.Position = Vector3.Lerp(Eye, vertex.Position, Near);
    }

    /// <summary>All that was drawn since then comes after flames, smoke and sparks, which therefore don't hide it; but bodies do.</summary>
    internal void MoveOverLights(int since)
    {
        Hold(since);
        Quads = since;
    }

    private Span<EffectVertex> Hold(int since)
    {
        var held = _held.AsSpan(_heldQuads * 4, Math.Min(Quads - since, MostHeld - _heldQuads) * 4);
        _vertices.AsSpan(since * 4, held.Length).CopyTo(held);
        _heldQuads += held.Length / 4;
        return held;
    }

    /// <summary>What is shown over bodies runs on behind that one, as seen from the eye: he keeps his own colours.</summary>
    internal void Spare(Vector3 middle, float radius)
    {
        var sight = middle - Eye;
        _spared = sight.Y < 0 ? (Eye - sight * (Eye.Y / sight.Y), radius) : default;
    }

    /// <summary>All that was drawn since then grows faint round that place: light and smoke there would hide what matters more.</summary>
    internal void Subdue(int since, Vector3 place, float strength)
    {
        const float reach = 3.2f, most = 0.78f;
        foreach (ref var vertex in _vertices.AsSpan(since * 4, (Quads - since) * 4))
        {
            var near = Math.Min(2 - 2 * Vector3.DistanceSquared(vertex.Position, place) / (reach * reach), 1);
            if (near > 0)
                Fade(ref vertex, 1 - most * strength * near);
        }
    }

    /// <summary>Only that share is left of all that was drawn since then.</summary>
    internal void Dim(int since, float share)
    {
        foreach (ref var vertex in _vertices.AsSpan(since * 4, (Quads - since) * 4))
            Fade(ref vertex, share);
    }

    /// <summary>As <see cref="ShowOverBodies"/>, but on the floor nothing is left.</summary>
    internal void MoveOverBodies(int since)
    {
        ShowOverBodies(since);
        Quads = since;
    }

    /// <summary>Draws what was held back for lying over bodies.</summary>
    internal void DrawHeld()
    {
        var drawn = Math.Min(_heldQuads, Most - Quads);
        _held.AsSpan(0, drawn * 4).CopyTo(_vertices.AsSpan(Quads * 4));
        (Quads, _heldQuads) = (Quads + drawn, 0);
    }

    /// <summary>Leaves out what is not in view, and what has faded away.</summary>
    internal void Trim(in Lens lens)
    {
        var (kept, plain) = (0, 0);
        for (var quad = 0; quad < Quads; quad++)
        {
            var corners = _vertices.AsSpan(quad * 4, 4);
            if (!IsSeen(corners, lens))
                continue;
            corners.CopyTo(_vertices.AsSpan(kept++ * 4, 4));
            plain += quad < PlainQuads ? 1 : 0;
        }
        (Quads, PlainQuads) = (kept, plain);
    }

    private static bool IsSeen(ReadOnlySpan<EffectVertex> corners, in Lens lens)
    {
        var (colours, low, high) = (0, corners[0].Position, corners[0].Position);
        foreach (ref readonly var corner in corners)
        {
            colours |= corner.Red | corner.Green | corner.Blue | corner.Alpha;
            (low, high) = (Vector3.Min(low, corner.Position), Vector3.Max(high, corner.Position));
        }
        return colours != 0 && lens.Sees((low + high) / 2, (high - low) / 2 + new Vector3(0.001f));
    }

    /// <summary>Part of a ring on the ground, clockwise from the far side, 0 to 1.</summary>
    public void Arc(Vector3 at, float inner, float outer, float from, float to, Color colour, float add = 0)
    {
        var pieces = Math.Max(2, (int)((to - from) * 40));
        Vector3 lastIn = default, lastOut = default;
        for (var i = 0; i <= pieces; i++)
        {
            var (sin, cos) = MathF.SinCos((from + (to - from) * i / pieces) * MathF.Tau);
            var direction = new Vector3(sin, 0, cos);
            Vector3 nextIn = at + direction * inner, nextOut = at + direction * outer;
            if (i > 0)
                Quad(EffectShape.Line, lastOut, lastIn, nextIn, nextOut, colour, colour, add);
            (lastIn, lastOut) = (nextIn, nextOut);
        }
    }

    /// <summary>Turned to the camera; <paramref name="spin"/> in degrees, <paramref name="stretch"/> its height against its width.</summary>
    public void Face(EffectShape shape, Vector3 at, float size, Color colour, float add = 1, float spin = 0, float stretch = 1)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(spin));
        Vector3 side = (_right * cos + _up * sin) * size, top = (_up * cos - _right * sin) * size * stretch;
        Quad(shape, at - side + top, at - side - top, at + side - top, at + side + top, colour, colour, add);
    }

    /// <summary>
    /// That place, moved towards a camera that looks down until a round face of that size clears the floor, which would cut it off along a straight line. It is
    /// seen where it was. What lies below the floor stays there.
    /// </summary>
    public Vector3 AboveFloor(Vector3 at, float size)
    {
        var (below, sight) = (size * _up.Y - at.Y, at - Eye);
        return at.Y < 0 || below <= 0 || _forward.Y > -0.5f ? at : at + sight * (below / sight.Y);
    }

    /// <summary>The spin that lets a <see cref="Face"/> stand along a direction of the world.</summary>
    public float SpinAlong(Vector3 direction) => float.RadiansToDegrees(MathF.Atan2(-Vector3.Dot(direction, _right), Vector3.Dot(direction, _up)));

    /// <summary>A band between two points, seen from any side; each end has its width and colour.</summary>
    public void Band(
        Vector3 from, Vector3 to, float fromWidth, float toWidth, Color fromColour, Color toColour, float add = 1, EffectShape shape = EffectShape.Line)
    {
        var across = Vector3.Cross(to - from, _forward);
        var length = across.Length();
        if (length < 1e-6f)
            return;
        across /= length;
        Quad(shape, from + across * fromWidth, from - across * fromWidth, to - across * toWidth, to + across * toWidth, fromColour, toColour, add);
    }

    /// <summary>A streak that fades towards its tail.</summary>
    public void Streak(Vector3 tail, Vector3 head, float width, Color colour, float add = 1) => Band(tail, head, width, width, colour.Fade(0), colour, add);

    /// <summary>The arc that a blade leaves behind, turned by <paramref name="turn"/>; angles in degrees, clockwise from ahead.</summary>
    public void Sickle(Vector3 at, Quaternion turn, float inner, float outer, float from, float to, Color edge, Color body)
    {
        const int Pieces = 14;
        Vector3 lastIn = default, lastOut = default;
        Color lastEdge = default, lastBody = default;
        for (var i = 0; i <= Pieces; i++)
        {
            var share = i / (float)Pieces;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(from + (to - from) * share));
            var thickness = MathF.Sin(MathF.PI * MathF.Pow(share, 1.6f));
            var direction = Vector3.Transform(new Vector3(sin, 0, cos), turn);
            Vector3 nextOut = at + direction * outer, nextIn = at + direction * (outer - (outer - inner) * thickness);
            var fade = MathF.Pow(share, 0.45f);
            Color nextEdge = edge.Fade(fade), nextBody = body.Fade(fade);
            if (i > 0)
                Shade(EffectShape.Blade, lastOut, lastIn, nextIn, nextOut, lastEdge, lastBody, nextBody, nextEdge, add: 0.1f);
            (lastIn, lastOut, lastEdge, lastBody) = (nextIn, nextOut, nextEdge, nextBody);
        }
    }

    /// <summary>A plain triangle, seen from both sides.</summary>
    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Color colour, float add = 0) => Quad(EffectShape.Solid, a, b, c, c, colour, colour, add);

    /// <summary>Each corner has its own colour.</summary>
    internal void Shade(
        EffectShape shape, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color colourA, Color colourB, Color colourC, Color colourD, float add)
    {
        Quad(shape, a, b, c, d, colourA, colourD, add);
        if (Quads == Most)
            return;
        var at = Quads * 4 - 4;
        Tint(ref _vertices[at + 1], colourB, add);
        Tint(ref _vertices[at + 2], colourC, add);
    }

    private static EffectVertex Corner(Vector3 at, float x, float y, Color colour, float add)
    {
        var vertex = new EffectVertex { Position = at, Sheet = new Vector2(x, y) };
        Tint(ref vertex, colour, add);
        return vertex;
    }

    private static void Fade(ref EffectVertex vertex, float share)
    {
        (vertex.Red, vertex.Green, vertex.Blue, vertex.Alpha) = (Less(vertex.Red), Less(vertex.Green), Less(vertex.Blue), Less(vertex.Alpha));

        byte Less(byte part) => (byte)(part * share);
    }

    private static void Tint(ref EffectVertex vertex, Color colour, float add)
    {
        vertex.Red = Vertex.Whole(colour.R * colour.A);
        vertex.Green = Vertex.Whole(colour.G * colour.A);
        vertex.Blue = Vertex.Whole(colour.B * colour.A);
        vertex.Alpha = Vertex.Whole(colour.A * (1 - add));
    }
}
