/*
 * Plays the reward popup and the level-up page in the real town, where a beginner has arrived and
 * the greeting windows are closed. Rewards go in through RewardsController or, for experience,
 * through the inventory; presses then move the popup on, and the tests compare the focused window,
 * the product counts and the levels. What the player owns and what the purse on screen shows are
 * separate values, and the popup may hold the second back. The waits let animations and window
 * openings finish before the next press.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

public sealed class RewardsTests : RealTown
{
    private const int Coins = ProductID.Coins, Gems = ProductID.Gems, Axe = 1001001;
    private const string Anywhere = "ui/press_to_continue";

    private static RewardsController Rewards => Screen<RewardsController>();

    private static LevelSystem Levels => Get<UserProfileService>().LevelSystem;

    /// <summary>
    /// Five stacks become three rewards: 50 and 30 coins merge into 80, the zero gems drop out, and
    /// the two axes stay apart. The first is revealed without a press, so the counter of those left
    /// starts at 2. The press at 0 leads to the list of all, and one more closes it.
    /// </summary>
    [Fact]
    public void The_first_reward_comes_by_itself_and_one_with_each_press_then_all_are_seen_and_the_purse_waits_for_the_close()
    {
        var (coins, axes) = (Count(Coins), Count(Axe));
        // This is the count behind the coin display, not the stock itself; it must keep its old
        // value until the popup closes.
        var purse = World.All<ProductCountView>().First(view => view._controller._productID == Coins)._controller.Count;
        Rewards.Grant([new(Coins, 50), new(Coins, 30), new(Gems, 0), new(Axe, 1), new(Axe, 1)], isChestContent: true);
        Wait(1.2f);
        var left = World.First<RewardsAnimatedView>()!._counts[0];
        foreach (var expected in (string[])["2", "1", "0"])
        {
            Assert.Equal(expected, left.Text);
            Click(Anywhere);
        }

        Wait(0.2f);
        Assert.True(Shows("80"));
        Assert.Equal((MainMenuWindows.Rewards, coins), (Focused, purse.Value));
        Click(Anywhere);
        Assert.Equal((null, coins + 80, coins + 80, axes + 2), (Focused, purse.Value, Count(Coins), Count(Axe)));
    }

    [Fact]
    public void Escape_hurries_the_chest_and_passes_over_no_reward()
    {
        Rewards.Grant([new(Coins, 50), new(Gems, 7), new(Axe, 1)], isChestContent: true);
        // Keys do not count while the guard is up, so an earlier Escape would be lost and the
        // counts below would be off by one.
        Host.Until(() => !KeyGuard.IsUp);
        // The first Escape only hurries the first reward, which is why 2 are still left after it.
        // The thumbnail must be visible after each press, or a reward would have been passed over.
        foreach (var left in (string[])["2", "1", "0"])
        {
            Host.Press(Key.Escape);
            Wait(0.1f);
            var popup = World.First<RewardsAnimatedView>()!;
            Assert.Equal((left, true), (popup._counts[0].Text, popup._itemThumbnailControllers[0].Object.ActiveInScene));
        }

        Back();
        Wait(0.2f);
        Assert.Equal(MainMenuWindows.Rewards, Focused);
        Back();
        Assert.Null(Focused);
    }

    /// <summary>
    /// The same call has two forms: without isChestContent one Enter closes the whole list, with it
    /// Enter reveals the next reward, so the counter goes from 1 to 0.
    /// </summary>
    [Fact]
    public void Gifts_are_a_single_list_and_what_a_chest_holds_is_revealed()
    {
        Host.Press(Key.F1);
        Rewards.Grant([new(Coins, 50), new(Gems, 7), new(Axe, 1)]);
        Wait(1.5f);
        Host.Press(Key.Enter);
        Wait(0.5f);
        Assert.Null(Focused);

        Rewards.Grant([new(Coins, 50), new(Axe, 1)], isChestContent: true);
        Wait(1.5f);
        Assert.Equal("1", World.First<RewardsAnimatedView>()!._counts[0].Text);
        Host.Press(Key.Enter);
        Assert.Equal("0", World.First<RewardsAnimatedView>()!._counts[0].Text);
    }

    [Fact]
    public void A_second_reward_waits_for_the_first_and_each_is_granted_once()
    {
        var (coins, gems) = (Count(Coins), Count(Gems));
        List<string> followed = [];
        Rewards.Grant([new(Coins, 50)], then: () => followed.Add("coins"));
        Rewards.Grant([new(Gems, 7)], then: () => followed.Add("gems"));
        Wait(0.7f);
        // Closing the first popup runs its callback and brings up the second, so the focus stays
        // on the same kind of window.
        Back();
        Assert.Equal(MainMenuWindows.Rewards, Focused);
        Assert.Equal(["coins"], followed);
        Back();
        Assert.Equal((null, coins + 50, gems + 7), (Focused, Count(Coins), Count(Gems)));
        Assert.Equal(["coins", "gems"], followed);
    }

    /// <summary>
    /// The reward has to be in the save before the popup closes, since Kill gives the game no
    /// orderly end. The callback belongs to the closing and must not run here.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_loses_the_game_before_an_open_chest_has_what_was_in_it_once(bool quits)
    {
        var coins = Count(Coins);
        Rewards.Grant([new(Coins, 50)], then: () => Assert.Fail("The popup was never closed"), isChestContent: true);
        Wait(0.5f);
        if (quits)
            ComeBack();
        else
            Kill();
        Assert.Equal(coins + 50, Count(Coins));
    }

    [Fact]
    public void A_level_that_comes_with_rewards_is_told_after_them()
    {
        // One point more than the next level asks for, so a level is surely due while the rewards
        // are still open.
        Rewards.Grant([new(ProductID.XPAccount, Levels.NextLevelExperiences + 1)]);
        Assert.Equal([MainMenuWindows.Rewards], Manager.OpenedWindows.Select(window => window.ID));
        Accept();
        Assert.Equal(Windows.LevelUp, Focused);
    }

    [Fact]
    public void Two_quick_escapes_close_the_popup_and_the_window_below_and_open_nothing()
    {
        Open(MainMenuWindows.Dungeons);
        var accepted = 0;
        Rewards.Show([new(Coins, 1)], () => accepted++);
        Wait(0.7f);
        Host.Press(Key.Escape);
        Assert.Equal((MainMenuWindows.Dungeons, 1), (Focused, accepted));
        Host.Press(Key.Escape);
        Wait(0.5f);
        Assert.Equal((null, 1), (Focused, accepted));
    }

    /// <summary>
    /// Both orders are tried, so a fixed order of the windows could not pass. The first hit at the
    /// middle of the screen is the topmost one.
    /// </summary>
    [Theory]
    [InlineData(MainMenuWindows.Dungeons, MainMenuWindows.GameDifficulty)]
    [InlineData(MainMenuWindows.GameDifficulty, MainMenuWindows.Dungeons)]
    public void The_window_opened_last_is_in_front(string first, string second)
    {
        Open(first);
        Open(second);
        Assert.Equal(second, CanvasInput.HitsAt(Quendal.Engine.Screen.Size / 2)[0].GetAbove<WindowView>()!.ID);
    }

    [Fact]
    public void Levels_that_come_at_once_are_one_page_and_pay_for_each()
    {
        Give(ProductID.XPAccount, 2000);
        Wait(0.7f);
        var reached = Levels.AvailableLevel;
        Assert.InRange(reached, 3, 99);
        // Levels count from 0 inside but from 1 on the page.
        Assert.Equal($"{reached + 1}", World.First<LevelUpView>()!._levels[0].Text);
        var (coins, shown) = (Count(Coins), Screen<LevelUpController>().Rewards.Single(stack => stack.ProductID == Coins).Count);
        var single = Levels.GetRewards(1).Single(stack => stack.ProductID == Coins).Count;
        // The page must pay about the sum of the levels, not one level's coins: with 3 levels at
        // 100 coins, more than 270 are needed.
        Assert.True(shown > reached * single * 0.9f);
        Click(Anywhere);
        Assert.Equal((null, reached, coins + shown), (Focused, Levels.CurrentLevel, Count(Coins)));
    }

    [Fact]
    public void Each_earned_level_is_shown_and_claimed_once_however_often_experience_comes()
    {
        var coins = Count(Coins);
        // Experience comes in small portions with no frame between them, so the second level is
        // reached before the first page has been seen. Here each level gets its own page, and
        // CurrentLevel rises only with the press that claims it.
        for (var i = 0; Levels.AvailableLevel < 2; i++)
            Give(ProductID.XPAccount, 7);
        Wait(0.7f);
        Assert.Equal((Windows.LevelUp, 1, 0), (Focused, Manager.OpenedWindows.Count, Levels.CurrentLevel));
        Assert.True(Shows("Next under Perks, at guild level 3: Sound Sleep"));
        Click(Anywhere);
        Assert.Equal((Windows.LevelUp, 1), (Focused, Levels.CurrentLevel));
        Assert.Equal("3", World.First<LevelUpView>()!._levels[0].Text);
        Assert.True(Shows("New under Perks: Sound Sleep"));
        Click(Anywhere);
        Assert.Equal((null, 2), (Focused, Levels.CurrentLevel));

        // Nothing is left to claim now, so opening the page again must not raise the level; the
        // restart shows that both claims were saved.
        Open(Windows.LevelUp);
        Back();
        Kill();
        Assert.Equal(2, Levels.CurrentLevel);
        Assert.True(Count(Coins) > coins);
    }
}
