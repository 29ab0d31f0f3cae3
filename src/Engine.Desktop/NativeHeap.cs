using System.Runtime.InteropServices;

namespace Quendal.Engine.Desktop;

/// <summary>
/// The memory that no garbage collector sees: the driver's, the compiler's, the painter's. Linux's usual C library keeps what is freed unless it is told
/// otherwise; other systems neither do so nor have these functions.
/// </summary>
internal static partial class NativeHeap
{
    private const int TrimThreshold = -1, MapThreshold = -3, MostHeaps = -8;
    private const int LargeBlock = 256 * 1024, KeptFree = 16 * 1024 * 1024, Heaps = 2;

    private static readonly bool Hoards =
        OperatingSystem.IsLinux() && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out _);

    /// <summary>Call it first of all: each thread that allocates earlier has a heap of its own by then, and keeps it.</summary>
    public static void Limit()
    {
        if (!Hoards)
            return;

        // large blocks, like those that a song is made in, go back the moment they are freed
        SetOption(MapThreshold, LargeBlock);

        // a driver that draws in software takes and frees megabytes in every frame; to ask the system for them each time costs a quarter of the frame
        SetOption(TrimThreshold, KeptFree);

        // a heap for each thread of the driver and of the compiler would hold a tenth more memory, most of it free
        SetOption(MostHeaps, Heaps);
    }

    /// <summary>Gives back what is free now.</summary>
    public static void Trim()
    {
        if (Hoards)
            Trim(0);
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint keep);
}
