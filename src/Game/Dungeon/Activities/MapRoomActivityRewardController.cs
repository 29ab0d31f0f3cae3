using Quendal.Abilities;

namespace Quendal.Dungeon;

/// <summary>A reward in the room. The points reach it and fall below it while the activity runs; at the end it is unlocked or locked, once.</summary>
internal sealed class MapRoomActivityRewardController : Component, IGift
{
    private bool _isWon, _isForfeit;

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

    /// <summary>False only as long as it was won and has not been handed out.</summary>
    public bool IsTaken => !_isWon || Object.Get<LootModule>() is not { IsTaken: false };

    public void Empty()
    {
        _isForfeit = true;
        Lock();
    }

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

    public void Unlock()
    {
        _isWon = true;
        (IsReached ? OnUnlock : OnReachWithUnlock)?.Invoke();
    }

    /// <summary>For a run that was continued after the victory: hands it out if that has not happened yet.</summary>
    public void MakeGood()
    {
        if (!_isForfeit && Object.Active)
            Unlock();
    }

    public void Lock()
    {
        if (IsReached)
            OnUnreachWithLock?.Invoke();
        else if (!IgnoreLockIfUnreached)
            OnLock?.Invoke();
    }
}
