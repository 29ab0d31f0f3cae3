using System.Buffers;

namespace Quendal.Engine;

/// <summary>Memory from the shared pool, for something of which many instances exist and few are in use at a time.</summary>
internal struct RentedArray<T>() where T : unmanaged
{
    /// <summary>At least as long as was reserved; what was not written is arbitrary.</summary>
    public T[] Items { get; private set; } = [];

    /// <summary>Keeps the items that it has.</summary>
    public void Reserve(int length)
    {
        if (length <= Items.Length)
            return;
        var larger = ArrayPool<T>.Shared.Rent(length);
        Items.CopyTo(larger, 0);
        Return();
        Items = larger;
    }

    public void Return()
    {
        ArrayPool<T>.Shared.Return(Items);
        Items = [];
    }
}
