namespace Quendal.Abilities;

// unfinished
/// <summary>Flies in an arc onto a point of the ground.</summary>
internal sealed class ThrowableProjectile : BaseProjectile
{
    public Vector3 TargetPosition { get; set; }
    public float TargetAreaRange { get; set; }
    public int TargetAreaGraphicsID { get; set; }
    public Curve? MovementTimeCurve { get; set; }

    protected override void HandleMovement(float step) { }
}
