namespace Quendal.Engine.Synthesis;

/// <summary>A source that has been struck once; <paramref name="At"/> counts samples.</summary>
internal readonly record struct Strike(float[] Sound, int At, double Gain, double Pan)
{
    public int End => At + Sound.Length;
}
