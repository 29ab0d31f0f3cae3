using System.Diagnostics;
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.SaveTorture;

/// <summary>
/// Starts the real game on a damaged save beside a good backup. It must come up, from one or the other. A file that it turns down is kept and the
/// backup with it; one that it takes causes no error, and the next start takes what was saved from it.
/// </summary>
internal sealed class Damage : IDisposable
{
    private const long MostMemory = 500 << 20;
    private const string Taken = "the damaged file", TurnedDown = "the backup";

    private static readonly TimeSpan MostTime = TimeSpan.FromMinutes(1);

    private readonly TestHost _host = new();
    private readonly List<string> _errors = [];
    private readonly byte[] _good;

    private Damage()
    {
        (Past.Veteran with { Items = 8, More = BeginRun }).Save(_host);
        _good = File.ReadAllBytes(InFolder(SaveGameStorage.FileName));

        // errors are judged here, and must not end the frame that logs them
        _host.ExpectError("");
        Log.Error("Expected from here on");
        Log.Written += Hear;
    }

    /// <summary>Each damage has a seed of its own, counted up from <paramref name="seed"/>: one that fails can be run alone.</summary>
    public static (string Summary, IReadOnlyList<string> Faults) Run(Func<byte[], Random, byte[]> accident, int count, int seed)
    {
        var (damage, watch) = (new Damage(), Stopwatch.StartNew());
        List<string> outcomes = [], faults = [];
        foreach (var number in Enumerable.Range(seed, count))
        {
            var start = Task.Run(() => damage.StartOn(accident(damage._good, new Random(number))));
            if (Task.WaitAny([start], MostTime) < 0)
                return ("Given up", [.. faults, $"seed {number}: the game hangs"]);
            if (start.Exception is { } failure)
                faults.Add($"seed {number}: {failure.InnerException!.Message}");
            else
                outcomes.Add(start.Result);
        }

        damage.Dispose();
        var ends = string.Join(", ", outcomes.CountBy(outcome => outcome).Select(outcome => $"{outcome.Value} from {outcome.Key}"));
        return ($"{count} damaged saves of {damage._good.Length} bytes started {ends}; {faults.Count} faults, {watch.Elapsed.TotalSeconds:0} s", faults);
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        _host.Dispose();
    }

    private static void BeginRun(DIContainer services)
    {
        var runs = services.Get<AdventureService>()!;
        runs.CreateAdventure(services.Get<DungeonService>()!.GetDungeon(3)!, difficulty: 0);
        runs.Data!.Inventory = [new(ProductID.Coins, 300)];
    }

    private static string InFolder(string file) => Path.Combine(Files.UserFolder, SaveGameStorage.Folder, file);

    private static void Check(bool holds, string fault)
    {
        if (!holds)
            throw new InvalidOperationException(fault);
    }

    private static bool Holds(string path, byte[] bytes) => File.Exists(path) && File.ReadAllBytes(path).SequenceEqual(bytes);

    private string StartOn(byte[] damaged)
    {
        _host.Restart();
        Array.ForEach(Directory.GetFiles(InFolder("")), File.Delete);
        File.WriteAllBytes(InFolder(SaveGameStorage.FileName), damaged);
        File.WriteAllBytes(InFolder(SaveGameStorage.BackupFileName), _good);

        var source = Start(out var backup);
        if (!source.SequenceEqual(damaged))
        {
            Check(source.SequenceEqual(_good), "the game began anew beside a good backup");
            Check(backup.SequenceEqual(_good), "the good backup is gone");
            Check(Directory.GetFiles(InFolder("")).Any(file => Holds(file, damaged)), "the damaged file is gone");
            Check(_host.Lines.Contains($"Save: {SaveNotice.BackupUsed}"), "the player is not told");
            return TurnedDown;
        }

        _host.CloseWindow();
        Check(_errors.Count == 0, $"taken, and then: {_errors.FirstOrDefault()}");
        _host.Restart();
        var saved = File.ReadAllBytes(InFolder(SaveGameStorage.FileName));
        Check(Start(out _).SequenceEqual(saved), "taken once, but what was saved from it does not start");
        return Taken;
    }

    /// <summary>Runs until the player sees a scene. Returns the bytes that it was started from, empty for a new game.</summary>
    /// <param name="backup">As the start itself left it.</param>
    private byte[] Start(out byte[] backup)
    {
        _errors.Clear();
        _host.Lines.Clear();
        var memory = GC.GetAllocatedBytesForCurrentThread();
        byte[] source = [];
        Past.StartGame();
        _host.Until(() =>
        {
            if (DIContainer.Application?.Get<SaveGameStorage>() is not { } storage)
                return Host.HasEnded;
            if (storage.IsOnTrial)
                source = storage.CurrentData ?? [];
            return Host.HasEnded || !storage.IsOnTrial;
        });
        backup = File.ReadAllBytes(InFolder(SaveGameStorage.BackupFileName));
        _host.Until(() => Host.HasEnded || (Scenes.Active != GameScenes.Loader && ScreenFader.LoadingDone));
        Check(Host.Failure is null, $"the failure screen: {Host.Failure}");
        memory = GC.GetAllocatedBytesForCurrentThread() - memory;
        Check(memory < MostMemory, $"the start took {memory >> 20} MB");
        return source;
    }

    private void Hear(LogLevel level, string text)
    {
        if (level == LogLevel.Error)
            _errors.Add(text);
    }
}
