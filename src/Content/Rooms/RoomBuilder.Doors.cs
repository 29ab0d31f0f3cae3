namespace Quendal.Content;

internal sealed partial class RoomBuilder
{
    /// <summary>Where the doors of a far wall stand, from left to right.</summary>
    public static float[] DoorPlaces(RoomEnd end) => end switch
    {
        RoomEnd.OneDoor or RoomEnd.BossDoor => [0],
        RoomEnd.TwoDoors => [-2.45f, 2.45f],
        _ => [],
    };

    /// <summary>The size of a door against a plain one.</summary>
    public static float DoorScale(RoomEnd end) => end == RoomEnd.BossDoor ? 1.3f : 1;

    /// <summary>The wall that the doors stand in, 9.6 m wide, with pillars, torches and banners.</summary>
    public RoomBuilder FarWall(float z, RoomEnd end)
    {
        const float HalfWidth = 4.8f, Height = 2.5f;
        var doors = DoorPlaces(end);
        var halfDoor = 1.35f * DoorScale(end);
        (float, float)[] openings = [.. doors.Select(x => (HalfWidth + x - halfDoor, HalfWidth + x + halfDoor))];
        Wall(new Vector2(-HalfWidth, z), new Vector2(HalfWidth, z), Height, 1, openings);
        foreach (var side in (float[])[-1, 1])
        {
            Pillar(side * 5, z + 0.2f, 2.8f, 1.15f);
            Banner(side * (doors.Length == 2 ? 4.25f : halfDoor + 2), 2.2f, z - 0.1f, 180);
        }

        float[] torches = doors.Length == 2 ? [0] : [-halfDoor - 0.5f, halfDoor + 0.5f];
        foreach (var x in torches)
            Pillar(x, z + 0.1f, 2.7f, 0.8f).Torch(x, 0.65f, z - 0.28f, 180);
        return this;
    }
}
