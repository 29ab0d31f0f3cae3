using System.Diagnostics;
using Playing;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Engine.Desktop;

namespace Bench;

/// <summary>Every frame of real fights at 1280 x 720, Low, in a game that has just started: first meetings are included.</summary>
internal sealed class Fights : RealRuns
{
    private const int MostFrames = 600;

    private static readonly (string Name, Outing Outing)[] Places =
    [
        ("forest", new(2, GameDifficulty.Hard, Hero: 1, Room: 3)),
        ("mine", new(4, GameDifficulty.Hard, Hero: 2, Room: 6)),
        ("castle", new(6, GameDifficulty.Hard, Hero: 3, Room: 9)),
        ("a boss and his end", new(1, Room: Outing.Arena)),
    ];

    public override string Name => "fights";

    protected override void Run(DesktopGame game)
    {
        foreach (var (name, outing) in Places)
        {
            Enter(game, outing);
            Fight(game, name);
        }
        Drawing.Open(characters: 12, shots: 10);
        for (var i = 0; i < 10; i++)
            game.Step();
        Measure(game, "the dressed corridor, to judge by", frames: 90, () => true);
    }

    /// <summary>Until a second after the room is cleared. The hero is healed in every frame.</summary>
    private static void Fight(DesktopGame game, string what)
    {
        var (player, health, end) = (new Player(), Session.Get<AttributesModule>(DIConstants.Player).Hits, double.MaxValue);
        Action stop = () => end = Clock.RealTime + 1;
        MapEventsModule.OnRoomCleared += stop;
        Measure(game, what, MostFrames, () =>
        {
            health.Value = health.MaxValue;
            player.Turn();
            return Clock.RealTime < end;
        });
        MapEventsModule.OnRoomCleared -= stop;
    }

    private static void Measure(DesktopGame game, string what, int frames, Func<bool> goesOn)
    {
        List<double> times = [], work = [], bytes = [];
        var triangles = 0;
        while (times.Count < frames && goesOn())
        {
            var (start, used, before) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime, GC.GetAllocatedBytesForCurrentThread());
            game.Step();
            bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            work.Add((Environment.CpuUsage.TotalTime - used).TotalMilliseconds);
            triangles = Math.Max(triangles, game.Scene.Count.Triangles);
        }
        Print($"{what}: {times.Count} frames", $"{Spread(times)}; at most {triangles:N0} triangles");
        Print("  work of all processors, which a busy machine changes less", Spread(work));
        Print("  bytes a frame", $"middle {Middle(bytes):N0}; mean {bytes.Average():N0}, with new creatures and first meetings");
    }

    private static double Middle(List<double> values) => values.Order().ElementAt(values.Count / 2);

    private static string Spread(List<double> times)
    {
        var (middle, longest) = (Middle(times), times.Max());
        return $"middle {middle:N1} ms, longest {longest:N1} (x {longest / middle:N1}, frame {times.IndexOf(longest)})";
    }
}
