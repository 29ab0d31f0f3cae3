namespace Quendal.Abilities;

// unfinished
/// <summary>Comes back.</summary>
internal sealed class BoomerangProjectile : BaseProjectile
{
    /// <summary>Seconds until it turns round.</summary>
    public float ReturnDelay { get; set; } = 1.5f;

    public SceneObject? ReturnPoint { get; set; }

    protected override void HandleMovement(float step) { }
}
