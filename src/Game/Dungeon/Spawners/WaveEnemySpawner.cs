using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>
/// The waves of a room. All creatures are decided on when the room begins; then wave follows wave, by the clock or as soon as nobody is left to fight.
/// </summary>
internal partial class WaveEnemySpawner : Component
{
    /// <summary>Seconds for which a place shows that somebody is about to appear there.</summary>
    public const float Warning = 1;

    /// <summary>Seconds from the first sign of a wave until it is upon the hero.</summary>
    private const float UntilTheyStrike = 2.5f;

    /// <summary>On Easy the next come later and fewer at a time than on Medium, and on Hard sooner and more.</summary>
    private const float PressOnEasy = 0.9f, PressOnHard = 1.5f;

    /// <summary>On Easy waves wait so many times as long for who stands still: he may still be looking about.</summary>
    private const float PatienceOnEasy = 3;

    /// <summary>The next wave is put off for so many seconds at most, whatever the last one does.</summary>
    private const float MostTime = 12;

    internal List<Wave> waves = [];

    /// <summary>Each wave begins with a checkpoint.</summary>
    internal bool _saveBetweenWaveSpawns;

    [Inject] internal DungeonService? _dungeonService;
    [Inject] internal AdventureService? _adventureService;
    [Inject] internal CreatureFactory? _creatureFactory;
    [Inject] internal MapEnemiesModule? _mapEnemiesModule;
    [Inject] internal PlayerCharacter? _hero;
    [Inject] internal SurvivorModule? _altar;

    private List<Wave> _generatedWaves = [];
    private int _currentWaveIndex;

    /// <summary>How many creatures are still to come, and how many the last wave had.</summary>
    private int _expected, _lastCount;

    /// <summary>When the first of the last wave were there.</summary>
    private float _cameAt;

    private float _press = 1;

    private readonly WavePace _pace = new();

    /// <summary>When the time of the wave that came last is up.</summary>
    private float _due;

    private float _heldUntil;
    private Routine? _spawningRoutine;
    private Standstill _standstill;

    /// <summary>Raised when a wave begins to appear, with its number.</summary>
    public event Action<int>? OnWaveSpawned;

    public int Seed { get; set; }

    public bool ShowWavesGUI { get; init; }

    /// <summary>Whether the countdown between waves is hidden.</summary>
    public bool HidenWavesCountdown { get; init; }

    /// <summary>How many levels stronger a wave is than the one before it, from the first wave at 0 to the last at 1.</summary>
    public Curve? WavesLevelIncrement { get; init; }

    public float LevelIncrementMultiplier { get; init; } = 1;

    public WaveLimits Limits { get; init; } = new();

    public FightShape Shape { get; set; }

    /// <summary>Those who live here have heard of the hero.</summary>
    public bool KeepsWatch { get; set; }

    /// <summary>One of them helps the others from the far half of the room.</summary>
    public bool HasPost { get; set; }

    /// <summary>The player reads which wave it is: he has to live through all of them.</summary>
    public bool IsCounted => ShowWavesGUI && WavesCount > 1 && !BeginsWithLeader;

    /// <summary>No elite comes, neither a planned one nor one by chance.</summary>
    public bool IsLeaderless => Shape != FightShape.Rising && !waves.Exists(static wave => wave.LedFrom is not null);

    public bool BeginsWithLeader => Shape is FightShape.Captain or FightShape.Muster or FightShape.Chase;

    /// <summary>The fight ends with a captain who is there from the beginning.</summary>
    public bool HasCaptain => IsOrdinary && BeginsWithLeader && LeaderOf(LedWave) is not null;

    /// <summary>The fight ends with a leader who comes after all others.</summary>
    public bool IsLeaderLast => IsOrdinary && !BeginsWithLeader && LeaderOf(LedWave) is not null;

    /// <summary>He runs, and calls others until he is caught.</summary>
    public bool HasRunaway => HasCaptain && Shape == FightShape.Chase;

    /// <summary>Nobody among them is better than common: whoever learns to fight has enough to look at.</summary>
    public bool AreAllCommon { get; init; }

    /// <summary>Null for ordinary rooms.</summary>
    public NightRhythm? Night { get; init; }

    /// <summary>What altars and potions heal now, as a share of what they do elsewhere.</summary>
    public float Healing => Now(Night?.Healing);

    /// <summary>The same for kills. A full wave gives no more than a small one, or the fullest would be the safest.</summary>
    public float HealingByKills => Night is null ? 1 : Healing * Math.Min(1, Night.HealingKills / Math.Max(1, _lastCount));

    /// <summary>How much of his health the hero can lose at once, as a share of what it is elsewhere.</summary>
    public float Bite => Now(Night?.Bite);

    /// <summary>Between two waves that leave the hero time for something else.</summary>
    public bool IsResting => Night is not null && WavesBegun > 0 && IsQuiet;

    /// <summary>Nobody is left, and nobody of the last wave is still on his way.</summary>
    public bool IsQuiet => !IsArriving && Standing <= 0;

    /// <summary>While true, the countdown stands still. So it does for a hero who has fallen and may get up.</summary>
    public bool IsHeld { get => field || Clock.Time < _heldUntil || MapEventsModule.IsRoomPrepared && _hero.OrNull() is { IsAlive: false }; set; }

    /// <summary>The next wave waits until nobody is left, however long that takes. So it does for an altar that was earned.</summary>
    public bool AwaitsQuiet => (!IsTimed(WavesBegun) || AwaitsAltar) && !IsResting;

    /// <summary>The last wave has not come whole yet, and until then there is no clock for the next.</summary>
    public bool IsArriving => _spawningRoutine is { IsRunning: true } && GetWave(WavesBegun - 1) is { Spawned: false };

    /// <summary>Seconds until the next wave.</summary>
    public float NextWaveCountdown { get; private set; }

    /// <summary>What the countdown began with; 0 while the first of a wave appear.</summary>
    public float NextWaveDelay { get; private set; }

    /// <summary>The next wave of a night comes before its time, since the last one is nearly beaten.</summary>
    public bool IsEarly { get; private set; }

    /// <summary>The wave that comes next.</summary>
    public int WaveIndex => _currentWaveIndex;

    public int WavesCount => _generatedWaves.Count;

    /// <summary>The waves that have come, the one that is just appearing included.</summary>
    public int WavesBegun { get; private set; }

    /// <summary>A boss is among those who came last.</summary>
    public bool IsMastersWave => GetWave(WavesBegun - 1)?.PreparedSpawns.Exists(static spawn => spawn.CreatureData.Boss) == true;

    /// <summary>When the first wave came; null for whoever has continued a run at a later one.</summary>
    public float? BeganAt { get; private set; }

    /// <summary>The creatures in the room that must be beaten, those that are just appearing and the fragments of others included.</summary>
    public int Standing => (_mapEnemiesModule?.RemainingEnemyCount ?? 0) - _expected;

    /// <summary>Where they appear.</summary>
    public ArrivalPlaces Places => field ??= new(_hero);

    private bool AwaitsAltar => _altar is { Waits.Value: true };

    private float Press => Night is null ? _press : Now(Night.Press);

    /// <summary>The one whose elite ends the fight.</summary>
    private Wave? LedWave => BeginsWithLeader ? GetWave(0) : Shape == FightShape.Rising ? GetWave(WavesCount - 1) : null;

    /// <summary>Neither a night nor a challenge, nor a boss and who comes to his help.</summary>
    private bool IsOrdinary => Night is null && SpawnOnLevelLoad && ShowWavesGUI;

    private bool MayLeaveSome => Limits.ShareLeft > 0 && _lastCount > 2 && IsTimed(_currentWaveIndex);

    /// <summary>
    /// The next ones are announced while the last of these still stand, so that the room is not empty until they are there; but of a large wave no more than
    /// half of those who may stand there, and before the last wave, which needs room for all of it, only one.
    /// </summary>
    private bool IsNearlyBeaten => Standing <= (!MayLeaveSome ? 0 : IsLastNext ? 1
        : Math.Clamp(_lastCount * Limits.ShareLeft * Press, 1, Limits.MostAtOnce / 2)) || IsFallingFast;

    private bool IsLastNext => IsOrdinary && _currentWaveIndex == WavesCount - 1;

    /// <summary>The last of them will fall by the time the next have reached the hero. So whoever is quick has no rest, and others have theirs.</summary>
    private bool IsFallingFast => IsOrdinary && MayLeaveSome && !IsArriving && _pace.Rest(_lastCount, Clock.Time - _cameAt) < UntilTheyStrike;

    private int Together => (int)MathF.Ceiling(Math.Min(Limits.MostTogether, Limits.MostAtOnce) * Press);

    /// <summary>The first of the smallest creatures that come here.</summary>
    public PreparedSpawn? Weakest => _generatedWaves.SelectMany(wave => wave.PreparedSpawns).MinBy(spawn => spawn.CreatureData.Levels[0].HealthMax);

    /// <summary>Whoever comes before it is quiet again, each kind once.</summary>
    public IEnumerable<CreatureData> Coming => _generatedWaves.Skip(WavesBegun).TakeWhile((_, i) => i == 0 || IsTimed(WavesBegun + i))
        .SelectMany(wave => wave.PreparedSpawns).Select(spawn => spawn.CreatureData).Distinct();

    /// <summary>False for spawners that a room activity starts.</summary>
    public virtual bool SpawnOnLevelLoad => true;

    public Wave? GetWave(int index) => _generatedWaves.ElementAtOrDefault(index);

    /// <summary>Where a treasure goblin may come out.</summary>
    public EnemySpawner? GetGloblinSpawner() =>
        GetWave(0) is { Spawners: { Count: > 0 } spawners } ? spawners[Dice.Rules.Int(0, spawners.Count)] : null;

    public int GetLevelIncrementForWave(int index) =>
        WavesCount == 0 ? 0 : (int)MathF.Round((WavesLevelIncrement?.At((float)index / WavesCount) ?? 0) * LevelIncrementMultiplier);

    /// <summary>
    /// Decides on all creatures and returns how many will come. Waves before the one that a continued run begins with are drawn too, or later ones would come
    /// out differently.
    /// </summary>
    /// <param name="testCreature">Unless it is null, each wave is this one creature.</param>
    public int PrepareSpawning(GameDesignDatabase gdd, MapDataModule map, int level, bool survivor, CreatureData? testCreature = null)
    {
        _currentWaveIndex = map.StartFromWaveID;
        _generatedWaves = GenerateWaves();
        _press = (GameDifficulty)map.CurrentDifficulty switch { GameDifficulty.Easy => PressOnEasy, GameDifficulty.Medium => 1, _ => PressOnHard };
        new WaveCasting(this, _creatureFactory, map).Decide(gdd, level, survivor, testCreature);
        if (testCreature is null)
            _generatedWaves = FightShapes.Arrange(Shape, _generatedWaves, Warning, KeepsWatch);
        if (IsOrdinary && !AreAllCommon && testCreature is null)
        {
            RoleDeal.Deal(_generatedWaves, map, BeginsWithLeader, HasPost);
            foreach (var spawn in _generatedWaves.SelectMany(static wave => wave.PreparedSpawns))
                if (spawn.CreatureQuality == CreatureQuality.Bearer)
                    _creatureFactory?.PrepareRole(spawn.CreatureData);
        }

        // in the first dungeon there is time to look at each of them
        if (IsOrdinary && map.CurrentDungeon.ID > 1)
        {
            (_haste, _newFor, _patience, var elbow) = (GameDifficulty)map.CurrentDifficulty switch
            {
                GameDifficulty.Easy => (0.2f, 0, 0, 25),
                GameDifficulty.Medium => (0.35f, 2, 6, 45),
                _ => (0.8f, 3, 6, 60),
            };
            _leavesAlone = map.FightsBefore == 0 ? 2 : 0;
            _generatedWaves.FindAll(static wave => !wave.ComesInto).ForEach(wave => wave.Spread(elbow));
        }

        WavesBegun = Math.Min(_currentWaveIndex, WavesCount);
        return _expected = _generatedWaves.Skip(_currentWaveIndex).Sum(static wave => wave.PreparedSpawns.Count);
    }

    /// <summary>The first wave comes before the eyes of the player, so it is held until he is ready, and then announced like those after it.</summary>
    public void AwaitPlayer()
    {
        IsHeld = true;
        GetWave(_currentWaveIndex)?.PreparedSpawns.ForEach(static spawn => spawn.SpawnWarningTime = Warning);
    }

    public void HoldFor(float seconds) => _heldUntil = Clock.Time + seconds;

    /// <summary>The routine runs on the holder. The first wave is reported once it is there, or at once when there is none.</summary>
    public void Spawn(Component holder, Action? firstWaveSpawned = null) =>
        _spawningRoutine = holder.Run(SpawningRoutine(firstWaveSpawned));

    /// <summary>Cancels all further spawns and returns how many creatures that leaves out.</summary>
    public int StopSpawning()
    {
        _spawningRoutine?.Stop();
        return _generatedWaves.Skip(_currentWaveIndex).Sum(wave => wave.StopSpawn());
    }

    protected virtual List<Wave> GenerateWaves() => waves.ConvertAll(wave => wave.Copy());

    private IEnumerator SpawningRoutine(Action? firstWaveSpawned)
    {
        while (IsHeld)
            yield return null;
        _due = Clock.Time;
        if (_currentWaveIndex == 0)
            BeganAt = Clock.Time;
        for (; GetWave(_currentWaveIndex) is { } wave; _currentWaveIndex++)
        {
            if (Night is not null)
                yield return Call(Night.Notice);
            else
                yield return Countdown(Math.Min(wave.PreparedSpawns.Count, Together), Math.Max(_due + wave.Delay - Clock.Time, 0), wave);
            if (_saveBetweenWaveSpawns)
                ReachCheckpoint();
            WavesBegun++;
            OnWaveSpawned?.Invoke(_currentWaveIndex);
            yield return Appear(wave, () =>
            {
                _cameAt = Clock.Time;
                _due = Clock.Time + wave.Duration;
                NextWaveCountdown = NextWaveDelay = wave.Duration;
                firstWaveSpawned?.Invoke();
                firstWaveSpawned = null;
            });
            wave.Spawned = true;
            yield return null;
        }

        firstWaveSpawned?.Invoke();
    }

    /// <summary>
    /// Ends when the time is up and the room has a place for so many more. Whoever is quick is not kept waiting. The second half of an ambush keeps its time:
    /// as many of it come as there is room for, and the others follow.
    /// </summary>
    private IEnumerator Countdown(int coming, float seconds, Wave next)
    {
        var comesInto = next.ComesInto;
        (NextWaveCountdown, NextWaveDelay) = (seconds, Math.Max(seconds, NextWaveDelay));
        while (true)
        {
            while (IsHeld)
                yield return null;
            if (!next.KeepDelay && (NoEnemies() || !comesInto && (HeroStands() || IsNearlyBeaten)))
                NextWaveCountdown = 0;
            if (Guard.Count > 0)
                NextWaveCountdown = next.Delay;
            if (NextWaveCountdown <= 0 && !(comesInto && IsBombed)
                && (IsNearlyBeaten || !HasBody(comesInto) && CountThere() + (comesInto || HeroStands() ? 1 : coming) <= Limits.MostAtOnce))
                break;
            NextWaveCountdown = Math.Max(0, NextWaveCountdown - Clock.Delta);
            yield return null;
        }

        NextWaveDelay = 0;
    }

    /// <summary>
    /// The player reads this clock, so it keeps its word: at 0 the wave comes, and before that it is always called out. One that waits for the quiet has no
    /// clock until then. Nor has one that an earned altar holds back: it is called out anew when that has been used.
    /// </summary>
    private IEnumerator Call(float notice)
    {
        var isFirst = WavesBegun == 0 || !GetWave(_currentWaveIndex - 1)!.Spawned;
        NextWaveCountdown = NextWaveDelay = isFirst ? 0 : IsTimed(_currentWaveIndex) ? GetWave(_currentWaveIndex - 1)!.Duration : notice;
        while (NextWaveCountdown > 0 || IsHeld)
        {
            if (AwaitsAltar)
                (NextWaveCountdown, NextWaveDelay, IsEarly) = (notice, notice, false);
            else if (IsNearlyBeaten && NextWaveCountdown > notice)
                (NextWaveCountdown, NextWaveDelay, IsEarly) = (notice, notice, true);
            if (!IsHeld && !AwaitsQuiet && !AwaitsAltar)
                NextWaveCountdown = Math.Max(0, NextWaveCountdown - Clock.Delta);
            yield return null;
        }

        (NextWaveDelay, IsEarly) = (0, false);
    }

    /// <summary>Most of the last wave still stand: who comes now would only be more of it.</summary>
    private bool HasBody(bool comesInto) => !comesInto && IsOrdinary && 2 * Standing > _lastCount && Clock.Time - _cameAt < MostTime;

    /// <summary>Nobody is attacked from behind while he has to run from the bombs of two; but he cannot put that off for ever.</summary>
    private bool IsBombed => Clock.Time - _cameAt < MostTime && CountStanding(static one => one.ThrowsBombs) > 1;

    /// <summary>Whoever runs goes on calling, whatever those are going to part into who are there. A captain who fights counts for two.</summary>
    private int CountThere() => HasRunaway ? World.All<EnemyCharacter>().Count(static one => one.IsAlive) : Standing + (HasCaptain ? 1 : 0);

    private static PreparedSpawn? LeaderOf(Wave? wave) =>
        wave is { PreparedSpawns.Count: > 1 } ? wave.PreparedSpawns.Find(static spawn => spawn.CreatureQuality == CreatureQuality.Elite) : null;

    private float Now(NightShare? share) => share?.After(WavesBegun + Night!.Ahead, WavesCount + Night.Ahead) ?? 1;

    private bool IsTimed(int wave) => Night?.ComesIntoFight(wave) != false;

    private bool HeroStands() => MapEventsModule.IsRoomPrepared && _hero.OrNull() is { } hero
        && _standstill.Follow(hero.Object.Position, Limits.Patience * (_press < 1 ? PatienceOnEasy : 1))
        && Clock.Time - _cameAt >= Limits.Alone;

    private void ReachCheckpoint()
    {
        _adventureService?.ReachCheckpoint(roomCleared: false);
        if (_adventureService?.Data is { } run)
            _dungeonService?.SetReachedWave(run.DungeonID, run.Difficulty, _currentWaveIndex + 1);
        SaveSystem.Save();
    }

    private bool NoEnemies() => !_generatedWaves.Exists(wave => wave.Spawners.Exists(spawner => spawner.IsAnySpawnedCharacterAlive));
}
