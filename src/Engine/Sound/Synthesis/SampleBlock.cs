using System.Runtime.InteropServices;

namespace Quendal.Engine.Synthesis;

/// <summary>
/// Memory that short buffers share while a sound is being made. It goes back to the system with the last of them; the heap that an allocator has for each
/// thread would keep it, tens of megabytes on all cores together.
/// </summary>
internal sealed unsafe class SampleBlock
{
    /// <summary>In samples. A longer buffer has memory of its own.</summary>
    public const int LongestShare = Length / 2;

    private const int Length = 256 * 1024;

    private static readonly Lock Gate = new();
    private static readonly Stack<SampleBlock> Idle = [];
    private static SampleBlock? _open;
    private static int _buffers;

    private readonly float* _samples = (float*)NativeMemory.Alloc(Length, sizeof(float));
    private int _taken, _living;

    /// <summary>Room for a buffer, not yet cleared. Give it back to the block.</summary>
    public static SampleBlock Take(int length, out float* samples)
    {
        lock (Gate)
        {
            if (_open is null || _open._taken + length > Length)
                _open = Idle.TryPop(out var idle) ? idle : new SampleBlock();
            samples = _open._samples + _open._taken;
            _open._taken += length;
            _open._living++;
            _buffers++;
            return _open;
        }
    }

    public void GiveBack()
    {
        lock (Gate)
        {
            if (--_living == 0)
            {
                _taken = 0;
                if (this != _open)
                    Idle.Push(this);
            }
            if (--_buffers == 0)
                FreeAll();
        }
    }

    private static void FreeAll()
    {
        NativeMemory.Free(_open!._samples);
        _open = null;
        while (Idle.TryPop(out var idle))
            NativeMemory.Free(idle._samples);
    }
}
