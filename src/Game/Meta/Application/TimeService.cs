using System.Collections;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>
/// The clock of everything that lasts beyond a run, in UTC. What it waits for also comes on time when the machine slept meanwhile: waits compare with the
/// calendar in every frame.
/// </summary>
internal sealed class TimeService : IDisposable
{
    private readonly int _resetInUTCHours;
    private readonly Dictionary<(Action Callback, DateTime InvokeAt), Routine> _invokeAtData = [];
    private readonly Routine _countdown;
    private DateTime _nextDailyReset;

    public TimeService(int resetInUTCHours)
    {
        _resetInUTCHours = resetInUTCHours;
        _countdown = QuendalApp.Instance.Run(IE_DailyResetCoundown());
    }

    /// <summary>A new day has begun; once a day.</summary>
    public event Action? OnReseted;

    public DateTime GetCurrentTime() => Clock.UtcNow;

    public DateTime GetNextDailyReset()
    {
        var now = GetCurrentTime();
        if (_nextDailyReset < now)
            _nextDailyReset = now.Date.AddHours(now.Hour < _resetInUTCHours ? _resetInUTCHours : _resetInUTCHours + 24);
        return _nextDailyReset;
    }

    /// <summary>Negative when the reset lies before that time, or when the next reset has not been recomputed since the last one passed.</summary>
    public float GetSecondsToNextDailyResetFrom(DateTime time) => (float)(_nextDailyReset - time).TotalSeconds;

    public bool IsExpired(DateTime time) => time < GetCurrentTime();

    /// <summary>
    /// Calls once when the time is past; never for a time that is not in the future. Asking twice for the same call at the same time gives one call, so
    /// pass a method rather than a fresh lambda.
    /// </summary>
    public void InvokeAt(DateTime time, Action? callback)
    {
        if (callback is null || time <= GetCurrentTime())
            return;
        var key = (callback, time);
        if (_invokeAtData.Remove(key, out var pending))
            pending.Stop();
        _invokeAtData.Add(key, QuendalApp.Instance.Run(IE_DelayedInvoke(key)));
    }

    public void Dispose()
    {
        _countdown.Stop();
        foreach (var routine in _invokeAtData.Values)
            routine.Stop();
        _invokeAtData.Clear();
    }

    private IEnumerator IE_DailyResetCoundown()
    {
        while (true)
        {
            yield return After.Utc(GetNextDailyReset());
            OnReseted?.Invoke();
        }
    }

    private IEnumerator IE_DelayedInvoke((Action Callback, DateTime InvokeAt) key)
    {
        yield return After.Utc(key.InvokeAt);
        _invokeAtData.Remove(key);
        key.Callback();
    }
}
