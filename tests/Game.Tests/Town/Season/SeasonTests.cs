/*
 * Tests the season track: how points become levels, how free, advert and pass rewards are claimed,
 * and what happens after the last row. Most tests call Reach, which gives points and opens the
 * season window, and then click cells found by row and type. Kill right after a claim or purchase
 * checks that it was saved without waiting for the player to close anything. A level opens the row
 * one below it, so level 1 opens row 0.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>The shipped season in its real window. Its points are given, not earned.</summary>
public sealed class SeasonTests() : RealSeason(Past.Veteran with { Items = 0, Materials = 0 })
{
    [Fact]
    public void Points_fill_thirty_levels_and_twenty_five_longer_ones()
    {
        (int Total, int Level, int Points, int Span)[] steps =
        [
            (129, 0, 129, 130), (130, 1, 0, 130), (3899, 29, 129, 130), (3900, 30, 0, 150), (4049, 30, 149, 150), (4050, 31, 0, 150), (9000, 55, 1350, 150),
        ];
        // The first 30 levels take 130 points each, 3900 in all, and later ones 150. At 9000
        // points 5100 are left after the track; 25 longer levels use 3750, and 1350 remain at
        // level 55.
        foreach (var (total, level, points, span) in steps)
        {
            Own(ProductID.XPQuest, total);
            Assert.Equal((level, points, span), (Season.CurrentLevel.Value, Season.CurrentPoints.Value, Season.MaxPoints.Value));
        }

        // Taking the points product away does not lower the level already reached, and the bar
        // shows a full 150 instead of the surplus.
        Own(ProductID.XPQuest, 0);
        Assert.Equal(55, Season.CurrentLevel.Value);
        Assert.True(Shows("150/150"));
    }

    [Fact]
    public void A_claimed_reward_is_what_its_cell_showed_and_is_saved_before_the_popup_closes()
    {
        Assert.Equal(ShowState.None, Badge<SeasonBadgeController>());
        Reach(1);
        Assert.Equal(ShowState.ExcalationMark, Badge<SeasonBadgeController>());
        // The expected total is read from the cell before the claim, so the reward has to match
        // what was on show.
        var coins = Count(ProductID.Coins) + Cell(0, RewardsCellType.Free).Get<SeasonRewardsCellController>()!.Content.Value!.Count;
        Click(Cell(0, RewardsCellType.Free));
        Assert.Equal(MainMenuWindows.Rewards, Focused);

        // Killed while the reward popup is still open.
        Kill();
        Click("ui/season");
        // Row 0 is already claimed and row 1 not yet reached. Either click may only open the
        // details, leaving the coins as they are.
        foreach (var row in (int[])[0, 1])
        {
            Click(Cell(row, RewardsCellType.Free));
            Assert.Equal((MainMenuWindows.ItemDetail, coins), (Focused, Count(ProductID.Coins)));
            Back();
        }
    }

    [Fact]
    public void Claim_all_takes_what_asks_for_no_advert_and_saves_it_at_once()
    {
        Reach(3);
        var coins = Count(ProductID.Coins);
        Click("ui/claim_all");
        Assert.Equal(MainMenuWindows.Rewards, Focused);
        Kill();
        Assert.True(Count(ProductID.Coins) > coins);
        // The free cells of all three rows are taken, while the advert cells stay open for
        // claiming.
        Assert.All(Enumerable.Range(0, 3), row =>
            Assert.Equal((false, true), (Season.CanClaim(row, RewardsCellType.Free), Season.CanClaim(row, RewardsCellType.Ad))));
        Click("ui/season");
        Assert.Empty(ButtonsFor("ui/claim_all"));

        // without adverts all the others are free, the chests after the last level too
        Give(ProductID.XPQuest, 99_999);
        Get<NoAdsService>().SetActiveState(true);
        Click("ui/claim_all");
        Accept();
        Assert.False(Season.AnyToClaim.Value);
    }

    [Theory]
    [InlineData("watched")]
    [InlineData("skipped")]
    [InlineData("watched while the season is read anew")]
    public void An_advert_pays_once_and_only_when_it_is_watched(string story)
    {
        Reach(1);
        var coins = Count(ProductID.Coins);
        Click(Cell(0, RewardsCellType.Ad));
        // The cell itself pays nothing yet; the advert has to run first.
        Assert.Equal(AdPlacement.SeasonReward, Host.Adverts.Showing!.Placement);
        // Three stories: closing the advert early, letting it run, or letting it run while a
        // forced fetch reads the configuration again underneath.
        if (story == "skipped")
            Host.Adverts.Showing.Close();
        else if (story != "watched")
            Get<QuendalRemoteConfig>().Fetch(force: true);
        Host.Until(() => Host.Adverts.Showing is null);
        Wait(0.3f);

        var isPaid = story != "skipped";
        // Paid and still claimable exclude each other: a skipped advert leaves the cell open, a
        // watched one closes it.
        Assert.Equal((isPaid, !isPaid), (Count(ProductID.Coins) > coins, Season.CanClaim(0, RewardsCellType.Ad)));
        Assert.Equal(isPaid ? MainMenuWindows.Rewards : MainMenuWindows.Season, Focused);
    }

    [Fact]
    public void The_pass_brings_its_whole_track_once_and_is_for_sale_again_in_the_next_season()
    {
        Click("ui/season");
        // Adds the shards shown on the pass cells to those already held. The cells list them as
        // HeroSoulShardByLevel, but they arrive as HeroSoulShard. This is read before the
        // purchase.
        var shards = Count(ProductID.HeroSoulShard) + Season.Rewards.Value!
            .Select(row => Cell(row.IAPCell.Row, RewardsCellType.IAP).Get<SeasonRewardsCellController>()!.Content.Value!)
            .Where(stack => stack.ProductID == ProductID.HeroSoulShardByLevel).Sum(stack => stack.Count);
        var skin = Season.Rewards.Value![^1].IAPCell.Content.Value!.ProductID;
        Click("ui/unlock");
        Pay(PriceOf(ShopCatalogue.SeasonPass)!);

        // Killed straight after paying, so rewards and claims must both come from the save.
        Kill();
        Assert.Equal((shards, 1), (Count(ProductID.HeroSoulShard), Count(skin)));
        // Buying the pass claims each row of its track, even though no level has been reached.
        Assert.All(Season.Rewards.Value!, row => Assert.Equal(SeasonRewardsCellState.Claimed, row.IAPCell.State.Value));
        Click("ui/season");
        Assert.Empty(ButtonsFor("ui/unlock"));

        List<SeasonService.OnEndedData> ended = [];
        var number = Season.SeasonNumber;
        SeasonService.OnEnded += ended.Add;
        // No month is longer than 31 days, so the season's end is passed whatever day the test
        // begins on.
        Sleep(TimeSpan.FromDays(31));
        Assert.Equal(new SeasonService.OnEndedData(number, 0, Rows, 0, 0), ended[^1]);
        Dismiss();
        Click("ui/season");
        Click("ui/unlock");
        // A valid price shows that the pass can be bought again.
        Assert.True(PriceOf(ShopCatalogue.SeasonPass)!.IsValid.Value);
    }

    [Fact]
    public void A_level_is_skipped_for_gems_but_not_the_first_and_none_beyond_the_track()
    {
        Click("ui/season");
        Assert.False(Shows("Skip this level"));
        // 180 points make level 1 with 50 left over; before the first level no skip is offered.
        Give(ProductID.XPQuest, LevelPoints + 50);
        Own(ProductID.Gems, 59);
        Wait(0.1f);
        var skip = Manager.FocusedWindow!.Object.GetBelow<PaymentPriceController>(inactiveToo: false).Single();
        Click(skip);
        // The skip costs 30 of the 59 gems and keeps the 50 points within the level.
        Assert.Equal((2, 50, 29), (Season.CurrentLevel.Value, Season.CurrentPoints.Value, OnDisk().ProductsCount[ProductID.Gems]));

        // With 29 gems left the second skip is one short, so it leads to the gem offer and changes
        // nothing.
        Click(skip);
        Assert.Equal((2, Windows.GetMoreGems), (Season.CurrentLevel.Value, Focused));
        // Level 2 and 28 more make 30, the end of the track, where the skip disappears.
        Give(ProductID.XPQuest, 28 * LevelPoints);
        Assert.False(Shows("Skip this level"));
    }

    [Fact]
    public void The_chest_after_the_last_level_comes_twenty_five_times()
    {
        // Without adverts a click on an advert cell pays at once, which keeps the loop below
        // simple.
        Get<NoAdsService>().SetActiveState(true);
        Reach(Rows);
        // Level 30 completes the track but does not yet earn a chest beyond it.
        Assert.False(Season.CanClaim(Rows, RewardsCellType.Ad));
        Give(ProductID.XPQuest, 99_999);
        for (var i = 0; i < 25; i++)
        {
            var waiting = Cell(Rows + i, RewardsCellType.Ad).GetBelow<SimpleBadgeController>(inactiveToo: true).Single();
            // The badge counts while more chests wait, and is gone at the 25th, where i is 24.
            Assert.Equal(i < 24 ? ShowState.Count : ShowState.None, waiting.State.Value);
            Click(Cell(Rows + i, RewardsCellType.Ad));
            Accept();
        }

        Click(Cell(Rows + 24, RewardsCellType.Ad));
        // With all the chests taken, a click only shows what the chest holds.
        Assert.Equal(MainMenuWindows.ChestContent, Focused);
    }

    /// <summary>The list that can be read before says so, too.</summary>
    [Theory]
    [InlineData(ItemRarity.Common, ItemRarity.Uncommon)]
    [InlineData(ItemRarity.Rare, ItemRarity.Rare)]
    [InlineData(ItemRarity.Legendary, ItemRarity.Epic)]
    public void The_pieces_in_its_chests_keep_up_with_what_the_hero_wears(ItemRarity worn, ItemRarity given)
    {
        const int chest = 4;
        var (equip, bag) = (Get<EquipService>(), Get<InventoryService>());
        // Fills each place with a piece of the same rarity, so the chest has only one answer to
        // what the hero wears.
        foreach (var place in Enum.GetValues<EquipLayer>().Where(place => place != EquipLayer.None))
        {
            equip.Unequip(place);
            var design = Get<GameDesignDatabase>().EquipItems.Values.First(item => EquipService.GetCompatibleSlots(item.ItemType).Contains(place));
            equip.Equip(new EquipItem(design, 0, worn), place);
        }

        // Empties the bag of the pieces just taken off, so that the single item found at the end
        // is the chest's.
        bag.Equipments.Value.Clear();
        Click("ui/season");
        Click(Cell(chest, RewardsCellType.Free));
        // The preview is read before the level is reached, and must already promise the rarity
        // that the chest gives later.
        Assert.Contains(Manager.FocusedWindow!.Object.GetBelow<ItemThumbnailController>(inactiveToo: false), tile => tile.Rarity.Value == given);
        Back();
        Back();
        // Row 4 opens at level 5.
        Reach(chest + 1);
        Click(Cell(chest, RewardsCellType.Free));
        Accept();
        Assert.Equal(given, Assert.Single(bag.Equipments.Value).Rarity);
    }

    [Theory]
    [InlineData(1280, 720, Key.RightArrow)]
    [InlineData(720, 1280, Key.DownArrow)]
    public void The_track_opens_at_the_last_completed_level_and_keys_lead_along_it(int width, int height, Key onwards)
    {
        // The size is set and stepped through before the window opens, so that the track is laid
        // out along the longer side.
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        Host.Step();
        Reach(12);
        // Level 12 completes row 11, which must be in view, with rows 5 and 19 out of sight on
        // either side.
        Assert.Equal([false, true, false], [IsInSight(5), IsInSight(11), IsInSight(19)]);

        Host.Point(Cell(11, RewardsCellType.Ad));
        // Ten presses are enough to cover the eight rows from 11 to 19; each wait lets the track
        // scroll after the selection.
        for (var i = 0; i < 10; i++)
        {
            Host.Press(onwards);
            Wait(0.3f);
        }
        Assert.True(IsInSight(19));

        static bool IsInSight(int row) => NextSelectable.IsInFront(Cell(row, RewardsCellType.Ad));
    }

    // Adds points to those already held, so the level matches the argument only when starting from
    // none. The window is left open, and the wait lets it settle before cells are clicked.
    private void Reach(int level)
    {
        Give(ProductID.XPQuest, level * LevelPoints);
        Click("ui/season");
        Wait(0.4f);
    }
}
