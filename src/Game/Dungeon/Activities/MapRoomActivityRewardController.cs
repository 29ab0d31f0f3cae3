namespace Quendal.Dungeon;

/// <summary>A reward in the room. The points reach it and fall below it while the activity runs; at the end it is unlocked or locked, once.</summary>
internal sealed class MapRoomActivityRewardController : Component
{
    public Action? OnUnlock { get; set; }

    public Action? OnLock { get; set; }

    public Action? OnReach { get; set; }

    /// <summary>Called in place of <see cref="OnUnlock"/> when the reward had not been reached before.</summary>
    public Action? OnReachWithUnlock { get; set; }

    public Action? OnUnreach { get; set; }

    /// <summary>Called in place of <see cref="OnLock"/> when the reward had been reached.</summary>
    public Action? OnUnreachWithLock { get; set; }

    public bool IgnoreLockIfUnreached { get; init; }

    public bool IsReached { get; private set; }

    public void Reach()
    {
        if (IsReached)
            return;
        IsReached = true;
        OnReach?.Invoke();
    }

    public void Unreach()
    {
        if (!IsReached)
            return;
        IsReached = false;
        OnUnreach?.Invoke();
    }

    public void Unlock() => (IsReached ? OnUnlock : OnReachWithUnlock)?.Invoke();

    public void Lock()
    {
        if (IsReached)
            OnUnreachWithLock?.Invoke();
        else if (!IgnoreLockIfUnreached)
            OnLock?.Invoke();
    }
}
