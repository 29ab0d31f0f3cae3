namespace Quendal.Engine.Synthesis;

/// <summary>What the synthesiser makes: interleaved samples between -1 and 1, <see cref="Synth.Rate"/> frames a second.</summary>
internal sealed record Samples(float[] Data, int Channels)
{
    public int Frames => Data.Length / Channels;

    public Pcm ToPcm() => new(Array.ConvertAll(Data, s => (short)MathF.Round(Math.Clamp(s, -1, 1) * short.MaxValue)), Channels);
}

/// <summary>A sound ready to be played, at half the memory.</summary>
internal sealed record Pcm(short[] Data, int Channels)
{
    public int Frames => Data.Length / Channels;
}
