using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>Decides who comes in the waves of a room, and who among them is better than common.</summary>
internal sealed class WaveCasting(WaveEnemySpawner room, CreatureFactory? factory, MapDataModule map)
{
    /// <param name="testCreature">Unless it is null, each wave is this one creature.</param>
    public void Decide(GameDesignDatabase gdd, int level, bool survivor, CreatureData? testCreature)
    {
        HashSet<string> deeds = [];
        var difficulty = room.Night?.Manners ?? (GameDifficulty)map.CurrentDifficulty;
        for (var i = 0; i < room.WavesCount; i++)
        {
            var wave = room.GetWave(i)!;
            var followsAtOnce = i > 0 && wave.Delay == 0 && room.GetWave(i - 1)!.Duration == 0;

            // these come while the room is still dark, and would only keep it dark for longer
            var isUnseen = i == room.WaveIndex && room.SpawnOnLevelLoad;
            var warning = followsAtOnce || isUnseen ? 0 : WaveEnemySpawner.Warning;
            var quality = room.AreAllCommon || IsLesson(i) ? CreatureQuality.Common : RollQuality(i);
            level += room.GetLevelIncrementForWave(i);
            wave.PrepareSpawnWave(gdd, level, difficulty, quality, warning, room.Seed + i * 1000, survivor, testCreature);
        }

        if (room.IsLeaderless && testCreature is null)
            Wave.Enrich(Enumerable.Range(0, room.WavesCount).Select(i => room.GetWave(i)!));

        if (room.Night is { HasHost: true })
            BringHost(room.GetWave(room.WavesCount - 1)!, room.GetWave(room.WavesCount - 2));

        // whoever leads the room chooses first
        for (var i = room.WavesCount - 1; i >= 0; i--)
        {
            var wave = room.GetWave(i)!.PreparedSpawns;
            foreach (var elite in wave.FindAll(static spawn => spawn.CreatureQuality == CreatureQuality.Elite))
                Introduce(elite, wave, deeds, isLast: i == room.WavesCount - 1);
            foreach (var spawn in wave)
                factory?.Prepare(spawn.CreatureData, gdd, spawn.CreatureQuality == CreatureQuality.Elite ? spawn.Seed : null);
        }
    }

    /// <summary>The master fights as on Hard, and his company is as strong as those who came before it.</summary>
    private void BringHost(Wave last, Wave? before)
    {
        foreach (var spawn in last.PreparedSpawns)
            if (!spawn.CreatureData.Boss)
                spawn.CreatureLevel = before?.PreparedSpawns[0].CreatureLevel ?? spawn.CreatureLevel;
            else if (spawn.Difficulty < GameDifficulty.Hard)
                spawn.Difficulty = GameDifficulty.Hard;
        if (last.PreparedSpawns.Find(static spawn => spawn.CreatureData.Role != CreatureRole.None) is not { } helper)
            return;
        helper.CreatureQuality = CreatureQuality.Bearer;
        factory?.PrepareRole(helper.CreatureData);
    }

    /// <summary>A run begins with one question at a time: what a kind does is seen before anybody does more than his kind.</summary>
    private bool IsLesson(int wave) => room.Shape == FightShape.Steps && wave < room.WavesCount - 1;

    /// <summary>A fight has one leader, who comes with its last wave. Only a night brings them one after the other.</summary>
    private bool MayBringElite(int wave) => !room.IsLeaderless && (room.Night is not null || wave == room.WavesCount - 1);

    private CreatureQuality RollQuality(int wave)
    {
        if (room.Night is not null && wave < room.WavesCount - 1 && wave >= room.WavesCount - 1 - room.Night.LedAtLast)
            return CreatureQuality.Elite;
        if (map.CurrentRoom is { Boss: true } or { BonusChunk: BonusChunkType.Healing })
            return CreatureQuality.Common;
        if (MayBringElite(wave) && GuaranteedRandom.RollValue("Spanw_Elite", map.EliteSpawnChance))
            return CreatureQuality.Elite;
        if (!GuaranteedRandom.RollValue("Spanw_Minion", map.MinionSpawnChance))
            return CreatureQuality.Common;

        // whoever has a name in a night does not fall to one charged shot
        return room.Night is null ? CreatureQuality.Minion : CreatureQuality.Elite;
    }

    /// <summary>
    /// No two elites of a room do the same, as far as their kind allows it. Where they were seen to do all that one can, another kind of his wave takes his
    /// place that can do something new.
    /// </summary>
    /// <param name="isLast">Once he has fallen nothing hurts the hero, so he does not burst.</param>
    private void Introduce(PreparedSpawn elite, List<PreparedSpawn> wave, HashSet<string> known, bool isLast)
    {
        var deed = NewestDeed(elite, known, isLast);
        if (deed is { Times: > 0 } && room.Night is null
            && wave.Find(other => CanStandInFor(elite, other) && NewestDeed(other, known, isLast) is { Times: 0 }) is { } another)
        {
            (elite.CreatureQuality, another.CreatureQuality) = (another.CreatureQuality, elite.CreatureQuality);
            (elite.CreatureQualityDrop, another.CreatureQualityDrop) = (another.CreatureQualityDrop, elite.CreatureQualityDrop);
            var (place, other) = (wave.IndexOf(elite), wave.IndexOf(another));
            (wave[place], wave[other]) = (another, elite);
            (elite, deed) = (another, NewestDeed(another, known, isLast));
        }

        if (deed is not { } chosen)
            return;
        elite.Seed = chosen.Seed;
        known.Add(chosen.Words);
    }

    /// <summary>He is about as hard to beat.</summary>
    private static bool CanStandInFor(PreparedSpawn elite, PreparedSpawn other)
    {
        const float least = 0.7f;
        return other is { CreatureQuality: CreatureQuality.Common, Spawner.StayOnPosition: false } && Health(other) >= least * Health(elite);

        static float Health(PreparedSpawn one) => one.CreatureData.GetLevelData(one.CreatureLevel).HealthMax;
    }

    /// <summary>
    /// What this run and the last one have seen least often, and what no leader has done yet or has not done for longest; null where his kind can do nothing
    /// else than others of the room. No captain blows a horn beside what his fight brings anyway, nor does anybody once it was heard in the run. Whoever has
    /// lost his guard has no mirror behind it, nor has anybody where charged shots are still learnt.
    /// </summary>
    private (int Seed, string Words, float Times)? NewestDeed(PreparedSpawn elite, HashSet<string> known, bool isLast)
    {
        const int tries = 7;
        var here = map.CurrentRoomIndex;
        var isHornOver = room.BeginsWithLeader || LeaderDeeds.IsHornHeard(here);
        var hasNoMirror = room.Shape == FightShape.Captain || map is { IsTeaching: true, CurrentDungeon.ID: DungeonService.FirstDungeonID };
        (int Seed, string Words, float Times)[] all =
        [
            .. from seed in Enumerable.Range(0, tries).Select(i => unchecked(elite.Seed + i))
            let deed = factory?.DeedOf(elite.CreatureData, seed)
            where deed is not null && !(isLast && deed is LastBurst) && !(isHornOver && deed is CallForHelp) && !(hasNoMirror && deed is ShotsTurnedBack)
                && !known.Contains(deed.Words)
            select (seed, deed.Words, LeaderDeeds.TimesMet(deed.Words, here)),
        ];
        return all.Length == 0 ? null : all.MinBy(choice =>
            (!LeaderDeeds.IsOf(here, choice.Words), LeaderDeeds.WasMetIn(here - 1, choice.Words), choice.Times, LeaderDeeds.LastMet(choice.Words)));
    }
}
