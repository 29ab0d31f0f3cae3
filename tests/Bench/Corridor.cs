using Playing;
using Quendal.Content;
using Quendal.Engine.Desktop;

namespace Bench;

/// <summary>A fight in the dressed corridor: the frame that all drawn frames are held against.</summary>
internal static class Corridor
{
    /// <summary>How much longer than the corridor's a frame may take.</summary>
    public const double Most = 1.2;

    private const int Characters = 12, Shots = 10, MostTurns = 60;

    private const string MainCamera = "MainCamera";

    /// <summary>
    /// Adds the present frame to the budget. It and the corridor stand still and take turns, so that a busy machine slows them alike. A frame that seems too
    /// dear gets some turns more.
    /// </summary>
    public static void Compare(DesktopGame game, Budget budget, string where, int turns)
    {
        var speed = Clock.Scale;
        Clock.Scale = 0;
        var shown = Scenes.Open.SelectMany(scene => scene.Roots).SelectMany(root => root.GetBelow<Component>())
            .Where(part => part is Drawable or SceneEffect or Light or Camera or Canvas && part.Enabled).ToList();
        var corridor = World.Add(new SceneObject { Active = false, Children = { Build() } });
        var eyes = shown.OfType<Camera>().Select(camera => camera.Object).Where(eye => eye.Tag == MainCamera).ToList();
        List<Cost> plain = [], real = [];
        for (var turn = 0; turn < turns || (turn < MostTurns && Share() > Most); turn++)
        {
            plain.Add(Draw(isReal: false));
            real.Add(Draw(isReal: true));
        }
        corridor.Destroy();
        Clock.Scale = speed;

        budget.Add(where, Share(),
            $"{Least(real).Time:N1} ms against {Least(plain).Time:N1}, x {Work():N2} by work, {game.Scene.Count.Triangles:N0} triangles");

        // a busy machine stretches now the one, now the other; a room that is too dear is so by both measures
        double Share() => Math.Min(Least(real).Time / Least(plain).Time, Work());

        double Work() => Least(real).Work / Least(plain).Work;

        static (double Time, double Work) Least(List<Cost> frames) => (frames.Min(cost => cost.Time), frames.Min(cost => cost.Work));

        Cost Draw(bool isReal)
        {
            corridor.Active = !isReal;
            shown.ForEach(part => part.Enabled = isReal);

            // the town switches its camera on again, which would then look at the corridor
            eyes.ForEach(eye => eye.Tag = isReal ? MainCamera : "");
            game.Step();
            return Cost.Of(() => game.Step());
        }
    }

    private static IEnumerable<SceneObject> Build()
    {
        var turn = Turn.ByPitch(54);
        yield return new SceneObject
        {
            Tag = MainCamera,
            Position = Vector3.Transform(new Vector3(0, 0, -25.5f), turn),
            Rotation = turn,
            Components = { new Camera { FieldOfView = 31, Near = 3, Far = 60 } },
        };
        yield return DressedRoom.Build(7, new RoomProp(PropModels.Altar, -3.2f, 6.3f), new RoomProp(PropModels.Crate, 4.2f, -0.9f));
        Figure[] kinds =
        [
            HeroModels.Lamplighter, CreatureModels.Thornling, CreatureModels.Rootboar, CreatureModels.SporeJar, CreatureModels.Stumpwarden,
            CreatureModels.Lampmoth, CreatureModels.Puffcap, CreatureModels.Footman, CreatureModels.Picker, CreatureModels.Halberd,
        ];
        for (var i = 0; i < Characters; i++)
        {
            var body = new Model(kinds[i % kinds.Length]);
            body.Rig!.Play(i % 3 == 0 ? "idle" : "run");
            yield return new SceneObject
            {
                Position = new Vector3(i * 1.37f % 8.4f - 4.2f, 0, i * 2.11f % 12 - 5.5f),
                Rotation = Turn.ByYaw(i * 47),
                Components = { body, new GroundMark { Shape = EffectShape.Blob, Color = "#12081fa0", Radius = 0.5f } },
            };
        }
        for (var i = 0; i < Shots; i++)
        {
            var shot = i % 3 == 0 ? ShotLooks.LampBolt() : i % 3 == 1 ? ShotLooks.Thorn() : ShotLooks.ThornArrow();
            shot.Position = new Vector3(i * 1.91f % 8 - 4, 1, i * 2.77f % 13 - 6);
            shot.Rotation = Turn.ByYaw(i * 83);
            yield return shot;
        }
    }
}
