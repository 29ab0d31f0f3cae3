/*
 * Runs the torture named by the first argument, prints its summary and faults, and returns 0 only
 * without faults. Called with "save" and a folder, it is the child that Kills starts. That branch
 * comes before the lookup, since "save" is not in the table.
 */
using Quendal.SaveTorture;

// dotnet run -c Release --project tools/SaveTorture -- bits 2000 1
(string Name, Func<int, int, (string Summary, IReadOnlyList<string> Faults)> Run, string Meaning)[] tortures =
[
    ("kills", Kills.Run, "kills games while they save"),
    ("bits", (count, seed) => Damage.Run(Accidents.OneBit, count, seed), "starts the game on saves with one turned bit"),
    ("damage", (count, seed) => Damage.Run(Accidents.Several, count, seed), "the same with bytes lost, doubled and overwritten"),
];

Log.Output = null;
if (args is ["save", var folder])
{
    // the child process that gets killed
    SavingGame.Run(folder);
    return 0;
}

// Without a match Find gives a default tuple, whose Run is null: a missing name and an unknown one
// both end here.
if (Array.Find(tortures, torture => torture.Name == args.FirstOrDefault()).Run is not { } run)
{
    foreach (var (name, _, meaning) in tortures)
        Console.WriteLine($"{name} [count] [first seed]: {meaning}");
    return 1;
}

var (summary, faults) = run(args.Length > 1 ? int.Parse(args[1]) : 1000, args.Length > 2 ? int.Parse(args[2]) : 1);
Console.WriteLine(summary);
foreach (var fault in faults)
    Console.WriteLine($"  {fault}");
return faults.Count == 0 ? 0 : 1;
