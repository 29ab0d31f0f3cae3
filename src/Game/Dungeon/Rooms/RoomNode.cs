namespace Quendal.Dungeon;

/// <summary>A room and its ways out. Rooms are named by their <see cref="MapRoomData.RoomID"/>; 0 is none.</summary>
internal sealed record RoomNode
{
    public MapRoomData Data { get; init; } = new();
    public long LeftExit { get; init; }
    public long RightExit { get; init; }

    /// <summary>The rooms that lead here. The first of them decides how deep the room lies.</summary>
    public List<long> Inputs { get; init; } = [];

    public bool IsLast => LeftExit == 0 && RightExit == 0;

    public IEnumerable<long> Exits => new[] { LeftExit, RightExit }.Where(exit => exit != 0);
}
