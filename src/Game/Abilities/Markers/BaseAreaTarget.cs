namespace Quendal.Abilities;

/// <summary>Marks a circle or a cone that fills.</summary>
internal abstract class BaseAreaTarget : BaseTarget
{
    public float Range { get; set; }

    /// <summary>Degrees; 360 for a circle.</summary>
    public float Angle { get; set; }

    public float Progress { get; set; }
}
