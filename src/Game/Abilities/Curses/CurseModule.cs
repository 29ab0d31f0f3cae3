using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Abilities;

/// <summary>The hero's corruption and curses. A full corruption meter opens a slot; when the next room begins, each open, empty slot gets a curse.</summary>
internal sealed class CurseModule : BaseModule
{
    private const float FullShownFor = 0.2f, BetweenCurses = 0.25f;

    /// <summary>So near to the boss no curse on doors comes any more.</summary>
    private const int FewRooms = 4;

    /// <summary>Murky charge, murky chests, paid in gold, borrowed coins and skull debt: they ask for their price in the rooms behind them.</summary>
    private static readonly int[] SlowCurses = [2, 3, 7, 11, 13];

    [Inject] internal CurseService? _curseService;
    [Inject] internal MapDataModule? _mapDataModule;
    [Inject] internal WindowManager? _windowManager;
    [Inject] internal HintService? _hintService;

    private BonusesModule? _bonusesModule;
    private BaseCurse? _lastCleansedCurse;

    public event Action? OnCursesChanged;

    public Trait Corruption { get; init; } = new(100, 0);
    public float? CorruptionOnStartup { get; set; }
    public int RerollUseCount { get; set; }
    public int CurseSlots { get; } = 5;
    public int OpenedCurseSlots { get; private set; }
    public int OpenedCurseSlotsOnStartup { get; set; }

    /// <summary>The most curses held at once in this run.</summary>
    public int MaxCountOfCurses { get; set; }

    /// <summary>The highest corruption reached in this run.</summary>
    public float MaxValueOfCorruption { get; set; }

    /// <summary>How many times a curse or the corruption was cleansed in this run.</summary>
    public int CountOfCleanseUsed { get; set; }

    public List<int>? StartupCurses { get; set; }

    /// <summary>In the order in which they came.</summary>
    public List<BaseCurse> Curses { get; } = [];

    public int UsedCurseSlots => Curses.Count;

    /// <summary>Whether an open slot is unused, waiting for its curse.</summary>
    public bool AnyUnussedSlot => UsedCurseSlots < OpenedCurseSlots;

    private bool AreAllSlotsOpen => OpenedCurseSlots == CurseSlots;

    private bool IsSurvivor => _mapDataModule is { CurrentDungeon.Survivor: true };

    public override void Initialize()
    {
        base.Initialize();
        _bonusesModule = Controller.GetModule<BonusesModule>();
        Corruption.Value = 0;
        Listen(Corruption, HandleCorruption, (it, h) => it.OnValueChanged += h, (it, h) => it.OnValueChanged -= h);
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        Curses.ForEach(curse => curse.Deactivate());
        Curses.Clear();
    }

    public override void Play()
    {
        base.Play();
        if (_bonusesModule is not null)
            Corruption.MaxValue += _bonusesModule.GetBonusValue(BonusType.CurseBonus);
        Restore(CorruptionOnStartup ?? Corruption.Value);
        OpenedCurseSlots = OpenedCurseSlotsOnStartup;
        foreach (var id in StartupCurses ?? [])
            AddCurse(_curseService?.GetCurse(id), show: false);
        OnCursesChanged?.Invoke();
        StayFull();
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        TryGenerateNewCurses();
    }

    public void TryGenerateNewCurses() => Run(IE_GenerateCurses());

    /// <summary>Whether corruption can be added; check it before charging a price in corruption.</summary>
    public bool CanAddCurruption() => !IsSurvivor && OpenedCurseSlots < CurseSlots;

    /// <summary>Whether so much more corruption fills the meter.</summary>
    public bool LeavesCurse(float amount) => CanAddCurruption() && Corruption.Value + amount >= Corruption.MaxValue;

    /// <summary>Adds corruption if that is possible, for sources other than prices.</summary>
    public void TryCorrupt(float amount)
    {
        if (CanAddCurruption())
            Corruption.Value += amount;
    }

    /// <summary>A curse that is shown flies to its slot when the player has read it.</summary>
    public bool AddCurse(BaseCurse? curse, bool show)
    {
        if (curse is null)
            return false;
        Curses.Add(curse);
        curse.Activate();
        MaxCountOfCurses = Math.Max(MaxCountOfCurses, Curses.Count);
        OnCursesChanged?.Invoke();
        if (show)
            Show(curse);
        return true;
    }

    public bool GenerateNextCurse()
    {
        if (_curseService is null || _mapDataModule is null)
            return false;
        List<int> active = [.. Curses.Select(curse => curse.ID), .. TooLate(_mapDataModule.GetLastRoomIndex - _mapDataModule.CurrentRoomIndex)];
        var (dungeon, difficulty) = (_mapDataModule.CurrentDungeon.ID, _mapDataModule.CurrentDifficulty);
        return AddCurse(_curseService.GenerateNextCurse(dungeon, UsedCurseSlots, difficulty, active, _lastCleansedCurse?.ID ?? -1), show: true);
    }

    public void RemoveCurse(BaseCurse? curse)
    {
        if (curse is null)
            return;
        curse.Deactivate();
        Curses.Remove(curse);
        CountOfCleanseUsed++;
        OnCursesChanged?.Invoke();
    }

    /// <summary>The curse's slot closes too, and a meter that stayed full because all slots were open is emptied.</summary>
    public void CleanseCurse(int id)
    {
        if (Curses.Find(curse => curse.ID == id) is not { } curse)
            return;
        OpenedCurseSlots--;
        if (Corruption.IsFull)
            Corruption.Value = 0;
        RemoveCurse(curse);
        _lastCleansedCurse = curse;
    }

    public void CleanseCorruption()
    {
        if (Corruption.Value > 0) // the bar is told only of a change, and would keep the flag for the next one
            RunScreens.Get<CurseBarController>()?.HandleCleanseCorruption = true;
        Corruption.Value = 0;
        CountOfCleanseUsed++;
    }

    /// <summary>The curses that would cost nothing any more.</summary>
    private static int[] TooLate(int roomsLeft) => roomsLeft switch
    {
        <= 0 => [.. MapRoomGeneratorModule.CursesOfDoors, .. SlowCurses],
        < FewRooms => MapRoomGeneratorModule.CursesOfDoors,
        _ => [],
    };

    /// <summary>What a continued run begins with is shown without the light and sound of new corruption.</summary>
    private void Restore(float corruption)
    {
        var bar = RunScreens.Get<CurseBarController>();
        bar?.IgnoreIncommingCorruptionEffect = true;
        Corruption.Value = corruption;
        bar?.IgnoreIncommingCorruptionEffect = false;
    }

    private void Show(BaseCurse curse)
    {
        if (RunScreens.Get<GainCurseController>() is { } popup && _curseService is not null)
        {
            popup.SetCurse(_curseService.GetCurseData(curse.ID));
            popup.SetDestinations(from: null, to: CurseSlotController.CurseSlotTransforms.GetValueOrDefault(Curses.Count - 1));
        }

        _windowManager?.Open(Windows.GainCurse);
    }

    private void HandleCorruption(Trait corruption, TraitValueChangeEventArgs change)
    {
        MaxValueOfCorruption = Math.Max(MaxValueOfCorruption, change.To);

        // whoever fills the meter at one go reads what it left him instead
        if (change.To > change.From && change.To < corruption.MaxValue && MapEventsModule.IsRoomPrepared
            && _hintService?.HasSeen(HintType.Corruption) == false)
            _hintService.Show(HintType.Murk);
        Run(IE_OpenSlot());
    }

    /// <summary>A full meter opens one slot, however much was added.</summary>
    private IEnumerator IE_OpenSlot()
    {
        yield return After.Seconds(FullShownFor);
        if (OpenedCurseSlots < CurseSlots && Corruption.Value >= Corruption.MaxValue)
        {
            OpenedCurseSlots++;
            OnCursesChanged?.Invoke();
            Corruption.Value -= Corruption.MaxValue;
            _hintService?.Show(HintType.Curse);
            if (IsSurvivor)
                TryGenerateNewCurses();
        }

        StayFull();
    }

    /// <summary>While all slots are open the meter stays full.</summary>
    private void StayFull()
    {
        if (AreAllSlotsOpen)
            Corruption.Value = Corruption.MaxValue;
    }

    /// <summary>Each curse waits until the player has read the one before.</summary>
    private IEnumerator IE_GenerateCurses()
    {
        while (AnyUnussedSlot)
        {
            if (_windowManager?.FocusedWindow is null)
            {
                if (!GenerateNextCurse())
                    yield break;
                yield return After.Seconds(BetweenCurses);
            }

            yield return null;
        }
    }
}
