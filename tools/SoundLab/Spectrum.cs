/*
 * Turns samples into power per frequency for the pictures, the brightness figure and the masking
 * test. Slices cuts out overlapping windows, fades their edges and passes each through Transform,
 * which overwrites the one buffer they share. Bin i of a slice stands for i * Synth.Rate / size
 * hertz.
 */
using System.Numerics;

namespace SoundLab;

internal static class Spectrum
{
    /// <summary>The power of each frequency, in slices <paramref name="hop"/> samples apart.</summary>
    public static List<double[]> Slices(float[] samples, int size, int hop)
    {
        var slices = new List<double[]>();
        var window = new Complex[size];
        // The first window is centred on sample 0 and the last at or after the end, with zeros
        // outside the sound. With 1000 samples and a hop of 512 the centres are 0, 512 and 1024.
        for (var start = -size / 2; start < samples.Length - size / 2 + hop; start += hop)
        {
            for (var i = 0; i < size; i++)
                window[i] = start + i >= 0 && start + i < samples.Length ? samples[start + i] * (0.5 - 0.5 * Math.Cos(Math.Tau * i / size)) : 0;
            Transform(window);
            // For real samples the upper half mirrors the lower, so only the lower is kept.
            slices.Add([.. window.Take(size / 2).Select(c => (c.Real * c.Real + c.Imaginary * c.Imaginary) / size / size)]);
        }
        return slices;
    }

    /// <summary>The pitch around which a sound's power lies.</summary>
    public static double Brightness(Samples sound)
    {
        // Averages the logarithm of frequency weighted by power, so equal power at 100 and 400 Hz
        // gives 200 Hz, not 250. Bin 0 is left out because its logarithm is infinite.
        double power = 0, weighted = 0;
        foreach (var slice in Slices(SoundCheck.Channel(sound, 0), 2048, 1024))
            for (var i = 1; i < slice.Length; i++)
            {
                power += slice[i];
                weighted += slice[i] * Math.Log2(i * Synth.Rate / 2048.0);
            }
        return Math.Pow(2, weighted / power);
    }

    /// <summary>The fast Fourier transform, in place; the length is a power of two.</summary>
    private static void Transform(Complex[] x)
    {
        // Puts the elements in bit-reversed order, which the passes below need. j counts up with
        // its carry running down from the top bit: for length 8 it goes 4, 2, 6. Swapping only
        // when i < j keeps a pair from being swapped back.
        for (int i = 1, j = 0; i < x.Length; i++)
        {
            var bit = x.Length >> 1;
            for (; (j & bit) != 0; bit >>= 1)
                j ^= bit;
            j ^= bit;
            if (i < j)
                (x[i], x[j]) = (x[j], x[i]);
        }
        // Each pass joins neighbouring transforms of half the length, so shorter lengths must be
        // finished first.
        for (var length = 2; length <= x.Length; length <<= 1)
            for (var k = 0; k < length / 2; k++)
            {
                var turn = Complex.FromPolarCoordinates(1, -Math.Tau * k / length);
                for (var i = k; i < x.Length; i += length)
                {
                    var other = x[i + length / 2] * turn;
                    (x[i], x[i + length / 2]) = (x[i] + other, x[i] - other);
                }
            }
    }
}
