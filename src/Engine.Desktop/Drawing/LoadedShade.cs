using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>A room's soft floor darkness on the graphics card.</summary>
internal static unsafe class LoadedShade
{
    private const int Linear = 0x2601, Smaller = 0x2801, Larger = 0x2800, WrapX = 0x2802, WrapY = 0x2803, Clamp = 0x812F;

    public static uint Of(GroundShade shade)
    {
        if (shade.Loaded is uint known)
            return known;
        uint texture;
        fixed (byte* light = shade.Light)
            texture = Rlgl.LoadTexture(light, GroundShade.Side, GroundShade.Side, PixelFormat.UncompressedGrayscale, 1);
        Rlgl.TextureParameters(texture, Smaller, Linear);
        Rlgl.TextureParameters(texture, Larger, Linear);
        Rlgl.TextureParameters(texture, WrapX, Clamp);
        Rlgl.TextureParameters(texture, WrapY, Clamp);
        shade.Loaded = texture;
        return texture;
    }
}
