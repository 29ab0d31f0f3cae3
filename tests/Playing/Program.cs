using System.Diagnostics;
using Playing;

// Plays whole runs without a window, one for each seed:
//   dotnet run -c Release --project tests/Playing -- runs 100
//   dotnet run -c Release --project tests/Playing -- kills 50
// A second number is the first seed.
if (args is not [("runs" or "kills") and var what, ..])
{
    Console.WriteLine("runs [count] [first seed]: from the menu to the menu\nkills [count] [first seed]: the program dies on the way and must go on from the last checkpoint");
    return 1;
}

var (count, first) = (args.Length > 1 ? int.Parse(args[1]) : 50, args.Length > 2 ? int.Parse(args[2]) : 1);
var failed = 0;
for (var seed = first; seed < first + count; seed++)
{
    var watch = Stopwatch.StartNew();
    try
    {
        var story = what == "runs" ? Journey.Whole(seed) : Journey.Interrupted(seed);
        Console.WriteLine($"{seed,4}  {story}  {watch.Elapsed.TotalSeconds:N1} s");
    }
    catch (Exception failure)
    {
        failed++;
        Console.WriteLine($"{seed,4}  {failure.Message}");
    }
}

Console.WriteLine($"{count - failed} of {count} as they should be");
return failed == 0 ? 0 : 1;
