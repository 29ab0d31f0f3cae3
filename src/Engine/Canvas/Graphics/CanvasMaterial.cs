namespace Quendal.Engine;

/// <summary>How the colours of a graphic reach the screen.</summary>
public sealed class CanvasMaterial(string name)
{
    /// <summary>Greyscale, for what is not available.</summary>
    public static readonly CanvasMaterial Grey = new("Grey");

    /// <summary>Additive: adds its light to what lies behind.</summary>
    public static readonly CanvasMaterial Glow = new("Glow");

    public string Name => name;

    public override string ToString() => name;
}
