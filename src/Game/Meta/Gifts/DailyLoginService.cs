using System.Collections;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>
/// One gift a day, from a cycle that a missed day does not break. It also tells the daily quests when a day has turned. All dates are days in UTC.
/// </summary>
internal sealed class DailyLoginService : IDisposable
{
    /// <summary>The value of <see cref="ClaimedDay"/> before the first gift of a cycle.</summary>
    public const int NoDay = -1;

    private readonly List<ProductPackData> _rewards;
    private readonly Routine _midnight;
    private int _claimedDay;

    public DailyLoginService(DateTime lastClaimDate, int claimedDay, List<ProductPackData> rewards)
    {
        LastClaimDate = lastClaimDate;
        _claimedDay = claimedDay;
        _rewards = rewards;
        Login();
        _midnight = QuendalApp.Instance.Run(IE_LoginAtMidnight());
    }

    /// <summary>Also raised when the clock was set back to an earlier day.</summary>
    public event Action? OnLastLoginDateChanged;

    public event Action? OnRewardClaimed;

    public DateTime LastLoginDate { get; private set; }

    public DateTime LastClaimDate { get; private set; }

    /// <summary>The index in the cycle of the gift that was claimed last, from 0; <see cref="NoDay"/> again once the next cycle can begin.</summary>
    public int ClaimedDay => CanClaim ? GetHighlightedDay() - 1 : GetHighlightedDay();

    public int Days => _rewards.Count;

    public bool CanClaim => LastLoginDate > LastClaimDate;

    public List<ProductPackData> GetRewards() => _rewards;

    public ProductPackData GetTodayReward() => _rewards[GetHighlightedDay()];

    /// <summary>The day to claim, or the one that was claimed today.</summary>
    public int GetHighlightedDay()
    {
        var day = CanClaim ? _claimedDay + 1 : _claimedDay;
        return day >= 0 && day < Days ? day : 0;
    }

    public void Login()
    {
        var today = Clock.UtcNow.Date;
        if (today == LastLoginDate)
            return;
        LastLoginDate = today;
        OnLastLoginDateChanged?.Invoke();
    }

    /// <summary>Only records the claim: the caller asks <see cref="CanClaim"/> and hands out the gift.</summary>
    public void Claim()
    {
        _claimedDay = ClaimedDay + 1;

        // with the clock set back since the login, today's date would leave the gift to be claimed again and again
        var today = Clock.UtcNow.Date;
        LastClaimDate = today > LastLoginDate ? today : LastLoginDate;
        OnRewardClaimed?.Invoke();
    }

    public void Dispose() => _midnight.Stop();

    private IEnumerator IE_LoginAtMidnight()
    {
        while (true)
        {
            yield return After.Utc(Clock.UtcNow.Date.AddDays(1).AddSeconds(1));
            Login();
        }
    }
}
