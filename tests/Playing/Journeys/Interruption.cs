using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Playing;

/// <summary>
/// A run that is cut short at any moment, and must go on from its last checkpoint. The seed chooses the dungeon, or a bonus room or activity.
/// It comes when there is something to lose: beyond the first dungeon the hero is cursed, and it waits for a checkpoint that has the curse, in the long
/// night for that of a later wave. In a chosen room it comes soon after he has gained or paid something there.
/// </summary>
internal sealed class Interruption : IDisposable
{
    private const int Vault = 1000, LongNight = 1001, Trials = 1002;

    private static readonly Outing[] Outings =
    [
        new(1), new(2), new(LongNight), new(3), new(4), new(5), new(6), new(Vault), new(Trials),
        Outing.To("Altar"), Outing.To("Treasure"), Outing.To("Skulls"), Outing.To("Well"), Outing.To("Cleansing altar"), Outing.To("Roulette"),
        Outing.To("Trainer"), new(2) { Piece = "Walk the grate" }, new(3) { Piece = "Quick hands" }, new(Trials) { Piece = "Hold the lamp" },
        new(Trials) { Piece = "Blades" }, new(Trials) { Piece = "Finale" }, Outing.To("Relic altar"), Outing.To("Grindstone"),
    ];

    private readonly Outing _outing;
    private readonly Session _session;
    private Standing _checkpoint = null!;
    private WaveEnemySpawner? _clockedWaves;
    private float _savedHealth;
    private float? _revivedHealth;
    private Dictionary<int, int> _savedGoods = [];
    private List<ProductStack>? _savedBag;
    private bool _checkpointIsCursed;

    private Interruption(int seed)
    {
        _outing = Outings[Math.Abs(seed % Outings.Length)];
        _session = new Session(seed, IsFirstRun ? null : Past.Beginner);
    }

    private bool IsFirstRun => _outing.Dungeon == DungeonService.FirstDungeonID;

    /// <summary>These begin with a curse; in the others it comes in play.</summary>
    private bool ArrivesNeedy => _outing.Piece is not null || _outing.Dungeon is Vault or Trials;

    /// <summary>
    /// The fight begins again with the health of the checkpoint, or of a later revive. Only with a wounded boss, or when he had fallen, what the hero has lost
    /// until the last save stays lost.
    /// </summary>
    private Standing Expected => _checkpoint with { Health = Math.Min(_revivedHealth ?? _checkpoint.Health, _savedHealth) };

    private string Name => $"dungeon {_outing.Dungeon}{(_outing.Piece is { } piece ? $" ({piece})" : "")}";

    private static bool IsOver => Session.Get<AdventureService>().Data is null;

    public static string Killed(int seed)
    {
        using var run = new Interruption(seed);
        return run.Play(run._session.Kill);
    }

    /// <summary>A window that is closed saves.</summary>
    public static string Closed(int seed)
    {
        using var run = new Interruption(seed);
        return run.Play(() => run._session.Close());
    }

    public void Dispose() => _session.Dispose();

    private static bool HasChanged(Standing before, Standing now) => (before.Growth, before.Bag, before.Murk) != (now.Growth, now.Bag, now.Murk);

    /// <summary>Whoever had the points for a level as he was saved takes it when he goes on: it brings a power-up, and heals.</summary>
    private static bool HasTakenLevel(Standing before, Standing now)
    {
        var (old, grown) = (before.Growth.Split([' ', ','], 5), now.Growth.Split([' ', ','], 5));
        return int.Parse(old[1]) < int.Parse(grown[1]) && old[3] == grown[3] && grown[4].StartsWith(old[4], StringComparison.Ordinal);
    }

    private static Dictionary<int, int> AccountGoods() =>
        Session.Get<GameDesignDatabase>().Products.Keys.ToDictionary(id => id, Session.Get<ProductService>().GetProductCount);

    /// <summary>It may have appeared already when the room is ready.</summary>
    private static int FirstWaveHere() =>
        Standing.ClockedWaves is { } waves ? Enumerable.Range(0, waves.WaveIndex).FirstOrDefault(i => waves.GetWave(i)!.Spawned, waves.WaveIndex) : 0;

    private string Play(Action end)
    {
        Begin();
        var (arrival, goodsAtArrival) = (_checkpoint, _savedGoods);
        PlayUntil(() => IsWorthIt(arrival));
        var moment = Clock.RealTime + Dice.Looks.Float(0, LongestDelay());
        PlayUntil(() => Clock.RealTime > moment);
        if (IsOver)
            return $"{Name}: over before";

        var atStake = Standing.Now()!;
        end();
        _session.Until(() => MapEventsModule.IsRoomPrepared);
        var (resumed, expected) = (Standing.Now()! with { Wave = FirstWaveHere() }, Expected);

        // when the run goes on, a full meter has opened its slot, and a slot that stood open has its curse
        if (expected.Murk.StartsWith("100 ", StringComparison.Ordinal) || resumed.Murk.StartsWith(expected.Murk.TrimEnd() + ' ', StringComparison.Ordinal))
            expected = expected with { Murk = resumed.Murk };
        if (HasTakenLevel(expected, resumed))
            expected = expected with { Growth = resumed.Growth, Health = resumed.Health };
        if (resumed != expected with { Room = expected.Room ?? resumed.Room })
            throw new InvalidOperationException($"{Name}\n  was {expected}\n  is  {resumed}");
        CheckAccount(goodsAtArrival);

        var since = Clock.RealTime;
        _session.Until(() => IsOver || Session.Get<MapDataModule>().CurrentRoomID != resumed.RoomID || Standing.Now()!.Wave > resumed.Wave + 1);
        return $"went on in {Name}, room {resumed.RoomID}, wave {resumed.Wave} for {Clock.RealTime - since:N0} s; murk {resumed.Murk}"
            + (HasChanged(resumed, atStake) ? "; set back" : "");
    }

    /// <summary>What was paid and saved stays paid; what a run finds reaches the account only at its end.</summary>
    private void CheckAccount(Dictionary<int, int> atArrival)
    {
        foreach (var (product, count) in AccountGoods())
            if (count != _savedGoods[product] || count > atArrival[product])
                throw new InvalidOperationException($"{Name}: {count} of product {product}, {_savedGoods[product]} saved, {atArrival[product]} at first");
    }

    private bool IsWorthIt(Standing arrival) => _outing switch
    {
        { Piece: not null } => Standing.Now() is { } now && (now.RoomID != arrival.RoomID || HasChanged(arrival, now)),
        { Dungeon: LongNight } => _checkpoint.Wave > 0,
        _ => IsFirstRun || ArrivesNeedy || _checkpointIsCursed,
    };

    /// <summary>Seconds. A bonus room is left soon after its gift; an activity lasts.</summary>
    private float LongestDelay() => _outing.Piece is null ? 60 : World.First<MapRoomActivityController>() is null ? 4 : 30;

    private void Begin()
    {
        if (!IsFirstRun)
        {
            _session.Until(() => Outing.CanBegin);
            _outing.Begin();
            if (ArrivesNeedy)
                Outing.MakeNeedy();
        }

        _session.Until(() => MapEventsModule.IsRoomPrepared);
        if (ArrivesNeedy)
        {
            GuaranteedRandom.BeginRun(); // a checkpoint comes before its room, whose challenge is not noted yet
            Session.Get<AdventureService>().ReachCheckpoint(roomCleared: false);
        }

        _checkpoint = Standing.Now()!;
        (_savedHealth, _savedGoods) = (_checkpoint.Health, AccountGoods());
        SaveSystem.AfterSave += NoteSave;
        Session.Get<ReviveModule>(DIConstants.Player).OnRevived += () => _revivedHealth = Standing.Now()!.Health;
        if (IsFirstRun || ArrivesNeedy)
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
        var run = Session.Get<AdventureService>().Data;
        var staysLost = now.Health <= 0 || HurtBoss.Is(run?.WaveID ?? 0);
        (_savedHealth, _savedGoods) = (staysLost ? now.Health : float.MaxValue, AccountGoods());

        // in a room that is won, each gift is a checkpoint; other saves leave the run's record as it was
        if (run is { WaveID: var wave, Inventory: var bag } && WonRoom.Is(wave) && bag != _savedBag)
        {
            _savedBag = bag;
            Reach(now with { Room = _checkpoint.Room });
        }

        // on the way out the hero is in the next room already, but that is written down only when the screen is dark
        if (now.RoomID != _checkpoint.RoomID && now.RoomID == run?.RoomID)
            Reach(now with { Room = null, Wave = 0 });
    }

    private void Reach(Standing checkpoint) =>
        (_checkpoint, _revivedHealth, _checkpointIsCursed) = (checkpoint, null, Session.Get<CurseModule>().Curses.Count > 0);
}
