/*
 * Builds the corridor as one scene object: Build chains floor, walls, door and rocks on a
 * RoomBuilder, dresses both long sides, then puts the caller's props. One Dice, seeded once,
 * serves both Rocks and the scattered grass and pebbles. The order of draws therefore decides the
 * look: a draw added, dropped or moved shifts those that follow it.
 */
using Quendal.Content;

namespace Playing;

/// <summary>
/// A plain corridor of stone, 9.6 m wide, between dark rocks. It is the stage of the tour's samples, and the frame that the bench holds every real
/// ground against: keep what it costs to draw as it is.
/// </summary>
internal static class DressedRoom
{
    private const float NearZ = -7.2f, FarZ = 8, HalfWidth = 4.8f;

    public static SceneObject Build(int seed, params ReadOnlySpan<RoomProp> props)
    {
        var dice = new Dice();
        dice.Seed(seed);
        var room = new RoomBuilder(new RoomTheme(), seed)
            .Floor(-HalfWidth, NearZ, HalfWidth, FarZ)
            .Wall(new Vector2(-HalfWidth, NearZ + 0.8f), new Vector2(-HalfWidth, FarZ), 1.6f)
            .Wall(new Vector2(HalfWidth, FarZ), new Vector2(HalfWidth, NearZ + 0.8f), 1.6f)
            .Wall(new Vector2(HalfWidth, NearZ), new Vector2(-HalfWidth, NearZ), 0.3f, 0.8f)
            .FarWall(FarZ, RoomEnd.OneDoor)
            .Put(PropModels.Door, 0, FarZ + 0.15f)
            .Form(stones => Rocks(stones, dice))
            .Add(() => new SceneObject { Name = "Motes", Components = { new Motes() } });
        // Side is the sign of x, so the fixed pieces mirror each other, while grass and pebbles
        // draw anew for each side.
        foreach (var side in (float[])[-1, 1])
        {
            room.Pillar(side * 5.05f, 2.6f, 1.85f).Pillar(side * 5.05f, -3, 1.85f).Torch(side * 4.62f, 0.2f, -3, -90 * side, 0.85f)
                .Put(PropModels.Brazier, side * 4.2f, 4.9f, 180, 1.05f, 0.26f).Flame(new Vector3(side * 4.2f, 1.15f, 4.9f), 1.15f);
            for (var tuft = 0; tuft < 9; tuft++)
                room.Grass(side * dice.Float(4.1f, 4.6f), dice.Float(NearZ + 0.6f, FarZ - 0.4f));
            for (var heap = 0; heap < 4; heap++)
                room.Pebbles(side * dice.Float(3.7f, 4.3f), dice.Float(NearZ + 0.8f, FarZ - 0.6f), 3);
        }
        foreach (var prop in props)
            room.Put(prop.Figure, prop.X, prop.Z, prop.Yaw, prop.Scale, prop.Foot, prop.Y);
        return room.Build().Place("Room");
    }

    /// <summary>Higher and darker the farther they stand, and low before the near wall.</summary>
    private static void Rocks(MeshBuilder stones, Dice dice)
    {
        const float Cell = 1.25f, Farthest = 11;
        for (var x = -12.5f * Cell; x < 13 * Cell; x += Cell)
        {
            for (var z = NearZ - 5.4f; z < FarZ + Farthest; z += Cell)
            {
                // The distance outside the floor on each axis, 0 within it.
                var beyond = new Vector2(Math.Max(0, MathF.Abs(x) - HalfWidth), Math.Max(0, Math.Max(NearZ - z, z - FarZ)));
                var far = beyond.Length();
                // Keeps the floor and a rim of 1.6 m around it free. Beside the room, x = 5.625
                // lies 0.825 m out and is skipped; x = 6.875 lies 2.075 m out and gets a rock.
                if (far > Farthest || (beyond.X < 1.6f && beyond.Y < 1.6f))
                    continue;
                // Distance adds up to 0.9 m, reached at 7.5 m.
                var height = (z < NearZ ? dice.Float(-0.8f, 0.2f) : z > FarZ ? dice.Float(1.4f, 3.2f) : dice.Float(0.7f, 1.9f)) + Math.Min(far * 0.12f, 0.9f);
                // Centred at height / 2 - 0.5 and height + 1 tall, an untilted rock reaches from
                // -1 up to height, so its foot stays below the floor.
                stones.Paint(Vector3.Lerp(Color.Hex("#3a2e52").Rgb, Color.Hex("#54425f").Rgb, dice.Unit()) * Math.Clamp(1.12f - far * 0.1f, 0.25f, 1))
                    .At(x, height / 2 - 0.5f, z, dice.Float(-9, 9), dice.Float(-25, 25), dice.Float(-9, 9))
                    .Box(Cell * dice.Float(1.05f, 1.35f), height + 1, Cell * dice.Float(1.05f, 1.35f), far < 2.6f ? 0.2f : 0, 0.82f, 0.82f, false);
            }
        }
    }
}
