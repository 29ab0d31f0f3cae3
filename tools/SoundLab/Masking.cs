namespace SoundLab;

/// <summary>Whether a sound can be told from all others that are heard with it.</summary>
internal static class Masking
{
    private const int Size = 2048, Hop = 512, Bands = 18, BandsNeeded = 3, SlicesNeeded = 4;

    /// <summary>Small loudspeakers play nothing below.</summary>
    private const double LowestHertz = 250;

    /// <summary>It can if for some 50 ms it is stronger than the others together in three bands of a third of an octave.</summary>
    public static bool IsCovered(float[] own, float[] others) => Slices(own).Zip(Slices(others))
        .Count(slice => slice.First.Zip(slice.Second).Count(band => band.First > band.Second) >= BandsNeeded) < SlicesNeeded;

    private static IEnumerable<double[]> Slices(float[] samples) => Spectrum.Slices(samples, Size, Hop).Select(slice =>
    {
        var bands = new double[Bands];
        for (var i = 1; i < slice.Length; i++)
            if (3 * Math.Log2(i * Synth.Rate / (double)Size / LowestHertz) is >= 0 and < Bands and var band)
                bands[(int)band] += slice[i];
        return bands;
    });
}
