/*
 * Filters samples in place, either through one resonant filter or through three side by side that
 * imitate a mouth. Pass works out its coefficients once per block from the gliding cutoff, while
 * its two state values run on through all blocks. Speak builds on Pass, running it as a band
 * filter over a fresh copy of the source for each formant and summing the results.
 */
namespace Quendal.Engine.Synthesis;

/// <summary>What a source passes through before its envelope.</summary>
internal static class Filters
{
    /// <summary>The three formants of each vowel.</summary>
    private static readonly Dictionary<char, double[]> Vowels = new()
    {
        ['a'] = [760, 1150, 2700],
        ['e'] = [430, 1750, 2600],
        ['i'] = [290, 2200, 3000],
        ['o'] = [440, 800, 2700],
        ['u'] = [310, 650, 2500],
    };

    /// <summary>A state-variable filter whose cutoff may glide without ringing out of control.</summary>
    public static void Pass(SoundLayer layer, double note, Span<float> samples)
    {
        var damping = (float)(1 / layer.Q);
        float first = 0, second = 0;
        for (var start = 0; start < samples.Length; start += Synth.Block)
        {
            var place = (double)start / samples.Length;
            var hertz = layer.Cutoff.At(place);
            // A cutoff below 40 is a multiple of the layer's current pitch, not hertz: 3 on a note
            // of 220 with pitch 1 gives 660 Hz, so the filter follows the melody.
            if (hertz < 40)
                hertz *= layer.Pitch.At(place) * note;
            var g = (float)Math.Tan(Math.PI * Math.Min(hertz, 18000) / Synth.Rate);
            var a1 = 1 / (1 + g * (g + damping));
            var a2 = g * a1;
            var a3 = g * a2;
            var end = Math.Min(samples.Length, start + Synth.Block);
            for (var i = start; i < end; i++)
            {
                var rest = samples[i] - second;
                var band = a1 * first + a2 * rest;
                var low = second + a2 * first + a3 * rest;
                first = 2 * band - first;
                second = 2 * low - second;
                // Scaling the band by the damping keeps its centre at the input's level whatever Q
                // is. The last case still reads the unfiltered sample, since the assignment comes
                // after the switch.
                samples[i] = layer.Filter switch
                {
                    Filter.Low => low,
                    Filter.Band => damping * band,
                    _ => samples[i] - damping * band - low,
                };
            }
        }
    }

    /// <summary>A formant filter that glides from vowel to vowel.</summary>
    public static void Speak(string vowels, Span<float> samples)
    {
        using var source = new SampleBuffer(samples.Length);
        using var tract = new SampleBuffer(samples.Length);
        samples.CopyTo(source.Span);
        samples.Clear();
        ReadOnlySpan<float> strength = [1, 0.6f, 0.3f];
        for (var resonance = 0; resonance < 3; resonance++)
        {
            source.Span.CopyTo(tract.Span);
            var corner = new Sweep([.. vowels.Select(v => Vowels[v][resonance])]);
            // A note of 1 will do because the formants, 290 Hz and up, are real frequencies, not
            // multiples. For "ai" the first resonance goes from 760 to 290.
            Pass(new SoundLayer { Filter = Filter.Band, Cutoff = corner, Q = 5 + 2 * resonance }, 1, tract.Span);
            Signal.Add(tract.Span, samples, strength[resonance]);
        }
    }
}
