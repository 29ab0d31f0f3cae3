/*
 * Lays out particles, shots, marks, labels and a bolt in one dressed room, then photographs the
 * whole show wide and tall. Show builds the scene from the two tables, Showers and Shots, and adds
 * the single pieces by hand. Visit starts the particles together and afterwards switches screen
 * effects on the camera for three more wide pictures of the same scene.
 */
using Playing;
using Quendal.Content;

namespace Tour;

/// <summary>Everything that glows, flies, fades or marks the floor.</summary>
internal sealed class Effects : Stop
{
    /// <summary>
    /// Functions, not finished particles, so that each Show builds its own. Show centres the row on
    /// 2.5, the middle of six entries: a seventh would need another centre.
    /// </summary>
    private static readonly Func<Particles[]>[] Showers =
    [
        () => Bursts.Spark("#39c6ff"), () => Bursts.Splinter("#c98a50"), () => Bursts.Dust("#cdbcc9"), () => Bursts.Blast("#ff7a1e"),
        () => Bursts.Rising("#7be04e"), () => Bursts.Fumes("#97e346"),
    ];

    private static readonly Func<SceneObject>[] Shots =
    [
        ShotLooks.LampBolt, ShotLooks.ChargedBolt, ShotLooks.ThornArrow, ShotLooks.PeelKnife, ShotLooks.Hatchet, ShotLooks.Thorn, ShotLooks.SporePod,
        ShotLooks.FuseBomb, ShotLooks.GlintRay, ShotLooks.WeavingDust, ShotLooks.Tray, ShotLooks.Cinder, ShotLooks.RingSpark, ShotLooks.FireMeteor,
        ShotLooks.FrostMeteor, ShotLooks.LightningMeteor, ShotLooks.Dart,
    ];

    public override void Visit(Guide guide)
    {
        guide.Open(Show);
        guide.Run(0.3f);
        // The showers are started at the same moment, so the pictures catch them all 0.17 s into
        // their play.
        foreach (var shower in World.All<Particles>())
            shower.Play();
        guide.Run(0.17f);
        Room.Aim(wide: true);
        guide.Picture("", 1280, 720);
        Room.Aim(wide: false);
        guide.Picture("", 720, 1280);

        // From here each step switches the last effect off as it sets the next, so blood, curse
        // and vignette do not mix. Only the last picture has two at once: the vignette and the
        // colour table.
        var post = Camera.Main!.Object.Get<PostEffects>()!;
        Room.Aim(wide: true);
        (post.Blood, post.BloodAmount) = (true, 0.9f);
        guide.Picture("blood", 1280, 720);
        (post.Blood, post.Curse, post.CurseAmount) = (false, true, 0.9f);
        guide.Picture("curse", 1280, 720);
        (post.Curse, post.Vignette, post.VignetteAmount) = (false, true, 0.8f);
        (post.LUT, post.SourceLut) = (true, new ColourTable(new Vector3(0, 0.03f, 0.05f), new Vector3(0.92f, 1, 1.06f), 0.7f));
        guide.Picture("graded", 1280, 720);
    }

    private static IEnumerable<SceneObject> Show()
    {
        Lighting.Current = Lighting.Dungeon;
        // The camera is given no place here; Visit calls Room.Aim before it takes a picture.
        // PostEffects sits on the same object because Visit looks for it on the main camera.
        yield return new SceneObject { Components = { new Camera { Near = 3, Far = 60 }, new PostEffects() } };
        yield return DressedRoom.Build(3);
        for (var i = 0; i < Showers.Length; i++)
        {
            var shower = new SceneObject { Position = new Vector3((i - 2.5f) * 1.5f, 0.8f, 5.6f) };
            shower.Components.Add(Showers[i]());
            yield return shower;
        }
        for (var i = 0; i < Shots.Length; i++)
        {
            var shot = Shots[i]();
            // Nine to a row: shots 0 to 8 run from x -3.8 to 3.8 at z 1.6, and shot 9 starts again
            // at x -3.8 in the second row at z -0.2.
            shot.Position = new Vector3((i % 9 - 4) * 0.95f, 1, i < 9 ? 1.6f : -0.2f);
            shot.Components.Add(new Actor { Speed = 4 });
            yield return shot;
        }
        // The posts are kept in variables because they are used twice: they join the scene, and
        // the bolt is strung between these same objects.
        var (first, second, third) = (Post(-3.6f, -1.6f), Post(-1.4f, -2.6f), Post(-3.2f, -4.2f));
        yield return first;
        yield return second;
        yield return third;
        var bolt = new BoltPath();
        bolt.Set([first, second, third]);
        yield return new SceneObject { Components = { bolt } };

        yield return new SceneObject { Position = new Vector3(-1.2f, 2.6f, 6.6f), Components = { new WorldSprite { Sprite = Icons.Skull, Height = 0.9f } } };
        yield return new SceneObject
        {
            Position = new Vector3(0.9f, 2.5f, 6.6f),
            Components = { new WorldLabel { Text = "Keep out", Font = Fonts.Outlined(40), Height = 0.55f } },
        };
        yield return Actor.Of(HeroModels.Delver, 0.4f, -3.4f, 160, 1.1f, WeaponModels.Pick);
        yield return new SceneObject { Position = new Vector3(0.4f, 0, -3.4f), Components = { new BodySparks(), new GroundArc { Progress = 0.8f } } };
        yield return Room.Danger(2.9f, -2.6f, 1.2f, 0.5f);
        var line = new Polyline { Width = 0.5f };
        line.Set([new Vector3(1.6f, 0, -5.6f), new Vector3(3.4f, 0, -4.6f), new Vector3(4.3f, 0, -5.9f)]);
        yield return new SceneObject { Components = { line } };
        var cone = new MeshView { Material = new Material { Tint = "#ffd35a60" } };
        // Two triangles share the edge from corner 0 to corner 2, which makes a fan that opens
        // from its tip towards positive z.
        cone.Set([default, new Vector3(-0.8f, 0, 1.7f), new Vector3(0, 0, 1.9f), new Vector3(0.8f, 0, 1.7f)], [0, 1, 2, 0, 2, 3]);
        yield return new SceneObject { Position = new Vector3(-1, 0, -6.3f), Components = { cone } };
        yield return new SceneObject { Position = new Vector3(1.6f, 0.9f, -1.7f), Components = { new Slash { Duration = 1.4f } } };
    }

    /// <summary>
    /// The object itself hangs at 0.9, where the bolt is tied to it, and the urn is lowered by the
    /// same 0.9 to stand on the floor. Change both numbers together.
    /// </summary>
    private static SceneObject Post(float x, float z) => new()
    {
        Position = new Vector3(x, 0.9f, z),
        Children = { new SceneObject { LocalPosition = new Vector3(0, -0.9f, 0), Components = { new Model(PropModels.Urn) } } },
    };
}
