namespace Quendal.Content;

/// <summary>The button that this stands beside goes on clicking while it is held, for as long as that achieves something.</summary>
internal sealed class HeldClick : Component, ITakesPress
{
    private const float Delay = 0.5f, Interval = 0.14f;

    private Button _button = null!;
    private Action _click = null!;
    private double _next = double.PositiveInfinity;
    private bool _goesOn;

    /// <summary>What a click achieves, as a number that changes with it.</summary>
    internal required Func<int> Achieved { get; init; }

    void ITakesPress.WhenPressed() => (_next, _goesOn) = (Clock.RealTime + Delay, false);

    void ITakesPress.WhenReleased() => Stop();

    protected override void WhenStarted()
    {
        _button = Object.Get<Button>()!;
        _click = _button.Clicked!;
        _button.Clicked = ClickUnlessHeld;
    }

    protected override void EachFrame()
    {
        if (Clock.RealTime < _next)
            return;
        (_next, _goesOn) = (Clock.RealTime + Interval, true);
        var before = Achieved();
        if (_button.Interactable)
            _click();
        if (Achieved() == before)
            Stop();
    }

    protected override void WhenInactive() => Stop();

    private void Stop() => _next = double.PositiveInfinity;

    /// <summary>Letting go after a series is no further click.</summary>
    private void ClickUnlessHeld()
    {
        if (!_goesOn)
            _click();
        _goesOn = false;
    }
}
