namespace Quendal.Engine;

/// <summary>How the colours of a graphic reach the screen.</summary>
public sealed class CanvasMaterial(string name)
{
    /// <summary>Without colour: what cannot be had now.</summary>
    public static readonly CanvasMaterial Grey = new("Grey");

    /// <summary>Adds its light to what lies behind.</summary>
    public static readonly CanvasMaterial Glow = new("Glow");

    public string Name => name;

    public override string ToString() => name;
}
