/*
 * Writes a sound as an uncompressed 16-bit wave file: a header of 44 bytes, then the samples with
 * their channels interleaved.
 */
using System.Runtime.InteropServices;

namespace SoundLab;

internal static class WaveFile
{
    public static void Write(string path, Samples sound)
    {
        var data = MemoryMarshal.AsBytes(sound.ToArray().AsSpan());
        using var file = new BinaryWriter(File.Create(path));
        file.Write("RIFF"u8);
        // Counts what follows this field: 36 more bytes of header and the data.
        file.Write(36 + data.Length);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)sound.Channels);
        file.Write(Synth.Rate);
        // Bytes per second, then bytes per frame, which is 4 for stereo.
        file.Write(Synth.Rate * sound.Channels * 2);
        file.Write((short)(sound.Channels * 2));
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(data.Length);
        file.Write(data);
    }
}
