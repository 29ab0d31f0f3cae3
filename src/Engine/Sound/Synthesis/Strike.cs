namespace Quendal.Engine.Synthesis;

/// <summary>A source that has been struck once; <paramref name="At"/> counts samples. Whoever has mixed it disposes of it.</summary>
internal readonly record struct Strike(SampleBuffer Sound, int At, double Gain, double Pan) : IDisposable
{
    public int End => At + Sound.Length;

    public void Dispose() => Sound.Dispose();
}
