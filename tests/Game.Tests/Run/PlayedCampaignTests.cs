using Playing;
using Quendal.Abilities;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Sheets;

namespace Game.Tests.Run;

/// <summary>The beginning of the campaign as it is really played, and the way through every dungeon. Being stuck and logged errors fail them.</summary>
public class PlayedCampaignTests
{
    [Fact]
    public void In_his_first_evening_a_new_player_wins_the_first_dungeons_and_grows_by_what_they_pay()
    {
        using var campaign = new Campaign(seed: 2, tell: _ => { });
        campaign.PlayEvening(isEnough: () => campaign.Runs.Count > 3 && campaign.Runs.Exists(run => run is { Dungeon: 2, IsWon: true }));

        var whole = campaign.Runs.First(run => run is { Dungeon: 2, IsWon: true });
        Assert.InRange(whole.Minutes, 4, 10);

        // luck may give half as much again, but nobody is paid twice
        var reckoned = Reckoning.Play(DataCheck.ReadDatabase()).Firsts.Single(first => first is { Dungeon: 2, Difficulty: GameDifficulty.Easy }).Income.Coins;
        Assert.InRange(whole.Coins, reckoned * 0.4f, reckoned * 1.7f);
        Assert.InRange(whole.Experience, 220, 380);
        Assert.InRange(Session.Get<HeroService>().GetHeroLevel(1), 2, Campaign.Level);
        Assert.Contains(Session.Get<EquipService>().Slots.Values, item => item?.Level > 0);
        Assert.True(Session.Get<PlayerPerksService>().IsAnyPerkUpgraded());
        Assert.False(Session.Get<DungeonQuestSystem>().IsAvalableUnclaimedRewards);
    }

    /// <summary>He is healed and strikes harder, to be through sooner.</summary>
    [Theory]
    [InlineData(2, 3)]
    [InlineData(3, 4)]
    [InlineData(4, 5)]
    [InlineData(5, 6)]
    [InlineData(6, 1000)]
    [InlineData(7, 1001)]
    [InlineData(8, 1002)]
    [InlineData(9, 1003)]
    public void Every_later_dungeon_can_be_played_to_its_end(int seed, int dungeon) => Assert.StartsWith($"dungeon {dungeon} ", Survey.Run(seed));
}
