namespace Quendal.Engine.Synthesis;

/// <summary>A string: a delay line that feeds back through a soft filter, started by a pick near its end.</summary>
internal static class PluckedString
{
    public static void Fill(Span<float> samples, double hertz, double ring, double tone, Noise noise)
    {
        var period = Synth.Rate / hertz;
        var softness = 0.5 * (1 - tone) * Math.Min(1, Math.Sqrt(300 / hertz));
        var length = (int)(period - softness - 0.2);
        // The fraction of a sample that the delay line cannot hold is left to a fractional delay filter.
        var rest = (float)(period - softness - length);
        var tuning = (1 - rest) / (1 + rest);
        var keep = (float)Math.Pow(10, -3 * period / Synth.Rate / ring);
        var soft = (float)softness;
        var line = Pick(length, tone, noise);
        float last = 0, lastLow = 0, tuned = 0;
        for (int i = 0, at = 0; i < samples.Length; i++)
        {
            var now = samples[i] = line[at];
            var low = now + soft * (last - now);
            tuned = tuning * (low - tuned) + lastLow;
            (last, lastLow) = (now, low);
            line[at] = tuned * keep;
            if (++at == length)
                at = 0;
        }
    }

    /// <summary>The string's shape at the moment it is let go.</summary>
    private static float[] Pick(int length, double tone, Noise noise)
    {
        var raw = new float[length];
        for (var i = 0; i < length; i++)
            raw[i] = 0.4f * noise.Spread();
        raw[0] += 0.25f * MathF.Sqrt(length);

        var line = new float[length];
        var pick = Math.Max(1, length / 7);
        var follow = (float)(0.25 + 0.6 * tone);
        var smooth = 0f;
        for (var i = 0; i < 2 * length; i++)       // twice round, so that the ends meet
            line[i % length] = smooth += follow * (raw[i % length] - raw[(i + length - pick) % length] - smooth);
        var mean = line.Average();
        for (var i = 0; i < length; i++)
            line[i] -= mean;
        return line;
    }
}
