using System.Collections.Concurrent;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Frees the GPU buffers of objects that were garbage collected, such as the walls of past rooms. Finalisers queue them on their own thread; they are freed
/// here, on the drawing thread.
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
