namespace Quendal.Data;

/// <summary>Replaces the drop chance of one product until it has dropped so many times.</summary>
internal sealed class DropBoost : ISaveBlock<DropBoost>
{
    public int ProductID { get; set; }
    public float DropChance { get; set; }
    public int SuccessfulRollCount { get; set; }

    public void BinaryWrite(BinaryWriter writer)
    {
        writer.Write(ProductID);
        writer.Write(DropChance);
        writer.Write(SuccessfulRollCount);
    }

    public static DropBoost BinaryRead(BinaryReader reader, int version) => new()
    {
        ProductID = reader.ReadInt32(),
        DropChance = reader.ReadSingle(),
        SuccessfulRollCount = reader.ReadInt32(),
    };
}
