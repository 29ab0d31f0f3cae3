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

    [Fact]
    public void Each_press_reveals_one_reward_then_all_are_seen_and_only_the_close_grants_them()
    {
        var (coins, axes) = (Count(Coins), Count(Axe));
        Rewards.Grant([new(Coins, 50), new(Coins, 30), new(Gems, 0), new(Axe, 1), new(Axe, 1)], isChestContent: true);
        Wait(1.2f);
        var left = World.First<RewardsAnimatedView>()!._counts[0];
        foreach (var expected in (string[])["3", "2", "1", "0"])
        {
            Assert.Equal(expected, left.Text);
            Click(Anywhere);
        }

        Wait(0.2f);
        Assert.True(Shows("80"));
        Assert.Equal((MainMenuWindows.Rewards, coins), (Focused, Count(Coins)));
        Click(Anywhere);
        Assert.Equal((null, coins + 80, axes + 2), (Focused, Count(Coins), Count(Axe)));
    }

    [Fact]
    public void Escape_hurries_the_chest_and_passes_over_no_reward()
    {
        var coins = Count(Coins);
        Rewards.Grant([new(Coins, 50), new(Gems, 7), new(Axe, 1)], isChestContent: true);
        Host.Until(() => !KeyGuard.IsUp);
        foreach (var left in (string[])["2", "1", "0"])
        {
            Host.Press(Key.Escape);
            Wait(0.1f);
            var popup = World.First<RewardsAnimatedView>()!;
            Assert.Equal((left, true), (popup._counts[0].Text, popup._itemThumbnailControllers[0].Object.ActiveInScene));
        }

        Back();
        Wait(0.2f);
        Assert.Equal((MainMenuWindows.Rewards, coins), (Focused, Count(Coins)));
        Back();
        Assert.Equal((null, coins + 50), (Focused, Count(Coins)));
    }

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
        Host.Press(Key.Enter);
        Assert.Equal("1", World.First<RewardsAnimatedView>()!._counts[0].Text);
    }

    [Fact]
    public void A_second_reward_waits_for_the_first_and_each_is_granted_once()
    {
        var (coins, gems) = (Count(Coins), Count(Gems));
        List<string> followed = [];
        Rewards.Grant([new(Coins, 50)], () => followed.Add("coins"));
        Rewards.Grant([new(Gems, 7)], () => followed.Add("gems"));
        Wait(0.7f);
        Back();
        Assert.Equal((MainMenuWindows.Rewards, coins + 50), (Focused, Count(Coins)));
        Assert.Equal(["coins"], followed);
        Back();
        Assert.Equal((null, coins + 50, gems + 7), (Focused, Count(Coins), Count(Gems)));
        Assert.Equal(["coins", "gems"], followed);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_paid_for_is_in_every_save_made_while_the_popup_is_open(bool quits)
    {
        var coins = Count(Coins);
        Rewards.Grant([new(Coins, 50)], () => Assert.Fail("The popup was never closed"));
        Wait(0.5f);
        if (quits)
            ComeBack();
        else
        {
            Host.Focus(false);
            SaveSystem.Save();
            Kill();
        }
        Assert.Equal(coins + 50, Count(Coins));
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
        Assert.Equal($"{reached + 1}", World.First<LevelUpView>()!._levels[0].Text);
        var (coins, shown) = (Count(Coins), Screen<LevelUpController>().Rewards.Single(stack => stack.ProductID == Coins).Count);
        var single = Levels.GetRewards(1).Single(stack => stack.ProductID == Coins).Count;
        Assert.True(shown > reached * single * 0.9f);
        Click(Anywhere);
        Assert.Equal((null, reached, coins + shown), (Focused, Levels.CurrentLevel, Count(Coins)));
    }

    [Fact]
    public void Each_earned_level_is_shown_and_claimed_once_however_often_experience_comes()
    {
        var coins = Count(Coins);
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

        Open(Windows.LevelUp);
        Back();
        Kill();
        Assert.Equal(2, Levels.CurrentLevel);
        Assert.True(Count(Coins) > coins);
    }
}
