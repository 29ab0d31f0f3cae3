namespace Quendal.Data;

/// <summary>How far the player came in a dungeon; the lists go by difficulty.</summary>
internal sealed class DungeonProgressData : ISaveBlock<DungeonProgressData>
{
    public int DungeonID { get; set; }
    public List<int> DifficultyReachedRooms { get; set; } = [];
    public List<int> DifficultyReachedWaves { get; set; } = [];
    public List<int> DifficultyFinishedCounts { get; set; } = [];

    public void BinaryWrite(BinaryWriter writer)
    {
        writer.Write(DungeonID);
        writer.WriteList(DifficultyReachedRooms, writer.Write);
        writer.WriteList(DifficultyReachedWaves, writer.Write);
        writer.WriteList(DifficultyFinishedCounts, writer.Write);
    }

    public static DungeonProgressData BinaryRead(BinaryReader reader, int version) => new()
    {
        DungeonID = reader.ReadInt32(),
        DifficultyReachedRooms = reader.ReadList(reader.ReadInt32),
        DifficultyReachedWaves = version >= 46 ? reader.ReadList(reader.ReadInt32) : [],
        DifficultyFinishedCounts = version >= 18 ? reader.ReadList(reader.ReadInt32) : [],
    };
}

/// <summary>Entries into a challenge dungeon since its last reset.</summary>
internal sealed class ChallengeDungeonEntriesData : ISaveBlock<ChallengeDungeonEntriesData>
{
    public int DungeonID { get; set; }
    public int EntriesCount { get; set; }
    public DateTime LastEnter { get; set; }

    public void BinaryWrite(BinaryWriter writer)
    {
        writer.Write(DungeonID);
        writer.Write(EntriesCount);
        writer.Write(LastEnter);
    }

    public static ChallengeDungeonEntriesData BinaryRead(BinaryReader reader, int version) => new()
    {
        DungeonID = reader.ReadInt32(),
        EntriesCount = reader.ReadInt32(),
        LastEnter = reader.ReadDate(),
    };
}
