using System.Diagnostics;
using Playing;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Engine.Desktop;

namespace Bench;

/// <summary>Every frame of real fights at 1280 x 720, Low, in a game that has just started: first meetings are included.</summary>
internal sealed class Fights : Bench, IClockSource
{
    private const int MostFrames = 900;
    private static readonly TimeSpan FrameLength = TimeSpan.FromSeconds(1 / 30.0);

    private static readonly (string Name, Outing Outing)[] Places =
    [
        ("forest", new(2, GameDifficulty.Hard, Hero: 1, Room: 3)),
        ("mine", new(4, GameDifficulty.Hard, Hero: 2, Room: 6)),
        ("castle", new(6, GameDifficulty.Hard, Hero: 3, Room: 9)),
        ("a boss and his end", new(1, Room: Outing.Arena)),
    ];

    public override string Name => "fights";

    public DateTime UtcNow { get; private set; } = new(2025, 1, 15, 10, 0, 0, DateTimeKind.Utc);

    public TimeZoneInfo Zone => TimeZoneInfo.Utc;

    public override void Run()
    {
        using var game = DesktopGame.Open("Bench", 1280, 720, GraphicsSettings.Low);
        if (game == null)
            return;
        var folder = Directory.CreateTempSubdirectory("Quendal bench");
        Statics.Reset();
        (Files.UserFolder, Clock.Source) = (folder.FullName, this);
        game.Connect();
        Past.StartGame();
        while (!Outing.CanBegin)
            game.Step(draw: false);

        foreach (var (name, outing) in Places)
        {
            Dice.Rules.Seed(outing.Dungeon);
            outing.Begin();
            game.Step();
            while (!MapEventsModule.IsRoomPrepared || !ScreenFader.LoadingDone)
                game.Step();
            Measure(game, name);
        }
        Scenes.End();
        Statics.Reset();
        folder.Delete(recursive: true);
    }

    public TimeSpan NextFrame()
    {
        UtcNow += FrameLength;
        return FrameLength;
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
