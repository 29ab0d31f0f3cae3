/*
 * Checks when waves of creatures come and when a room counts as cleared. A test describes its
 * waves by creature ID and number, hands them to Enter, then fells creatures with Kill and steps
 * the stage's Host. RemainingEnemyCount covers waves still to come, while Creatures holds those
 * already there. xUnit makes a new instance for each test, so the stage and _isCleared are never
 * shared.
 */
using Game.Tests.Characters;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Dungeon;

public sealed class WaveTests : IDisposable
{
    private readonly DungeonStage _stage = new();
    private bool _isCleared;

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_room_is_cleared_a_moment_after_its_last_creature_fell()
    {
        Enter(_stage.Wave(11, 2, duration: 20), _stage.Wave(12, 1));
        // Both waves count as remaining, 2 + 1, but only the first has come.
        Assert.Equal((3, 2), (_stage.Enemies.RemainingEnemyCount, _stage.Creatures.Count));

        // nobody left to fight: the next wave does not wait for its time
        Kill(2);
        _stage.Host.Step(60);
        Assert.Equal(12, Assert.Single(_stage.Creatures).ID);

        Kill(1);
        _stage.Host.Step(74);
        // Together with the next check this pins the delay: not cleared after 74 frames, cleared
        // after 76. A change to the delay or to the length of a frame shows up here.
        Assert.False(_isCleared);
        _stage.Host.Step(2);
        Assert.True(_isCleared);
    }

    [Fact]
    public void A_wave_comes_when_its_time_is_up_and_not_before_if_told_so()
    {
        Enter(_stage.Wave(11, 2, duration: 3), _stage.Wave(12, 1, duration: 3), _stage.Wave(13, 1, keepDelay: true));
        var entered = Clock.Time;
        // Three creatures means that the second wave joined the first while nobody had been
        // killed, so only its time can have called it.
        _stage.Host.Until(() => _stage.Creatures.Count == 3);
        Assert.InRange(Clock.Time - entered, 2, 4.2f);
        Kill(3);
        _stage.Host.Step(100);
        // Everybody is dead, yet the third wave keeps its delay, unlike in the test above. The
        // room must not count as cleared in this gap.
        Assert.Empty(_stage.Creatures);
        _stage.Host.Until(() => _stage.Creatures.Count == 1);
        Assert.False(_isCleared);
    }

    [Fact]
    public void With_the_boss_dead_nobody_else_comes_but_who_is_there_must_be_beaten()
    {
        Enter(_stage.Wave(11, 1, duration: 2, boss: true), _stage.Wave(12, 3), _stage.Wave(13, 5));
        // The boss and the first creature of the second wave are there. Of 9 in all, the other 2
        // of that wave and the 5 of the third are dropped when the boss dies, which leaves 1 to
        // beat.
        _stage.Host.Until(() => _stage.Creatures.Count == 2);
        _stage.Creatures.Find(creature => creature.Boss)!.Strike(99);
        _stage.Host.Step(200);
        Assert.Equal((1, 1, false), (_stage.Creatures.Count, _stage.Enemies.RemainingEnemyCount, _isCleared));
        Kill(1);
        _stage.Host.Step(80);
        Assert.True(_isCleared);
    }

    [Fact]
    public void A_run_goes_on_with_the_wave_it_was_left_at_and_the_next_room_with_its_first()
    {
        Enter(new AdventureData { DungeonID = 1, WaveID = 1 }, _stage.Wave(11, 4), _stage.Wave(12, 2));
        // WaveID counts from 0, so 1 is the second wave, and the 4 creatures of the first no
        // longer count.
        Assert.Equal((2, 12), (_stage.Enemies.RemainingEnemyCount, _stage.Creatures[0].ID));
        Kill(2);
        _stage.Host.Until(() => _isCleared);
        _stage.Leave();
        // The next room gets the same waves from MainChunk and starts from the beginning: 4 + 2
        // remain and ID 11 comes first.
        Assert.Equal((6, 11), (_stage.Enemies.RemainingEnemyCount, _stage.Creatures[0].ID));
    }

    [Fact]
    public void A_room_without_anybody_to_come_opens_all_the_same()
    {
        Enter();
        _stage.Host.Until(() => _isCleared, limit: 1);
    }

    [Theory]
    [InlineData(CreatureQuality.Common, 0, 0)]
    [InlineData(CreatureQuality.Elite, 1, 1)]
    [InlineData(CreatureQuality.Minion, 1, 3)]
    public void Only_the_first_of_a_wave_are_special_and_one_of_them_carries_more(CreatureQuality quality, int least, int most)
    {
        HashSet<int> counts = [];
        for (var seed = 0; seed < 40; seed++)
        {
            var wave = _stage.Wave(11, 5);
            wave.Spawners = [.. Enumerable.Range(0, 5).Select(_ => new EnemySpawner())];
            wave.PrepareSpawnWave(_stage.Data, 1, GameDifficulty.Easy, quality, 0, seed, false);
            // Counts the special spawns at the head of the wave; the next check compares them with
            // all special ones. Two Minions and then three Common give 2 and 2, while Minion,
            // Common, Minion would give 1 and 2 and fail. For Common the count is held at 0, or
            // all five would match.
            var special = wave.PreparedSpawns.TakeWhile(spawn => spawn.CreatureQuality == quality && quality != CreatureQuality.Common).Count();
            Assert.Equal(special, wave.PreparedSpawns.Count(spawn => spawn.CreatureQuality != CreatureQuality.Common));
            Assert.Equal(Math.Min(special, 1), wave.PreparedSpawns.Count(spawn => spawn.CreatureQualityDrop));
            counts.Add(special);
        }

        Assert.Equal((least, most), (counts.Min(), counts.Max()));
    }

    private void Enter(params Wave[] waves) => Enter(null, waves);

    /// <summary>
    /// The waves and handlers must be in place before the stage is entered, since that already
    /// builds the first room. Each prepared room resets _isCleared, so it speaks of the current
    /// room only. A null run starts a new one.
    /// </summary>
    private void Enter(AdventureData? run, params Wave[] waves)
    {
        _stage.MainChunk = () => DungeonStage.Spawner(waves);
        MapEventsModule.OnRoomPrepared += () => _isCleared = false;
        MapEventsModule.OnRoomCleared += () => _isCleared = true;
        _stage.Enter(run);
    }

    private void Kill(int count)
    {
        foreach (var creature in _stage.Creatures.Take(count))
            creature.Strike(99);
    }
}
