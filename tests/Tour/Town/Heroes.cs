/*
 * Photographs roster, hero, talent and perk screens at three stages of progress, each in a town of
 * its own. Advance raises heroes, talents and perks for the later two, handed to guide.Town
 * through Past.More. The small helpers give a screen's controller its data first and then call
 * Show, which opens the window, takes the pictures and closes it.
 */
using Playing;
using Quendal.Core;
using Quendal.Meta;
using Quendal.UI;

namespace Tour;

/// <summary>Roster, talents and perks of a beginner, of a player half way, and at the top.</summary>
internal sealed class Heroes : Stop
{
    private static HeroService Roster => Session.Get<HeroService>();

    public override void Visit(Guide guide)
    {
        guide.Town(Past.Beginner);
        Screen<HeroesController>().SetHeroForDetail(Roster.Heroes.Value[2]);
        Show(guide, MainMenuWindows.Heroes, "roster-beginner");
        Hero(guide, "beginner");
        Talent(guide, "needs-look", 4, 1);
        Perks(guide, "beginner");

        // Level 24 and two fifths of the ranks; no skins are unlocked, since that needs a share of
        // exactly 1.
        guide.Town(Past.Veteran with { More = services => Advance(services, heroLevel: 24, share: 0.4f) });
        Hero(guide, "veteran");
        Talent(guide, "learnt", 1, 1);
        Perks(guide, "veteran");

        guide.Town(Past.Hoarder with { More = services => Advance(services, heroLevel: int.MaxValue, share: 1) });
        guide.SpeakAtLength();
        Screen<HeroesController>().SetHeroForDetail(Roster.Heroes.Value[2]);
        Show(guide, MainMenuWindows.Heroes, "roster-top");
        Hero(guide, "top");
        Perks(guide, "top");
    }

    private static T Screen<T>() where T : class => Workflow.Instance.ControllerLocator.Get<T>()!;

    /// <param name="share">The share of the ranks of each perk and open talent. At 1 he also owns every skin.</param>
    private static void Advance(DIContainer services, int heroLevel, float share)
    {
        var heroes = services.Get<HeroService>()!;
        var talents = services.Get<HeroTalentsService>()!;
        foreach (var hero in heroes.Heroes.Value)
        {
            // The smaller of the two limits counts, so int.MaxValue simply means the highest
            // level. The loop relies on each Upgrade raising the level, or it would not end.
            while (heroes.GetHeroLevel(hero.HeroID) < Math.Min(heroLevel, heroes.MaxHeroLevel.Value))
                heroes.Upgrade(hero.HeroID);
            foreach (var skin in hero.Skins.Where(skin => share == 1 && skin.Locked.Value))
                heroes.UnlockSkin(hero.HeroID, skin.SkinID);
            // The query is lazy: each talent is fetched, and its lock tested, only when the loop
            // below reaches it, after the ranks of the talents before it have been written. The
            // place is the index within the line, from 0.
            var all = hero.HeroData.TalentTree!.Lines
                .SelectMany(line => line.Talents.Select((_, place) => talents.GetTalent(hero.HeroID, line.LineID, place)!));
            // The cast rounds down: at a share of 0.4 a talent with 5 ranks gets 2, and one with a
            // single rank gets 0. Locked talents are left alone.
            foreach (var talent in all.Where(talent => !talents.IsLocked(talent)))
                talents.TalentLevels[HeroTalentsService.GetTalentIdentifier(talent)] = (int)(talent.MaxLevel * share);
        }

        // Perk levels count from 0, so a perk has MaxLevel + 1 ranks, and -1 stands below the
        // first. With a MaxLevel of 4, a share of 1 gives 4 and a share of 0.4 gives 1.
        services.Get<PlayerPerksService>()!.Perks.ForEach(perk => perk.CurrentLevel.Value = (int)((perk.MaxLevel + 1) * share) - 1);
    }

    private static void Hero(Guide guide, string name)
    {
        Screen<HeroDetailController>().SetHero(Roster.SelectedHero.Value);
        Show(guide, MainMenuWindows.HeroDetail, $"hero-{name}");
    }

    private static void Talent(Guide guide, string name, int line, int place)
    {
        // Line is the line's id and place the index within it, as in Advance.
        Screen<TalentDetailController>().SetData(Session.Get<HeroTalentsService>().GetTalent(Roster.SelectedHeroID, line, place));
        Show(guide, MainMenuWindows.TalentDetail, $"talent-{name}");
    }

    private static void Perks(Guide guide, string name)
    {
        Session.Pages.GoTo(4);
        guide.Pass(1);
        guide.TallAndWide($"perks-{name}");
        const int strongArm = 0, mining = 17;
        // Each perk is pictured twice over, once per prefix, so the file names of the two do not
        // clash.
        foreach (var (perk, id) in ((string, int)[])[("perk", strongArm), ("trade", mining)])
        {
            Screen<PerkDetailController>().SetData(Session.Get<PlayerPerksService>().GetPerkByID(id)!);
            Show(guide, Windows.PerkDetail, $"{perk}-{name}");
        }
    }

    private static void Show(Guide guide, string window, string name)
    {
        Session.Get<WindowManager>().OpenWithouthCloseFocussed(window);
        guide.Pass(0.6f);
        guide.TallAndWide(name);
        guide.CloseWindows();
    }
}
