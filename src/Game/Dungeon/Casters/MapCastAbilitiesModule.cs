/*
 * Passes room events on to the map's casters, which then cast by themselves, frame by frame. Until
 * InitializeDependencies has run they have no ability to cast. After that, preparing a room sets
 * CanCast, clearing it leaves CanCast set just for casters that go on without enemies, and
 * finishing it takes CanCast away.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>Switches the map's casters on and off with each room.</summary>
internal sealed class MapCastAbilitiesModule : BaseModule
{
    [Inject] internal GameDesignDatabase _gdd = null!;
    [Inject] internal MapAdventureBoosterModule _boosters = null!;
    [Inject] internal MapEnemiesModule _enemies = null!;
    [Inject] internal MapController _mapController = null!;

    internal List<MapAbilityCaster> _casters = [];

    /// <summary>
    /// Filtered anew at each use, so a caster that disabled itself in Initialize, for want of its
    /// booster or ability, gets no room events.
    /// </summary>
    private IEnumerable<MapAbilityCaster> ActiveCasters => _casters.Where(caster => caster.IsActive);

    public override void Initialize()
    {
        base.Initialize();
        Listen(RoundStarted, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
        Listen(MapCleared, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
        Listen(RoundEnded, h => MapEventsModule.OnRoomFinished += h, h => MapEventsModule.OnRoomFinished -= h);
    }

    public override void InitializeDependencies()
    {
        base.InitializeDependencies();
        foreach (var caster in _casters)
            caster.Initialize(_gdd, _mapController, _boosters, _enemies);
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        foreach (var caster in ActiveCasters)
        {
            caster.CanCast = true;
            // Elapsed time also grows while CanCast is false; drawing it anew keeps a long pause
            // between rooms from counting towards the first cast.
            caster.RoundStart();
        }
    }

    public override void RoundEnded()
    {
        base.RoundEnded();
        foreach (var caster in ActiveCasters)
        {
            caster.RoundEnd();
            caster.CanCast = false;
        }
    }

    public void MapCleared()
    {
        foreach (var caster in ActiveCasters)
        {
            caster.MapCleared();
            caster.CanCast = caster.CanCastIfNoEnemies;
        }
    }
}
