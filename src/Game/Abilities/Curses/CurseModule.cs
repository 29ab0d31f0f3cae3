using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Abilities;

// unfinished
/// <summary>The hero's corruption, and the curses that a full measure of it brings.</summary>
internal sealed class CurseModule : BaseModule
{
    [Inject] internal MapDataModule? _mapDataModule;

    public event Action? OnCursesChanged;

    public Trait Corruption { get; init; } = new(100, 0);
    public float? CorruptionOnStartup { get; set; }
    public int RerollUseCount { get; set; }
    public int CurseSlots { get; } = 5;
    public int OpenedCurseSlots { get; private set; }
    public int OpenedCurseSlotsOnStartup { get; set; }
    public int MaxCountOfCurses { get; set; }
    public float MaxValueOfCorruption { get; set; }
    public int CountOfCleanseUsed { get; set; }
    public List<int>? StartupCurses { get; set; }
    public List<BaseCurse> Curses { get; } = [];

    /// <summary>To be asked before any corruption is added.</summary>
    public bool CanAddCurruption() => _mapDataModule is not { CurrentDungeon.Survivor: true } && OpenedCurseSlots < CurseSlots;

    public bool AddCurse(BaseCurse? curse, bool show) => false;

    public void CleanseCurse(int id) { }

    public void CleanseCorruption() { }
}
