using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>How those of a wave come in.</summary>
internal partial class WaveEnemySpawner
{
    /// <summary>Seconds from one of those who come after the others to the next.</summary>
    private const float Apart = 0.3f;

    /// <summary>Once the camps of a captain have woken, others follow only where fewer than so many stand, himself included.</summary>
    private const int MostOfMuster = 3;

    /// <summary>So many who fill the air with shots stand there at a time: between those of more the hero would find no way.</summary>
    private const int MostVolleys = 2;

    /// <summary>How much faster they run who have come too far from the hero.</summary>
    private float _haste;

    /// <summary>Seconds for which whoever has come does not fall to a single blow.</summary>
    private float _newFor;

    /// <summary>Seconds within which each has its turn (<see cref="FirstTurnModule"/>).</summary>
    private float _patience;

    /// <summary>Seconds for which the first ones of a run only come: its hero looks round, and leaves the place where he begins.</summary>
    private float _leavesAlone;

    private readonly List<EnemyCharacter> _guard = [], _sleepers = [];

    /// <summary>Those who keep blows from the captain. Nobody else comes before they have fallen, so they only become fewer.</summary>
    public IReadOnlyList<EnemyCharacter> Guard
    {
        get
        {
            _guard.RemoveAll(static one => one.OrNull() is not { IsAlive: true });
            return _guard;
        }
    }

    /// <summary>Those whom the captain has not woken yet.</summary>
    public IReadOnlyList<EnemyCharacter> Sleepers
    {
        get
        {
            _sleepers.RemoveAll(static one => one.OrNull() is not { IsAlive: true } || one.Controller.GetModule<RestModule>() is not { IsResting: true });
            return _sleepers;
        }
    }

    /// <summary>
    /// Starts one spawn a frame, and ends when all creatures of the wave exist. Whoever finds no room follows as others fall. The last wave comes whole if it
    /// can, and its leader after all others, once a third of them have fallen.
    /// </summary>
    /// <param name="firstAreThere">Called before those come who follow.</param>
    private IEnumerator Appear(Wave wave, Action firstAreThere)
    {
        _lastCount = wave.PreparedSpawns.Count;
        var most = IsOrdinary && wave == _generatedWaves[^1] ? Limits.MostAtOnce : Together;
        var (missing, together) = (0, wave.Together ?? Math.Min(most, Math.Max(1, Limits.MostAtOnce - Standing)));
        var leader = IsOrdinary && wave == LedWave ? LeaderOf(wave) : null;
        if (leader is not null && !BeginsWithLeader)
            together = Math.Min(together, _lastCount - 1);
        var order = wave.PreparedSpawns.OrderBy(spawn => spawn == leader && !BeginsWithLeader).ToList();
        var tooMany = order.FindAll(static spawn => spawn.CreatureData.FillsAir).OrderByDescending(spawn => BeginsWithLeader && spawn == leader)
            .Skip(MostVolleys - CountVolleys()).ToHashSet();
        together = order.Take(together).Count(spawn => !tooMany.Contains(spawn));
        foreach (var (i, spawn) in order.OrderBy(spawn => tooMany.Contains(spawn) ? 1 : spawn == leader && !BeginsWithLeader ? 2 : 0).Index())
        {
            if (i == together)
                yield return Begin();

            if (i >= together)
                yield return Follow(spawn, Shape == FightShape.Muster ? MostOfMuster : spawn == leader ? 2 * together / 3 + 1 : most);
            _expected--;
            missing++;
            spawn.Spawner = Places.PlaceFor(spawn, wave);
            spawn.Spawn(creature =>
            {
                missing--;
                if (creature.Get<EnemyCharacter>() is { } one)
                    Receive(one, spawn);
                if (_haste > 0 && spawn is { Camp: null, Spawner.StayOnPosition: false })
                    SendOn(creature);
                if (spawn == leader && creature.Get<EnemyCharacter>() is { } elite)
                    Run(Introduce(elite));
            });
            Run(Places.GiveWay(spawn.Spawner, wave));
            yield return null;
        }

        yield return _lastCount <= together ? Begin() : AllAreThere();

        IEnumerator AllAreThere()
        {
            while (missing > 0)
                yield return null;
        }

        IEnumerator Begin()
        {
            yield return AllAreThere();
            firstAreThere();

            // while the room is still dark no time runs: whoever continues a run would find both halves of an ambush there
            for (; SpawnOnLevelLoad && !MapEventsModule.IsRoomPrepared; (_cameAt, _due) = (Clock.Time, Clock.Time + wave.Duration))
                yield return null;
        }
    }

    private void Receive(EnemyCharacter one, PreparedSpawn spawn)
    {
        if (spawn.IsGuard)
            _guard.Add(one);
        if (spawn.Camp is { HasCaptain: true })
            _sleepers.Add(one);
        one.Controller.GetModule<NewcomerModule>()?.Arrive(_newFor);
        one.Controller.GetModule<FirstTurnModule>()?.Await(_patience);
        if (_leavesAlone > 0 && WavesBegun < 2)
            one.Controller.GetModule<CreatureAbilitiesModule>()?.Wait(_leavesAlone);
    }

    /// <summary>It knows where the hero is, and hurries to him. On Easy the first ones of a room leave him time to look about.</summary>
    private void SendOn(SceneObject creature)
    {
        if (_press < 1 && WavesBegun < 2 || creature.Get<EnemyCharacter>() is not { } one)
            return;
        one.Controller.GetModule<BaseEnemyModule>()?.ApplyLongDetectionRange();
        one.Controller.GetModule<HurryModule>()?.Begin(_haste);
    }

    /// <summary>A captain is there while the room is still dark.</summary>
    private IEnumerator Introduce(EnemyCharacter leader)
    {
        while (!MapEventsModule.IsRoomPrepared)
            yield return null;
        _mapEnemiesModule?.Meet(leader);
    }

    /// <summary>Waits until fewer than so many stand there. Whoever stays on one spot has to do with more of them.</summary>
    private IEnumerator Follow(PreparedSpawn late, int most)
    {
        late.SpawnWarningTime = Warning;
        for (var wait = Apart;
            wait > 0 || IsHeld || Standing >= (HeroStands() ? Math.Max(Limits.MostAtOnce, most) : most)
                || (late.CreatureData.FillsAir && CountVolleys() >= MostVolleys);
            wait -= Clock.Delta)
        {
            if (Night is null)
                NextWaveCountdown = Math.Max(0, _due - Clock.Time);
            yield return null;
        }
    }

    private int CountVolleys() => CountStanding(static one => one.CreatureData.FillsAir);

    private int CountStanding(Predicate<PreparedSpawn> which)
    {
        var count = 0;
        foreach (var wave in _generatedWaves)
            foreach (var one in wave.PreparedSpawns)
                count += one.Stands && which(one) ? 1 : 0;
        return count;
    }
}
