/*
 * Checks in which order grounds, rests, challenges, landmarks and creatures turn up, within a run
 * and from one run to the next. Some tests play room after room; others ask GetMainChunks for the
 * grounds that belong to a seed and read their plans. In that list the entries for MainChunks come
 * before the grounds, which is why tests that want only grounds skip them, while a room's
 * MainChunk indexes the whole list. Place reads the current room, so a test that uses it, directly
 * or through Fights, has to begin an outing first.
 */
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
            // Gathers the names of the landmarks in the plans of the listed rests. The children of
            // the second chunk are then filtered by them, so the result is empty where none of
            // these stands, and a rest missing from this list would look empty, too.
            var known = ((Rest[][][])[Rest.Forest, Rest.Garden, Rest.Mine, Rest.Deep, Rest.Castle, Rest.Lamp]).SelectMany(faces => faces)
                .SelectMany(rests => rests).SelectMany(rest => rest.Plan.Landmarks).Select(landmark => landmark.Figure().Name).ToHashSet();
            return string.Join(", ", World.All<MapChunk>()[1].Object.Children.Select(thing => thing.Name).Where(known.Contains));
        }
    }

    /// <summary>
    /// Null where no chunk in the world is a ground, so the callers that may stand in a rest test
    /// for that first.
    /// </summary>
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
        // Counts grounds, not their faces: an entry of Grounds is itself a list of faces.
        var all = RunMap.Environments.Environments.Find(place => place.Type == Place)!.Chunks.Grounds.Count;
        HashSet<string> seen = [], rests = [];
        for (var room = 0; !Get<MapDataModule>().CurrentRoomIsLast; room++)
        {
            // Continuing a saved run must not draw another ground, so one room on the way is
            // resumed and compared.
            if (room == 3)
            {
                var before = Ground;
                Resume();
                Assert.Equal(before, Ground);
            }

            // Add gives false for a ground that was met before, and that is allowed only once the
            // set is full. With 8 grounds, say, a repeat fails while 7 names are known and passes
            // from the eighth on.
            if (Ground is { } ground)
                Assert.True(seen.Add(ground) || seen.Count == all, $"Room {room} is {ground} again, after only {string.Join(", ", seen)}");
            // A main chunk below RandomChunk is a rest here. Rests are held to a stricter rule
            // than grounds: none may come twice, however many rooms the way has.
            if (Get<MapDataModule>().CurrentRoom!.MainChunk < MapRoomData.RandomChunk)
            {
                Assert.NotEmpty(Sides);
                Assert.True(rests.Add(Sides), $"Room {room} is the same rest as one before it: {Sides}");
            }

            LetTheHeroEndureAll();
            ClearRoom();
            LeaveRoom(left);
        }
    }

    [Theory]
    [MemberData(nameof(AfterTheFirst))]
    public void Whoever_begins_a_dungeon_anew_rests_in_another_room_four_times_in_a_row(int dungeon)
    {
        // A list and not a set, since Distinct could not find a repeat that a set had already
        // swallowed.
        List<string> rests = [];
        for (var run = 0; run < 4; run++)
        {
            // This first outing serves only to ask RoomsTo for the rooms of the run; the one that
            // is played differs from it in its Room, the index of the first rest on that way.
            var way = new Outing(dungeon, Room: Outing.Arena) { Run = run };
            var outing = way with { Room = way.RoomsTo($"{dungeon}", run).FindIndex(static room => room.IsRest) };
            if (run == 0)
                Begin(outing);
            else
                GoOn(outing);
            rests.Add(Sides);
        }

        Assert.Distinct(rests);
    }

    /// <summary>Whichever doors the hero takes, and whatever the signs of the run are. Some run leads to each ground.</summary>
    [Theory]
    [MemberData(nameof(AfterTheFirst))]
    public void No_run_has_one_ground_in_two_rooms_of_a_way(int dungeon)
    {
        // The outing is needed for Place, which finds the right environment through the current
        // room.
        Begin(new Outing(dungeon));
        // The layout module is a new one, because the loop sets it to 200 runs in turn and the one
        // of the running game is not meant to change with them.
        var (chunks, map) = (RunMap.Environments.Environments.Find(place => place.Type == Place)!.Chunks, new MapLayoutModule());
        HashSet<string> met = [];
        for (var run = 0; run < 200; run++)
        {
            map.SetData($"{dungeon}", run);
            var grounds = chunks.GetMainChunks(run);
            // Room numbers are the dungeon times 100 plus 1 to 22, so dungeon 3 has 301 to 322.
            // OfType drops the numbers for which there is no room.
            var rooms = Enumerable.Range(1, 22).Select(room => map.GetRoomData(100 * dungeon + room)).OfType<MapRoomData>();
            Dictionary<string, int> seen = [];
            // Rests and challenges are left out, since they do not show the ground that is looked
            // up below.
            foreach (var room in rooms.Where(room => room.MainChunk >= MapRoomData.RandomChunk && room.BonusChunk != BonusChunkType.Challenge))
            {
                var (ground, depth) = (grounds[room.MainChunk].Chunk.Asset!.Name, map.GetRoomIndex(room.RoomID));
                // Two rooms may share a ground if they have the same index, for a way leads
                // through only one of them. A ground at index 3 in two rooms passes; at index 3
                // and again at 5 it fails.
                Assert.True(seen.TryAdd(ground, depth) || seen[ground] == depth, $"{ground} lies in rooms {seen[ground]} and {depth} of run {run}");
            }

            met.UnionWith(seen.Keys);
        }

        // Builds the names from "Ground 0" upwards and takes away what the runs have met, so it
        // depends on grounds being named by their place in the list.
        var lost = Enumerable.Range(0, chunks.Grounds.Count).Select(ground => $"Ground {ground}").Except(met).ToList();
        Assert.True(lost.Count == 0, $"No run leads to {string.Join(", ", lost)}");
    }

    /// <summary>Players know a room again by what stands beside it. The runs take turns as a player has them, and all else about them is chance.</summary>
    [Theory]
    [MemberData(nameof(AfterTheFirst))]
    public void No_landmark_comes_twice_in_a_run_nor_in_the_same_room_of_the_next_one(int dungeon)
    {
        Begin(new Outing(dungeon));
        var (chunks, map) = (RunMap.Environments.Environments.Find(place => place.Type == Place)!.Chunks, Get<MapLayoutModule>());
        // Rooms that do not exist count as 0 and are dropped with those whose main chunk is 0.
        // Distinct keeps rooms that share a main chunk from being taken for a repeated landmark.
        var rooms = Enumerable.Range(1, 22).Select(room => map.GetRoomData(100 * dungeon + room)?.MainChunk ?? 0).Where(room => room > 0).Distinct().ToList();
        List<string> before = [];
        HashSet<string> first = [];
        for (var run = 0; run < 400; run++)
        {
            // The two lowest bits hold run % 4 and the higher ones come from the product, so the
            // turns follow one another while the rest jumps about. Run 5 gives 523645, which
            // leaves 1 when divided by 4.
            var grounds = chunks.GetMainChunks((run * 104729 & -4) | (run % 4));
            var landmarks = rooms.ConvertAll(room => ((PlannedTemplate)grounds[room].Chunk.Asset!).Design.Plan.Landmarks[0].Figure().Name);
            Assert.Distinct(landmarks);
            // Zip pairs the same room of two runs in a row. In the first run there is nothing to
            // pair with, so the check passes.
            Assert.DoesNotContain(landmarks.Zip(before), room => room.First == room.Second);
            first.Add(landmarks[0]);
            before = landmarks;
        }

        // The first room has to vary over the 400 runs: fewer than three landmarks there would
        // make beginnings look alike.
        Assert.InRange(first.Count, 3, 8);
    }

    /// <summary>A lake, a village, the inside of a tree: in the wood each is met once, and the next run begins elsewhere.</summary>
    [Fact]
    public void No_run_through_the_wood_shows_a_kind_of_place_twice_nor_begins_like_the_one_before_it()
    {
        var chunks = CampaignPlaces.All.Find(place => place.Type == EnvironmentType.Forest)!.Chunks;
        Palette? before = null;
        Dictionary<string, int> seen = [];
        for (var run = 0; run < 64; run++)
        {
            // Clearing the six lowest bits of the product and putting the run there keeps the runs
            // 0 to 63 in turn: run 3 gives 314176 | 3 = 314179. Skip passes over the main chunks
            // and Take stops at as many grounds as a run meets.
            var plans = chunks.GetMainChunks((run * 104729 & -64) | run).Skip(chunks.MainChunks.Count).Take(chunks.Met)
                .Select(ground => ((PlannedTemplate)ground.Chunk.Asset!).Design.Plan).ToList();
            // A plan without a palette of its own gives null and is counted as a glade below. Two
            // nulls are equal to Distinct, so a run may have one glade at most.
            var places = plans.ConvertAll(plan => plan.Own);
            foreach (var kind in plans.Select(plan => plan.Own is null ? "Glade" : plan.Landmarks[0].Figure().Name))
                seen[kind] = seen.GetValueOrDefault(kind) + 1;
            Assert.Distinct(places);
            // The run may not begin in a glade. This also keeps the next check sound in the first
            // run, when the palette before is still null.
            Assert.NotNull(places[0]);
            Assert.NotSame(before, places[0]);
            before = places[0];
        }

        // each waits now and then: what came in every run would be what players remember of the wood
        Assert.Equal(7, seen.Count);
        Assert.All(seen, kind => Assert.InRange(kind.Value, 48, 56));
    }

    [Fact]
    public void No_challenge_comes_again_before_all_others_were_met()
    {
        Begin(new Outing(2) { Piece = "Hold the lamp" });
        Resume();
        var builder = Get<MapRoomGeneratorModule>();
        // A copy of the current room that is forced to be a challenge, so the builder can be asked
        // for one again and again without walking there.
        var sure = Get<MapDataModule>().CurrentRoom! with { BonusChunk = BonusChunkType.Challenge, MainChunk = MapRoomData.RandomChunk };
        HashSet<string> met = [Challenge()];
        Assert.Contains("Hold the lamp", met);
        for (var room = 0; room < 4; room++)
        {
            // The old room has to go first, because Challenge reads the second chunk of those in
            // the world. The seed stays 1 in each round, so a new challenge cannot be owed to a
            // new seed.
            builder.Clear();
            builder.Run(builder.IE_Generate(sure, doorCount: 2, nextIsBoss: false, seed: 1, GameDifficulty.Easy));
            Wait(0.1f);
            Assert.True(met.Add(Challenge()), $"{Challenge()} again, after only {string.Join(", ", met)}");
        }

        static string Challenge() => World.All<MapChunk>()[1].Object.Name;
    }

    /// <summary>Two runs, since the second one meets some of them in another order.</summary>
    [Theory]
    [MemberData(nameof(AfterTheFirst))]
    public void Each_room_of_a_run_brings_other_creatures_than_the_one_before_it(int dungeon)
    {
        Begin(new Outing(dungeon));
        // Makes four pairs: runs 0 and 1, each on Easy and on Hard. Difficulty matters because
        // Kinds leaves out pack entries that are not meant for it.
        foreach (var (run, difficulty) in Enumerable.Range(0, 2).SelectMany(run => new[] { (run, GameDifficulty.Easy), (run, GameDifficulty.Hard) }))
        {
            var rooms = Fights(dungeon, run).ConvertAll(waves => waves.ConvertAll(wave => Kinds(wave.CreaturePack, difficulty)));
            // A cast is the set of creature IDs in all waves of a fight; how many of each there
            // are is kept in rooms only.
            var casts = rooms.ConvertAll(waves => waves.SelectMany(kinds => kinds.Keys).ToHashSet());
            casts[0].RemoveWhere(kind => rooms[0].Sum(kinds => kinds.GetValueOrDefault(kind)) == 1); // one alone is a foretaste of a later room
            HashSet<int> met = [.. casts[0]];
            var isNewsDue = false;
            for (var room = 1; room < rooms.Count; room++)
            {
                var known = casts[room].Intersect(casts[room - 1]).ToList();
                // At most half of a cast may be known from the fight before: 2 of 4 passes, 3 of 5
                // fails because 6 is more than 5.
                Assert.True(2 * known.Count <= casts[room].Count, $"{string.Join(", ", known)} are in fights {room - 1} and {room} of run {run}");
                Assert.NotEqual(Commonest(rooms[room - 1]), Commonest(rooms[room]));
                // Has to be asked before met takes in this cast, or nobody would ever be new.
                var isNew = casts[room].Except(met).Any();
                // One fight without a new kind is allowed, two in a row are not. If fight 2 brings
                // nobody new, isNewsDue is set and fight 3 must.
                Assert.True(isNew || !isNewsDue, $"Nobody new comes to fights {room - 1} and {room} of run {run}");
                (isNewsDue, met) = (!isNew, [.. met, .. casts[room]]);
            }

            // The half is rounded down: of 7 fights a kind may be in 3, of 9 in 4.
            Assert.All(met, kind => Assert.InRange(casts.Count(cast => cast.Contains(kind)), 1, rooms.Count / 2));
        }

        // Only the first wave decides, since that is what the hero sees on coming in.
        static int Commonest(List<Dictionary<int, int>> waves) => waves[0].MaxBy(kind => kind.Value).Key;
    }

    /// <summary>
    /// It begins softly, and one of its waves asks for more than a shot up a lane: for a way round, to lead them away, or to look behind. The first
    /// room, too, ends with somebody new.
    /// </summary>
    [Theory]
    [MemberData(nameof(AfterTheFirst))]
    public void Each_room_begins_with_two_kinds_at_most_and_no_single_answer_wins_all_its_waves(int dungeon)
    {
        int[] shields = [204, 301, 310], bombs = [207], wings = [105, 205, 305], divers = [209, 307], mirrors = [206, 306], twins = [106];
        // These are creature IDs, the same that Kinds uses as keys, so a pack can be asked
        // directly how many of them it brings.
        HashSet<int> noTargets = [.. shields, .. bombs, .. wings, .. divers, .. mirrors, .. twins];
        Begin(new Outing(dungeon));
        foreach (var (run, difficulty) in Enumerable.Range(0, 4).SelectMany(run => new[] { (run, GameDifficulty.Medium), (run, GameDifficulty.Hard) }))
        {
            var first = Fights(dungeon, run)[0].ConvertAll(wave => Kinds(wave.CreaturePack, difficulty).Keys);
            // Compares the last wave of the first fight with its first wave: at least one kind has
            // to be in the last one alone.
            Assert.NotEmpty(first[^1].Except(first[0]));
            foreach (var waves in Fights(dungeon, run))
            {
                var kinds = waves.ConvertAll(wave => Kinds(wave.CreaturePack, difficulty));
                var packs = string.Join(", ", waves.Select(wave => wave.CreaturePack));
                Assert.True(kinds[0].Count <= 2, $"{packs}: the first has more kinds on {difficulty}");
                // An ambush is enough by itself. Otherwise one single wave needs two or more
                // creatures from the set: one 204 and one 207 make 2 and pass, while one in each
                // of two waves does not.
                Assert.True(waves.Exists(wave => wave.IsAmbush) || kinds.Exists(pack => noTargets.Sum(pack.GetValueOrDefault) > 1),
                    $"{packs}: one answer wins them all on {difficulty}");
            }
        }
    }

    /// <summary>Half of the grounds turn up in one run and half in the next; when their turn comes again, they are mirrored.</summary>
    [Fact]
    public void Four_runs_in_a_row_show_no_room_twice_and_other_signs_over_the_doors()
    {
        const int Fights = 6;
        // Holds references to templates rather than names, so the mirrored face of a ground does
        // not count as the room that was seen before.
        HashSet<AssetRef<Template>> seen = [];
        HashSet<string> ways = [];
        for (var run = 0; run < 4; run++)
        {
            Begin(new Outing(Dungeon: 2));
            // Taken before Resume and compared after it, so that a continued run is known to keep
            // both its grounds and its signs.
            var (rooms, signs) = (Grounds(), Signs());
            Assert.True(ways.Add(signs));
            Resume();
            Assert.Equal(signs, Signs());
            Assert.Equal(rooms, Grounds());
            Assert.Equal(Ground, rooms[0].Asset!.Name);
            // Only the first six of the list are checked, which makes 24 different templates over
            // the four runs. Those further back in the list may come again.
            Assert.All(rooms.Take(Fights), room => Assert.True(seen.Add(room), $"Run {run} shows {room.Asset!.Name} again"));
        }

        // Covers the rooms 201 to 216 and joins their bonuses into one text, so two runs differ as
        // soon as one sign does.
        static string Signs() => string.Join(' ', Enumerable.Range(201, 16).Select(room => Get<MapLayoutModule>().GetRoomData(room)!.BonusChunk));

        static List<AssetRef<Template>> Grounds()
        {
            var chunks = RunMap.Environments.Environments.Find(place => place.Type == Place)!.Chunks;
            // Uses the seed of the running adventure, not the number of the loop, and so shows
            // what the hero will really come to.
            return [.. chunks.GetMainChunks(Get<AdventureService>().Data!.Seed).Skip(chunks.MainChunks.Count).Select(ground => ground.Chunk)];
        }
    }

    /// <summary>A run meets fewer grounds than a dungeon has: whatever the last ones have left out comes first.</summary>
    [Theory]
    [InlineData(EnvironmentType.Forest)]
    [InlineData(EnvironmentType.Mine)]
    [InlineData(EnvironmentType.Stronghold)]
    [InlineData(EnvironmentType.Castle)]
    [InlineData(EnvironmentType.Pyramid)]
    public void No_ground_comes_again_before_the_others_had_their_turn(EnvironmentType type)
    {
        var chunks = CampaignPlaces.All.Find(place => place.Type == type)!.Chunks;
        var runs = Enumerable.Range(0, 64).Select(run => chunks.GetMainChunks((run * 104729 & -64) | run).Skip(chunks.MainChunks.Count)
            .Select(ground => ground.Chunk.Asset!.Name).ToList()).ToList();
        // Begins at 2 because each run is compared with the one before it and the one before that.
        for (var run = 2; run < runs.Count; run++)
        {
            var met = runs[run].Take(chunks.Met).ToList();
            Assert.Empty(met.Intersect(runs[run - 1].Take(chunks.Met)));
            // The first half of the list is what a run draws from, and the part behind Met is what
            // it left out. With 16 grounds and 6 met, say, those at index 6 and 7 have to be among
            // the six of the run after next.
            var missed = runs[run - 2].Take(chunks.Grounds.Count / 2).Skip(chunks.Met).Except(met).ToList();
            Assert.True(missed.Count == 0, $"{string.Join(", ", missed)} came neither in run {run - 2} nor in run {run}");
        }

        // The names are the same for both faces, so the face is worked out from the number of the
        // run and added to the name.
        var faces = runs.Index().SelectMany(run => run.Item.Take(chunks.Met).Select(ground => $"{ground}, face {RunTurn.Face([0, 1], run.Index)}"));
        // Over the 64 runs each ground has to be met with both faces; whatever is left over here
        // was missed.
        Assert.Empty(chunks.Grounds.SelectMany((_, ground) => new[] { $"Ground {ground}, face 0", $"Ground {ground}, face 1" }).Except(faces));
    }

    /// <summary>Whoever sets out again is somewhere else, and sees it in the first room.</summary>
    [Theory]
    [InlineData(EnvironmentType.Mine, 3)]
    [InlineData(EnvironmentType.Castle, 4)]
    [InlineData(EnvironmentType.Pyramid, 4)]
    public void Runs_in_a_row_begin_in_other_kinds_of_places(EnvironmentType type, int kinds)
    {
        const int InARow = 5;
        var chunks = CampaignPlaces.All.Find(place => place.Type == type)!.Chunks;
        // The entry right behind the main chunks is the first ground of a run. Its design is kept
        // for its looks and for the messages.
        var firsts = Enumerable.Range(0, 64)
            .Select(run => ((PlannedTemplate)chunks.GetMainChunks((run * 104729 & -64) | run)[chunks.MainChunks.Count].Chunk.Asset!).Design).ToList();
        // A window of five runs moves along the 64, which gives 60 windows. Two neighbours must
        // differ in their first look, and the window as a whole must have at least as many kinds
        // as the case asks for.
        for (var run = 0; run + InARow <= firsts.Count; run++)
        {
            var row = firsts.GetRange(run, InARow);
            var places = string.Join(", ", row.Select(ground => $"{ground.Name} ({ground.Plan.Course})"));
            Assert.True(row[0].Looks[0] != row[1].Looks[0], $"Runs {run} and {run + 1} begin in the same kind of place: {places}");
            Assert.True(row.DistinctBy(ground => ground.Looks[0]).Count() >= kinds, $"From run {run} on they begin in too few kinds of places: {places}");
        }
    }

    /// <summary>In each run one comes in from a side, goes round something, has to go back before he gets on, and walks on past the picture.</summary>
    [Fact]
    public void No_two_rooms_in_a_row_are_the_same_walk()
    {
        const int Fights = 6;
        Begin(new Outing(Dungeon: 2));
        foreach (var place in CampaignPlaces.All)
            for (var run = 0; run < 40; run++)
            {
                var courses = place.Chunks.GetMainChunks(run).Skip(place.Chunks.MainChunks.Count).Take(Fights)
                    .Select(ground => ((PlannedTemplate)ground.Chunk.Asset!).Design.Plan.Course).ToList();
                // Zipping the list with itself shifted by one pairs the neighbours: six rooms give
                // five pairs.
                Assert.False(courses.Zip(courses.Skip(1)).Any(pair => pair.First == pair.Second), $"{place.Type}, run {run}: {string.Join(", ", courses)}");
                Assert.True(courses.Distinct().Count() >= 4, $"{place.Type}, run {run}: {string.Join(", ", courses)}");
            }
    }

    /// <summary>Two players, or one who begins again, need not meet the same rooms. Only the road on which everybody learns is always the same.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 4)]
    public void With_which_rooms_a_new_player_begins_is_chance(int dungeon, int beginnings)
    {
        HashSet<int> first = [];
        for (var seed = 0; seed < 40; seed++)
        {
            GuaranteedRandom.Init(null);
            // Take gets the same arguments four times and still has to lead to four different
            // faces, so it must remember the turns it has given.
            var turns = Enumerable.Range(0, 4).Select(_ => RunTurn.Face([0, 1, 2, 3], RunTurn.Take(seed, dungeon))).ToList();
            Assert.Distinct(turns);
            first.Add(turns[0]);
        }

        // In dungeon 1 the 40 seeds have to agree on one beginning; in dungeon 3 each of the four
        // faces has to come first for some seed.
        Assert.Equal(beginnings, first.Count);
    }

    /// <summary>The waves of a run's fights, in the order of its rooms.</summary>
    private static List<List<Wave>> Fights(int dungeon, int run)
    {
        var (chunks, map) = (RunMap.Environments.Environments.Find(place => place.Type == Place)!.Chunks, Get<MapLayoutModule>());
        // Only the grounds follow the run that is asked for. The rooms come from the layout of the
        // outing that has begun.
        var grounds = chunks.GetMainChunks(run);
        // Rooms with the same main chunk count as one fight, and the creature level stands for the
        // order in which the hero comes to them.
        var rooms = Enumerable.Range(1, 22).Select(room => map.GetRoomData(100 * dungeon + room)).OfType<MapRoomData>()
            .Where(room => room.MainChunk > 0).DistinctBy(room => room.MainChunk).OrderBy(room => room.CreatureLevel).ToList();
        Assert.InRange(rooms.Count, 7, 9);
        return rooms.ConvertAll(room => WavesOf(((PlannedTemplate)grounds[room.MainChunk].Chunk.Asset!).Design, room.Spawners));

        // The room names the group of spawners it uses, and the ground is searched for the thing
        // of that name. First throws if there is none, so a wrong name does not pass as a fight
        // without waves.
        static List<Wave> WavesOf(PlannedChunk ground, string group) =>
            ground.Things(ground).First(thing => thing.Name == group).Get<WaveEnemySpawner>()!.waves;
    }

    /// <summary>How many of each creature a pack brings.</summary>
    private static Dictionary<int, int> Kinds(int pack, GameDifficulty difficulty) => Get<GameDesignDatabase>().CreaturePacks[pack].Entries
        .Where(entry => entry.DifficultyMin <= difficulty && difficulty <= entry.DifficultyMax)
        .GroupBy(entry => entry.Creature.ID).ToDictionary(kind => kind.Key, kind => kind.Sum(entry => entry.Count));

    /// <summary>
    /// Goes by the name alone and minds upper and lower case.
    /// </summary>
    private static bool IsGround(string piece) => piece.StartsWith("Ground", StringComparison.Ordinal);
}
