namespace Quendal.Engine;

/// <summary>A round place that harms now and then. It blocks nobody, and only who minds his steps goes round it (<see cref="GroundAgent.IsWary"/>).</summary>
public sealed class Hazard : Component
{
    public float Radius { get; set; } = 1;

    internal override void Joined() => Hazards.Add(this);

    internal override void Left() => Hazards.Remove(this);
}
