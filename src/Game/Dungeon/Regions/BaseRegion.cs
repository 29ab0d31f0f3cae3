namespace Quendal.Dungeon;

/// <summary>
/// Notices who walks into a part of the room, stays in it and leaves. Only colliders with one of its tags count, and nobody right after the room begins.
/// </summary>
internal abstract class BaseRegion : Component
{
    /// <summary>If empty, nobody counts.</summary>
    internal List<string> _validDetectedTags = [];

    internal bool _detectStayState;

    /// <summary>Seconds between two notices that somebody is still inside; one timer serves the whole region.</summary>
    internal float _detectStayStateInterval;

    /// <summary>Seconds at the start in which nobody is noticed.</summary>
    internal float _ignoreDetectionTime;

    private readonly List<Collider> _inRegion = [];
    private bool _initialized;
    private float _lastStayDetection, _started;

    public bool CanDetect => Clock.Time - _started >= _ignoreDetectionTime;

    public bool IsValidCollider(Collider collider) => _validDetectedTags.Contains(collider.Object.Tag);

    /// <summary>Reports everybody who is inside at once.</summary>
    public void DetectStayState()
    {
        foreach (var collider in _inRegion.ToArray())
            OnStay(collider);
    }

    protected abstract void OnEnter(Collider collider);

    protected abstract void OnExit(Collider collider);

    protected abstract void OnStay(Collider collider);

    protected override void WhenCreated() => MapEventsModule.OnRoomPrepared += Begin;

    protected override void WhenActive()
    {
        if (MapEventsModule.IsRoomPrepared)
            Begin();
    }

    protected override void WhenDestroyed() => MapEventsModule.OnRoomPrepared -= Begin;

    protected override void WhenEntered(Collider collider)
    {
        if (!IsValidCollider(collider) || !CanDetect)
            return;
        if (!_inRegion.Contains(collider))
            _inRegion.Add(collider);
        OnEnter(collider);
    }

    protected override void WhileInside(Collider collider)
    {
        if (!_initialized || !_detectStayState || !CanDetect || Clock.Time - _lastStayDetection < _detectStayStateInterval || !_inRegion.Contains(collider))
            return;
        OnStay(collider);
        _lastStayDetection = Clock.Time;
    }

    protected override void WhenLeft(Collider collider)
    {
        _inRegion.Remove(collider);
        OnExit(collider);
    }

    private void Begin() => (_initialized, _lastStayDetection, _started) = (true, -_detectStayStateInterval, Clock.Time);
}

/// <summary>Notices only what carries a component of that kind.</summary>
internal abstract class BaseRegion<T> : BaseRegion
    where T : class
{
    protected abstract void OnEnter(T visitor);

    protected abstract void OnExit(T visitor);

    protected abstract void OnStay(T visitor);

    protected sealed override void OnEnter(Collider collider) => Tell(collider, OnEnter);

    protected sealed override void OnExit(Collider collider) => Tell(collider, OnExit);

    protected sealed override void OnStay(Collider collider) => Tell(collider, OnStay);

    private static void Tell(Collider collider, Action<T> what)
    {
        if (collider.Object.Get<T>() is { } visitor)
            what(visitor);
    }
}
