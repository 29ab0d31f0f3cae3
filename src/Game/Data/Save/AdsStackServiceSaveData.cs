namespace Quendal.Data;

/// <summary>Where the player stands on the ladder of rewarded adverts.</summary>
internal sealed class AdsStackServiceSaveData : ISaveBlock<AdsStackServiceSaveData>
{
    public DateTime LastClaimDateTime { get; set; }

    /// <summary>-1 before the first claim of a row.</summary>
    public int LastClaimedRewardIndex { get; set; } = -1;

    public int StackIndex { get; set; }

    public void BinaryWrite(BinaryWriter writer)
    {
        writer.Write(LastClaimDateTime);
        writer.Write(LastClaimedRewardIndex);
        writer.Write(StackIndex);
    }

    public static AdsStackServiceSaveData BinaryRead(BinaryReader reader, int version) => new()
    {
        LastClaimDateTime = reader.ReadDate(),
        LastClaimedRewardIndex = reader.ReadInt32(),
        StackIndex = reader.ReadInt32(),
    };
}
