namespace Quendal.Engine.Synthesis;

/// <summary>Loudness as broadcasters measure it (ITU-R BS.1770), in LUFS.</summary>
internal static class Loudness
{
    private const int Bins = 100; // bins per second

    /// <summary>The loudness of the loudest <paramref name="window"/> seconds.</summary>
    public static double Of(ReadOnlySpan<float> left, ReadOnlySpan<float> right, double window)
    {
        var power = new double[left.Length * Bins / Synth.Rate + 1];
        AddPower(left, power);
        AddPower(right, power);

        var span = Math.Clamp((int)(window * Bins), 1, power.Length);
        var sum = power.Take(span).Sum();
        var most = sum;
        for (var i = span; i < power.Length; i++)
            most = Math.Max(most, sum += power[i] - power[i - span]);
        return 10 * Math.Log10(most / Math.Max(span, window * Bins) * Bins / Synth.Rate + 1e-12) - 0.691;
    }

    private static void AddPower(ReadOnlySpan<float> channel, double[] power)
    {
        double shelf1 = 0, shelf2 = 0, pass1 = 0, pass2 = 0;
        for (var i = 0; i < channel.Length; i++)
        {
            var shelf = channel[i] + 1.6636551132560204 * shelf1 - 0.7125954280732254 * shelf2; // K-weighting, first stage: a high shelf that models the head
            var heard = 1.5308412300503478 * shelf - 2.6509799951547297 * shelf1 + 1.1690790799215869 * shelf2;
            (shelf2, shelf1) = (shelf1, shelf);
            var pass = heard + 1.9891696736297957 * pass1 - 0.9891990357870394 * pass2; // second stage: a high pass, since deep bass counts little
            heard = pass - 2 * pass1 + pass2;
            (pass2, pass1) = (pass1, pass);
            power[(int)((long)i * Bins / Synth.Rate)] += heard * heard;
        }
    }
}
