namespace Quendal.Abilities;

/// <summary>Marks a circle or a cone that fills.</summary>
internal abstract class BaseAreaTarget : BaseTarget
{
    public float Range { get; set; }

    /// <summary>Degrees; 360 for a circle.</summary>
    public float Angle { get; set; }

    protected override float Reach => Range;

    /// <summary>For a body a cone is taken for a little wider than it is, and whoever stands at its tip for struck.</summary>
    public override bool Covers(Vector3 place, float body)
    {
        var slack = body > 0 ? 10 : 0;
        var way = (place - Object.Position) with { Y = 0 };
        return way.Length() < Range + body
            && (Angle is 0 or >= 360 || way.Length() < 2 * body || Turn.Angle(way, Object.Forward) < Angle / 2 + slack);
    }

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
