using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>
/// All dungeons: which one is chosen on each difficulty, how far the player came, and what that opens. Nothing here saves; the callers do.
/// </summary>
internal sealed partial class DungeonService
{
    public const int FirstDungeonID = 1, SecondDungeonID = 2, ChallengeDungeonsIDs = 1000, DebugDungeonID = -1;

    private readonly List<DungeonData> _dungeons;

    static DungeonService() => Statics.OnReset(() => OnDungeonUnlocked = null);

    public DungeonService(
        List<DungeonData> dungeons, List<DungeonProgressData>? progress, List<int> selectedDungeons, List<DungeonDifficultyInfoData> difficulties,
        int difficulty)
    {
        _dungeons = dungeons;
        _dungeonsProgress = progress?.ToDictionary(record => record.DungeonID) ?? [];
        SelectedDungeonIDOnDifficulties = selectedDungeons;
        DungeonDifficultiesInfo = difficulties;
        KeepWon();
        SelectDifficulty(difficulty);
    }

    public ObservableProperty<int> CurrentDifficulty { get; } = new();

    public ObservableProperty<DungeonData?> CurrentDungeon { get; } = new();

    public List<DungeonDifficultyInfoData> DungeonDifficultiesInfo { get; }

    /// <summary>The dungeon last chosen on each difficulty.</summary>
    public List<int> SelectedDungeonIDOnDifficulties { get; }

    /// <summary>The state of the adaptive difficulty. Kept here to be saved; the hero's module follows and changes it.</summary>
    public float AddaptiveDifficultyRatio { get; set; }

    public DungeonDifficultyData? GetCurrentDungeonDifficultyData => Row(CurrentDungeon.Value, CurrentDifficulty.Value);

    public DungeonDifficultyInfoData? GetCurrentDungeonDifficultyInfo => DungeonDifficultiesInfo.ElementAtOrDefault(CurrentDifficulty.Value);

    /// <summary>Whether a next dungeon is available in the menu; also true while the chosen dungeon is not in it.</summary>
    public bool IsAvalableNextDungeon => MenuIndex < GetDungeonsInMenu().Count - 1;

    public bool IsAvailablePreviousDungeon => MenuIndex > 0;

    private int MenuIndex => GetDungeonsInMenu().IndexOf(CurrentDungeon.Value!);

    public List<DungeonData> GetDungeons() => _dungeons;

    /// <summary>The dungeons of the campaign.</summary>
    public List<DungeonData> GetDungeonsInMenu() => _dungeons.FindAll(dungeon => dungeon.ID is > 0 and < ChallengeDungeonsIDs);

    public List<DungeonData> GetUnlockedDungeons() => _dungeons.FindAll(dungeon => !IsLocked(dungeon, CurrentDifficulty.Value));

    public DungeonData? GetDungeon(int id) => _dungeons.Find(dungeon => dungeon.ID == id);

    public int GetCurrentDungeonID(int difficulty) =>
        (uint)difficulty < SelectedDungeonIDOnDifficulties.Count ? SelectedDungeonIDOnDifficulties[difficulty] : FirstDungeonID;

    public DungeonData? GetCurrentDungeon(int difficulty) => GetDungeon(GetCurrentDungeonID(difficulty));

    /// <summary>Comes back to the dungeon that was chosen on that difficulty last.</summary>
    public void SelectDifficulty(int difficulty)
    {
        CurrentDifficulty.Value = difficulty;
        SelectDungeon(GetCurrentDungeon(difficulty));
    }

    public void SelectDungeon(int id) => SelectDungeon(GetDungeon(id));

    /// <summary>Null selects the first dungeon.</summary>
    public void SelectDungeon(DungeonData? dungeon)
    {
        CurrentDungeon.Value = dungeon ??= _dungeons.FirstOrDefault();
        var (selected, difficulty) = (SelectedDungeonIDOnDifficulties, CurrentDifficulty.Value);
        if (dungeon is not null && (uint)difficulty < selected.Count)
            selected[difficulty] = dungeon.ID;
        Pad(selected, difficulty, FirstDungeonID);
    }

    public void SelectNextDungeon()
    {
        if (IsAvalableNextDungeon)
            SelectDungeon(_dungeons.ElementAtOrDefault(_dungeons.IndexOf(CurrentDungeon.Value!) + 1));
    }

    /// <summary>
    /// What whoever starts the game comes for: the dungeon of the run that waits for him, or else the newest that is open and not won yet. Where all are won
    /// the choice stays.
    /// </summary>
    public void SelectNext(AdventureData? run)
    {
        var campaign = GetDungeonsInMenu();
        if (run is not null && campaign.Exists(dungeon => dungeon.ID == run.DungeonID))
        {
            SelectDifficulty(run.Difficulty);
            SelectDungeon(run.DungeonID);
        }
        else if (campaign.FindLast(dungeon => CanPlay(dungeon.ID, CurrentDifficulty.Value) && !IsFinished(dungeon.ID, CurrentDifficulty.Value)) is { } newest)
            SelectDungeon(newest);
    }

    public void SelectPreviousDungeon()
    {
        if (GetPreviousDungeon() is { } previous)
            SelectDungeon(previous);
    }

    public DungeonData? GetPreviousDungeon() => IsAvailablePreviousDungeon ? GetDungeonBefore(CurrentDungeon.Value!) : null;

    /// <summary>The dungeon that has to be finished before this one.</summary>
    public DungeonData? GetDungeonBefore(DungeonData dungeon) =>
        _dungeons.ElementAtOrDefault(_dungeons.IndexOf(dungeon) - 1) is { ID: >= FirstDungeonID } before ? before : null;

    /// <summary>0 for an unknown dungeon or difficulty.</summary>
    public int GetRecommendedLevel(int dungeonID, int difficulty) => Row(GetDungeon(dungeonID), difficulty)?.RecomendedLevel ?? 0;

    private static DungeonDifficultyData? Row(DungeonData? dungeon, int difficulty) => dungeon?.Difficulties?.ElementAtOrDefault(difficulty);

    private static void Pad(List<int> list, int index, int with)
    {
        while (list.Count <= index)
            list.Add(with);
    }
}
