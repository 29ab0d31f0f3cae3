namespace Quendal.Data;

/// <summary>Progress in the season of that number. The three fields hold a bit for each claimed row of their track.</summary>
internal sealed class SeasonSaveData : ISaveBlock<SeasonSaveData>
{
    public const int SerializeVersion = 3;

    public int SeasonNumber { get; set; }
    public int Points { get; set; }
    public ulong IAPClaimed { get; set; }
    public ulong AdClaimed { get; set; }
    public ulong FreeClaimed { get; set; }

    /// <summary>Offers bought this season.</summary>
    public List<string> Purchased { get; set; } = [];

    public void BinaryWrite(BinaryWriter writer)
    {
        writer.Write(SerializeVersion);
        writer.Write(SeasonNumber);
        writer.Write(false); // the old season pass flag; the pass is among the purchases now
        writer.Write(Points);
        writer.Write(IAPClaimed);
        writer.Write(AdClaimed);
        writer.Write(FreeClaimed);
        writer.WriteList(Purchased, writer.Write);
    }

    public static SeasonSaveData BinaryRead(BinaryReader reader, int saveVersion)
    {
        var version = reader.ReadInt32();
        var record = new SeasonSaveData { SeasonNumber = reader.ReadInt32() };
        reader.ReadBoolean();
        record.Points = reader.ReadInt32();
        record.IAPClaimed = ReadClaims();
        record.AdClaimed = ReadClaims();
        record.FreeClaimed = ReadClaims();
        if (version >= 2)
            record.Purchased = reader.ReadList(reader.ReadString);
        return record;

        ulong ReadClaims() => version >= 3 ? reader.ReadUInt64() : (ulong)(long)reader.ReadInt32();
    }
}
