using System.Numerics;

namespace Quendal.Engine;

/// <summary>A line through points of the world: where a shot will fly, a hook's rope.</summary>
public sealed class Polyline : SceneEffect
{
    /// <summary>Metres. A thinner one would be lost on a busy floor.</summary>
    private const float ThinnestRim = 0.11f;

    /// <summary>Lies under the rims of a flat one, so that they are seen on a floor of their own colour too.</summary>
    private static readonly Color Shade = "#14040c90";

    /// <summary>Flat ones below this width, in metres, have a light core: among the joints of a floor their rims alone would be two joints more.</summary>
    private const float Thin = 0.6f;

    /// <summary>The strength of a flat one's parts behind its first bend: where a shot goes next matters more than where it may come back.</summary>
    private const float Echo = 0.4f;

    private readonly List<Vector3> _points = [];

    public bool On { get; set; } = true;

    /// <summary>In metres.</summary>
    public float Width { get; set; } = 0.2f;

    public Color Color { get; set; } = "#ff5040d8";

    /// <summary>What an upright one turns into towards its last point; null for its colour.</summary>
    public Color? EndColor { get; set; }

    public float Add { get; set; } = 0.3f;

    /// <summary>Lies flat, as a mark whose rims shine through bodies; otherwise it turns to the camera.</summary>
    public bool Flat { get; set; } = true;

    /// <summary>0 to 1, for a flat one.</summary>
    public float Strength { get; set; } = 1;

    /// <summary>As <see cref="GroundMark.IsGreat"/>.</summary>
    public bool IsGreat { get; set; }

    /// <summary>A flat one is cut off where the walkable ground ends.</summary>
    public bool EndsAtWalls { get; set; }

    public IReadOnlyList<Vector3> Points => _points;

    internal override EffectPass Pass => Flat ? EffectPass.Ground : EffectPass.Air;

    public void Set(ReadOnlySpan<Vector3> line)
    {
        _points.Clear();
        _points.AddRange(line);
    }

    /// <summary>Whether it touches a body of that radius, seen from above.</summary>
    public bool Covers(Vector3 place, float body)
    {
        var at = new Vector2(place.X, place.Z);
        for (var i = 1; i < _points.Count; i++)
        {
            var (from, to) = (new Vector2(_points[i - 1].X, _points[i - 1].Z), new Vector2(_points[i].X, _points[i].Z));
            var share = Math.Clamp(Vector2.Dot(at - from, to - from) / Math.Max((to - from).LengthSquared(), 0.01f), 0, 1);
            if (Vector2.Distance(Vector2.Lerp(from, to, share), at) < Width / 2 + body)
                return true;
        }

        return false;
    }

    internal override void Draw(EffectBatch batch)
    {
        if (!On)
            return;
        for (var i = 1; i < _points.Count; i++)
        {
            if (!Flat)
            {
                var end = i == _points.Count - 1 ? EndColor ?? Color : Color;
                batch.Band(_points[i - 1], _points[i], Width / 2, Width / 2, Color, end, Add);
                continue;
            }
            var (from, to) = (_points[i - 1] with { Y = _points[i - 1].Y + 0.04f }, _points[i] with { Y = _points[i].Y + 0.04f });
            if (EndsAtWalls)
                to = Vector3.Lerp(from, to, Ground.LastShareOn(from, to));
            var way = to - from;
            if (way.LengthSquared() < 1e-6f)
                continue;
            var side = Vector3.Normalize(new Vector3(way.Z, 0, -way.X)) * Width / 2;
            var rim = MathF.Max(0.2f, ThinnestRim / Width);
            var strength = i == 1 ? Strength : Echo * Strength;
            Fill(IsGreat ? GroundMark.Glowing : GroundMark.Dim, 0);
            Fill(Color.Fade(0.22f), Add);
            if (Width < Thin)
            {
                var core = Mix.Between(Color, Color.White, 0.6f).Fade(0.55f * strength);
                batch.Quad(EffectShape.Line, from - side / 2, from + side / 2, to + side / 2, to - side / 2, core, core, 0.6f);
            }

            Rims(rim * 2.2f, Shade.Fade(strength), 0);
            var rims = batch.Quads;
            Rims(rim, Color.Fade(strength), Add);
            batch.ShowOverBodies(rims);

            void Fill(Color colour, float add) => batch.Quad(
                EffectShape.Solid, from - side, from + side, to + side, to - side, colour.Fade(strength), colour.Fade(strength), add);

            void Rims(float share, Color colour, float add)
            {
                foreach (var edge in (ReadOnlySpan<Vector3>)[-side, side])
                    batch.Quad(EffectShape.Line, from + edge * (1 - share), from + edge * (1 + share), to + edge * (1 + share), to + edge * (1 - share),
                        colour, colour, add);
            }
        }
    }
}
