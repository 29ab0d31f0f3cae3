using System.Diagnostics;
using Playing;
using Quendal.Characters;
using Quendal.Dungeon;
using Quendal.Engine.Desktop;

namespace Bench;

/// <summary>
/// The grounds of each place in a real fight, against the dressed corridor. Both stand still and take turns frame by frame, so that a busy machine
/// slows them alike.
/// </summary>
internal sealed class Grounds : RealRuns
{
    private const int Turns = 25;

    private static readonly string[] Six = [.. Enumerable.Range(0, 6).Select(number => $"Ground {number}"), "Arena"];

    private static readonly (int Dungeon, string[] Pieces)[] Places =
    [
        (1, ["Barricade", "Cells"]),
        (2, [.. Six, "Walk the grate"]),
        (3, Six),
        (5, Six),
        (1000, ["Vault"]),
        (1001, ["Night"]),
        (1002, ["Walk the grate", "Finale"]),
    ];

    public override string Name => "grounds";

    protected override void Run(DesktopGame game)
    {
        Print("a frame against the corridor's", "at most x 1.2");
        foreach (var (dungeon, pieces) in Places)
        {
            foreach (var piece in pieces)
            {
                Enter(game, new Outing(dungeon) { Piece = piece });
                Session.Get<PlayerCharacter>().Controller.GetModule<TeleportModule>()!.TeleportTo(new Vector3(0, 0, 7), 0);
                for (var frame = 0; frame < 110; frame++)
                    game.Step(draw: false);
                Print($"dungeon {dungeon}, {piece}", Compare(game));
            }
            Enter(game, new Outing(dungeon));
            Print($"dungeon {dungeon}: the longest of six room changes (at most 50 ms)", $"{Enumerable.Range(0, 6).Max(seed => RoomChange(game, seed)):N1} ms");
        }
    }

    private static string Compare(DesktopGame game)
    {
        Clock.Scale = 0;
        var real = Scenes.Open.SelectMany(scene => scene.Roots).SelectMany(root => root.GetBelow<Component>())
            .Where(part => part is Drawable or SceneEffect or Light or Camera or Canvas && part.Enabled).ToList();
        var corridor = World.Add(new SceneObject { Active = false, Children = { Drawing.Crowd(characters: 12, shots: 10) } });
        var (ground, plain, triangles) = (double.MaxValue, double.MaxValue, 0);
        for (var turn = 0; turn < Turns; turn++)
        {
            Show(isReal: false);
            plain = Math.Min(plain, Work(game));
            Show(isReal: true);
            ground = Math.Min(ground, Work(game));
            triangles = game.Scene.Count.Triangles;
        }
        corridor.Destroy();
        Clock.Scale = 1;
        return $"x {ground / plain:N2}   {ground:N1} ms of work against {plain:N1}; {triangles:N0} triangles";

        void Show(bool isReal)
        {
            corridor.Active = !isReal;
            real.ForEach(part => part.Enabled = isReal);
            game.Step();
        }
    }

    /// <summary>Milliseconds of all processors together.</summary>
    private static double Work(DesktopGame game)
    {
        var before = Environment.CpuUsage.TotalTime;
        game.Step();
        return (Environment.CpuUsage.TotalTime - before).TotalMilliseconds;
    }

    /// <summary>The same room with another seed, so that some of its pieces are built for the first time.</summary>
    private static double RoomChange(DesktopGame game, int seed)
    {
        Session.Get<AdventureService>().Data!.RoomGeneratorSeed = seed;
        var (map, rooms) = (Session.Get<MapController>(), Session.Get<MapRoomGeneratorModule>());
        var start = Stopwatch.GetTimestamp();
        Session.Get<MapEventsModule>().InvokeDestroyLevelScene();
        rooms.Clear();
        for (var building = map.Run(map.IE_LoadFirstLevel()); building.IsRunning;)
            game.Step(draw: false);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
