/*
 * Photographs the season, the boosters and the challenge dungeons in a single town whose state
 * only grows. Visit adds points, boosters and entries step by step and calls Look after each
 * stage, so the order of the steps decides what each picture shows. Look opens a window if one is
 * named, and closes all windows after the picture.
 */
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Tour;

/// <summary>The season under way and at its end, the challenge dungeons with entries used, and the hub with boosters of each kind.</summary>
internal sealed class Seasons : Stop
{
    /// <summary>
    /// Visit must set this first, since Look takes its pictures through it.
    /// </summary>
    private Guide _guide = null!;

    public override void Visit(Guide guide)
    {
        _guide = guide;
        guide.Town(Past.Veteran with { Items = 0, Materials = 0 });
        var season = Session.Get<SeasonService>();
        // That makes 995 points. Only rows 0 to 5 of the free side are claimed next, so anything
        // reached beyond them still waits in the picture.
        season.AddPoints(7 * 130 + 85);
        for (var row = 0; row < 6; row++)
            season.Claim(row, RewardsCellType.Free, _ => { }, out _);
        Look("banner");
        Look("track", MainMenuWindows.Season);

        Session.Get<BoosterService>().ActivateBooster(201);
        Session.Get<BoosterService>().ActivateBooster(212);
        Look("boosters", MainMenuWindows.BoosterHub);

        var challenges = Session.Get<ChallengeDungeonService>();
        // The numbers are places in the list of active dungeons, which needs at least four: the
        // third is entered once and the fourth three times.
        foreach (var card in (int[])[2, 3, 3, 3])
            challenges.EnterDungeon(challenges.ActiveDungeons.Value[card], enterPaymet: true);
        Session.Get<ProductService>().AddProduct(ProductID.Gems, 1);
        Session.Pages.GoTo(TownPages.Home + 1);
        Look("events");
        Session.Pages.GoTo(TownPages.Home);

        // Stays on to the end, so the last picture shows the booster hub without adverts, unlike
        // the one taken earlier.
        Session.Get<NoAdsService>().SetActiveState(true);
        season.Purchase(ShopCatalogue.SeasonPass);
        season.SeasonPassRewardsClaimed();
        // Adds 3290 to the 995 from before, 4285 in all, to bring the season to its end.
        season.AddPoints(23 * 130 + 300);
        Look("end", MainMenuWindows.Season);
        Look("no-adverts", MainMenuWindows.BoosterHub);
    }

    private void Look(string name, string? window = null)
    {
        if (window is not null)
            Session.Get<WindowManager>().Open(window);
        _guide.Pass(0.8f);
        _guide.TallAndWide(name);
        _guide.CloseWindows();
    }
}
