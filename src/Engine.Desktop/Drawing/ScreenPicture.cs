using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>Saves a screenshot of the window.</summary>
internal static class ScreenPicture
{
    private const int ReadBuffer = 0x8CA8, DrawBuffer = 0x8CA9, ColourBits = 0x4000;

    /// <summary>Call after drawing, before the buffers are swapped.</summary>
    public static void Save(string path, int width, int height)
    {
        Rlgl.DrawRenderBatchActive();
        // a window with several samples for each pixel has to be resolved first
        var copy = Raylib.LoadRenderTexture(width, height);
        Rlgl.BindFramebuffer(ReadBuffer, 0);
        Rlgl.BindFramebuffer(DrawBuffer, copy.Id);
        ShadowMap.Blit(0, 0, width, height, 0, 0, width, height, ColourBits);
        Rlgl.DisableFramebuffer();
        var image = Raylib.LoadImageFromTexture(copy.Texture);
        Raylib.ImageFlipVertical(ref image);
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        Raylib.ExportImage(image, path);
        Raylib.UnloadImage(image);
        Raylib.UnloadRenderTexture(copy);
    }
}
