/*
 * Checks how heroes are unlocked and upgraded, and how their talents are learnt, saved, paid for
 * and added up. Tests of heroes mostly use the HeroService of the test account, while several
 * tests of talents build a HeroTalentsService over small trees made by Tree and Talent. Such a
 * service still works with the account's products and heroes, so unlocking or selecting a hero
 * there changes the talent bonuses. In these trees a talent gives as much dodge as its ID, which
 * lets a sum show which talents counted.
 */
using Quendal.Abilities;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Sheets;

namespace Game.Tests.Meta;

public sealed class HeroTests : IDisposable
{
    private readonly Account _account = new();
    /// <summary>
    /// Collects events as text in the order they arrive, so that tests can check the order too.
    /// </summary>
    private readonly List<string> _told = [];

    /// <summary>
    /// Tests rely on this hero being locked when the account starts.
    /// </summary>
    private readonly HeroData _second = Account.Design.Heroes.Values.ElementAt(1);

    public void Dispose() => _account.Dispose();

    [Fact]
    public void A_hero_is_unlocked_with_the_skins_that_wait_for_him()
    {
        var heroes = _account.Heroes;
        heroes.OnHeroUnlocked += hero => _told.Add($"hero {hero.HeroID}");
        heroes.OnHeroSkinUnlocked += skin => _told.Add($"skin {skin.HeroID}.{skin.SkinID}");
        var hero = heroes.GetHero(_second.ID)!;
        Assert.Equal((true, false), (hero.Locked.Value, heroes.CanUnlock(_second.ID)));

        // The skin is unlocked before its hero. The list is cleared so that the check covers just
        // what unlocking the hero reports: the hero first, then the waiting skin.
        heroes.UnlockSkin(_second.ID, 0);
        _told.Clear();
        // Works although CanUnlock was false above, so the caller has to check the costs
        // beforehand.
        heroes.Unlock(_second.ID);

        Assert.Equal([$"hero {_second.ID}", $"skin {_second.ID}.0"], _told);
        Assert.Equal((false, false, true, 0), (hero.Locked.Value, hero.Skins[0].Locked.Value, hero.Skins[1].Locked.Value, hero.Level.Value));
    }

    [Fact]
    public void A_level_without_material_costs_its_price_alone()
    {
        var data = DataCheck.ReadDatabase().Heroes;
        var price = new ProductStack(ProductID.Coins, 0);
        // Material -1 stands for none and is left out in spite of its count of 5, whereas the
        // price stays in the list even at 0 coins.
        data[_second.ID].LevelsPrice[1] = new HeroUpgradePriceData { Price = price, Material = new ProductStack(-1, 5) };
        var heroes = new HeroService(data, _second.ID, [], _account.Products, _account.Get<UserProfileService>());
        Assert.Equal([price], heroes.GetUpgradeCosts(_second.ID));
    }

    [Fact]
    public void A_hero_grows_up_to_the_account()
    {
        var (heroes, id) = (_account.Heroes, Account.Hero.ID);
        heroes.OnHeroUpgraded += hero => _told.Add($"{hero.Level.Value}");
        Assert.False(heroes.UpgradeIsAvailable(id));

        // A hero may rise as far as the account's level. Both start at 0; now the account is at 1,
        // which leaves room for one upgrade, and after it the way is closed again.
        _account.Levels.LevelUp();
        Assert.True(heroes.UpgradeIsAvailable(id));
        heroes.GetUpgradeCosts(id).ForEach(cost => _account.Products.AddProduct(cost));
        Assert.True(heroes.CanUpgradeSelectedHero.Value);

        heroes.Upgrade(id);
        Assert.Equal(["1"], _told);
        Assert.False(heroes.CanUpgradeSelectedHero.Value);
    }

    [Fact]
    public void Products_that_no_sheet_knows_disturb_nobody()
    {
        var later = 0;
        // Handlers run in the order they were added, and an exception in one stops the rest. This
        // one comes last, so it is reached if no earlier one failed on the unknown product.
        _account.Products.OnProductCountChanged += _ => later++;
        _account.Products.AddProduct(-1, 5);
        Assert.Equal((1, 5), (later, _account.Products.GetProductCount(-1)));
    }

    [Theory]
    [InlineData(1, 5, 261)]
    [InlineData(200, 5, -14331)]
    public void Saved_talents_have_short_keys(int tree, int talent, int expected) =>
        Assert.Equal(expected, HeroTalentsService.GetTalentIdentifier(tree, talent));

    [Fact]
    public void Talents_count_for_their_hero_and_some_for_all()
    {
        var (first, second) = (Account.Hero, _second);
        Dictionary<int, TalentTreeData> trees = new()
        {
            [first.ID] = Tree(Talent(1, price: 0), Talent(2, price: 7)),
            [second.ID] = Tree(Talent(3, price: 0), Talent(4, price: 0) with { AllHeroes = true }),
            [99] = Tree(Talent(5, price: 0)), // a hero that does not exist
        };
        var talents = new HeroTalentsService(trees, [], _account.Products, _account.Heroes);

        // what costs nothing is learnt by itself, also by heroes that are still locked
        Assert.Equal([1, 3, 4], talents.TalentLevels.Keys.Select(key => key & 0xFF).Order());
        // Talent 1 alone counts: the second hero is still locked, which holds back even his talent
        // for all heroes.
        Assert.Equal(1, talents.GetBonusValue(BonusType.Dodge));

        _account.Heroes.Unlock(second.ID);
        // Unlocking adds talent 4, which is for all heroes: 1 + 4 = 5. Talent 3 waits until its
        // own hero is selected, and then it is 3 + 4 = 7.
        Assert.Equal(5, talents.GetBonusValue(BonusType.Dodge));
        Assert.Equal([(first.ID, 1f), (second.ID, 4f)], talents.GetBonuses().Select(hero => (hero.HeroID, hero.Bonuses[BonusType.Dodge])));
        _account.Heroes.SelectHero(second.ID);
        Assert.Equal(7, talents.GetBonusValue(BonusType.Dodge));
    }

    [Fact]
    public void A_talent_costs_its_price_and_cards_of_its_hero()
    {
        var hero = Account.Hero;
        var talents = new HeroTalentsService(new() { [hero.ID] = Tree(Talent(2, price: 7, skin: 1)) }, [], _account.Products, _account.Heroes);
        var talent = talents.GetTalent(hero.ID, 0, 1)!;
        // The cards of a hero are the first entry in the costs of unlocking him.
        var card = _account.Heroes.GetUnlockCosts(hero.ID)[0].ProductID;

        // The missing skin blocks the talent even when the price is ignored. Once the skin is
        // there, the cards are what is still lacking.
        Assert.False(talents.IsAnyTalentUpgradeAvailable(hero.ID, computePrice: false));
        _account.Heroes.UnlockSkin(hero.ID, 1);
        Assert.True(talents.IsAnyTalentUpgradeAvailable(hero.ID, computePrice: false));
        Assert.False(talents.IsAnyTalentUpgradeAvailable(hero.ID, computePrice: true));
        _account.Products.AddProduct(card, 10);
        Assert.True(talents.IsAnyTalentUpgradeAvailable(hero.ID, computePrice: true));

        talents.UpgradeTalent(talent);
        // 1000 - 7 coins and 10 - 3 cards are left. Levels count from 0, so 0 means learnt once.
        Assert.Equal((993, 7, 0), (_account.Products.GetProductCount(ProductID.Coins), _account.Products.GetProductCount(card), talent.CurrentLevel.Value));
        talents.UpgradeTalent(talent); // there is no further level
        Assert.Equal(7, _account.Products.GetProductCount(card));
    }

    [Fact]
    public void Whoever_learnt_more_ranks_than_a_talent_has_today_owns_its_last_one()
    {
        var hero = Account.Hero.ID;
        var talents = new HeroTalentsService(
            new() { [hero] = Tree(Talent(2, price: 7)) }, new() { [HeroTalentsService.GetTalentIdentifier(hero, 2)] = 2 }, _account.Products, _account.Heroes);
        Assert.Equal((0, 2), (talents.GetTalent(hero, 0, 1)!.CurrentLevel.Value, talents.GetBonusValue(BonusType.Dodge)));
    }

    [Fact]
    public void Every_hero_brings_a_power_up_of_his_own()
    {
        var talents = _account.Get<HeroTalentsService>();
        var powerUps = Account.Design.Heroes.Keys.Select(talents.GetHeroTalentPowerup).ToList();
        // Equal counts mean that no two heroes share a power-up and that each one has an entry in
        // the UI data.
        Assert.Equal(powerUps.Count, powerUps.Distinct().Count(id => Account.Design.PowerUpUIData.ContainsKey(id.ID)));
        Assert.Equal(default, talents.GetHeroTalentPowerup(99));
    }

    /// <summary>
    /// Puts the talents on a single line behind a place without data, so the first real talent has
    /// index 1, and the service has to cope with the gap.
    /// </summary>
    private static TalentTreeData Tree(params ExtendedTalentData[] talents) => new() { Lines = [new() { Talents = [new(null, false), .. talents] }] };

    /// <summary>Gives as much dodge as its number says, for <paramref name="price"/> coins and 3 cards if it costs anything.</summary>
    private static ExtendedTalentData Talent(int id, int price, int skin = 0)
    {
        var data = new TalentData { ID = id, RequiredSkinID = skin };
        var cost = new ProductStack(ProductID.Coins, price);
        // The single row is level 0. A price of 0 also means no cards, which makes the talent one
        // that is learnt by itself.
        data.SetLevelsData([new() { BonusType = BonusType.Dodge, Value = id, HeroCardCount = price > 0 ? 3 : 0, Price = cost }]);
        return new ExtendedTalentData(data, false);
    }
}
