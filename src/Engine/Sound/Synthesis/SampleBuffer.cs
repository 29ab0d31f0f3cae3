using System.Runtime.InteropServices;

namespace Quendal.Engine.Synthesis;

/// <summary>
/// Samples in native memory. A song passes through hundreds of megabytes of them within a second, too much to leave to the garbage collector.
/// </summary>
internal sealed unsafe class SampleBuffer : IDisposable
{
    private readonly SampleBlock? _block;
    private float* _samples;

    public SampleBuffer(int length)
    {
        Length = length;
        if (length > SampleBlock.LongestShare)
        {
            _samples = (float*)NativeMemory.AllocZeroed((nuint)length, sizeof(float));
            return;
        }
        _block = SampleBlock.Take(length, out _samples);
        Span.Clear();
    }

    ~SampleBuffer() => Free();

    public int Length { get; }

    public Span<float> Span => new(_samples, Length);

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    private void Free()
    {
        if (_samples is null)
            return;
        if (_block is null)
            NativeMemory.Free(_samples);
        else
            _block.GiveBack();
        _samples = null;
    }
}
