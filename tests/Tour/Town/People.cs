/*
 * Photographs the town at stages of the story, films lamps being lit, and shows long speech in
 * three languages and three window shapes. ComeHome plays a won return from a dungeon by leaving
 * news and loading the town again; ShowNewLamp and ShowFeast both build on it. FreeAll unlocks two
 * heroes for the towns that should have everybody.
 */
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Tour;

/// <summary>The town from the first evening to the one when all lamps burn, and the longest lines that people say there.</summary>
internal sealed class People : Stop
{
    private static readonly (int Width, int Height)[] Windows = [(1280, 720), (1920, 1200), (720, 1280)];

    /// <summary>English, German and Russian.</summary>
    private static readonly (string Name, int Language)[] Speakers = [("Smith", 10), ("Trader", 15), ("Child", 30)];

    public override void Visit(Guide guide)
    {
        guide.Town(Past.Beginner with { KnowsTheTown = false });
        guide.Run(1);
        guide.Picture("first", 1280, 720);

        guide.Town(Past.Veteran with { Dungeons = 3, More = services => services.Get<HeroService>()!.Unlock(2) });
        guide.Run(1);
        guide.Picture("half", 1280, 720);

        foreach (var dungeon in (int[])[1, 4, 6])
        {
            // A fresh town for each lamp, so that one film does not start from the state the last
            // one left.
            guide.Town(Past.Veteran with { Dungeons = dungeon });
            ShowNewLamp(guide, dungeon, 640, 360);
        }

        // The upright film enters no new town, but comes home again to the one from the loop's
        // last turn.
        ShowNewLamp(guide, 5, 360, 640);
        ShowFeast(guide);

        guide.Town(Past.Veteran with { More = FreeAll });
        guide.Run(1);
        foreach (var (width, height) in Windows)
        {
            guide.Resize(width, height);
            // Three speakers in three window sizes make nine pictures, told apart by language and
            // size.
            foreach (var (speaker, language) in Speakers)
            {
                // The language is set and given a moment before the person speaks, so that the
                // line is said in it.
                AppSettings.Instance.Language.Value = language;
                guide.Run(0.3f);
                var person = World.All<FigureControl>().Find(person => person.Object.Name == speaker)!;
                World.First<SpeechBubble>()!.Say(person.Node, "town/lost_1");
                guide.Run(0.6f);
                guide.Picture(Localization.CurrentLanguage, width, height);
            }
        }
    }

    /// <summary>The last lamp burns, and the story ends.</summary>
    private static void ShowFeast(Guide guide)
    {
        const int last = 6;
        guide.Town(Past.Veteran with { More = FreeAll });
        // The story's end must be completed before the return, so that the town finds it done when
        // it loads.
        Session.Get<DungeonQuestService>().QuestSystem.GetStoryEnd(last)!.Complete();
        ComeHome(guide, last);
        foreach (var (width, height) in Windows)
        {
            // The feast goes on between the pictures, so each size shows a later moment of it:
            // after about 6, 12 and 18.
            guide.Run(6);
            guide.Picture("feast", width, height);
        }

        // The feast has to run its course before the closing window takes the focus, hence the
        // wide limit of 60.
        guide.Until(() => Session.Get<WindowManager>().FocusedWindow is not null, most: 60);
        guide.Run(1.5f);
        foreach (var (width, height) in Windows)
            guide.Picture("end", width, height);
    }

    private static void ComeHome(Guide guide, int dungeon)
    {
        // The news is left before the scene is loaded, so that the new town finds it on arrival.
        Session.Get<TownTalk>().News = new Homecoming(dungeon, IsWon: true, LitLamp: true, FellToBoss: false, FoundTreasure: false);
        Scenes.Load(GameScenes.MainMenu);
        // Gives the load a moment to begin, as the wait below could otherwise be met by the fader
        // of the old scene. While there is no fader the pattern does not match, so the wait goes
        // on.
        guide.Run(0.1f);
        guide.Until(() => World.First<ScreenFader>() is { Opacity: < 0.3f });
    }

    private static void ShowNewLamp(Guide guide, int dungeon, int width, int height)
    {
        ComeHome(guide, dungeon);
        using Film film = new(3, width, height);
        // Nine moments, 0.45 apart, start as soon as the fader has nearly cleared, so that the
        // lighting itself is caught.
        guide.Shoot(film, 9, 0.45f);
        film.Save($"people-lamp-{dungeon}");
    }

    private static void FreeAll(DIContainer services)
    {
        foreach (var hero in (int[])[2, 3])
            services.Get<HeroService>()!.Unlock(hero);
    }
}
