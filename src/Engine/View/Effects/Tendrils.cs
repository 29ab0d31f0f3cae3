using System.Numerics;

namespace Quendal.Engine;

/// <summary>Roots come out of the floor round somebody's feet and wind up his legs. Nothing lies flat on the floor, as a warning does.</summary>
public sealed class Tendrils : SceneEffect
{
    private const int Count = 7, Pieces = 9;

    /// <summary>Metres from the middle to where they come out, and to where they end.</summary>
    private const float Wide = 1.15f, Narrow = 0.5f;

    /// <summary>How far each winds round him, in turns, and how high it climbs, in metres, before it is urgent and after.</summary>
    private const float Winding = 0.14f, Low = 0.6f, High = 1.3f;

    /// <summary>Half as broad as each is where it comes out, in metres, and how much the dark one below stands out.</summary>
    private const float Thick = 0.1f, Hem = 0.04f;

    /// <summary>How long a leaf is, and how far apart they fly at the end, in metres.</summary>
    private const float Leaf = 0.4f, Flight = 0.9f;

    private static readonly Color Dark = "#1d1208e0";

    /// <summary>Where they come out of the floor, and at their tips.</summary>
    public (Color Foot, Color Tip) Colours { get; set; }

    /// <summary>0 to 1: from nothing to all there.</summary>
    public float Growth { get; set; }

    /// <summary>0 to 1: how much higher they climb.</summary>
    public float Urgency { get; set; }

    /// <summary>0 to 1: from whole to gone.</summary>
    public float Torn { get; set; }

    internal override EffectPass Pass => EffectPass.Ground;

    internal override void Draw(EffectBatch batch)
    {
        if (Growth <= 0)
            return;
        var before = batch.Quads;
        for (var root = 0; root < Count; root++)
        {
            DrawRoot(batch, root, Hem, Dark, Dark);
            DrawRoot(batch, root, 0, Colours.Foot, Colours.Tip);
        }

        batch.MoveOverLights(before);
    }

    private void DrawRoot(EffectBatch batch, int root, float more, Color foot, Color tip)
    {
        var last = At(root, 0);
        for (var piece = 1; piece <= Pieces; piece++)
        {
            var (from, to) = ((piece - 1f) / Pieces, (float)piece / Pieces);
            var next = At(root, to * Growth);
            batch.Band(last, next, Breadth(from), Breadth(to), Tone(from), Tone(to), add: 0, EffectShape.Solid);
            last = next;
        }

        var ahead = Turn.Unit(last - At(root, 0.8f * Growth)) * (Leaf * Growth + more);
        var side = new Vector3(ahead.Z, 0, -ahead.X) * 0.45f;
        batch.Quad(EffectShape.Solid, last - ahead * 0.2f, last + ahead * 0.4f + side, last + ahead, last + ahead * 0.4f - side, Tone(1), Tone(1), add: 0);

        float Breadth(float share) => Thick * Math.Min(0.25f + 5 * share, 1 - 0.7f * share) * Math.Min(2 * Growth, 1) + more;
        Color Tone(float share) => Mix.Between(foot, tip, share * share).Fade(1 - Torn);
    }

    private Vector3 At(int root, float share)
    {
        var (sin, cos) = MathF.SinCos((root + 0.15f * (root % 3)) / Count * MathF.Tau + share * Winding * MathF.Tau);
        var far = float.Lerp(Wide, Narrow, share) + Flight * Torn;
        var high = (root % 2 == 0 ? 1 : 0.7f) * float.Lerp(Low, High, Urgency) * share * share * (1 - Torn);
        return Object.DrawnPose.Position with { Y = 0.04f + high } + new Vector3(sin * far, 0, cos * far);
    }
}
