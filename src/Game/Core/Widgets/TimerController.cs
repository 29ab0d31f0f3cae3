namespace Quendal.Core;

/// <summary>A countdown; the screen that owns it sets the remaining time.</summary>
internal sealed class TimerController : BaseController
{
    internal float _maxTime = 1;
    internal bool _roundToInt;

    public ObservableProperty<float> RemainingTime { get; } = new();

    public ObservableProperty<float> MaxTime { get; } = new();

    public ObservableProperty<bool> RoundToInt { get; } = new();

    protected override void Initialize() => (RoundToInt.Value, MaxTime.Value) = (_roundToInt, _maxTime);
}
