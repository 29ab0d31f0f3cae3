using Playing;

namespace Tour;

/// <summary>
/// Every page and window of the town and of a run, wide and tall. A run's are read in all languages, as the tests do with the town's. The setting
/// TOUR_SCREENS chooses among them ("Settings,page-0"), and TOUR_LANGUAGE names the language of the pictures.
/// </summary>
internal sealed class AllScreens : Stop
{
    private static readonly string[] Only = Environment.GetEnvironmentVariable("TOUR_SCREENS")?.Split(',') ?? [];
    private static readonly string Language = Environment.GetEnvironmentVariable("TOUR_LANGUAGE") ?? "en";

    public override string Name => "screens";

    public override void Visit(Guide guide)
    {
        guide.Town(Past.Veteran);
        Walk(guide, "town", walk => walk.WalkIn(Language));
        FirstDungeon.Enter(guide, dungeon: 1);
        guide.Run(1.5f);
        Walk(guide, "run", walk => walk.Walk());
    }

    private static void Walk(Guide guide, string scene, Action<ScreenWalk> walk)
    {
        foreach (var (width, height) in ((int, int)[])[(1280, 720), (720, 1280)])
        {
            guide.Resize(width, height);
            walk(new ScreenWalk(guide.Pass) { Only = Only, Seen = Keep });

            void Keep(string name, string language)
            {
                if (language == Language)
                    guide.Picture($"{scene}-{name}", width, height);
            }
        }
    }
}
