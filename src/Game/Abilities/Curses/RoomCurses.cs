using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>Some doors of the next rooms do not open.</summary>
internal sealed class BlockedDoorsCurse : BaseCurse
{
    public float ChanceToBlock { get; set; }

    public override void Activate() =>
        (MapRoomGeneratorModule.BlockedDoorsAreAvailable.Value, MapRoomGeneratorModule.BlockedDoorsChance.Value) = (true, ChanceToBlock);

    public override void Deactivate() => MapRoomGeneratorModule.BlockedDoorsAreAvailable.Value = false;
}

/// <summary>Whoever goes through a door is corrupted.</summary>
internal sealed class CorruptedDoorsCurse : BaseCurse
{
    public int Corruption { get; set; }

    public override void Activate() => MapRoomGeneratorModule.CoruptionOnDoorsFromCurse.Value = Corruption;

    public override void Deactivate() => MapRoomGeneratorModule.CoruptionOnDoorsFromCurse.Value = 0;
}

/// <summary>What lies behind a door is no longer what its sign says.</summary>
internal sealed class RandomRoomsCurse : BaseCurse
{
    public override void Activate() => MapRoomGeneratorModule.RandomRoomsExceptBossAndHealing.Value = true;

    public override void Deactivate() => MapRoomGeneratorModule.RandomRoomsExceptBossAndHealing.Value = false;
}
