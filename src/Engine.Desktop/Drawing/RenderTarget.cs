using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>A texture that cameras draw into, on the graphics card.</summary>
internal sealed class RenderTarget
{
    private RenderTarget(Texture texture)
    {
        Loaded = Raylib.LoadRenderTexture(texture.Width, texture.Height);
        Raylib.SetTextureFilter(Loaded.Texture, TextureFilter.Bilinear);
    }

    public RenderTexture2D Loaded { get; }

    public uint Frame => Loaded.Id;

    public static RenderTarget Of(Texture texture)
    {
        if (texture.Loaded is RenderTarget known)
            return known;
        var target = new RenderTarget(texture);
        texture.Loaded = target;
        return target;
    }
}
