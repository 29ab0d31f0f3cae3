using System.Diagnostics;
using Quendal.Data;

namespace Quendal.SaveTorture;

/// <summary>
/// Loads saves that are damaged at random. Each must end in a record that can be saved again, in the backup, or in nothing loaded; never in an
/// exception, a hang or a lot of memory.
/// </summary>
internal static class Damage
{
    private const long MostMemory = 100 << 20;

    public static (string Summary, IReadOnlyList<string> Faults) Run(int count)
    {
        var folder = Directory.CreateTempSubdirectory("quendal-damage").FullName;
        Files.UserFolder = folder;
        Directory.CreateDirectory(Path.Combine(folder, "Save"));
        var good = SampleSave.Make().Serialize();
        var outcomes = new Dictionary<string, int>();
        List<string> faults = [];
        var (mostMemory, slowest) = (0L, TimeSpan.Zero);

        for (var i = 0; i < count; i++)
        {
            var random = new Random(i);
            var damaged = Spoil(good, random);
            File.WriteAllBytes(Path.Combine(folder, "Save", SaveGameStorage.FileName), damaged);
            File.WriteAllBytes(Path.Combine(folder, "Save", SaveGameStorage.BackupFileName), random.Next(4) == 0 ? Spoil(good, random) : good);

            var memory = GC.GetAllocatedBytesForCurrentThread();
            var watch = Stopwatch.StartNew();
            string outcome;
            try
            {
                var storage = new SaveGameStorage();
                var save = storage.Load();
                outcome = save is null ? "nothing" : storage.CurrentData!.AsSpan().SequenceEqual(damaged) ? "the damaged file" : "the backup";
                save?.Serialize();
            }
            catch (Exception failure)
            {
                outcome = "an exception";
                faults.Add($"damage {i}: {failure.GetType().Name} {failure.Message}");
            }

            memory = GC.GetAllocatedBytesForCurrentThread() - memory;
            if (memory > MostMemory || watch.Elapsed.TotalSeconds > 5)
                faults.Add($"damage {i}: {memory >> 20} MB, {watch.Elapsed.TotalSeconds:0.0} s");
            mostMemory = Math.Max(memory, mostMemory);
            slowest = watch.Elapsed > slowest ? watch.Elapsed : slowest;
            outcomes[outcome] = outcomes.GetValueOrDefault(outcome) + 1;
        }

        Directory.Delete(folder, recursive: true);
        var ends = string.Join(", ", outcomes.OrderByDescending(outcome => outcome.Value).Select(outcome => $"{outcome.Value} in {outcome.Key}"));
        return ($"{count} damaged saves ended {ends}; at most {mostMemory / 1048576.0:0.0} MB and {slowest.TotalMilliseconds:0} ms, {faults.Count} faults", faults);
    }

    /// <summary>One to four accidents: bits turned, bytes lost, doubled or overwritten, counts and lengths made huge, the end missing.</summary>
    private static byte[] Spoil(byte[] good, Random random)
    {
        List<byte> bytes = [.. good];
        for (var accidents = random.Next(1, 5); accidents > 0 && bytes.Count > 8; accidents--)
        {
            var at = random.Next(bytes.Count - 4);
            var length = Math.Min(random.Next(1, 200), bytes.Count - at);
            switch (random.Next(7))
            {
                case 0:
                    bytes[at] ^= (byte)(1 << random.Next(8));
                    break;
                case 1:
                    bytes.RemoveRange(at, length);
                    break;
                case 2:
                    bytes.InsertRange(at, bytes.GetRange(random.Next(bytes.Count - length), length));
                    break;
                case 3:
                    for (var i = at; i < at + length; i++)
                        bytes[i] = (byte)random.Next(256);
                    break;
                case 4:
                    Put(at, random.Next(2) == 0 ? int.MaxValue : random.Next(int.MinValue, int.MaxValue));
                    break;
                case 5:
                    Put(0, random.Next(-2, 60)); // another version
                    break;
                default:
                    bytes.RemoveRange(at, bytes.Count - at);
                    break;
            }
        }

        return [.. bytes];

        void Put(int at, int value)
        {
            for (var i = 0; i < 4; i++)
                bytes[at + i] = (byte)(value >> (8 * i));
        }
    }
}
