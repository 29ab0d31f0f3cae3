namespace Quendal.Abilities;

/// <summary>Marks a circle or a cone that fills.</summary>
internal abstract class BaseAreaTarget : BaseTarget
{
    public float Range { get; set; }

    /// <summary>Degrees; 360 for a circle.</summary>
    public float Angle { get; set; }

    protected override float Reach => Range;

    public override bool Covers(Vector3 place, float body) => Rim.DepthIn(place, Object.Position, Object.Forward, Range, Angle) > -body;

    public override void Show()
    {
        base.Show();
        Fit();
    }

    /// <summary>Updates the marker's look to its current values.</summary>
    protected abstract void Fit();

    protected override void EachFrame()
    {
        Fit();
        LookAround();
    }
}
