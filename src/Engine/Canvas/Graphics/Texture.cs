using System.Numerics;

namespace Quendal.Engine;

/// <summary>A picture that the game makes while it runs, like the view of a camera. Whoever draws keeps the pixels.</summary>
public sealed class Texture(string name, int width, int height)
{
    public string Name => name;

    public int Width => width;

    public int Height => height;

    internal Vector2 Size => new(width, height);
}
