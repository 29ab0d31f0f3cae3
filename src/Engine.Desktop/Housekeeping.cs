using System.Runtime.InteropServices;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Gives memory back to the system after a change of scene, while the screen is covered. Left alone, the collector lets the rooms of many runs lie, and
/// with them their meshes on the graphics card.
/// </summary>
internal sealed partial class Housekeeping
{
    /// <summary>Bytes by which the heap must have grown for the pause to be worth it.</summary>
    private const long WorthIt = 32 << 20;

    private Scene scene = Scenes.Current;
    private long kept = WorthIt;

    public void AfterFrame()
    {
        if (scene == Scenes.Current)
            return;
        scene = Scenes.Current;
        if (GC.GetTotalMemory(forceFullCollection: false) < kept + WorthIt)
            return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        GC.WaitForPendingFinalizers();
        Leftovers.Clear();
        TrimNativeHeap();
        kept = GC.GetTotalMemory(forceFullCollection: false);
    }

    private static void TrimNativeHeap()
    {
        // not every C library has it
        if (OperatingSystem.IsLinux() && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out _))
            Trim(0);
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint keep);
}
