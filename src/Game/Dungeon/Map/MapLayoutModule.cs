using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Knows the rooms of the map and the ways between them. Queries about unknown rooms return null.</summary>
internal sealed class MapLayoutModule : BaseModule
{
    private List<RoomNode> _nodes = [];

    /// <summary>Loads the map of that name as the run with that seed finds it; mistakes in it are logged, and it is used all the same.</summary>
    public void SetData(string layout, int run = 0)
    {
        _nodes = RoomDeal.Deal(MapLayout.Read(layout), run);
        foreach (var mistake in MapLayout.FindMistakes(_nodes))
            Log.Error($"Map {layout}: {mistake}");
    }

    /// <summary>The first room that no other leads to.</summary>
    public MapRoomData? GetEntryRoom() => _nodes.Find(node => node.Inputs.Count == 0)?.Data;

    /// <summary>A negative identifier stands for a well in the place of that room.</summary>
    public MapRoomData? GetRoomData(long roomID) => roomID < 0 ? Find(roomID)?.Data.AsWell() : Find(roomID)?.Data;

    public MapRoomData? GetNextRoomData(long roomID, bool leftDoor) => Find(roomID) is { } node ? GetRoomData(leftDoor ? node.LeftExit : node.RightExit) : null;

    public bool IsLastRoom(long roomID) => Find(roomID) is { IsLast: true };

    public int DoorCount(long roomID) => Find(roomID)?.Exits.Count() ?? 0;

    /// <summary>How many rooms lie before that room.</summary>
    public int GetRoomIndex(long roomID)
    {
        var depth = 0;
        for (var node = Find(roomID); node is { Inputs: [var before, ..] } && depth < _nodes.Count; depth++)
            node = Find(before);
        return depth;
    }

    /// <summary>How many rooms with somebody to fight lie before that room. Where there is a choice, the first one counts.</summary>
    public int CountFightsBefore(long roomID)
    {
        var fights = 0;
        for (var left = Find(roomID) is null ? 0 : GetRoomIndex(roomID); left > 0; left--)
        {
            roomID = Find(roomID)!.Inputs[0];
            fights += Find(roomID)!.Data.IsRest ? 0 : 1;
        }

        return fights;
    }

    /// <summary>0 on a map without one.</summary>
    public long GetLastRoomID() => _nodes.Find(node => node.IsLast)?.Data.RoomID ?? 0;

    public int GetLastRoomIndex() => GetRoomIndex(GetLastRoomID());

    private RoomNode? Find(long roomID)
    {
        // asked in every frame of a room that is won
        foreach (var node in _nodes)
            if (node.Data.RoomID == Math.Abs(roomID))
                return node;
        return null;
    }
}
