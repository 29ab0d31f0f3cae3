using Quendal.Core;

namespace Quendal.Dungeon;

// unfinished
/// <summary>The rooms of a map and the ways between them.</summary>
internal sealed class MapLayoutModule : BaseModule
{
    private List<RoomNode> _nodes = [];

    /// <summary>Reads the map of that name.</summary>
    public void SetData(string layout) => SetData(Json.Read<List<RoomNode>>(Assets.Text("MapLayouts/" + layout) ?? "[]") ?? []);

    public void SetData(List<RoomNode> nodes) => _nodes = nodes;

    /// <summary>The room that no other leads to.</summary>
    public MapRoomData? GetEntryRoom() => _nodes.Find(node => node.Inputs.Count == 0)?.Data;

    public MapRoomData? GetRoomData(long roomID) => Find(roomID)?.Data;

    public MapRoomData? GetNextRoomData(long roomID, bool leftDoor) =>
        (leftDoor ? Find(roomID)?.Left : Find(roomID)?.Right) is { } next ? GetRoomData(next) : null;

    public bool IsLastRoom(long roomID) => Find(roomID) is { IsLast: true };

    public int DoorCount(long roomID) => Find(roomID) is { } node ? (node.Left is null ? 0 : 1) + (node.Right is null ? 0 : 1) : 0;

    /// <summary>How many rooms lie before it, by its first way in.</summary>
    public int GetRoomIndex(long roomID)
    {
        var depth = 0;
        for (var node = Find(roomID); node is { Inputs: [var before, ..] } && depth < _nodes.Count; depth++)
            node = Find(before);
        return depth;
    }

    public int GetLastRoomIndex() => _nodes.Find(node => node.IsLast) is { } last ? GetRoomIndex(last.Data.RoomID) : 0;

    private RoomNode? Find(long roomID) => _nodes.Find(node => node.Data.RoomID == roomID);
}

/// <summary>A room with the rooms behind its two exits, and those that lead to it.</summary>
internal sealed class RoomNode
{
    public required MapRoomData Data { get; init; }
    public long? Left { get; init; }
    public long? Right { get; init; }

    /// <summary>The first tells how deep the room lies.</summary>
    public List<long> Inputs { get; init; } = [];

    public bool IsLast => Left is null && Right is null;
}
