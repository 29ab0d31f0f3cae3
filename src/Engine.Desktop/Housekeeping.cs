using System.Runtime.InteropServices;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Gives memory back to the system after a change of scene, while the screen is covered. Otherwise the garbage collector would keep the rooms of many runs, and
/// with them their meshes on the graphics card.
/// </summary>
internal sealed partial class Housekeeping
{
    /// <summary>A scene that lasted fewer seconds, as those of the start do, leaves too little behind to be worth the pause.</summary>
    private const float ShortScene = 5;

    private const int TrimThreshold = -1, MapThreshold = -3, MostHeaps = -8;
    private const int LargeBlock = 256 * 1024, KeptFree = 16 * 1024 * 1024, Heaps = 2;

    /// <summary>Linux's usual C library keeps what is freed unless it is told otherwise; other systems neither do so nor have these functions.</summary>
    private static readonly bool HeapHoards =
        OperatingSystem.IsLinux() && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out _);

    private Scene _scene = Scenes.Current;
    private double _since;
    private int _openings;
    private bool _isDue, _isStarting;

    public Housekeeping()
    {
        if (!HeapHoards)
            return;

        // large blocks, like those that a song is made in, go back the moment they are freed
        SetHeapOption(MapThreshold, LargeBlock);

        // a driver that draws in software takes and frees megabytes in every frame; to ask the system for them each time costs a quarter of the frame
        SetHeapOption(TrimThreshold, KeptFree);

        // a heap for each of the driver's threads would hold a tenth more memory, most of it free
        SetHeapOption(MostHeaps, Heaps);
    }

    public void AfterFrame()
    {
        if (_isDue)
            Collect();
        else if (_openings != Cover.Openings)
            Settle();
        _isStarting |= _isDue;
        _openings = Cover.Openings;
        _isDue = _scene != Scenes.Current && Clock.RealTime - _since >= ShortScene;
        if (_scene != Scenes.Current)
            (_scene, _since) = (Scenes.Current, Clock.RealTime);
    }

    /// <summary>The first collection after a room is built takes two frames' time, later ones a tenth of that: it is made behind the cover.</summary>
    private void Settle()
    {
        Stage.Prepare();
        if (_isStarting)
        {
            // the start of a scene leaves nearly as much behind as the last scene did
            Collect();
            _isStarting = false;
            return;
        }
        GC.Collect(1);
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized);
    }

    private static void Collect()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        GC.WaitForPendingFinalizers();
        Leftovers.Clear();
        if (HeapHoards)
            TrimHeap(0);
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetHeapOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int TrimHeap(nuint keep);
}
