using Quendal.Engine.Desktop;
using Tour;

// Walks through the real game in a real window and keeps pictures of it in out/tour. Names choose among the stops; without any, all are visited.
// "--list" prints their names. "--hero 2", "--difficulty Hard" and "--powerup 3001" choose for all runs on the way.
var all = typeof(Stop).Assembly.GetTypes()
    .Where(type => type.IsSubclassOf(typeof(Stop)) && !type.IsAbstract)
    .OrderBy(type => type.Name)
    .Select(type => (Stop)Activator.CreateInstance(type)!)
    .ToList();
if (args is ["--list"])
{
    all.ForEach(stop => Console.WriteLine(stop.IsOnTheTour ? stop.Name : $"{stop.Name} (only when it is named)"));
    return 0;
}

var names = args.ToList();
if (!Choice.Read(names))
{
    Console.WriteLine("Heroes are 1, 2 and 3; difficulties are Easy, Medium, Hard and Nightmare1 to Nightmare5; power-ups go by their key in the sheet.");
    return 2;
}

if (names.Find(name => !all.Exists(stop => stop.Name == name)) is { } unknown)
{
    Console.WriteLine($"There is no stop \"{unknown}\"; --list names them.");
    return 2;
}

Stop[] chosen = [.. all.Where(stop => names.Count == 0 ? stop.IsOnTheTour : names.Contains(stop.Name))];
NativeHeap.Limit();
using var guide = Guide.Start();
return guide is null ? DesktopGame.NoDisplay : guide.Visit(chosen);
