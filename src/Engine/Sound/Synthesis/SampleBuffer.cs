using System.Runtime.InteropServices;

namespace Quendal.Engine.Synthesis;

/// <summary>
/// Samples in native memory. A song passes through hundreds of megabytes of them within a second, too much to leave to the garbage collector.
/// </summary>
internal sealed unsafe class SampleBuffer(int length) : IDisposable
{
    private float* _samples = (float*)NativeMemory.AllocZeroed((nuint)length, sizeof(float));

    ~SampleBuffer() => NativeMemory.Free(_samples);

    public int Length => length;

    public Span<float> Span => new(_samples, length);

    public void Dispose()
    {
        NativeMemory.Free(_samples);
        _samples = null;
        GC.SuppressFinalize(this);
    }
}
