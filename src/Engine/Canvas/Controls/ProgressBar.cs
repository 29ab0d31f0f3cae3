namespace Quendal.Engine;

/// <summary>
/// A bar that glides to its value in real time. What was lost stays visible for a moment and then closes up, and what has come back may
/// be seen before it fills.
/// </summary>
public sealed class ProgressBar : Component, IMoving
{
    private const float GlideTime = 0.3f, LossWait = 0.35f, LossTime = 0.3f, GainWait = 0.4f, GainTime = 0.9f;

    private Color? _lost;
    private float _value, _shown, _lossShown, _from, _time, _lossFrom, _lossTime, _lent, _lentTime;

    /// <summary>0 to 1; NaN counts as 0.</summary>
    public float Value
    {
        get => _value;
        set
        {
            value = value > 0 ? MathF.Min(value, 1) : 0;
            if (value == _value)
                return;
            _value = value;
            (_from, _time) = (_shown, 0);
            (_lossFrom, _lossTime) = (_lossShown, 0);
            if (Live)
                CanvasMotion.Start(this);
            else
                SetNow(value);
        }
    }

    /// <summary>Its <see cref="Image.Fill"/> shows the value.</summary>
    public required Image Bar { get; init; }

    /// <summary>Lies behind the bar and shows what was lost just now.</summary>
    public Image? Loss { get; init; }

    /// <summary>In this colour <see cref="Loss"/> shows what comes back, and the bar fills it slowly; null if it only glides there.</summary>
    public Color? Gain { get; set; }

    /// <summary>Lies behind both, and shows what is only lent.</summary>
    public Image? Lent { get; init; }

    private bool IsGaining => Gain is not null && Loss is not null && _value > _from;

    /// <summary>Sets the value without gliding.</summary>
    public void SetNow(float value)
    {
        _value = _from = _shown = _lossShown = value > 0 ? MathF.Min(value, 1) : 0;
        (_time, _lossTime) = (GlideTime, LossWait + LossTime);
        Show();
    }

    /// <summary>Part of what was lost comes back when its time is over: until then <see cref="Gain"/> creeps over it.</summary>
    /// <param name="left">The share of that time.</param>
    public void Lend(float share, float left)
    {
        (_lent, _lentTime) = (share, left);
        Show();
    }

    bool IMoving.Move(float seconds)
    {
        _time += seconds;
        _lossTime += seconds;
        var (wait, length) = IsGaining ? (GainWait, GainTime) : (0, GlideTime);
        // on a loss the bar jumps, and the loss image shows the difference
        _shown = _value < _from && Loss is not null ? _value : float.Lerp(_from, _value, Curve.Out.At((_time - wait) / length));
        _lossShown = IsGaining ? _value : MathF.Max(_shown, float.Lerp(_lossFrom, _value, Curve.Out.At((_lossTime - LossWait) / LossTime)));
        Show();
        return _time < wait + length || _lossTime < LossWait + LossTime;
    }

    internal override void Left() => SetNow(_value);

    private void Show()
    {
        Bar.Fill = _shown;
        if (Loss is not { } loss)
            return;
        _lost ??= loss.Color;
        (loss.Color, loss.Fill) = (IsGaining ? Gain!.Value : _lost.Value, _lossShown);
        loss.Enabled = _lossShown > _shown; // hide the loss image when it is not longer, or it would show through at the bar's end
        if (Lent is not { } lent)
            return;
        (lent.Enabled, lent.Fill) = (_lent > 0, _shown + _lent);
        if (lent.Enabled && Gain is { } gain)
            (loss.Enabled, loss.Color, loss.Fill) = (true, gain, _shown + _lent * (1 - _lentTime));
    }
}
