/*
 * Times frames of a dressed room full of figures and shots, then splits the cost of a frame into
 * rules, bare mesh drawing and the rest. Run opens one game and calls Measure for several crowds;
 * Measure loads a new scene through Open, whose content comes from Crowd, and returns the shortest
 * frame. The split at the end relies on order: BareLoop and the frame without drawing work on the
 * scene that the last Measure left standing, so nothing may load another in between.
 */
using System.Diagnostics;
using Model = Quendal.Engine.Model;
using Playing;
using Quendal.Content;
using Quendal.Engine.Desktop;
using Raylib_cs;

namespace Bench;

/// <summary>Frames of a dressed room with everybody in it, and the same meshes out of a bare loop.</summary>
internal sealed class Drawing : Bench
{
    private const int WarmUp = 40, Frames = 150;

    public override string Name => "drawing";

    public override void Run()
    {
        using var game = DesktopGame.Open("Bench", 1280, 720, GraphicsSettings.Low);
        if (game == null)
            return;
        var (level, _) = GraphicsCard.SuitedLevel();
        Print("graphics", $"{GraphicsCard.Name()}, {Host.Levels[level]}");
        Measure(game, "fight: 12 characters, 10 shots, 1280 x 720, Low", 12, 10);
        Measure(game, "crowd: 40 characters, 100 shots, 1280 x 720, Low", 40, 100);
        // The seed goes up with each build, so no run repeats the room of the run before.
        var seed = 0;
        Print("a room of 15 m is built", $"{Best(() => DressedRoom.Build(seed++), 20, 5) / 1000:N2} ms");
        Host.Level = level;
        if (level > 0)
            Measure(game, "fight: 12 characters, 10 shots, 1280 x 720, as suits", 12, 10);

        // At 64 x 36 there are 2,304 pixels instead of 921,600, a four-hundredth, so filling them
        // hardly counts and the cost of the calls shows. The minimum goes down first, since a
        // larger one would hold the window above that size.
        Raylib.SetWindowMinSize(1, 1);
        Raylib.SetWindowSize(64, 36);
        var whole = Measure(game, "crowd in a window of 64 x 36", 40, 100);
        var bare = BareLoop();
        var rules = Best(() => game.Step(draw: false), Frames, WarmUp) / 1000;
        Print("the same meshes out of a bare loop", $"{bare:N2} ms");
        Print("the frame without drawing", $"{rules:N2} ms");
        // With 3.0 ms for the whole frame, 1.0 for the rules and 0.5 for the bare loop, 1.5 ms
        // remain for what the engine does around its drawing calls.
        Print("drawing, more than the bare loop", $"{whole - rules - bare:N2} ms");
    }

    /// <summary>
    /// Runs the warm-up frames untimed, so that loading and first uses stay out of the figures,
    /// then times each frame by itself.
    /// </summary>
    private static double Measure(DesktopGame game, string what, int characters, int shots)
    {
        Open(characters, shots);
        for (var i = 0; i < WarmUp; i++)
            game.Step();
        var times = new double[Frames];
        // Read after the array of times is made, so that the array is not counted. Only this
        // thread's allocations are seen.
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            game.Step();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        // Once sorted, the first entry is the shortest frame, entry 75 of 150 the middle and the
        // last the slowest.
        Array.Sort(times);
        var (calls, triangles) = game.Scene.Count;
        Print(what,
            $"{times[0]:N2} ms, middle {times[Frames / 2]:N1}, slowest {times[^1]:N1}; {calls} calls, {triangles:N0} triangles, {bytes / Frames:N0} bytes");
        // Other work on the machine can only lengthen a frame, so the shortest is the steadiest
        // figure to subtract from.
        return times[0];
    }

    /// <summary>Nothing but the drawing calls: every mesh where it stands now, one after the other.</summary>
    private static double BareLoop()
    {
        // Shader, shadows, lights, rows and the list of items are made once, ahead of the timing,
        // which then holds only the loop itself.
        using var shader = new SceneShader(GraphicsSettings.Low.Taps);
        using var shadows = new ShadowMap(GraphicsSettings.Low);
        var (lights, rows) = (new PointLights(), new PartRows());
        List<DrawItem> items = [];
        for (var i = 0; i < Stage.Bodies.Count; i++)
            if (Stage.Bodies[i].Item is { } item)
                items.Add(item);
        var lens = Camera.Main!.Lens;
        return Best(() =>
        {
            Raylib.BeginDrawing();
            Rlgl.ClearScreenBuffers();
            Rlgl.EnableDepthTest();
            Faces.TowardsEye();
            shader.Begin(lens, Lighting.Current, ColourTable.Plain, lights, shadows, Vector4.One, new Vector4(0, 0, 64, 36));
            foreach (var item in items)
            {
                // What the lens does not see is skipped, so the loop does not pay for meshes out
                // of view.
                if (!lens.Sees(item.Centre, item.Radius))
                    continue;
                shader.Paint(item);
                rows.Send(shader.Parts, item.Parts);
                LoadedMesh.Of(item.Figure?.CrowdMesh ?? item.Mesh).Draw();
            }
            Rlgl.DisableVertexArray();
            Rlgl.DisableShader();
            Raylib.EndDrawing();
        }, Frames, WarmUp) / 1000;
    }

    /// <summary>
    /// Gives each call of Open a name and a number of its own: the first is "Bench 1" with 2001,
    /// the second "Bench 2" with 2002.
    /// </summary>
    private static int scenes;

    public static void Open(int characters, int shots)
    {
        var name = $"Bench {++scenes}";
        Scenes.Define(name, 2000 + scenes, () => Crowd(characters, shots));
        Scenes.Load(name);
    }

    public static IEnumerable<SceneObject> Crowd(int characters, int shots)
    {
        // The camera's offset is turned by the same rotation as the camera, which keeps the middle
        // of the room on its axis. A change of angle must go to both.
        var turn = Quaternion.CreateFromYawPitchRoll(0, float.DegreesToRadians(54), 0);
        yield return new SceneObject
        {
            Position = Vector3.Transform(new Vector3(0, 0, -25.5f), turn),
            Rotation = turn,
            Components = { new Camera { FieldOfView = 31, Near = 3, Far = 60 } },
        };
        yield return DressedRoom.Build(7, new RoomProp(PropModels.Altar, -3.2f, 6.3f), new RoomProp(PropModels.Crate, 4.2f, -0.9f));
        Figure[] kinds =
        [
            HeroModels.Lamplighter, CreatureModels.Thornling, CreatureModels.Rootboar, CreatureModels.SporeJar, CreatureModels.Stumpwarden,
            CreatureModels.Lampmoth, CreatureModels.Puffcap, CreatureModels.Footman, CreatureModels.Picker, CreatureModels.Skeleton,
        ];
        // Places follow from the index alone, so runs can be compared. Number 7 stands at X 9.59 %
        // 8.4 - 4.2 = -3.01 and Z 14.77 % 12 - 5.5 = -2.73. The remainders keep all of them inside
        // the bounds at which Wanderer turns round.
        for (var i = 0; i < characters; i++)
        {
            var body = new Model(kinds[i % kinds.Length]);
            body.Rig!.Play(i % 3 == 0 ? "idle" : "run");
            yield return new SceneObject
            {
                Position = new Vector3(i * 1.37f % 8.4f - 4.2f, 0, i * 2.11f % 12 - 5.5f),
                Rotation = Turn.ByYaw(i * 47),
                Components = { body, new GroundMark { Shape = EffectShape.Blob, Color = "#12081fa0", Radius = 0.5f }, new Wanderer { Speed = 1 } },
            };
        }
        for (var i = 0; i < shots; i++)
        {
            var shot = i % 3 == 0 ? ShotLooks.LampBolt() : i % 3 == 1 ? ShotLooks.Thorn() : ShotLooks.ThornArrow();
            shot.Position = new Vector3(i * 1.91f % 8 - 4, 1, i * 2.77f % 13 - 6);
            shot.Rotation = Turn.ByYaw(i * 83);
            shot.Components.Add(new Wanderer { Speed = 8 });
            yield return shot;
        }
    }

    /// <summary>Goes about the room for ever.</summary>
    private sealed class Wanderer : Component
    {
        public float Speed;

        protected override void EachFrame()
        {
            Object.Position += Object.Forward * Speed * Clock.Delta;
            // Past the bounds it heads for the middle: from (4.5, 1, 2) along (-4.5, 0, -2). Y is
            // zero so that a shot keeps its height.
            if (MathF.Abs(Object.Position.X) > 4.4f || Object.Position.Z is < -6 or > 7)
                Object.Rotation = Turn.Along(-Object.Position with { Y = 0 });
        }
    }
}
