using Playing;

namespace Tour;

/// <summary>
/// Every page and window of the town and of a run, in all languages, wide and tall; the English ones are kept as pictures. The setting
/// TOUR_SCREENS chooses among them ("Settings,page-0"), and TOUR_LANGUAGE names the language of the pictures, or "all".
/// </summary>
internal sealed class AllScreens : Stop
{
    private static readonly string[] Only = Environment.GetEnvironmentVariable("TOUR_SCREENS")?.Split(',') ?? [];
    private static readonly string Language = Environment.GetEnvironmentVariable("TOUR_LANGUAGE") ?? "en";

    public override string Name => "screens";

    public override void Visit(Guide guide)
    {
        guide.Town(Past.Veteran);
        Walk(guide, "town");
        FirstDungeon.Enter(guide, dungeon: 1);
        guide.Run(1.5f);
        Walk(guide, "run");
    }

    private static void Walk(Guide guide, string scene)
    {
        foreach (var (width, height) in ((int, int)[])[(1280, 720), (720, 1280)])
        {
            guide.Resize(width, height);
            new ScreenWalk(guide.Pass) { Only = Only, Seen = Keep }.Walk();

            void Keep(string name, string language)
            {
                if (Language == "all")
                    guide.Picture($"{scene}-{name}-{language}", width, height);
                else if (language == Language)
                    guide.Picture($"{scene}-{name}", width, height);
            }
        }
    }
}
