using System.Text.Json;

namespace Quendal.Dungeon;

/// <summary>Reads the maps in "MapLayouts" and checks them for mistakes.</summary>
internal static class MapLayout
{
    /// <summary>Empty when there is no such map, or it cannot be read.</summary>
    public static List<RoomNode> Read(string layout)
    {
        try
        {
            if (Assets.Text($"MapLayouts/{layout}") is { } text)
                return Json.ReadComplete<List<RoomNode>>(text);
            Log.Error($"There is no map {layout}");
        }
        catch (JsonException failure)
        {
            Log.Error($"Map {layout} cannot be read", failure);
        }

        return [];
    }

    /// <summary>Reads an empty map, on any thread: the first reading of a kind of JSON takes far longer than all later ones.</summary>
    public static void Rehearse() => Json.ReadComplete<List<RoomNode>>("[]");

    public static IEnumerable<string> FindMistakes(List<RoomNode> nodes)
    {
        var rooms = new Dictionary<long, RoomNode>();
        foreach (var node in nodes)
            if (node.Data.RoomID == 0 || !rooms.TryAdd(node.Data.RoomID, node))
                yield return $"room {node.Data.RoomID} needs a number of its own";

        foreach (var node in nodes)
        {
            var id = node.Data.RoomID;
            if (node.LeftExit == 0 && node.RightExit != 0)
                yield return $"the only exit of room {id} must be the left one";
            foreach (var exit in node.Exits.Where(exit => !rooms.TryGetValue(exit, out var next) || !next.Inputs.Contains(id)))
                yield return $"room {id} leads to {exit}, which does not know it";
            foreach (var before in node.Inputs.Where(before => !rooms.TryGetValue(before, out var previous) || !previous.Exits.Contains(id)))
                yield return $"room {id} is said to be reached from {before}, which does not lead there";
        }

        if (nodes.Count(node => node.Inputs.Count == 0) != 1)
            yield return "there must be exactly one entry";
        if (nodes.TrueForAll(node => node.Exits.Any()))
            yield return "no room ends it";
        else if (Lengths(nodes, rooms) is { Count: not 1 })
            yield return "all ways must be equally long and none may lead back";
    }

    /// <summary>The lengths of all paths from the entries to the ends, found breadth first.</summary>
    private static HashSet<int> Lengths(List<RoomNode> nodes, Dictionary<long, RoomNode> rooms)
    {
        HashSet<int> lengths = [];
        HashSet<RoomNode> reached = [.. nodes.Where(node => node.Inputs.Count == 0)];
        for (var length = 0; reached.Count > 0; length++)
        {
            // longer than there are rooms: it goes in a circle
            if (length > nodes.Count)
                return [];
            if (reached.Any(node => !node.Exits.Any()))
                lengths.Add(length);
            reached = [.. reached.SelectMany(node => node.Exits).Where(rooms.ContainsKey).Select(exit => rooms[exit])];
        }

        return lengths;
    }
}
