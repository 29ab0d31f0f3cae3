using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Playing;

/// <summary>
/// A run that is cut short at any moment, and must go on from its last checkpoint. The seed chooses the dungeon. Beyond the first one the hero is given a
/// curse, and the end waits for a checkpoint that has it, in the long night for a later wave: what was never there cannot be missed.
/// </summary>
internal sealed class Interruption : IDisposable
{
    private const int LongNight = 1001;

    private static readonly int[] Dungeons = [1, 2, LongNight, 3, 4, 5, 6];

    private readonly int _dungeon;
    private readonly Session _session;
    private Standing _checkpoint = null!;
    private WaveEnemySpawner? _clockedWaves;
    private float _savedHealth;
    private bool _checkpointIsCursed;

    private Interruption(int seed)
    {
        _dungeon = Dungeons[Math.Abs(seed % Dungeons.Length)];
        _session = new Session(seed, IsFirstRun ? null : Past.Beginner);
    }

    private bool IsFirstRun => _dungeon == DungeonService.FirstDungeonID;

    private bool IsWorthIt => IsFirstRun || (_dungeon == LongNight ? _checkpoint.Wave > 0 : _checkpointIsCursed);

    private static bool IsOver => Session.Get<AdventureService>().Data is null;

    public static string Killed(int seed)
    {
        using var run = new Interruption(seed);
        return run.Play(run._session.Kill, () => run._checkpoint);
    }

    /// <summary>A window that is closed saves: what the hero has lost since the checkpoint stays lost, and no more.</summary>
    public static string Closed(int seed)
    {
        using var run = new Interruption(seed);
        return run.Play(() => run._session.Close(), () => run._checkpoint with { Health = Math.Min(run._checkpoint.Health, run._savedHealth) });
    }

    public void Dispose() => _session.Dispose();

    /// <summary>It may have appeared already when the room is ready.</summary>
    private static int FirstWaveHere() =>
        Standing.ClockedWaves is { } waves ? Enumerable.Range(0, waves.WaveIndex).FirstOrDefault(i => waves.GetWave(i)!.Spawned, waves.WaveIndex) : 0;

    private string Play(Action end, Func<Standing> expect)
    {
        Begin();
        PlayUntil(() => IsWorthIt);
        var moment = Clock.RealTime + Dice.Looks.Float(0, 60);
        PlayUntil(() => Clock.RealTime > moment);
        if (IsOver)
            return $"dungeon {_dungeon}: over before";

        end();
        _session.Until(() => MapEventsModule.IsRoomPrepared);
        var (resumed, expected) = (Standing.Now()! with { Wave = FirstWaveHere() }, expect());
        if (resumed != expected with { Room = expected.Room ?? resumed.Room })
            throw new InvalidOperationException($"dungeon {_dungeon}\n  was {expected}\n  is  {resumed}");

        var since = Clock.RealTime;
        _session.Until(() => IsOver || Session.Get<MapDataModule>().CurrentRoomID != resumed.RoomID || Standing.Now()!.Wave > resumed.Wave + 1);
        return $"went on in dungeon {_dungeon}, room {resumed.RoomID}, wave {resumed.Wave} for {Clock.RealTime - since:N0} s; murk {resumed.Murk}";
    }

    private void Begin()
    {
        if (!IsFirstRun)
        {
            _session.Host.Until(() => Outing.CanBegin);
            new Outing(_dungeon).Begin();
        }

        _session.Until(() => MapEventsModule.IsRoomPrepared);
        _checkpoint = Standing.Now()!;
        _savedHealth = _checkpoint.Health;
        SaveSystem.BeforeSave += NoteSave;
        if (IsFirstRun)
            return;
        _session.Until(() => ScreenFader.LoadingDone);
        var curses = Session.Get<CurseModule>();
        curses.TryCorrupt(curses.Corruption.MaxValue);
    }

    private void PlayUntil(Func<bool> happened) => _session.Until(() =>
    {
        if (_checkpoint.Room is null && Standing.Now()?.Room is { } look)
            _checkpoint = _checkpoint with { Room = look };
        if (Standing.ClockedWaves is { } waves && waves != _clockedWaves)
            (_clockedWaves = waves).OnWaveSpawned += _ => Reach(Standing.Now()! with { Room = _checkpoint.Room });
        return IsOver || happened();
    });

    private void NoteSave()
    {
        if (Standing.Now() is not { } now)
            return;
        _savedHealth = now.Health;

        // on the way out the hero is in the next room already, but that is written down only when the screen is dark
        if (now.RoomID != _checkpoint.RoomID && now.RoomID == Session.Get<AdventureService>().Data?.RoomID)
            Reach(now with { Room = null, Wave = 0 });
    }

    private void Reach(Standing checkpoint) => (_checkpoint, _checkpointIsCursed) = (checkpoint, Session.Get<CurseModule>().Curses.Count > 0);
}
