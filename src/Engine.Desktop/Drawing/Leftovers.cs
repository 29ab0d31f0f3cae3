using System.Collections.Concurrent;

namespace Quendal.Engine.Desktop;

/// <summary>
/// What lies on the graphics card for things that nobody knows any more, as the walls of rooms left behind. The garbage collector tells of them on its own
/// thread; they are given back here, on the one that draws.
/// </summary>
internal static class Leftovers
{
    private static readonly ConcurrentQueue<(int Window, Action GiveBack)> Waiting = [];

    public static void Add(int window, Action giveBack) => Waiting.Enqueue((window, giveBack));

    public static void Clear()
    {
        while (Waiting.TryDequeue(out var thing))
            if (thing.Window == Window.Number)
                thing.GiveBack();
    }
}
