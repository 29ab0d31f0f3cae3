/*
 * Each instance adds up frame time for the timers its flags switch on, and reports whole seconds
 * through static events that listeners share across instances.
 */
namespace Quendal.Telemetry;

/// <summary>Measures the game time spent in its scene, in whole seconds.</summary>
internal sealed class AnalyticsCounterTimer : Component
{
    internal bool _isMenuTimer;
    internal bool _isPlayTimer;

    private float _menuTimer;
    private float _playTimer;

    static AnalyticsCounterTimer() => Statics.OnReset(() => OnMenuTimerUpdate = OnPlayTimerUpdate = null);

    public static event Action<int>? OnMenuTimerUpdate, OnPlayTimerUpdate;

    protected override void EachFrame()
    {
        if (_isMenuTimer)
            Tick(ref _menuTimer, OnMenuTimerUpdate);
        if (_isPlayTimer)
            Tick(ref _playTimer, OnPlayTimerUpdate);
    }

    private static void Tick(ref float timer, Action<int>? passed)
    {
        timer += Clock.Delta;
        if (timer <= 1)
            return;
        var seconds = (int)timer;
        // The fraction carries over: 1.25 reports 1 and keeps 0.25, so rounding loses no time.
        timer -= seconds;
        passed?.Invoke(seconds);
    }
}
