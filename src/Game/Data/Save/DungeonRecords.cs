namespace Quendal.Data;

/// <summary>How far the player came in a dungeon; the lists go by difficulty.</summary>
internal sealed class DungeonProgressData : SaveRecord<DungeonProgressData>
{
    public int DungeonID;
    public List<int> DifficultyReachedRooms = [];
    public List<int> DifficultyReachedWaves = [];
    public List<int> DifficultyFinishedCounts = [];

    protected override void Pass(SaveForm form)
    {
        form.Pass(ref DungeonID);
        form.Pass(ref DifficultyReachedRooms);
        form.Pass(ref DifficultyReachedWaves, from: 46);
        form.Pass(ref DifficultyFinishedCounts, from: 18);
    }
}

/// <summary>Entries into a challenge dungeon since its last reset.</summary>
internal sealed class ChallengeDungeonEntriesData : SaveRecord<ChallengeDungeonEntriesData>
{
    public int DungeonID;
    public int EntriesCount;
    public DateTime LastEnter;

    protected override void Pass(SaveForm form)
    {
        form.Pass(ref DungeonID);
        form.Pass(ref EntriesCount);
        form.Pass(ref LastEnter);
    }
}
