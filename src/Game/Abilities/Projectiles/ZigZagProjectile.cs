namespace Quendal.Abilities;

// unfinished
/// <summary>Sways from side to side, ever wider.</summary>
internal sealed class ZigZagProjectile : BaseProjectile
{
    protected override void HandleMovement(float step) { }
}
