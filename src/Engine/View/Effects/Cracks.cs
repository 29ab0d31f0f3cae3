using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// A floor that breaks: jagged lines, and fire below them as something strikes there. On the object that grows within a circle's mark they run out from its
/// middle.
/// </summary>
public sealed class Cracks : SceneEffect
{
    private const int Arms = 7;

    /// <summary>Metres from one bend to the next, and how far it lies aside, as a share of the room on that side.</summary>
    private const float Bend = 0.6f, Aside = 0.34f;

    private static readonly Color Gap = "#1c0814", Fire = "#ffa63c", Blaze = "#fff0b8";

    /// <summary>0 to 1: how much fire is seen in it.</summary>
    public Func<float> Heat { get; set; } = () => 0;

    /// <summary>It bends to the left and to the right in turn, always at the same places: a crack that grows stays as it is.</summary>
    public static void Draw(EffectBatch batch, Vector3 from, Vector3 to, float grown, float heat, float room)
    {
        var length = Vector3.Distance(from, to);
        var way = (to - from) / Math.Max(length, 0.01f);
        var side = new Vector3(way.Z, 0, -way.X);
        var last = from;
        for (var bend = 1; (bend - 1) * Bend < length * grown; bend++)
        {
            var far = Math.Min(bend * Bend, length * grown);
            var aside = (bend % 2 == 0 ? Aside : -Aside) * room * (0.5f + 0.5f * MathF.Abs(MathF.Sin(bend * 2.3f)));
            var next = from + way * far + side * aside;
            Open(last, next, 1);
            if (bend % 3 == 0)
                Open(next, next + way * (0.5f * Bend) + side * (MathF.Sign(aside) * 0.6f * room), 0.6f);
            last = next;
        }

        void Open(Vector3 start, Vector3 end, float share)
        {
            batch.Stroke(start, end, (0.3f + 0.12f * heat) * share, Gap.Fade(0.9f), 0);
            batch.Stroke(start, end, (0.12f + 0.1f * heat) * share, Mix.Between(Fire, Blaze, heat).Fade(heat), 0.4f);
        }
    }

    internal override void Draw(EffectBatch batch)
    {
        var (at, _, scale) = Object.DrawnPose;
        if (scale.X < 0.1f)
            return;
        at.Y = 0.05f;
        for (var arm = 0; arm < Arms; arm++)
        {
            var (sin, cos) = MathF.SinCos((arm + 0.3f * MathF.Sin(arm * 5)) * MathF.Tau / Arms);
            Draw(batch, at, at + new Vector3(sin, 0, cos) * scale.X, 1, Heat(), 0.45f);
        }
    }
}
