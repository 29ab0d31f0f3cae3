using System.Runtime.InteropServices;

namespace Quendal.Engine.Synthesis;

/// <summary>Puts numbers one after the other, each in as many bits as it needs.</summary>
/// <param name="most">As many bits as there may be.</param>
internal sealed class BitWriter(long most) : IDisposable
{
    /// <summary>A number is written, and read, with all bytes that it may touch.</summary>
    private const int Beyond = sizeof(uint);

    private readonly SampleBuffer _memory = new((int)(most / 32) + 2 * Beyond);

    /// <summary>In bits.</summary>
    public int Length { get; private set; }

    private Span<byte> Bytes => MemoryMarshal.AsBytes(_memory.Span);

    /// <param name="width">At most 24 bits, the value's highest among them.</param>
    public void Add(uint value, int width)
    {
        var place = Bytes.Slice(Length >> 3, sizeof(uint));
        MemoryMarshal.Write(place, MemoryMarshal.Read<uint>(place) | value << (Length & 7));
        Length += width;
    }

    public byte[] ToArray() => Bytes[..((Length >> 3) + Beyond)].ToArray();

    public void Dispose() => _memory.Dispose();
}
