using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Quests;

namespace Quendal.Sheets;

/// <summary>Packs of creatures beside the grounds that they come to.</summary>
internal static class PlaceRules
{
    private const string Blade = "the blade";

    public static void Test(DataCheck check, GameDesignDatabase data)
    {
        foreach (var place in RunMap.Environments.Environments)
            TestSpace(check, data, place);
        TestHomes(check, data);
        TestRise(check, data);
        TestVariety(check, data);
        TestCaptains(check, data);
        TestCompany(check, data);
        TestDemands(check, data);
        TestNews(check, data);
        TestRhythm(check, data);
        TestQuarry(check, data);
    }

    /// <summary>A creature that finds no place on a ground stays away, which nobody would notice in play.</summary>
    private static void TestSpace(DataCheck check, GameDesignDatabase data, DungeonEnvironmentData place)
    {
        foreach (var (ground, spawners) in Grounds(Rooms(place.Chunks).Concat(Challenges(place.Chunks))))
            foreach (var (pack, missing) in spawners.SelectMany(Waves).DistinctBy(wave => wave.CreaturePack)
                .Select(wave => (wave.CreaturePack, CountMissing(data, wave))))
                if (missing > 0)
                    check.Fail("CreaturePack", $"{missing} of pack {pack} find no place on \"{ground}\" ({place.Type}); each m of a plan is three");
    }

    /// <summary>Each dungeon is known by who lives there: whoever opens rooms in one opens none in another, and comes there alone if at all.</summary>
    private static void TestHomes(DataCheck check, GameDesignDatabase data)
    {
        var packs = ((DungeonEnvironmentData[])[OldGate.Environment, .. CampaignPlaces.All])
            .SelectMany(place => Grounds(Rooms(place.Chunks)).SelectMany(ground => ground.Spawners).SelectMany(Waves, (spawner, wave) => (spawner, wave))
                .Select(found => (place.Type, found.wave.CreaturePack, IsFirst: found.wave == Waves(found.spawner).First())))
            .Distinct().ToList();
        var homes = packs.Where(pack => pack.IsFirst).SelectMany(pack => Kinds(pack.CreaturePack).Select(kind => (kind.Key, pack.Type))).Distinct()
            .ToLookup(home => home.Key, home => home.Type);
        foreach (var home in homes.Where(home => home.Count() > 1))
            check.Fail("CreaturePack", $"creature {home.Key} opens rooms in {string.Join(" and ", home)}: each dungeon begins with its own");
        foreach (var (place, pack, _) in packs)
            foreach (var kind in Kinds(pack).Where(kind => homes.Contains(kind.Key) && !homes[kind.Key].Contains(place) && kind.Sum(entry => entry.Count) > 1))
                check.Fail("CreaturePack", $"pack {pack} brings several of {kind.Key} to {place}, where they are guests");

        IEnumerable<IGrouping<int, CreaturePackEntryData>> Kinds(int pack) => data.CreaturePacks[pack].Entries.GroupBy(entry => entry.Creature.ID);
    }

    /// <summary>A room ends on its hardest fight: no wave has more health than the last one.</summary>
    private static void TestRise(DataCheck check, GameDesignDatabase data)
    {
        const int Level = 30;
        var fights = ((DungeonEnvironmentData[])[OldGate.Environment, SnowRoad.Environment, .. CampaignPlaces.All])
            .SelectMany(place => Grounds(Rooms(place.Chunks))).SelectMany(ground => ground.Spawners)
            .Where(spawner => spawner.waves.Exists(wave => wave.CreaturePack != spawner.waves[0].CreaturePack) && spawner.ShowWavesGUI)
            .DistinctBy(spawner => string.Join(' ', Waves(spawner).Select(wave => wave.CreaturePack)));
        foreach (var fight in fights)
            foreach (var difficulty in (GameDifficulty[])[GameDifficulty.Easy, GameDifficulty.Medium, GameDifficulty.Hard])
            {
                var health = fight.waves.ConvertAll(wave => Health(wave.CreaturePack, difficulty));
                if (health[^1] < health.Max())
                    check.Fail("CreaturePack", $"pack {fight.waves[^1].CreaturePack} ends a room on {difficulty}, but one before it has more health");
            }

        float Health(int pack, GameDifficulty difficulty) => data.CreaturePacks[pack].Entries
            .Where(entry => entry.DifficultyMin <= difficulty && difficulty <= entry.DifficultyMax)
            .Sum(entry => entry.Count * RunContent.HealthOf(entry.Creature.GetLevelData(Level)));
    }

    /// <summary>Nobody wants to fight the same kind in each wave. One alone among others is no more than a guest.</summary>
    private static void TestVariety(DataCheck check, GameDesignDatabase data)
    {
        const int Most = 4;
        foreach (var (place, half) in CampaignPlaces.Fights.Keys.SelectMany(place => new[] { (place, 0), (place, 1) }))
            foreach (var difficulty in (GameDifficulty[])[GameDifficulty.Easy, GameDifficulty.Medium, GameDifficulty.Hard])
            {
                var run = CampaignPlaces.Run(place, half);
                foreach (var (one, next) in run.Zip(run.Skip(1)))
                    foreach (var kind in one.Concat(next).SelectMany(pack => Kinds(pack, difficulty)).CountBy(kind => kind).Where(kind => kind.Value > Most))
                        check.Fail("CreaturePack", $"creature {kind.Key} comes in {kind.Value} waves of {string.Join(", ", one.Concat(next))} on {difficulty}");
            }

        IEnumerable<int> Kinds(int pack, GameDifficulty difficulty) => data.CreaturePacks[pack].Entries
            .Where(entry => entry.DifficultyMin <= difficulty && difficulty <= entry.DifficultyMax)
            .GroupBy(entry => entry.Creature.ID).Where(kind => kind.Sum(entry => entry.Count) > 1).Select(kind => kind.Key);
    }

    /// <summary>Whoever was the captain of a run does not wait in the next one.</summary>
    private static void TestCaptains(DataCheck check, GameDesignDatabase data)
    {
        foreach (var place in CampaignPlaces.Fights.Keys)
            if (FirstCaptain(place, run: 0) is var captain && captain == FirstCaptain(place, run: 1))
                check.Fail("CreaturePack", $"creature {captain} is the first captain in all runs of place {place}");

        int FirstCaptain(int place, int run)
        {
            var fights = CampaignPlaces.Run(place, RunTurn.Half(run));
            var led = fights.Index().First(fight => FightOrder.Of(fight.Index, fights.Count - 1, run) == FightShape.Captain).Item;
            return data.CreaturePacks[led[^1]].Entries[0].Creature.ID;
        }
    }

    /// <summary>
    /// In whatever shape a fight comes, each part of it is a small scene: some need others, and after the first no kind is more than half. Only a run's first
    /// fight may show one kind after the other, and then both together; and in a feud each kind keeps to its own.
    /// </summary>
    private static void TestCompany(DataCheck check, GameDesignDatabase data)
    {
        const int MostOfOne = 5;
        foreach (var fight in Fights(CampaignPlaces.All))
            foreach (var difficulty in (GameDifficulty[])[GameDifficulty.Easy, GameDifficulty.Medium, GameDifficulty.Hard])
                foreach (var shape in IsFirst(fight) ? [FightShape.Steps] : Enum.GetValues<FightShape>().Where(static shape => shape != FightShape.Feud))
                    foreach (var (i, part) in Parts(data, fight, difficulty, shape).Index().Skip(IsFirst(fight) ? 2 : 0))
                    {
                        var most = part.CountBy(spawn => spawn.CreatureData.ID).MaxBy(kind => kind.Value);
                        if (most.Value > Math.Min(MostOfOne, i == 0 ? part.Count - 1 : (part.Count + 1) / 2))
                            check.Fail("CreaturePack", $"{most.Value} of {part.Count} in part {i} of {fight.waves[0].CreaturePack} are {most.Key} "
                                + $"({shape}, {difficulty})");
                    }

        static bool IsFirst(WaveEnemySpawner fight) => fight.waves[0].CreaturePack / 10 % 10 == 0;
    }

    /// <summary>In the last two dungeons there is enough to look at besides: of those who make a demand of the hero no two come together.</summary>
    private static void TestDemands(DataCheck check, GameDesignDatabase data)
    {
        foreach (var fight in Fights(CampaignPlaces.All[^2..]))
            foreach (var difficulty in (GameDifficulty[])[GameDifficulty.Easy, GameDifficulty.Medium, GameDifficulty.Hard])
                foreach (var shape in Enum.GetValues<FightShape>())
                    if (Parts(data, fight, difficulty, shape).Exists(static part => part.Count(static spawn => spawn.CreatureData.MakesDemand) > 1))
                        check.Fail("CreaturePack", $"two who make a demand come together to {fight.waves[0].CreaturePack} ({shape}, {difficulty})");
    }

    private static IEnumerable<WaveEnemySpawner> Fights(IEnumerable<DungeonEnvironmentData> places) =>
        places.SelectMany(place => Grounds(Rooms(place.Chunks))).SelectMany(ground => ground.Spawners)
            .Where(spawner => spawner.ShowWavesGUI).DistinctBy(spawner => spawner.waves[0].CreaturePack);

    /// <summary>Who comes together, or sleeps in one camp.</summary>
    private static List<List<PreparedSpawn>> Parts(GameDesignDatabase data, WaveEnemySpawner fight, GameDifficulty difficulty, FightShape shape)
    {
        var waves = fight.waves.ConvertAll(wave => wave.Copy());
        waves.ForEach(wave => wave.PrepareSpawnWave(data, level: 1, difficulty, CreatureQuality.Common, spawnWarningTime: 0, seed: 1, false));
        return
        [
            .. FightShapes.Arrange(shape, waves, warning: 0, keepsWatch: false)
                .SelectMany(wave => wave.PreparedSpawns.GroupBy(spawn => spawn.Camp))
                .Where(part => part.Key is not null || shape is not (FightShape.Host or FightShape.Muster))
                .Select(part => part.ToList()).Where(part => part.Count > 2),
        ];
    }

    /// <summary>
    /// Each wave of a fight brings somebody whom those before it had not; only the leader before a boss may be all that is new. Five of one only come where
    /// that is their way to fight.
    /// </summary>
    private static void TestNews(DataCheck check, GameDesignDatabase data)
    {
        const int Many = 5;
        foreach (var fight in CampaignPlaces.Fights.Keys.SelectMany(place => CampaignPlaces.Run(place, 0).Concat(CampaignPlaces.Run(place, 1)))
            .DistinctBy(static packs => packs[0]))
            foreach (var difficulty in (GameDifficulty[])[GameDifficulty.Easy, GameDifficulty.Medium, GameDifficulty.Hard])
            {
                var waves = fight.Select(pack => data.CreaturePacks[pack].Entries
                    .Where(entry => entry.DifficultyMin <= difficulty && difficulty <= entry.DifficultyMax).ToLookup(entry => entry.Creature)).ToList();
                var kinds = waves.ConvertAll(static wave => wave.Select(static kind => kind.Key.ID).ToHashSet());
                if (kinds[1].IsSubsetOf(kinds[0]) || kinds[2].IsSubsetOf(fight[0] / 10 % 10 == CampaignPlaces.Last ? kinds[0] : kinds[0].Union(kinds[1])))
                    check.Fail("CreaturePack", $"a wave of {fight[0]} brings nobody new on {difficulty}");
                foreach (var kind in waves.SelectMany(static wave => wave))
                    if (kind.Key.Formation == Formation.None && kind.Sum(static entry => entry.Count) >= Many)
                        check.Fail("CreaturePack", $"{Many} or more of {kind.Key.ID} come at once to {fight[0]} on {difficulty}");
            }
    }

    /// <summary>
    /// Three shots and a charged one are not to win one room after the other: most of those who come to a fight ask something else of the hero than most of
    /// those before them did, and in each dungeon some have to be met by the blade.
    /// </summary>
    private static void TestRhythm(DataCheck check, GameDesignDatabase data)
    {
        foreach (var (place, half) in CampaignPlaces.Fights.Keys.SelectMany(place => new[] { (place, 0), (place, 1) }))
            foreach (var difficulty in (GameDifficulty[])[GameDifficulty.Medium, GameDifficulty.Hard])
            {
                var fights = CampaignPlaces.Run(place, half).ConvertAll(packs => (First: packs[0], Asks: packs
                    .SelectMany(pack => data.CreaturePacks[pack].Entries).Where(entry => entry.DifficultyMin <= difficulty && difficulty <= entry.DifficultyMax)
                    .GroupBy(entry => Answer(entry.Creature)).MaxBy(kinds => kinds.Sum(entry => entry.Count))!.Key));
                foreach (var (one, next) in fights.Zip(fights.Skip(1)).Where(pair => pair.First.Asks == pair.Second.Asks))
                    check.Fail("CreaturePack", $"{one.First} and {next.First} follow each other on {difficulty}, and most ask for {one.Asks} in both");
                if (!fights.Exists(fight => fight.Asks == Blade))
                    check.Fail("CreaturePack", $"nobody in place {place} has to be met by the blade on {difficulty}");
            }
    }

    /// <summary>What helps against that kind.</summary>
    private static string Answer(CreatureData kind) => kind switch
    {
        { Braces: true } => Blade,
        { Rebuffs: true } => "a shot",
        { Shield: true } => "a way round him",
        { MakesDemand: true } => "his own answer",
        { Flying: true } => "patience",
        { KeepsAway: true } => "a way to him",
        _ when kind.Levels[0].BreakupCreature is not null => "a second blow",
        _ when kind.Abilities.Exists(static known => known is not null) => "a step aside",
        _ => "any blow",
    };

    /// <summary>Whoever is sent to a dungeon for a creature meets it there.</summary>
    private static void TestQuarry(DataCheck check, GameDesignDatabase data)
    {
        const int Forest = 2;
        foreach (var (i, place) in CampaignPlaces.All.Index())
        {
            var guests = Grounds(Rooms(place.Chunks)).SelectMany(ground => ground.Spawners).SelectMany(Waves)
                .SelectMany(wave => data.CreaturePacks[wave.CreaturePack].Entries).ToLookup(entry => entry.Creature.ID);
            var hunts = data.Dungeons[Forest + i].DungeonQuests!.Where(quest => quest.ConditionType == typeof(KillCreatureWithIDQuestConditionHandler));
            foreach (var quest in hunts)
                if (!guests[quest.RequestedID].Any(entry => entry.DifficultyMin <= quest.Difficulty && quest.Difficulty <= entry.DifficultyMax))
                    check.Fail("DungeonQuests", $"quest {quest.ID} asks for creature {quest.RequestedID}, who does not live in {place.Type}");
        }
    }

    private static IEnumerable<AssetRef<Template>> Rooms(EnvironmentChunks pieces) => pieces.MainChunks.Concat(pieces.Grounds).SelectMany(faces => faces);

    private static IEnumerable<AssetRef<Template>> Challenges(EnvironmentChunks pieces) =>
        pieces.ChallengeCustomChunks.Concat(pieces.ChallengeChunks.Values.SelectMany(chunks => chunks).Select(chunk => chunk.Chunk));

    /// <summary>The mirror image of a ground has as many places.</summary>
    private static IEnumerable<(string Name, List<WaveEnemySpawner> Spawners)> Grounds(IEnumerable<AssetRef<Template>> pieces) =>
        pieces.Select(piece => piece.Asset).OfType<PlannedTemplate>().Select(template => template.Design).DistinctBy(ground => ground.Name)
            .Select(ground => (ground.Name, ground.Things(ground).SelectMany(thing => thing.GetBelow<WaveEnemySpawner>()).ToList()));

    private static IEnumerable<Wave> Waves(WaveEnemySpawner spawner) =>
        spawner is ChallengeWaveEnemySpawner challenge ? [.. challenge.waves, .. challenge.uncommonWaves] : spawner.waves;

    /// <summary>On the difficulty that lacks most.</summary>
    private static int CountMissing(GameDesignDatabase data, Wave wave) => Enum.GetValues<GameDifficulty>().Max(difficulty =>
    {
        var places = new SpawnPlaces(wave.Spawners);
        return data.CreaturePacks[wave.CreaturePack].Entries.Where(entry => entry.DifficultyMin <= difficulty && difficulty <= entry.DifficultyMax)
            .SelectMany(entry => Enumerable.Repeat(entry.Creature, entry.Count)).Count(creature => places.Next(creature) is null);
    });
}
