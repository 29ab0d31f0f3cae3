using Quendal.SaveTorture;

// SaveTorture                 kills 1,000 games while they save, then reads 100,000 damaged saves
// SaveTorture kills 50        only the kills, so many of them
// SaveTorture damage 5000     only the damage
// SaveTorture save <folder>   what gets killed: saves until it dies

Log.Output = null;
if (args is ["save", var folder])
{
    SavingGame.Run(folder);
    return 0;
}

var count = args.Length > 1 ? int.Parse(args[1]) : (int?)null;
var faults = 0;
if (args is [] or ["kills", ..])
    faults += Report(Kills.Run(count ?? 1000));
if (args is [] or ["damage", ..])
    faults += Report(Damage.Run(count ?? 100_000));
return faults == 0 ? 0 : 1;

static int Report((string Summary, IReadOnlyList<string> Faults) result)
{
    Console.WriteLine(result.Summary);
    foreach (var fault in result.Faults.Take(20))
        Console.WriteLine($"  {fault}");
    return result.Faults.Count;
}
