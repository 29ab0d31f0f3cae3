namespace Quendal.Engine.Desktop;

/// <summary>
/// Gives memory back to the system after a change of scene, while the screen is covered. Otherwise the garbage collector would keep the rooms of many runs, and
/// with them their meshes on the graphics card.
/// </summary>
internal sealed class Housekeeping
{
    /// <summary>A scene that lasted fewer seconds, as those of the start do, leaves too little behind to be worth the pause.</summary>
    private const float ShortScene = 5;

    private Scene _scene = Scenes.Current;
    private double _since;
    private int _openings, _closings;
    private bool _isDue, _isStarting;

    public void AfterFrame()
    {
        if (_isDue)
            Collect();
        else if (_openings != Cover.Openings)
            Settle();
        else if (_closings != Cover.Closings)
            MakeRoom();
        _isStarting |= _isDue;
        (_openings, _closings) = (Cover.Openings, Cover.Closings);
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

    /// <summary>What the fight has left would otherwise be collected while the next room is built, and players wait for that.</summary>
    private static void MakeRoom() => GC.Collect(0);

    private static void Collect()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        GC.WaitForPendingFinalizers();
        Leftovers.Clear();
        NativeHeap.Trim();
    }
}
