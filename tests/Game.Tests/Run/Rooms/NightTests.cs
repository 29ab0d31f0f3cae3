using Playing;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>What makes one long night differ from the next.</summary>
public sealed class NightTests : QuietRoom
{
    private const int LongNight = 1001;

    private static readonly Outing Out = new(LongNight, Room: Outing.Arena);

    private static WaveEnemySpawner Waves => World.First<WaveEnemySpawner>()!;

    private static string Rule => Screen<RoomActivityInfoController>().Description.Value;

    [Fact]
    public void Four_nights_have_four_rules_and_no_two_waves_alike()
    {
        List<(string Rule, List<string> Crowds)> nights = [];
        Begin(Out);
        for (var i = 0; i < 4; i++)
        {
            nights.Add((Rule, [.. Enumerable.Range(0, Waves.WavesCount).Select(Crowd)]));
            Assert.Distinct(nights[i].Crowds);
            GoOn(Out);
        }

        Assert.Equal(nights[0].Rule, Rule);
        Assert.Distinct(nights.Select(night => night.Rule));
        Assert.All(nights, night => Assert.All(nights.Where(other => other != night), other => Assert.True(night.Crowds.Intersect(other.Crowds).Count() < 3)));

        static string Crowd(int wave) => string.Join(' ', Waves.GetWave(wave)!.PreparedSpawns.Select(spawn => spawn.CreatureData.ID).Distinct().Order());
    }

    [Fact]
    public void Each_night_that_was_won_makes_the_next_one_longer_and_harder_and_its_master_comes_last()
    {
        Begin(Out);
        List<(int Waves, int LastLevel)> nights = [Met()];
        for (var i = 0; i < 4; i++)
        {
            Get<DungeonService>().IncreaseDungeonFinished(LongNight, difficulty: 0);
            GoOn(Out);
            nights.Add(Met());
        }

        Assert.Equal([12, 15, 18, 21, 21], nights.Select(night => night.Waves));
        Assert.All(nights.Zip(nights.Skip(1)), pair => Assert.InRange(pair.Second.LastLevel, pair.First.LastLevel + 1, pair.First.LastLevel + 15));

        static (int Waves, int LastLevel) Met()
        {
            var packs = Enumerable.Range(0, Waves.WavesCount).Select(i => Waves.GetWave(i)!.PreparedSpawns).ToList();
            Assert.Equal(packs.Count - 1, packs.FindIndex(pack => pack.Exists(spawn => spawn.CreatureData.Boss)));
            return (packs.Count, packs[^1][0].CreatureLevel);
        }
    }

    [Fact]
    public void The_morning_brings_a_prize_and_the_result_tells_how_long_the_night_was()
    {
        Begin(Out);
        ClearRoom();
        var marks = Carried(ProductID.SurvivorPerkCurrency);
        Host.Until(() => Carried(ProductID.SurvivorPerkCurrency) >= marks + 10, limit: 10);
        Wait(3);
        Hero.Object.Position = World.First<EndPortal>()!.Object.Position with { Y = 0 };
        Host.Until(() => Focused == Windows.GameResult, limit: 20);
        Assert.Contains(Screen<GameResultController>().Products.Value, find => find.Rarity >= ItemRarity.Rare);
        Wait(1);
        Assert.True(Shows("Morning!"));
        var seconds = Screen<GameResultController>().WonNight!.Value.Seconds;
        Assert.InRange(seconds, 30, 300);
        Assert.True(World.All<Label>().Exists(label => label.Text.StartsWith($"Time: {TextFormat.TimeSpan(seconds, TimeSpanFormat.Minutes)}.")));
    }
}
