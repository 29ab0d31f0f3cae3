/*
 * Stages a fight, brings it to one instant and takes a picture at each size in Guide.Sizes. Fight
 * yields the camera, the room, the figures and the effects; Visit then finds three of the figures
 * by name to start their clips, so the names in both must agree. Aim places the camera after the
 * scene is open, and Levels uses it for its own room.
 */
using Playing;
using Quendal.Content;

namespace Tour;

/// <summary>A room in the middle of a fight, as the camera of a run shows it.</summary>
internal sealed class Room : Stop
{
    private static readonly RoomProp[] Props =
    [
        new(PropModels.Altar, -3.2f, 6.3f, 160, 1, 0.7f),
        new(PropModels.Chest, 3.3f, 6.6f, 205, 1.12f, 0.45f),
        new(PropModels.Crate, 4.2f, -0.9f, 168, 1.05f),
        new(PropModels.Crate, 4.15f, -1.85f, 198, 0.95f),
        new(PropModels.Crate, 4.2f, -1.3f, 142, 0.82f, 0, 0.76f),
        new(PropModels.Barrel, 4.2f, 0),
        new(PropModels.Barrel, -4.25f, -1.5f, 180, 1.05f),
        new(PropModels.Barrel, -4.05f, -2.25f, 140, 0.9f),
        new(PropModels.Vein, -4.25f, 1, 120, 0.85f, 0.2f),
    ];

    public override void Visit(Guide guide)
    {
        // Made here and handed to Fight, because Visit needs hold of it to switch it on later.
        var blow = Blow();
        guide.Open(() => Fight(blow));
        guide.Run(0.5f);
        Do("Ranger", "shoot");
        Do("Halberd", "windup");
        blow.Active = true;
        guide.Run(0.1f);
        // Starts 0.1 s after the shot and the blow. In the pictures the shot is thus 0.17 s old
        // and the hit 0.07 s, and the flash of 0.3 s isn't over.
        Do("Struck", "hit");
        World.ByName("Struck")!.Get<Model>()!.Flash("#ffe9c8cc", 0.3f);
        guide.Run(0.07f);
        // No time is run between the sizes; the camera is aimed anew for each.
        foreach (var (width, height) in Guide.Sizes)
        {
            Aim(width > height);
            guide.Picture("", width, height);
        }
    }

    /// <summary>The hero stands in the lower third; the camera never turns.</summary>
    public static void Aim(bool wide)
    {
        // Without a main camera nothing is aimed and nothing reported, so the scene must be open
        // first.
        if (Camera.Main is not { } camera)
            return;
        // The hero of Fight stands at z -2.7. The camera looks beyond that, at z 0.05 when wide
        // and 0.95 when tall, which puts the hero below the middle.
        var target = new Vector3(0.1f, 0, -2.7f + (wide ? 2.75f : 3.65f));
        camera.FieldOfView = wide ? 31 : 37;
        camera.Object.Rotation = Turn.ByPitch(54);
        // Needs the rotation set just before, as Forward follows it. Stepping back 25.5 at 54
        // degrees puts the camera 20.6 up and 15 behind the target.
        camera.Object.Position = target - camera.Object.Forward * 25.5f;
    }

    /// <summary>
    /// Throws if no object has the name, or if it has no model or rig.
    /// </summary>
    private static void Do(string who, string clip) => World.ByName(who)!.Get<Model>()!.Rig!.Play(clip);

    public static IEnumerable<SceneObject> Fight(SceneObject blow)
    {
        Lighting.Current = Lighting.Dungeon;
        yield return new SceneObject { Name = "Camera", Components = { new Camera { Near = 3, Far = 60 } } };
        yield return DressedRoom.Build(7, Props);

        var hero = Actor.Of(HeroModels.Ranger, 0.1f, -2.7f, -4, 1.18f, left: WeaponModels.Bow(0.62f, true));
        hero.Components.Add(new GroundArc { Progress = 0.7f });
        yield return hero;
        yield return Actor.Of(CreatureModels.Halberd, 1.35f, 3.9f, 196, 1.02f, WeaponModels.Halberd);
        var struck = Actor.Of(CreatureModels.Footman, -2.55f, -0.55f, 130, 1.05f, WeaponModels.Sword);
        // There are two footmen, and Visit looks for this one by name.
        struck.Name = "Struck";
        yield return struck;
        yield return Actor.Of(CreatureModels.Footman, -3.6f, 4.2f, 154, 1.05f, WeaponModels.Sword, speed: 2);
        yield return Actor.Of(CreatureModels.Slime, 2.6f, -0.55f, 230);
        yield return Actor.Of(CreatureModels.Slime, 3.5f, 2.4f, 215, 0.68f, speed: 1.2f);
        yield return Actor.Of(CreatureModels.Gloomwing, -1.2f, 2.45f, 170, 0.95f);
        yield return Actor.Of(CreatureModels.Gloomwing, 3.35f, 4.1f, 200, 0.95f);
        yield return Actor.Of(CreatureModels.Pocketer, -1.7f, 6.2f, 168, 1.12f, WeaponModels.Dagger, speed: 2);

        foreach (var (x, z, yaw) in ((float, float, float)[])[(-0.55f, -6.5f, -13), (0.45f, -6.7f, 12), (0.1f, -5.6f, 1)])
            yield return Shot(x, z, yaw);
        // The radius scales the whole mark, so progress 0.65 puts the growing ring at 0.975 of
        // 1.5, and 1 would put it on the rim.
        yield return Danger(0.62f, 1.55f, 1.5f, 0.65f);
        yield return blow;
    }

    /// <summary>
    /// Starts switched off, about midway between the hero and the struck footman.
    /// </summary>
    private static SceneObject Blow() => new()
    {
        Active = false,
        Position = new Vector3(-1.25f, 0.95f, -1.75f),
        Rotation = Turn.ByYaw(-20),
        Components = { new Slash(), new Particles { Burst = 14, Speed = (2, 6), Streak = 0.05f, Size = (0.02f, 0.035f), Life = (0.15f, 0.35f) } },
    };

    /// <summary>
    /// The parent turns by yaw alone and the child tilts the model by 90 degrees, so that Actor and
    /// Trail aren't tilted with it.
    /// </summary>
    private static SceneObject Shot(float x, float z, float yaw)
    {
        var arrow = new Model(WeaponModels.Arrow) { CastsShadow = false };
        return new SceneObject
        {
            Position = new Vector3(x, 1.05f, z),
            Rotation = Turn.ByYaw(yaw),
            Components = { new Actor { Speed = 13 }, new Trail { Time = 0.16f, Width = 0.09f } },
            Children =
            {
                new SceneObject
                {
                    LocalRotation = Turn.ByPitch(90), LocalScale = new Vector3(1.2f), Components = { arrow },
                },
            },
        };
    }

    /// <summary>A red rim, a clear middle, and a ring that grows to the rim.</summary>
    public static SceneObject Danger(float x, float z, float radius, float progress) => new()
    {
        Position = new Vector3(x, 0, z),
        LocalScale = new Vector3(radius),
        Components =
        {
            new GroundMark { Shape = EffectShape.Blob, Color = "#5a0c1c60", Radius = 1.06f },
            new GroundMark { Shape = EffectShape.Zone, Color = "#ff3226e8", Add = 0.12f, Order = 1 },
            new GroundMark { Shape = EffectShape.Ring, Color = "#ff8a4ac0", Add = 0.5f, Order = 2, Radius = progress },
        },
    };
}
