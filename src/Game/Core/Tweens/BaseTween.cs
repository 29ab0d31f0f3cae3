namespace Quendal.Core;

/// <summary>
/// Moves one property from a start to an end, along a curve and on game time: it stands still while a window pauses the run. For motion in windows use a
/// <see cref="Feedback"/>.
/// </summary>
internal abstract class BaseTween : Component
{
    internal Curve _curve = Curve.Smooth;

    /// <summary>Seconds of one cycle; 0 finishes at once.</summary>
    internal float _duration = 1;

    /// <summary>0 loops until it is stopped.</summary>
    internal int _loopCount = 1;
    internal bool _playOnStart;

    private bool _reverse;
    private float _startTime;

    public bool IsPlaying { get; private set; }

    public Action? OnStarted { get; set; }

    public Action? OnEnded { get; set; }

    /// <summary>Begins anew when it is playing already.</summary>
    public void Play(bool reverse = false)
    {
        (_reverse, _startTime, IsPlaying) = (reverse, Clock.Time, true);
        OnStarted?.Invoke();
    }

    /// <summary>Leaves everything where it is.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>0 is the start, 1 the end; a curve may go beyond both.</summary>
    protected abstract void Lerp(float progress);

    protected override void WhenStarted()
    {
        if (_playOnStart)
            Play();
    }

    protected override void EachFrame()
    {
        if (!IsPlaying)
            return;
        var cycles = _duration > 0 ? (Clock.Time - _startTime) / _duration : float.PositiveInfinity;
        if (cycles < _loopCount || _loopCount == 0 && _duration > 0)
        {
            Apply(cycles - MathF.Truncate(cycles));
            return;
        }

        IsPlaying = false;
        Apply(1);
        OnEnded?.Invoke();
    }

    private void Apply(float share) => Lerp(_curve.At(_reverse ? 1 - share : share));
}
