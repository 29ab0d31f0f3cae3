/*
 * Generates one voice of a layer, sample by sample. Fill sets pitch, vibrato and modulation depth
 * once per block, and Next advances the phase and computes the chosen wave. Phase and noise filter
 * states survive between calls, so a further Fill joins on without a jump in phase, but sweeps and
 * vibrato time start over with each span. Random draws come from the noise passed in, so their
 * order affects the result.
 */
namespace Quendal.Engine.Synthesis;

/// <summary>Tones and noise that go on as long as they are asked for.</summary>
internal sealed class Oscillator(SoundLayer layer, Noise noise, int voice)
{
    private static readonly float[] SineTable = [.. Enumerable.Range(0, 4097).Select(i => (float)Math.Sin(i * Math.Tau / 4096))];

    /// <summary>The first voice starts at the wave's start, so that a thump hits at once; the others start at a random phase.</summary>
    private double _phase = voice == 0 ? 0 : noise.Unit();
    private double _modulator;
    private float _slow, _middle, _fast, _brown;

    public void Fill(Span<float> samples, double note)
    {
        for (var start = 0; start < samples.Length; start += Synth.Block)
        {
            var place = (double)start / samples.Length;
            var hertz = layer.Pitch.At(place) * note * Vibrato((double)start / Synth.Rate);
            // Cycles per sample. The cap below one half lets Next wrap with a single subtraction
            // and keeps the two smoothed zones in Corner from overlapping.
            var step = Math.Min(0.45, hertz / Synth.Rate);
            var depth = layer.Index.At(place) / Math.Tau;
            var end = Math.Min(samples.Length, start + Synth.Block);
            for (var i = start; i < end; i++)
                samples[i] = Next(step, depth);
        }
    }

    private double Vibrato(double time)
    {
        if (layer.Vibrato.Length < 2)
            return 1;
        // Vibrato holds hertz, depth in semitones and, optionally, the seconds it takes to grow.
        // Growth is squared: halfway there, a depth of 0.4 reaches only 0.1. Each further voice is
        // a quarter cycle ahead.
        var grown = layer.Vibrato.Length > 2 ? Math.Min(1, time / layer.Vibrato[2]) : 1;
        return Math.Pow(2, layer.Vibrato[1] * grown * grown * Math.Sin(Math.Tau * (layer.Vibrato[0] * time + 0.25 * voice)) / 12);
    }

    private float Next(double step, double depth)
    {
        _phase += step;
        if (_phase >= 1)
            _phase -= 1;
        switch (layer.Wave)
        {
            case Wave.Sine:
                return Sine(_phase);
            case Wave.Triangle:
                return (float)(4 * Math.Abs(_phase - 0.5) - 1);
            case Wave.Saw:
                // Just before the wrap the saw is near 1 and Corner near 1, just after it both are
                // near -1, so the difference passes through 0 instead of jumping.
                return (float)(2 * _phase - 1 - Corner(_phase, step));
            case Wave.Square:
                return (float)((_phase < 0.5 ? 1 : -1) + Corner(_phase, step) - Corner((_phase + 0.5) % 1, step));
            case Wave.Fm:
                _modulator = (_modulator + step * layer.Ratio) % 1;
                // Adding 8 whole cycles changes nothing audible but keeps the phase positive for
                // depths up to 8; a negative one would give Sine a negative table index.
                return Sine(_phase + depth * Sine(_modulator) + 8);
            case Wave.White:
                return noise.Spread();
            case Wave.Pink:
                return Pink(noise.Spread());
            case Wave.Brown:
                // The leak of 0.985 bounds the random walk: it cannot pass 0.1 / 0.015, about 6.7.
                return _brown = 0.985f * _brown + 0.1f * noise.Spread();
            default:
                // Sparse random clicks: step is the chance per sample, so about as many fall in a
                // second as the pitch has hertz.
                return noise.Unit() < step ? noise.Spread() : 0;
        }
    }

    /// <summary>Pink noise: three one-pole filters together fall by 3 dB an octave.</summary>
    private float Pink(float white)
    {
        _slow = 0.99765f * _slow + white * 0.0990460f;
        _middle = 0.96300f * _middle + white * 0.2965164f;
        _fast = 0.57000f * _fast + white * 1.0526913f;
        return _slow + _middle + _fast + white * 0.1848f;
    }

    private static float Sine(double phase)
    {
        // Stays below 4096, so i is at most 4095 and its neighbour is the table's extra last
        // entry.
        var place = phase % 1 * 4096;
        var i = (int)place;
        return SineTable[i] + (SineTable[i + 1] - SineTable[i]) * (float)(place - i);
    }

    /// <summary>Smooths the jump of a saw or square wave, which would otherwise alias.</summary>
    private static double Corner(double phase, double step)
    {
        if (phase < step)
        {
            phase /= step;
            return 2 * phase - phase * phase - 1;
        }
        if (phase > 1 - step)
        {
            phase = (phase - 1) / step;
            return phase * phase + 2 * phase + 1;
        }
        return 0;
    }
}
