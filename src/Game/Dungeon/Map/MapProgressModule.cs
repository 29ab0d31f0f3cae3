using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Notes how far the player has come as he enters each room, so that the town counts as the run does, however it ends.</summary>
internal sealed class MapProgressModule : BaseModule
{
    [Inject] internal MapDataModule _map = null!;
    [Inject] internal DungeonService? _dungeons;

    public override void Initialize()
    {
        base.Initialize();
        Listen(Note, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
    }

    /// <summary>Whoever stands before the boss has not finished the dungeon yet.</summary>
    private void Note()
    {
        var rooms = Math.Min(_map.CurrentRoomIndex, _map.CurrentDifficultyData.Rooms - 1);
        if (rooms > 0)
            _dungeons?.SetReachedRoom(_map.CurrentDungeon.ID, _map.CurrentDifficulty, rooms);
    }
}
