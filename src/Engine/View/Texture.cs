namespace Quendal.Engine;

/// <summary>A picture that a camera draws into and an interface image shows: the live figure in a panel.</summary>
public sealed class Texture(int width, int height)
{
    public int Width { get; } = width;

    public int Height { get; } = height;

    internal object? Loaded { get; set; }
}
