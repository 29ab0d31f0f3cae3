using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Announces the events of a room and of the whole run. Listeners must unsubscribe when they are deinitialised.</summary>
internal sealed class MapEventsModule : BaseModule
{
    [Inject] internal AdventureService? _adventureService;

    private static readonly Listeners<Action> ClearedListeners = new();

    private bool _mapFinishInvoked, _roomFinishedInvoked, _roomClearedInvoked;

    static MapEventsModule() => Statics.OnReset(() =>
    {
        IsRoomPrepared = false;
        OnRoomCreated = OnRoomPrepared = OnRoomCollected = OnRoomFinished = OnMapFinished = null;
        OnPrepareLevelScene = OnDestroyLevelScene = null;
        ClearedListeners.Clear();
    });

    /// <summary>The room is assembled; chests and creatures are still to come.</summary>
    public static event Action? OnRoomCreated;

    /// <summary>The room is ready to play.</summary>
    public static event Action? OnRoomPrepared;

    /// <summary>No creature is left.</summary>
    public static event Action? OnRoomCleared
    {
        add => ClearedListeners.Add(value);
        remove => ClearedListeners.Remove(value);
    }

    /// <summary>The loot is picked up.</summary>
    public static event Action? OnRoomCollected;

    /// <summary>The player left the room, or it was the last one.</summary>
    public static event Action? OnRoomFinished;

    public static event Action? OnMapFinished;

    public static event Action? OnPrepareLevelScene;

    public static event Action? OnDestroyLevelScene;

    /// <summary>The hero is on his way out: the screen goes dark, and no window may open any more.</summary>
    public bool IsRoomFinished => _roomFinishedInvoked;

    public bool IsRoomCleared => _roomClearedInvoked;

    /// <summary>For listeners that come too late for <see cref="OnRoomPrepared"/>. It outlives the map: the level loader clears it.</summary>
    public static bool IsRoomPrepared { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        Listen(InvokeRoomCollected, h => CollectItemsModule.OnItemsCollected += h, h => CollectItemsModule.OnItemsCollected -= h);
    }

    public void InvokeRoomCreated() => OnRoomCreated?.Invoke();

    public void InvokeRoomPrepared()
    {
        _roomFinishedInvoked = _roomClearedInvoked = false;
        IsRoomPrepared = true;
        OnRoomPrepared?.Invoke();
    }

    /// <summary>Raises the event at most once a room.</summary>
    public void InvokeRoomCleared() => InvokeOnce(ref _roomClearedInvoked, TellCleared);

    public void InvokeRoomCollected() => OnRoomCollected?.Invoke();

    /// <summary>Raises the event at most once a room.</summary>
    public void InvokeRoomFinished() => InvokeOnce(ref _roomFinishedInvoked, OnRoomFinished);

    /// <summary>Raises the event at most once a map. The run's record then includes the figures of the last room.</summary>
    public void InvokeMapFinished()
    {
        if (!_mapFinishInvoked)
            _adventureService?.NoteCurseFigures();
        InvokeOnce(ref _mapFinishInvoked, OnMapFinished);
    }

    public void InvokePrepareLevelScene() => OnPrepareLevelScene?.Invoke();

    public void InvokeDestroyLevelScene()
    {
        IsRoomPrepared = false;
        OnDestroyLevelScene?.Invoke();
    }

    private static void TellCleared()
    {
        foreach (var listener in ClearedListeners.Now)
            listener();
    }

    private static void InvokeOnce(ref bool invoked, Action? announce)
    {
        if (invoked)
            return;
        invoked = true;
        announce?.Invoke();
    }
}
