namespace Quendal.Abilities;

/// <summary>Marks a circle or a cone that fills.</summary>
internal abstract class BaseAreaTarget : BaseTarget
{
    public float Range { get; set; }

    /// <summary>Degrees; 360 for a circle.</summary>
    public float Angle { get; set; }

    protected override float Reach => Range;

    public override bool Covers(Vector3 place, float body) => Rim.DepthIn(place, Object.Position, Object.Forward, Range, Angle) > -body;

    /// <summary>Slices of one cake: none makes the others thinner.</summary>
    protected override bool IsBeside(BaseTarget other) =>
        Angle < 360 && other is BaseAreaTarget { Angle: < 360 } cone && Vector3.Distance(cone.Object.Position, Object.Position) < Rim.Width
        && Vector3.Dot(cone.Object.Forward, Object.Forward) <= MathF.Cos(float.DegreesToRadians((cone.Angle + Angle) / 2));

    protected override void Prepare()
    {
        Fit();
        LookAround();
    }

    /// <summary>Updates the marker's look to its current values.</summary>
    protected abstract void Fit();

    protected override void EachFrame() => Prepare();
}
