/*
 * Checks the timing rules of the advert ladder on its service alone, without windows. Time passes
 * only through Host.Sleep, so the five minutes between two cells and the change of day can be
 * tested to the second and without waiting.
 */
using Game.Tests.Meta;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;
using static Quendal.Online.AdsStackReward;

namespace Game.Tests.Online;

public sealed class AdvertLadderTests
{
    [Fact]
    public void The_next_cell_waits_five_minutes()
    {
        using var account = new Account();
        // With this active, Claim hands over its content without an advert to be watched.
        account.Get<NoAdsService>().IsActive.Value = true;
        var ladder = account.Get<AdsStackService>();
        List<ProductStack>? content = null;

        ladder.Claim(0, (stacks, _) => content = stacks);
        // One second short of the 300; the two seconds slept later make 301, just past the limit.
        account.Host.Sleep(TimeSpan.FromSeconds(299));
        Assert.Equal(ProductID.Coins, Assert.Single(content!).ProductID);
        Assert.Equal([ClaimState.Claimed, ClaimState.WaitingToClaim, ClaimState.None], ladder.Rewards.Take(3).Select(cell => cell.State.Value));
        Assert.Equal((false, false), (ladder.CanClaim(1), ladder.ShowBadge.Value));

        account.Host.Sleep(TimeSpan.FromSeconds(2));
        Assert.Equal((true, false, true), (ladder.CanClaim(1), ladder.CanClaim(2), ladder.ShowBadge.Value));
    }

    /// <summary>
    /// Cell 11 is the last of a row. Claimed, it leads from tier 0 to tier 1 and back to cell 0;
    /// with 10 claimed, tier 0 stays and cell 11 is next.
    /// </summary>
    [Theory]
    [InlineData(11, 0, 1, 0)]
    [InlineData(11, 5, 2, 0)] // the last tier repeats
    [InlineData(10, 0, 0, 11)] // an unfinished row stays
    public void A_finished_row_gives_way_to_the_next_tier_at_midnight(int claimed, int tier, int nextTier, int nextCell)
    {
        var saved = new AdsStackServiceSaveData { LastClaimDateTime = new(2025, 1, 15, 0, 30, 0), LastClaimedRewardIndex = claimed, StackIndex = tier };
        using var account = new Account(new SaveBinaryData { AdsStack = saved });
        var ladder = account.Get<AdsStackService>();
        Assert.Equal(claimed < 11, ladder.AnyRewardsAvailable.Value);

        // A whole day crosses midnight whatever the time of the start.
        account.Host.Sleep(TimeSpan.FromDays(1));
        Assert.Equal((nextTier, ClaimState.ReadyToClaim), (ladder.ValidatedTierIndex, ladder.Rewards[nextCell].State.Value));
    }
}
