using System.Numerics;

namespace Quendal.Engine;

/// <summary>Arrowheads on the floor run away from somebody's feet to all sides. They lie over all marks; bodies hide those behind them.</summary>
public sealed class ArrowsAway : SceneEffect
{
    /// <summary>Metres from the middle to where they begin, how far they run, and how much farther they fly at the end.</summary>
    private const float Near = 0.7f, Path = 1.5f, Flight = 0.9f;

    /// <summary>How many times a second they run, and for what part of the way they appear and fade.</summary>
    private const float Pace = 1.1f, Fading = 0.3f;

    /// <summary>So many run one behind the other: a single one to each side looks like somebody's aim.</summary>
    private const int Row = 2;

    /// <summary>How much larger they are when nothing is more urgent.</summary>
    private const float Larger = 0.35f;

    private static readonly Color Calm = "#fffdf6", Urgent = "#ff3424";

    /// <summary>0 to 1: from nothing to all there.</summary>
    public float Growth { get; set; }

    /// <summary>0 to 1: from white to red.</summary>
    public float Urgency { get; set; }

    /// <summary>0 to 1: from whole to gone.</summary>
    public float Torn { get; set; }

    internal override EffectPass Pass => EffectPass.Ground;

    internal override void Draw(EffectBatch batch)
    {
        if (Growth <= 0)
            return;
        var (at, before) = (Object.DrawnPose.Position with { Y = 0.03f }, batch.Quads);
        for (var i = 0; i < Row; i++)
        {
            var run = (Clock.Time * Pace + (float)i / Row) % 1;
            var far = Near + Path * run + Flight * Torn;
            var colour = Mix.Between(Calm, Urgent, Urgency).Fade(Math.Min(1, Math.Min(run, 1 - run) / Fading) * Growth * (1 - Torn));
            foreach (var way in (ReadOnlySpan<Vector3>)[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
                ArrowRow.DrawHead(batch, at + way * far, way, colour, 1 + Larger * Urgency);
        }

        batch.MoveOverLights(before);
    }
}
