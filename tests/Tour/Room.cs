/*
 * Builds one fixed scene by hand and takes a picture of it in each of the guide's sizes. Visit
 * hands Fight to the guide as the source of the scene's objects, lets it run briefly, then aims
 * the camera anew before each picture. Aim works on the camera that Fight put into the scene, so
 * the scene has to be open first.
 */
using Quendal.Content;

namespace Tour;

/// <summary>A room in the middle of a fight, as the camera of a run shows it.</summary>
internal sealed class Room : Stop
{
    public override void Visit(Guide guide)
    {
        guide.Open(Fight);
        guide.Run(0.2f);
        foreach (var (width, height) in Guide.Sizes)
        {
            Aim(width > height);
            guide.Picture("", width, height);
        }
    }

    /// <summary>The hero stands in the lower third; the camera never turns.</summary>
    private static void Aim(bool wide)
    {
        if (Camera.Main is not { } camera)
            return;
        // The point looked at lies ahead of the hero, who stands at z -2.7: at z 0.05 in a wide
        // picture and 0.95 in a tall one, which pushes him down in the frame.
        var target = new Vector3(0.1f, 0, -2.7f + (wide ? 2.75f : 3.65f));
        camera.FieldOfView = wide ? 31 : 37;
        camera.Object.Rotation = Quaternion.CreateFromYawPitchRoll(0, float.DegreesToRadians(54), 0);
        // Has to follow the rotation, since Forward depends on it. Stepping back 25.5 along the
        // view keeps the target in the centre, between the camera's near 3 and far 60.
        camera.Object.Position = target - camera.Object.Forward * 25.5f;
    }

    /// <summary>
    /// An iterator: nothing here runs until the objects are asked for, and the light is then set
    /// before the camera is made.
    /// </summary>
    private static IEnumerable<SceneObject> Fight()
    {
        Lighting.Current = RoomThemes.Gate.Lighting;
        yield return new SceneObject { Name = "Camera", Components = { new Camera { Near = 3, Far = 60 } } };
        yield return DressedRoom.Build(RoomThemes.Gate, 7, RoomEnd.OneDoor,
            new RoomProp(PropModels.Altar, -3.2f, 6.3f, 160, 1, 0.7f),
            new RoomProp(PropModels.Chest, 3.3f, 6.6f, 205, 1.12f, 0.45f),
            new RoomProp(PropModels.Crate, 4.2f, -0.9f, 168, 1.05f),
            new RoomProp(PropModels.Crate, 4.15f, -1.85f, 198, 0.95f),
            new RoomProp(PropModels.Crate, 4.2f, -1.3f, 142, 0.82f, 0, 0.76f),
            new RoomProp(PropModels.Barrel, 4.2f, 0),
            new RoomProp(PropModels.Barrel, -4.25f, -1.5f, 180, 1.05f),
            new RoomProp(PropModels.Barrel, -4.05f, -2.25f, 140, 0.9f),
            new RoomProp(PropModels.Spikes, 3.9f, 3.3f, 180, 1, 0),
            new RoomProp(PropModels.Vein, -4.25f, 1, 120, 0.85f, 0.2f));
        yield return Body(HeroModels.Ranger, 0.1f, -2.7f, -22, 1.18f);
        yield return Body(CreatureModels.Brute, 1.35f, 3.9f, 180, 1.02f);
        yield return Body(CreatureModels.Skeleton, -2.55f, -0.55f, 130, 1.05f);
        yield return Body(CreatureModels.Skeleton, -3.2f, 2.9f, 150, 1.05f);
        yield return Body(CreatureModels.Slime, 2.6f, -0.55f, 230, 1);
        yield return Body(CreatureModels.Slime, 3.1f, 1.75f, 215, 0.68f);
        yield return Body(CreatureModels.Bat, -1.2f, 2.45f, 170, 0.95f);
        yield return Body(CreatureModels.Goblin, -1.45f, 4.95f, 170, 1.12f);
    }

    private static SceneObject Body(Figure figure, float x, float z, float yaw, float scale) => new()
    {
        Name = figure.Name,
        Position = new Vector3(x, 0, z),
        Rotation = Turn.ByYaw(yaw),
        LocalScale = new Vector3(scale),
        Components = { new Model(figure), new GroundMark { Shape = EffectShape.Blob, Color = "#120820a0", Radius = 0.5f } },
    };
}
