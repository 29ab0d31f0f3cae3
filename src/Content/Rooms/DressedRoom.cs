namespace Quendal.Content;

/// <summary>One thing in a dressed room; <see cref="Foot"/> is half the width that it shades the floor with.</summary>
internal readonly record struct RoomProp(Figure Figure, float X, float Z, float Yaw = 180, float Scale = 1, float Foot = 0.35f, float Y = 0);

/// <summary>Whole rooms out of a theme, a seed and a list of things. The middle stays free: things stand within 1.2 m of the walls.</summary>
internal static class DressedRoom
{
    public const float NearZ = -7.2f, FarZ = 8;

    public static SceneObject Build(RoomTheme theme, int seed, RoomEnd far, params ReadOnlySpan<RoomProp> props)
    {
        var room = new RoomBuilder(theme, seed)
            .Frame(NearZ, FarZ, RoomEnd.Closed, far)
            .Brazier(-4.2f, 4.9f)
            .Brazier(4.2f, 4.9f);
        foreach (var prop in props)
            room.Put(prop.Figure, prop.X, prop.Z, prop.Yaw, prop.Scale, prop.Foot, prop.Y);
        foreach (var x in RoomBuilder.DoorPlaces(far))
        {
            room.Add(() => new SceneObject
            {
                Name = "Door",
                Position = new Vector3(x, 0, FarZ + 0.15f),
                Rotation = Turn.ByYaw(180),
                Components = { new Model(PropModels.Door) },
            });
        }

        room.Add(() => new SceneObject { Name = "Motes", Components = { new Motes() } });
        return room.Build().Place("Room");
    }
}
