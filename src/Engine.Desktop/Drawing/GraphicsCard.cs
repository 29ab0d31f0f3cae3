using System.Runtime.InteropServices;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>Identifies the graphics card, and chooses the graphics level that suits it.</summary>
internal static unsafe class GraphicsCard
{
    private const int Renderer = 0x1F01, ColourDepthAndStencil = 0x4500;

    private static readonly string[] Libraries = ["libGL.so.1", "opengl32.dll", "/System/Library/Frameworks/OpenGL.framework/OpenGL"];

    // software renderers, then integrated graphics
    private static readonly string[] Slow = ["llvmpipe", "softpipe", "swrast", "software", "swiftshader", "gdi generic", "basic render"];
    private static readonly string[] Modest = ["intel", "mali", "adreno 5", "videocore", "vega 3", "vega 8"];
    private static readonly string[] Fast = ["geforce", "quadro", "rtx", "radeon rx", "radeon pro", "apple m", "arc a", "arc b"];

    private static delegate* unmanaged<void> _flush;
    private static delegate* unmanaged<int, void> _clear;

    /// <summary>Needs an open window.</summary>
    public static bool DrawsInSoftware => Is(Slow);

    /// <summary>An index into <see cref="Host.Levels"/>, and whether the name says enough to be sure of it. Needs an open window.</summary>
    public static (int Level, bool IsSure) SuitedLevel() => Is(Slow) ? (0, true) : Is(Fast) ? (2, true) : Is(Modest) ? (1, false) : (2, false);

    private static string Name()
    {
        var getString = (delegate* unmanaged<int, nint>)Find("glGetString");
        return getString is null ? "" : Marshal.PtrToStringUTF8(getString(Renderer)) ?? "";
    }

    /// <summary>Lets the driver begin with what it has been given so far, without waiting for it.</summary>
    public static void Flush()
    {
        if (_flush is null)
            _flush = (delegate* unmanaged<void>)Find("glFlush");
        if (_flush is not null)
            _flush();
    }

    /// <summary>
    /// Clears the window or frame. The stencil lies among the depth: where it has to stay, some drivers clear that pixel by pixel.
    /// </summary>
    public static void Clear()
    {
        if (_clear is null)
            _clear = (delegate* unmanaged<int, void>)Find("glClear");
        if (_clear is null)
            Rlgl.ClearScreenBuffers();
        else
            _clear(ColourDepthAndStencil);
    }

    private static bool Is(string[] kinds) => kinds.Any(kind => Name().Contains(kind, StringComparison.OrdinalIgnoreCase));

    /// <summary>A function of OpenGL that the binding lacks; 0 when the system does not have it.</summary>
    public static nint Find(string function)
    {
        foreach (var file in Libraries)
            if (NativeLibrary.TryLoad(file, out var library) && NativeLibrary.TryGetExport(library, function, out var entry))
                return entry;
        return 0;
    }
}
