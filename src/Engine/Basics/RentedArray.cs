using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// Memory for something of which many instances exist and few are in use at a time, as particles. What is given back stays ready: the runtime's own pool lets
/// it go at each change of scene, and the next fight would make it anew. For the game's own thread only.
/// </summary>
internal struct RentedArray<T>() where T : unmanaged
{
    private const int Least = 16, LongestKept = 64 * 1024;

    /// <summary>By the power of two that is their length.</summary>
    private static readonly Stack<T[]>[] Ready = [.. Enumerable.Range(0, 1 + BitOperations.Log2(LongestKept)).Select(_ => new Stack<T[]>())];

    /// <summary>At least as long as was reserved; what was not written is arbitrary.</summary>
    public T[] Items { get; private set; } = [];

    /// <summary>Keeps the items that it has.</summary>
    public void Reserve(int length)
    {
        if (length <= Items.Length)
            return;
        var size = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(length, Least));
        var larger = size <= LongestKept && Ready[BitOperations.Log2((uint)size)].TryPop(out var ready) ? ready : new T[size];
        Items.CopyTo(larger, 0);
        Return();
        Items = larger;
    }

    public void Return()
    {
        if (Items.Length is > 0 and <= LongestKept)
            Ready[BitOperations.Log2((uint)Items.Length)].Push(Items);
        Items = [];
    }
}
