namespace Quendal.Engine;

/// <summary>A round place that harms now and then. It blocks nobody; whoever still minds his steps goes round it (<see cref="GroundAgent.Haste"/>).</summary>
public sealed class Hazard : Component
{
    public float Radius { get; set; } = 1;

    /// <summary>For now bodies walk into it, but no way that is to be safe leads there.</summary>
    public bool IsLure
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value;
            Hazards.Change();
        }
    }

    internal override void Joined() => Hazards.Add(this);

    internal override void Left() => Hazards.Remove(this);
}
