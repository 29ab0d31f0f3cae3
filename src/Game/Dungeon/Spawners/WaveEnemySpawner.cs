using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>
/// The waves of a room. All creatures are decided on when the room begins; then wave follows wave, by the clock or as soon as nobody is left to fight.
/// </summary>
internal class WaveEnemySpawner : Component
{
    internal List<Wave> waves = [];

    /// <summary>Each wave begins with a checkpoint.</summary>
    internal bool _saveBetweenWaveSpawns;

    [Inject] internal DungeonService? _dungeonService;
    [Inject] internal AdventureService? _adventureService;
    [Inject] internal CreatureFactory? _creatureFactory;
    [Inject] internal MapEnemiesModule? _mapEnemiesModule;

    private List<Wave> _generatedWaves = [];
    private int _currentWaveIndex;
    private Routine? _spawningRoutine;

    /// <summary>Raised when a wave begins to appear, with its number.</summary>
    public event Action<int>? OnWaveSpawned;

    public int Seed { get; set; }

    public bool ShowWavesGUI { get; init; }

    /// <summary>Whether the countdown between waves is hidden.</summary>
    public bool HidenWavesCountdown { get; init; }

    /// <summary>How many levels stronger a wave is than the one before it, from the first wave at 0 to the last at 1.</summary>
    public Curve? WavesLevelIncrement { get; init; }

    public float LevelIncrementMultiplier { get; init; } = 1;

    /// <summary>The share of a wave that may still stand when the next one comes before its time. Unless it is 0, one of three may.</summary>
    public float ShareLeft { get; init; }

    /// <summary>A wave waits, however late it is, while the room would hold more creatures than this.</summary>
    public int MostAtOnce { get; init; } = int.MaxValue;

    /// <summary>While true, the countdown stands still.</summary>
    public bool IsHeld { get; set; }

    /// <summary>Seconds until the next wave.</summary>
    public float NextWaveCountdown { get; private set; }

    /// <summary>What the countdown began with; 0 while a wave appears.</summary>
    public float NextWaveDelay { get; private set; }

    /// <summary>The wave that comes next.</summary>
    public int WaveIndex => _currentWaveIndex;

    public int WavesCount => _generatedWaves.Count;

    private bool IsNearlyBeaten => Standing <= MostLeft(GetWave(_currentWaveIndex - 1)?.PreparedSpawns.Count ?? 0);

    /// <summary>The creatures in the room that must be beaten, those that are just appearing and the fragments of others included.</summary>
    private int Standing
    {
        get
        {
            var standing = _mapEnemiesModule?.RemainingEnemyCount ?? 0;
            for (var i = _currentWaveIndex; i < WavesCount; i++)
                standing -= _generatedWaves[i].PreparedSpawns.Count;
            return standing;
        }
    }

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
        var total = 0;
        for (var i = 0; i < WavesCount; i++)
        {
            var wave = _generatedWaves[i];
            var followsAtOnce = i > 0 && wave.Delay == 0 && _generatedWaves[i - 1].Duration == 0;

            // these come while the room is still dark, and would only keep it dark for longer
            var isUnseen = i == _currentWaveIndex && SpawnOnLevelLoad;
            var warning = followsAtOnce || isUnseen ? 0 : 1;
            var quality = RollQuality(map);
            level += GetLevelIncrementForWave(i);
            wave.PrepareSpawnWave(gdd, level, (GameDifficulty)map.CurrentDifficulty, quality, warning, Seed + i * 1000, survivor, testCreature);
            if (i >= _currentWaveIndex)
                total += wave.PreparedSpawns.Count;
            foreach (var spawn in wave.PreparedSpawns)
                _creatureFactory?.Prepare(spawn.CreatureData, gdd.Projectiles);
        }

        return total;
    }

    /// <summary>The routine runs on the holder. The first wave is reported once it is there, or at once when there is none.</summary>
    public void Spawn(Component holder, Action? firstWaveSpawned = null, float delay = 0) =>
        _spawningRoutine = holder.Run(SpawningRoutine(firstWaveSpawned, delay));

    /// <summary>Cancels all further spawns and returns how many creatures that leaves out.</summary>
    public int StopSpawning()
    {
        _spawningRoutine?.Stop();
        return _generatedWaves.Skip(_currentWaveIndex).Sum(wave => wave.StopSpawn());
    }

    protected virtual List<Wave> GenerateWaves() => waves.ConvertAll(wave => wave.Copy());

    private static CreatureQuality RollQuality(MapDataModule map)
    {
        if (map.CurrentRoom is { Boss: true } or { BonusChunk: BonusChunkType.Healing })
            return CreatureQuality.Common;
        if (GuaranteedRandom.RollValue("Spanw_Elite", map.EliteSpawnChance))
            return CreatureQuality.Elite;
        return GuaranteedRandom.RollValue("Spanw_Minion", map.MinionSpawnChance) ? CreatureQuality.Minion : CreatureQuality.Common;
    }

    private float MostLeft(int count) => ShareLeft > 0 && count > 2 ? Math.Max(1, count * ShareLeft) : 0;

    private IEnumerator SpawningRoutine(Action? firstWaveSpawned, float delay)
    {
        if (delay > 0)
            yield return After.Seconds(delay);
        var wait = 0f;
        while (GetWave(_currentWaveIndex) is { } wave)
        {
            yield return Countdown(wave, wait + wave.Delay);
            yield return Appear(wave);
            firstWaveSpawned?.Invoke();
            firstWaveSpawned = null;
            wave.Spawned = true;
            wait = wave.Duration;
            if (++_currentWaveIndex < WavesCount)
                yield return null;
        }

        firstWaveSpawned?.Invoke();
    }

    private IEnumerator Countdown(Wave wave, float seconds)
    {
        NextWaveCountdown = NextWaveDelay = seconds;
        while (!IsTimeFor(wave) || !HasRoomFor(wave))
        {
            NextWaveCountdown = Math.Max(0, NextWaveCountdown - (IsHeld ? 0 : Clock.Delta));
            yield return null;
        }

        NextWaveDelay = 0;
    }

    private bool IsTimeFor(Wave wave) => NextWaveCountdown <= 0 || (!wave.KeepDelay && (NoEnemies() || IsNearlyBeaten));

    private bool HasRoomFor(Wave wave) => IsNearlyBeaten || Standing + wave.PreparedSpawns.Count <= MostAtOnce;

    /// <summary>Starts one spawn a frame, and ends when all creatures of the wave exist.</summary>
    private IEnumerator Appear(Wave wave)
    {
        if (_saveBetweenWaveSpawns)
            ReachCheckpoint();
        OnWaveSpawned?.Invoke(_currentWaveIndex);
        var missing = wave.PreparedSpawns.Count;
        foreach (var spawn in wave.PreparedSpawns)
        {
            spawn.Spawn(() => missing--);
            yield return null;
        }

        while (missing > 0)
            yield return null;
    }

    private void ReachCheckpoint()
    {
        _adventureService?.ReachCheckpoint(roomCleared: false);
        if (_adventureService?.Data is { } run)
            _dungeonService?.SetReachedWave(run.DungeonID, run.Difficulty, _currentWaveIndex + 1);
        SaveSystem.Save();
    }

    private bool NoEnemies() => !_generatedWaves.Exists(wave => wave.Spawners.Exists(spawner => spawner.IsAnySpawnedCharacterAlive));
}
