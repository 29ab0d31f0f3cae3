using System.Numerics;

namespace Quendal.Engine.Synthesis;

/// <summary>
/// A sound ready to be played: 16-bit samples, <see cref="Synth.Rate"/> frames a second. They are packed without loss into about a third of their memory: of
/// each sample only the distance is kept from where the two before it point, without the low bits that none of them uses.
/// </summary>
internal sealed class Samples
{
    /// <summary>How long the buffer has to be that <see cref="Read"/> unpacks into.</summary>
    public const int Room = 4 * Block;

    /// <summary>So many frames are unpacked at once.</summary>
    private const int Block = Mixer.Block;

    /// <summary>So many samples have one width in bits.</summary>
    private const int Group = 32;

    private readonly byte[] _bits;

    /// <summary>Low bits that are zero throughout.</summary>
    private readonly int _unused;

    /// <summary>Where each block begins, one channel after the other.</summary>
    private readonly int[] _starts;

    /// <param name="data">Left and right in turn where there are two channels.</param>
    public Samples(ReadOnlySpan<short> data, int channels)
    {
        (Channels, Frames) = (channels, data.Length / channels);
        var used = 0;
        foreach (var sample in data)
            used |= (ushort)sample;
        _unused = used == 0 ? 0 : BitOperations.TrailingZeroCount(used);
        _starts = new int[(Frames + Block - 1) / Block * channels];
        using var bits = new BitWriter(Frames * channels * 17L + _starts.Length * 100L);
        for (var i = 0; i < _starts.Length; i++)
        {
            _starts[i] = bits.Length;
            Pack(data, i / channels * Block, i % channels, bits);
        }
        _bits = bits.ToArray();
    }

    public int Channels { get; }

    public int Frames { get; }

    public static short Round(float sample) => (short)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue);

    /// <summary>Unpacks at most <see cref="Mixer.Block"/> frames, from any one on.</summary>
    public ReadOnlySpan<short> Read(int frame, int count, Span<short> room)
    {
        var first = frame / Block;
        for (var block = first; block * Block < frame + count; block++)
            for (var channel = 0; channel < Channels; channel++)
                Unpack(block, channel, room[((block - first) * Block * Channels)..]);
        return room.Slice((frame - first * Block) * Channels, count * Channels);
    }

    public short[] ToArray()
    {
        var all = new short[Frames * Channels];
        Span<short> room = stackalloc short[Room];
        for (var at = 0; at < Frames; at += Block)
            Read(at, Math.Min(Block, Frames - at), room).CopyTo(all.AsSpan(at * Channels));
        return all;
    }

    private void Pack(ReadOnlySpan<short> data, int start, int channel, BitWriter bits)
    {
        var last = start == 0 ? 0 : data[(start - 1) * Channels + channel] >> _unused;
        var before = start == 0 ? 0 : data[(start - 2) * Channels + channel] >> _unused;
        bits.Add((ushort)last, 16);
        bits.Add((ushort)before, 16);
        Span<uint> still = stackalloc uint[Group], level = stackalloc uint[Group], steady = stackalloc uint[Group];
        for (var end = Math.Min(start + Block, Frames); start < end; start += Group)
        {
            var count = Math.Min(Group, end - start);
            uint mostStill = 0, mostLevel = 0, mostSteady = 0;
            for (var i = 0; i < count; i++)
            {
                var sample = data[(start + i) * Channels + channel] >> _unused;
                mostStill |= still[i] = Fold(sample);
                mostLevel |= level[i] = Fold(sample - last);
                mostSteady |= steady[i] = Fold(sample - 2 * last + before);
                (last, before) = (sample, last);
            }
            var least = Math.Min(mostStill, Math.Min(mostLevel, mostSteady));
            var (course, width) = (least == mostSteady ? 2 : least == mostLevel ? 1 : 0, 32 - BitOperations.LeadingZeroCount(least));
            bits.Add((uint)course, 2);
            bits.Add((uint)width, 5);
            foreach (var distance in (course == 2 ? steady : course == 1 ? level : still)[..count])
                bits.Add(distance, width);
        }
    }

    private void Unpack(int block, int channel, Span<short> into)
    {
        var at = _starts[block * Channels + channel];
        int last = (short)Take(ref at, 16), before = (short)Take(ref at, 16);
        var end = Math.Min(Block, Frames - block * Block) * Channels;
        for (var i = channel; i < end;)
        {
            var (course, width) = ((int)Take(ref at, 2), (int)Take(ref at, 5));
            for (var groupEnd = Math.Min(end, i + Group * Channels); i < groupEnd; i += Channels)
            {
                var distance = Take(ref at, width);
                var sample = course * last - course / 2 * before + ((int)(distance >> 1) ^ -(int)(distance & 1));
                (last, before) = (sample, last);
                into[i] = (short)(sample << _unused);
            }
        }
    }

    /// <summary>Makes small numbers of both signs small positive ones.</summary>
    private static uint Fold(int distance) => (uint)(distance << 1 ^ distance >> 31);

    private uint Take(ref int at, int width)
    {
        var value = BitConverter.ToUInt32(_bits, at >> 3) >> (at & 7) & (1u << width) - 1;
        at += width;
        return value;
    }
}
