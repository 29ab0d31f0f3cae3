/*
 * Lays out one stretch of room along z, with x running across it and +z leading to the far wall.
 * Frame is the entry: it reads from each RoomEnd how that end is finished, then sets floor, walls,
 * pillars, the masses outside, the ornaments and the loose growth. These steps draw on one seeded
 * dice, so adding, dropping or moving a draw changes the random look of what is built after it.
 */
namespace Quendal.Content;

/// <summary>How a stretch of room ends: open towards the next one, closed, or with doors.</summary>
internal enum RoomEnd { Open, Closed, OneDoor, TwoDoors }

internal sealed partial class RoomBuilder
{
    public const float HalfWidth = 4.8f;

    private const float SideHeight = 1.6f, FarHeight = 2.5f, NearHeight = 0.3f;

    /// <summary>Places of the doors in a far wall, by their number.</summary>
    public static ReadOnlySpan<float> DoorPlaces(RoomEnd end) => end switch
    {
        RoomEnd.OneDoor => [0],
        RoomEnd.TwoDoors => [-2.45f, 2.45f],
        _ => [],
    };

    /// <summary>
    /// Floor, walls, pillars with torches and the dark around a stretch of room: 9.6 m wide, from one z to the other. Nothing near hides the hero.
    /// </summary>
    public RoomBuilder Frame(float nearZ, float farZ, RoomEnd near, RoomEnd far)
    {
        Floor(-HalfWidth, nearZ, HalfWidth, farZ);
        // Wall takes the room to be on the right of its direction, so the left side runs up and
        // the right side down; swapped points would turn the bricks outwards. At a closed near end
        // both sides stop 0.8 m short, and Surround fills the corners with low masses.
        Wall(new Vector2(-HalfWidth, near == RoomEnd.Open ? nearZ : nearZ + 0.8f), new Vector2(-HalfWidth, farZ), SideHeight);
        Wall(new Vector2(HalfWidth, farZ), new Vector2(HalfWidth, near == RoomEnd.Open ? nearZ : nearZ + 0.8f), SideHeight);
        if (near != RoomEnd.Open)
            Wall(new Vector2(HalfWidth, nearZ), new Vector2(-HalfWidth, nearZ), NearHeight, 0.8f);
        if (far != RoomEnd.Open)
            FarWall(farZ, DoorPlaces(far));
        SidePillars(nearZ, farZ);
        Surround(nearZ, farZ, near, far);
        Ornaments(nearZ, farZ, near, far);
        return Edges(nearZ, farZ);
    }

    public void FarWall(float z, ReadOnlySpan<float> doors)
    {
        const float HalfDoor = 1.35f;
        var openings = new (float, float)[doors.Length];
        // Wall counts openings from its left corner, not from the middle: a door at x = 0 becomes
        // 3.45 to 6.15. The places must ascend, as the wall is cut in that order.
        for (var i = 0; i < doors.Length; i++)
            openings[i] = (doors[i] + HalfWidth - HalfDoor, doors[i] + HalfWidth + HalfDoor);
        Wall(new Vector2(-HalfWidth, z), new Vector2(HalfWidth, z), FarHeight, 1, openings);
        Pillar(-5, z + 0.2f, 2.8f, 1.15f).Pillar(5, z + 0.2f, 2.8f, 1.15f);
        // Two doors leave a pier only 2.2 m wide in the middle, enough for one torch. Otherwise
        // the plinths at 1.95 begin at 1.42, just clear of a door that ends at 1.35.
        ReadOnlySpan<float> torches = doors.Length == 2 ? [0] : [-1.95f, 1.95f];
        foreach (var x in torches)
            Pillar(x, z + 0.1f, 2.7f, 0.8f).Torch(x, 0.65f, z - 0.28f, 180);
        ReadOnlySpan<float> banners = doors.Length == 2 ? [-4.25f, 4.25f] : [-3.4f, 3.4f];
        foreach (var x in banners)
            Banner(x, 2.2f, z - 0.1f, 180);
    }

    /// <summary>Every five to six metres, a little higher than the wall; the nearest pair carries torches, and every second one beyond.</summary>
    private void SidePillars(float nearZ, float farZ)
    {
        const float Apart = 5.6f;
        // Counted from the far wall: 20 m give (20 - 2) / 5.6, so 3 pairs, the last 3.4 m from the
        // near end. Under 7.6 m there are none.
        var count = (int)((farZ - nearZ - 2) / Apart);
        for (var i = 1; i <= count; i++)
        {
            var z = farZ - i * Apart + 0.2f;
            for (var side = -1; side <= 1; side += 2)
            {
                Pillar(side * 5.05f, z, 1.85f);
                if ((count - i) % 2 == 0)
                    Torch(side * 4.62f, 0.2f, z, -90 * side, 0.85f);
            }
        }
    }

    private void Surround(float nearZ, float farZ, RoomEnd near, RoomEnd far)
    {
        Vector2 roomMin = new(-HalfWidth, near == RoomEnd.Open ? nearZ - 50 : nearZ), roomMax = new(HalfWidth, far == RoomEnd.Open ? farZ + 50 : farZ);
        // Open ends stop exactly at the seam, where the next stretch goes on; closed ones reach
        // past the thickness of their wall.
        var (from, to) = (near == RoomEnd.Open ? nearZ : nearZ - 1.1f, far == RoomEnd.Open ? farZ : farZ + 1.6f);
        Outside(new Vector2(-20, from), new Vector2(-6, to), roomMin, roomMax, 0.7f, 1.9f);
        Outside(new Vector2(6, from), new Vector2(20, to), roomMin, roomMax, 0.7f, 1.9f);
        if (far != RoomEnd.Open)
            Outside(new Vector2(-20, to), new Vector2(20, to + 12.4f), roomMin, roomMax, 1.4f, 3.2f);
        if (near == RoomEnd.Open)
            return;
        Outside(new Vector2(-20, from - 4.7f), new Vector2(20, from), roomMin, roomMax, -0.8f, 0.2f);
        Outside(new Vector2(-6.3f, from), new Vector2(-4.9f, nearZ + 0.9f), roomMin, roomMax, -0.5f, 0.1f);
        Outside(new Vector2(4.9f, from), new Vector2(6.3f, nearZ + 0.9f), roomMin, roomMax, -0.5f, 0.1f);
    }

    /// <summary>Grass and pebbles grow where nobody walks.</summary>
    private RoomBuilder Edges(float nearZ, float farZ)
    {
        var tufts = (int)((farZ - nearZ) * theme.Grass);
        for (var i = 0; i < tufts; i++)
            Grass((Chance(0.5f) ? 1 : -1) * Between(4.1f, 4.6f), Between(nearZ + 0.6f, farZ - 0.4f), Between(0.8f, 1.15f));
        // The count is rounded up here, while that of the tufts is cut off: 5 m give 3 heaps.
        for (var i = 0; i < (farZ - nearZ) * 0.5f; i++)
            Pebbles((Chance(0.5f) ? 1 : -1) * Between(3.7f, 4.3f), Between(nearZ + 0.8f, farZ - 0.6f), dice.Int(2, 5));
        return this;
    }
}
