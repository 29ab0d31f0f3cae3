using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Dungeon;

/// <summary>Where the run stands: dungeon, difficulty, room and how strong its creatures are.</summary>
internal sealed class MapDataModule : BaseModule
{
    private const int FirstChallengeDungeonID = 1000;

    [Inject] internal MapLayoutModule _mapLayoutModule = null!;
    [Inject(DIConstants.Player)] internal LevelSystem? _levelSystem;

    /// <summary>What is left of that rest beside the boss's room.</summary>
    private const float RestAtLast = 0.65f;

    private long _currentRoomID;
    private MapRoomData? _currentRoom;

    public DungeonData CurrentDungeon { get; private set; } = null!;

    /// <summary>Counts from 0 for Easy.</summary>
    public int CurrentDifficulty { get; private set; }

    /// <summary>Whoever has won on Easy sees the moment himself: no key lights up for him any more.</summary>
    public bool IsTeaching => CurrentDifficulty == (int)GameDifficulty.Easy;

    public DungeonDifficultyData CurrentDifficultyData { get; private set; } = null!;

    /// <summary>Rooms left through an exit since the scene was loaded; a resumed run starts at 0 again.</summary>
    public int VisitedRoomsCountInSession { get; private set; }

    /// <summary>How many rooms lie behind the hero.</summary>
    public int CurrentRoomIndex { get; private set; }

    public int AdsShowedInRoomIndex { get; set; }

    /// <summary>Whether the room just left was a boss room, after which an advert may come.</summary>
    public bool CanShowAdsAfterBoos { get; private set; }

    public int DungeonMinLevel { get; private set; }
    public int DungeonMaxLevel { get; private set; }

    /// <summary>Above 0 only in the room in which a run was resumed.</summary>
    public int StartFromWaveID { get; private set; }

    /// <summary>The run was left in this room after the fight.</summary>
    public bool IsRoomWon => WonRoom.Is(StartFromWaveID);

    /// <summary>The door behind which a well has taken the place of the room on the map, true for the left one; null for none.</summary>
    public bool? DoorToWell { get; set; }

    /// <summary>0 to 1, like the next two.</summary>
    public float MinionSpawnChance { get; private set; }

    public float EliteSpawnChance { get; private set; }
    public float GoblinSpawnChance { get; private set; }

    public long CurrentRoomID
    {
        get => _currentRoomID;
        set => (_currentRoomID, _currentRoom) = (value, null);
    }

    /// <summary>Falls back to the entry room when the map no longer has the saved one.</summary>
    public MapRoomData? CurrentRoom
    {
        get
        {
            if (_currentRoom is null && (_currentRoom = _mapLayoutModule.GetRoomData(_currentRoomID)) is null)
            {
                _currentRoom = _mapLayoutModule.GetEntryRoom();
                _currentRoomID = _currentRoom?.RoomID ?? 0;
            }

            return _currentRoom;
        }
    }

    public bool CurrentRoomIsLast => _mapLayoutModule.IsLastRoom(_currentRoomID);

    public int CurrentRoomDoorCount => _mapLayoutModule.DoorCount(_currentRoomID);

    public bool IsChallengeDungeon => CurrentDungeon.ID >= FirstChallengeDungeonID;

    public int GetLastRoomIndex => _mapLayoutModule.GetLastRoomIndex();

    /// <summary>How many fights lie before this room.</summary>
    public int FightsBefore => _mapLayoutModule.CountFightsBefore(_currentRoomID);

    public int CountFightsBefore(MapRoomData room) => _mapLayoutModule.CountFightsBefore(room.RoomID);

    /// <summary>How many the way to the boss has.</summary>
    public int FightsInAll => _mapLayoutModule.CountFightsBefore(_mapLayoutModule.GetLastRoomID());

    public bool NextRoomIsBoss => GetNextRoom(leftDoor: true) is { Boss: true };

    /// <summary>How strong the creatures, traps and finds of the room are: in a challenge dungeon the account's level comes on top.</summary>
    public int CurrentContentLevel =>
        IsChallengeDungeon ? Math.Min(CurrentRoomLevel + (_levelSystem?.CurrentLevel ?? 0), KeyRows.Last * KeyRows.LevelsPerRow) : CurrentRoomLevel;

    /// <summary>The room's own level.</summary>
    public int CurrentRoomLevel
    {
        get
        {
            var share = Math.Clamp((CurrentRoom?.CreatureLevel ?? 0) / 100f, 0, 1);
            return (int)MathF.Ceiling(DungeonMinLevel + (DungeonMaxLevel - DungeonMinLevel) * share);
        }
    }

    /// <summary>
    /// The nearer the boss, the more often creatures strike, though no harder: so danger grows from room to room. He himself and his servants have a pace of
    /// their own.
    /// </summary>
    public float RestBetweenBlows =>
        IsChallengeDungeon || CurrentRoomIsLast ? 1 : float.Lerp(1, RestAtLast, (float)CurrentRoomIndex / Math.Max(1, GetLastRoomIndex - 1));

    public override void Initialize()
    {
        base.Initialize();
        CurrentDungeon = DIContainer.Get<DungeonData>()!;
        CurrentRoomID = DIContainer.Get<long>(DIConstants.SelectedRoomID);
        CurrentDifficulty = DIContainer.Get<int>(DIConstants.DungeonDifficulty);
        StartFromWaveID = DIContainer.Get<int>(DIConstants.WaveID) is var wave && HurtBoss.Is(wave) ? 0 : wave;

        var difficulty = CurrentDifficultyData = CurrentDungeon.Difficulties![CurrentDifficulty];
        _mapLayoutModule.SetData(difficulty.MapLayout, DIContainer.Get<AdventureService>()?.Data?.Seed ?? 0);
        CurrentRoomIndex = _mapLayoutModule.GetRoomIndex(_currentRoomID);
        (DungeonMinLevel, DungeonMaxLevel) = (difficulty.LevelMin, difficulty.LevelMax);
        MinionSpawnChance = difficulty.MinionSpawnChance / 100;
        EliteSpawnChance = difficulty.EliteSpawnChance / 100;
        GoblinSpawnChance = difficulty.GoblinSpawnChance / 100;
    }

    /// <summary>Where the asked exit leads nowhere, the other one is taken.</summary>
    public void GotoNextRoom(bool leftDoor)
    {
        CanShowAdsAfterBoos = CurrentRoom is { Boss: true };
        if ((GetNextRoom(leftDoor) ?? GetNextRoom(!leftDoor)) is { } next)
            CurrentRoomID = next.RoomID;
        (StartFromWaveID, DoorToWell) = (0, null);
        VisitedRoomsCountInSession++;
        CurrentRoomIndex++;
    }

    public void AdsShowed() => AdsShowedInRoomIndex = CurrentRoomIndex;

    /// <summary>Always the common one: doors tell by themselves what they lead to.</summary>
    public EndChunkType GetCurrentRoomEndChunkType() => EndChunkType.Common;

    /// <summary>Whether some way out of that room leads to one without a fight.</summary>
    public bool LeadsToRest(MapRoomData room) =>
        _mapLayoutModule.GetNextRoomData(room.RoomID, leftDoor: true) is { IsRest: true }
        || _mapLayoutModule.GetNextRoomData(room.RoomID, leftDoor: false) is { IsRest: true };

    public MapRoomData? GetNextRoom(bool leftDoor) =>
        _mapLayoutModule.GetNextRoomData(_currentRoomID, leftDoor) is var next && leftDoor == DoorToWell ? next?.AsWell() : next;
}
