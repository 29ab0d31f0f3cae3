namespace Quendal.Content;

internal sealed partial class RoomBuilder
{
    /// <summary>Columns from the middle of the room to that of the two doors, where the way bends to one side.</summary>
    public static int DoorColumn(RoomEnd end) => end == RoomEnd.DoorsLeft ? -3 : end == RoomEnd.DoorsRight ? 3 : 0;

    /// <summary>Where the doors of a far wall stand, from left to right.</summary>
    public static float[] DoorPlaces(RoomEnd end) => end switch
    {
        RoomEnd.OneDoor or RoomEnd.BossDoor => [0],
        RoomEnd.TwoDoors => [-2.45f, 2.45f],
        RoomEnd.DoorsApart => [-5.6f, 5.6f],
        RoomEnd.DoorsLeft or RoomEnd.DoorsRight => [.. DoorPlaces(RoomEnd.TwoDoors).Select(x => x + DoorMiddle(end))],
        _ => [],
    };

    /// <summary>The middle of the wall that the doors stand in.</summary>
    public static float DoorMiddle(RoomEnd end) => DoorColumn(end) * Plan.Cell;

    /// <summary>The size of a door against a plain one.</summary>
    public static float DoorScale(RoomEnd end) => end == RoomEnd.BossDoor ? 1.3f : 1;

    /// <summary>From the middle of the wall that the doors stand in to its ends.</summary>
    public static float HalfWall(RoomEnd end) => end == RoomEnd.DoorsApart ? 8 : 4.8f;

    /// <summary>The wall that the doors stand in, with pillars, torches and banners.</summary>
    public RoomBuilder FarWall(float z, RoomEnd end)
    {
        const float Height = 2.5f;
        var (doors, half, middle) = (DoorPlaces(end), HalfWall(end), DoorMiddle(end));
        var halfDoor = 1.35f * DoorScale(end);
        (float, float)[] openings = [.. doors.Select(x => x - middle + half).Select(x => (x - halfDoor, x + halfDoor))];
        Wall(new Vector2(middle - half, z), new Vector2(middle + half, z), Height, 1, openings);
        foreach (var side in (float[])[-1, 1])
        {
            Pillar(middle + side * (half + 0.2f), z + 0.2f, 2.8f, 1.15f);
            Banner(middle + side * (end == RoomEnd.DoorsApart ? 1.4f : doors.Length == 2 ? 4.25f : halfDoor + 2), 2.2f, z - 0.1f, 180);
        }

        float[] torches = end == RoomEnd.DoorsApart ? [-3.2f, 0, 3.2f] : doors.Length == 2 ? [middle] : [-halfDoor - 0.5f, halfDoor + 0.5f];
        foreach (var x in torches)
            Pillar(x, z + 0.1f, 2.7f, 0.8f).Torch(x, 0.65f, z - 0.28f, 180);
        return this;
    }
}
