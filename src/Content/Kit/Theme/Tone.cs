namespace Quendal.Content;

/// <summary>A colour with its shade: the upper and the lower end of a gradient.</summary>
internal readonly record struct Tone(Color Upper, Color Lower)
{
    public bool IsPlain => Upper == Lower;

    public static implicit operator Tone(Color plain) => new(plain, plain);

    public static implicit operator Tone(string plain) => (Color)plain;

    public static implicit operator Tone((string Upper, string Lower) pair) => new(pair.Upper, pair.Lower);

    public Tone Fade(float share) => new(Upper.Fade(share), Lower.Fade(share));

    /// <summary>Darker for a <paramref name="share"/> below 1.</summary>
    public Tone Dim(float share) => new(Upper.Dim(share), Lower.Dim(share));

    public Tone Mix(Color other, float share) => new(Upper.Mix(other, share), Lower.Mix(other, share));
}
