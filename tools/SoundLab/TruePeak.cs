namespace SoundLab;

/// <summary>What a converter makes of samples: between two of them the wave may be higher than both.</summary>
internal static class TruePeak
{
    private const int Steps = 4, Reach = 12;

    /// <summary>In decibels.</summary>
    public static double Of(float[] samples)
    {
        var top = Signal.Peak(samples);
        for (var i = Reach; i < samples.Length - Reach; i++)
            if (Math.Max(Math.Abs(samples[i]), Math.Abs(samples[i + 1])) > top / 2)
                for (var step = 1; step < Steps; step++)
                    top = Math.Max(top, Math.Abs(Between(samples, i, step / (double)Steps)));
        return SoundCheck.Decibels(top);
    }

    private static float Between(float[] samples, int i, double place)
    {
        double sum = 0;
        for (var k = 1 - Reach; k <= Reach; k++)
        {
            var x = Math.PI * (place - k);
            sum += samples[i + k] * Math.Sin(x) / x * (0.5 + 0.5 * Math.Cos(x / Reach));
        }
        return (float)sum;
    }
}
