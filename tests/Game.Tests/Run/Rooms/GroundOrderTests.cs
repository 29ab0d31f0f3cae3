using Playing;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>Whole runs through real dungeons, in which every creature falls at once.</summary>
public class GroundOrderTests : RealOuting
{
    private static EnvironmentType Place => Get<MapDataModule>().CurrentRoom!.Environment;

    /// <summary>What stands on both sides of a rest.</summary>
    private static string Sides
    {
        get
        {
            var known = ((Rest[][])[Rest.Forest, Rest.Garden, Rest.Mine, Rest.Deep, Rest.Castle, Rest.Lamp]).SelectMany(rests => rests)
                .SelectMany(rest => (Landmark[])[rest.Left(0, 0), rest.Right(0, 0)]).Select(landmark => landmark.Figure().Name).ToHashSet();
            return string.Join(", ", World.All<MapChunk>()[1].Object.Children.Select(thing => thing.Name).Where(known.Contains));
        }
    }

    private static string? Ground => World.All<MapChunk>().ConvertAll(chunk => chunk.Object.Name).Find(IsGround);

    [Theory]
    [InlineData(2, true)]
    [InlineData(3, false)]
    [InlineData(4, true)]
    [InlineData(5, false)]
    [InlineData(6, true)]
    public void No_ground_and_no_rest_comes_again_before_all_of_its_dungeon_were_seen(int dungeon, bool left)
    {
        Begin(new Outing(dungeon));
        var all = RunMap.Environments.Environments.Find(place => place.Type == Place)!.Chunks.Grounds.Count;
        HashSet<string> seen = [], rests = [];
        for (var room = 0; !Get<MapDataModule>().CurrentRoomIsLast; room++)
        {
            if (room == 3)
            {
                var before = Ground;
                Resume();
                Assert.Equal(before, Ground);
            }

            if (Ground is { } ground)
                Assert.True(seen.Add(ground) || seen.Count == all, $"Room {room} is {ground} again, after only {string.Join(", ", seen)}");
            if (Get<MapDataModule>().CurrentRoom!.MainChunk < MapRoomData.RandomChunk)
            {
                Assert.NotEmpty(Sides);
                Assert.True(rests.Add(Sides), $"Room {room} is the same rest as one before it: {Sides}");
            }


            ClearRoom();
            LeaveRoom(left);
        }
    }

    [Fact]
    public void No_challenge_comes_again_before_all_others_were_met()
    {
        Begin(new Outing(2) { Piece = "Hold the lamp" });
        Resume();
        var builder = Get<MapRoomGeneratorModule>();
        HashSet<string> met = [Challenge()];
        Assert.Contains("Hold the lamp", met);
        for (var room = 0; room < 4; room++)
        {
            builder.Clear();
            builder.Run(builder.IE_Generate(Get<MapDataModule>().CurrentRoom!, doorCount: 2, nextIsBoss: false, seed: 1, GameDifficulty.Easy));
            Wait(0.1f);
            Assert.True(met.Add(Challenge()), $"{Challenge()} again, after only {string.Join(", ", met)}");
        }

        static string Challenge() => World.All<MapChunk>()[1].Object.Name;
    }

    /// <summary>Two runs, since each meets another half of the grounds.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    public void No_two_rooms_of_a_run_begin_with_the_same_creatures(int dungeon)
    {
        Begin(new Outing(dungeon));
        var (chunks, map) = (RunMap.Environments.Environments.Find(place => place.Type == Place)!.Chunks, Get<MapLayoutModule>());
        var rooms = Enumerable.Range(1, 20).Select(room => map.GetRoomData(100 * dungeon + room)).OfType<MapRoomData>()
            .Where(room => room.MainChunk > 0).DistinctBy(room => room.MainChunk).ToList();
        Assert.InRange(rooms.Count, 6, 10);
        for (var run = 0; run < 4; run++)
        {
            var grounds = chunks.GetMainChunks(run);
            Assert.Distinct(rooms.ConvertAll(room => FirstPack(((PlannedTemplate)grounds[room.MainChunk].Chunk.Asset!).Design, room.Spawners)));
        }

        static int FirstPack(PlannedChunk ground, string group) =>
            ground.Things(ground).First(thing => thing.Name == group).Get<WaveEnemySpawner>()!.waves[0].CreaturePack;
    }

    /// <summary>It begins softly, and one of its waves asks for more than a shot up a lane: for a way round, or to lead them away.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    public void Each_room_begins_with_two_kinds_at_most_and_no_single_answer_wins_all_its_waves(int dungeon)
    {
        int[] shields = [204, 301, 310], bombs = [207], wings = [105, 205, 305], divers = [209, 307], mirrors = [206, 306];
        HashSet<int> noTargets = [.. shields, .. bombs, .. wings, .. divers, .. mirrors];
        Begin(new Outing(dungeon));
        var (chunks, map) = (RunMap.Environments.Environments.Find(place => place.Type == Place)!.Chunks, Get<MapLayoutModule>());
        var rooms = Enumerable.Range(1, 22).Select(room => map.GetRoomData(100 * dungeon + room)).OfType<MapRoomData>()
            .Where(room => room.MainChunk > 0).DistinctBy(room => room.MainChunk).ToList();
        foreach (var (run, difficulty) in Enumerable.Range(0, 4).SelectMany(run => new[] { (run, GameDifficulty.Medium), (run, GameDifficulty.Hard) }))
            foreach (var room in rooms)
            {
                var ground = ((PlannedTemplate)chunks.GetMainChunks(run)[room.MainChunk].Chunk.Asset!).Design;
                var spawner = ground.Things(ground).First(thing => thing.Name == room.Spawners).Get<WaveEnemySpawner>()!;
                var waves = spawner.waves.ConvertAll(wave => wave.CreaturePack);
                Assert.True(Kinds(waves[0]).Count() <= 2, $"{waves[0]} has more kinds on {difficulty}");
                Assert.True(waves.Exists(pack => Kinds(pack).Where(kind => noTargets.Contains(kind.Key)).Sum(kind => kind.Sum(entry => entry.Count)) > 1),
                    $"{string.Join(", ", waves)}: one answer wins them all on {difficulty}");

                IEnumerable<IGrouping<int, CreaturePackEntryData>> Kinds(int pack) => Get<GameDesignDatabase>().CreaturePacks[pack].Entries
                    .Where(entry => entry.DifficultyMin <= difficulty && difficulty <= entry.DifficultyMax).GroupBy(entry => entry.Creature.ID);
            }
    }

    /// <summary>Half of the grounds turn up in one run and half in the next; when their turn comes again, they are mirrored.</summary>
    [Fact]
    public void Four_runs_in_a_row_show_no_room_twice_and_other_signs_over_the_doors()
    {
        const int Fights = 6;
        HashSet<AssetRef<Template>> seen = [];
        HashSet<string> ways = [];
        for (var run = 0; run < 4; run++)
        {
            Begin(new Outing(Dungeon: 2));
            var (rooms, signs) = (Grounds(), Signs());
            Assert.True(ways.Add(signs));
            Resume();
            Assert.Equal(signs, Signs());
            Assert.Equal(rooms, Grounds());
            Assert.Equal(Ground, rooms[0].Asset!.Name);
            Assert.All(rooms.Take(Fights), room => Assert.True(seen.Add(room), $"Run {run} shows {room.Asset!.Name} again"));
        }

        static string Signs() => string.Join(' ', Enumerable.Range(201, 16).Select(room => Get<MapLayoutModule>().GetRoomData(room)!.BonusChunk));

        static List<AssetRef<Template>> Grounds()
        {
            var chunks = RunMap.Environments.Environments.Find(place => place.Type == Place)!.Chunks;
            return [.. chunks.GetMainChunks(Get<AdventureService>().Data!.Seed).Skip(chunks.MainChunks.Count).Select(ground => ground.Chunk)];
        }
    }

    private static bool IsGround(string piece) => piece.StartsWith("Ground", StringComparison.Ordinal);
}
