using System.Runtime.Intrinsics;

namespace Quendal.Engine.Synthesis;

/// <summary>
/// Bells, planks, stones: one fading tone for each partial. <paramref name="Fade"/> is how much faster the high ones die away.
/// </summary>
internal sealed record StruckBody(double Fade, params double[] Partials)
{
    public static readonly Dictionary<Wave, StruckBody> All = new()
    {
        [Wave.Bell] = new(0.8, 0.5, 1, 1.19, 1.5, 2, 2.52, 2.66, 3.01),
        [Wave.Chime] = new(0.7, 1, 2.756, 5.404, 8.933),
        [Wave.Glass] = new(0.5, 1, 2.32, 4.25, 6.63, 9.38),
        [Wave.Wood] = new(0.9, 1, 2.57, 3.93, 6.2, 9.1),
        [Wave.Plank] = new(0.6, 1, 1.51, 2.14, 2.77, 3.43, 4.2, 5.6, 7.3),
        [Wave.Stone] = new(0.5, 1, 1.73, 2.41, 3.35, 4.18, 5.27, 6.6, 8.4),
        [Wave.Metal] = new(0.35, 1, 1.47, 2.09, 2.56, 3.39, 4.08, 5.17, 6.71),
        [Wave.Skin] = new(1, 1, 1.594, 2.136, 2.296, 2.653, 2.918, 3.5, 4.06),
    };

    /// <summary>Eight resonators side by side: each sample follows from the two before it.</summary>
    public void Fill(Span<float> samples, double hertz, double ring, double tone, Noise noise)
    {
        var turn = new float[8];
        var keep = new float[8];
        var start = new float[8];
        for (var i = 0; i < Partials.Length; i++)
        {
            var above = Math.Max(1, Partials[i]);
            var strength = Math.Pow(above, 2 * tone - 2) * (0.8 + 0.4 * noise.Unit());
            var angle = Math.Tau * hertz * (Partials[i] + 0.004 * (above - 1) * noise.Spread()) / Synth.Rate;
            var fade = Math.Pow(10, -3 / (ring * Math.Pow(above, -Fade) * Synth.Rate));
            if (angle < 2.8) // higher partials cannot be heard and would alias
                (turn[i], keep[i], start[i]) = ((float)(2 * fade * Math.Cos(angle)), (float)(fade * fade), -(float)(Math.Sin(angle) * strength));
        }

        var turns = Vector256.Create(turn);
        var keeps = Vector256.Create(keep);
        var before = Vector256.Create(start);
        var last = Vector256<float>.Zero;
        for (var i = 0; i < samples.Length; i++)
        {
            var now = turns * last - keeps * before;
            (before, last) = (last, now);
            samples[i] = Vector256.Sum(now);
        }
    }
}
