namespace Quendal.Engine;

/// <summary>A bar that glides to its value in real time. What was lost stays visible for a moment and then closes up.</summary>
public sealed class ProgressBar : Component, IMoving
{
    private const float GlideTime = 0.3f, LossWait = 0.35f, LossTime = 0.3f;

    private float value, shown, lossShown, from, time, lossFrom, lossTime;

    /// <summary>0 to 1; NaN counts as 0.</summary>
    public float Value
    {
        get => value;
        set
        {
            value = value > 0 ? MathF.Min(value, 1) : 0;
            if (value == this.value)
                return;
            this.value = value;
            (from, time) = (shown, 0);
            (lossFrom, lossTime) = (lossShown, 0);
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

    /// <summary>Sets the value without gliding.</summary>
    public void SetNow(float value)
    {
        this.value = shown = lossShown = value > 0 ? MathF.Min(value, 1) : 0;
        (time, lossTime) = (GlideTime, LossWait + LossTime);
        Show();
    }

    bool IMoving.Move(float seconds)
    {
        time += seconds;
        lossTime += seconds;
        // on a loss the bar jumps, and the loss image shows the difference
        shown = value < from && Loss != null ? value : float.Lerp(from, value, Curve.Out.At(time / GlideTime));
        lossShown = MathF.Max(shown, float.Lerp(lossFrom, value, Curve.Out.At((lossTime - LossWait) / LossTime)));
        Show();
        return time < GlideTime || lossTime < LossWait + LossTime;
    }

    internal override void Left() => SetNow(value);

    private void Show()
    {
        Bar.Fill = shown;
        if (Loss is not { } loss)
            return;
        loss.Fill = lossShown;
        loss.Enabled = lossShown > shown; // hide the loss image when it is not longer, or it would show through at the bar's end
    }
}
