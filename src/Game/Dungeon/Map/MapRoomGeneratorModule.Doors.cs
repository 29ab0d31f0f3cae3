using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

internal sealed partial class MapRoomGeneratorModule
{
    public const string BLOCKED_DOOR_RANDOM_ID = "BlockedDoorChance";

    /// <summary>So many rooms after one with a barred door have none, unless the curse is certain to bar one.</summary>
    private const int RoomsWithChoice = 2;

    private const string LastBarred = "Room with a barred door";

    private const int RandomRoomsCurse = 4, CorruptedDoorsCurse = 9, BlockedDoorsCurse = 10;

    /// <summary>The curses that trouble only who has a choice of doors before him.</summary>
    public static readonly int[] CursesOfDoors = [RandomRoomsCurse, CorruptedDoorsCurse, BlockedDoorsCurse];

    private List<EndPortal> _currentRoomEndPortals = [];

    static MapRoomGeneratorModule() => Statics.OnReset(() =>
    {
        (RandomRoomsExceptBossAndHealing, BlockedDoorsAreAvailable) = (new(), new());
        (BlockedDoorsChance, CoruptionOnDoorsFromCurse) = (new(), new());
    });

    /// <summary>This and the next three are set by curses, as soon as the hero gains or loses one.</summary>
    public static ObservableProperty<bool> RandomRoomsExceptBossAndHealing { get; private set; } = new();

    public static ObservableProperty<bool> BlockedDoorsAreAvailable { get; private set; } = new();

    /// <summary>The chance that one of two doors stays shut.</summary>
    public static ObservableProperty<float> BlockedDoorsChance { get; private set; } = new();

    /// <summary>The corruption that one door of each room gives the hero who goes through.</summary>
    public static ObservableProperty<int> CoruptionOnDoorsFromCurse { get; private set; } = new();

    public bool HasBlockedDoor => _currentRoomEndPortals.Exists(door => door.IsBlocked);

    /// <summary>Restores the curses' values as they were when the run was saved.</summary>
    private void SetCurses()
    {
        var curses = _adventureService?.Data?.Curses ?? [];
        var blocked = Find<BlockedDoorsCurseData>(BlockedDoorsCurse);
        RandomRoomsExceptBossAndHealing.Value = curses.Contains(RandomRoomsCurse);
        BlockedDoorsAreAvailable.Value = blocked is not null;
        BlockedDoorsChance.Value = blocked?.ChanceToBlock ?? 0;
        CoruptionOnDoorsFromCurse.Value = Find<CorruptedDoorsCurseData>(CorruptedDoorsCurse)?.Corruption ?? 0;

        T? Find<T>(int id) where T : CurseData => curses.Contains(id) ? _gdd?.Curses.GetValueOrDefault(id) as T : null;
    }

    private void PrepareDoors()
    {
        _currentRoomEndPortals = World.All<EndPortal>();
        BlockDoor();
        Any(door => door is { IsAvailableForCurruption: true, IsBlocked: false })?.SetCorruptable(true);
        HandleCorruptionChanged(CoruptionOnDoorsFromCurse.Value);
    }

    /// <summary>
    /// Its dice have a seed of their own: the curse may come or go in a room, and whoever goes on there later has to find everything else as it was.
    /// </summary>
    private void BlockDoor()
    {
        var state = Dice.Rules.State;
        Dice.Rules.Seed(AdventureData.GenerateSeed());
        var roll = Dice.Rules.Unit();
        var isOneBlocked = WonWave is { } wave
            ? WonRoom.HasBlockedDoor(wave)
            : _currentRoomEndPortals.Count > 1 && BlockedDoorsAreAvailable.Value && (BlockedDoorsChance.Value >= 1 || !IsSpared())
                && GuaranteedRandom.RollValue(BLOCKED_DOOR_RANDOM_ID, roll, BlockedDoorsChance.Value);
        if (isOneBlocked)
        {
            Any(door => door.IsAvailableForBlock)?.SetBlocker(true);
            GuaranteedRandom.Note(LastBarred, Room);
        }

        Dice.Rules.State = state;
    }

    /// <summary>Counts from 1 on.</summary>
    private int Room => 1 + (_map?.CurrentRoomIndex ?? 0);

    private bool IsSpared() =>
        GuaranteedRandom.WasNoted(LastBarred) && Room - GuaranteedRandom.LastNoted(LastBarred) is > 0 and <= RoomsWithChoice;

    private EndPortal? Any(Predicate<EndPortal> suits) =>
        _currentRoomEndPortals.FindAll(suits) is { Count: > 0 } doors ? doors[Dice.Rules.Int(0, doors.Count)] : null;

    private void HandleCorruptionChanged(int corruption)
    {
        foreach (var door in _currentRoomEndPortals)
            if (door.Exists())
                door.SetCorruption(corruption);
    }
}
