using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>How far a fight is: its waves, and when the next one comes; or who else ends it.</summary>
internal sealed class WavesController : BaseController
{
    /// <summary>Seconds for which whoever leads the room is looked at, and not what to do about him.</summary>
    private const float First = 3;

    /// <summary>What to do about whoever leads the room.</summary>
    public const string Captain = "ui/beat_captain", Guard = "ui/beat_guard", Caller = "ui/strike_caller";

    private readonly After _wait = After.Seconds(1 / 30f);

    private WaveEnemySpawner? _spawner;
    private EnemyCharacter? _leader;
    private Routine? _updateRoutine;
    private bool _canShowCountdown;

    [Controller] internal CaptionController? _captions;
    [Controller] internal HPBarsManager? _bars;

    public ObservableProperty<bool> IsShowed { get; } = new();

    /// <summary>The key of what stands there: the wave, or whom to beat.</summary>
    public ObservableProperty<string> Goal { get; } = new() { Value = "ui/waves" };

    public ObservableProperty<bool> CountdownIsShowed { get; } = new();

    public ObservableProperty<int> Current { get; } = new();

    public ObservableProperty<int> Max { get; } = new();

    /// <summary>The next wave waits until all are beaten.</summary>
    public ObservableProperty<bool> QuietIsNext { get; } = new();

    /// <summary>The clock has just leapt ahead, and the line says why.</summary>
    public ObservableProperty<bool> IsEarly { get; } = new();

    /// <summary>Seconds until the next wave comes.</summary>
    public ObservableProperty<float> NextWave { get; } = new();

    /// <summary>0 to 1.</summary>
    public ObservableProperty<float> NextWaveProgress { get; } = new();

    /// <summary>As long as he stands, and nothing about him is read that is of use sooner.</summary>
    private bool IsCaptainSought =>
        _leader.OrNull() is { IsAlive: true } && _captions is not { Now: not null } && _bars is not { BossHpBarController.TellsDeed.Value: true };

    protected override void Initialize()
    {
        Listen(MapEventsModule_OnRoomPrepared, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
        Listen(MapEventsModule_OnRoomCleared, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
        Listen<Action<EnemyCharacter>>(Meet, h => MapEnemiesModule.OnLeaderCame += h, h => MapEnemiesModule.OnLeaderCame -= h);
    }

    protected override void Deinitialize() => LeaveSpawner();

    /// <summary>In a room that shows no waves, everything stays as it was.</summary>
    private void MapEventsModule_OnRoomPrepared()
    {
        LeaveSpawner();
        _spawner = World.First<WaveEnemySpawner>();
        if (_spawner is not { } spawner || !(spawner.IsCounted || spawner.HasCaptain))
            return;
        Goal.Value = spawner.HasCaptain ? Captain : "ui/waves";
        _canShowCountdown = !spawner.HidenWavesCountdown;
        spawner.OnWaveSpawned += HandleWave;
        Max.Value = spawner.WavesCount + (spawner.IsLeaderLast ? 1 : 0);
        UpdateCurrent();
        UpdateCountdown();
        IsShowed.Value = !spawner.HasCaptain;
        _updateRoutine = Run(FollowCountdown(spawner));
    }

    private void MapEventsModule_OnRoomCleared()
    {
        IsShowed.Value = false;
        _updateRoutine?.Stop();
    }

    private void HandleWave(int wave) => UpdateCurrent();

    private void Meet(EnemyCharacter leader)
    {
        _leader = leader;
        if (_spawner is not null)
            UpdateCurrent();
    }

    /// <summary>Whoever comes after all others is counted as a wave of his own: nobody takes the one before him for the last.</summary>
    private void UpdateCurrent() => Current.Value = _spawner!.WavesBegun + (_spawner.IsLeaderLast && _leader.Exists() ? 1 : 0);

    /// <summary>There is none while a wave is still coming in, and none before a quiet.</summary>
    private void UpdateCountdown()
    {
        var hasNext = _canShowCountdown && _spawner!.IsCounted && _spawner.WavesBegun < _spawner.WavesCount;
        QuietIsNext.Value = hasNext && _spawner!.AwaitsQuiet;
        CountdownIsShowed.Value = hasNext && _spawner is { AwaitsQuiet: false, IsArriving: false };
    }

    private IEnumerator FollowCountdown(WaveEnemySpawner spawner)
    {
        var start = Clock.Time;
        while (true)
        {
            if (spawner.HasCaptain)
                SeekCaptain(isDue: Clock.Time - start >= First);
            UpdateCountdown();
            IsEarly.Value = spawner.IsEarly;
            NextWave.Value = spawner.NextWaveCountdown;
            NextWaveProgress.Value = spawner.NextWaveDelay > 0 ? 1 - spawner.NextWaveCountdown / spawner.NextWaveDelay : 0;
            yield return _wait;
        }
    }

    /// <summary>Whoever calls others has to be struck first, standing or running. As long as a guard keeps blows from him, it comes before him.</summary>
    private void SeekCaptain(bool isDue)
    {
        var leader = _leader.OrNull()?.Controller;
        Goal.Value = leader?.GetModule<RunawayModule>() is { Calls: true } ? Caller
            : leader?.GetModule<CrownModule>() is { IsGuarded: true } ? Guard : Captain;
        IsShowed.Value = isDue && IsCaptainSought;
    }

    private void LeaveSpawner()
    {
        _updateRoutine?.Stop();
        _spawner?.OnWaveSpawned -= HandleWave;
    }
}
