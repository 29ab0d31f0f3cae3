using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>Makes square textures whose pixels blend into each other where they are drawn larger or smaller.</summary>
internal static unsafe class SmoothTexture
{
    private const int Linear = 0x2601, Smaller = 0x2801, Larger = 0x2800;

    /// <summary>It is filled later.</summary>
    public static uint Load(int side, PixelFormat format)
    {
        var texture = Rlgl.LoadTexture(null, side, side, format, 1);
        Rlgl.TextureParameters(texture, Smaller, Linear);
        Rlgl.TextureParameters(texture, Larger, Linear);
        return texture;
    }
}
