namespace Quendal.Abilities;

/// <summary>Marks a circle or a cone that fills.</summary>
internal abstract class BaseAreaTarget : BaseTarget
{
    public float Range { get; set; }

    /// <summary>Degrees; 360 for a circle.</summary>
    public float Angle { get; set; }

    public float Progress { get; set; }

    public override void Show()
    {
        base.Show();
        Fit();
    }

    /// <summary>Updates the marker's look to its current values.</summary>
    protected abstract void Fit();

    protected override void EachFrame() => Fit();
}
