using System.Runtime.CompilerServices;
using Quendal.Content;

namespace Game.Tests;

/// <summary>The grounds of the last rooms stay in memory from test to test: half of a short test's time would go into building the same ones again.</summary>
internal static class KeptGrounds
{
    /// <summary>Each takes about a megabyte.</summary>
    private const int Most = 150;

    private static readonly Queue<RoomPiece> Kept = [];

    [ModuleInitializer]
    internal static void Keep() => PlannedChunk.Built = static ground =>
    {
        Kept.Enqueue(ground);
        if (Kept.Count > Most)
            Kept.Dequeue();
    };
}
