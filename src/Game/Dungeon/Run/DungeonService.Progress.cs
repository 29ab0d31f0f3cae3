using Quendal.Data;

namespace Quendal.Dungeon;

internal sealed partial class DungeonService
{
    /// <summary>How many waves a won night adds to the next.</summary>
    private const int LongerNight = 3;

    /// <summary>More than any night has waves or lasts seconds.</summary>
    private const int Beyond = 1 << 20;

    private readonly Dictionary<int, DungeonProgressData> _dungeonsProgress;

    /// <summary>A dungeon was finished that was not finished before on that difficulty.</summary>
    public static event Action<int>? OnDungeonUnlocked;

    /// <summary>Raised for every won run, with the dungeon and the difficulty.</summary>
    public event Action<int, int>? OnDungeonFinishedOnDifficulty;

    public List<DungeonProgressData> DungeonsProgress => [.. _dungeonsProgress.Values];

    public int RunsWon => _dungeonsProgress.Values.Sum(static dungeon => dungeon.DifficultyFinishedCounts.Sum());

    public int GetReachedDungeonRoomIndex(int dungeonID, int difficulty) => Progress(dungeonID)?.DifficultyReachedRooms.ElementAtOrDefault(difficulty) ?? 0;

    public int GetReachedDungeonWaveIndex(int dungeonID, int difficulty) => Progress(dungeonID)?.DifficultyReachedWaves.ElementAtOrDefault(difficulty) ?? 0;

    public int GetDungeonFinishedCount(int dungeonID, int difficulty) => Progress(dungeonID)?.DifficultyFinishedCounts.ElementAtOrDefault(difficulty) ?? 0;

    /// <summary>Each night that was won makes the next one longer, for a while.</summary>
    public int GetWavesCount(DungeonData dungeon, int difficulty)
    {
        const int Most = 9;
        var waves = dungeon.Difficulties?.ElementAtOrDefault(difficulty)?.Waves ?? 0;
        return waves > 0 ? waves + Math.Min(LongerNight * GetDungeonFinishedCount(dungeon.ID, difficulty), Most) : 0;
    }

    /// <summary>Progress is never taken back.</summary>
    public void SetReachedRoom(int dungeonID, int difficulty, int roomIndex)
    {
        var wasFinished = IsFinished(dungeonID, difficulty);
        if (Raise(Record(dungeonID).DifficultyReachedRooms, difficulty, roomIndex) && !wasFinished && IsFinished(dungeonID, difficulty))
            OnDungeonUnlocked?.Invoke(dungeonID);
    }

    public void SetReachedWave(int dungeonID, int difficulty, int waveIndex) => Raise(Record(dungeonID).DifficultyReachedWaves, difficulty, waveIndex);

    /// <summary>Notes how long a won night has lasted, and returns the shortest one with as many waves.</summary>
    public int NoteNight(int dungeonID, int waves, int seconds)
    {
        SetReachedWave(dungeonID, RecordOf(dungeonID, waves), Beyond - seconds);
        return GetShortestNight(dungeonID, waves)!.Value;
    }

    /// <summary>Seconds of the shortest night that was won with so many waves; null before the first.</summary>
    public int? GetShortestNight(int dungeonID, int waves) =>
        GetReachedDungeonWaveIndex(dungeonID, RecordOf(dungeonID, waves)) is > 0 and var record ? Beyond - record : null;

    /// <summary>
    /// The record of a won night stands as a wave beyond all others, on difficulties that nights lack, one for each length, and a shorter one reaches farther.
    /// </summary>
    private int RecordOf(int dungeonID, int waves)
    {
        var first = GetDungeon(dungeonID)?.Difficulties?[0].Waves ?? waves;
        return (int)GameDifficulty.Nightmare1 + Math.Max(0, waves - first) / LongerNight;
    }

    public void IncreaseDungeonFinished(int dungeonID, int difficulty)
    {
        var counts = Record(dungeonID).DifficultyFinishedCounts;
        Pad(counts, difficulty, 0);
        counts[difficulty]++;
        OnDungeonFinishedOnDifficulty?.Invoke(dungeonID, difficulty);
    }

    public bool IsVisited(int dungeonID, int difficulty) => GetDungeon(dungeonID) is not null && Progress(dungeonID)?.DifficultyReachedRooms.Count > difficulty;

    public bool IsVisited(DungeonData? dungeon, int difficulty) => dungeon is not null && IsVisited(dungeon.ID, difficulty);

    public bool IsFinished(int dungeonID, int difficulty) =>
        Row(GetDungeon(dungeonID), difficulty) is { } row && GetReachedDungeonRoomIndex(dungeonID, difficulty) >= row.Rooms;

    public bool IsLocked(int dungeonID, int difficulty) => IsLocked(GetDungeon(dungeonID), difficulty);

    /// <summary>A dungeon opens when the one before it is finished on the same difficulty.</summary>
    public bool IsLocked(DungeonData? dungeon, int difficulty)
    {
        if (Row(dungeon, difficulty) is null)
            return true;
        if (dungeon!.ID is >= ChallengeDungeonsIDs or DebugDungeonID || IsVisited(dungeon, difficulty))
            return false;
        return GetDungeonBefore(dungeon) is { } previous && !IsFinished(previous.ID, difficulty);
    }

    public bool CanPlay(int dungeonID, int difficulty) => !IsLocked(dungeonID, difficulty);

    /// <summary>For a demo edition, which would keep some dungeons closed; this edition keeps none.</summary>
    public bool IsLockedInDemo(int dungeonID, int difficulty) => false;

    public bool IsDemoFinished() => IsFinished(SecondDungeonID, (int)GameDifficulty.Easy);

    public bool IsFinishedAllDungeonsOnDifficulty(int difficulty) =>
        GetDungeonsInMenu().MaxBy(dungeon => dungeon.Order) is { } last && IsFinished(last.ID, difficulty);

    /// <summary>Opens with the account's level, or sooner for whoever finished everything on the difficulty below.</summary>
    public bool IsDifficultyAvailable(int difficulty, int accountLevel) =>
        DungeonDifficultiesInfo.ElementAtOrDefault(difficulty) is { ReadyToProduction: true } info
        && (accountLevel >= info.RequiredLevel || (difficulty > 0 && IsFinishedAllDungeonsOnDifficulty(difficulty - 1)));

    public int GetHighestDifficulty(int accountLevel) =>
        Enumerable.Range(0, DungeonDifficultiesInfo.Count).LastOrDefault(difficulty => IsDifficultyAvailable(difficulty, accountLevel));

    /// <summary>Whoever had won a dungeon before its way became longer has still won it.</summary>
    private void KeepWon()
    {
        foreach (var dungeon in _dungeons)
            for (var difficulty = 0; difficulty < dungeon.Difficulties?.Count; difficulty++)
                if (GetDungeonFinishedCount(dungeon.ID, difficulty) > 0)
                    SetReachedRoom(dungeon.ID, difficulty, dungeon.Difficulties[difficulty].Rooms);
    }

    private static bool Raise(List<int> list, int difficulty, int value)
    {
        Pad(list, difficulty, 0);
        if (list[difficulty] >= value)
            return false;
        list[difficulty] = value;
        return true;
    }

    private DungeonProgressData? Progress(int dungeonID) => _dungeonsProgress.GetValueOrDefault(dungeonID);

    private DungeonProgressData Record(int dungeonID)
    {
        if (Progress(dungeonID) is { } known)
            return known;
        return _dungeonsProgress[dungeonID] = new DungeonProgressData { DungeonID = dungeonID };
    }
}
