namespace Quendal.Engine.Synthesis;

/// <summary>A sound ready to be played: interleaved 16-bit samples, <see cref="Synth.Rate"/> frames a second.</summary>
internal sealed record Samples(short[] Data, int Channels)
{
    public int Frames => Data.Length / Channels;

    public static short Round(float sample) => (short)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue);
}
