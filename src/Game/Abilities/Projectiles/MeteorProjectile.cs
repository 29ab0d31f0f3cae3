namespace Quendal.Abilities;

// unfinished
/// <summary>Falls from the sky onto a point, or onto somebody who runs.</summary>
internal sealed class MeteorProjectile : BaseProjectile
{
    public static readonly Vector3 StartOffset = new(0, 10, 0);

    public SceneObject? Target { get; set; }
    public Vector3 TargetPosition { get; set; }
    public float TargetAreaRange { get; set; }
    public int TargetAreaGraphicsID { get; set; }
    public Curve? MovementTimeCurve { get; set; }

    protected override void HandleMovement(float step) { }
}
