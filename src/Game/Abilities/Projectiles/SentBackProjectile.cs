namespace Quendal.Abilities;

/// <summary>The hero's own charged shot on its way back to him.</summary>
internal sealed class SentBackProjectile : BaseProjectile
{
    protected override void HandleMovement(float step) => FlyStraight(step);
}
