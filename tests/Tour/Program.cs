using Tour;

// Walks through the real game in a real window and keeps pictures of it in out/tour. Names choose among the stops; without any, all are visited.
Stop[] stops = [new Gallery(), new Room(), new Interface(), new Screens(), new Menu()];
var chosen = stops.Where(stop => args.Length == 0 || args.Contains(stop.Name)).ToArray();
using var guide = Guide.Start();
return guide == null ? Quendal.Engine.Desktop.DesktopGame.NoDisplay : guide.Visit(chosen);
