/*
 * Turns a raw layer into its final shape in place, so the samples must be filled and filtered
 * beforehand. Shape asks At for the gain once per block and draws a straight line between those
 * values, starting from 0. A second pass can only scale once the first has found the loudest
 * sample.
 */
namespace Quendal.Engine.Synthesis;

/// <summary>How a layer swells and dies away.</summary>
internal sealed class Envelope(SoundLayer layer, double hold, bool ringsOut)
{
    /// <summary>
    /// What the exponential decay has left at its end. Subtracting it lets the level reach exactly
    /// 0; with Curve 0 it is 1, and the division in At would be by zero, hence the separate case
    /// there.
    /// </summary>
    private readonly double _floor = Math.Exp(-layer.Curve);

    /// <summary>Envelope, tremolo and drive; afterwards the loudest sample is 1 and the last one 0.</summary>
    public void Shape(Span<float> samples)
    {
        var push = (float)(1 + 9 * layer.Drive) / Signal.Peak(samples);
        float top = 1e-9f, from = 0;
        for (var start = 0; start < samples.Length; start += Synth.Block)
        {
            var to = (float)At((start + Synth.Block) / (double)Synth.Rate);
            var slope = (to - from) / Synth.Block;
            var end = Math.Min(samples.Length, start + Synth.Block);
            for (var i = start; i < end; i++)
            {
                var sample = samples[i] * push * (from + slope * (i - start));
                samples[i] = sample = layer.Drive > 0 ? Signal.Tanh(sample) : sample;
                top = Math.Max(top, Math.Abs(sample));
            }
            from = to;
        }
        for (var i = 0; i < samples.Length; i++)
            samples[i] /= top;
        samples[^1] = 0;
    }

    private double At(double time)
    {
        if (time < layer.Attack)
            return Signal.Smooth(time / layer.Attack);
        var place = Math.Clamp((time - layer.Attack - hold) / layer.Decay, 0, 1);
        var level = ringsOut ? Signal.Smooth(5 * (1 - place)) // a struck body decays by itself; only its very end is faded
            : layer.Curve == 0 ? Signal.Smooth(1 - place)
            : (Math.Exp(-layer.Curve * place) - _floor) / (1 - _floor);
        // Tremolo holds hertz, then depth: a depth of 0.4 swings the gain between 1 and 0.6,
        // starting at 1.
        return layer.Tremolo.Length > 1 ? level * (1 - layer.Tremolo[1] * (0.5 - 0.5 * Math.Cos(Math.Tau * layer.Tremolo[0] * time))) : level;
    }
}
