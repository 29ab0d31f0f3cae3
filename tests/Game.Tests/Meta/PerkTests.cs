/*
 * Checks the buying of perk ranks and the conversion of ranks found in older saves. The first test
 * runs a perk of three hand-made rows through the service, with the account's coins and levels.
 * The second puts a former rank into a save, opens an account from it, then saves and opens once
 * more: a rank converted on the first load must stay as it is on the second.
 */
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
        // Rank -1 means not bought; rank 0 is the first row and already gives its bonus.
        var perk = new Perk(data, -1);
        var perks = new PlayerPerksService([perk], _account.Products, _account.Levels);
        var changes = 0;
        perks.OnChanged += () => changes++;

        Assert.Equal((true, false), (perks.IsAnyUpgrade(), perks.IsAnyPerkUpgraded()));
        perks.UpgradePerk(perk);
        // 100 of the 1000 coins are paid, and one purchase raises OnChanged twice.
        Assert.Equal((900, 0, 2), (_account.Products.GetProductCount(ProductID.Coins), perks.GetPlayerPerkLevels()[5], changes));
        Assert.Equal(1, perks.GetBonusValue(BonusType.Dodge));

        _account.Levels.LevelUp(); // shown as level 2, and 3 is needed
        Assert.Equal((false, true), (perks.UpgradeIsAvailable(perk), perk.Locked.Value));
        _account.Levels.LevelUp();
        Assert.Equal((true, false), (perks.UpgradeIsAvailable(perk), perk.Locked.Value));

        // From rank 0 these three calls end at rank 2, the last row: the second is free and goes
        // through although its row asks for level 9, the third finds no row left and changes
        // nothing.
        perks.UpgradePerk(perk);
        perks.UpgradePerk(perk);
        perks.UpgradePerk(perk);
        Assert.Equal((2, false, false), (perk.CurrentLevel.Value, perks.UpgradeIsAvailable(perk), perks.IsAnyUpgrade()));

        PerkLevelData Row(int price, int level) =>
            new() { BonusType = BonusType.Dodge, Value = 1, PriceProduct = coins, PriceProductCount = price, RequiredLevel = level };
    }

    /// <summary>The saves of those who bought many small ranks hold them still.</summary>
    [Theory]
    [InlineData(0, 1, BonusType.DamagePercent, 0.06f)]
    [InlineData(0, 5, BonusType.DamagePercent, 0.18f)]
    [InlineData(1, 14, BonusType.HealthPercent, 0.45f)]
    [InlineData(3, 6, BonusType.CriticalHitChance, 0.07f)]
    [InlineData(4, 5, BonusType.CoinDropProbability, 0.5f)]
    [InlineData(12, 9, BonusType.MagicFind, 80)]
    [InlineData(15, 2, BonusType.CollectItemRadiusIncrement, 1.2f)]
    [InlineData(20, 6, BonusType.RareChestSpawnChanceLerpBase, 0.5f)]
    [InlineData(16, 3, BonusType.Blacksmithing, 0.8f)]
    public void What_was_bought_rank_by_rank_is_worth_as_much_in_larger_ranks(int perk, int formerRank, BonusType kind, float formerWorth)
    {
        SaveBinaryData save = new();
        SavedServices.Gather(save, _account.Services);
        // Replaces the levels just gathered, so that the save holds only this perk, at its rank on
        // the former scale.
        save.PlayerPerkLevels = new() { [perk] = formerRank };
        int rank;
        using (var today = new Account(save))
        {
            var owned = today.Get<PlayerPerksService>().GetPerkByID(perk)!;
            rank = owned.CurrentLevel.Value;
            Assert.InRange(rank, 0, owned.MaxLevel);
            Assert.True(owned.GetBonusValue(kind) >= formerWorth - 1e-4f);
            // One rank lower must be worth less than before, so the converted rank is the smallest
            // that makes up for the old one. It is put back before Gather, or the next save would
            // hold the lowered rank.
            owned.CurrentLevel.Value--;
            Assert.True(owned.GetBonusValue(kind) < formerWorth - 1e-4f, "He gets a rank too much");
            owned.CurrentLevel.Value++;
            SavedServices.Gather(save, today.Services);
        }

        using var tomorrow = new Account(save);
        Assert.Equal(rank, tomorrow.Get<PlayerPerksService>().GetPerkByID(perk)!.CurrentLevel.Value);
    }
}
