/*
 * Tests the challenge dungeons from the price on a card to the run and its reward. The shipped
 * data lets the player in freely, so tests about limits first call Limit, which rewrites the live
 * dungeon data and hands it to the cards again. Entries are made either by clicking a card's
 * price, which starts a run, or by Challenges.EnterDungeon, which only counts them. GoToEvents has
 * to come first wherever a card is clicked or its text is read.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Game.Tests.Town;

public sealed class ChallengeTests() : RealSeason(Past.Veteran with { Items = 0, Materials = 0 })
{
    private const int GuildPass = 63;

    [Fact]
    public void A_free_evening_has_as_many_nights_as_the_player_likes_and_several_of_the_other_challenges()
    {
        Own(GuildPass, 0);
        Own(ProductID.Gems, 0);
        GoToEvents();
        // The passes held go 0, 1, 0 over the three rounds, and the vault must be free in each, so
        // owning a pass never replaces a free entry.
        for (var entry = 0; entry < 3; entry++)
        {
            Assert.Equal((PaymentType.Free, true), (EntryPrice(Vault).PaymentType.Value, Card(Vault).CanEnter.Value));
            foreach (var dungeon in (int[])[Vault, LongNight])
                Challenges.EnterDungeon(Card(dungeon).DungeonData.Value!, enterPaymet: true);
            Own(GuildPass, 1 - entry % 2);
        }
        Own(GuildPass, 0);
        // Three entries use up the vault's free ones, while the long night, entered just as often,
        // stays free.
        Assert.Equal((PaymentType.Product, PaymentType.Free), (EntryPrice(Vault).PaymentType.Value, EntryPrice(LongNight).PaymentType.Value));
        Wait(0.1f);
        Assert.True(Shows("Free again tomorrow"));
        Assert.DoesNotContain(World.All<Label>(), label => label.Object.ActiveInScene && label.Text.StartsWith("Left today", StringComparison.Ordinal));
        Own(GuildPass, 1);
        // One pass makes the card enterable again, and the cost chosen is the pass, as there are
        // no gems.
        Assert.Equal((true, GuildPass), (Card(Vault).CanEnter.Value, Challenges.GetEnterCosts(Card(Vault).DungeonData.Value!)!.ProductID));

        ComeBack(TimeSpan.FromDays(1));
        GoToEvents();
        Assert.Equal((PaymentType.Free, false), (EntryPrice(Vault).PaymentType.Value, Shows("Free again tomorrow")));
    }

    [Fact]
    public void A_night_recommends_a_level_with_which_it_is_won_and_a_longer_one_a_higher_level()
    {
        GoToEvents();
        Assert.True(Shows("Recommended: hero level 14"));
        // One finished night is enough to raise the advice from level 14 to 16.
        Get<DungeonService>().IncreaseDungeonFinished(LongNight, difficulty: 0);
        ComeBack();
        GoToEvents();
        Assert.True(Shows("Recommended: hero level 16"));

        // a grown guild would take half of its level for an easy evening
        var (guild, heroes) = (Get<UserProfileService>().LevelSystem, Get<HeroService>());
        while (heroes.GetHeroLevel(heroes.SelectedHeroID) < 40)
            heroes.Upgrade(heroes.SelectedHeroID);
        while (guild.CurrentLevel < 39)
            guild.LevelUp();
        // One step lets the card take in the new levels before its text is read.
        Host.Step();
        Assert.True(Shows("Its guests are as strong as your hero."));
    }

    /// <summary>Gear that cannot grow for want of material is no reason to stay at home.</summary>
    [Theory]
    [InlineData(0, 1000, false)]
    [InlineData(30, 1000, true)]
    [InlineData(30, 0, false)]
    public void The_cards_advise_a_hero_who_has_outgrown_his_gear_to_improve_it_until_he_has(int heroLevel, int materials, bool isAdvised)
    {
        var (equip, items) = (Get<EquipService>(), Get<ItemService>());
        foreach (var type in (ItemType[])[ItemType.Armor, ItemType.Helmet, ItemType.Boots, ItemType.Amulet])
            equip.Equip(new EquipItem(Get<GameDesignDatabase>().EquipItems.Values.First(design => design.ItemType == type), 0, ItemRarity.Rare), Place(type));
        var worn = equip.Slots.Values.OfType<EquipItem>().ToList();
        // Own sets the count instead of adding to it, so each material stands at exactly the
        // number given by the case, while coins are plentiful in all of them.
        foreach (var cost in worn.SelectMany(items.GetUpgradeCosts))
            Own(cost.ProductID, cost.ProductID == ProductID.Coins ? 100_000 : materials);
        Get<HeroService>().SelectedHero.Value!.Level.Value = heroLevel;
        GoToEvents();
        equip.Equip(worn[^1], Place(worn[^1].Data.ItemType));
        Host.Step(2);
        Assert.Equal(isAdvised, Shows("Improve your gear first, under Heroes."));

        // Twenty rounds of upgrades let the gear catch up with a level 30 hero. In the other two
        // cases the advice was absent before and must stay so.
        for (var level = 0; level < 20; level++)
            worn.ForEach(items.Upgrade);
        Assert.False(Shows("Improve your gear first, under Heroes."));

        static EquipLayer Place(ItemType type) => EquipService.GetCompatibleSlots(type)[0];
    }

    [Theory]
    [InlineData(GameDifficulty.Medium)]
    [InlineData(GameDifficulty.Nightmare1)]
    public void A_night_is_the_same_however_hard_the_campaign_is(GameDifficulty campaign)
    {
        var dungeons = Get<DungeonService>();
        // A night of 12 waves and one finish are recorded before the restart, so the card has to
        // read them from the save.
        dungeons.SetReachedWave(LongNight, difficulty: 0, 12);
        dungeons.NoteNight(LongNight, waves: 12, seconds: 400);
        dungeons.IncreaseDungeonFinished(LongNight, difficulty: 0);
        ComeBack();
        // The service is fetched again, since the variable above was filled before the restart.
        Get<DungeonService>().SelectDifficulty((int)campaign);
        Get<HeroService>().Upgrade(Get<HeroService>().SelectedHeroID);
        GoToEvents();
        Assert.True(Shows("Farthest wave: 12/15"));
        // The same 16 as after one finish elsewhere, although the campaign's difficulty and the
        // hero's level have both changed.
        Assert.True(Shows("Recommended: hero level 16"));
        // This night reaches all 15 waves, and its 400 seconds are what the card then gives as the
        // shortest.
        Get<DungeonService>().NoteNight(LongNight, waves: 15, seconds: 400);
        ComeBack();
        GoToEvents();
        Assert.True(Shows($"Shortest night: {TextFormat.TimeSpan(400, TimeSpanFormat.Minutes)}"));
    }

    [Fact]
    public void With_a_limit_the_first_entry_is_free_a_pass_goes_before_gems_and_a_fourth_is_refused()
    {
        Limit();
        Own(GuildPass, 1);
        var gems = Count(ProductID.Gems);
        // Each pair holds the passes left and the gems spent in total. The first entry is free and
        // leaves the pass, the second takes the pass, and the third costs 20 gems.
        foreach (var (passes, price) in ((int, int)[])[(1, 0), (0, 0), (0, 20)])
        {
            GoToEvents();
            Host.Click(EntryPrice(Vault));
            Host.Click();
            // After the entry is clicked, a second click, another dungeon and the campaign are all
            // tried before the run has loaded. The save must still name the vault, with only one
            // price paid.
            Screen<EventsPageController>().EnterChallengeDungeonCommand(Card(LongNight).DungeonData.Value!);
            Screen<WorldPageController>().Play();
            WaitFor(GameScenes.Run);
            Assert.Equal((Vault, passes, gems - price), (OnDisk().Adventure!.DungeonID, Count(GuildPass), OnDisk().ProductsCount[ProductID.Gems]));
            Return();
            // The restart in Return loads the dungeons anew, so the limits have to be set again.
            Limit();
        }

        GoToEvents();
        Click("No entry");
        Wait(1.5f);
        // With three of three entries used, the click starts nothing and the player stays in the
        // town.
        Assert.Equal((GameScenes.MainMenu, 0), (Scenes.Active, Card(Vault).Entries.Value));
        Assert.True(Shows("Left today: 0"));
    }

    [Fact]
    public void The_tab_has_a_mark_only_while_an_entry_costs_no_gems_and_missing_gems_lead_to_more()
    {
        Assert.Equal(ShowState.ExcalationMark, Badge<EventsTabBadgeController>());
        Limit();
        // Uses the free entry of each dungeon but the back door, so that what remains costs a pass
        // or gems.
        Challenges.ActiveDungeons.Value.FindAll(dungeon => dungeon.ID != BackDoor).ForEach(dungeon => Challenges.EnterDungeon(dungeon, enterPaymet: true));
        // One gem short of the price of 20.
        Own(ProductID.Gems, 19);
        Assert.Equal(ShowState.None, Badge<EventsTabBadgeController>());
        GoToEvents();
        Click(EntryPrice(Vault));
        Assert.Equal((Windows.GetMoreGems, false), (Focused, Runs.ExistAdventure));

        // A pass pays in place of gems, so the mark returns although the gems still fall short.
        Own(GuildPass, 1);
        Assert.Equal((ShowState.ExcalationMark, true), (Badge<EventsTabBadgeController>(), EntryPrice(Vault).IsValid.Value));
    }

    [Fact]
    public void The_last_entry_takes_its_badge_away_and_no_0_is_seen()
    {
        Limit();
        GoToEvents();
        // Both are taken before the entries, so the same badge object is watched through the
        // change.
        var (vault, badge) = (Card(Vault).DungeonData.Value!, Card(Vault)._enterBadgeController!);
        Assert.Equal((ShowState.Count, 3), (badge.State.Value, badge.Count.Value));
        for (var entry = 0; entry < 3; entry++)
            Challenges.EnterDungeon(vault, enterPaymet: false);
        Own(GuildPass, 1);
        // The count stays at 3 while the badge is hidden, so it cannot flash a 0 on its way out.
        // The pass given after the third entry must not bring it back.
        Assert.Equal((ShowState.None, 3), (badge.State.Value, badge.Count.Value));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_back_door_opens_only_after_an_advert(bool watched)
    {
        GoToEvents();
        Click(EntryPrice(BackDoor));
        // The advert's placement ends in the dungeon's number, 1003, and no run exists while the
        // advert is still showing.
        Assert.Equal(("Enter_Dungeon_1003", false), (Host.Adverts.Showing!.Placement, Runs.ExistAdventure));
        if (!watched)
            Host.Adverts.Showing.Close();
        Host.Until(() => Host.Adverts.Showing is null);
        Wait(0.3f);
        // A closed advert leaves neither a run nor a counted entry behind.
        Assert.Equal((watched, watched ? 1 : 0), (Runs.ExistAdventure, Challenges.GetEntries().Count));
    }

    /// <summary>The scripted player's only help: he cannot die, and his foes have one point of health.</summary>
    [Theory]
    [InlineData(Vault, "Rooms cleared: 2/2")]
    [InlineData(LongNight, "Farthest wave: 12/15")]
    [InlineData(ProvingFloor, "Rooms cleared: 3/3")]
    [InlineData(BackDoor, "Rooms cleared: 1/1", PaymentType.Ad)]
    public void A_dungeon_is_played_from_its_card_and_pays_what_its_merchant_takes(
        int dungeon, string farthest, PaymentType next = PaymentType.Free)
    {
        var shop = Get<DungeonShops>().GetShop(Card(dungeon).DungeonData.Value!.ShopID)!;
        var currency = shop.Data.Currencies[0];
        // Starting from none means that whatever is held after the run was paid by it.
        Assert.Equal(0, Count(currency));
        Enter(dungeon);
        var player = new Player();
        // Help comes before each turn because foes may appear at any time and the hero has to be
        // healed again. The limit ends a run that never comes back to the town.
        Host.Until(() =>
        {
            Help();
            player.Turn();
            return Scenes.Active == GameScenes.MainMenu;
        }, limit: 900);
        WaitFor(GameScenes.MainMenu);
        Dismiss();

        Assert.True(Count(currency) > 0);
        GoToEvents();
        Assert.True(Shows(farthest));
        // One entry leaves the next one free, except at the back door, which asks for an advert
        // again.
        Assert.Equal(next, EntryPrice(dungeon).PaymentType.Value);
        Click(Card(dungeon).Object.GetBelow<Button>(inactiveToo: false).Single(button => button.Object.Name == "ui/event_merchant"));
        Assert.Equal((MainMenuWindows.DungeonShop, shop), (Focused, Screen<DungeonShopController>().DungeonShopService));
    }

    /// <summary>As a challenge would be that opens three times a day, and once for nothing.</summary>
    private static void Limit()
    {
        foreach (var dungeon in Challenges.ActiveDungeons.Value.Where(dungeon => dungeon.ID != BackDoor))
        {
            (dungeon.FreeEntries, dungeon.EntriesLimit, dungeon.EnterPrice, dungeon.EnterAlternativePrice) = (1, 3, new(ProductID.Gems, 20), new(GuildPass, 1));
            Card(dungeon.ID).SetData(dungeon);
        }
    }

    // Refills the hero and lowers each living foe to at most one point. Math.Min keeps a foe that
    // is already below one from being healed, and fighters without attributes are passed over.
    private static void Help()
    {
        foreach (var fighter in World.All<Character>())
            if (fighter.IsAlive && fighter.Controller.GetModule<AttributesModule>() is { Hits: var health })
                health.Value = fighter is PlayerCharacter ? health.MaxValue : MathF.Min(health.Value, 1);
    }
}
