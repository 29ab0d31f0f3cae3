/*
 * Holds a finished sound against the loudness and peak of its role, then checks a loop for its
 * seam and other sounds for jumps at either end. Faults is an iterator, so nothing is measured
 * until its result is enumerated, and one sound may yield several faults. The measurements unpack
 * the 16-bit samples, scale full level to 1 and share no state.
 */
namespace Quendal.Engine.Synthesis;

/// <summary>Measures the faults of a sound that a listener would notice.</summary>
internal static class SoundCheck
{
    public static IEnumerable<string> Faults(Samples sound, SoundRecipe recipe, SoundRole role)
    {
        var samples = sound.ToArray();
        var peak = Decibels(Peak(samples));
        if (peak > role.Peak + 0.01)
            yield return $"peak {peak:f1} dB above {role.Peak:f1}";
        var wanted = role.Loudness + recipe.Trim;
        var loudness = LoudnessOf(sound, Synth.EffectWindow);
        // Falling short gets more room than excess, since StrikeMix.Level limits its gain by the
        // peak and a spiky sound can end below its target. With -20 wanted, -23 to -19 passes.
        if (loudness > wanted + 1 || loudness < wanted - 3)
            yield return $"{loudness:f1} LUFS instead of {wanted:f1}";
        if (recipe.Loop > 0)
        {
            if (Seam(sound) is > 1.5 and var seam)
                yield return $"its seam jumps {seam:f1} times as far as the rest";
            yield break;
        }
        var (start, end) = (Decibels(Peak(samples.AsSpan(..sound.Channels))), Decibels(Peak(samples.AsSpan(^sound.Channels..))));
        if (start > -50)
            yield return $"begins with a jump of {start:f0} dB";
        if (end > -60)
            yield return $"ends with a jump of {end:f0} dB";
    }

    public static double LoudnessOf(Samples sound, double window) => Loudness.Of(Channel(sound, 0), Channel(sound, sound.Channels - 1), window);

    /// <summary>The discontinuity where a loop's end meets its start, relative to what is usual within its own samples.</summary>
    public static double Seam(Samples sound) => Enumerable.Range(0, sound.Channels).Max(channel =>
    {
        var samples = Channel(sound, channel);
        var count = samples.Length;
        var bends = new double[count];
        for (var i = 0; i < count; i++)
            bends[i] = Math.Abs(samples[i] - 2 * samples[(i + 1) % count] + samples[(i + 2) % count]);
        // These two bends reach across the seam, and have to be read before the sort moves them.
        // Of 44100 sorted bends number 44055 is the yardstick, so the 44 sharpest don't raise it.
        var seam = Math.Max(bends[^2], bends[^1]);
        Array.Sort(bends);
        return seam / (bends[(int)(count * 0.999)] + 1e-9);
    });

    public static float[] Channel(Samples sound, int channel)
    {
        var (all, samples) = (sound.ToArray(), new float[sound.Frames]);
        for (var i = 0; i < samples.Length; i++)
            samples[i] = all[i * sound.Channels + channel] / (float)short.MaxValue;
        return samples;
    }

    public static float Peak(ReadOnlySpan<short> samples)
    {
        var top = 0;
        // Widened to int first, because Math.Abs throws on a short of -32768.
        foreach (var sample in samples)
            top = Math.Max(top, Math.Abs((int)sample));
        return top / (float)short.MaxValue;
    }

    public static double Decibels(double amplitude) => 20 * Math.Log10(amplitude + 1e-9);
}
