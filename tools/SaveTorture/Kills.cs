using System.Diagnostics;
using Quendal.Data;

namespace Quendal.SaveTorture;

/// <summary>Kills games while they save, and starts the next one on what is left: no save that was done may be missing, none may be half.</summary>
internal static class Kills
{
    private const int SideBySide = 4;

    public static (string Summary, IReadOnlyList<string> Faults) Run(int count, int seed)
    {
        List<string> faults = [];
        var (saves, halfWay) = (0, 0);
        var watch = Stopwatch.StartNew();
        Parallel.For(0, SideBySide, lane =>
        {
            var folder = Directory.CreateTempSubdirectory("quendal-kills").FullName;
            var random = new Random(seed * SideBySide + lane);
            var before = 0;
            for (var i = lane; i < count; i += SideBySide)
            {
                var told = SaveUntilKilled(folder, random);
                Interlocked.Add(ref saves, Math.Max(0, told - before));
                before = Math.Max(told, before);
                if (Directory.EnumerateFiles(Path.Combine(folder, "Save"), "*.new").Any())
                    Interlocked.Increment(ref halfWay);
                if (Check(folder, ref before) is { } fault)
                    lock (faults)
                        faults.Add($"kill {i}: {fault}");
            }

            Directory.Delete(folder, recursive: true);
        });
        return ($"{count} games killed within {saves} saves, {halfWay} of them while writing; {faults.Count} faults, {watch.Elapsed.TotalSeconds:0} s", faults);
    }

    /// <summary>Returns the last save that the game told to be done.</summary>
    private static int SaveUntilKilled(string folder, Random random)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(Kills).Assembly.Location, "save", folder]) { RedirectStandardOutput = true };
        start.Environment["DOTNET_TieredPGO"] = "0";
        using var game = Process.Start(start)!;
        var output = game.StandardOutput.BaseStream;
        var last = 0;
        var number = new byte[4];

        // from the first save on any moment will do: between two saves, in the middle of one, while the backup is written
        if (output.ReadAtLeast(number, 4, throwOnEndOfStream: false) == 4)
            last = BitConverter.ToInt32(number);
        Thread.SpinWait(random.Next(400_000));
        game.Kill();
        while (output.ReadAtLeast(number, 4, throwOnEndOfStream: false) == 4)
            last = BitConverter.ToInt32(number);
        game.WaitForExit();
        return last;
    }

    /// <summary>The save on the disk is the last one told, or the one after it, which was done but could not be told any more.</summary>
    private static string? Check(string folder, ref int last)
    {
        var (main, backup) = (Read(folder, SaveGameStorage.FileName), Read(folder, SaveGameStorage.BackupFileName));
        var told = last;
        last = main ?? last;
        if (told == 0)
            return "the game did not save";
        if (main is not { } found || found < told || found > told + 1)
            return $"save {told} was done, the file holds {main?.ToString() ?? "nothing whole"}";
        return backup is null ? "the backup is not whole" : null;
    }

    private static int? Read(string folder, string file)
    {
        try
        {
            var save = new SaveBinaryData();
            save.Load(File.ReadAllBytes(Path.Combine(folder, "Save", file)));
            return save.IsWhole ? save.ProductsCount.GetValueOrDefault(SavingGame.Number) : null;
        }
        catch (Exception)
        {
            return null;
        }
    }
}
