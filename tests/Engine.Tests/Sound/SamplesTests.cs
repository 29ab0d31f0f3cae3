/*
 * Checks that Samples gives back exactly the 16-bit values it was made from, whole through ToArray
 * and in pieces through Read. The data cycles through silence, a sine, full-scale jumps and noise,
 * 700 values each, with the generator seeded by the frame count so that a case repeats.
 */
using Quendal.Engine.Synthesis;

namespace Engine.Tests;

public class SamplesTests
{
    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(1, 256, 1)]
    [InlineData(2, 10_001, 1)]
    [InlineData(2, 10_001, 8)]
    public void What_is_packed_is_heard_unchanged_from_any_place_on(int channels, int frames, int step)
    {
        var (random, data) = (new Random(frames), new short[frames * channels]);
        for (var i = 0; i < data.Length; i++)
            data[i] = (i / 700 % 4) switch
            {
                0 => 0,
                1 => (short)(12_000 * MathF.Sin(i * 0.01f)),
                2 => i % 2 == 0 ? short.MinValue : short.MaxValue,
                _ => (short)random.Next(short.MinValue, short.MaxValue + 1),
            };
        // Leaves only multiples of step: with 8, 32767 becomes 32760 while -32768 stays.
        for (var i = 0; i < data.Length; i++)
            data[i] = (short)(data[i] / step * step);
        var sound = new Samples(data, channels);

        Assert.Equal(frames, sound.Frames);
        Assert.Equal(data, sound.ToArray());
        var room = new short[Samples.Room];
        // Skips a frame after each read, so no read starts where the last one ended.
        for (var (at, count) = (0, 0); at < frames; at += 1 + count)
        {
            count = Math.Min(random.Next(1, Mixer.Block + 1), frames - at);
            Assert.Equal(data.AsSpan(at * channels, count * channels), sound.Read(at, count, room));
        }
    }
}
