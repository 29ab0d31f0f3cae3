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
    private const int MostFrames = 900;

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
            Measure(game, name);
        }
    }

    private static void Measure(DesktopGame game, string what)
    {
        var (player, health) = (new Player(), Session.Get<AttributesModule>(DIConstants.Player).Hits);
        List<double> times = [], work = [];
        var (bytes, triangles, end) = (0L, 0, MostFrames);
        Action stop = () => end = Math.Min(end, times.Count + 30);
        MapEventsModule.OnRoomCleared += stop;
        while (times.Count < end)
        {
            health.Value = health.MaxValue;
            player.Turn();
            var (start, used, before) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime, GC.GetAllocatedBytesForCurrentThread());
            game.Step();
            bytes += GC.GetAllocatedBytesForCurrentThread() - before;
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            work.Add((Environment.CpuUsage.TotalTime - used).TotalMilliseconds);
            triangles = Math.Max(triangles, game.Scene.Count.Triangles);
        }
        MapEventsModule.OnRoomCleared -= stop;
        Print($"{what}: {times.Count} frames", $"{Spread(times)}; {triangles:N0} triangles, {bytes / times.Count:N0} bytes");
        Print("  work of all processors, which a busy machine changes less", Spread(work));
    }

    private static string Spread(List<double> times)
    {
        var (middle, longest) = (times.Order().ElementAt(times.Count / 2), times.Max());
        return $"middle {middle:N1} ms, longest {longest:N1} (x {longest / middle:N1}, frame {times.IndexOf(longest)})";
    }
}
