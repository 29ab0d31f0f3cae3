using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>
/// Whoever has won a room and is nearly done for finds a well behind one of its two doors, in place of what the map has there. That happens in one room of
/// three at most, not where the map itself offers healing, and never beside another room without a fight.
/// </summary>
internal sealed class MapWellModule : BaseModule
{
    private const string LAST_WELL_ID = GuaranteedRandom.OfRun + "LastWell";

    private const float LowHealth = 0.45f;

    /// <summary>With this the counter is full again after two further rooms.</summary>
    private const float EachRoom = 0.4f;

    [Inject] internal MapDataModule _mapDataModule = null!;

    private static float Health => Workflow.Instance.DIContainer.Get<AttributesModule>(DIConstants.Player)?.Hits.Progress ?? 1;

    private bool IsNeeded => _mapDataModule.IsRoomWon ? WonRoom.HadWell(_mapDataModule.StartFromWaveID) : Health < LowHealth;

    public override void Initialize()
    {
        base.Initialize();
        Listen(LookAfterHero, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
    }

    private void LookAfterHero()
    {
        var isDue = GuaranteedRandom.GetCounterValue(LAST_WELL_ID) >= 1;
        if (isDue && !LeadsToWell() && !(IsNeeded && OpenWell()))
            return;
        GuaranteedRandom.Consume(LAST_WELL_ID, EachRoom);
    }

    private bool LeadsToWell() => _mapDataModule.GetNextRoom(leftDoor: true) is { BonusChunk: BonusChunkType.Healing }
        || _mapDataModule.GetNextRoom(leftDoor: false) is { BonusChunk: BonusChunkType.Healing };

    /// <summary>Behind the door that offers less. One that is barred helps nobody.</summary>
    private bool OpenWell()
    {
        var door = World.All<EndPortal>().FindAll(door => !door.IsBlocked && !IsBesideRest(door))
            .MinBy(door => Worth(_mapDataModule.GetNextRoom(door.LeftDoor)));
        if (door is null || _mapDataModule.CurrentRoomDoorCount < 2 || QuietRooms.CountTo(1 + _mapDataModule.CurrentRoomIndex) >= QuietRooms.Most)
            return false;
        _mapDataModule.DoorToWell = door.LeftDoor;
        World.All<RoomNumber>().ForEach(sign => sign.Show());
        return true;
    }

    private bool IsBesideRest(EndPortal door) =>
        _mapDataModule.CurrentRoom is { IsRest: true } || (_mapDataModule.GetNextRoom(door.LeftDoor) is { } next && _mapDataModule.LeadsToRest(next));

    private static int Worth(MapRoomData? room) => room?.BonusChunk switch
    {
        BonusChunkType.Altars or BonusChunkType.Equip or BonusChunkType.CleanseCurse => 2,
        BonusChunkType.Treasure or BonusChunkType.Roulette => 1,
        _ => 0,
    };
}
