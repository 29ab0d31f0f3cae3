using Tour;

// Walks through the real game in a real window and keeps pictures of it in out/tour. Names choose among the stops; without any, all are visited.
var stops = typeof(Stop).Assembly.GetTypes()
    .Where(type => type.IsSubclassOf(typeof(Stop)) && !type.IsAbstract)
    .OrderBy(type => type.Name)
    .Select(type => (Stop)Activator.CreateInstance(type)!)
    .Where(stop => args.Length == 0 || args.Contains(stop.Name));
using var guide = Guide.Start();
return guide == null ? Quendal.Engine.Desktop.DesktopGame.NoDisplay : guide.Visit([.. stops]);
