/*
 * Saves quest progress in binary: a shared base writes and reads the three quest lists, the daily
 * record adds its date, and the chests of the daily quests have a separate layout. Values carry no
 * names in the stream, so each reader must take them in the order in which its writer put them.
 * Two versions meet here: the parameter is the format of the whole save, while SerializeVersion is
 * written at the start of each record.
 */
using Quendal.Meta;

namespace Quendal.Data;

internal sealed class QuestSaveData
{
    public int QuestID { get; set; }
    public int Current { get; set; }
    public QuestState State { get; set; }
}

internal abstract class QuestSystemSaveData
{
    public virtual int SerializeVersion => 0;

    /// <summary>The version as it was read; 0 where the save had none.</summary>
    public int Version { get; set; }

    public List<QuestSaveData> ActiveQuests { get; set; } = [];
    public List<int> CompletedQuests { get; set; } = [];
    public List<int> ClaimedQuests { get; set; } = [];

    public virtual void BinaryWrite(BinaryWriter writer)
    {
        writer.Write(SerializeVersion);
        writer.WriteList(ActiveQuests, quest =>
        {
            writer.Write(quest.QuestID);
            writer.Write(quest.Current);
            // Saved as a number, so the members of QuestState must keep their values.
            writer.Write((int)quest.State);
        });
        writer.WriteList(CompletedQuests, writer.Write);
        writer.WriteList(ClaimedQuests, writer.Write);
    }

    protected static T Read<T>(BinaryReader reader, int version)
        where T : QuestSystemSaveData, new() => new()
        {
            // Format 24 and older have no number here, and reading one would eat into the first
            // list; from 25 on it is there. Initializers run from top to bottom, so the order of
            // these assignments is the order of the stream.
            Version = version > 24 ? reader.ReadInt32() : 0,
            ActiveQuests = reader.ReadList(() =>
                new QuestSaveData { QuestID = reader.ReadInt32(), Current = reader.ReadInt32(), State = (QuestState)reader.ReadInt32() }),
            CompletedQuests = reader.ReadList(reader.ReadInt32),
            ClaimedQuests = reader.ReadList(reader.ReadInt32),
        };
}

internal sealed class DailyQuestSystemSaveData : QuestSystemSaveData, ISaveBlock<DailyQuestSystemSaveData>
{
    /// <summary>
    /// The number is stored on reading but decides nothing here; raising it alone does not make a
    /// new field optional.
    /// </summary>
    public override int SerializeVersion => 1;

    /// <summary>When the quests were last renewed.</summary>
    public DateTime GeneratedDate { get; set; }

    public override void BinaryWrite(BinaryWriter writer)
    {
        // The base part must come first, because BinaryRead takes the date after the lists.
        base.BinaryWrite(writer);
        writer.Write(GeneratedDate);
    }

    public static DailyQuestSystemSaveData BinaryRead(BinaryReader reader, int version)
    {
        var record = Read<DailyQuestSystemSaveData>(reader, version);
        record.GeneratedDate = reader.ReadDate();
        return record;
    }
}

internal sealed class DungeonQuestSystemSaveData : QuestSystemSaveData, ISaveBlock<DungeonQuestSystemSaveData>
{
    public static DungeonQuestSystemSaveData BinaryRead(BinaryReader reader, int version) => Read<DungeonQuestSystemSaveData>(reader, version);
}

internal sealed class StoryQuestSystemSaveData : QuestSystemSaveData
{
    public static StoryQuestSystemSaveData BinaryRead(BinaryReader reader, int version) => Read<StoryQuestSystemSaveData>(reader, version);
}

/// <summary>Today's quest points and the chests that they opened.</summary>
internal sealed class DailyQuestChestsSaveData : ISaveBlock<DailyQuestChestsSaveData>
{
    public const int SerializeVersion = 1;

    public int Version { get; set; }
    public int Points { get; set; }
    public List<int> OpenedChests { get; set; } = [];
    public DateTime GeneratedDate { get; set; }

    public void BinaryWrite(BinaryWriter writer)
    {
        writer.Write(SerializeVersion);
        writer.Write(Points);
        writer.WriteList(OpenedChests, writer.Write);
        writer.Write(GeneratedDate);
    }

    /// <summary>
    /// Ignores the format of the save: the record's own number is expected in all of them. Here too
    /// the order of assignments is the order of reading.
    /// </summary>
    public static DailyQuestChestsSaveData BinaryRead(BinaryReader reader, int version) => new()
    {
        Version = reader.ReadInt32(),
        Points = reader.ReadInt32(),
        OpenedChests = reader.ReadList(reader.ReadInt32),
        GeneratedDate = reader.ReadDate(),
    };
}
