using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>
/// A texture that cameras draw into. It cannot be multisampled, so with anti-aliasing it has twice the pixels each way. Without, it has fewer than asked
/// for: still as many as a window of 1080 lines shows of it.
/// </summary>
internal sealed class RenderTarget
{
    private readonly int _window = Window.Number;

    private RenderTarget(Texture texture, float finer)
    {
        Loaded = Raylib.LoadRenderTexture((int)(texture.Width * finer), (int)(texture.Height * finer));
        Raylib.SetTextureFilter(Loaded.Texture, TextureFilter.Bilinear);
    }

    ~RenderTarget()
    {
        var texture = Loaded;
        Leftovers.Add(_window, () => Raylib.UnloadRenderTexture(texture));
    }

    public RenderTexture2D Loaded { get; }

    public uint Frame => Loaded.Id;

    public static RenderTarget Of(Texture texture)
    {
        if (texture.Loaded is RenderTarget known && known._window == Window.Number)
            return known;
        var target = new RenderTarget(texture, GraphicsSettings.Of(Host.Level).Samples > 1 ? 2 : 0.75f);
        texture.Loaded = target;
        return target;
    }
}
