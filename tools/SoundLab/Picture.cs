/*
 * Draws sounds side by side into one PNG, each with its wave form over its spectrogram. Save fixes
 * one column width for all and Draw fills a column from the left channel, taking the frequencies
 * from Spectrum. Each sound is stretched over its whole column and coloured against its own
 * strongest frequency, so neither time nor level can be compared between columns.
 */
using SkiaSharp;

namespace SoundLab;

/// <summary>Wave form above, spectrogram from 50 Hz to 18 kHz below; a column for each variation. Lines stand at 100 Hz, 1 kHz and 10 kHz.</summary>
internal static class Picture
{
    private const int WaveHeight = 60, SpectrumHeight = 300, Gap = 8;
    private const double Lowest = 50, Octaves = 8.5, Depth = 70;

    public static void Save(string path, params Samples[] sounds)
    {
        var longest = sounds.Max(s => s.Frames);
        // One pixel for 100 frames, but at least 200, and the columns share 1500 pixels: 48000
        // frames give 480 alone and 375 with four variations. The upper limit wins, so eight
        // sounds get 187 each.
        var width = Math.Min(Math.Max(200, longest / 100), 1500 / sounds.Length);
        using var bitmap = new SKBitmap(sounds.Length * (width + Gap) + Gap, WaveHeight + SpectrumHeight + 3 * Gap);
        bitmap.Erase(new SKColor(28, 26, 36));
        for (var i = 0; i < sounds.Length; i++)
            Draw(bitmap, SoundCheck.Channel(sounds[i], 0), Gap + i * (width + Gap), width);
        using var file = File.Create(path);
        bitmap.Encode(file, SKEncodedImageFormat.Png, 90);
    }

    private static void Draw(SKBitmap bitmap, float[] samples, int left, int width)
    {
        // Short sounds get a short window, which shows better when something happens; longer ones
        // get finer steps of frequency instead.
        var size = samples.Length < 6000 ? 512 : 2048;
        var slices = Spectrum.Slices(samples, size, Math.Max(16, samples.Length / width));
        var top = slices.Max(s => s.Max());
        var peak = Signal.Peak(samples);
        for (var x = 0; x < width; x++)
        {
            // Multiplied as long, because a pixel times the sample count of a song can exceed an
            // int.
            var from = (int)((long)x * samples.Length / width);
            // At least one sample, so that the span is not empty when there are fewer samples than
            // pixels.
            var to = Math.Max(from + 1, (int)((long)(x + 1) * samples.Length / width));
            var high = (int)(Signal.Peak(samples.AsSpan(from, to - from)) / peak * WaveHeight / 2);
            for (var y = WaveHeight / 2 - high; y <= WaveHeight / 2 + high; y++)
                bitmap.SetPixel(left + x, Gap + y, new SKColor(120, 220, 255));

            var slice = slices[Math.Min(slices.Count - 1, x * slices.Count / width)];
            // Decibels below the strongest bin become 0 to 1: 0 dB gives 1, -35 dB gives 0.5, -70
            // dB and less give 0. The tiny addend keeps the logarithm finite for an empty bin.
            for (var y = 0; y < SpectrumHeight; y++)
                bitmap.SetPixel(left + x, WaveHeight + 2 * Gap + y, Heat(1 + 10 * Math.Log10(Power(slice, size, y) / top + 1e-12) / Depth));
        }
        foreach (var hertz in new[] { 100, 1000, 10000 })
            for (var x = 0; x < width; x += 4)
                bitmap.SetPixel(left + x, WaveHeight + 2 * Gap + (int)(SpectrumHeight * (1 - Math.Log2(hertz / Lowest) / Octaves)), SKColors.White);
    }

    /// <summary>The strongest frequency within the height of one pixel.</summary>
    private static double Power(double[] slice, int size, int y)
    {
        // Rows count from the bottom here: row 0 is 50 Hz and row 300 about 18100 Hz, with equal
        // octaves taking equal heights.
        double Bin(int row) => Lowest * Math.Pow(2, Octaves * row / SpectrumHeight) * size / Synth.Rate;
        var from = Math.Min((int)Bin(SpectrumHeight - 1 - y), slice.Length - 1);
        // Never below from, so the range holds at least one bin. Low rows share a bin, while high
        // rows span many and keep the strongest, so a narrow tone does not vanish.
        var to = Math.Clamp((int)Bin(SpectrumHeight - y), from, slice.Length - 1);
        return slice[from..(to + 1)].Max();
    }

    /// <summary>
    /// Blue comes first, red joins above about 0.21 and green above 0.52; blue fades from 0.5 and
    /// returns after 0.75, so that 1 is white.
    /// </summary>
    private static SKColor Heat(double value)
    {
        value = Math.Clamp(value, 0, 1);
        static byte Part(double v) => (byte)(255 * Math.Clamp(v, 0, 1));
        return new SKColor(
            Part(value * 2.6 - 0.55), Part(value * 2.4 - 1.25), Part(value < 0.5 ? value * 1.3 : 1.3 - value * 1.3 + Math.Max(0, value - 0.75) * 4));
    }
}
