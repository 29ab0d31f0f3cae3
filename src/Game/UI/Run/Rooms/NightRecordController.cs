using System.Collections;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>What the player has to beat in a long night: his shortest one with as many waves or, before he has won such a one, the farthest wave.</summary>
internal sealed class NightRecordController : BaseController
{
    private readonly After _wait = After.Seconds(0.25f);

    private Routine? _clock;
    private int? _shortest;
    private int _farthest;

    [Inject] internal AdventureService? _adventure;
    [Inject] internal DungeonService? _dungeons;

    /// <summary>Null where there is nothing to beat.</summary>
    public ObservableProperty<NightStanding?> Standing { get; } = new();

    /// <param name="seconds">Null for a night that was lost, or that nobody has timed.</param>
    public bool IsBeatenBy(int waves, int? seconds) => (_farthest > 0 && waves > _farthest) || seconds < _shortest;

    protected override void Initialize()
    {
        // the first wave of this night is going to count too
        if (_adventure?.Data is { } run)
            _farthest = _dungeons?.GetReachedDungeonWaveIndex(run.DungeonID, run.Difficulty) is > 1 and var wave ? wave : 0;
        Listen(Begin, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
        Listen(End, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
    }

    protected override void Deinitialize() => End();

    private void Begin()
    {
        End();
        if (World.First<WaveEnemySpawner>() is not { Night: not null } night || _adventure?.Data is not { } run)
            return;
        _shortest = night.BeganAt is null ? null : _dungeons?.GetShortestNight(run.DungeonID, night.WavesCount);
        if (_shortest is not null || (_farthest > 0 && _farthest < night.WavesCount))
            _clock = Run(Follow(night));
    }

    private void End()
    {
        _clock?.Stop();
        Standing.Value = null;
    }

    private IEnumerator Follow(WaveEnemySpawner night)
    {
        while (true)
        {
            var seconds = (int)(Clock.Time - (night.BeganAt ?? Clock.Time));
            Standing.Value = _shortest is { } shortest ? new(seconds, shortest, seconds < shortest) : new(null, _farthest, night.WavesBegun > _farthest);
            yield return _wait;
        }
    }
}

/// <param name="Seconds">Since the first wave; null where waves count.</param>
/// <param name="Best">In seconds or waves.</param>
/// <param name="IsAhead">He can still be faster, or has come farther.</param>
internal readonly record struct NightStanding(int? Seconds, int Best, bool IsAhead);
