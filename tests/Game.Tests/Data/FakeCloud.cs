/*
 * Stands in for the cloud in tests: it counts synchronisations without calling onCompleted and
 * keeps the sync flag of each write.
 */
using Quendal.Data;

namespace Game.Tests.Data;

/// <summary>A cloud that remembers what it was asked.</summary>
internal sealed class FakeCloud : ICloudSave
{
    public List<bool> Saves { get; } = [];

    public int Syncs { get; private set; }

    public bool SyncAutomatically { get; set; } = true;

    public bool IsSyncing { get; set; }

    public Func<byte[], bool>? HandleUpdatedCloudData { get; set; }

    public void SetSaveGameStorage(SaveGameStorage storage) { }

    public void Synchronize(Action<bool>? onCompleted) => Syncs++;

    public void SetDataToCloudSave(byte[] data, DateTime created, bool sync, bool ignoreUser)
    {
        // The creation date follows the four-byte version in the block and must match the date
        // passed beside it.
        Assert.Equal(created.Ticks, BitConverter.ToInt64(data, 4));
        Saves.Add(sync);
    }
}
