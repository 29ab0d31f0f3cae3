/*
 * Checks what a chest that fills with time holds, and when it tells that it can be opened. One
 * test builds the chest from three tiers of its own and moves the last claim away from the
 * present; the other takes the account's chest and moves the clock. In both, RaiseTier upgrades a
 * perk after the chest exists, so the chest must follow the perk as it changes.
 */
using Quendal.Abilities;
using Quendal.Data;
using Quendal.Meta;

namespace Game.Tests.Meta;

public sealed class MagicChestTests : IDisposable
{
    private const int TierPerk = 13;

    private readonly Account _account = new();

    public void Dispose() => _account.Dispose();

    [Theory]
    [InlineData(0, -1, "", 1)] // the clock was set back
    [InlineData(0, 1, "25", 1)] // not yet a whole gem
    [InlineData(0, 50, "100 3", 1)]
    [InlineData(2, 5, "41 1", 1)]
    [InlineData(2, 9, "75 2", 2)]
    [InlineData(2, 12, "100 3", 3)]
    public void It_fills_by_the_hour_and_its_extras_by_the_tier(int tier, int hours, string content, int extra)
    {
        // Tier 2 fills in 12 hours: 5 hours give 100 * 5 / 12 = 41 coins and 3 * 5 / 12 = 1 gem,
        // cut to whole numbers. The extra gems follow the highest tier whose hours have passed,
        // but at least the first: 5 hours give 4 / 4 = 1, 9 hours give 8 / 4 = 2.
        List<MagicChestTierData> tiers = [Tier(4), Tier(8), Tier(12)];
        var chest = new MagicChestService(
            tiers, _account.Host.UtcNow.AddHours(-hours), _account.Products, _account.Get<PlayerPerksService>(), _account.Get<HeroTalentsService>(),
            _account.Get<TimeService>());
        RaiseTier(tier);

        foreach (var raw in (bool[])[true, false])
        {
            Assert.Equal(content, string.Join(' ', chest.GetRewards(raw).Select(stack => stack.Count)));
            // The extra of zero coins must be left out, or Single would fail.
            Assert.Equal(extra, Assert.Single(chest.GetExtraRewards(raw)).Count);
        }

        static MagicChestTierData Tier(int hours) => new()
        {
            Hours = hours,
            Rewards = [new(ProductID.Coins, 100, BonusType.None), new(ProductID.Gems, 3, BonusType.MagicChest_Gems)],
            ExtraRewards = [new(ProductID.Gems, hours / 4, BonusType.None), new(ProductID.Coins, 0, BonusType.None)],
        };
    }

    [Fact]
    public void It_says_by_itself_when_it_can_be_opened_and_when_it_is_full()
    {
        var chest = _account.Get<MagicChestService>();
        var full = false;
        // Set only from the event, so the asserts on it also prove that the chest announced the
        // change.
        chest.OnChanged += () => full = chest.IsFull;
        chest.Full();
        Assert.Equal((true, true), (chest.ClaimIsAvailable.Value, full));

        chest.Claim();
        _account.Host.Sleep(TimeSpan.FromSeconds(7199));
        Assert.Equal((false, false), (chest.ClaimIsAvailable.Value, full));
        _account.Host.Sleep(TimeSpan.FromSeconds(2));
        Assert.Equal((true, false), (chest.ClaimIsAvailable.Value, full));
        _account.Host.Sleep(TimeSpan.FromHours(2));
        Assert.True(full);

        // The four hours that filled the chest are only half of the next tier, so it is no longer
        // full.
        RaiseTier(1);
        Assert.Equal((0.5f, false), (MathF.Round(chest.GetProgress(), 2), full));
    }

    private void RaiseTier(int by)
    {
        var perks = _account.Get<PlayerPerksService>();
        for (var i = 0; i < by; i++)
            perks.UpgradePerk(perks.GetPerkByID(TierPerk)!);
    }
}
