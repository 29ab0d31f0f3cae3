namespace Quendal.Abilities;

// unfinished
/// <summary>Flies out and home to its caster.</summary>
internal sealed class LightningNovaProjectile : BaseProjectile
{
    public float ReturnDelay { get; set; } = 1.5f;
    public SceneObject? ReturnPoint { get; set; }

    protected override void HandleMovement(float step) { }
}
