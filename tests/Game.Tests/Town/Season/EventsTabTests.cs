/*
 * Follows the events tab from locked to fully open as the guild's level rises. At level 3 a click
 * on the tab leaves the player on the home page with only a message.
 */
using Playing;
using Quendal.Content;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

public sealed class EventsTabTests() : RealSeason(Past.Beginner with { Level = 3 })
{
    [Fact]
    public void The_tab_says_what_opens_it_and_each_dungeon_comes_with_its_level()
    {
        GoToEvents();
        Assert.True(Shows("Opens at guild level 5."));
        Assert.Equal((TownPages.Home, ShowState.None), (World.First<PageScroller>()!.Page, Badge<EventsTabBadgeController>()));

        // Levels build on each other within one town: 4 opens one card, and 15 all four.
        foreach (var (level, cards) in ((int, int)[])[(4, 1), (6, 2), (8, 3), (15, 4)])
        {
            var account = Get<LevelSystem>(DIConstants.Player);
            while (account.CurrentLevel < level)
            {
                // Gives just enough to pass the threshold by one: with 30 of 100 that is 71. The
                // level itself rises only through LevelUp.
                Give(ProductID.XPAccount, account.NextLevelExperiences + 1 - account.Experiences);
                account.LevelUp();
            }
            Wait(2);
            Dismiss();
            GoToEvents();
            Assert.Equal((cards, ShowState.ExcalationMark), (ButtonsFor("ui/event_merchant").Count(), Badge<EventsTabBadgeController>()));
        }
    }
}
