using Quendal.Abilities;
using Quendal.Data;
using Quendal.Meta;

namespace Game.Tests.Meta;

public sealed class PerkTests : IDisposable
{
    private readonly Account _account = new();

    public void Dispose() => _account.Dispose();

    [Fact]
    public void A_perk_opens_with_the_account_and_is_paid_level_by_level()
    {
        var coins = Account.Design.Products[ProductID.Coins];
        var data = new PerkData { ID = 5 };
        data.SetLevelsData([Row(100, 0), Row(900, 3), Row(0, 9)]);
        var perk = new Perk(data, -1);
        var perks = new PlayerPerksService([perk], _account.Products, _account.Levels);
        var changes = 0;
        perks.OnChanged += () => changes++;

        Assert.Equal((true, false), (perks.IsAnyUpgrade(), perks.IsAnyPerkUpgraded()));
        perks.UpgradePerk(perk);
        Assert.Equal((900, 0, 2), (_account.Products.GetProductCount(ProductID.Coins), perks.GetPlayerPerkLevels()[5], changes));
        Assert.Equal(1, perks.GetBonusValue(BonusType.Dodge));

        _account.Levels.LevelUp(); // shown as level 2, and 3 is needed
        Assert.Equal((false, true), (perks.UpgradeIsAvailable(perk), perk.Locked.Value));
        _account.Levels.LevelUp();
        Assert.Equal((true, false), (perks.UpgradeIsAvailable(perk), perk.Locked.Value));

        perks.UpgradePerk(perk);
        perks.UpgradePerk(perk);
        perks.UpgradePerk(perk);
        Assert.Equal((2, false, false), (perk.CurrentLevel.Value, perks.UpgradeIsAvailable(perk), perks.IsAnyUpgrade()));

        PerkLevelData Row(int price, int level) =>
            new() { BonusType = BonusType.Dodge, Value = 1, PriceProduct = coins, PriceProductCount = price, RequiredLevel = level };
    }
}
