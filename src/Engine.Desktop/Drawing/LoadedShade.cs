using System.Numerics;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>The floor's ambient shade as a texture on the graphics card.</summary>
internal sealed unsafe class LoadedShade : IDisposable
{
    private const int WrapX = 0x2802, WrapY = 0x2803, Clamp = 0x812F;

    private readonly GroundShade _shade = new();

    public LoadedShade()
    {
        // without a graphics card, to blend bytes takes half as long again
        Texture = SmoothTexture.Load(GroundShade.Side, PixelFormat.UncompressedR32);
        Rlgl.TextureParameters(Texture, WrapX, Clamp);
        Rlgl.TextureParameters(Texture, WrapY, Clamp);
    }

    public uint Texture { get; }

    /// <summary>Its corner in the world and 1 / its size.</summary>
    public Vector4 Rectangle { get; private set; }

    public void Update()
    {
        if (!_shade.Update())
            return;
        fixed (float* light = _shade.Light)
            Rlgl.UpdateTexture(Texture, 0, 0, GroundShade.Side, GroundShade.Side, PixelFormat.UncompressedR32, light);
        Rectangle = new Vector4(_shade.Min, 1 / _shade.Size.X, 1 / _shade.Size.Y);
    }

    public void Dispose() => Rlgl.UnloadTexture(Texture);
}
