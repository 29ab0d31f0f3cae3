/*
 * Checks the shipped dungeon maps against their sheets, the doors that RoomDeal makes of them, and
 * the mistakes that MapLayout.FindMistakes reports. The first tests read the real database, so a
 * change of content can fail them. The deal is judged as text, one "left|right" pair per fork,
 * while small maps for the mistakes are spelt out as strings and turned into nodes by Draw.
 */
using System.Text.RegularExpressions;
using Quendal.Content;
using Quendal.Dungeon;
using Quendal.Sheets;

namespace Game.Tests.Dungeon;

public class MapLayoutTests
{
    [Fact]
    public void Every_dungeon_has_a_sound_map_of_the_length_that_its_sheet_says()
    {
        using var host = new TestHost();
        foreach (var dungeon in DataCheck.ReadDatabase().Dungeons.Values)
        {
            foreach (var difficulty in dungeon.Difficulties!)
            {
                var map = new MapLayoutModule();
                map.SetData(difficulty.MapLayout);
                // The ID stands on both sides only so that a failure names the dungeon; what is
                // compared is Rooms with the last room index.
                Assert.Equal((dungeon.ID, difficulty.Rooms), (dungeon.ID, map.GetLastRoomIndex()));
            }
        }
    }

    /// <summary>Places that serve every dungeon have no grounds, so what they can take over must not need one.</summary>
    [Fact]
    public void No_fight_is_lost_to_a_place_without_grounds()
    {
        using var host = new TestHost();
        var places = RunMap.Environments.Environments.FindAll(place => place.Chunks.MainChunks.Count == 0);
        // Without such places the loop below would pass without checking anything.
        Assert.NotEmpty(places);
        foreach (var layout in DataCheck.ReadDatabase().Dungeons.Values.Select(dungeon => dungeon.Difficulties![0].MapLayout))
        {
            foreach (var room in MapLayout.Read(layout).Select(node => node.Data).Where(room => room.MainChunk >= MapRoomData.RandomChunk))
                Assert.DoesNotContain(places, place => place.Chunks.AnyChunk(room.BonusChunk, ChallengeRoomType.None, room.BonusChunkIndex >= 0, default));
        }
    }

    /// <summary>
    /// Whoever falls and tries again meets other signs, but never two alike side by side, nor a long way without an altar, least of all before the boss.
    /// </summary>
    [Theory]
    [InlineData("2")]
    [InlineData("3")]
    [InlineData("4")]
    [InlineData("5")]
    [InlineData("6")]
    public void Each_run_deals_the_doors_anew(string layout)
    {
        using var host = new TestHost();
        var map = MapLayout.Read(layout);
        var runs = Enumerable.Range(1, 100).Select(run => string.Join(", ", Doors(RoomDeal.Deal(map, run)))).ToList();
        // The run number is the only thing that differs between deals, and at most three of the
        // hundred may repeat an earlier one.
        Assert.InRange(runs.Distinct().Count(), 97, 100);
        Assert.All(runs, doors => Assert.DoesNotMatch(@"(\w+)\|\1\b", doors));
        // Pairs with Altars on either side, or a star on both, shrink to "-" first; then three
        // plain pairs in a row with another after them fail.
        Assert.All(runs, doors => Assert.DoesNotMatch(@"(\w+\|\w+, ){3}", Regex.Replace(doors, @"\w*\|?Altars\|?\w*|\w+\*\|\w+\*", "-")));
        // An altar or a star must turn up in one of the last two pairs.
        Assert.All(runs, doors => Assert.Matches(@"(Altars|\*)[^,]*(, [^,]*)?$", doors));
        // Neighbouring pairs may repeat an altar or a Roulette, but in no more than 10 of the 100
        // runs.
        Assert.InRange(runs.Count(doors => Regex.IsMatch(doors, @"(Altars[^,]*|\*[^,]*), [^,]*Altars|(Roulette)[^,]*, [^,]*Roulette")), 0, 10);
        Assert.All(runs, doors => Assert.InRange(doors.Split("Random").Length - 1, 1, 2));

        static IEnumerable<string> Doors(List<RoomNode> rooms)
        {
            var kinds = rooms.ToDictionary(room => room.Data.RoomID, room => $"{room.Data.BonusChunk}{(room.Data.HasWaysideAltar ? "*" : "")}");
            // Rooms with a single exit offer no choice and are skipped. Rooms that share a left
            // exit count as one fork, so their pair is listed once.
            return rooms.Where(room => room.RightExit != 0).OrderBy(room => room.Data.CreatureLevel).DistinctBy(room => room.LeftExit)
                .Select(room => $"{kinds[room.LeftExit]}|{kinds[room.RightExit]}");
        }
    }

    /// <summary>
    /// In "1&gt;2,3 2&gt;4 3 4" the left way has three rooms and the right way two, hence "equally
    /// long"; in "1&gt;3 2&gt;3 3" nothing leads to 1 or 2, so there are two entries.
    /// </summary>
    [Theory]
    [InlineData("1>2 2>3 3", null)]
    [InlineData("1>2,3 2>4 3>4 4", null)]
    [InlineData("1>2,3 2>4 3 4", "equally long")]
    [InlineData("1>2 2>3 3>2", "no room ends it")]
    [InlineData("1>2,4 2>3 3>2 4", "equally long")]
    [InlineData("1>3 2>3 3", "exactly one entry")]
    [InlineData("1>0,2 2", "must be the left one")]
    [InlineData("1>9 2", "leads to 9")]
    public void A_map_that_a_run_could_stumble_over_is_found_out(string map, string? mistake)
    {
        var mistakes = MapLayout.FindMistakes(Draw(map)).ToList();
        if (mistake is null)
            Assert.Empty(mistakes);
        else
            Assert.Contains(mistakes, found => found.Contains(mistake));
    }

    /// <summary>"1>2,3 2 3": 1 leads left to 2 and right to 3.</summary>
    private static List<RoomNode> Draw(string map)
    {
        var ways = map.Split(' ').Select(room => room.Split('>', ',').Select(long.Parse).ToArray()).ToList();
        // A missing exit becomes 0, which means none. Inputs are gathered from the exits of the
        // other rooms, so both directions agree: in "1>2,3 2>4 3>4 4" room 4 gets 2 and 3.
        return ways.ConvertAll(way => new RoomNode
        {
            Data = new MapRoomData { RoomID = way[0] },
            LeftExit = way.ElementAtOrDefault(1),
            RightExit = way.ElementAtOrDefault(2),
            Inputs = [.. ways.Where(other => other[1..].Contains(way[0])).Select(other => other[0])],
        });
    }
}
