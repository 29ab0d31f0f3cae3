using System.Diagnostics;
using Playing;

// Plays whole runs without a window, one for each seed:
//   dotnet run -c Release --project tests/Playing -- runs 100
//   dotnet run -c Release --project tests/Playing -- kills 50
//   dotnet run -c Release --project tests/Playing -- dungeons 12
//   dotnet run -c Release --project tests/Playing -- veterans 100
// A second number is the first seed.
Dictionary<string, Func<int, string>> journeys = new() { ["runs"] = Journey.Whole, ["kills"] = Journey.Interrupted, ["dungeons"] = Journey.Deeper, ["veterans"] = Veteran.Run };
if (args.Length == 0 || !journeys.TryGetValue(args[0], out var journey))
{
    Console.WriteLine("runs [count] [first seed]: from the menu to the menu\nkills [count] [first seed]: the program dies on the way and must go on from the last checkpoint\n"
        + "dungeons [count] [first seed]: one dungeon of the campaign after the other\n"
        + "veterans [count] [first seed]: any dungeon, with whatever power-ups and curses chance deals");
    return 1;
}

var (count, first) = (args.Length > 1 ? int.Parse(args[1]) : 50, args.Length > 2 ? int.Parse(args[2]) : 1);
var failed = 0;
for (var seed = first; seed < first + count; seed++)
{
    var watch = Stopwatch.StartNew();
    try
    {
        Console.WriteLine($"{seed,4}  {journey(seed)}  {watch.Elapsed.TotalSeconds:N1} s");
    }
    catch (Exception failure)
    {
        failed++;
        Console.WriteLine($"{seed,4}  {failure.Message}");
    }
}

Console.WriteLine($"{count - failed} of {count} as they should be");
return failed == 0 ? 0 : 1;
